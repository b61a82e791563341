/**
 * Copper with nitric acid, all the copper dissolving:
 * concentrated  Cu + 4HNO3 = Cu(NO3)2 + 2NO2↑ + 2H2O      2 mol NO2 for each mole of copper
 * dilute        3Cu + 8HNO3 = 3Cu(NO3)2 + 2NO↑ + 4H2O     2/3 mol NO
 * Gas in mL at standard conditions. 0.01 to 50 g of copper.
 */
import { isRoom } from '../../../room';
import { numberWithin } from '../../conditions';
import type { Conditions } from '../../lesson';
import { MOLAR_MASS, MOLAR_VOLUME } from '../../molar';

export function copperInNitricAcid(p: Conditions) {
  const isConcentrated = p.mode === 'conc';
  const mass = numberWithin(p, 'cu', 1, 0.01, 50); // g
  const temp = numberWithin(p, 'temp', 25, 0, 120); // ℃
  const copper = mass / MOLAR_MASS.Cu; // mol
  return {
    isConcentrated,
    mass,
    temp,
    copper,
    isDiluted: p.water === 'add',
    isAtRoom: isRoom(temp),
    /** plainly faster */
    isWarm: temp >= 45,
    gas: (isConcentrated ? 2 : 2 / 3) * copper * MOLAR_VOLUME,
  };
}

export type Copper = ReturnType<typeof copperInNitricAcid>;
