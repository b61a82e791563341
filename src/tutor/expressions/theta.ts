/** The range of θ for polar curves, and the polar grid. */
import type { DrawingCanvas } from '../../canvas/contract';
import { afterPause } from '../../kit/after-pause';
import { element } from '../../kit/element';
import type { SavedExpressions } from './record';

/** ms */
const TYPING_PAUSE = 400;

interface ThetaLine {
  line: HTMLElement;
  /** as typed */
  state(): Pick<SavedExpressions, 'theta' | 'grid'>;
  restore(state: Pick<SavedExpressions, 'theta' | 'grid'>): void;
  /** while no curve uses θ */
  dim(isDimmed: boolean): void;
}

export function createThetaLine(engine: DrawingCanvas, save: () => void): ThetaLine {
  const low = element('input');
  const high = element('input');
  const grid = element('input');

  function readBound(bound: HTMLInputElement): number {
    const value = engine.calcConst(bound.value);
    bound.classList.toggle('bad', !Number.isFinite(value));
    return value;
  }

  const range = afterPause(TYPING_PAUSE, () => {
    const from = readBound(low);
    const to = readBound(high);
    if (!Number.isFinite(to - from) || to <= from) return; // the last valid range stays
    engine.ueSetTheta(from, to);
    save();
  });

  low.title = '极坐标 θ 下限(可写 0 / -PI)';
  high.title = '极坐标 θ 上限(可写 2π / 4*PI)';
  for (const bound of [low, high]) {
    bound.addEventListener('input', range.soon);
    bound.addEventListener('change', range.now);
  }
  grid.type = 'checkbox';
  grid.addEventListener('change', () => {
    engine.setPolarGrid(grid.checked);
    save();
  });

  const gridLabel = element('label');
  gridLabel.title = '可选辅助层:同心圆 + 30° 射线。坐标系仍是普通直角坐标系,默认关闭';
  gridLabel.append(grid, '叠加 θ 网格');
  const line = element('div', 'xw-theta');
  line.append('θ ∈ [', low, ',', high, ']', gridLabel);

  return {
    line,
    state: () => ({ theta: [low.value, high.value], grid: grid.checked }),
    restore(state) {
      [low.value, high.value] = state.theta;
      grid.checked = state.grid;
      engine.setPolarGrid(state.grid);
      range.now();
    },
    dim: isDimmed => line.classList.toggle('dim', isDimmed),
  };
}
