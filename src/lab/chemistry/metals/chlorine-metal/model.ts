/** A heated iron or copper wire in chlorine. It burns from 400 ℃ on; below that only its surface reacts. */
import { choiceOf, numberWithin } from '../../conditions';
import type { Conditions } from '../../lesson';

/** with the colours of what settles on the jar's wall, and of the chloride in water */
const IRON = { name: '铁', chloride: 'FeCl₃', deposit: '棕褐色', tint: '棕黄色' };
const COPPER = { name: '铜', chloride: 'CuCl₂', deposit: '棕黄色', tint: '蓝绿色' };

export function wireInChlorine(p: Conditions) {
  const isIron = choiceOf(p, 'metal', 'fe') === 'fe';
  const temp = numberWithin(p, 'temp', 500, 0, 1200); // ℃
  return {
    ...(isIron ? IRON : COPPER),
    isIron,
    temp,
    burns: temp >= 400,
    isFull: choiceOf(p, 'cl2', 'full') === 'full',
    addsWater: choiceOf(p, 'water', 'yes') === 'yes',
  };
}

export type Wire = ReturnType<typeof wireInChlorine>;
