/**
 * How much silver or copper(I) oxide glucose has made; figures for the order of what is seen, no law of rates.
 * concentration × warmth × time, 0 … 2, 1 being a plain result
 * glucose 1 to 20 %, bath 30 to 100 ℃, 1 to 15 min
 */
import { clamp } from '../../../numbers';
import { choiceOf, numberOf } from '../../conditions';
import type { Conditions } from '../../lesson';

/** from here on the copper(I) oxide's colour is plain */
const BRICK_RED = 0.54;
/** ℃; in a hotter bath the silver comes as loose powder */
const TOO_HOT = 80;
const VISIBLE = 0.3;

export function glucoseReducing(p: Conditions) {
  const isSilver = choiceOf(p, 'reagent', 'silver') === 'silver';
  const isPoor = choiceOf(p, 'alkali', 'enough') === 'poor';
  const bath = numberOf(p, 'bath', 60);
  const conc = numberOf(p, 'conc', 10);
  const time = numberOf(p, 'time', 5);
  const warmth = clamp((bath - 25) / 45, 0.1, 1.4);
  const made = clamp(clamp(conc / 10, 0.1, 2) * warmth * (0.5 + 0.5 * clamp(time / 6, 0, 1.6)), 0, 2);
  const silver = bath > TOO_HOT ? 'powder' : made < VISIBLE ? 'none' : 'mirror';
  return {
    isSilver,
    isPoor,
    bath,
    conc,
    time,
    made,
    silver,
    isPlenty: made > 1.1,
    isBrickRed: made > BRICK_RED,
  } as const;
}
