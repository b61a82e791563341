/*
 * Draws a phototube with its circuit on the left and its current–voltage curve on the right, for
 * one setup. The painters ask the model for the stopping voltage, the saturation current and
 * whether electrons are emitted, so tube, curve and text lines agree. The clock moves nothing but
 * the electrons. The recorded rows serve only the first text line, which reports the latest one.
 */
import { clamp, fmt, sci } from '../../kit/numbers';
import { FAINT, FORCE, HAIR, INK, type Pen, SPEED, WHITE } from '../../kit/pen';
import type { Picture } from '../../kit/picture';
import { waveColor } from '../../opt/double-slit/colour';
import { photoelectric, type Row, type Setup, tubeCurrent } from './model';
import { TEXTS } from './texts';

const [WIDTH, HEIGHT] = [560, 330];
const ULTRAVIOLET = '#6A5ACD';

/**
 * Wavelengths under 380 nm get one fixed violet: 365 would take it, while 435.8 goes to waveColor.
 */
const colorOf = (lambda: number): string => (lambda < 380 ? ULTRAVIOLET : waveColor(lambda));

/** The light falls past the anode on the face of the cathode that the electrons leave. */
function paintTube(pen: Pen, setup: Setup, t: number): void {
  const { emits } = photoelectric(setup);
  const color = colorOf(setup.lambda);
  // Brighter light shows as more rays: 1 at 10 %, 2 at 50 % and 4 at 100 %.
  const rays = Math.round(1 + setup.intensity / 34);
  pen.circle(150, 110, 62, { fill: 'rgba(190,215,235,.3)', width: 1.4 });
  for (let i = 0; i < rays; i++) {
    // Centres the bundle: four rays lie at −13.5, −4.5, 4.5 and 13.5. Even the lowest passes x =
    // 194 at about y = 67, above the anode's top at 92.
    const off = 9 * (i - (rays - 1) / 2);
    pen.line(226, 34 + off, 112, 104 + off, {
      ...{ stroke: color, width: 2, dash: setup.lambda < 380 ? [5, 4] : undefined },
    });
  }
  pen.box(226, 14, 34, 38, { fill: '#3A3F4A' });
  pen.text('光源', 243, 66, { align: 'center' });
  pen.line(108, 78, 108, 142, { stroke: INK, width: 5 });
  pen.line(194, 92, 194, 128, { stroke: INK, width: 5 });
  pen.text('K', 82, 110, { align: 'right', bold: true });
  pen.text('A', 218, 110, { align: 'left', bold: true });
  if (emits) paintElectrons(pen, setup, t);
  else pen.text('无光电子', 151, 138, { align: 'center', color: FORCE, ground: '#E6ECEE' });
}

/** They cross to the anode, or turn back where the reverse voltage has used up their energy. */
function paintElectrons(pen: Pen, setup: Setup, t: number): void {
  const { Uc } = photoelectric(setup);
  // Share of the gap an electron crosses before its energy is spent, taking the voltage to fall
  // evenly between the plates. With Uc = 1 V and U = −2 V it turns back at 1 / 2, halfway. The
  // lower limit of 0.1 keeps the motion visible.
  const reach = setup.voltage > -Uc ? 1 : clamp(Uc / -setup.voltage, 0.1, 1);
  const count = Math.round(2 + setup.intensity / 25);
  for (let i = 0; i < count; i++) {
    const way = (0.35 * t + i / count) % 1;
    // With a reach below 1 the way out and back is a triangle: a way of 0.25 gives half the reach,
    // 0.5 all of it, and 1 is back at the cathode. Otherwise the electron crosses once and starts
    // again.
    const share = reach < 1 ? reach * (1 - Math.abs(2 * way - 1)) : way;
    pen.circle(112 + 78 * share, 84 + ((i * 23) % 52), 2.8, { fill: SPEED, stroke: null });
  }
}

/** A divider: the slide picks the size of the voltage, the way the supply is connected its sign. */
function paintCircuit(pen: Pen, setup: Setup): void {
  const U = setup.voltage;
  const wire = { stroke: INK, width: 1.6 };
  // The left end of the resistor is joined to the cathode, so the slide stands there at 0 V. It is
  // at 165 for 2 V of either sign and at 212 for 4 V.
  const slide = 118 + (94 * Math.abs(U)) / 4;
  pen.path(
    [
      [108, 142],
      [108, 296],
      [161, 296],
    ],
    wire,
  );
  pen.path(
    [
      [169, 296],
      [222, 296],
      [222, 262],
      [108, 262],
    ],
    wire,
  );
  pen.path(
    [
      [194, 128],
      [194, 238],
      [slide, 238],
    ],
    wire,
  );
  pen.line(108, 214, 194, 214, wire);
  // The white box hides the wire that was drawn straight through the resistor; the two meters
  // below cover their wires in the same way.
  pen.box(116, 256, 98, 12, { fill: WHITE });
  pen.arrow(slide, 238, slide, 256, INK, 1.6);
  pen.circle(108, 186, 14, { fill: WHITE });
  pen.text('μA', 108, 186, { align: 'center', ground: WHITE, size: 10 });
  pen.circle(151, 214, 13, { fill: WHITE });
  pen.text('V', 151, 214, { align: 'center', ground: WHITE });
  // The right pole feeds the far end of the resistor, so a positive pole on the right makes the
  // anode positive. Zero volts counts as the forward connection.
  paintBattery(pen, U < 0 ? -1 : 1);
  pen.text('滑动变阻器', 230, 262, { aside: true });
  pen.text(`U = ${fmt(U, 2)} V`, 204, 214, { bold: true });
  pen.text(`I = ${fmt(tubeCurrent(setup, U), 2)} μA`, 88, 186, { align: 'right', bold: true });
  const bias = U === 0 ? '电压为零' : U < 0 ? 'A 接负极：反向电压' : 'A 接正极：正向电压';
  pen.text(bias, 165, 320, { align: 'center' });
}

/** The longer plate is the positive pole: on the right (1) or on the left (−1). */
function paintBattery(pen: Pen, positive: 1 | -1): void {
  const [long, short] = [165 + 4 * positive, 165 - 4 * positive];
  pen.line(long, 285, long, 307, { width: 1.6 });
  pen.line(short, 290, short, 302, { width: 3.4 });
  pen.text('+', 165 + 13 * positive, 286, { align: 'center', aside: true });
}

/** Current against voltage, with the saturation and the stopping voltage. */
function paintCurve(pen: Pen, setup: Setup): void {
  const { emits, Uc, saturation } = photoelectric(setup);
  const [left, right, top, bottom] = [300, 540, 40, 230];
  // The axis starts beyond −Uc, so the stopping point stays inside the frame: Uc = 1 V gives
  // −1.55, while Uc = 0.5 V falls back to −1.2.
  const low = -Math.max(1.2, 1.25 * Uc + 0.3);
  const high = 4;
  // Leaves room above the saturation line: 2 μA gives a top of 2.4. The floor of 0.5 prevents a
  // division by zero when no current flows.
  const most = 1.2 * Math.max(saturation, 0.5);
  const x = (U: number) => left + ((right - left) * (U - low)) / (high - low);
  const y = (I: number) => bottom - ((bottom - top) * I) / most;
  pen.box(left, top, right - left, bottom - top, { fill: WHITE, stroke: HAIR, width: 1 });
  pen.line(x(0), top, x(0), bottom, { stroke: FAINT, width: 1 });
  pen.text('I / μA', x(0), top - 10, { align: 'center' });
  pen.text('U / V', right, bottom + 13, { align: 'right' });
  pen.text('0', x(0), bottom + 13, { align: 'center' });
  const points = Array.from({ length: 121 }, (_, i) => low + ((high - low) * i) / 120);
  pen.path(
    points.map(U => [x(U), y(tubeCurrent(setup, U))] as const),
    { stroke: colorOf(setup.lambda), width: 2.4 },
  );
  if (emits) {
    pen.line(left, y(saturation), right, y(saturation), { stroke: FAINT, width: 1, dash: [4, 4] });
    pen.text(`饱和电流 ${fmt(saturation, 2)} μA`, right - 6, y(saturation) - 10, {
      ...{ align: 'right', ground: WHITE },
    });
    pen.circle(x(-Uc), bottom, 3.4, { fill: FORCE, stroke: null });
    // The label is centred, so it is held at least 50 units from the left edge when the stopping
    // point lies close to it.
    pen.text(`遏止电压 ${fmt(Uc, 2)} V`, Math.max(left + 50, x(-Uc)), bottom + 30, {
      ...{ align: 'center', color: FORCE, bold: true },
    });
  }
  // The voltage may go down to −4, past the start of the axis; the dot then waits at the left
  // edge.
  pen.circle(x(clamp(setup.voltage, low, high)), y(tubeCurrent(setup, setup.voltage)), 4.4, { fill: INK });
}

export function picture(setup: Setup, rows: readonly Row[], t: number): Picture {
  const { nu, eps, W, Uc, emits, cutOff, name } = photoelectric(setup);
  const last = rows.at(-1);
  return {
    title: TEXTS.name,
    lines: [
      last
        ? `最近记录：${last.Uc === null ? '不发生光电效应' : `遏止电压 ${fmt(last.Uc, 2)} V`}`
        : '光强只改变饱和电流的高度；曲线与 U 轴的交点不随光强移动',
      `阴极 ${name}    ν = ${sci(nu)} Hz    截止频率 ${sci(cutOff)} Hz`,
      `hν = ${fmt(eps, 2)} eV    W₀ = ${fmt(W, 2)} eV    ${emits ? `最大初动能 ${fmt(Uc, 2)} eV` : 'hν < W₀，不发生光电效应'}`,
    ],
    ...{ width: WIDTH, height: HEIGHT },
    // The circuit comes first, so that the plates and the translucent glass lie over the ends of
    // the wires. The maximum energy in eV is the same number as Uc in volts, which is why the text
    // line prints Uc.
    paint(pen) {
      paintCircuit(pen, setup);
      paintTube(pen, setup, t);
      paintCurve(pen, setup);
    },
  };
}
