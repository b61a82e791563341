/**
 * A precipitate weighed to find an anion, and what would fall with it after a wrong preparation if the sample also
 * held CO3(2-) and SO3(2-), 12 % each of the anion's concentration.
 * 0.01 to 0.5 mol/L, 1 to 10 mL; masses in mg. Enough acid is added to leave 0.5 mmol of H+ in 1.5 mL more.
 */
import { keyIn, numberOf } from '../../conditions';
import type { Conditions } from '../../lesson';

export type AnionKey = 'so4' | 'cl' | 'co3';
export type AcidKey = 'hcl' | 'hno3' | 'none';

const OTHERS = 0.12;
/** g/mol */
const M = {
  BaSO4: 233.39,
  BaCO3: 197.34,
  BaSO3: 217.39,
  AgCl: 143.32,
  Ag2CO3: 275.75,
  Ag2SO3: 295.8,
  CaCO3: 100.09,
};

/** What would wrongly fall too, in mg for each mmol of the anion. */
const FALSE_MASS: Readonly<Record<AnionKey, Readonly<Record<AcidKey, number>>>> = {
  // nitric acid turns SO3(2-) into SO4(2-)
  so4: { hcl: 0, hno3: OTHERS * M.BaSO4, none: OTHERS * (M.BaCO3 + M.BaSO3) },
  cl: { hcl: 0, hno3: 0, none: OTHERS * (M.Ag2CO3 + M.Ag2SO3) },
  co3: { hcl: 0, hno3: 0, none: 0 },
};
const TRUE_MASS = { so4: M.BaSO4, cl: M.AgCl, co3: M.CaCO3 };
/** chloride that comes with hydrochloric acid, mmol */
const ADDED_CHLORIDE = 0.5;

export function anionModel(p: Conditions) {
  const anion = keyIn(FALSE_MASS, p, 'anion', 'so4');
  const acid = keyIn(FALSE_MASS[anion], p, 'acid', 'hcl');
  const conc = numberOf(p, 'conc', 0.1);
  const volume = numberOf(p, 'vol', 2);
  const amount = conc * volume; // mmol
  const fromAcid = anion === 'cl' && acid === 'hcl' ? ADDED_CHLORIDE * M.AgCl : 0;
  const hasAcid = acid !== 'none';
  const isGas = anion === 'co3';
  const falls = !isGas || hasAcid;
  return {
    anion,
    acid,
    conc,
    volume,
    amount,
    hasAcid,
    isGas,
    /** a precipitate in the second vessel */
    falls,
    mass: falls ? amount * TRUE_MASS[anion] : 0,
    falseMass: amount * FALSE_MASS[anion][acid] + fromAcid,
    pH: hasAcid ? -Math.log10(0.5 / (volume + 1.5)) : null,
  };
}

export type AnionModel = ReturnType<typeof anionModel>;
