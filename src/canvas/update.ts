/** Loads scenes. What a new scene names again keeps its place in the drawing order. */
import { isNumber, isRecord, isText } from '../kit/kinds-of-value';
import { redraw, rewind } from './clock';
import { matchLabels, removeLabels } from './labels';
import { noteMovement } from './run';
import type { AnimationMode, AxesKind } from './scene';
import { type Engine, type Entry, ownObjects } from './state';
import { placeOnScene, takeCamera } from './view';

export interface UpdateResult {
  ok: boolean;
  /** objects of the scene, whether they can be drawn or not */
  n: number;
}

export function update(engine: Engine, scene: unknown): UpdateResult {
  if (!isRecord(scene)) return { ok: false, n: 0 };
  try {
    engine.anim = animationOf(scene.anim);
    const { defs, objects } = dressed(sorted(scene), named(scene.looks));
    engine.defList = mergeById(engine.defList, engine.defMap, defs);
    engine.objList = mergeById(engine.objList, engine.objMap, objects);
    engine.focus = Array.isArray(scene.focus) ? scene.focus : [];
    engine.axes = AXES.includes(scene.axes) ? (scene.axes as AxesKind) : 'equal';
    matchLabels(engine);
    rewind(engine);
    noteMovement(engine);
    if (!takeCamera(engine, scene.camera)) {
      engine.camReq = undefined;
      if (engine.autoFitOnUpdate) placeOnScene(engine);
    }
    redraw(engine);
    return { ok: true, n: ownObjects(engine).length };
  } catch {
    // the caller learns of it by the result
    return { ok: false, n: ownObjects(engine).length };
  }
}

const AXES: readonly unknown[] = ['equal', 'similar', 'free', 'counted', 'none'] satisfies AxesKind[];
const MODES: readonly unknown[] = ['pingpong', 'once', 'loop'] satisfies AnimationMode[];

function animationOf(anim: unknown): Engine['anim'] {
  const { mode, dur } = isRecord(anim) ? anim : {};
  return {
    mode: MODES.includes(mode) ? (mode as AnimationMode) : 'pingpong',
    dur: isNumber(dur) && dur > 0.05 ? dur : 4,
  };
}

interface Named {
  id: string;
  [field: string]: unknown;
}

const named = (items: unknown): Named[] =>
  Array.isArray(items) ? items.filter(item => isRecord(item) && isText(item.id)) : [];

interface Content {
  defs: Named[];
  objects: Named[];
}

/** A polar curve among the defs is meant to be seen: it becomes an object. */
function sorted(scene: Record<string, unknown>): Content {
  const all = named(scene.defs);
  const isPolar = ({ op }: Named) => op === 'polar';
  const moved = all.filter(isPolar).map(({ id, op, ...fields }) => ({ id, ...fields, type: 'polar' }));
  return { defs: all.filter(def => !isPolar(def)), objects: [...named(scene.objects), ...moved] };
}

/** With the fields that the picture has on top of them, and the objects that only it has. */
function dressed({ defs, objects }: Content, looks: Named[]): Content {
  const ids = new Set([...defs, ...objects].map(({ id }) => id));
  const added = looks.filter(({ id }) => !ids.has(id)).map(look => ({ ...look, _added: true }));
  const inLooks = (entry: Named): Named =>
    Object.assign({}, entry, ...looks.filter(({ id }) => id === entry.id));
  return { defs: defs.map(inLooks), objects: [...added, ...objects.map(inLooks)] };
}

/** The new order: what stays first, at its old place, then what is new. The last of several with one id counts. */
function mergeById(old: Entry[], byId: Map<string, Entry>, items: Named[]): Entry[] {
  const wanted = new Set(items.map(item => item.id));
  const merged = new Map<string, Entry | undefined>();
  for (const { id } of old) if (wanted.has(id)) merged.set(id, undefined);
  for (const item of items)
    merged.set(item.id, { ...item, _fe: -1, _ovr: undefined, _ok: false, _kind: 'none', _shape: undefined });
  const entries = [...merged.values()] as Entry[];
  byId.clear();
  for (const entry of entries) byId.set(entry.id, entry);
  return entries;
}

export function clear(engine: Engine): void {
  engine.defList = [];
  engine.objList = [];
  engine.defMap.clear();
  engine.objMap.clear();
  engine.focus = [];
  engine.axes = 'equal';
  engine.cam.stretch = 1;
  removeLabels(engine);
  rewind(engine);
  redraw(engine);
}
