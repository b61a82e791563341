/** A U-tube with an electrode in each arm, on a direct-current source: the electrolysis of the textbook. */
import { COLORS, type Pen, type Point } from '../../scene/pen';
import type { Caption } from './captions';
import { METALS } from './cell';
import { ELECTRON, source, wire } from './circuit';

export const SCENE = { width: 320, height: 248 };
const ARM = 42;
export const LEFT = 106;
export const RIGHT = 214;
const TOP = 84;
/** of the axis */
const BOTTOM = 218;
const BEND = 36;
export const SURFACE = 108;
export const ROD = { y: 62, w: 11, h: 122 };
export const ROD_END = ROD.y + ROD.h;
const WIRE = 24;
const INSIDE = '#FCFBF8';

interface Fill {
  color: string | CanvasGradient;
  x: number;
  y: number;
  w: number;
  h: number;
}

/** Fills as much of the tube as lies in a rectangle. */
export function fillTube({ c }: Pen, { color, x, y, w, h }: Fill): void {
  c.save();
  c.beginPath();
  c.rect(x, y, w, h);
  c.clip();
  strokeTube(c, color, ARM);
  c.restore();
}

function strokeTube(
  c: CanvasRenderingContext2D,
  color: string | CanvasGradient,
  width: number,
  top = TOP,
): void {
  c.save();
  c.lineCap = 'butt';
  c.beginPath();
  c.moveTo(LEFT, top);
  c.arcTo(LEFT, BOTTOM, RIGHT, BOTTOM, BEND);
  c.arcTo(RIGHT, BOTTOM, RIGHT, TOP, BEND);
  c.lineTo(RIGHT, top);
  c.strokeStyle = color;
  c.lineWidth = width;
  c.stroke();
  c.restore();
}

export function drawTube(pen: Pen, liquid: string): void {
  strokeTube(pen.c, COLORS.ink, ARM + 3);
  strokeTube(pen.c, INSIDE, ARM, TOP - 1); // leaves the mouth open
  fillTube(pen, { color: liquid, x: 0, y: SURFACE, w: SCENE.width, h: SCENE.height });
  for (const x of [LEFT, RIGHT]) {
    pen.line([x - ARM / 2, SURFACE], [x + ARM / 2, SURFACE], 'rgba(38,34,28,.45)', 1.1);
  }
}

/** The cathode hangs on the negative pole: the source pushes electrons to it, and draws them from the anode. */
export function drawCircuit(pen: Pen, clock: number, anode = METALS.graphite): void {
  const middle = SCENE.width / 2;
  const toCathode: Point[] = [
    [middle - 5, WIRE],
    [LEFT, WIRE],
    [LEFT, ROD.y],
  ];
  const fromAnode: Point[] = [
    [RIGHT, ROD.y],
    [RIGHT, WIRE],
    [middle + 5, WIRE],
  ];
  wire(pen, toCathode, clock);
  wire(pen, fromAnode, clock);
  source(pen, middle, WIRE);
  for (const [x, fill] of [
    [LEFT, METALS.graphite],
    [RIGHT, anode],
  ] as const) {
    pen.box(x - ROD.w / 2, ROD.y, ROD.w, ROD.h, { fill, stroke: COLORS.ink, width: 1.2 }, 1);
  }
}

/** Moist starch-iodide paper at the mouth of the anode's arm: chlorine turns it blue. */
export function drawTestPaper(pen: Pen, isBlue: boolean): void {
  const fill = isBlue ? '#3F5FA8' : '#FFFFFF';
  pen.box(RIGHT + 12, TOP - 17, 30, 11, { fill, stroke: COLORS.ink, width: 1 }, 1);
}

/** What no caption may cover. */
export const SOLID = [
  ...[LEFT, RIGHT].map(x => ({ x: x - ROD.w / 2, y: WIRE, w: ROD.w, h: ROD_END - WIRE })),
  { x: SCENE.width / 2 - 7, y: WIRE - 14, w: 14, h: 28 },
];

/** Where the gas of an electrode rises. */
export const GAS = (x: number) => ({ x: x - 18, y: SURFACE + 3, w: 36, h: ROD_END - SURFACE - 6 });

export function nameParts(
  write: Caption,
  names: { cathode: string; anode: string; cation: string; anion: string },
): void {
  const middle = SCENE.width / 2;
  const [bold, centred] = [{ bold: true }, { align: 'center' } as const];
  write([`阴极 ${names.cathode}（－）`, '阴极'], LEFT - 28, 96, { ...bold, align: 'right' });
  write([`阳极 ${names.anode}（＋）`, '阳极'], RIGHT + 28, 96, bold);
  write('－', middle - 18, WIRE - 13, { ...centred, color: COLORS.blue });
  write('＋', middle + 18, WIRE - 13, { ...centred, color: COLORS.red });
  write('e⁻ ↓', LEFT - 9, WIRE + 20, { ...bold, align: 'right', color: ELECTRON });
  write('e⁻ ↑', RIGHT + 9, WIRE + 20, { ...bold, color: ELECTRON });
  write(`← ${names.cation}`, middle, BOTTOM - 9, { ...centred, color: COLORS.red });
  write(`${names.anion} →`, middle, BOTTOM + 9, { ...centred, color: COLORS.blue });
  write('直流电源', middle, WIRE + 26, centred);
}
