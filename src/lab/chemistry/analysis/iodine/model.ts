/**
 * Iodine between water and a solvent that doesn't mix with it, in equilibrium after one extraction:
 * E = K r / (1 + K r)
 * K  c(solvent) / c(water): 85 for CCl4, 60 for benzene on this bench
 * r  V(solvent) / V(water), 0.2 to 3
 */
import { clamp } from '../../../numbers';
import { choiceOf, numberOf } from '../../conditions';
import type { Conditions } from '../../lesson';

const SOLVENTS = {
  ccl4: { name: 'CCl₄', K: 85, isBelow: true },
  benzene: { name: '苯', K: 60, isBelow: false },
};

/** Iodine water that holds more, in mol/L, still looks yellow. */
const YELLOWISH = 3e-4;

/** of the water layer after the extraction */
export type WaterLook = '几乎无色' | '略带黄色';

/** of the blue with starch */
type Depth = 'deep' | 'medium' | 'pale';

export function iodineModel(p: Conditions) {
  const solvent = choiceOf(p, 'extract', 'ccl4') === 'benzene' ? SOLVENTS.benzene : SOLVENTS.ccl4;
  const conc = numberOf(p, 'c0', 0.01); // mol/L
  const ratio = numberOf(p, 'ratio', 1);
  const inWater = conc / (1 + solvent.K * ratio);
  const waterLook: WaterLook = inWater > YELLOWISH ? '略带黄色' : '几乎无色';
  /** 0 to 100 */
  const blue = clamp(46 * (conc / 0.01) ** 0.42, 0, 100);
  const depth: Depth = blue > 70 ? 'deep' : blue > 35 ? 'medium' : 'pale';
  return {
    solvent,
    conc,
    ratio,
    inWater,
    waterLook,
    isStarch: choiceOf(p, 'sample', 'extract') === 'starch',
    inSolvent: solvent.K * inWater,
    extracted: 100 * (1 - inWater / conc), // %
    blue,
    depth,
  };
}

export type IodineModel = ReturnType<typeof iodineModel>;
