/**
 * How thick the layer of ethyl acetate gets; figures for the order of what is seen, no law of rates.
 * catalyst × warmth × equilibrium × time, 0 … 1.25
 * 0.5 to 3 mol of ethanol to one of acetic acid, 20 to 130 ℃, 1 to 15 min
 */
import { clamp } from '../../../numbers';
import { ROOM } from '../../../room';
import { keyIn, numberOf } from '../../conditions';
import type { Conditions } from '../../lesson';

/** `speed` and `yield` as shares of what concentrated sulfuric acid gives */
const CATALYSTS = {
  conc: { name: '浓硫酸', speed: 1, yield: 1 },
  dilute: { name: '稀硫酸', speed: 0.5, yield: 0.6 },
  none: { name: '不加酸', speed: 0.16, yield: 0.3 },
};

/** of ester on the solution */
type Layer = 'trace' | 'thin' | 'thick';

export function esterFormed(p: Conditions) {
  const catalyst = keyIn(CATALYSTS, p, 'cat', 'conc', 'none');
  const ratio = numberOf(p, 'ratio', 1.5);
  const temp = numberOf(p, 'temp', 110);
  const time = numberOf(p, 'time', 5);
  const acid = CATALYSTS[catalyst];
  const warmth = clamp((temp - 20) / 90, 0.05, 1.2);
  const equilibrium = acid.yield * clamp(0.7 + 0.3 * ratio, 0.7, 1.6);
  const duration = 0.55 + 0.45 * clamp(time / 8, 0, 1.3);
  const ester = clamp(acid.speed * warmth * equilibrium * duration, 0, 1.25);
  const layer: Layer = ester > 0.85 ? 'thick' : ester > 0.3 ? 'thin' : 'trace';
  return {
    catalyst,
    acid: acid.name,
    ratio,
    temp,
    ester,
    layer,
    /** else nothing evaporates */
    isHeated: temp > ROOM,
    isWaterBath: temp <= 80,
    isEthanolRich: ratio >= 1.75,
    isEthanolShort: ratio <= 0.75,
  };
}
