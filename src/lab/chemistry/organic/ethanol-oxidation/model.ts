/**
 * How much acetaldehyde the glowing copper makes; figures for the order of what is seen, no law.
 * heat of the wire × oxygen × surface × times it is dipped, 0 … 1.3
 * wire 150 to 600 ℃, dipped 1 to 6 times
 */
import { clamp } from '../../../numbers';
import { choiceOf, numberOf } from '../../conditions';
import type { Conditions } from '../../lesson';

export function ethanolOverCopper(p: Conditions) {
  const isNet = choiceOf(p, 'cat', 'wire') === 'net';
  const isOxygen = choiceOf(p, 'oxidant', 'air') === 'o2';
  const temp = numberOf(p, 'temp', 400);
  const cycles = numberOf(p, 'cycles', 3);
  const heat = clamp((temp - 150) / 300, 0, 1.15);
  /** hot enough for the copper to turn black */
  const isHot = temp >= 300;
  const made = clamp((heat * (isOxygen ? 1.6 : 1) * (isNet ? 1.35 : 1) * cycles) / 3.6, 0, 1.3);
  return {
    isNet,
    isOxygen,
    temp,
    cycles,
    heat,
    isHot,
    isRepeated: cycles >= 3,
    /** so much acetaldehyde that it can't be missed */
    isPungent: isHot && made > 0.35,
    /** some of the acetaldehyde becomes acetic acid */
    givesAcid: isHot && isOxygen && cycles >= 4,
  };
}
