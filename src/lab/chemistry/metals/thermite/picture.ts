/** The charge hangs in a paper funnel above a dish of sand; when it fires, molten iron drops into the sand. */
import { flame, glare, haze, sparks } from '../../../apparatus/effects';
import { stand } from '../../../apparatus/fittings';
import { crucible } from '../../../apparatus/heating';
import { clamp, short } from '../../../numbers';
import { GREY, INK, RED, WHITE } from '../../../picture/palette';
import type { Pen, Point } from '../../../picture/pen';
import type { Sheet } from '../../../picture/sheet';
import type { Note } from '../../../picture/words';
import { seeded } from '../../../random';
import { SAND } from '../../colours';
import type { Look } from '../../lesson';
import { recordNote } from '../../record';
import { type Charge, thermiteCharge } from './model';

const X = 170;
const TABLE = 330;
const RIM = 92;
const TIP = 200;
const RING = 118;
const DISH = { x: X, y: 284, w: 150, h: 46 };
/** half the funnel's width at a height */
const halfWidth = (y: number): number => 66 - (52 * (y - RIM)) / (TIP - RIM);

const across = (y: number, inset = 0): Point[] => [
  [X - halfWidth(y) + inset, y],
  [X + halfWidth(y) - inset, y],
];

/** `top` of the powder in it */
function funnel(pen: Pen, { isWetted, reacts }: Charge, top: number): void {
  const wall = [...across(RIM), ...across(TIP).reverse()];
  pen.path(wall, { fill: isWetted ? '#E6DCC6' : '#FAF8F0', stroke: null });
  pen.path([...across(top, 3), ...across(TIP - 4, 3).reverse()], {
    fill: reacts ? '#E25422' : '#96543A',
    stroke: null,
  });
  if (reacts)
    pen.path([...across(top, 18), ...across(TIP - 18, 8).reverse()], { fill: '#FFD678', stroke: null });
  const [[left], [right]] = across(TIP) as [Point, Point];
  // open at the bottom where it was cut, or burnt through
  pen.path([across(RIM)[0], [left, TIP], ...(isWetted || reacts ? [] : [[right, TIP] as const])], {
    width: 1.8,
  });
  pen.path([across(RIM)[1], [right, TIP]], { width: 1.8 });
}

/** Molten iron, bright while it falls. */
function beads(pen: Pen, count: number, t: number): void {
  const next = seeded(99);
  for (let i = 0; i < count; i++) {
    const fallen = (next() + 0.5 * t) % 1;
    const [x, r] = [X - 9 + 18 * next(), 3.4 + 2.2 * next()];
    pen.circle(x, TIP + 6 + 64 * fallen ** 2, r, { fill: '#E85422', stroke: null });
  }
  for (const dx of [-34, -10, 14, 36])
    pen.circle(X + dx, DISH.y - 4 - 0.004 * (40 ** 2 - dx ** 2), 4.5, { fill: '#342A26', stroke: null });
}

const COURSES = {
  unlit: ['未点燃：没有反应', '未点燃'],
  'gone out': ['引燃失败：只局部红热后熄灭', '引燃失败'],
  fired: ['红热铁珠落入沙中', '红热铁珠'],
};

function paint(pen: Pen, charge: Charge, t: number): void {
  const { oxideMass, aluminiumMass, isWetted, course, reacts } = charge;
  const top = TIP - 4 - 84 * clamp((oxideMass + aluminiumMass) / 16, 0.2, 1) ** 0.5;
  const ribbon = RIM - 30;
  stand(pen, 34, TABLE, 300, { y: RING, reach: X, ring: 2 * halfWidth(RING) + 8 });
  crucible(pen, DISH, SAND);
  if (reacts) {
    haze(pen, [X, RIM + 30], 110, '255,190,80', 0.8);
    sparks(pen, [X, RIM], 70, 26, t);
  }
  funnel(pen, charge, top);
  const hasGoneOut = course === 'gone out';
  if (hasGoneOut) {
    haze(pen, [X, top + 6], 16, '236,90,40', 0.9);
    for (const dx of [-6, 0, 5]) pen.circle(X + dx, top - 1, 3, { fill: WHITE, width: 0.8 });
  } else pen.line(X, top + 14, X, ribbon, { stroke: '#8C9096', width: 4 });
  if (reacts) {
    flame(pen, X, top + 6, top - 34, 'rgba(246,190,60,.9)');
    glare(pen, [X, ribbon], 10, 36, t);
    // without a hole most of it stays in the funnel
    beads(pen, isWetted ? 6 : 2, t);
  }

  const beside = X + 84;
  if (hasGoneOut) pen.text('镁条已烧完', X + 12, RIM - 14);
  else pen.text('镁条', X + (reacts ? 44 : 12), ribbon + 8);
  pen.text('Fe2O3 + 铝粉', beside, 130);
  pen.text('纸漏斗', beside - 22, 166, { color: GREY });
  pen.text(COURSES[course], X + 28, 236, { color: RED, bold: true });
  pen.text('蒸发皿（细沙）', beside, DISH.y + 10, { color: GREY });
  pen.line(14, TABLE, 356, TABLE, { stroke: INK, width: 2 });
}

const REASONS: readonly Note[] = [
  '耀眼的光芒、火星四射：反应放出大量的热',
  '纸漏斗被烧穿：温度远高于纸的着火点',
  '铁呈熔融态：温度高于铁的熔点 1535 ℃',
  '磁铁吸引铁珠：产物确实是铁',
];
const USES: readonly Note[] = [
  ['strong', '用途：焊接钢轨、冶炼高熔点金属'],
  ['warning', '安全：不要直视强光；沙层要够厚'],
];

function lighting({ isLit, hasChlorate }: Charge): string {
  if (!isLit) return '未引燃：常温下不发生反应';
  return hasChlorate ? '镁条引燃 + 氯酸钾助燃' : '只用镁条引燃（不加助燃剂）';
}

export function picture({ p, rows, t, equation }: Look): Sheet {
  const charge = thermiteCharge(p);
  const { oxideMass, aluminiumMass, ratio, reacts, iron } = charge;
  return {
    title: '铝热反应',
    lines: [
      equation,
      `Fe2O3 ${short(oxideMass, 1)} g + 铝粉 ${short(aluminiumMass, 1)} g · n(Al):n(Fe2O3) = ${short(ratio)} : 1（理论 2 : 1）`,
      lighting(charge),
    ],
    apparatus: { x: 14, y: 22, w: 342, h: 312, paint: pen => paint(pen, charge, t) },
    readings: [reacts && ['理论生成铁', `${short(iron)} g`]],
    notes: [...(reacts ? REASONS : []), ...USES, recordNote(rows)],
  };
}
