/** The canvas toolbar: its buttons, and the line that says what is on the canvas. */
import type { DrawingCanvas } from '../../canvas/contract';
import { onClick, type PanelElements } from '../elements';

export interface Toolbar {
  engine: DrawingCanvas | null;
  say(text: string): void;
  /** buttons and text as the canvas now is */
  refresh(): void;
  /** a demonstration or the user's work is on the canvas: the toolbar stops describing it by itself */
  showCanvas(): void;
  isActive(): boolean;
  /** objects of the present demonstration */
  objectCount(): number;
}

const BUTTONS = ['xwPlayBtn', 'xwPauseBtn', 'xwStepBtn', 'xwResetBtn'];
const EMPTY = '画布:空 · 点「🎬 动态演示」出图,或在左上角输入表达式自己画';

export function createToolbar(
  engine: DrawingCanvas | null,
  { stage, stageTip, toolbar: bar }: PanelElements,
  clearExpressions: () => void,
): Toolbar {
  const state = document.getElementById('xwDemoState')!;
  let active = false;

  const objectCount = () => engine?.getState().objects ?? 0;
  const expressionCount = () => engine?.ueCount() ?? 0;
  const say = (text: string) => {
    state.textContent = text;
  };

  function describe(): string {
    const rows = expressionCount();
    if (rows)
      return `画布:已输入 ${rows} 条表达式${objectCount() ? ' + AI 图元' : ' · 点「🎬 动态演示」出 AI 图'}`;
    return objectCount() ? '画布:就绪' : '画布:空 · 点「🎬 动态演示」出图';
  }

  /** The picture and the user's boxes begin below the toolbar, however many lines it has. */
  function makeRoom(): void {
    const { height } = bar.getBoundingClientRect();
    if (height) stage.style.setProperty('--xw-tb-h', `${Math.round(height) + 14}px`);
  }

  function refresh(): void {
    bar.hidden = !engine;
    makeRoom();
    const disable = (id: string, disabled: boolean) => {
      (document.getElementById(id) as HTMLButtonElement).disabled = disabled;
    };
    for (const id of BUTTONS) disable(id, !objectCount());
    disable('xwClearCanvasBtn', !objectCount() && !expressionCount());
    if (!active || !objectCount()) say(describe());
  }

  /** Asks before the user's own work goes. */
  function mayClear(): boolean {
    const rows = expressionCount();
    const lost = [objectCount() && 'AI 演示的图元', rows && `你输入的 ${rows} 条表达式`].filter(Boolean);
    return !lost.length || window.confirm(`清空画布将同时删除${lost.join('和')},确定继续吗?`);
  }

  new ResizeObserver(makeRoom).observe(bar);
  onClick('xwPlayBtn', () => {
    engine?.play();
    say('播放中…');
  });
  onClick('xwPauseBtn', () => {
    engine?.pause();
    say('已暂停(可步进)');
  });
  onClick('xwStepBtn', () => {
    engine?.pause();
    engine?.step(1);
  });
  onClick('xwResetBtn', () => {
    engine?.reset();
    say('已回到起点');
  });
  onClick('xwClearCanvasBtn', () => {
    if (!mayClear()) return;
    engine?.clear();
    clearExpressions();
    active = false;
    refresh();
    say(EMPTY);
    stageTip.hidden = false;
  });

  return {
    engine,
    say,
    refresh,
    objectCount,
    isActive: () => active,
    showCanvas() {
      active = true;
      stageTip.hidden = true;
      refresh();
    },
  };
}
