/** An ohmmeter with its dial and range switch, and a resistor between its leads. */
import { flow, wire } from '../../../apparatus/circuit';
import { fixed, radians, short } from '../../../numbers';
import { faded, GREEN, GREY, INK, PAPER, RED, STEEL, WHITE } from '../../../picture/palette';
import type { Pen, Point } from '../../../picture/pen';
import type { Sheet } from '../../../picture/sheet';
import type { Look } from '../../lesson';
import {
  dialAngle,
  dialValue,
  MIDDLE,
  NOMINAL_EMF,
  ohmmeterOf,
  type PARAMS,
  RANGES,
  type Row,
  type Setup,
  WELL_READ,
} from './model';

const CENTRE: Point = [106, 124];
const RADIUS = 84;
const BODY = { x: 2, y: 6, w: 306, h: 142 };
const KNOB: Point = [258, 58];
const SOCKETS = { black: 222, red: 290, y: 130 };
const RESISTOR = { x: 256, y: 184 };

const TICKS = [0, 1, 2, 3, 4, 5, 6, 8, 10, 12, 15, 20, 25, 30, 40, 50, 70, 100, 150, 200, 300, 500, 1000];
/** the most useful first: one that would touch another gives way */
const LABELS = [0, Infinity, 15, 5, 30, 10, 50, 100, 2, 20, 200, 500, 40, 3, 1, 4];

/** Degrees counter-clockwise from the right. */
const around = ([x, y]: Point, degrees: number, distance: number): Point => [
  x + distance * Math.cos(radians(degrees)),
  y - distance * Math.sin(radians(degrees)),
];

function paintDial(pen: Pen, D: number): void {
  pen.path(Array.from({ length: 73 }, (_, i) => around(CENTRE, 10 + (160 * i) / 72, RADIUS)));
  for (const tick of [...TICKS, Infinity]) {
    const length = [0, 5, 10, MIDDLE, 30, 50, 100, Infinity].includes(tick) ? 9 : 5;
    const angle = dialAngle(tick);
    pen.path([around(CENTRE, angle, RADIUS), around(CENTRE, angle, RADIUS - length)], { width: 0.9 });
  }
  for (const value of LABELS) {
    const isMiddle = value === MIDDLE;
    pen.text(value === Infinity ? '∞' : String(value), ...around(CENTRE, dialAngle(value), RADIUS + 10), {
      align: 'center',
      size: isMiddle ? 10 : 8,
      bold: isMiddle,
      color: isMiddle ? RED : INK,
    });
  }
  const middle = dialAngle(MIDDLE);
  pen.path([around(CENTRE, middle, 24), around(CENTRE, middle, RADIUS - 11)], {
    stroke: RED,
    width: 0.8,
    dash: [3, 3],
  });
  pen.text('Ω', CENTRE[0] + 34, CENTRE[1] - 30, { align: 'center', size: 13 });
  pen.text('机械零点在左端（∞ 处）', CENTRE[0], CENTRE[1] + 15, { align: 'center', size: 10, color: GREY });
  const angle = dialAngle(D);
  pen.path([around(CENTRE, angle + 180, 8), around(CENTRE, angle, RADIUS - 4)], { stroke: RED, width: 1.7 });
  pen.circle(...CENTRE, 5, { fill: PAPER });
  pen.circle(...CENTRE, 1.6, { fill: RED, stroke: null });
}

function paintSwitch(pen: Pen, chosen: number): void {
  pen.circle(...KNOB, 17, { fill: STEEL });
  RANGES.forEach((label, range) => {
    const angle = 140 - 52 * range;
    const isChosen = range === chosen;
    pen.path([around(KNOB, angle, 17), around(KNOB, angle, 21)], { width: 0.9 });
    if (isChosen)
      pen.path([around(KNOB, angle + 180, 6), around(KNOB, angle, 14)], { stroke: RED, width: 2.2 });
    pen.text(label, ...around(KNOB, angle, 34), {
      align: 'center',
      color: isChosen ? RED : GREY,
      bold: isChosen,
    });
  });
  pen.text('选择开关', KNOB[0], KNOB[1] + 28, { align: 'center', color: GREY });
}

/** The current comes out of the black lead: it is joined to the positive pole of the battery inside. */
function paintLeads(pen: Pen, Rx: number, t: number): void {
  const { black, red, y } = SOCKETS;
  const path: Point[] = [
    [black, y],
    [black, RESISTOR.y],
    [red, RESISTOR.y],
    [red, y],
  ];
  wire(pen, path);
  for (const [x, color] of [
    [black, INK],
    [red, RED],
  ] as const) {
    pen.line(x, y, x, RESISTOR.y - 12, { stroke: color, width: 3.4 });
    pen.circle(x, y, 4, { fill: color, width: 1 });
  }
  flow(pen, path, t);
  pen.box(RESISTOR.x - 15, RESISTOR.y - 5, 30, 10, { fill: PAPER });
  const value = `R_x = ${fixed(Rx, 0)} Ω`;
  pen.text([`被测电阻 ${value}`, value], RESISTOR.x, RESISTOR.y + 15, { align: 'center' });
  pen.text('黑', black - 8, BODY.y + BODY.h + 14, { align: 'right' });
  pen.text('红', red + 8, BODY.y + BODY.h + 14, { color: RED });
}

function paint(pen: Pen, { range, Rx }: Setup, D: number, t: number): void {
  const { x, y, w, h } = BODY;
  pen.box(x, y, w, h, { fill: WHITE, stroke: faded(0.6) }, 8);
  paintDial(pen, D);
  paintSwitch(pen, range);
  paintLeads(pen, Rx, t);
}

export function picture({ p, now, isRecorded, t }: Look<typeof PARAMS, Row>): Sheet {
  const { mult, label, D, f, relU, isZeroed, Rin } = ohmmeterOf(p);
  const dial = isRecorded ? now.dial : dialValue(D);
  return {
    title: '练习使用多用电表（欧姆挡）',
    lines: ['指针满偏为 0 Ω（右端），不偏转为 ∞（左端）；指在中央时 R_x 等于表内阻'],
    apparatus: { x: 0, y: 4, w: 310, h: 204, paint: pen => paint(pen, p, isRecorded ? dial : D, t) },
    readings: [
      ['R = D × 倍率', `${short(dial, 1)} × ${mult} = ${short(dial * mult, 1)} Ω`, RED],
      ['表盘刻度 D', short(dial, 1)],
      ['读数相对不确定度', `${fixed(relU * 100, 1)}%`, relU < WELL_READ ? GREEN : RED],
      ['欧姆调零', isZeroed ? '已调准' : '未调准', isZeroed ? GREEN : RED],
      ['表内电池 E', `${fixed(p.E, 2)} V`, p.E === NOMINAL_EMF ? GREEN : RED],
      [`${label} 挡中值电阻`, `${fixed(Rin, 0)} Ω`],
      ['指针偏转 f', `${fixed(f, 3)}（中值 0.5）`],
    ],
    notes: [
      !isZeroed && ['warning', '未调准：两表笔短接时，指针停在 1.5 Ω 刻度'],
      ['faint', '红表笔接表内电池负极（电流红进黑出）'],
    ],
  };
}
