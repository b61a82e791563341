/**
 * Burning magnesium in carbon dioxide, 2Mg + CO2 = 2MgO + C, or for comparison in air, 2Mg + O2 = 2MgO.
 * In carbon dioxide at most 2 mol of magnesium burn for each mole of the gas (22.4 L at standard
 * conditions). In air all of it burns, 6 % of it to the nitride. Masses in g, amounts in mol.
 */
import { numberWithin } from '../../conditions';
import type { Conditions } from '../../lesson';
import { MOLAR_MASS, MOLAR_VOLUME } from '../../molar';

export function burningMagnesium(p: Conditions) {
  const mass = numberWithin(p, 'mg', 1, 0.01, 50);
  const volume = numberWithin(p, 'bottle', 1, 0.05, 50); // L
  const isCarbonDioxide = p.atmos === 'co2';
  const magnesium = mass / MOLAR_MASS.Mg;
  const gas = (1000 * volume) / MOLAR_VOLUME;
  const burnt = isCarbonDioxide ? Math.min(magnesium, 2 * gas) : magnesium;
  return {
    mass,
    volume,
    isCarbonDioxide,
    magnesium,
    gas,
    isDry: p.dry === 'dry',
    /** the gas runs out first */
    lacksGas: burnt < magnesium,
    oxide: burnt * MOLAR_MASS.MgO * (isCarbonDioxide ? 1 : 0.94),
    carbon: isCarbonDioxide ? (burnt / 2) * MOLAR_MASS.C : 0,
  };
}
