/**
 * Barium chloride with sodium sulfate: Ba²⁺ + SO₄²⁻ = BaSO₄↓
 * What is in short supply fixes the amount of precipitate. A warm bath makes it settle faster.
 * Amounts in mmol, volumes in mL, masses in mg; what stays dissolved doesn't count in them.
 */
import { clamp } from '../../../numbers';
import { ROOM } from '../../../room';
import { keyIn, numberOf } from '../../conditions';
import type { Conditions } from '../../lesson';
import { MOLAR_MASS } from '../../molar';
import { leftOver } from '../../solutions';
import { COMPLETE, lackingOf } from '../lacking';

/** that the precipitate is tried with */
export const ACIDS = { none: '', hcl: '稀盐酸', hno3: '稀硝酸' };

export function bariumModel(p: Conditions) {
  const [vBa, vSO4] = [numberOf(p, 'vBaCl2', 2), numberOf(p, 'vNa2SO4', 5)];
  const nBa = numberOf(p, 'cBaCl2', 0.1) * vBa;
  const nSO4 = numberOf(p, 'cNa2SO4', 0.5) * vSO4;
  const temperature = numberOf(p, 'temp', 25);
  const nPre = Math.min(nBa, nSO4);
  const mPre = nPre * MOLAR_MASS.BaSO4;
  /** % of the Ba²⁺ */
  const complete = nBa > 0 ? (nPre / nBa) * 100 : 0;
  return {
    nBa,
    nSO4,
    lacking: lackingOf(nBa, nSO4),
    nPre,
    mPre,
    hasSolid: nPre > 0,
    volume: vBa + vSO4,
    /** ℃ */
    temperature,
    isWarm: temperature > ROOM,
    /** makes the grains grow and settle */
    isHot: temperature >= 60,
    acid: keyIn(ACIDS, p, 'acid', 'none'),
    /** mol/L */
    cBaLeft: leftOver(nBa, nPre, vBa + vSO4),
    complete,
    isComplete: complete >= COMPLETE,
    /** s until the upper liquid is clear, 150 at 20 ℃ and never below 6 */
    settling: Math.max(6, 150 * Math.exp(-0.055 * (temperature - 20))),
    /** on a scale of its own */
    turbidity: clamp(2.2 * Math.sqrt(mPre) * (1 + 26 / (temperature + 26)), 0, 100),
  };
}

export type BariumModel = ReturnType<typeof bariumModel>;
