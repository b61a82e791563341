/**
 * Silver nitrate dropped into a solution of chloride, or of carbonate as the interference.
 *   Ag⁺ + Cl⁻ = AgCl↓        2Ag⁺ + CO₃²⁻ = Ag₂CO₃↓, which acid dissolves
 * What is in short supply fixes the amount of precipitate; the excess of Ag⁺ spreads over the whole volume.
 * Amounts in mmol, volumes in mL, masses in mg. What stays dissolved doesn't count in them.
 */
import { numberOf } from '../../conditions';
import type { Conditions } from '../../lesson';
import { DROP, KSP, leftOver, MOLAR_MASS } from '../../solutions';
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
  const lacking = lackingOf(nAg, perUnit * nX);
  const nPre = Math.min(nAg / perUnit, nX);
  const mPre = nPre * (isChloride ? MOLAR_MASS.AgCl : MOLAR_MASS.Ag2CO3);
  /** as much acid as it takes is added */
  const dissolved = !isChloride && acidDrops > 0;
  const mLeft = dissolved ? 0 : mPre;
  /** % of the Ag⁺ added */
  const complete = ((perUnit * nPre) / nAg) * 100;
  return {
    isChloride,
    acidDrops,
    volume,
    nAg,
    nX,
    perUnit,
    lacking,
    /** of the ion that limits the precipitate */
    nLimit: nAg < perUnit * nX ? nAg : nX,
    nPre,
    mPre,
    /** too little for flocks that settle */
    isCloudy: mPre < 5,
    mLeft,
    dissolved,
    /** mol/L; nothing where Ag₂CO₃ alone decides it */
    cAgLeft: isChloride
      ? leftOver(nAg, nX, volume, KSP.AgCl)
      : lacking === 'anion'
        ? (nAg - 2 * nX) / volume
        : null,
    complete,
    isComplete: complete >= COMPLETE,
    /** on a scale of its own */
    turbidity: 2.4 * Math.sqrt(mLeft),
    isConcentrated: cSilver >= 0.15 || cSample >= 0.8,
  };
}

export type SilverModel = ReturnType<typeof silverModel>;
