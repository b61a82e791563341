/**
 * Iodine between water and a solvent that doesn't mix with it, in equilibrium after one extraction:
 * E = K r / (1 + K r)
 * K  c(solvent) / c(water): 85 for CCl4, 60 for benzene on this bench
 * r  V(solvent) / V(water), 0.2 to 3
 */
import { clamp } from '../../../numbers';
import { numberWithin } from '../../conditions';
import type { Conditions } from '../../lesson';

const SOLVENTS = {
  ccl4: { name: 'CCl₄', K: 85, isBelow: true, density: '1.594 g/cm³ >', color: '紫色（紫红色）' },
  benzene: { name: '苯', K: 60, isBelow: false, density: '0.877 g/cm³ <', color: '紫红色' },
};

/** Iodine water that holds more, in mol/L, still looks yellow. */
const YELLOWISH = 1e-3;

/** of the blue with starch */
type Depth = 'deep' | 'medium' | 'pale';

export function iodineModel(p: Conditions) {
  const solvent = p.extract === 'benzene' ? SOLVENTS.benzene : SOLVENTS.ccl4;
  const conc = numberWithin(p, 'c0', 0.01, 0.001, 0.05); // mol/L
  const ratio = numberWithin(p, 'ratio', 1, 0.2, 3);
  const inWater = conc / (1 + solvent.K * ratio);
  /** 0 to 100 */
  const blue = clamp(46 * (conc / 0.01) ** 0.42, 0, 100);
  const depth: Depth = blue > 70 ? 'deep' : blue > 35 ? 'medium' : 'pale';
  return {
    solvent,
    conc,
    ratio,
    inWater,
    isWaterClear: inWater <= YELLOWISH,
    isStarch: p.sample === 'starch',
    inSolvent: solvent.K * inWater,
    extracted: 100 * (1 - inWater / conc), // %
    blue,
    depth,
  };
}

export type IodineModel = ReturnType<typeof iodineModel>;
