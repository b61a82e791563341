/** A scene's whole run, looked at before it plays. */
import { isText } from '../kit/kinds-of-value';
import { invalidateGeom, objCompute } from './evaluation';
import { mentions } from './language/tokens';
import type { Engine, Entry } from './state';

/** Odd, so that a symmetrical scene doesn't have a pole at one of the phases. */
const STEPS = 7;

/** Evaluates the scene at phases from start to end, and returns to the one that is shown. */
export function throughRun(engine: Engine, look: () => void): void {
  const shown = engine.u;
  for (let i = 0; i <= STEPS; i++) {
    engine.u = i / STEPS;
    invalidateGeom(engine);
    look();
  }
  engine.u = shown;
  invalidateGeom(engine);
  engine.geomU = shown;
}

/** Tells what moves from what rests, since words keep clear of the latter first, and what never appears. */
export function noteMovement(engine: Engine): void {
  const before = new Map<Entry, string>();
  for (const entry of engine.objList) entry._moves = [entry.fn, entry.r].some(mentionsPhase);
  throughRun(engine, () => {
    for (const entry of engine.objList) {
      const isDrawn = objCompute(engine, entry);
      entry._appears ||= isDrawn;
      if (entry._moves) continue;
      const shape = isDrawn ? JSON.stringify(entry._shape) : '';
      entry._moves = (before.get(entry) ?? shape) !== shape;
      before.set(entry, shape);
    }
  });
  // a canvas that isn't shown draws none of them yet
  for (const entry of [...engine.defList, ...engine.objList]) entry._ok = false;
}

const mentionsPhase = (formula: unknown): boolean => isText(formula) && mentions(formula, 'u');
