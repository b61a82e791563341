/** A scene in the canvas's own words, as far as it is clear what the AI meant; what remains wrong is refused later. */
import { isRecord } from '../../../kit/kinds-of-value';
import type { Raw } from './fields';
import { withOwnNames } from './names';
import { respelt } from './spelling';

/** Reads a text such as 2π; NaN where it isn't a constant. */
type ReadConstant = (text: string) => number;

/** The range of a polar curve is two numbers: of the text 2*PI only the 2 would count, and half of a rose be missing. */
function withThetaRange(entry: unknown, read: ReadConstant): unknown {
  if (!isRecord(entry)) return entry;
  const made: Raw = { ...entry };
  for (const bound of ['thetaMin', 'thetaMax']) {
    const value = typeof made[bound] === 'string' ? read(made[bound]) : Number.NaN;
    if (Number.isFinite(value)) made[bound] = value;
  }
  return made;
}

export function asMeant(scene: unknown, read: ReadConstant): unknown {
  if (!isRecord(scene)) return scene;
  const meant = respelt(withOwnNames(scene));
  const ranged = (list: unknown) =>
    Array.isArray(list) ? list.map(entry => withThetaRange(entry, read)) : list;
  return { ...meant, defs: ranged(meant.defs), objects: ranged(meant.objects) };
}
