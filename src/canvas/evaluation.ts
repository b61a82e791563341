/** Where everything of a scene lies at the current phase. Each entry is computed once within an epoch. */
import { isRecord, isText } from '../kit/kinds-of-value';
import { DEFS } from './defs';
import { fieldsOf } from './geometry-fields';
import { calcVal } from './language/expression';
import { OBJECT_KINDS } from './objects/kinds';
import type { References } from './references';
import type { Engine, Entry, Line, Point } from './state';

export function invalidateGeom(engine: Engine): void {
  engine.frameEpoch++;
}

/** Dragged points return to where the scene puts them. */
export function clearOverrides(engine: Engine): void {
  for (const entry of [...engine.defList, ...engine.objList]) entry._ovr = undefined;
  invalidateGeom(engine);
}

/** Dragged points that the animation moves go on their way; the others stay where the student has put them. */
export function releaseMoving(engine: Engine): void {
  for (const object of engine.objList) if (object._moves) placeHolder(engine, object)._ovr = undefined;
  invalidateGeom(engine);
}

/** What decides where a dot lies: the def that it stands on, or its own coordinates. */
export const placeHolder = (engine: Engine, dot: Entry): Entry =>
  (isText(dot.pt) && engine.defMap.get(dot.pt)) || dot;

/** Resolves a point: coordinates, or the id of something that is a point. */
export function ptRef(engine: Engine, value: unknown): Point | undefined {
  if (isText(value)) {
    const entry = named(engine, value);
    return entry?._ok && entry._kind === 'pt' ? (entry._shape as Point) : undefined;
  }
  const [x, y] = Array.isArray(value) ? value : isRecord(value) ? [value.x, value.y] : [];
  const point = { x: calcVal(x, { u: engine.u }), y: calcVal(y, { u: engine.u }) };
  return Number.isFinite(point.x) && Number.isFinite(point.y) ? point : undefined;
}

/** Resolves a line: the id of one, or two points. */
export function lineRef(engine: Engine, value: unknown): Line | undefined {
  if (isText(value)) {
    const entry = named(engine, value);
    return entry?._ok && entry._kind === 'line' ? (entry._shape as Line) : undefined;
  }
  return isRecord(value) ? through(ptRef(engine, value.a), ptRef(engine, value.b)) : undefined;
}

const through = (a?: Point, b?: Point): Line | undefined =>
  a && b && { x: a.x, y: a.y, dx: b.x - a.x, dy: b.y - a.y };

/** The evaluated entry of this id; a def goes before an object. */
function named(engine: Engine, id: string): Entry | undefined {
  const def = engine.defMap.get(id);
  if (def) {
    defCompute(engine, def);
    return def;
  }
  const object = engine.objMap.get(id);
  if (object) objCompute(engine, object);
  return object;
}

const referencesOf = (engine: Engine): References => ({
  point: value => ptRef(engine, value),
  line: value => lineRef(engine, value),
  number: value => calcVal(value, { u: engine.u }),
  u: engine.u,
});

export const defCompute = (engine: Engine, entry: Entry): boolean =>
  computeOnce(engine, entry, () => {
    entry._kind = entry.op === 'line' && !entry._ovr ? 'line' : 'pt';
    return entry._ovr ?? DEFS.get(entry.op)?.(entry, referencesOf(engine));
  });

export const objCompute = (engine: Engine, entry: Entry): boolean =>
  computeOnce(engine, entry, () => {
    const kind = OBJECT_KINDS.get(entry.type);
    entry._kind = kind?.yields ?? 'none';
    if (entry._ovr && entry.type === 'dot') return entry._ovr;
    return kind?.evaluate(entry, referencesOf(engine));
  });

function computeOnce(engine: Engine, entry: Entry, shapeOf: () => unknown): boolean {
  if (entry._fe === engine.frameEpoch) return entry._ok;
  entry._ok = false;
  if (engine.chain.has(entry.id)) {
    // it depends on itself
    entry._fe = engine.frameEpoch;
    return false;
  }
  engine.chain.add(entry.id);
  try {
    entry._shape = shapeOf();
    entry._ok = entry._shape !== undefined;
    if (entry._ok) Object.assign(entry, fieldsOf(entry, entry._shape));
  } catch {
    // nothing that a scene holds may stop the others; this entry isn't drawn
    entry._ok = false;
  } finally {
    entry._fe = engine.frameEpoch;
    engine.chain.delete(entry.id);
  }
  return entry._ok;
}
