/** The range of θ for polar curves, and the polar grid. */
import type { DrawingCanvas } from '../../canvas/contract';
import { element } from '../../kit/element';
import type { ExprState } from './record';

const TYPING_PAUSE = 400;
const DEFAULT: ExprState['theta'] = ['0', '2π'];

export function createThetaLine(engine: DrawingCanvas, save: () => void) {
  const line = element('div', 'xw-theta');
  const [low, high] = DEFAULT.map((text, i) => {
    const input = element('input');
    input.value = text;
    input.title = i ? '极坐标 θ 上限(可写 2π / 4*PI)' : '极坐标 θ 下限(可写 0 / -PI)';
    input.addEventListener('input', () => {
      clearTimeout(typing);
      typing = window.setTimeout(apply, TYPING_PAUSE);
    });
    input.addEventListener('change', apply);
    return input;
  }) as [HTMLInputElement, HTMLInputElement];
  const grid = element('input');
  const gridLabel = element('label');
  let typing = 0;

  function apply(): void {
    clearTimeout(typing);
    const [from, to] = [low, high].map(input => {
      const value = engine.calcConst(input.value);
      input.classList.toggle('bad', !Number.isFinite(value));
      return value;
    }) as [number, number];
    if (!Number.isFinite(from) || !(to > from)) return; // the last valid range stays
    engine.ueSetTheta(from, to);
    save();
  }

  grid.type = 'checkbox';
  grid.addEventListener('change', () => {
    engine.setPolarGrid(grid.checked);
    save();
  });
  gridLabel.title = '可选辅助层:同心圆 + 30° 射线。坐标系仍是普通直角坐标系,默认关闭';
  gridLabel.append(grid, '叠加 θ 网格');
  line.append('θ ∈ [', low, ',', high, ']', gridLabel);

  return {
    line,
    state: (): Pick<ExprState, 'theta' | 'grid'> => ({ theta: [low.value, high.value], grid: grid.checked }),
    restore({ theta, grid: on }: Partial<ExprState>): void {
      if (Array.isArray(theta)) {
        low.value = String(theta[0] ?? DEFAULT[0]);
        high.value = String(theta[1] ?? DEFAULT[1]);
      }
      grid.checked = on === true;
      engine.setPolarGrid(grid.checked);
      apply();
    },
    /** while no curve uses θ */
    dim: (dimmed: boolean) => line.classList.toggle('dim', dimmed),
  };
}
