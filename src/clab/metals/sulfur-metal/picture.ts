/** The heap on the gauze, and beside it a magnet over the metal and over the product. */
import type { BenchLiveState } from '../../../bench/contract';
import type { ChemistryPen } from '../../contract';
import { inside, spiritLamp } from '../../kit/apparatus';
import type { Caption } from '../../kit/captions';
import type { Conditions } from '../../kit/conditions';
import { haze, poly, sparks } from '../../kit/effects';
import { seeded } from '../../kit/figures';
import { faded } from '../../kit/lines';
import type { Note } from '../../kit/notes';
import { fx } from '../../kit/numbers';
import { drawSheet } from '../../kit/sheet';
import { sulfurWithMetal, TRACE } from './model';

type Model = ReturnType<typeof sulfurWithMetal>;

const GAUZE = 340;
const X = 230;
const SULFUR = 'rgba(232,206,60,1)';
const IRON = 'rgba(112,112,120,1)';
const BLACK = 'rgba(48,44,42,1)';
const MIXTURE = 'rgba(176,154,74,1)';

function pile(g: ChemistryPen, x: number, y: number, w: number, color: string): void {
  poly(
    g,
    [
      [x - w / 2, y],
      [x - w / 5, y - w * 0.22],
      [x + w / 5, y - w * 0.22],
      [x + w / 2, y],
    ],
    color,
  );
}

function heap(g: ChemistryPen, model: Model, phase: number): void {
  const { isIron, reacts, mass, sulfurLeft, metalLeft } = model;
  const metal = isIron ? 'rgba(84,84,90,1)' : 'rgba(186,100,60,1)';
  if (reacts) {
    inside(g, { x: X - 130, y: 200, w: 260, h: GAUZE - 200 }, () => {
      haze(g, [X, GAUZE - 18], 96, '250,130,50', 0.7);
      sparks(g, 53, [X, GAUZE - 14], 82, 24, phase, 'rgba(236,120,40,.95)');
    });
  }
  pile(g, X, GAUZE - 2, 160, reacts ? BLACK : MIXTURE);
  const next = seeded(41);
  // what is left over shows among the product
  const left = { sulfur: Math.round((40 * sulfurLeft) / mass), metal: Math.round((40 * metalLeft) / mass) };
  for (let i = 0; i < 46; i++) {
    const height = next();
    const y = GAUZE - 5 - 28 * height;
    const x = X + (next() - 0.5) * (148 - 92 * height);
    const isSulfur = next() > 0.5;
    if (!reacts) g.circle(x, y, 2, isSulfur ? SULFUR : metal, true);
    else if (i < left.sulfur) g.circle(x, y, 2, SULFUR, true);
    else if (i < left.metal) g.circle(x, y, 2, isIron ? 'rgba(176,176,184,1)' : metal, true);
  }
  if (reacts) {
    g.circle(X - 18, GAUZE - 14, 13, 'rgba(255,110,40,.6)', true);
    g.circle(X - 18, GAUZE - 14, 7, 'rgba(255,190,90,.85)', true);
  }
}

function magnet({ c }: ChemistryPen, x: number, y: number): void {
  c.save();
  c.lineWidth = 9;
  c.strokeStyle = 'rgba(176,52,48,1)';
  c.beginPath();
  c.moveTo(x - 15, y);
  c.lineTo(x - 15, y - 16);
  c.arc(x, y - 16, 15, Math.PI, 0);
  c.lineTo(x + 15, y);
  c.stroke();
  c.strokeStyle = 'rgba(150,154,160,1)';
  c.beginPath();
  for (const side of [-15, 15]) {
    c.moveTo(x + side, y);
    c.lineTo(x + side, y + 8);
  }
  c.stroke();
  c.restore();
}

function magnetTest(g: ChemistryPen, { isIron, piece, sulfide, reacts }: Model, caption: Caption): void {
  caption(reacts ? '产物检验' : '用磁铁检验', 400, 196, { bold: true });
  const samples = [
    { x: 432, name: piece, attracted: isIron, color: isIron ? IRON : 'rgba(186,100,60,1)' },
    reacts
      ? { x: 540, name: sulfide, attracted: false, color: BLACK }
      : { x: 540, name: '加热后', attracted: isIron, color: MIXTURE },
  ];
  for (const { x, name, attracted, color } of samples) {
    magnet(g, x, 246);
    pile(g, x, 330, attracted ? 44 : 66, color);
    const next = seeded(61);
    for (let i = 0; attracted && i < 34; i++) {
      const pole = i % 2 ? 15 : -15;
      g.line(x + pole, 254, x + pole + 16 * (next() - 0.5), 256 + 10 * next(), IRON, 1.6);
    }
    g.line(x - 44, 331, x + 44, 331, faded(0.5));
    caption(name, x, 352, { align: 'center', bold: true });
    caption(attracted ? '被吸引' : '不被吸引', x, 371, { align: 'center' });
  }
}

export function drawSulfurWithMetal(
  g: ChemistryPen,
  p: Conditions,
  { phase }: BenchLiveState<unknown>,
): void {
  const model = sulfurWithMetal(p);
  const { isIron, name, symbol, sulfide, ratio, temp, mass, reacts, sulfurLeft, metalLeft } = model;
  const notes: (Note | false)[] = [
    ['heading', '现象 → 结论'],
    ...(reacts
      ? ['混合物红热，反应放热并持续进行', `冷却后是黑色固体（${sulfide}）约 ${fx(model.yield)} g`]
      : [`加热 ${fx(temp, 0)} ℃：硫熔化（熔点 113 ℃），反应未引发`]),
    reacts && sulfurLeft > TRACE && `硫过量：剩余 ${fx(sulfurLeft)} g（黄色）`,
    reacts && metalLeft > TRACE && `金属过量：剩余 ${fx(metalLeft)} g`,
    ['strong', '硫的氧化性比氯气弱：'],
    isIron ? 'Fe + S → FeS（+2 价）' : '2Cu + S → Cu2S（+1 价，不是 CuS）',
    isIron ? '2Fe + 3Cl2 → 2FeCl3（+3 价）' : 'Cu + Cl2 → CuCl2（+2 价）',
  ];
  drawSheet(g, {
    title: `硫与${name}的反应（加热）`,
    equation: isIron ? 'Fe + S = FeS（黑色）' : '2Cu + S = Cu2S（黑色）',
    conditions: `n(S):n(${symbol}) = ${fx(ratio, 1)} : 1 · ${fx(temp, 0)} ℃ · 金属 ${fx(mass, 1)} g`,
    notes: notes.filter(note => note !== false),
    frame: { x: 110, y: 180, w: 484, h: 270 },
    apparatus(caption) {
      spiritLamp(g, X, 396, reacts ? 46 + 5 * Math.sin(2 * Math.PI * phase) : 26);
      g.line(X - 104, GAUZE, X + 104, GAUZE, faded(0.75), 4);
      for (const side of [-1, 1]) g.line(X + side * 92, GAUZE, X + side * 108, 440, faded(0.7), 3);
      heap(g, model, phase);
      caption('石棉网', X + 112, GAUZE + 20);
      magnetTest(g, model, caption);
    },
  });
}
