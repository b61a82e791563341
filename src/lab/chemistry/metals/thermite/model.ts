/**
 * Thermite: 2Al + Fe2O3 = Al2O3 + 2Fe, at high temperature
 * ratio  n(Al) : n(Fe2O3), 2 when both are used up
 * iron   2 · min(n(Fe2O3), n(Al)/2) · M(Fe), g
 * Charges of 0.5 to 50 g iron oxide. Magnesium alone doesn't light a mixture with a ratio below 1.2.
 */
import { choiceOf, numberWithin } from '../../conditions';
import type { Conditions } from '../../lesson';
import { MOLAR_MASS } from '../../molar';

/** how much aluminium there is, by the proportion of the equation */
type Proportion = 'too-little' | 'right' | 'too-much';

/** what becomes of the charge */
type Course = 'unlit' | 'gone out' | 'fired';

function courseOf(igniter: string, ratio: number): Course {
  if (igniter === 'none') return 'unlit';
  return igniter === 'mg' && ratio < 1.2 ? 'gone out' : 'fired';
}

export function thermiteCharge(p: Conditions) {
  const oxideMass = numberWithin(p, 'fe2o3', 5, 0.5, 50); // g
  const aluminiumMass = numberWithin(p, 'al', 2, 0.05, 50); // g
  const igniter = choiceOf(p, 'igniter', 'kclo3');
  const oxide = oxideMass / MOLAR_MASS.Fe2O3; // mol
  const aluminium = aluminiumMass / MOLAR_MASS.Al; // mol
  const ratio = aluminium / oxide;
  const proportion: Proportion = ratio < 1.6 ? 'too-little' : ratio > 3 ? 'too-much' : 'right';
  const course = courseOf(igniter, ratio);
  return {
    oxideMass,
    aluminiumMass,
    oxide,
    aluminium,
    ratio,
    proportion,
    course,
    isLit: course !== 'unlit',
    hasChlorate: igniter === 'kclo3',
    isWetted: choiceOf(p, 'wet', 'yes') === 'yes',
    reacts: course === 'fired',
    lacksAluminium: ratio < 2,
    iron: 2 * Math.min(oxide, aluminium / 2) * MOLAR_MASS.Fe,
  };
}

export type Charge = ReturnType<typeof thermiteCharge>;
