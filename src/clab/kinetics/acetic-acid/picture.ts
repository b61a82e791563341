/** The pH meter in the acid, and four hundred of its molecules, of which as many are ionised as the equilibrium says. */
import type { BenchLiveState } from '../../../bench/contract';
import { drawCurve, pointsOf } from '../../analysis/kit/curve';
import type { ChemistryPen, ObservationRow } from '../../contract';
import { beaker, inside } from '../../metals/kit/apparatus';
import type { Caption } from '../../metals/kit/captions';
import { type Conditions, clamp } from '../../metals/kit/conditions';
import { faded } from '../../metals/kit/lines';
import { fx } from '../../metals/kit/numbers';
import { drawSheet } from '../../metals/kit/sheet';
import { fixed } from '../kit/numbers';
import { aceticEquilibrium } from './model';

const RED = 'rgba(170,50,40,.95)';
const BLUE = 'rgba(60,110,165,1)';
const BEAKER = { x: 40, y: 120, w: 150, h: 150 };
const GRID = { x: 250, y: 70, cells: 20, pitch: 10 };
const COUNT = GRID.cells ** 2;
const ADDED: Readonly<Record<string, string>> = { naac: 'CH₃COONa', naoh: 'NaOH', hcl: '浓盐酸（HCl）' };

/** Which molecules are ionised changes all the time, their number doesn't. */
function molecules(g: ChemistryPen, ionised: number, phase: number): void {
  const { x, y, cells, pitch } = GRID;
  const turn = Math.floor(phase * 8) * 53;
  for (let k = 0; k < COUNT; k++) {
    // 171 and 400 have no common factor: every cell is met once, well spread
    const cell = ((k + turn) * 171) % COUNT;
    const [cx, cy] = [x + pitch * (cell % cells), y + pitch * Math.floor(cell / cells)];
    if (k < ionised) {
      g.circle(cx - 1.8, cy, 3, BLUE, true);
      g.circle(cx + 2.6, cy - 1, 2.2, RED, true);
    } else g.circle(cx, cy, 2.8, faded(0.35), false, 1);
  }
}

export function drawAceticEquilibrium(
  g: ChemistryPen,
  p: Conditions,
  { phase, rows }: BenchLiveState<ObservationRow>,
): void {
  const { op, n, m, c0, temp, Ka, pH, h, alpha, alphaRef, shift } = aceticEquilibrium(p);
  const ionised = Math.round((alpha / 100) * COUNT);
  const isDiluted = op === 'dilute';
  const action = isDiluted
    ? `稀释到 ${fx(n)} 倍`
    : op === 'heat'
      ? `水浴 ${fx(temp)} ℃`
      : `加 ${ADDED[op] ?? op} ${fx(m)} g`;

  function meter(caption: Caption): void {
    const { x, y, w, h } = BEAKER;
    if (op === 'heat') {
      const bath = temp >= 25 ? 'rgba(236,170,130,.5)' : 'rgba(150,196,230,.55)';
      inside(g, beaker(g, x - 16, y + 50, w + 32, h - 34), () => g.liquid(x - 16, y + 66, w + 32, h, bath));
    }
    inside(g, beaker(g, x, y, w, h), () => g.liquid(x, y + 46, w, h, 'rgba(212,226,236,.75)'));
    g.line(x + 96, y - 26, x + 96, y + 84, faded(0.7), 6);
    g.circle(x + 96, y + 88, 6, 'rgba(150,180,205,1)', true);
    g.rect(x + 40, y - 66, 112, 40, 'rgba(255,255,255,.9)', true);
    g.rect(x + 40, y - 66, 112, 40);
    caption(`pH ${fixed(pH, 2)}`, x + 96, y - 40, { align: 'center', bold: true, color: RED });
    caption(action, x + w / 2, y + h + 24, { align: 'center', bold: true });
  }

  /** from the undiluted acid to a hundredth of it */
  function dilution(caption: Caption): void {
    const theory = Array.from({ length: 21 }, (_, i) => {
      const lgN = i / 10;
      return [lgN, aceticEquilibrium({ ...p, n: 10 ** lgN }).pH] as const;
    });
    const measured = pointsOf(rows, 'lgN', 'pH');
    const all = [...theory, ...measured].map(([, value]) => value);
    const floor = Math.min(...all) - 0.2;
    const above = ([x, value]: readonly [number, number]) => [x, value - floor] as const;
    drawCurve(g, caption, {
      ...{ x: 500, y: 72, w: 150, h: 180, xLabel: 'lg n', yLabel: 'pH' },
      ...{ xMax: 2.05, yMax: Math.max(...all) + 0.2 - floor },
      ...{ theory: theory.map(above), measured: measured.map(above) },
      mark: { at: Math.log10(n), label: `n = ${fx(n)}` },
    });
  }

  const direction = { 1: '正向移动', 0: '几乎不移动', '-1': '逆向移动' }[shift];
  drawSheet(g, {
    title: '醋酸的电离平衡',
    equation: 'CH3COOH ⇌ CH3COO- + H+',
    conditions: `醋酸 ${fx(c0)} mol/L · ${action}${op === 'heat' ? '' : ` · ${fx(temp)} ℃`}`,
    notes: [
      ['heading', `电离平衡${direction}`],
      `电离度 ${fixed(alphaRef, 2)}% → ${fixed(alpha, 2)}%`,
      `c(H⁺) = ${h >= 1e-6 ? `${fixed(h * 1000, 3)}×10⁻³` : h.toExponential(1).replace(/e-(\d+)/, (_, power) => `×10⁻${[...power].map(d => '⁰¹²³⁴⁵⁶⁷⁸⁹'[Number(d)]).join('')}`)} mol/L`,
      isDiluted && ['strong', '弱酸稀释 10 倍，pH 约增大 0.5；强酸增大 1'],
      !isDiluted && ['strong', '消耗 H⁺ → 正向；加入 H⁺ 或 CH₃COO⁻ → 逆向'],
      `Ka = ${fixed(Ka * 1e5, 3)}×10⁻⁵，只随温度改变`,
      ['faint', '空心圆是 CH₃COOH，蓝点和红点是 CH₃COO⁻ 和 H⁺'],
    ].filter(note => note !== false) as Parameters<typeof drawSheet>[1]['notes'],
    frame: { x: 20, y: 30, w: isDiluted ? 640 : 460, h: 280 },
    apparatus(caption) {
      meter(caption);
      molecules(g, clamp(ionised, 0, COUNT), phase);
      const middle = GRID.x + (GRID.cells * GRID.pitch) / 2;
      caption(`${COUNT} 个分子中约 ${ionised} 个电离`, middle, GRID.y + GRID.cells * GRID.pitch + 24, {
        align: 'center',
      });
      if (isDiluted) dilution(caption);
    },
  });
}
