/** The magnet over the coil: it goes to and fro by itself, follows the hand, or shows the moment of a measurement. */
import { clamp } from '../../kit/numbers';
import { isInsertion, type Setup } from './model';

export const magnet = {
  /** its lower pole, from −1 above the mouth of the coil to 1 deep inside */
  at: 0,
  motion: 1 as 1 | -1,
  hand: null as 'moving' | 'still' | null,
  /** held in the picture while it passes the mouth as the conditions say */
  posed: true,
};

export function pose(): void {
  magnet.at = 0;
  magnet.posed = true;
}

/** Which way it moves: 1 into the coil, −1 out of it. */
export const motionOf = (p: Setup): 1 | -1 => (magnet.posed ? (isInsertion(p) ? 1 : -1) : magnet.motion);

/** share of the stage's height from one end of the journey to the other */
const REACH = 0.36;
/** the stretch about the mouth in which the flux changes */
const PASSAGE = 0.35;

export function goOn(p: Setup, dt: number): void {
  magnet.motion = motionOf(p);
  magnet.posed = false;
  if (magnet.hand) {
    magnet.hand = 'still';
    return;
  }
  magnet.at = clamp(magnet.at + magnet.motion * 0.5 * p.v * dt, -1, 1);
  if (Math.abs(magnet.at) === 1) magnet.motion = magnet.at < 0 ? 1 : -1;
}

export function follow(hold: { dy: number } | null): undefined {
  magnet.hand = hold && (hold.dy ? 'moving' : 'still');
  if (!hold?.dy) return;
  magnet.posed = false;
  magnet.motion = hold.dy > 0 ? 1 : -1;
  magnet.at = clamp(magnet.at + (2 * hold.dy) / REACH, -1, 1);
}

/** How fast the flux changes here, as a share of the fastest. */
export const nearMouth = (): number => Math.exp(-((magnet.at / PASSAGE) ** 2));
