/**
 * Iodine between water and a solvent that doesn't mix with it, in equilibrium after one extraction:
 * E = K r / (1 + K r)
 * K  c(solvent) / c(water): 85 for CCl4, 60 for benzene on this bench
 * r  V(solvent) / V(water), 0.2 to 3
 */
import { type Conditions, clamp, isSel, pn } from '../../kit/conditions';

export const SOLVENTS = {
  ccl4: { name: 'CCl₄', K: 85, isBelow: true, color: '紫红色' },
  benzene: { name: '苯', K: 60, isBelow: false, color: '紫红色' },
};

export function iodine(p: Conditions) {
  const solvent = isSel(p, 'extract', 'benzene') ? SOLVENTS.benzene : SOLVENTS.ccl4;
  const conc = pn(p, 'c0', 0.01, 0.001, 0.05); // mol/L
  const ratio = pn(p, 'ratio', 1, 0.2, 3);
  const inWater = conc / (1 + solvent.K * ratio);
  return {
    ...{ solvent, conc, ratio, inWater },
    isStarch: isSel(p, 'sample', 'starch'),
    inSolvent: solvent.K * inWater,
    extracted: 100 * (1 - inWater / conc), // %
    /** depth of the blue with starch, 0 to 100 */
    blue: clamp(46 * (conc / 0.01) ** 0.42, 0, 100),
  };
}
