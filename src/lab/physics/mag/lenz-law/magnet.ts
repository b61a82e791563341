/**
 * The magnet over the coil: while the clock runs it goes in and out by itself, and the hand can take it along. Where it
 * is left it stays until something else is set or measured. The live state of the bench keeps it.
 */
import type { BenchLiveState } from '../../../contract';
import { clamp } from '../../../numbers';
import { current, isInsertion, type Setup } from './model';

/** 1 into the coil, −1 out of it */
type Way = 1 | -1;

interface Magnet {
  /** its lower pole, from −0.35 above the mouth of the coil to 1 deep inside */
  magnetPhase: number;
  dir: Way;
  /** mA, 0 at rest; the flux increases (1) or decreases (−1) */
  live: { I: number; chg: Way };
  /** by the page's clock, ms */
  movedAt: number;
  /** what was set and measured when it was drawn last, and the clock's time */
  shownFor: string;
  shownAt: number;
}
type State = BenchLiveState & Partial<Magnet>;

const HIGHEST = -0.35;
const DEEPEST = 1;
/** way in a second at 1 m/s: slow enough for the eye */
const PACE = 0.18;
/** share of the stage's height that the hand needs from the mouth to the deepest place */
const REACH = 0.22;
/** a finger that moved it no further only slipped */
const SLIP = 0.08;
/** ms without a move after which a hand holds it still; the stage waits a little longer before it draws that */
const STILL = 150;

const wayOf = (p: Setup): Way => (isInsertion(p) ? 1 : -1);
const startOf = (p: Setup): number => (isInsertion(p) ? HIGHEST : DEEPEST);

function move(p: Setup, state: State, phase: number, way: Way): void {
  state.magnetPhase = clamp(phase, HIGHEST, DEEPEST);
  state.dir = way;
  state.live = { I: current(p, way), chg: way };
  state.movedAt = Date.now();
}

const putBack = (state: State): void => {
  state.magnetPhase = state.dir = state.live = undefined;
};

export function goOn(p: Setup, dt: number, state: State): void {
  if (state._drag) return;
  const { magnetPhase = startOf(p), dir = wayOf(p) } = state;
  const phase = magnetPhase + dir * PACE * p.v * Math.min(dt, 0.05);
  move(p, state, phase, phase >= DEEPEST ? -1 : phase <= HIGHEST ? 1 : dir);
}

/** `down` as a share of the stage's height; null when the hand lets go */
export function follow(p: Setup, down: number | null, state: State): void {
  const { magnetPhase = startOf(p), live } = state;
  if (down) move(p, state, magnetPhase + down / REACH, down > 0 ? 1 : -1);
  if (down && state.magnetPhase === magnetPhase) state.movedAt = 0; // it stands at an end of its way
  if (down !== null || !live || state.running) return;
  if (Math.abs(magnetPhase - startOf(p)) < SLIP) putBack(state);
  else state.live = { ...live, I: 0 };
}

/** Where it is drawn, and its current in mA if it moves by itself or by the hand; `shown` names what is set and measured. */
export function magnetNow(p: Setup, state: State, shown: string): { phase: number; way: Way; mA?: number } {
  const { shownFor = shown, shownAt = 0 } = state;
  const isAnother = shownFor !== shown || state.t < shownAt;
  if (isAnother && !state.running && !state._drag) putBack(state);
  state.shownFor = shown;
  state.shownAt = state.t;
  const { magnetPhase: phase = startOf(p), dir: way = wayOf(p), live, movedAt = 0 } = state;
  const isHeld = state._drag && Date.now() - movedAt > STILL;
  return { phase, way, mA: isHeld ? 0 : live?.I };
}
