/** Lets only what the drawing canvas knows pass from a scene that an AI wrote. */
import type { SceneAnimation, UncheckedScene } from '../../../canvas/scene';
import { isRecord } from '../../../kit/kinds-of-value';
import { cleanDef, cleanObject } from './entries';
import { numberWithin, type Raw } from './fields';
import { withValidIds } from './ids';

const MOST = { defs: 60, objects: 90 };

/** Only known kinds with known fields; the canvas tests what the expressions in them are worth. */
interface AcceptedScene extends UncheckedScene {
  anim: SceneAnimation;
  defs: Raw[];
  objects: Raw[];
}

type Validation = { ok: true; scene: AcceptedScene; idFixed: number } | { ok: false; err: string };

const listOf = (value: unknown): unknown[] => (Array.isArray(value) ? value : []);
const isPolar = (entry: unknown): entry is Raw =>
  isRecord(entry) && (entry.op === 'polar' || entry.type === 'polar');

/** A polar curve among the definitions would never be drawn. */
function polarMoved(scene: Raw): { defs: unknown[]; objects: unknown[] } {
  const defs = listOf(scene.defs);
  const moved = defs.filter(isPolar).map(({ op: _op, ...entry }) => ({ ...entry, type: 'polar' }));
  return { defs: defs.filter(entry => !isPolar(entry)), objects: [...moved, ...listOf(scene.objects)] };
}

function animation(value: unknown): SceneAnimation {
  const { mode, dur } = isRecord(value) ? value : {};
  return {
    mode: mode === 'once' || mode === 'loop' ? mode : 'pingpong',
    dur: numberWithin(dur, 0.2, 60) ?? 6,
  };
}

function cleaned(list: readonly unknown[], name: string, clean: (raw: unknown) => Raw): Raw[] {
  return list.map((entry, i) => {
    try {
      return clean(entry);
    } catch (fault) {
      throw new Error(`${name}[${i}] ${(fault as Error).message}`);
    }
  });
}

export function validateScene(raw: unknown): Validation {
  const refused = (err: string): Validation => ({ ok: false, err });
  if (!isRecord(raw)) return refused('AI 未给出 scene 对象');
  const { defs, objects } = polarMoved(raw);
  if (defs.length > MOST.defs) return refused(`几何定义过多(${defs.length} > ${MOST.defs})`);
  if (objects.length > MOST.objects) return refused(`图元过多(${objects.length} > ${MOST.objects})`);
  if (!objects.length) return refused('场景里没有任何图元');
  const named = withValidIds(defs, objects);
  try {
    const scene: AcceptedScene = {
      defs: cleaned(named.defs, 'defs', cleanDef),
      objects: cleaned(named.objects, 'objects', cleanObject),
      anim: animation(raw.anim),
    };
    return { ok: true, scene, idFixed: named.idFixed };
  } catch (fault) {
    return refused((fault as Error).message);
  }
}

const POLAR_WORDS = /极坐标|玫瑰线|花瓣|螺线|心形线|ρ|r\s*=\s*[^,。;、]{0,12}(cos|sin)/;

/** The words speak of a polar curve, but none is drawn: the student would read one thing and see another. */
export function polarMismatch({ objects }: AcceptedScene, caption: unknown): boolean {
  const speaks = (text: unknown) => text != null && POLAR_WORDS.test(String(text));
  const drawn = objects.some(entry => entry.type === 'polar');
  return (
    !drawn && (speaks(caption) || objects.some(({ text, tex, label }) => [text, tex, label].some(speaks)))
  );
}
