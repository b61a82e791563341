/**
 * Silver chloride turned into a less soluble silver salt.
 *   AgCl + X⁻ ⇌ AgX + Cl⁻ (X = I, Br)        2AgCl + S²⁻ ⇌ Ag₂S + 2Cl⁻
 * Every solid that is left saturates the solution: c(Ag⁺)·c(Cl⁻) = Ksp(AgCl), c(Ag⁺)·c(X⁻) = Ksp(AgX).
 * With the balances of silver, chloride and X this fixes all concentrations, also with Ag⁺ or Cl⁻ in excess.
 * Amounts in mmol, volumes in mL, concentrations in mol/L.
 */
import { clamp } from '../../../numbers';
import { keyIn, numberOf } from '../../conditions';
import type { Conditions } from '../../lesson';
import { DROP, KSP } from '../../solutions';
import { COMPLETE } from '../lacking';

/** mL */
const CHLORIDE_VOLUME = 2;

export const PRECIPITANTS = {
  ki: { ion: 'I⁻', salt: 'AgI', ksp: KSP.AgI },
  kbr: { ion: 'Br⁻', salt: 'AgBr', ksp: KSP.AgBr },
  na2s: { ion: 'S²⁻', salt: 'Ag₂S', ksp: KSP.Ag2S },
} as const;

export type Precipitant = keyof typeof PRECIPITANTS;

/** `direct`: free Ag⁺ has taken all of the precipitant; `none`: too little of it for its salt to form */
export type Outcome = 'converted' | 'direct' | 'none';
export type Solid = 'new' | 'mixed' | 'white';

interface Equilibrium {
  cAg: number;
  cCl: number;
  cX: number;
  /** mmol of AgCl that stays solid */
  left: number;
}

/** Positive root of x² + b·x = k, exact also when b is far larger than the root. */
function root(b: number, k: number): number {
  const wide = Math.sqrt(b * b + 4 * k);
  return b > 0 ? (2 * k) / (b + wide) : (wide - b) / 2;
}

/** Silver, chloride and halide in a volume `v`. */
function halideEquilibrium(nAg: number, nCl: number, nX: number, v: number, ksp: number): Equilibrium {
  // too little of the halide for its salt to form beside the chloride
  const chlorideOnly = root((nCl - nAg) / v, KSP.AgCl);
  if (chlorideOnly * nX < ksp * v) {
    const cCl = KSP.AgCl / chlorideOnly;
    return { cAg: chlorideOnly, cCl, cX: nX / v, left: nCl - v * cCl };
  }
  // both solids present: their anions and Ag⁺ balance what isn't bound
  const both = root((nX + nCl - nAg) / v, KSP.AgCl + ksp);
  const left = nCl - (v * KSP.AgCl) / both;
  if (left > 0) return { cAg: both, cCl: KSP.AgCl / both, cX: ksp / both, left };
  const cAg = root((nX - nAg) / v, ksp);
  return { cAg, cCl: nCl / v, cX: ksp / cAg, left: 0 };
}

/** Ag₂S is so little soluble that all sulfide binds silver, or all silver binds sulfide. */
function sulfideEquilibrium(nAg: number, nCl: number, nX: number, v: number): Equilibrium {
  const excess = nX - nAg / 2;
  if (excess < -1e-9) {
    const cAg = root((nCl + 2 * excess) / v, KSP.AgCl);
    const cCl = KSP.AgCl / cAg;
    return { cAg, cCl, cX: KSP.Ag2S / cAg ** 2, left: Math.max(0, nCl - v * cCl) };
  }
  const cAg = excess > 1e-9 ? Math.sqrt((KSP.Ag2S * v) / excess) : Math.cbrt(2 * KSP.Ag2S);
  return { cAg, cCl: nCl / v, cX: KSP.Ag2S / cAg ** 2, left: 0 };
}

export function conversionModel(p: Conditions) {
  const precipitant = keyIn(PRECIPITANTS, p, 'anion', 'ki');
  const { ksp } = PRECIPITANTS[precipitant];
  const silverVolume = Math.round(numberOf(p, 'dropsAg', 2)) * DROP;
  const addedVolume = Math.round(numberOf(p, 'dropsAnion', 4)) * DROP;
  const volume = CHLORIDE_VOLUME + silverVolume + addedVolume;
  const nAg = numberOf(p, 'cAgNO3', 0.1) * silverVolume;
  const nCl = numberOf(p, 'cNaCl', 0.1) * CHLORIDE_VOLUME;
  const nX = numberOf(p, 'cAnion', 0.1) * addedVolume;
  const nAgCl = Math.min(nAg, nCl);
  const { left, ...concentrations } =
    precipitant === 'na2s'
      ? sulfideEquilibrium(nAg, nCl, nX, volume)
      : halideEquilibrium(nAg, nCl, nX, volume, ksp);
  const boundSilver = Math.max(0, nX - volume * concentrations.cX) * (precipitant === 'na2s' ? 2 : 1);
  const dissolved = clamp(nAgCl - left, 0, nAgCl);
  /** what the solution keeps of the AgCl in any case is no conversion */
  const nConverted = dissolved > 1e-4 * nAgCl ? dissolved : 0;
  /** % of the AgCl */
  const converted = (nConverted / nAgCl) * 100;
  const hasFreeSilver = nAg > nCl + 1e-9;
  const outcome: Outcome = nConverted ? 'converted' : hasFreeSilver ? 'direct' : 'none';
  /** share of the new salt in the solid, by its silver: more than was converted when Ag⁺ was in excess */
  const changed = outcome === 'none' ? 0 : boundSilver / (boundSilver + left);
  const solid: Solid = changed > 0.95 ? 'new' : changed ? 'mixed' : 'white';
  return {
    precipitant,
    volume,
    nAgCl,
    nX,
    nConverted,
    outcome,
    ksp,
    ...concentrations,
    converted,
    isComplete: converted >= COMPLETE,
    changed,
    solid,
    hasFreeSilver,
    lgX: Math.log10(concentrations.cX),
    lgAg: Math.log10(concentrations.cAg),
    ratio: KSP.AgCl / ksp,
  };
}

export type ConversionModel = ReturnType<typeof conversionModel>;
