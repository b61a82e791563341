/**
 * Ethylene against bromine, as amounts: 40 mL of ethylene react with the bromine of the ratio 1.
 * C2H4 + Br2 = C2H4Br2
 * ratio 0.5 to 3, ethylene 10 to 100 mL
 */
import { type Conditions, clamp, ps } from '../../kit/conditions';
import { amount } from '../kit/reaction';

const PORTION = 40; // mL

export function ethyleneInBromine(p: Conditions) {
  const ratio = amount(p, 'br2Ratio', 1);
  const volume = amount(p, 'c2h4Vol', 40);
  const ethylene = volume / PORTION;
  return {
    ...{ ratio, volume },
    isWater: ps(p, 'reagent', 'br2water') === 'br2water',
    /** share of the bromine that has reacted */
    faded: clamp(ethylene / ratio, 0, 1),
    /** 1,2-dibromoethane, 1 for the most that the conditions allow */
    product: clamp(Math.min(ethylene, ratio) / 1.6, 0, 1),
  };
}
