/**
 * Burning magnesium in carbon dioxide, 2Mg + CO2 = 2MgO + C, or for comparison in air, 2Mg + O2 = 2MgO.
 * In carbon dioxide at most 2 mol of magnesium burn for each mole of the gas (22.4 L at standard
 * conditions). In air all of it burns, 6 % of it to the nitride. Masses in g, amounts in mol.
 */
import { choiceOf, numberWithin } from '../../conditions';
import type { Conditions } from '../../lesson';
import { M_C, M_MG, M_MGO, VM } from '../constants';

export function burningMagnesium(p: Conditions) {
  const mass = numberWithin(p, 'mg', 1, 0.01, 50);
  const volume = numberWithin(p, 'bottle', 1, 0.05, 50); // L
  const isCarbonDioxide = choiceOf(p, 'atmos', 'co2') === 'co2';
  const magnesium = mass / M_MG;
  const gas = volume / VM;
  const burnt = isCarbonDioxide ? Math.min(magnesium, 2 * gas) : magnesium;
  return {
    mass,
    volume,
    isCarbonDioxide,
    magnesium,
    gas,
    isDry: choiceOf(p, 'dry', 'dry') === 'dry',
    /** the gas runs out first */
    lacksGas: burnt < magnesium,
    oxide: burnt * M_MGO * (isCarbonDioxide ? 1 : 0.94),
    carbon: isCarbonDioxide ? (burnt / 2) * M_C : 0,
  };
}
