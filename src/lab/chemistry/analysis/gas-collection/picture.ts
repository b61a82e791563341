/** From the generator through closed tubing into the jar, and what is left of the gas on to its absorber. */
import { bubbles } from '../../../apparatus/contents';
import { flame } from '../../../apparatus/effects';
import { stand, stopper } from '../../../apparatus/fittings';
import { absorber, beaker, gasJar, leaning, liquid, tubing } from '../../../apparatus/glassware';
import { percent, short } from '../../../numbers';
import { CORK, GREEN, GREY, IRON, RED } from '../../../picture/palette';
import type { Box, Pen, Point } from '../../../picture/pen';
import type { Sheet } from '../../../picture/sheet';
import type { Look } from '../../lesson';
import { recordNote } from '../../record';
import { BELOW, generator, TABLE } from './generator';
import { type Burning, type GasModel, gasModel } from './model';
import { verdictOf } from './verdict';

const CENTRED = { align: 'center' } as const;
const JAR = { x: 312, y: 152, w: 96, h: 136 };
/** of both tubes, from the jar's axis */
const HOLE = 11;
const TAIL_LEVEL = 118;
const TAIL = { x: 486, y: 216, w: 88, h: TABLE - 216 };

/** the colour that the jar takes on, paler in a mixture; those that can't be seen get a shade of grey */
function shadeOf({ gas, isSuitable }: GasModel): string {
  const [rgb, strength] = gas.formula === 'Cl₂' ? ['196,214,60', 0.55] : ['176,186,204', 0.4];
  return `rgba(${rgb},${isSuitable ? strength : strength / 2})`;
}

const shadeIn = (pen: Pen, m: GasModel, { x, y, w, h }: Box): void =>
  pen.box(x - w / 2, y, w, h, { fill: shadeOf(m), stroke: null });

/** How high it stands where air is driven out; led in the wrong way it only mixes with the air. */
const heightIn = (h: number, { isSuitable, purity }: GasModel): number =>
  isSuitable ? (h * purity) / 100 : h;

/** Each leads the gas into its jar, and answers the way of what is left of it. */
const COLLECTING: Readonly<
  Record<GasModel['key'], (pen: Pen, m: GasModel, way: readonly Point[]) => Point[]>
> = {
  up(pen, m, way) {
    const { x, y, w, h } = JAR;
    const full = heightIn(h, m);
    gasJar(pen, JAR, () => shadeIn(pen, m, { x, y: y + h - full, w, h: full }));
    const [, level] = way.at(-1)!;
    tubing(pen, [...way, [x - HOLE, level], [x - HOLE, y + h - 10]]);
    tubing(pen, [
      [x + HOLE, y + 24],
      [x + HOLE, y - 8],
    ]);
    stopper(pen, x, y, 0.6 * w);
    pen.text('集气瓶', x, BELOW, CENTRED);
    pen.text(m.gas.formula, x - 2, y + h - 30, { bold: true });
    return [
      [x + HOLE, y - 8],
      [x + HOLE, TAIL_LEVEL],
    ];
  },

  down(pen, m, way) {
    const jar = { ...JAR, y: 226, lean: 180 };
    const { x, y, w, h } = jar;
    stand(pen, x + 74, TABLE, 216, { y: 160, reach: x, clamp: w });
    gasJar(pen, jar, () => shadeIn(pen, m, { x, y: y - h, w, h: heightIn(h, m) }));
    const [, level] = way.at(-1)!;
    tubing(pen, [...way, [232, level], [232, 266], [x - HOLE, 266], [x - HOLE, y - h + 10]]);
    tubing(pen, [
      [x + HOLE, y - 24],
      [x + HOLE, y + 8],
    ]);
    leaning(pen, jar, () => stopper(pen, x, y, 0.6 * w));
    pen.text('集气瓶', x, y - h - 12, CENTRED);
    pen.text(m.gas.formula, x - 2, y - h + 30, { bold: true });
    return [
      [x + HOLE, y + 8],
      [x + HOLE, 256],
      [414, 256],
      [414, TAIL_LEVEL],
    ];
  },

  water(pen, m, way) {
    const trough = { x: 318, y: 214, w: 176, h: TABLE - 214 };
    const jar = { ...JAR, x: 336, y: 262, h: 112, lean: 180 };
    const { x, y, w, h } = jar;
    const gas = (h * m.volume) / 165; // as the jar would fill in about 80 s
    beaker(pen, trough, () => liquid(pen, trough, 230));
    gasJar(pen, jar, () => {
      liquid(pen, jar, y - h + gas);
      shadeIn(pen, m, { x, y: y - h, w, h: gas });
    });
    const [, level] = way.at(-1)!;
    const down = trough.x - trough.w / 2 + 16;
    tubing(pen, [...way, [down, level], [down, 280], [x, 280], [x, 256]]);
    bubbles(pen, { x: x - 12, y: y - h + gas + 4, w: 24, h: h - gas - 12 }, 7, 0);
    // what follows the jarful is led on: the branch is closed while gas is collected
    const branch: Point[] = [
      [down, level],
      [down + 60, level],
    ];
    pen.text(m.gas.formula, x + w / 2 + 8, y - h + 10, { bold: true });
    pen.text('集气瓶', x + w / 2 + 8, y - h + 34);
    pen.text('水槽', trough.x, BELOW, CENTRED);
    return branch;
  },
};

const LIT: Readonly<Record<Burning, string>> = {
  steady: '点燃尾气',
  explosive: '不纯，不能点燃',
  none: '点不着',
};

/** The gas that isn't collected, as it was chosen. */
function tailGas(pen: Pen, { tail, key, burning, isTailSafe }: GasModel, way: readonly Point[]): void {
  const [, level] = way.at(-1)!;
  const { x, y } = TAIL;
  const color = isTailSafe ? GREY : RED;
  if (tail === 'vent') {
    tubing(pen, [...way, [x - 26, level]]);
    pen.arrow(x - 18, level, x + 18, level, color);
    pen.text(isTailSafe ? '尾气排入空气' : '尾气直排 ⚠', x, level - 18, {
      ...CENTRED,
      color,
      bold: !isTailSafe,
    });
  } else if (tail === 'burn') {
    tubing(pen, [...way, [x, level], [x, level - 24]]);
    if (burning === 'steady') flame(pen, x, level - 24, 30);
    pen.text(LIT[burning], x, level + 20, { ...CENTRED, color });
  } else {
    tubing(pen, [...way, [x, level], [x, y - 20]]);
    absorber(pen, TAIL, tail === 'naoh' ? 'rgba(176,196,232,.6)' : undefined);
    pen.text(tail === 'naoh' ? 'NaOH 溶液' : '水', x, BELOW, { ...CENTRED, color });
  }
  if (key !== 'water') return;
  const [joint] = way[0];
  pen.box(joint - 7, level - 7, 14, 14, { fill: CORK, width: 1 }, 3);
  pen.box(joint + 88, level - 9, 7, 18, { fill: IRON, width: 1 }, 2);
  pen.text('止水夹', joint + 92, level - 18, CENTRED);
}

function paint(pen: Pen, m: GasModel): void {
  tailGas(pen, m, COLLECTING[m.key](pen, m, generator(pen, m)));
}

export function picture({ p, rows, equation }: Look): Sheet {
  const m = gasModel(p);
  const { gas, method, isSuitable, isPure } = m;
  const top = gas.from.liquid && gas.from.isHot ? -12 : 26;
  return {
    title: '气体的收集与检验',
    lines: [equation, `用${method.name}收集${gas.name}：${method.name}适用于${method.label}`],
    apparatus: { x: 6, y: top, w: 540, h: BELOW + 11 - top, paint: pen => paint(pen, m) },
    readings: [
      ['收集到的体积', `${short(m.volume, 1)} mL`],
      ['纯度', percent(m.purity), isPure ? GREEN : RED],
      ['收集方法匹配度', `${short(m.match, 1)} %`],
    ],
    notes: [
      [isSuitable && m.isTailSafe ? 'good' : 'warning', verdictOf(m)],
      recordNote(rows, [
        ['t', 't'],
        ['vol', 'V'],
        ['purity', '纯度%'],
        ['match', '匹配%'],
      ]),
      m.why,
      `检验：${gas.test}`,
    ],
  };
}
