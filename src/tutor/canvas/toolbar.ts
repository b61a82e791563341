/** The toolbar over the canvas: which buttons can do something, and a line that says what is on the canvas. */
import type { DrawingCanvas } from '../../canvas/contract';
import { byId } from '../../kit/element';
import type { PanelElements } from '../elements';

export interface Toolbar {
  say(text: string): void;
  /** shows the buttons and the line as the canvas now is; an active canvas keeps what was said of it */
  refresh(): void;
  /** the same after a change of the user's expressions */
  refreshRows(): void;
  /** something came onto the canvas: the stage's tip makes room for it */
  showCanvas(): void;
  /** since something came onto the canvas, until the user empties it */
  isActive(): boolean;
  /** the user has emptied the canvas */
  showEmpty(): void;
}

const PLAYING = ['xwPlayBtn', 'xwPauseBtn', 'xwStepBtn', 'xwResetBtn'];

function contents(rows: number, objects: number): string {
  if (rows) return `画布:已输入 ${rows} 条表达式${objects ? ' + AI 图元' : ''}`;
  return objects ? '画布:就绪' : '画布:空 · 点「🎬 动态演示」出图';
}

const contentsAfterTyping = (rows: number): string =>
  rows ? `画布:已输入 ${rows} 条表达式 · 点「🎬 动态演示」出 AI 图` : '画布:空';

export function createToolbar(engine: DrawingCanvas, { stage, stageTip, toolbar }: PanelElements): Toolbar {
  let isActive = false;
  /** what the line last said by itself */
  let described = '';
  const line = byId('xwDemoState');
  const say = (text: string) => {
    line.textContent = text;
  };

  /** The picture and the user's boxes begin below the toolbar, however many lines it has. */
  function publishHeight(): void {
    const { height } = toolbar.getBoundingClientRect();
    if (height) stage.style.setProperty('--xw-tb-h', `${Math.round(height) + 14}px`);
  }

  function refresh(describe: (rows: number, objects: number) => string, keepsLine = isActive): void {
    publishHeight();
    const disable = (id: string, disabled: boolean) => {
      byId<HTMLButtonElement>(id).disabled = disabled;
    };
    const { objects } = engine.getState();
    const rows = engine.ueCount();
    if (rows) stageTip.hidden = true; // it would lie over the user's curves
    for (const id of PLAYING) disable(id, !objects);
    disable('xwClearCanvasBtn', !objects && !rows);
    if (keepsLine) return;
    described = describe(rows, objects);
    say(described);
  }

  toolbar.hidden = false;
  new ResizeObserver(publishHeight).observe(toolbar);
  return {
    say,
    refresh: () => refresh(contents),
    // a count of the rows stays right on an active canvas too
    refreshRows: () => refresh(contentsAfterTyping, isActive && line.textContent !== described),
    showCanvas() {
      stageTip.hidden = true;
      isActive = true;
      refresh(contents);
    },
    isActive: () => isActive,
    showEmpty() {
      stageTip.hidden = false;
      isActive = false;
      refresh(() => '画布:空 · 点「🎬 动态演示」出图,或在左上角输入表达式自己画');
    },
  };
}
