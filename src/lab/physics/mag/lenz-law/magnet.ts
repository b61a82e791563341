/**
 * The magnet over the coil. It passes the mouth of the coil as the conditions say. While the clock runs it goes to and
 * fro by itself, and the hand can take it along; where it is left it stays until something else is set or measured.
 */
import { clamp } from '../../../numbers';
import { isInsertion, type Setup } from './model';

type Way = 1 | -1;

/** its lower pole, from −1 above the mouth of the coil to 1 deep inside */
let at = 0;
/** 1 into the coil, −1 out of it */
let way: Way = 1;
let moves = true;
let isHeld = false;
/** the state of the bench for which it was shown last */
let shownFor = '';

/** share of the stage's height from one end of the journey to the other */
const REACH = 0.36;
/** the stretch about the mouth in which the flux changes */
const PASSAGE = 0.35;

export function goOn(p: Setup, dt: number): void {
  moves = !isHeld;
  if (isHeld) return;
  at = clamp(at + way * 0.5 * p.v * dt, -1, 1);
  if (Math.abs(at) === 1) way = at < 0 ? 1 : -1;
}

/** `down` as a share of the stage's height; null when the hand lets go */
export function follow(down: number | null): void {
  if (isHeld && !down) moves = false;
  isHeld = down !== null;
  if (!down) return;
  moves = true;
  way = down > 0 ? 1 : -1;
  at = clamp(at + (2 * down) / REACH, -1, 1);
}

export interface Magnet {
  at: number;
  way: Way;
  /** m/s, 0 at rest; weighted by how near the pole is to the mouth, where the flux changes fastest */
  speed: number;
}

/** `state` names all that takes the magnet back to the mouth when it changes. */
export function magnetNow(p: Setup, running: boolean, state: string): Magnet {
  // a finger that only slipped leaves it about there
  const isAtMouth = !moves && Math.abs(at) < 0.1;
  if (!running && !isHeld && (state !== shownFor || isAtMouth)) {
    at = 0;
    way = isInsertion(p) ? 1 : -1;
    moves = true;
  }
  shownFor = state;
  return { at, way, speed: moves ? p.v * Math.exp(-((at / PASSAGE) ** 2)) : 0 };
}
