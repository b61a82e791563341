/** The charge hangs in a paper funnel above a dish of sand; when it fires, molten iron drops into the sand. */
import type { BenchLiveState } from '../../../bench/contract';
import type { ChemistryPen } from '../../contract';
import { vessel } from '../../kit/apparatus';
import type { Caption } from '../../kit/captions';
import { type Conditions, clamp } from '../../kit/conditions';
import { flame, type Point, poly, sparks, star } from '../../kit/effects';
import { seeded } from '../../kit/figures';
import { faded } from '../../kit/lines';
import { type Note, WARNING } from '../../kit/notes';
import { fx } from '../../kit/numbers';
import { drawSheet } from '../../kit/sheet';
import { thermiteCharge } from './model';

type Charge = ReturnType<typeof thermiteCharge>;

const X = 270;
const RIM = 186;
const TIP = 300;
const BASE = 420;
/** half the funnel's width at a height */
const halfWidth = (y: number): number => 70 - (54 * (y - RIM)) / (TIP - RIM);

function stand(g: ChemistryPen): void {
  g.line(120, 110, 120, BASE, faded(0.8), 5);
  g.rect(96, BASE, 300, 8, faded(0.75), true);
  g.line(120, RIM + 8, X - 76, RIM + 8, faded(0.8), 4);
  g.line(X - 76, RIM + 8, X + 76, RIM + 8, faded(0.35), 3); // the ring behind the funnel
  g.rect(111, RIM, 18, 16, faded(0.85), true);
}

function dish(g: ChemistryPen): void {
  poly(
    g,
    [
      [X - 74, 388],
      [X + 74, 388],
      [X + 54, BASE - 2],
      [X - 54, BASE - 2],
    ],
    'rgba(214,194,146,1)',
  );
  vessel(g, [
    [X - 92, 368],
    [X - 56, BASE - 1],
    [X + 56, BASE - 1],
    [X + 92, 368],
  ]);
}

/** `top` of the powder in it */
function funnel(g: ChemistryPen, { isWetted, reacts }: Charge, top: number): void {
  const at = (y: number, inset = 0): Point[] => [
    [X - halfWidth(y) + inset, y],
    [X + halfWidth(y) - inset, y],
  ];
  const end = isWetted ? TIP : TIP - 6;
  poly(g, [...at(RIM), ...at(end).reverse()], isWetted ? 'rgba(226,214,190,.95)' : 'rgba(250,248,240,.95)');
  const powder = [...at(top, 3), ...at(TIP - 8, 3).reverse()];
  poly(g, powder, reacts ? 'rgba(226,84,34,1)' : 'rgba(150,84,58,1)');
  if (reacts) poly(g, [...at(top, 20), ...at(TIP - 24, 10).reverse()], 'rgba(255,214,120,.9)');
  const [[left], [right]] = at(end) as [Point, Point];
  const walls = [at(RIM)[0]!, [left, end], [right, end], at(RIM)[1]!] as const;
  if (isWetted) {
    vessel(g, walls.slice(0, 2), 1.8);
    vessel(g, walls.slice(2), 1.8);
  } else vessel(g, walls, 1.8);
}

/** Molten iron, bright while it falls. */
function beads(g: ChemistryPen, phase: number): void {
  const next = seeded(99);
  for (let i = 0; i < 5; i++) {
    const fallen = (next() + 2 * phase) % 1;
    const [x, r] = [X - 9 + 18 * next(), 3.4 + 2.2 * next()];
    g.circle(x, TIP + 2 + 88 * fallen ** 2, r, 'rgba(232,84,34,1)', true);
  }
  for (const dx of [-30, -8, 14, 34]) g.circle(X + dx, 389, 4.5, 'rgba(52,42,38,1)', true);
}

function labels(caption: Caption, { isLit, reacts }: Charge): void {
  const right = X + 96;
  if (!reacts) caption('镁条', X + 12, 150);
  caption(reacts ? '铝热剂' : 'Fe₂O₃ + 铝粉', X + 74, 270);
  if (reacts) caption('熔融的铁珠', X + 32, 340, { color: 'rgba(190,60,20,1)' });
  else caption(isLit ? '引燃失败：只局部红热后熄灭' : '未点燃：没有反应', X + 32, 330, { color: WARNING });
  caption('细沙', right + 4, 396);
}

export function drawThermite(g: ChemistryPen, p: Conditions, { phase }: BenchLiveState<unknown>): void {
  const charge = thermiteCharge(p);
  const { oxideMass, aluminiumMass, ratio, isLit, hasChlorate, reacts } = charge;
  const notes: Note[] = [
    ['heading', '现象 → 原因'],
    '耀眼的光芒、火星四射：反应放出大量的热',
    '纸漏斗被烧穿：温度远高于纸的着火点',
    '铁呈熔融态：温度高于铁的熔点 1535 ℃',
    '磁铁吸引铁珠：产物确实是铁',
    ['strong', '用途：焊接钢轨、冶炼高熔点金属'],
    ['warning', '安全：不要直视强光；沙层要够厚'],
  ];
  const lighting = hasChlorate ? '镁条引燃 + 氯酸钾助燃' : '只用镁条引燃（不加助燃剂）';
  drawSheet(g, {
    title: '铝热反应',
    equation: '2Al + Fe2O3 = Al2O3 + 2Fe（高温）',
    conditions: `Fe₂O₃ ${fx(oxideMass, 1)} g + 铝粉 ${fx(aluminiumMass, 1)} g · n(Al):n(Fe₂O₃) = ${fx(ratio)} : 1（理论 2 : 1） · ${isLit ? lighting : '未引燃：常温下不发生反应'}`,
    notes,
    frame: { x: 90, y: 104, w: 400, h: 328 },
    apparatus(caption) {
      const top = TIP - 8 - 92 * clamp((oxideMass + aluminiumMass) / 16, 0.2, 1) ** 0.5;
      stand(g);
      dish(g);
      if (reacts) sparks(g, 77, [X, 190], 78, 22, phase, 'rgba(245,160,50,.95)', 12);
      funnel(g, charge, top);
      g.line(X, top + 16, X, 146, 'rgba(120,120,126,1)', 4);
      if (reacts) {
        flame(g, X, top + 6, top - 130, 46, 'rgba(246,190,60,.9)', 'rgba(255,250,220,.95)');
        star(g, [X, 158], 12, 42, 14, 'rgba(255,228,140,.95)', phase);
        beads(g, phase);
      }
      labels(caption, charge);
    },
  });
}
