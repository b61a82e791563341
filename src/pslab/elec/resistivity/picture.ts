/*
 * Paints the measurement of a wire's resistivity: the circuit with its ruler and meters, the
 * micrometer as an aside, and the worked result as text. drawResistivity passes one solved circuit
 * to all three, so they show the same settings. The text prefers the latest recorded row, while
 * the drawings follow the present circuit. The micrometer alone has the zero error added to the
 * diameter. Within each drawing the order of strokes matters, because symbols are laid over wires
 * already drawn.
 */
import type { DrawContext } from '../../../bench/contract';
import { sci } from '../../kit/numbers';
import { INK, type Point } from '../../kit/pen';
import { AMMETER, VOLTMETER } from '../kit/instruments';
import { fx } from '../kit/numbers';
import { BLUE, CAPTION, GOLD, GRAY, GREEN, PAPER, type Pen, paintScene, RED, route } from '../kit/pen';
import { type Reading, showPicture } from '../kit/picture';
import {
  battery,
  closedSwitch,
  METER_RADIUS,
  meter,
  type Rheostat,
  rheostat,
  sideWire,
  throughRheostat,
  wire,
} from '../kit/symbols';
import { sectionOf, type WireCircuit, type WireRow } from './model';

const LEFT = 14;
const RIGHT = 290;
const TOP = 66;
const BOTTOM = 140;
/** the ruler begins at the fixed clip */
const METRE = { x: 84, length: 172 };
/**
 * Height of the lead from the movable clip to the right side; it runs above the wire so that the
 * unused length isn't taken for part of the circuit.
 */
const LEAD = TOP - 17;
const METERS = 18;

function paintRuler(pen: Pen): void {
  const { x, length } = METRE;
  pen.box(x, TOP + 4, length, 17, { fill: '#FBF3DC', stroke: GRAY, width: 0.8 });
  // Centimetre marks lie only 1.72 units apart, so they are drawn only while pen.px is below 0.6;
  // otherwise every fifth remains.
  for (let cm = 0; cm <= 100; cm += pen.px < 0.6 ? 1 : 5) {
    const depth = cm % 10 === 0 ? 6 : cm % 5 === 0 ? 4.5 : 3;
    const at = x + (cm * length) / 100;
    pen.line(at, TOP + 4, at, TOP + 4 + depth, { stroke: CAPTION, width: 0.6 });
  }
  for (const cm of [20, 40, 60, 80])
    pen.text(String(cm), x + (cm * length) / 100, TOP + 15, { align: 'center', size: 6, color: CAPTION });
}

function paintCircuit(pen: Pen, { material, L, I, U, inside }: WireCircuit, t: number): void {
  // L is in metres and the ruler is one metre long, so it serves directly as a share: 0.6 m puts
  // the clip at 84 + 0.6 × 172 = 187.2.
  const clip = METRE.x + L * METRE.length;
  // the slider moves to the right for a larger current: less of the winding is left in the circuit
  const slide: Rheostat = { x: 196, y: BOTTOM, length: 62, slider: I / AMMETER.range, used: 'right' };
  // The loop follows the current: up the left side, along the wire to the clip, down the right
  // side and back along the bottom. It meets the rheostat from the right, hence the reversed path,
  // and ends where it began.
  const loop: Point[] = [
    ...route(LEFT, BOTTOM, LEFT, TOP, clip, LEAD, RIGHT, BOTTOM),
    ...throughRheostat(slide).reverse(),
    [LEFT, BOTTOM],
  ];
  paintRuler(pen);
  wire(pen, loop);
  pen.flow(loop, t);
  pen.line(METRE.x, TOP, METRE.x + METRE.length, TOP, { stroke: GOLD, width: 2.4 });
  // Red over gold: only the part between the clips carries the current, and it has to be painted
  // second to show.
  pen.line(METRE.x, TOP, clip, TOP, { stroke: RED, width: 2.4 });

  // The ammeter is centred at 46 with radius 15. A tap at 21 lies to its left, so the voltmeter
  // takes in the ammeter as well; a tap at the fixed clip leaves it out.
  const from = inside ? 21 : METRE.x;
  const middle = (METRE.x + clip) / 2;
  sideWire(pen, route(from, TOP, from, METERS, clip, LEAD));
  pen.node(from, TOP, BLUE);
  pen.node(clip, LEAD, BLUE);
  // The pointer stops at full scale however large U is, so the red figure next to it is what tells
  // an overload.
  meter(pen, middle, METERS, 'V', U / VOLTMETER.range);
  const volts = `${fx(U, 2)} V`;
  pen.text(volts, clip + 5, METERS - 2, { color: U > VOLTMETER.range ? RED : INK });

  meter(pen, 46, TOP, 'A', I / AMMETER.range);
  pen.text(`${fx(I, 2)} A`, 46, TOP + METER_RADIUS + 8, { align: 'center' });
  for (const x of [METRE.x, clip]) pen.box(x - 2.5, TOP - 5, 5, 10, { fill: GRAY }, 1);

  const under = TOP + 27;
  pen.line(METRE.x, under, clip, under, { stroke: RED });
  for (const x of [METRE.x, clip]) pen.line(x, under - 3, x, under + 3, { stroke: RED });
  pen.text(`${material.name}丝接入长度 L = ${fx(L, 3)} m`, METRE.x, under + 12, { color: RED });

  battery(pen, 66, BOTTOM, 2);
  closedSwitch(pen, 134, BOTTOM);
  // Takes the same `slide` as the loop, so the drawn slider stands where the current's path leaves
  // the winding.
  rheostat(pen, slide);
  const caption = { align: 'center', color: CAPTION } as const;
  pen.text('学生电源 E', 66, BOTTOM + 17, caption);
  pen.text('S', 134, BOTTOM + 17, caption);
  pen.text('滑动变阻器（限流）', 228, BOTTOM + 17, caption);
}

/** Sleeve and thimble, enlarged, as they are read: half millimetres on the sleeve, hundredths on the thimble. */
function paintMicrometer(pen: Pen, d: number): void {
  const [zero, perMm, middle] = [16, 62, 30];
  const edge = zero + perMm * d;
  // The last half-millimetre mark uncovered; the thimble gives the rest in hundredths. For d =
  // 0.6, floor(1.2)/2 = 0.5 and turn = 10. The 1e-6 is for sums that land a hair below a mark:
  // without it 0.5 could read as 0 plus 50 hundredths.
  const half = Math.floor(2 * d + 1e-6) / 2;
  const turn = (d - half) * 100;
  pen.box(2, middle - 17, edge, 34, { fill: '#E4E1D8', width: 0.9 });
  pen.line(zero - 8, middle, edge, middle, { width: 0.9 });
  // Uses the same slack as `half`, so the mark that was counted is also drawn. Whole millimetres
  // go above the line, halves below.
  for (let i = 0; i / 2 <= d + 1e-6; i++) {
    const x = zero + (perMm * i) / 2;
    const isWhole = i % 2 === 0;
    pen.line(x, middle, x, middle + (isWhole ? -7 : 7), { width: 0.9 });
    if (isWhole) pen.text(String(i / 2), x + 2, middle - 11, { size: 8, align: 'left' });
  }
  const { c } = pen;
  c.save();
  c.beginPath();
  // Numbers near the top and bottom of the thimble would stick out of it without this clip.
  c.rect(edge, middle - 27, 46, 54);
  c.clip();
  pen.box(edge, middle - 27, 46, 54, { fill: PAPER, width: 0.9 });
  // The marks within 6.5 divisions of the reading, 4 units apart, with the reading itself level
  // with the sleeve's line. For turn = 10 they run from 4 to 16, larger ones higher up.
  for (let mark = Math.ceil(turn - 6.5); mark <= turn + 6.5; mark++) {
    const y = middle - (mark - turn) * 4;
    const isFifth = mark % 5 === 0;
    pen.line(edge, y, edge + (isFifth ? 11 : 7), y, { width: 0.8 });
    // The thimble has 50 divisions, so the numbers wrap round: mark 50 shows 0 and −5 shows 45.
    // Adding 50 first is needed because % keeps the minus sign.
    if (isFifth) pen.text(String((mark + 50) % 50), edge + 14, y, { size: 8 });
  }
  c.restore();
  // Outlined again without the clip, which cut off the outer half of the first outline.
  pen.box(edge, middle - 27, 46, 54, { width: 0.9 });
  pen.text(`${fx(half, 1)} mm + ${fx(turn, 1)} × 0.01 mm`, edge + 56, middle - 9, { color: CAPTION });
  pen.text(`= ${fx(d, 3)} mm`, edge + 56, middle + 8, { color: RED });
}

function readingsOf({ d, L, I, U, measured, warming }: WireCircuit, row: WireRow | undefined): Reading[] {
  // Before anything is recorded, the present circuit fills in, with R as the meters give it, their
  // own resistance included. The overload warning and the warming describe the present circuit
  // even when a row is shown.
  const shown = row ?? { L, d, I, U, R: measured, rho: (measured * sectionOf(d)) / L };
  return [
    ...(U > VOLTMETER.range ? [{ text: '电压表已超过量程 3 V，请减小电流', color: RED }] : []),
    {
      text: `${row ? '最近一组记录' : '表头指示（尚未记录）'}：L = ${fx(shown.L, 3)} m，I = ${fx(shown.I, 2)} A，U = ${fx(shown.U, 2)} V`,
    },
    { text: `R = U/I = ${fx(shown.R, 3)} Ω`, color: RED },
    { text: `ρ = RS/L = ${sci(shown.rho, 3)} Ω·m`, color: GREEN },
    { text: `直径 d = ${fx(shown.d, 3)} mm   S = ${sci(sectionOf(shown.d), 2)} m²` },
    { text: `金属丝升温 ΔT ≈ ${fx(warming, 1)} K`, color: CAPTION },
  ];
}

export function drawResistivity(
  g: DrawContext,
  circuit: WireCircuit,
  rows: readonly WireRow[],
  t: number,
): void {
  const { material, inside, d, zeroError } = circuit;
  showPicture(g, {
    title: '导体电阻率的测量',
    remark: `ρ = R·S/L = πd²U/(4LI)   材料：${material.name}   接法：${inside ? '电流表内接' : '电流表外接'}`,
    readings: readingsOf(circuit, rows.at(-1)),
    circuit: { width: 304, height: 166, paint: pen => paintCircuit(pen, circuit, t) },
    aside: {
      ...{ width: 270, height: 76 },
      paint: box =>
        paintScene(g, box, {
          ...{ width: 276, height: 76 },
          paint(pen) {
            // The zero error enters only here: the circuit was solved with the true d, and the
            // instrument shows the shifted one, for instance 0.62 for d = 0.6 and an error of
            // 0.02.
            paintMicrometer(pen, d + zeroError);
            pen.text('螺旋测微器测直径', 2, 68, { color: CAPTION });
          },
        }),
    },
  });
}
