/** The heap on the gauze, and beside it a magnet over the metal and over the product. */
import { haze, sparks } from '../../../apparatus/effects';
import { spiritLamp, tripod } from '../../../apparatus/heating';
import { short } from '../../../numbers';
import { COPPER, GREY, INK, IRON, RED, STEEL } from '../../../picture/palette';
import type { Pen, Point } from '../../../picture/pen';
import type { Scene, Sheet } from '../../../picture/sheet';
import type { Note } from '../../../picture/words';
import { seeded } from '../../../random';
import type { Look } from '../../lesson';
import { recordNote } from '../../record';
import { type Mixture, sulfurWithMetal } from './model';

const X = 160;
const GAUZE = 150;
const TABLE = 268;
const SULFUR = '#EBD040';
const BLACK = '#302C2A';
const MELT = '#C9A63C';

function pile(pen: Pen, x: number, y: number, w: number, fill: string): void {
  const { c } = pen;
  const heap = () => {
    c.moveTo(x - w / 2, y);
    c.bezierCurveTo(x - 0.3 * w, y - 0.04 * w, x - 0.2 * w, y - 0.26 * w, x, y - 0.26 * w);
    c.bezierCurveTo(x + 0.2 * w, y - 0.26 * w, x + 0.3 * w, y - 0.04 * w, x + w / 2, y);
  };
  pen.shape(heap, { fill, width: 1, close: true });
}

function heap(pen: Pen, mixture: Mixture, t: number): void {
  const { isIron, reacts, mass, rest, left } = mixture;
  const metal = isIron ? IRON : COPPER;
  if (reacts) {
    pen.inside(
      () => pen.c.rect(X - 130, 0, 260, GAUZE),
      () => {
        haze(pen, [X, GAUZE - 20], 92, '250,120,40', 0.8);
        sparks(pen, [X, GAUZE - 24], 54, 16, t, 'rgba(236,120,40,.95)');
      },
    );
  }
  pile(pen, X, GAUZE, 150, reacts ? BLACK : MELT);
  const next = seeded(41);
  // what is left over shows among the product
  const specks = reacts ? Math.round((40 * left) / mass) : 46;
  for (let i = 0; i < specks; i++) {
    const height = next();
    const at: Point = [X + (next() - 0.5) * (112 - 74 * height), GAUZE - 3 - 28 * height];
    const isSulfur = reacts ? rest === 'sulfur' : next() > 0.6;
    pen.circle(...at, 2, { fill: isSulfur ? SULFUR : metal, stroke: null });
  }
  if (reacts) haze(pen, [X - 16, GAUZE - 16], 26, '255,150,50', 1);
}

function paint(pen: Pen, mixture: Mixture, t: number): void {
  const { reacts, sulfide } = mixture;
  tripod(pen, { x: X, y: GAUZE, w: 180, h: TABLE - GAUZE });
  heap(pen, mixture, t);
  // its own heat keeps the reaction going
  const lamp = reacts ? 306 : X;
  spiritLamp(pen, lamp, TABLE - 44, reacts ? 0 : 38);
  pen.line(30, TABLE, 360, TABLE, { stroke: INK, width: 2 });
  const beside = X + 80;
  pen.text(reacts ? `黑色固体（${sulfide}）` : '硫熔化，反应未引发', beside, GAUZE - 40, { bold: true });
  pen.text(reacts ? '移开酒精灯' : '酒精灯', lamp, TABLE + 16, { align: 'center', color: GREY });
  pen.text('石棉网', X + 96, GAUZE + 6, { color: GREY });
}

function magnet(pen: Pen, x: number, y: number): void {
  const { c } = pen;
  const bow = () => {
    c.moveTo(x - 13, y);
    c.lineTo(x - 13, y - 12);
    c.arc(x, y - 12, 13, Math.PI, 0);
    c.lineTo(x + 13, y);
  };
  c.lineCap = 'butt';
  pen.shape(bow, { stroke: INK, width: 10 });
  pen.shape(bow, { stroke: RED, width: 8 });
  for (const side of [-13, 13]) pen.box(x + side - 5, y, 10, 7, { fill: STEEL, width: 1 });
  c.lineCap = 'round';
}

/** What the magnet lifts, before and after. */
const magnetTest = ({ isIron, piece, sulfide, reacts }: Mixture): Scene => ({
  x: 0,
  y: 0,
  w: 210,
  h: 124,
  paint(pen) {
    const samples = [
      { x: 56, name: piece, isLifted: isIron, color: isIron ? IRON : COPPER },
      {
        x: 156,
        name: reacts ? sulfide : '加热后',
        isLifted: isIron && !reacts,
        color: reacts ? BLACK : MELT,
      },
    ];
    for (const { x, name, isLifted, color } of samples) {
      magnet(pen, x, 32);
      pile(pen, x, 84, isLifted ? 40 : 62, color);
      const next = seeded(61);
      for (let i = 0; isLifted && i < 34; i++) {
        const from = x + (i % 2 ? 13 : -13) + 8 * (next() - 0.5);
        pen.line(from, 39, from + 8 * (next() - 0.5), 41 + 9 * next(), { stroke: IRON, width: 1.4 });
      }
      pen.line(x - 40, 84, x + 40, 84);
      pen.text(name, x, 96, { align: 'center', bold: true });
      pen.text(isLifted ? '被吸引' : '不被吸引', x, 114, { align: 'center' });
    }
  },
});

const notes = ({ temp, reacts, sulfide, sulfideMass, rest, left }: Mixture): Note[] => [
  ...(reacts
    ? [
        '混合物红热，反应放热并持续进行',
        `冷却后是黑色固体（${sulfide}）约 ${short(sulfideMass)} g`,
        {
          sulfur: `硫过量：剩余 ${short(left)} g（黄色）`,
          metal: `金属过量：剩余 ${short(left)} g`,
          nothing: '硫与金属恰好反应完：剩余 0 g',
        }[rest],
      ]
    : [`加热 ${short(temp, 0)} ℃：硫熔化（熔点 113 ℃），反应未引发`]),
  '硫的氧化性比氯气弱：Fe + S → FeS（+2 价），2Fe + 3Cl2 → 2FeCl3（+3 价）',
  ['warning', '2Cu + S → Cu2S（+1 价，不是 CuS）'],
];

export function picture({ p, rows, t, equation }: Look): Sheet {
  const mixture = sulfurWithMetal(p);
  const { name, symbol, ratio, temp, mass } = mixture;
  return {
    title: `硫与${name}的反应（加热）`,
    lines: [
      `${equation}（黑色）`,
      `n(S):n(${symbol}) = ${short(ratio, 1)} : 1 · ${short(temp, 0)} ℃ · 金属 ${short(mass, 1)} g`,
    ],
    apparatus: { x: 26, y: 30, w: 340, h: 262, paint: pen => paint(pen, mixture, t) },
    aside: magnetTest(mixture),
    notes: [...notes(mixture), recordNote(rows)],
  };
}
