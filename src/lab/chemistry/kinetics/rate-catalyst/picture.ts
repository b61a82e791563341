/** Ten seconds of the reaction in real time: oxygen bubbles up and gathers over water. */
import { bubbles, grains } from '../../../apparatus/contents';
import { flame } from '../../../apparatus/effects';
import { stopper } from '../../../apparatus/fittings';
import { beaker, liquid, surfaceOf, testTube, tubing } from '../../../apparatus/glassware';
import { clamp, fixed, short } from '../../../numbers';
import { faded, GREEN, GREY, RED, WATER, WHITE, WOOD } from '../../../picture/palette';
import type { Pen } from '../../../picture/pen';
import type { Scene, Sheet } from '../../../picture/sheet';
import type { Look } from '../../lesson';
import { recordNote } from '../../record';
import { CATALYSTS, type Decomposition, decomposition } from './model';
import { additionOf, speedText } from './texts';

const SHOWN = 10; // s
const SOLUTIONS = new Map([
  [CATALYSTS.fecl3, '#E6C48E'],
  [CATALYSTS.cuso4, '#A6C6E6'],
]);
const TUBE = { x: 80, y: 66, w: 56, h: 170 };
const TROUGH = { x: 262, y: 168, w: 150, h: 84 };
const CYLINDER = { x: 282, y: 40, w: 50, h: 178 };

function paint(pen: Pen, m: Decomposition, elapsed: number, clock: number): void {
  const { added, amount, vO2, total } = m;
  const oxygen = Math.min(vO2 * elapsed, total);
  const size = total <= 50 ? 50 : 250; // mL, of the cylinder
  testTube(pen, TUBE, () => {
    const surface = surfaceOf(TUBE, 0.4);
    const within = { x: TUBE.x - TUBE.w / 2, y: surface, w: TUBE.w, h: 0.4 * TUBE.h };
    liquid(pen, TUBE, surface, SOLUTIONS.get(added) ?? WATER);
    if (added === CATALYSTS.mno2)
      grains(pen, { ...within, y: within.y + 44, h: 24 }, 60 + 180 * amount, '#322E2A');
    bubbles(pen, within, Math.round(clamp(20 * Math.sqrt(vO2), 1, 40)), 3 * clock);
  });

  beaker(pen, TROUGH, () => liquid(pen, TROUGH, TROUGH.y + 14));
  // upside down in water: the gas gathers at its top
  const { x, y, w, h } = CYLINDER;
  const level = y + (h - 30) * (oxygen / size);
  pen.box(x - w / 2, y, w, h, { fill: WHITE, stroke: null });
  pen.box(x - w / 2, level, w, y + h - level, { fill: WATER, stroke: null });
  pen.line(x - w / 2, level, x + w / 2, level, { stroke: faded(0.5) });
  for (let i = 1; i <= 10; i++) {
    const mark = y + ((h - 30) * i) / 10;
    pen.line(x + w / 2 - (i % 5 ? 8 : 15), mark, x + w / 2, mark, { stroke: faded(0.5), width: 1 });
  }
  pen.path(
    [
      [x - w / 2, y + h],
      [x - w / 2, y],
      [x + w / 2, y],
      [x + w / 2, y + h],
    ],
    { width: 1.8 },
  );
  tubing(pen, [
    [TUBE.x, TUBE.y + 22],
    [TUBE.x, 28],
    [206, 28],
    [206, 236],
    [x, 236],
    [x, 206],
  ]);
  stopper(pen, TUBE.x, TUBE.y, TUBE.w);
  pen.text(additionOf(m), TUBE.x, 252, { align: 'center', bold: true });
  pen.text(`${size} mL 量筒`, x + w / 2 + 8, y + 14, { color: GREY });
  pen.text(`${fixed(elapsed, 1)} s`, x + w / 2 + 8, y + 40);
  pen.text(`${fixed(oxygen, 1)} mL O2`, x + w / 2 + 8, y + 58, { bold: true });
}

function rates({ added, rateOf, relights }: Decomposition): Scene {
  const most = rateOf(CATALYSTS.mno2);
  return {
    x: 0,
    y: 0,
    w: 240,
    h: 152,
    paint(pen) {
      pen.text('同样条件下的产气速率 / (mL/s)', 0, 8, { color: GREY });
      Object.values(CATALYSTS)
        .sort((a, b) => b.k - a.k)
        .forEach((one, i) => {
          const [v, y] = [rateOf(one), 20 + 24 * i];
          const length = Math.max(1, (110 * v) / most);
          pen.text(one.formula || '不加', 52, y + 8, { align: 'right' });
          pen.box(58, y, length, 16, { fill: one === added ? RED : faded(0.35), stroke: null });
          pen.text(speedText(v), 66 + length, y + 8);
        });
      pen.path(
        [
          [14, 132],
          [70, 140],
        ],
        { stroke: WOOD, width: 5 },
      );
      if (relights) flame(pen, 14, 136, 22);
      else pen.circle(14, 132, 3, { fill: RED, stroke: null });
      pen.text(relights ? '木条复燃（O₂）' : '木条不复燃', 80, 138, {
        color: relights ? GREEN : GREY,
      });
    },
  };
}

export function picture({ p, rows, t, equation }: Look): Sheet {
  const m = decomposition(p);
  const last = rows.at(-1)?.measures;
  const time = typeof last?.t20 === 'number' ? `${fixed(last.t20, 1)} s` : last ? '未收满' : '—';
  return {
    title: '催化剂对 H2O2 分解速率的影响',
    lines: [
      equation,
      `2 mL H2O2 溶液（${short(m.percent)}%），${m.isCatalysed ? `催化剂：${m.catalyst.name}，用量 = ${short(m.amount)} g` : '不加催化剂'}，${short(m.temp)} ℃`,
    ],
    apparatus: { x: 40, y: 10, w: 350, h: 252, paint: pen => paint(pen, m, t ? t % SHOWN : SHOWN, t) },
    aside: rates(m),
    readings: [
      ['产气速率 v(O2)', `${speedText(m.vO2)} mL/s`, RED],
      ['上次收集 20 mL 用时', time],
      ['理论产氧量', `${fixed(m.total, 1)} mL（标准状况）`],
    ],
    notes: [
      '催化剂降低活化能、加快速率，自身质量与化学性质不变',
      ['strong', '结论：同一催化剂下 v ∝ c(H₂O₂)（过原点直线）；不同催化剂 k 不同 → 直线斜率不同'],
      recordNote(rows, [
        ['cH2O2', '浓度/%'],
        ['vO2', 'v/(mL/s)'],
        ['t20', 't/s'],
      ]),
    ],
  };
}
