/**
 * Glass in cross-section, and what is in it. A vessel stands about the axis `x` with the middle of its mouth at
 * (x, y); whatever `fill` paints stays inside.
 */
import { clamp, radians } from '../numbers';
import { apart } from '../picture/apart';
import { GLASS, INK, WATER } from '../picture/palette';
import type { Box, Pen, Point } from '../picture/pen';

export interface Vessel extends Box {
  /** ° by which its mouth leans to the right; at 180 it stands upside down. What is in it stays level. */
  lean?: number;
}

type Fill = () => void;

const slopeOf = ({ lean = 0 }: Vessel): number => radians(lean);

/** Where a place `down` from the mouth, along the axis, comes to lie; `aside` is to the right of an upright vessel. */
export function placeOn(vessel: Vessel, down: number, aside = 0): Point {
  const [sin, cos] = [Math.sin(slopeOf(vessel)), Math.cos(slopeOf(vessel))];
  return [vessel.x + aside * cos - down * sin, vessel.y + aside * sin + down * cos];
}

/** Draws what sits on a leaning vessel, a stopper or a clamp, as on the upright one. */
export function leaning(pen: Pen, vessel: Vessel, draw: () => void): void {
  apart(pen.c, () => {
    pen.c.translate(vessel.x, vessel.y);
    pen.c.rotate(slopeOf(vessel));
    pen.c.translate(-vessel.x, -vessel.y);
    draw();
  });
}

/** The upright box about a vessel, again with `x` as its axis. */
export function spanOf(vessel: Vessel): Box {
  if (!vessel.lean) return vessel;
  const corners = [0, vessel.h].flatMap(down =>
    [-vessel.w / 2, vessel.w / 2].map(aside => placeOn(vessel, down, aside)),
  );
  const [xs, ys] = [corners.map(([x]) => x), corners.map(([, y]) => y)];
  const [left, top] = [Math.min(...xs), Math.min(...ys)];
  const [w, h] = [Math.max(...xs) - left, Math.max(...ys) - top];
  return { x: left + w / 2, y: top, w, h };
}

/** Where the surface stands when this share of the vessel is full. */
export const surfaceOf = (vessel: Vessel, share: number): number =>
  placeOn(vessel, vessel.h * (1 - share))[1];

/** mL that fill a test tube to its brim; a heated one holds a third of that at most */
const TUBE_VOLUME = 15;

/** The share of a test tube that this many millilitres fill. */
export const levelOf = (volume: number): number => clamp(volume / TUBE_VOLUME, 0, 1);

/** From its surface down to the bottom, or to what it floats on. */
export function liquid(pen: Pen, vessel: Vessel, surface: number, color = WATER, bottom?: number): void {
  const { x, y, w, h } = spanOf(vessel);
  pen.box(x - w / 2, surface, w, (bottom ?? y + h) - surface, { fill: color, stroke: null });
  pen.line(x - w / 2, surface, x + w / 2, surface, { stroke: 'rgba(38,34,28,.5)', width: 1.2 });
}

/** Fills the inside, and draws the wall on top. Both are traced from the mouth, on an upright vessel. */
function glass(pen: Pen, vessel: Vessel, trace: () => void, fill: Fill = () => {}, wall = trace): void {
  const { c } = pen;
  const placed = (outline: () => void) => () => {
    c.save();
    c.translate(vessel.x, vessel.y);
    c.rotate(slopeOf(vessel));
    outline();
    c.restore();
  };
  pen.inside(placed(trace), () => {
    c.fillStyle = GLASS;
    c.fill();
    fill();
  });
  pen.shape(placed(wall), { width: 1.8 });
}

export function testTube(pen: Pen, vessel: Vessel, fill?: Fill): void {
  const { c } = pen;
  const r = vessel.w / 2;
  const outline = (lip: number) => () => {
    c.moveTo(-r - lip, -lip / 2);
    c.lineTo(-r, lip);
    c.arc(0, vessel.h - r, r, Math.PI, 0, true);
    c.lineTo(r, lip);
    c.lineTo(r + lip, -lip / 2);
  };
  glass(pen, vessel, outline(0), fill, outline(4));
}

const traced =
  ({ c }: Pen, outline: readonly Point[]) =>
  () => {
    for (const point of outline) c.lineTo(...point);
  };

const mirrored = (half: readonly Point[]): Point[] => [
  ...half.map(([x, y]): Point => [-x, y]),
  ...[...half].reverse(),
];

/** With a spout on the left. */
export function beaker(pen: Pen, vessel: Vessel, fill?: Fill): void {
  const { w, h } = vessel;
  const outline = mirrored([
    [w / 2, 0],
    [w / 2, h],
  ]);
  glass(pen, vessel, traced(pen, outline), fill, traced(pen, [[-w / 2 - 6, -4], ...outline]));
}

export function conicalFlask(pen: Pen, vessel: Vessel, fill?: Fill): void {
  const { w, h } = vessel;
  const outline = mirrored([
    [0.13 * w, 0],
    [0.13 * w, 0.24 * h],
    [w / 2, h - 6],
    [w / 2 - 6, h],
  ]);
  glass(pen, vessel, traced(pen, outline), fill);
}

/** A round-bottomed flask; `w` is its bulb's width, `neck` that of its neck. */
export function roundFlask(pen: Pen, vessel: Vessel & { neck?: number }, fill?: Fill): void {
  const { c } = pen;
  const { w, h, neck = 0.34 * w } = vessel;
  const opening = Math.asin(neck / w);
  const outline = (lip: number) => () => {
    c.moveTo(-neck / 2 - lip, 0);
    c.lineTo(-neck / 2, lip);
    c.arc(0, h - w / 2, w / 2, -Math.PI / 2 - opening, -Math.PI / 2 + opening, true);
    c.lineTo(neck / 2, lip);
    c.lineTo(neck / 2 + lip, 0);
  };
  glass(pen, vessel, outline(0), fill, outline(3));
}

/** A gas jar with a ground rim, which a glass plate closes. */
export function gasJar(pen: Pen, vessel: Vessel, fill?: Fill): void {
  const { w, h } = vessel;
  const mouth = 0.3 * w;
  const outline = mirrored([
    [mouth, 0],
    [mouth, 0.1 * h],
    [w / 2 - 3, 0.17 * h],
    [w / 2, 0.22 * h],
    [w / 2, h],
  ]);
  const rim = traced(pen, [[-mouth - 7, 0], ...outline, [mouth + 7, 0]]);
  glass(pen, vessel, traced(pen, outline), fill, rim);
}

/** Lies on the mouth of a gas jar. */
export function glassPlate(pen: Pen, jar: Vessel): void {
  leaning(pen, jar, () =>
    pen.box(jar.x - 0.42 * jar.w, jar.y - 5, 0.84 * jar.w, 4, { fill: '#DCE8EC', width: 1.2 }),
  );
}

/** of a U-tube's arms, as a share of its width */
const ARM = 0.28;

/** The axes of both arms. */
export const armsOf = ({ x, w }: Box): readonly [left: number, right: number] => [
  x - (w * (1 - ARM)) / 2,
  x + (w * (1 - ARM)) / 2,
];

export function uTube(pen: Pen, vessel: Vessel, fill?: Fill): void {
  const { c } = pen;
  const { w, h } = vessel;
  /** `inset` from the outer wall */
  const bend = (inset: number, side: 1 | -1) => {
    const [across, down, r] = [side * (w / 2 - inset), h - inset, 0.38 * w - inset];
    c.lineTo(across, 0);
    c.arcTo(across, down, 0, down, r);
    c.arcTo(-across, down, -across, 0, r);
    c.lineTo(-across, 0);
  };
  const walls = () => {
    bend(0, -1);
    c.moveTo(w / 2 - ARM * w, 0);
    bend(ARM * w, 1);
  };
  const inside = () => {
    bend(0, -1);
    bend(ARM * w, 1);
  };
  glass(pen, vessel, inside, fill, walls);
}

/** Glass tubing that gas is led through, bent where the path turns; its ends are open. */
export function tubing(pen: Pen, path: readonly Point[], fill = '#FBFBF8', width = 7): void {
  const { c } = pen;
  const apartBy = (a: Point, b: Point) => Math.hypot(a[0] - b[0], a[1] - b[1]);
  const bent = () => {
    c.moveTo(...path[0]);
    for (let i = 1; i < path.length - 1; i++) {
      const [before, corner, next] = [path[i - 1], path[i], path[i + 1]];
      c.arcTo(...corner, ...next, Math.min(width, apartBy(before, corner) / 2, apartBy(corner, next) / 2));
    }
    c.lineTo(...path.at(-1)!);
  };
  apart(c, () => {
    c.lineCap = 'butt';
    pen.shape(bent, { width, stroke: INK });
    pen.shape(bent, { width: width - 3, stroke: fill });
  });
}

/** how far the stem of its funnel stands out */
const STEM = 22;

/**
 * A beaker that takes up a gas without being sucked back: the rim of an upside-down funnel just touches the
 * solution. The gas comes in at (x, y - 22).
 */
export function absorber(pen: Pen, vessel: Box, color?: string): void {
  const { x, y, w, h } = vessel;
  const surface = y + 0.48 * h;
  beaker(pen, vessel, () => liquid(pen, vessel, surface, color));
  const [rim, shoulder] = [0.32 * w, surface + 2 - 0.3 * w];
  const half: readonly Point[] = [
    [3.5, y - STEM],
    [3.5, shoulder],
    [rim, surface + 2],
  ];
  for (const side of [-1, 1])
    pen.path(
      half.map(([across, down]) => [x + side * across, down]),
      { width: 1.6 },
    );
}
