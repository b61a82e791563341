/** The bottle that fades in light, the strips that dry chlorine bleaches only when they are wet, and litmus. */
import { bubbles } from '../../../apparatus/contents';
import { glare } from '../../../apparatus/effects';
import { gasJar, glassPlate } from '../../../apparatus/glassware';
import { percent, short } from '../../../numbers';
import { AMBER, faded, GLASS, WHITE } from '../../../picture/palette';
import type { Pen, Point } from '../../../picture/pen';
import type { Sheet } from '../../../picture/sheet';
import type { Note } from '../../../picture/words';
import { SUNLIGHT } from '../../colours';
import type { Look } from '../../lesson';
import { recordNote } from '../../record';
import { chlorineInWater } from './model';

const BOTTLE = { x: 104, y: 66, w: 104, h: 170 };
const FLOOR = BOTTLE.y + BOTTLE.h;
const SURFACE = 116;
const DYE = '#D65678';

const COLOURS = { fresh: '浅黄绿色', fading: '黄绿色变浅', aged: '黄绿色几乎消失' };
const BUBBLES = { fresh: 0, fading: 8, aged: 26 };

type Water = ReturnType<typeof chlorineInWater>;

function bottle(pen: Pen, { isDark, chlorine, stage }: Water, t: number): void {
  const { x, y, w } = BOTTLE;
  const half: Point[] = [
    [18, y],
    [18, y + 16],
    [w / 2, y + 36],
    [w / 2, FLOOR],
  ];
  const outline = [
    ...half.map(([across, down]): Point => [x - across, down]),
    ...[...half].reverse().map(([across, down]): Point => [x + across, down]),
  ];
  pen.inside(
    () => {
      for (const point of outline) pen.c.lineTo(...point);
    },
    () => {
      const fill = (color: string, top: number) =>
        pen.box(x - w / 2, top, w, FLOOR - top, { fill: color, stroke: null });
      fill(GLASS, y);
      fill(`rgba(186,206,66,${0.5 * chlorine})`, SURFACE);
      pen.line(x - w / 2, SURFACE, x + w / 2, SURFACE, { stroke: faded(0.5) });
      if (isDark) fill('rgba(150,84,30,.26)', y);
      bubbles(pen, { x: x - 42, y: SURFACE + 4, w: 84, h: 110 }, BUBBLES[stage], t);
    },
  );
  pen.path(outline, { width: 1.8 });
  pen.box(x - 15, y - 12, 30, 18, { fill: isDark ? '#7A4A22' : '#DCE4E6', width: 1.2 }, 2);
}

function light(pen: Pen, { isSunny }: Water, t: number): void {
  glare(pen, [26, 40], isSunny ? 10 : 7, isSunny ? 22 : 13, t);
  for (let i = 0; i < (isSunny ? 3 : 2); i++)
    pen.arrow(10, 74 + 24 * i, 42, 96 + 24 * i, SUNLIGHT, isSunny ? 2.2 : 1.4);
}

/** Both strips in dry chlorine; the one of this run is framed. */
function strips(pen: Pen, { isWet }: Water): void {
  pen.text('有色布条放入干燥的氯气', 286, 12, { align: 'center' });
  for (const [x, name, wet] of [
    [232, ['干燥：不褪色', '不褪色'], false],
    [340, ['湿润：褪色', '褪色'], true],
  ] as const) {
    const jar = { x, y: 38, w: 64, h: 84 };
    gasJar(pen, jar, () => {
      pen.box(x - 32, 38, 64, 84, { fill: 'rgba(186,206,86,.5)', stroke: null });
      pen.path(
        [
          [x - 16, 119],
          [x - 4, 119],
          [x + 18, 66],
          [x + 6, 66],
        ],
        { fill: wet ? WHITE : DYE, width: 1, close: true },
      );
    });
    glassPlate(pen, jar);
    const isChosen = wet === isWet;
    if (isChosen) pen.box(x - 40, 28, 80, 100, { stroke: faded(0.55), dash: [5, 4] }, 6);
    pen.text(name, x, 140, { align: 'center', bold: isChosen });
  }
}

function litmus(pen: Pen, { isAged }: Water): void {
  pen.text(isAged ? '久置的氯水滴入石蕊试液' : '氯水滴入石蕊试液', 286, 176, { align: 'center' });
  const colours = [
    ['紫色', '#8A68B8'],
    ['变红', '#DC4A5C'],
    isAged ? ['不褪色', '#DC4A5C'] : ['褪色', WHITE],
  ] as const;
  colours.forEach(([name, fill], i) => {
    const x = 214 + 72 * i;
    pen.box(x - 22, 192, 44, 26, { fill }, 3);
    if (i) pen.arrow(x - 46, 205, x - 26, 205, faded(0.7));
    pen.text(name, x, 234, { align: 'center', bold: true });
  });
}

function paint(pen: Pen, water: Water, t: number): void {
  const { isDark, stage } = water;
  bottle(pen, water, t);
  if (!isDark) light(pen, water, t);
  pen.text([`氯水（${COLOURS[stage]}）`, '氯水'], BOTTLE.x, FLOOR + 16, { align: 'center', bold: true });
  const kept = FLOOR + 16 + 17 * Math.max(1, pen.px);
  pen.text(isDark ? ['棕色试剂瓶（避光）', '棕色试剂瓶'] : '受光照射', BOTTLE.x, kept, {
    align: 'center',
    color: isDark ? undefined : AMBER,
  });
  strips(pen, water);
  litmus(pen, water);
}

const NOTES: readonly Note[] = [
  ['strong', '漂白性（起漂白作用的是 HClO）'],
  '氯水的成分（混合物）：3 种分子：Cl2、HClO、H2O',
  '4 种离子：H+、Cl-、ClO-、OH-（后两者很少）',
  ['warning', '久置氯水 ≈ 稀盐酸（黄绿色消失、pH 减小）'],
];

export function picture({ p, rows, t }: Look): Sheet {
  const water = chlorineInWater(p);
  const { hours, isSaturated, decomposed, isDark, isSunny } = water;
  const kept = isDark ? '避光保存' : isSunny ? '日光直射' : '光亮处';
  return {
    title: '氯水的成分、漂白性与见光分解',
    lines: [
      'Cl2 + H2O = HCl + HClO　（见光分解：2HClO = 2HCl + O2↑）',
      `${kept} ${short(hours, 0)} h · ${isSaturated ? '饱和氯水' : '稀氯水'} · 分解约 ${percent(100 * decomposed, 0)}`,
    ],
    apparatus: { x: -2, y: 0, w: 394, h: 286, paint: pen => paint(pen, water, t) },
    notes: [...NOTES, recordNote(rows)],
  };
}
