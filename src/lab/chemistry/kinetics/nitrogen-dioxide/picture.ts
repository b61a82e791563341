/** The syringe before the operation, right after it, and at the new equilibrium, as brown as its NO₂ makes it. */
import { fixed, short } from '../../../numbers';
import { faded, IRON, RED, STEEL, WHITE } from '../../../picture/palette';
import type { Pen } from '../../../picture/pen';
import type { Sheet } from '../../../picture/sheet';
import { seeded } from '../../../random';
import type { Look } from '../../lesson';
import { recordNote } from '../../record';
import { COLD, WARM } from '../baths';
import { SHIFTS } from '../shift';
import { DEEPEST, gasEquilibrium, type Outcome } from './model';

const BARREL = { x: 40, h: 46, perML: 2.3, most: 120 };
const PITCH = 96;

interface Shown {
  name: string;
  V: number;
  /** mmol/L */
  cNO2: number;
  /** mol */
  a: number;
  b: number;
  water?: string;
}

/** Light that the gas takes away grows towards a limit. */
const brownOf = (cNO2: number): string => `rgba(168,78,22,${0.95 * (1 - Math.exp(-cNO2 / 17))})`;

function syringe(pen: Pen, top: number, { V, cNO2, a, b, water }: Shown, clock: number): void {
  const { x, h, perML, most } = BARREL;
  const [w, end, middle] = [V * perML, x + most * perML, top + h / 2];
  if (water) pen.box(x - 14, top - 8, end - x + 28, h + 16, { fill: water, stroke: null });
  pen.box(x, top, end - x, h, { fill: WHITE, stroke: null });
  pen.box(x, top, w, h, { fill: brownOf(cNO2), stroke: null });

  // a dot stands for 0.1 mmol: single ones are NO₂, pairs are N₂O₄
  const next = seeded(11);
  const dots = (count: number, paint: (px: number, py: number) => void) => {
    for (let i = 0; i < count; i++) {
      const [u, v, start] = [next(), next(), 2 * Math.PI * next()];
      paint(
        x + 6 + (w - 12) * u + 2 * Math.sin(clock + start),
        top + 6 + (h - 12) * v + 2 * Math.cos(clock + start),
      );
    }
  };
  dots(Math.round(a * 1e4), (px, py) => pen.circle(px, py, 2.4, { fill: '#602206', stroke: null }));
  dots(Math.round(b * 1e4), (px, py) => {
    for (const d of [-1.9, 1.9])
      pen.circle(px + d, py, 2, { fill: '#FFFFFF', stroke: faded(0.6), width: 0.7 });
  });

  pen.path(
    [
      [end, top],
      [x, top],
      [x, middle - 4],
      [x - 22, middle - 2],
      [x - 22, middle + 2],
      [x, middle + 4],
      [x, top + h],
      [end, top + h],
    ],
    { width: 1.8 },
  );
  pen.box(x + w, top + 2, 9, h - 4, { fill: IRON });
  pen.box(x + w + 9, middle - 3, 60, 6, { fill: STEEL });
  pen.box(x + w + 69, middle - 14, 5, 28, { fill: STEEL });
}

const LOOKS: Readonly<Record<Outcome, { name: string; text: string; water?: string }>> = {
  compressed: { name: '压缩体积', text: '颜色先变深，后变浅；最终比原来深' },
  expanded: { name: '扩大体积', text: '颜色先变浅，后变深；最终比原来浅' },
  cooled: { name: '降温', text: '降温：颜色变浅', water: COLD },
  heated: { name: '升温', text: '升温：颜色变深', water: WARM },
  untouched: { name: '恒温恒容对照', text: '恒温恒容：颜色不变' },
  'as cold as before': { name: '降温', text: '温度没有改变，颜色不变', water: COLD },
};

export function picture({ p, rows, t }: Look): Sheet {
  const { outcome, shift, isMoved, Vset, V, tempSet, temp, before, after, atOnce, abs } = gasEquilibrium(p);
  const { name, text, water } = LOOKS[outcome];
  const stages: Shown[] = [
    { name: '操作前', V: Vset, cNO2: before.cNO2, a: before.a, b: before.b },
    ...(isMoved ? [{ name: V < Vset ? '刚压缩' : '刚拉开', V, cNO2: atOnce, a: before.a, b: before.b }] : []),
    { name: '达到平衡', V, cNO2: after.cNO2, a: after.a, b: after.b, water },
  ];
  const changes = [
    ...(isMoved ? [`${short(Vset)} mL → ${short(V)} mL`] : []),
    temp === tempSet ? `${short(temp)} ℃` : `${short(tempSet)} ℃ → ${short(temp)} ℃`,
  ];
  const share = (100 * after.b) / (after.a + after.b);
  return {
    title: `2NO₂ ⇌ N₂O₄ 的平衡移动（${name}）`,
    lines: [
      // compressed gas ends up darker than before, though less of it is NO₂
      `正反应：气体体积减小、放热 · 加压/降温 → NO₂ 减少${isMoved ? '' : '（颜色变浅）'}`,
      changes.join('，'),
    ],
    apparatus: {
      x: 12,
      y: 0,
      w: 390,
      h: PITCH * stages.length - 8,
      paint(pen) {
        stages.forEach((stage, i) => {
          const top = 30 + i * PITCH;
          syringe(pen, top, stage, 0.63 * t);
          const state = `${stage.name} ${short(stage.V)} mL：c(NO2) = ${fixed(stage.cNO2, 2)} mmol/L`;
          pen.text(state, BARREL.x - 22, top - 16, { bold: i === stages.length - 1 });
        });
      },
    },
    readings: [
      ['平衡移动', shift === 'none' ? '不移动' : SHIFTS[shift], RED],
      ['p(总)', `${fixed(after.p, 1)} kPa`],
      ['N2O4 的摩尔分数', `${fixed(share, 1)}%`],
      ['平均相对分子质量', `${fixed(before.M, 1)} → ${fixed(after.M, 1)}`],
      ['相对颜色 A', `${abs < DEEPEST ? '' : '≥ '}${fixed(abs, 2)}`],
    ],
    notes: [
      ['strong', text],
      '结论：加压/降温 → 平衡向气体体积减小、放热的方向（正反应）移动 → NO₂ 减少、颜色变浅（压缩瞬间先变深，最终仍比压缩前深）',
      ['faint', '棕色单点是 NO2，白色双点是无色的 N2O4'],
      recordNote(rows, [
        ['V', 'V/mL'],
        ['temp', '温度/℃'],
        ['cNO2', 'c(NO2)'],
        ['abs', 'A'],
      ]),
    ],
  };
}
