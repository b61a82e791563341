/**
 * Reading errors that repeat: a reading is fixed by the experiment, its place in the series and its channel,
 * so the same measurement gives the same number on every day.
 */
import { hashSeed } from '../../random';

/** stirs one number into a 32-bit hash */
function mix(hash: number, value: number): number {
  const x = (Math.round(value * 1000) + 2 ** 20) >>> 0;
  let h = Math.imul(hash ^ (x & 0xffff), 16777619);
  h = Math.imul(h ^ (x >>> 16), 16777619);
  h = Math.imul(h ^ (h >>> 15), 2246822519);
  return (h ^ (h >>> 13)) >>> 0;
}

/** a prime, so that the hash's low bits don't show */
const PRIME = 1000003;

/** in [0, 1) */
const uniform = (id: string, place: number, channel: number): number =>
  (mix(mix(hashSeed(id), place), channel) % PRIME) / PRIME;

/** The centred sum of three uniform numbers: standard deviation `sigma`, never beyond 3 `sigma`. */
export const noise = (id: string, place: number, channel: number, sigma: number): number =>
  (uniform(id, place, channel) +
    uniform(id, place, channel + 137) +
    uniform(id, place, channel + 311) -
    1.5) *
  2 *
  sigma;
