/**
 * Silver chloride turned into a less soluble silver salt.
 *   AgCl + X⁻ ⇌ AgX + Cl⁻ (X = I, Br)        2AgCl + S²⁻ ⇌ Ag₂S + 2Cl⁻
 * While AgCl is left, it sets c(Ag⁺) = Ksp(AgCl)/c(Cl⁻); afterwards the new salt does, beside the excess of its anion.
 * Simplified: Cl⁻ in excess plays no part, and c(Cl⁻) is that of the AgCl. Ag⁺ in excess takes the precipitant first.
 * Amounts in mmol, volumes in mL, concentrations in mol/L.
 */
import { keyIn, numberOf } from '../../conditions';
import type { Conditions } from '../../lesson';
import { DROP, KSP, ROUNDING } from '../../solutions';
import { COMPLETE } from '../lacking';

/** mL */
const CHLORIDE_VOLUME = 2;

/** `atoms` of silver in one unit of the salt */
export const PRECIPITANTS = {
  ki: { ion: 'I⁻', salt: 'AgI', ksp: KSP.AgI, atoms: 1 },
  kbr: { ion: 'Br⁻', salt: 'AgBr', ksp: KSP.AgBr, atoms: 1 },
  na2s: { ion: 'S²⁻', salt: 'Ag₂S', ksp: KSP.Ag2S, atoms: 2 },
} as const;

export type Precipitant = keyof typeof PRECIPITANTS;

/** c(Ag⁺) beside the new salt alone and an excess of its anion, also where there is none. */
function silverBeside(excess: number, ksp: number, atoms: number): number {
  if (atoms === 2) return excess > 0 ? Math.sqrt(ksp / excess) : Math.cbrt(2 * ksp);
  return (2 * ksp) / (excess + Math.sqrt(excess ** 2 + 4 * ksp));
}

export function conversionModel(p: Conditions) {
  const precipitant = keyIn(PRECIPITANTS, p, 'anion', 'ki');
  const { ksp, atoms } = PRECIPITANTS[precipitant];
  const silverVolume = Math.round(numberOf(p, 'dropsAg', 2)) * DROP;
  const addedVolume = Math.round(numberOf(p, 'dropsAnion', 4)) * DROP;
  const volume = CHLORIDE_VOLUME + silverVolume + addedVolume;
  const nSilver = numberOf(p, 'cAgNO3', 0.1) * silverVolume;
  const nChloride = numberOf(p, 'cNaCl', 0.1) * CHLORIDE_VOLUME;
  const nX = numberOf(p, 'cAnion', 0.1) * addedVolume;
  const nAgCl = Math.min(nSilver, nChloride);
  /** units of the new salt that all AgCl makes, and that Ag⁺ makes which found no Cl⁻ */
  const most = nAgCl / atoms;
  const direct = Math.min(nX, Math.max(0, nSilver - nChloride) / atoms);
  const freeSilver = nSilver - nChloride - direct * atoms;
  const isBesideSilver = freeSilver > ROUNDING;
  const surplus = nX - most - direct;
  const excess = Math.abs(surplus) > ROUNDING ? surplus / volume : 0;
  const nConverted = Math.min(nX - direct, most);
  const chloride = nAgCl / volume;
  const cAg = isBesideSilver
    ? freeSilver / volume
    : excess < 0
      ? KSP.AgCl / chloride
      : silverBeside(excess, ksp, atoms);
  const cCl = isBesideSilver ? KSP.AgCl / cAg : chloride;
  const cX = ksp / cAg ** atoms;
  /** % of the AgCl */
  const converted = (nConverted / most) * 100;
  /** of the solid, that has the new salt's colour */
  const recoloured = (nConverted + direct) / (most + direct);
  return {
    precipitant,
    volume,
    nAgCl,
    nX,
    /** in units of the new salt */
    nConverted,
    ksp,
    cAg,
    cCl,
    cX,
    converted,
    isComplete: converted >= COMPLETE,
    recoloured,
    isRecoloured: recoloured > 0.95,
    /** enough to call the solid by the new salt's name */
    isMostlyNew: recoloured > 0.9,
    /** free Ag⁺ has taken all of the precipitant */
    isBesideSilver,
    lgX: Math.log10(cX),
    lgAg: Math.log10(cAg),
    ratio: KSP.AgCl / ksp,
  };
}

export type ConversionModel = ReturnType<typeof conversionModel>;
