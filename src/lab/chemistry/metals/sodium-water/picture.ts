/** Tweezers hold the sodium above the water until the first observation drops it in. */
import { bubbles } from '../../../apparatus/contents';
import { flame, glare } from '../../../apparatus/effects';
import { beaker, liquid } from '../../../apparatus/glassware';
import { clamp, short } from '../../../numbers';
import { faded, GREY, INK, IRON, RED, WATER, WHITE } from '../../../picture/palette';
import type { Pen } from '../../../picture/pen';
import type { Sheet } from '../../../picture/sheet';
import type { Note } from '../../../picture/words';
import type { Look } from '../../lesson';
import { recordNote } from '../../record';
import { sodiumInWater } from './model';

const TABLE = 300;
const BEAKER = { x: 170, y: 92, w: 260, h: TABLE - 92 };
const SURFACE = 176;
const PINK = 'rgba(214,74,96,.5)';
const SILVER = '#E4E4E8';

type Sodium = ReturnType<typeof sodiumInWater>;

/** Held by tweezers above the water. */
function waiting(pen: Pen, { mass }: Sodium): void {
  const size = 40 * Math.cbrt(mass / 0.6);
  const { x } = BEAKER;
  for (const side of [-1, 1])
    pen.path(
      [
        [x + (side * size) / 2, 62],
        [x + 26 + 12 * side, 30],
        [x + 80, 4],
      ],
      { stroke: IRON, width: 4 },
    );
  pen.box(x - size / 2, 50, size, 0.7 * size, { fill: '#B0B0B4' }, 3);
  pen.arrow(x, 62 + 0.7 * size, x, SURFACE - 20, faded(0.55));
  pen.text(['钠块（滤纸吸干煤油）', '钠块'], x - 36, 56, { align: 'right', bold: true });
  pen.text('镊子', x + 86, 18, { color: GREY });
}

function reacting(pen: Pen, { mass, burns, vigour }: Sodium, clock: number): void {
  const r = 10 + 14 * clamp(mass / 0.6, 0.15, 1);
  const x = BEAKER.x + clamp(20 + 110 * vigour, 24, 88 - r) * Math.sin(1.6 * clock);
  const y = SURFACE + 0.35 * r;
  if (burns) {
    glare(pen, [x, y - r - 18], 9, 30, clock);
    flame(pen, x, y - r + 3, 48, 'rgba(246,190,50,.9)');
  }
  // the gas forms on the sodium, not in the water below
  bubbles(pen, { x: x - 1.5 * r, y: SURFACE + 2, w: 3 * r, h: 2 * r }, 10 + 50 * mass, 4 * clock);
  pen.circle(x, y, r, { fill: SILVER });
  pen.circle(x - 0.3 * r, y - 0.35 * r, 0.32 * r, { fill: WHITE, stroke: null });
  // on the side where the beaker's wall is farther
  const side = x > BEAKER.x ? -1 : 1;
  const align = side < 0 ? 'right' : 'left';
  pen.text(burns ? '黄色火焰' : '嘶嘶', x + side * (r + 10), SURFACE - 22, { align, bold: burns });
}

/** The ball at the surface, enlarged above the beaker. */
function lens(pen: Pen, { isRed }: Sodium, clock: number): void {
  const [x, y, r] = [240, 44, 42];
  const rim = () => pen.c.arc(x, y, r, 0, 2 * Math.PI);
  pen.inside(rim, () => {
    pen.box(x - r, y - r, 2 * r, 2 * r, { fill: WHITE, stroke: null });
    pen.box(x - r, y + 2, 2 * r, r, { fill: isRed ? PINK : WATER });
    bubbles(pen, { x: x - 34, y: y + 4, w: 38, h: 24 }, 16, 2 * clock);
    pen.circle(x + 6, y + 4, 15, { fill: SILVER });
  });
  pen.shape(rim, { width: 2 });
  pen.arrow(x + r + 6, y + 2, x + r + 30, y + 2, RED);
  pen.text('Na', x + 6, y + 5, { align: 'center', bold: true });
  pen.text('H2', x - 22, y - 10, { align: 'center', bold: true });
  pen.text(['H2 推动小球', '放大'], x - r - 8, y, { align: 'right', color: GREY });
}

const reasons = ({ isRed }: Sodium): Note[] => [
  '浮：密度比水小',
  '熔：熔点 97.8 ℃ + 放热',
  '游 / 响：H2 推动小球',
  isRed ? ['warning', '红：生成 NaOH（碱性）'] : ['faint', '（未滴酚酞，看不到红）'],
  ['strong', '结论：钠要保存在煤油中'],
  '活泼金属着火用干燥沙土，不能用水',
];

export function picture({ p, rows, t, equation }: Look): Sheet {
  const sodium = sodiumInWater(p);
  const { mass, temp, drops, isRed, hydrogen, finalTemp } = sodium;
  const isIn = rows.length > 0;
  const [before, after] = isRed ? ['水和酚酞', '溶液变红'] : ['水', '没有酚酞：无色'];
  return {
    title: '钠与水反应',
    lines: [equation, `水温 ${short(temp, 0)} ℃ · 钠块 ${short(mass)} g · 酚酞 ${short(drops, 0)} 滴`],
    apparatus: {
      x: 20,
      y: 0,
      w: 300,
      h: 306,
      paint(pen) {
        beaker(pen, BEAKER, () => liquid(pen, BEAKER, SURFACE, isIn && isRed ? PINK : WATER));
        pen.line(24, TABLE, 316, TABLE, { stroke: INK, width: 2 });
        if (isIn) {
          reacting(pen, sodium, t);
          lens(pen, sodium, t);
        } else waiting(pen, sodium);
        pen.text(isIn ? after : before, BEAKER.x, 262, { align: 'center', bold: true });
      },
    },
    readings: isIn
      ? [
          ['H2（标准状况）', `${short(hydrogen, 0)} mL`],
          ['水温升到', `约 ${short(finalTemp, 1)} ℃`],
        ]
      : [],
    notes: [!isIn && ['strong', '把钠投入水中 →'], ...reasons(sodium), recordNote(rows)],
  };
}
