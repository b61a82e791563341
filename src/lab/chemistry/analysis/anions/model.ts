/**
 * A precipitate weighed to find an anion, and what would fall with it after a wrong preparation if the sample also
 * held CO3(2-) and SO3(2-), 12 % each; nitric acid turns sulfite into as much sulfate as the sample is tested for.
 * 0.01 to 0.5 mol/L, 1 to 10 mL; masses in mg. Enough acid is added to leave 0.5 mmol of H+ in 1.5 mL more.
 */
import { keyIn, numberWithin } from '../../conditions';
import type { Conditions } from '../../lesson';

export type AnionKey = 'so4' | 'cl' | 'co3';
export type AcidKey = 'hcl' | 'hno3' | 'none';

interface Anion {
  /** molar mass of what is weighed, g/mol */
  M: number;
  /** the acid that removes what looks alike, and brings nothing of the kind */
  right: AcidKey;
  /** the acid that makes the anion itself, or brings it */
  deceiving?: AcidKey;
}

const ANIONS: Readonly<Record<AnionKey, Anion>> = {
  so4: { M: 233.39, right: 'hcl', deceiving: 'hno3' },
  cl: { M: 143.32, right: 'hno3', deceiving: 'hcl' },
  co3: { M: 100.09, right: 'hcl' },
};

/** of the acid that the sample is prepared with */
export type Outcome = 'sound' | 'deceiving' | 'unclear';

/** false precipitate, % of the true one */
const SHARES: Readonly<Record<Outcome, number>> = { sound: 0, deceiving: 100, unclear: 24 };

export function anionModel(p: Conditions) {
  const anion = keyIn(ANIONS, p, 'anion', 'so4');
  const { M, right, deceiving } = ANIONS[anion];
  const acid = keyIn({ hcl: 0, hno3: 0, none: 0 }, p, 'acid', 'hcl');
  const conc = numberWithin(p, 'conc', 0.1, 0.01, 0.5);
  const volume = numberWithin(p, 'vol', 2, 1, 10);
  const amount = conc * volume; // mmol
  const mass = amount * M;
  const outcome: Outcome = acid === right ? 'sound' : acid === deceiving ? 'deceiving' : 'unclear';
  const isGas = anion === 'co3';
  const hasAcid = acid !== 'none';
  return {
    anion,
    acid,
    conc,
    volume,
    amount,
    hasAcid,
    isGas,
    outcome,
    mass,
    falseMass: (mass * SHARES[outcome]) / 100,
    /** a carbonate's test itself takes acid; the other samples are neutral without one */
    pH: hasAcid || isGas ? -Math.log10(0.5 / (volume + 1.5)) : 7,
  };
}

export type AnionModel = ReturnType<typeof anionModel>;
