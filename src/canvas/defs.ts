/** Points and lines that a scene computes from others. */
import { length2, lineThrough, NEAR, type References } from './references';
import type { SceneDef } from './scene';
import type { Entry, Line, Point } from './state';

type Compute = (def: Entry, scene: References) => Point | Line | undefined;

function along(line: Line, t: number): Point | undefined {
  const point = { x: line.x + t * line.dx, y: line.y + t * line.dy };
  return Number.isFinite(point.x) && Number.isFinite(point.y) ? point : undefined;
}

const OPS: Record<SceneDef['op'], Compute> = {
  fixed: (def, scene) => scene.point({ x: def.x, y: def.y }),
  line: (def, scene) => lineThrough(def.a, def.b, scene),
  onLine(def, scene) {
    const line = scene.line(def.line);
    return line && along(line, scene.number(def.t));
  },
  reflect(def, scene) {
    const point = scene.point(def.pt);
    const line = scene.line(def.line);
    const foot = point && line && length2(line) > NEAR && along(line, projection(point, line));
    return foot ? { x: 2 * foot.x - point.x, y: 2 * foot.y - point.y } : undefined;
  },
  lineIntersect(def, scene) {
    const a = scene.line(def.l1);
    const b = scene.line(def.l2);
    const cross = a && b ? a.dx * b.dy - a.dy * b.dx : 0;
    if (!a || !b || Math.abs(cross) <= 1e-12) return undefined;
    return along(a, ((b.x - a.x) * b.dy - (b.y - a.y) * b.dx) / cross);
  },
  mid(def, scene) {
    const line = scene.line({ a: def.a, b: def.b });
    return line && along(line, 0.5);
  },
  between(def, scene) {
    const line = scene.line({ a: def.a, b: def.b });
    return line && along(line, scene.number(def.t));
  },
};
export const DEFS: ReadonlyMap<unknown, Compute> = new Map(Object.entries(OPS));

/** Where the foot of the perpendicular from the point lies on the line: 0 at its first point, 1 at its second. */
export const projection = (point: Point, line: Line): number =>
  ((point.x - line.x) * line.dx + (point.y - line.y) * line.dy) / Math.max(length2(line), NEAR);
