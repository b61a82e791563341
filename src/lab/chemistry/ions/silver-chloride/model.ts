/**
 * Silver nitrate dropped into a solution of chloride, or of carbonate as the interference.
 *   Ag⁺ + Cl⁻ = AgCl↓        2Ag⁺ + CO₃²⁻ = Ag₂CO₃↓, which acid dissolves
 * What is in short supply fixes the amount of precipitate; the excess of Ag⁺ spreads over the whole volume.
 * Amounts in mmol, volumes in mL, masses in mg. What stays dissolved beside a precipitate counts as nothing.
 */
import { clamp } from '../../../numbers';
import { numberOf } from '../../conditions';
import type { Conditions } from '../../lesson';
import { MOLAR_MASS } from '../../molar';
import { DROP, leftOver } from '../../solutions';
import { COMPLETE, lackingOf } from '../lacking';

export function silverModel(p: Conditions) {
  const isChloride = p.sample !== 'carbonate';
  const acidDrops = Math.round(numberOf(p, 'hno3', 0));
  const silverVolume = Math.round(numberOf(p, 'dropsAg', 2)) * DROP;
  const sampleVolume = numberOf(p, 'vSample', 5);
  const volume = sampleVolume + silverVolume;
  const [cSilver, cSample] = [numberOf(p, 'cAgNO3', 0.1), numberOf(p, 'cSample', 0.5)];
  const [nAg, nX] = [cSilver * silverVolume, cSample * sampleVolume];
  /** Ag⁺ in one formula unit of the precipitate */
  const perUnit = isChloride ? 1 : 2;
  const nPre = Math.min(nAg / perUnit, nX);
  const mPre = nPre * (isChloride ? MOLAR_MASS.AgCl : MOLAR_MASS.Ag2CO3);
  const hasSolid = nPre > 0;
  const isAcidified = acidDrops > 0;
  const dissolved = !isChloride && isAcidified && hasSolid;
  const mLeft = dissolved ? 0 : mPre;
  /** % of the Ag⁺ added */
  const complete = nAg > 0 ? clamp(((perUnit * nPre) / nAg) * 100, 0, 100) : 0;
  return {
    isChloride,
    acidDrops,
    isAcidified,
    volume,
    nAg,
    nX,
    perUnit,
    lacking: lackingOf(nAg, perUnit * nX),
    nPre,
    mPre,
    hasSolid,
    /** too little for flocks that settle */
    isCloudy: mPre < 5,
    mLeft,
    dissolved,
    /** mol/L */
    cAgLeft: leftOver(nAg, perUnit * nPre, volume),
    complete,
    isComplete: complete >= COMPLETE,
    /** on a scale of its own */
    turbidity: clamp(2.4 * Math.sqrt(mLeft), 0, 100),
    isConcentrated: cSilver >= 0.15 || cSample >= 0.8,
  };
}

export type SilverModel = ReturnType<typeof silverModel>;
