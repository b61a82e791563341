/**
 * Sodium carbonate and hydrochloric acid, added to each other drop by drop.
 *   acid into carbonate: CO₃²⁻ + H⁺ = HCO₃⁻ first, then HCO₃⁻ + H⁺ = H₂O + CO₂↑
 *   carbonate into acid: CO₃²⁻ + 2H⁺ = H₂O + CO₂↑ from the first drop on
 * Amounts in mmol, volumes in mL.
 */
import { numberOf } from '../../conditions';
import type { Conditions } from '../../lesson';
import { DROP, ROUNDING } from '../../solutions';

/** mL of acid that wait in the tube for the carbonate */
const ACID_IN_TUBE = 5;
/** mL of gas in 1 mmol at 25 ℃ and 101 kPa */
const MOLAR_VOLUME = 24.5;
/** mL of gas that make the liquid foam */
const LIVELY = 0.5;

export type Stage = 'first' | 'second' | 'direct';

export function carbonateModel(p: Conditions) {
  const isIntoAcid = p.order === 'carb2acid';
  const [cAcid, cCarbonate] = [numberOf(p, 'cHCl', 1), numberOf(p, 'cNa2CO3', 0.1)];
  const added = Math.round(numberOf(p, 'drops', 12)) * DROP;
  const inTube = isIntoAcid ? ACID_IN_TUBE : numberOf(p, 'vNa2CO3', 5);
  const nCarbonate = cCarbonate * (isIntoAcid ? added : inTube);
  const nAcid = cAcid * (isIntoAcid ? inTube : added);
  const stage: Stage = isIntoAcid ? 'direct' : nAcid <= nCarbonate + ROUNDING ? 'first' : 'second';
  const nCO2 = {
    first: 0,
    second: Math.min(nCarbonate, nAcid - nCarbonate),
    direct: Math.min(nCarbonate, nAcid / 2),
  }[stage];
  const gasVolume = nCO2 * MOLAR_VOLUME;
  const temperature = numberOf(p, 'temp', 25);
  const isCold = temperature <= 15;
  return {
    isIntoAcid,
    nCarbonate,
    nAcid,
    stage,
    /** carbonate dropped into it never uses it up */
    acidLasts: nAcid >= 2 * nCarbonate - ROUNDING,
    nCO2,
    hasGas: stage !== 'first',
    gasVolume,
    temperature,
    isLively: gasVolume > LIVELY && !isCold,
    /** in a bath: the bubbles come plainly faster */
    isWarm: temperature >= 45,
    isCold,
    volume: inTube + added,
    /** the drop of acid with which all carbonate is hydrogen carbonate: any more makes CO₂ */
    turningDrop: Math.ceil((cCarbonate * inTube) / (cAcid * DROP) - ROUNDING),
    /** how vigorously it bubbles, on a scale of its own */
    vigour: nCO2 * (0.6 + cAcid) * Math.exp(0.035 * (temperature - 25)),
  };
}

export type CarbonateModel = ReturnType<typeof carbonateModel>;
