/** A cut piece of sodium that tarnishes, or the ball that melts and burns in a crucible. */
import { flame, glare, sparks } from '../../../apparatus/effects';
import { clayTriangle, crucible, spiritLamp } from '../../../apparatus/heating';
import { clamp, percent, short } from '../../../numbers';
import { AMBER, faded, GREY, INK, IRON, WHITE } from '../../../picture/palette';
import type { Pen, Point } from '../../../picture/pen';
import type { Sheet } from '../../../picture/sheet';
import type { Look } from '../../lesson';
import { recordNote } from '../../record';
import { sodiumInOxygen } from './model';

type Sodium = ReturnType<typeof sodiumInOxygen>;

const SILVER = '#C6C8D0';
const OXIDE = '#FCFCF8';
const PEROXIDE = '#F0DE78';

/** The same piece as it was cut and later; the white rim is drawn far thicker than it is. */
function cutPieces(pen: Pen, { mass, time, converted }: Sodium): void {
  const size = 0.55 + 0.45 * Math.cbrt(mass / 2);
  const [w, h] = [116 * size, 84 * size];
  const plate = 176;
  const dullness = converted / 0.35;
  const dull = `rgb(${[198, 200, 208].map(part => Math.round(part - 54 * dullness)).join()})`;
  for (const [x, rim, fill] of [
    [90, 0, SILVER],
    [270, (3 + 14 * converted) * size, dull],
  ] as const) {
    pen.box(x - 76, plate, 152, 7, { fill: '#DCE8EC', width: 1.4 }, 2);
    pen.box(x - w / 2, plate - h, w, h, { fill: OXIDE }, 4);
    pen.box(x - w / 2 + rim, plate - h + rim, w - 2 * rim, h - 2 * rim, { fill, stroke: faded(0.4) }, 3);
  }
  // the shine of fresh metal
  for (const at of [0.3, 0.42])
    pen.line(90 + (at - 0.6) * w, plate - 0.3 * h, 90 + (at - 0.3) * w, plate - 0.8 * h, {
      stroke: WHITE,
      width: 4,
    });
  pen.arrow(164, 120, 196, 120, faded(0.7));
  const centred = { align: 'center', bold: true } as const;
  pen.text('新切面：银白色', 90, 76, centred);
  pen.text(`${short(time, 0)} s 后：表面变暗`, 270, 76, centred);
  pen.text('白色 Na2O 薄层', 270, plate + 22, { align: 'center' });
  pen.text('玻璃片', 90, plate + 22, { align: 'center', color: GREY });
}

const FLAME = { melting: '开始燃烧', burning: '黄色火焰', burnt: '火焰已熄灭' };

const SEAT = 200;
const TABLE = 316;

function fire(pen: Pen, [x, y]: Point, r: number, strength: number, t: number): void {
  glare(pen, [x, y - r - 16], 10, 26 + 16 * strength, t);
  sparks(pen, [x, y - r - 6], 44 * strength, 10, t);
  for (const [dx, share] of [
    [-0.6 * r, 0.6],
    [0.6 * r, 0.6],
    [0, 1],
  ] as const)
    flame(pen, x + dx, y - 0.5 * r, (r + 70) * share * strength, 'rgba(246,190,50,.85)');
}

function heatedBall(pen: Pen, { mass, converted, stage }: Sodium, t: number): void {
  const isMelting = stage === 'melting';
  const x = 170;
  const r = 12 + 12 * clamp(mass / 2, 0.1, 1);
  const y = SEAT - 30 - 0.5 * r;
  if (stage !== 'burnt') fire(pen, [x, y], r, isMelting ? 0.55 : 1, t);
  // silvery melt turning into the pale yellow peroxide
  pen.circle(x, y, r, { fill: SILVER, stroke: null });
  pen.inside(
    () => pen.c.rect(x - r, y + r - 2 * r * converted, 2 * r, 2 * r * converted),
    () => pen.circle(x, y, r, { fill: PEROXIDE, stroke: null }),
  );
  pen.circle(x, y, r, { stroke: 'rgba(120,104,30,.8)' });
  crucible(pen, { x, y: SEAT - 30, w: 104, h: 62 });
  clayTriangle(pen, x, SEAT, 176);
  for (const side of [-1, 1])
    pen.line(x + 86 * side, SEAT, x + 102 * side, TABLE, { stroke: IRON, width: 4 });
  pen.line(20, TABLE, 380, TABLE, { stroke: INK, width: 2 });
  spiritLamp(pen, isMelting ? x : 322, TABLE - 44, isMelting ? 34 : 0);

  pen.text(FLAME[stage], x + 50, y - r - 30, { color: AMBER, bold: true });
  pen.text(isMelting ? '熔化的钠' : '淡黄色固体 Na2O2', x + 66, SEAT - 34, { bold: true });
  pen.text('坩埚', x - 62, SEAT - 20, { align: 'right', color: GREY });
  pen.text('泥三角', x - 96, SEAT + 12, { align: 'right', color: GREY });
  if (isMelting) pen.text('酒精灯', x, TABLE + 16, { align: 'center', color: GREY });
  else pen.text(['熔化后撤去酒精灯', '撤去酒精灯'], 322, TABLE + 16, { align: 'center', color: GREY });
}

export function picture({ p, rows, t, equation }: Look): Sheet {
  const sodium = sodiumInOxygen(p);
  const { isHeated, mass, time, converted, product } = sodium;
  const record = recordNote(rows);
  const conditions = `钠 ${short(mass)} g · 时间 ${short(time, 0)} s`;
  if (!isHeated)
    return {
      title: '钠在常温下被氧气氧化',
      lines: [`${equation}（白色固体）`, conditions],
      apparatus: { x: 8, y: 62, w: 344, h: 146, paint: pen => cutPieces(pen, sodium) },
      readings: [['被氧化的钠', `约 ${percent(100 * converted)}`]],
      notes: [
        ['strong', '结论：4Na + O2 = 2Na2O，看不到火焰'],
        '表面变暗 → 白色 Na2O 薄层（常温只能氧化表层）',
        record,
      ],
    };
  return {
    title: '钠在加热条件下与氧气反应',
    lines: [`${equation}（淡黄色固体）`, conditions],
    apparatus: { x: 10, y: 20, w: 380, h: 324, paint: pen => heatedBall(pen, sodium, t) },
    readings: [
      ['转化', `约 ${percent(100 * converted, 0)}`],
      ['Na2O2', `${short(product, 3)} g`],
    ],
    notes: [
      ['strong', '钠先熔化（熔点 97.8 ℃）再与 O2 剧烈反应'],
      ['warning', '注意：不要近距离俯视坩埚'],
      record,
    ],
  };
}
