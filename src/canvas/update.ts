/** Loads scenes. What a new scene names again keeps its place in the drawing order. */
import { isRecord } from '../kit/is-record';
import { redraw, rewind } from './clock';
import { matchLabels, removeLabels } from './labels';
import type { AnimationMode, AxesKind } from './scene';
import type { Engine, Entry } from './state';
import { isNum, isStr } from './values';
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
    const { defs, objects } = sorted(scene);
    engine.defList = mergeById(engine.defList, engine.defMap, defs);
    engine.objList = mergeById(engine.objList, engine.objMap, objects);
    engine.focus = Array.isArray(scene.focus) ? scene.focus : [];
    engine.axes = AXES.includes(scene.axes) ? (scene.axes as AxesKind) : 'equal';
    matchLabels(engine);
    rewind(engine);
    engine.movementNoted = false;
    if (!takeCamera(engine, scene.camera)) {
      engine.camReq = undefined;
      if (engine.autoFitOnUpdate) placeOnScene(engine);
    }
    redraw(engine);
    return { ok: true, n: engine.objList.length };
  } catch {
    // the caller learns of it by the result
    return { ok: false, n: engine.objList.length };
  }
}

const AXES: readonly unknown[] = ['equal', 'similar', 'free', 'counted', 'none'] satisfies AxesKind[];
const MODES: readonly unknown[] = ['pingpong', 'once', 'loop'] satisfies AnimationMode[];

function animationOf(anim: unknown): Engine['anim'] {
  const { mode, dur } = isRecord(anim) ? anim : {};
  return {
    mode: MODES.includes(mode) ? (mode as AnimationMode) : 'pingpong',
    dur: isNum(dur) && dur > 0.05 ? dur : 4,
  };
}

/** A polar curve among the defs is meant to be seen: it becomes an object. */
function sorted(scene: Record<string, unknown>): { defs: unknown[]; objects: unknown[] } {
  const all = Array.isArray(scene.defs) ? scene.defs : [];
  const isPolar = (def: unknown): def is Record<string, unknown> => isRecord(def) && def.op === 'polar';
  const moved = all.filter(isPolar).map(({ op, ...fields }) => ({ ...fields, type: 'polar' }));
  return {
    defs: all.filter(def => !isPolar(def)),
    objects: [...(Array.isArray(scene.objects) ? scene.objects : []), ...moved],
  };
}

/** The new order: what stays first, at its old place, then what is new. The last of several with one id counts. */
function mergeById(old: Entry[], byId: Map<string, Entry>, items: unknown[]): Entry[] {
  const named = items.filter((item): item is { id: string } => isRecord(item) && isStr(item.id));
  const wanted = new Set(named.map(item => item.id));
  const merged = new Map<string, Entry | undefined>();
  for (const { id } of old) if (wanted.has(id)) merged.set(id, undefined);
  for (const item of named)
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
