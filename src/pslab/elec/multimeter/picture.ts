/*
 * Paints an ohmmeter with a resistor between its leads, together with the lines of text that
 * explain the reading. The electrical state comes in ready solved: drawMultimeter turns it into
 * text and hands showPicture a callback that paints case, dial, range switch and leads. The
 * pointer goes through the same dialAngle as the ticks, so it agrees with the scale at any D.
 * Nothing is kept between calls, and the recorded rows matter only for one line of text, taken
 * from the latest.
 */
import type { DrawContext } from '../../../bench/contract';
import { INK, type Point } from '../../kit/pen';
import { fx } from '../kit/numbers';
import { CAPTION, GRAY, GREEN, PAPER, type Pen, RED, route } from '../kit/pen';
import { type Reading, showPicture } from '../kit/picture';
import { wire } from '../kit/symbols';
import { dialAngle, isNominal, OHM_MID, OHM_RANGES, type Ohmmeter, type OhmRow } from './model';

const CENTRE: Point = [106, 124];
const RADIUS = 84;
const BODY = { x: 2, y: 2, w: 208, h: 144 };
const KNOB: Point = [258, 46];
/**
 * The first number is an x, the other two are the heights of the leads.
 */
const [RESISTOR, RED_LEAD, BLACK_LEAD] = [272, 100, 138];

const OHM_TICKS = [
  ...[0, 1, 2, 3, 4, 5, 6, 8, 10, 12, 15, 20, 25, 30, 40, 50, 70],
  ...[100, 150, 200, 300, 500, 1000],
];
/** The most useful first; one that would touch another is left out. */
const LABELS = [0, Infinity, 15, 5, 30, 10, 50, 100, 2, 20, 200, 500, 40, 3, 1, 4, 1000];

/** Degrees counter-clockwise from the right. */
const around = ([x, y]: Point, degrees: number, distance: number): Point => {
  // Canvas y grows downwards, so the sine is subtracted: 90° points up.
  const angle = (degrees * Math.PI) / 180;
  return [x + distance * Math.cos(angle), y - distance * Math.sin(angle)];
};

/**
 * Infinity has to be tested first, since it also passes D >= 1000.
 */
const labelOf = (D: number): string => (D === Infinity ? '∞' : D >= 1000 ? `${D / 1000}k` : String(D));

function paintDial(pen: Pen, D: number): void {
  // 72 chords of about 2.2° each pass for a smooth arc from 10° to 170°.
  const arc = Array.from({ length: 73 }, (_, i) => around(CENTRE, 10 + (160 * i) / 72, RADIUS));
  pen.path(arc, { width: 1.3 });
  for (const tick of [...OHM_TICKS, Infinity]) {
    const angle = tick === Infinity ? 170 : dialAngle(tick);
    const length = [0, 5, 10, OHM_MID, 30, 50, 100, Infinity].includes(tick) ? 9 : 5;
    pen.path([around(CENTRE, angle, RADIUS), around(CENTRE, angle, RADIUS - length)], { width: 0.9 });
  }
  // Angles already covered by labels. Whoever comes first in LABELS keeps its place, so the order
  // of that list decides what survives on a small picture.
  const taken: [from: number, to: number][] = [];
  for (const value of LABELS) {
    const angle = value === Infinity ? 170 : dialAngle(value);
    const isMiddle = value === OHM_MID;
    const style = {
      align: 'center',
      size: isMiddle ? 10 : 8,
      bold: isMiddle,
      color: isMiddle ? RED : INK,
    } as const;
    // Half the label's width plus a small margin, turned into degrees at the radius where the text
    // sits: 6.5 units at 94 give 6.5/94 × 180/π ≈ 4°.
    const half = (((pen.widthOf(labelOf(value), style) / 2 + 1.5 * pen.px) / (RADIUS + 10)) * 180) / Math.PI;
    // Two spans collide unless one ends before the other begins. 1000 lies at 167.6°, only 2.4°
    // from ∞, and comes last in the list, so it is the one to give way.
    if (taken.some(([from, to]) => angle + half > from && angle - half < to)) continue;
    taken.push([angle - half, angle + half]);
    pen.text(labelOf(value), ...around(CENTRE, angle, RADIUS + 10), style);
  }
  pen.path([around(CENTRE, dialAngle(OHM_MID), 24), around(CENTRE, dialAngle(OHM_MID), RADIUS - 11)], {
    ...{ stroke: RED, width: 0.7, dash: [3, 3] },
  });
  pen.text('Ω', CENTRE[0] - 34, CENTRE[1] - 26, { align: 'center', size: 13 });
  // D = 15 stands upright at 90°; D = 30 gives 10 + 160 × (1 − 15/45) ≈ 116.7°, further left
  // towards ∞.
  const angle = dialAngle(D);
  pen.path([around(CENTRE, angle + 180, 8), around(CENTRE, angle, RADIUS - 4)], { stroke: RED, width: 1.7 });
  pen.circle(...CENTRE, 5, { fill: PAPER });
  pen.circle(...CENTRE, 1.6, { fill: RED, stroke: null });
}

function paintSwitch(pen: Pen, chosen: number): void {
  pen.circle(...KNOB, 17, { fill: '#E4E1D8' });
  OHM_RANGES.forEach(({ label }, range) => {
    // The four ranges stand at 140°, 88°, 36° and −16°, so a higher range turns the knob
    // clockwise. A fifth would land at −68°, by the caption below.
    const angle = 140 - 52 * range;
    const isChosen = range === chosen;
    pen.path([around(KNOB, angle, 17), around(KNOB, angle, 21)], { width: 0.9 });
    const [x, y] = around(KNOB, angle, 31);
    pen.text(label, x, y, { align: 'center', color: isChosen ? RED : CAPTION, bold: isChosen });
    if (isChosen)
      pen.path([around(KNOB, angle + 180, 6), around(KNOB, angle, 14)], { stroke: RED, width: 2.2 });
  });
  pen.text('选择开关', KNOB[0], KNOB[1] + 27, { align: 'center', color: CAPTION });
}

/** The current comes out of the black lead: it is joined to the positive pole of the battery inside. */
function paintLeads(pen: Pen, Rx: number, t: number): void {
  const edge = BODY.x + BODY.w;
  // Listed from the black lead to the red one, because pen.flow gets the same path and the current
  // leaves by the black lead.
  const loop = route(edge, BLACK_LEAD, RESISTOR, RED_LEAD, edge);
  wire(pen, loop);
  pen.line(edge, RED_LEAD, RESISTOR - 18, RED_LEAD, { stroke: RED, width: 3 });
  pen.line(edge, BLACK_LEAD, RESISTOR - 18, BLACK_LEAD, { width: 3 });
  pen.flow(loop, t);
  const [top, height] = [RED_LEAD + 7, BLACK_LEAD - RED_LEAD - 14];
  // Painted after the wire and the flow, so that its fill hides them where they pass behind the
  // resistor.
  pen.box(RESISTOR - 5, top, 10, height, { fill: PAPER, width: 1.4 });
  pen.text(`${fx(Rx, 0)} Ω`, RESISTOR - 10, (RED_LEAD + BLACK_LEAD) / 2, {
    align: 'right',
    color: RED,
  });
  pen.text('红', edge + 12, RED_LEAD - 9, { align: 'center', color: RED });
  pen.text('黑', edge + 12, BLACK_LEAD + 10, { align: 'center' });
}

/**
 * The uncertainty turns red from 5% on: with 0.004/(f(1 − f)), it stays green for f between about
 * 0.088 and 0.912, and is 1.6% at mid-scale.
 */
function readingsOf(meter: Ohmmeter, row: OhmRow | undefined): Reading[] {
  const dial = fx(meter.D, meter.D < 1 ? 3 : 1);
  const { mult, label, D, f, relU, isZeroed, E, Rin } = meter;
  // Both conditions count, as either one shifts the reading. Without zeroing, the internal
  // resistance is 1.1 Rin, so shorted leads give f = 1/1.1 and D = 15 × 0.1 = 1.5, the mark named
  // in the text.
  const isRight = isZeroed && isNominal(E);
  return [
    { text: `表盘刻度读数 D = ${dial}` },
    { text: `R = D × 倍率 = ${dial} × ${mult} = ${fx(D * mult, 1)} Ω`, color: RED },
    ...(row ? [{ text: `最近一组：${fx(row.dial, 1)} × ${row.mult} = ${fx(row.R, 1)} Ω` }] : []),
    {
      text: `调零：${isZeroed ? '已调准' : '未调准（短接停在 1.5 Ω 刻度）'}；电池 E = ${fx(E, 2)} V`,
      color: isRight ? GREEN : RED,
    },
    { text: `读数相对不确定度 ≈ ${fx(relU * 100, 1)}%`, color: relU < 0.05 ? GREEN : RED },
    { text: `${label} 挡中值电阻 R中 = ${fx(Rin, 0)} Ω（= ${isZeroed ? '' : '调零后的'}表内阻）` },
    { text: `指针偏转 f = ${fx(f, 3)}（中值 0.5）`, color: CAPTION },
    { text: '红表笔接表内电池负极（电流红进黑出）', color: CAPTION },
  ];
}

export function drawMultimeter(g: DrawContext, meter: Ohmmeter, rows: readonly OhmRow[], t: number): void {
  showPicture(g, {
    title: '练习使用多用电表（欧姆挡）',
    remark: '指针满偏（I = Ig）为 0 Ω（右端），I = 0 为 ∞（左端）；指针指中央时 Rx = RΩ（中值电阻）',
    readings: readingsOf(meter, rows.at(-1)),
    circuit: {
      ...{ width: 302, height: 156 },
      paint(pen) {
        // The case is filled, so it has to come before everything that lies on it.
        pen.box(BODY.x, BODY.y, BODY.w, BODY.h, { fill: '#FBF9F4', stroke: GRAY }, 8);
        paintDial(pen, meter.D);
        paintSwitch(pen, meter.range);
        paintLeads(pen, meter.Rx, t);
      },
    },
  });
}
