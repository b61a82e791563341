/** What the toolbar's buttons do to the picture on the canvas. */
import type { DrawingCanvas } from '../../canvas/contract';
import { onClick } from '../elements';
import type { Toolbar } from './toolbar';

export function wirePlaying(engine: DrawingCanvas, { say }: Toolbar): void {
  onClick('xwPlayBtn', () => {
    engine.play();
    say('播放中…');
  });
  onClick('xwPauseBtn', () => {
    engine.pause();
    say('已暂停(可步进)');
  });
  onClick('xwStepBtn', () => {
    engine.pause();
    engine.step(1);
  });
  onClick('xwResetBtn', () => {
    engine.reset();
    say('已回到起点');
  });
}

/** Checks may clear without being asked, and a browser that shows no question can't be waited for. */
function confirmed(question: string): boolean {
  try {
    return window.__xwNoConfirm || window.confirm(question);
  } catch {
    return true;
  }
}

/** Asks before the user's own work goes. */
export function wireClearing(engine: DrawingCanvas, clear: () => void): void {
  onClick('xwClearCanvasBtn', () => {
    const lost: string[] = [];
    if (engine.getState().objects) lost.push('AI 演示的图元');
    if (engine.ueCount()) lost.push(`你输入的 ${engine.ueCount()} 条表达式`);
    if (lost.length && !confirmed(`清空画布将同时删除${lost.join('和')},确定继续吗?`)) return;
    clear();
  });
}
