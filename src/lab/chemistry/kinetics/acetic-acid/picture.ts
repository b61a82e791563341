/** The pH meter in the acid, and four hundred of its molecules, of which as many are ionised as the equilibrium says. */
import { beaker, liquid } from '../../../apparatus/glassware';
import { fixed, powerText, short } from '../../../numbers';
import { BLUE, faded, RED, STEEL, WHITE } from '../../../picture/palette';
import type { Pen } from '../../../picture/pen';
import { plot } from '../../../picture/plot';
import type { Sheet } from '../../../picture/sheet';
import { seeded } from '../../../random';
import type { Look } from '../../lesson';
import { measuredPoints, recordNote } from '../../record';
import { bathText, bathWater } from '../baths';
import { SHIFTS } from '../shift';
import { aceticEquilibrium, type Equilibrium } from './model';

const BEAKER = { x: 96, y: 92, w: 140, h: 136 };
const GRID = { x: 206, y: 20, cells: 20, pitch: 10 };
const COUNT = GRID.cells ** 2;

/** The cells in an order without a pattern. */
const SHUFFLED = (() => {
  const next = seeded(17);
  return Array.from({ length: COUNT }, (_, cell) => ({ cell, rank: next() }))
    .sort((a, b) => a.rank - b.rank)
    .map(({ cell }) => cell);
})();

/** Which molecules are ionised changes all the time, their number doesn't. A base takes their `protons`. */
function molecules(pen: Pen, ionised: number, protons: number, clock: number): void {
  const { x, y, cells, pitch } = GRID;
  const turn = Math.floor(clock * 2) * 50;
  for (let k = 0; k < COUNT; k++) {
    const cell = SHUFFLED[(k + turn) % COUNT];
    const [cx, cy] = [x + pitch * (cell % cells), y + pitch * Math.floor(cell / cells)];
    if (k >= ionised) {
      pen.circle(cx, cy, 2.8, { stroke: faded(0.35), width: 1 });
      continue;
    }
    pen.circle(cx - 1.8, cy, 3, { fill: BLUE, stroke: null });
    if (k < protons) pen.circle(cx + 2.6, cy - 1, 2.2, { fill: RED, stroke: null });
  }
}

const actionOf = ({ op, outcome, n, m, temp }: Equilibrium): string =>
  ({
    dilute: outcome === 'diluted' ? `稀释到 ${short(n)} 倍` : '没有加水',
    naac: `加 CH3COONa ${short(m)} g`,
    naoh: `加 NaOH ${short(m)} g`,
    hcl: `加浓盐酸（含 HCl ${short(m)} g）`,
    heat: `水浴 ${short(temp)} ℃`,
  })[op];

function meter(pen: Pen, { op, temp, pH }: Equilibrium): void {
  const { x, y, h } = BEAKER;
  if (op === 'heat') {
    const bath = { x, y: y + 46, w: BEAKER.w + 36, h: h - 30 };
    beaker(pen, bath, () => liquid(pen, bath, bath.y + 14, bathWater(temp)));
  }
  beaker(pen, BEAKER, () => liquid(pen, BEAKER, y + 42, '#DCE6EE'));
  pen.box(x + 22, y - 34, 7, 118, { fill: STEEL }, 3);
  pen.circle(x + 25.5, y + 88, 6, { fill: '#9EBBD0' });
  pen.box(x - 34, y - 76, 118, 40, { fill: WHITE }, 4);
  pen.text(`pH ${fixed(pH, 2)}`, x + 25, y - 56, { align: 'center', bold: true, color: RED });
}

const NAMES = {
  dilute: '加水稀释',
  naac: '加 CH₃COONa',
  naoh: '加 NaOH',
  hcl: '加浓盐酸',
};

export function picture({ p, rows, t, equation }: Look): Sheet {
  const m = aceticEquilibrium(p);
  const { op, outcome, n, c0, temp, Ka, h, alpha, alphaRef } = m;
  const ionised = Math.round((alpha / 100) * COUNT);
  const isNeutralised = outcome === 'base added';
  const action = actionOf(m);
  const share = ionised ? `约 ${ionised}` : '不到 1';
  const seen = `${COUNT} 个分子中${share} 个${isNeutralised ? '变成 CH3COO-' : '电离'}`;
  return {
    title: `弱电解质的电离平衡（醋酸，操作：${op === 'heat' ? bathText(temp) : NAMES[op]}）`,
    lines: [
      `${equation} · 稀释促进电离（α↑）但 c(H⁺)↓、pH↑`,
      `醋酸 ${short(c0)} mol/L，${action}${op === 'heat' ? '' : `，${short(temp)} ℃`}`,
    ],
    apparatus: {
      x: 4,
      y: 8,
      w: 402,
      h: 240,
      paint(pen) {
        meter(pen, m);
        molecules(pen, ionised, Math.round(ionised * Math.min(1, h / m.ionised)), t);
        pen.text(seen, GRID.x + 95, GRID.y + 208, { align: 'center' });
      },
    },
    /** from the undiluted acid to a hundredth of it */
    aside:
      op === 'dilute'
        ? plot({
            x: 'lg n',
            y: 'pH',
            law: [0, 0.5, 1, 1.5, 2].map(lgN => [lgN, aceticEquilibrium({ ...p, n: 10 ** lgN }).pH] as const),
            measured: measuredPoints(rows, 'lgN', 'pH'),
            mark: { at: Math.log10(n), label: `n = ${short(n)}` },
          })
        : undefined,
    readings: [
      ['平衡移动', SHIFTS[m.shift], RED],
      ['电离度 α', `${fixed(alphaRef, 2)}% → ${fixed(alpha, 2)}%`],
      ['c(H+)', `${powerText(h, 2)} mol/L`],
      ['Ka', `${fixed(Ka * 1e5, 2)}×10⁻⁵（只随温度改变）`],
    ],
    notes: [
      op === 'dilute' && '图线的斜率约 0.5（弱酸），强酸是 1',
      [
        'strong',
        '结论：加水稀释、加碱（消耗 H⁺）→ 电离平衡正向移动；加同离子（CH₃COONa、盐酸）→ 逆向移动；电离一般吸热，升温促进电离',
      ],
      [
        'faint',
        isNeutralised
          ? '空心圆 CH3COOH，蓝点 CH3COO-；OH- 中和了 H+'
          : '空心圆 CH3COOH，蓝点 CH3COO-，红点 H+',
      ],
      recordNote(rows, [
        ...(op === 'dilute' ? [['lgN', 'lg n'] as const] : []),
        ['pH', 'pH'],
        ['alpha', 'α/%'],
      ]),
    ],
  };
}
