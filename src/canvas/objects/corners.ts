/** Polylines and polygons. */
import { isText } from '../../kit/kinds-of-value';
import { onScreen } from '../camera';
import { PAL } from '../drawing/palette';
import { pathNear } from '../drawing/path';
import { stroke, strokeOf } from '../drawing/pen';
import type { References } from '../references';
import type { Engine, Entry, Point } from '../state';
import type { Room } from '../words/room';
import type { ObjectKind } from './kind';

const USUAL_FILL = 'rgba(79,195,247,0.08)';

function cornersOf(entry: Entry, scene: References): Point[] | undefined {
  const corners: Point[] = [];
  for (const value of Array.isArray(entry.pts) ? entry.pts : []) {
    const corner = scene.point(value);
    if (!corner) return undefined;
    corners.push(corner);
  }
  const [first] = corners;
  return corners.some(({ x, y }) => x !== first.x || y !== first.y) ? corners : undefined;
}

function strokeCorners(engine: Engine, entry: Entry, corners: Point[], closed: boolean): void {
  stroke(engine.pen, strokeOf(entry, PAL.cyan), () => {
    const path = pathNear(engine);
    for (const { x, y } of corners) path.to(x, y);
    if (closed) path.close();
  });
}

const seenFrom = (engine: Engine, corners: Point[]): Point[] =>
  corners.map(corner => onScreen(engine, corner));

const shared = {
  yields: 'none',
  evaluate: cornersOf,
  extent(corners: Point[], box: { include(x: number, y: number): void }) {
    for (const { x, y } of corners) box.include(x, y);
  },
} as const;

function noteCorners(engine: Engine, corners: Point[], room: Room, closed: boolean): void {
  const seen = seenFrom(engine, corners);
  for (let i = closed ? 0 : 1; i < seen.length; i++) {
    const from = seen.at(i - 1)!;
    room.addLine(from.x, from.y, seen[i].x, seen[i].y);
  }
}

export const polyline: ObjectKind<Point[]> = {
  ...shared,
  occupy: (engine, _entry, corners, room) => noteCorners(engine, corners, room, false),
  paint: (engine, entry, corners) => strokeCorners(engine, entry, seenFrom(engine, corners), false),
};

export const polygon: ObjectKind<Point[]> = {
  ...shared,
  occupy: (engine, _entry, corners, room) => noteCorners(engine, corners, room, true),
  paint(engine, entry, corners) {
    const { pen } = engine;
    const seen = seenFrom(engine, corners);
    const fill = isText(entry.fill) ? entry.fill : USUAL_FILL;
    if (fill && fill !== 'none') {
      pen.fillStyle = USUAL_FILL;
      pen.fillStyle = fill;
      pen.beginPath();
      for (const { x, y } of seen) pen.lineTo(x, y);
      pen.fill();
    }
    strokeCorners(engine, entry, seen, true);
  },
};
