/** A scene in the canvas's own words, as far as it is clear what the AI meant; what remains wrong is refused later. */
import { isRecord } from '../../../kit/kinds-of-value';
import type { Raw } from './fields';
import { withOwnNames } from './names';
import { respelt } from './spelling';

/** Reads a text such as 2π; NaN where it isn't a constant. */
type ReadConstant = (text: string) => number;

/** The range of a polar curve is two numbers: of the text 2*PI only the 2 would count, and half of a rose be missing. */
function withThetaRange(entry: Raw, read: ReadConstant): Raw {
  const made: Raw = { ...entry };
  for (const bound of ['thetaMin', 'thetaMax']) {
    const value = typeof made[bound] === 'string' ? read(made[bound]) : Number.NaN;
    if (Number.isFinite(value)) made[bound] = value;
  }
  return made;
}

export function asMeant(scene: unknown, read: ReadConstant): unknown {
  if (!isRecord(scene)) return scene;
  const entry = (raw: unknown) => (isRecord(raw) ? withThetaRange(respelt(withOwnNames(raw)), read) : raw);
  const entries = (list: unknown) => (Array.isArray(list) ? list.map(entry) : list);
  return { ...scene, defs: entries(scene.defs), objects: entries(scene.objects) };
}
