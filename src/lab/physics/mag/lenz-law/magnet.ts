/**
 * The magnet over the coil. While the clock runs it goes to and fro by itself, the hand can take it along, and
 * otherwise it passes the mouth of the coil as the conditions say.
 */
import { clamp } from '../../../numbers';
import { isInsertion, type Setup } from './model';

type Way = 1 | -1;

/** its lower pole, from −1 above the mouth of the coil to 1 deep inside */
let at = 0;
/** 1 into the coil, −1 out of it */
let way: Way = 1;
let hand: 'moves' | 'rests' | null = null;

const wayOf = (p: Setup): Way => (isInsertion(p) ? 1 : -1);

/** share of the stage's height from one end of the journey to the other */
const REACH = 0.36;
/** the stretch about the mouth in which the flux changes */
const PASSAGE = 0.35;

export function goOn(p: Setup, dt: number): void {
  if (hand) {
    hand = 'rests';
    return;
  }
  at = clamp(at + way * 0.5 * p.v * dt, -1, 1);
  if (Math.abs(at) === 1) way = at < 0 ? 1 : -1;
}

/** `down` as a share of the stage's height */
export function follow(down: number | null): void {
  hand = down === null ? null : down ? 'moves' : 'rests';
  if (!down) return;
  way = down > 0 ? 1 : -1;
  at = clamp(at + (2 * down) / REACH, -1, 1);
}

export interface Magnet {
  at: number;
  way: Way;
  /** m/s, 0 at rest; weighted by how near the pole is to the mouth, where the flux changes fastest */
  speed: number;
}

export function magnetNow(p: Setup, running: boolean): Magnet {
  if (!running && !hand) {
    at = 0;
    way = wayOf(p);
  }
  return { at, way, speed: hand === 'rests' ? 0 : p.v * Math.exp(-((at / PASSAGE) ** 2)) };
}
