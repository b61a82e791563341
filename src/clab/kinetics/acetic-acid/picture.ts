/** The pH meter in the acid, and four hundred of its molecules, of which as many are ionised as the equilibrium says. */
import type { BenchLiveState } from '../../../bench/contract';
import type { ChemistryPen, ObservationRow } from '../../contract';
import { beaker, inside } from '../../kit/apparatus';
import type { Caption } from '../../kit/captions';
import type { Conditions } from '../../kit/conditions';
import { pointsOf } from '../../kit/curve';
import { powerText, seeded } from '../../kit/figures';
import { faded } from '../../kit/lines';
import { fx } from '../../kit/numbers';
import { drawSheet } from '../../kit/sheet';
import { COLD, WARM } from '../kit/baths';
import { fixed } from '../kit/numbers';
import { drawPlot } from '../kit/plot';
import { aceticEquilibrium } from './model';

const RED = 'rgba(170,50,40,.95)';
const BLUE = 'rgba(60,110,165,1)';
const BEAKER = { x: 40, y: 120, w: 150, h: 150 };
const GRID = { x: 250, y: 70, cells: 20, pitch: 10 };
const COUNT = GRID.cells ** 2;

/** The cells in an order without a pattern. */
const SHUFFLED = (() => {
  const next = seeded(17);
  return Array.from({ length: COUNT }, (_, cell) => ({ cell, rank: next() }))
    .sort((a, b) => a.rank - b.rank)
    .map(({ cell }) => cell);
})();

/** Which molecules are ionised changes all the time, their number doesn't. */
function molecules(g: ChemistryPen, ionised: number, isNeutralised: boolean, phase: number): void {
  const { x, y, cells, pitch } = GRID;
  const turn = Math.floor(phase * 8) * 50;
  for (let k = 0; k < COUNT; k++) {
    const cell = SHUFFLED[(k + turn) % COUNT]!;
    const [cx, cy] = [x + pitch * (cell % cells), y + pitch * Math.floor(cell / cells)];
    if (k < ionised) {
      g.circle(cx - 1.8, cy, 3, BLUE, true);
      if (!isNeutralised) g.circle(cx + 2.6, cy - 1, 2.2, RED, true);
    } else g.circle(cx, cy, 2.8, faded(0.35), false, 1);
  }
}

const actionOf = ({ op, n, m, temp }: ReturnType<typeof aceticEquilibrium>): string =>
  ({
    naac: `加 CH₃COONa ${fx(m)} g`,
    naoh: `加 NaOH ${fx(m)} g`,
    hcl: `加浓盐酸（含 HCl ${fx(m)} g）`,
    heat: `水浴 ${fx(temp)} ℃`,
  })[op] ?? `稀释到 ${fx(n)} 倍`;

export function drawAceticEquilibrium(
  g: ChemistryPen,
  p: Conditions,
  { phase, rows }: BenchLiveState<ObservationRow>,
): void {
  const found = aceticEquilibrium(p);
  const { op, n, c0, temp, Ka, pH, h, alpha, alphaRef, shift } = found;
  const ionised = Math.round((alpha / 100) * COUNT);
  const isDiluted = op === 'dilute';
  const isNeutralised = op === 'naoh';
  const action = actionOf(found);

  function meter(caption: Caption): void {
    const { x, y, w, h } = BEAKER;
    if (op === 'heat')
      inside(g, beaker(g, x - 16, y + 50, w + 32, h - 34), () =>
        g.liquid(x - 16, y + 66, w + 32, h, temp < 25 ? COLD : WARM),
      );
    inside(g, beaker(g, x, y, w, h), () => {
      g.rect(x, y, w, h, g.paper, true); // the bath's colour stays outside
      g.liquid(x, y + 46, w, h, 'rgba(212,226,236,.75)');
    });
    g.line(x + 96, y - 26, x + 96, y + 84, faded(0.7), 6);
    g.circle(x + 96, y + 88, 6, 'rgba(150,180,205,1)', true);
    g.rect(x + 40, y - 66, 112, 40, 'rgba(255,255,255,.9)', true);
    g.rect(x + 40, y - 66, 112, 40);
    caption(`pH ${fixed(pH, 2)}`, x + 96, y - 40, { align: 'center', bold: true, color: RED });
    caption(action, x + w / 2, y + h + (op === 'heat' ? 38 : 24), { align: 'center', bold: true });
  }

  /** from the undiluted acid to a hundredth of it */
  const dilution = (caption: Caption) =>
    drawPlot(g, caption, {
      ...{ x: 500, y: 72, w: 150, h: 180, xLabel: 'lg n', yLabel: 'pH' },
      law: [0, 0.5, 1, 1.5, 2].map(lgN => [lgN, aceticEquilibrium({ ...p, n: 10 ** lgN }).pH]),
      measured: pointsOf(rows, 'lgN', 'pH'),
      now: { at: Math.log10(n), label: `n = ${fx(n)}` },
    });

  drawSheet(g, {
    title: '醋酸的电离平衡',
    equation: 'CH3COOH ⇌ CH3COO- + H+',
    conditions: `醋酸 ${fx(c0)} mol/L · ${action}${op === 'heat' ? '' : ` · ${fx(temp)} ℃`}`,
    notes: [
      ['heading', `电离平衡${{ 1: '正向移动', 0: '几乎不移动', '-1': '逆向移动' }[shift]}`],
      `电离度 ${fixed(alphaRef, 2)}% → ${fixed(alpha, 2)}%`,
      `c(H⁺) = ${powerText(h, 3)} mol/L`,
      [
        'strong',
        isDiluted ? '弱酸稀释 10 倍，pH 约增大 0.5；强酸增大 1' : '消耗 H⁺ → 正向；加入 H⁺ 或 CH₃COO⁻ → 逆向',
      ],
      `Ka = ${fixed(Ka * 1e5, 3)}×10⁻⁵，只随温度改变`,
      ['faint', isNeutralised ? '蓝点 CH₃COO⁻；H⁺ 已被 OH⁻ 中和' : '空心圆 CH₃COOH，蓝点 CH₃COO⁻，红点 H⁺'],
    ],
    frame: { x: 20, y: 30, w: isDiluted ? 640 : 460, h: 290 },
    apparatus(caption) {
      meter(caption);
      molecules(g, ionised, isNeutralised, phase);
      const side = GRID.cells * GRID.pitch;
      const text = `${COUNT} 个分子中约 ${ionised} 个${isNeutralised ? '变成 CH₃COO⁻' : '电离'}`;
      caption(text, GRID.x + side / 2, GRID.y + side + 24, { align: 'center' });
      if (isDiluted) dilution(caption);
    },
  });
}
