/** The syringe before the operation, right after it, and at the new equilibrium, as brown as its NO2 makes it. */
import type { BenchLiveState } from '../../../bench/contract';
import type { ChemistryPen } from '../../contract';
import { vessel } from '../../kit/apparatus';
import type { Conditions } from '../../kit/conditions';
import { seeded } from '../../kit/figures';
import { faded } from '../../kit/lines';
import { fx } from '../../kit/numbers';
import { drawSheet } from '../../kit/sheet';
import { COLD, WARM } from '../kit/baths';
import { fixed } from '../kit/numbers';
import { gasEquilibrium } from './model';

/**
 * Stacks syringes in rows, one for each stage of the operation, with gas width, brown depth and
 * dot counts taken from `gasEquilibrium`. `drawGasEquilibrium` builds the list of stages, and
 * `syringe` paints one of them at a given height. The live `phase` moves the dots but changes no
 * amount. Lengths follow `perML`: 50 mL is 125 px wide, and the barrel ends at 120 mL, or 300 px.
 */
const BARREL = { x: 50, h: 46, perML: 2.5, most: 120 };
const PITCH = 98;

interface Shown {
  name: string;
  V: number;
  /** mmol/L */
  cNO2: number;
  /** mol */
  a: number;
  /**
   * mol of N2O4, while `a` is mol of NO2
   */
  b: number;
  water?: string;
}

/** Light that the gas takes away grows towards a limit. */
const brownOf = (cNO2: number): string => `rgba(168,78,22,${0.95 * (1 - Math.exp(-cNO2 / 17))})`;

function syringe(g: ChemistryPen, top: number, { V, cNO2, a, b, water }: Shown, phase: number): void {
  const { x, h, perML, most } = BARREL;
  const w = V * perML;
  const end = x + most * perML;
  if (water) g.rect(x - 14, top - 8, end - x + 28, h + 16, water, true);
  // An opaque ground under the gas keeps the bath's colour from tinting the brown, so the rows
  // stay comparable.
  g.rect(x, top, w, h, 'rgba(255,253,248,1)', true);
  g.rect(x, top, w, h, brownOf(cNO2), true);

  // a dot stands for 0.1 mmol: single ones are NO2, pairs are N2O4
  const next = seeded(11);
  // One full turn while `phase` goes from 0 to 1, so the dots end where they began and the loop
  // shows no jump.
  const turn = 2 * Math.PI * phase;
  const dots = (count: number, paint: (px: number, py: number) => void) => {
    for (let i = 0; i < count; i++) {
      // Three draws for each dot: two for its place, one for its starting angle. Both kinds of dot
      // share one sequence, so another NO2 count also moves the N2O4 pairs.
      const [u, v, start] = [next(), next(), 2 * Math.PI * next()];
      paint(
        x + 6 + (w - 12) * u + 2 * Math.sin(turn + start),
        top + 6 + (h - 12) * v + 2 * Math.cos(turn + start),
      );
    }
  };
  // 0.002 mol gives 20 dots; amounts under 0.05 mmol round to none.
  dots(Math.round(a * 1e4), (px, py) => g.circle(px, py, 2.4, 'rgba(96,34,6,.95)', true));
  dots(Math.round(b * 1e4), (px, py) => {
    for (const d of [-1.9, 1.9]) g.circle(px + d, py, 2, 'rgba(255,255,255,.95)', true);
    // Outlines follow in a second loop, since the two discs overlap slightly and the second fill
    // would cover part of the first outline.
    for (const d of [-1.9, 1.9]) g.circle(px + d, py, 2, faded(0.6), false, 0.7);
  });

  vessel(g, [
    [end, top],
    [x, top],
    [x, top + h / 2 - 4],
    [x - 22, top + h / 2 - 2],
    [x - 22, top + h / 2 + 2],
    [x, top + h / 2 + 4],
    [x, top + h],
    [end, top + h],
  ]);
  g.rect(x + w, top + 2, 9, h - 4, 'rgba(96,104,112,1)', true);
  g.line(x + w + 9, top + h / 2, x + w + 70, top + h / 2, faded(0.7), 4);
  g.line(x + w + 70, top + 10, x + w + 70, top + h - 10, faded(0.7), 4);
}

export function drawGasEquilibrium(g: ChemistryPen, p: Conditions, { phase }: BenchLiveState<unknown>): void {
  const { op, Vset, V, set, temp, before, after, atOnce, abs } = gasEquilibrium(p);
  const isMoved = V !== Vset;
  const water = { cool: COLD, heat: WARM }[op];
  // The middle row exists only if the volume changed. It keeps the old amounts `a` and `b` with
  // the new volume: the concentration jumps at once, before the equilibrium has moved.
  const stages: Shown[] = [
    { name: '操作前', V: Vset, cNO2: before.cNO2, a: before.a, b: before.b },
    ...(isMoved ? [{ name: V < Vset ? '刚压缩' : '刚拉开', V, cNO2: atOnce, a: before.a, b: before.b }] : []),
    { name: '达到平衡', V, cNO2: after.cNO2, a: after.a, b: after.b, water },
  ];
  // Positive means more N2O4. Rounding to 1e-7 mol keeps tiny numerical differences from counting
  // as a shift: 4e-8 mol becomes 0, 3e-6 mol becomes 1.
  const direction = Math.sign(Math.round((after.b - before.b) * 1e7));
  const looks: Readonly<Record<string, string>> = {
    compress: '颜色先变深，后变浅；最终比原来深',
    expand: '颜色先变浅，后变深；最终比原来浅',
    cool: direction ? '降温：颜色变浅' : '温度没有改变，颜色不变',
    heat: '升温：颜色变深',
  };
  // Mole percent of N2O4: 0.002 mol NO2 with 0.003 mol N2O4 gives 60. The note takes NO2 as the
  // remainder to 100.
  const share = (state: typeof after) => (100 * state.b) / (state.a + state.b);
  drawSheet(g, {
    title: '2NO₂ ⇌ N₂O₄ 的平衡移动',
    equation: '2NO2 ⇌ N2O4   ΔH < 0',
    conditions: `${fx(Vset)} mL → ${fx(V)} mL · ${fx(set)} ℃ → ${fx(temp)} ℃`,
    notes: [
      ['heading', `平衡${direction ? `${direction > 0 ? '正' : '逆'}向移动` : '不移动'}`],
      ['strong', looks[op] ?? '恒温恒容：颜色不变'],
      `NO₂ ${fixed(100 - share(after), 1)}% · N₂O₄ ${fixed(share(after), 1)}%（摩尔分数）`,
      `p(总) = ${fixed(after.p, 1)} kPa，相对颜色 A = ${fixed(abs, 2)}`,
      `平均相对分子质量 ${fixed(before.M, 1)} → ${fixed(after.M, 1)}`,
      ['faint', '棕色单点是 NO₂，白色双点是无色的 N₂O₄'],
    ],
    frame: { x: 16, y: 12, w: 440, h: PITCH * stages.length - 10 },
    apparatus(caption) {
      stages.forEach((stage, i) => {
        const top = 42 + i * PITCH;
        syringe(g, top, stage, phase);
        const text = `${stage.name} ${fx(stage.V)} mL：c(NO₂) = ${fixed(stage.cNO2, 2)} mmol/L`;
        caption(text, BARREL.x - 22, top - 14, { bold: i === stages.length - 1 });
      });
    },
  });
}
