/**
 * Ethylene against bromine, as amounts: 40 mL of ethylene react with the bromine of the ratio 1.
 * C2H4 + Br2 = C2H4Br2
 * ratio 0.5 to 3, ethylene 10 to 100 mL
 */
import { clamp } from '../../../numbers';
import { choiceOf, numberOf } from '../../conditions';
import type { Conditions } from '../../lesson';

/** mL of ethylene that the ratio counts */
export const PORTION = 40;
/** mL of bromine solution in the tube */
export const SOLUTION = 3;
/** mL that a portion gives: 40 mL / 24.5 L/mol · 187.9 g/mol / 2.18 g/mL */
const DIBROMOETHANE = 0.14;

export function ethyleneInBromine(p: Conditions) {
  const ratio = numberOf(p, 'br2Ratio', 1);
  const volume = numberOf(p, 'c2h4Vol', 40);
  const needed = Math.round(PORTION * ratio);
  const faded = clamp(volume / needed, 0, 1);
  return {
    ratio,
    volume,
    /** mL of ethylene for all of the bromine */
    needed,
    isWater: choiceOf(p, 'reagent', 'br2water') === 'br2water',
    isColourless: volume >= needed,
    /** share of the bromine that has reacted */
    faded,
    fadesLittle: faded < 0.5,
    isBromineRich: ratio > 1.8 && faded < 0.75,
    /** mL of 1,2-dibromoethane */
    oil: (DIBROMOETHANE * Math.min(volume, needed)) / PORTION,
  };
}
