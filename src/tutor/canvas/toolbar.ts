/** The toolbar over the canvas: which buttons can do something, and a line that says what is on the canvas. */
import type { DrawingCanvas } from '../../canvas/contract';
import type { PanelElements } from '../elements';

export interface Toolbar {
  say(text: string): void;
  /** shows the buttons as the canvas now is; the line keeps what was said of a demonstration */
  refresh(): void;
  /** something came onto the canvas: the stage's tip makes room for it */
  showCanvas(): void;
  /** the user has emptied the canvas */
  showEmpty(): void;
}

const PLAYING = ['xwPlayBtn', 'xwPauseBtn', 'xwStepBtn', 'xwResetBtn'];

export function createToolbar(engine: DrawingCanvas, { stage, stageTip, toolbar }: PanelElements): Toolbar {
  const line = document.getElementById('xwDemoState')!;
  const say = (text: string) => {
    line.textContent = text;
  };

  /** The picture and the user's boxes begin below the toolbar, however many lines it has. */
  function publishHeight(): void {
    const { height } = toolbar.getBoundingClientRect();
    if (height) stage.style.setProperty('--xw-tb-h', `${Math.round(height) + 14}px`);
  }

  function refresh(): void {
    publishHeight();
    const disable = (id: string, disabled: boolean) => {
      (document.getElementById(id) as HTMLButtonElement).disabled = disabled;
    };
    const { objects } = engine.getState();
    const rows = engine.ueCount();
    if (rows) stageTip.hidden = true; // it would lie over the user's curves
    for (const id of PLAYING) disable(id, !objects);
    disable('xwClearCanvasBtn', !objects && !rows);
    if (objects) return;
    say(
      rows ? `画布:已输入 ${rows} 条表达式 · 点「🎬 动态演示」出 AI 图` : '画布:空 · 点「🎬 动态演示」出图',
    );
  }

  toolbar.hidden = false;
  new ResizeObserver(publishHeight).observe(toolbar);
  return {
    say,
    refresh,
    showCanvas() {
      stageTip.hidden = true;
      refresh();
    },
    showEmpty() {
      stageTip.hidden = false;
      refresh();
      say('画布:空 · 点「🎬 动态演示」出图,或在左上角输入表达式自己画');
    },
  };
}
