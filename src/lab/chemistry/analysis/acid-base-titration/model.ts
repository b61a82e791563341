/**
 * pH of hydrochloric acid while sodium hydroxide is added, from the balance of charges:
 * c(H+) − c(OH−) = (ca·Va − cb·Vb) / (Va + Vb),  c(H+)·c(OH−) = Kw
 * ca, Va  acid, 0.02 to 0.3 mol/L, 10 to 25 mL;  cb, Vb  base, 0.05 to 0.2 mol/L
 * pKw = 14.00 − 0.0115·(t − 25) − 0.00008·(t − 25)² on this bench; 15 to 40 ℃
 */
import { rounded } from '../../../numbers';
import { keyIn, numberWithin } from '../../conditions';
import type { Conditions } from '../../lesson';

interface Indicator {
  name: string;
  /** pH between which its colour changes, and the colours on both sides */
  low: number;
  high: number;
  from: string;
  to: string;
  /** the change is seen so plainly that it shows the end */
  isSharp: boolean;
}

/** of an indicator: below, within or above its range */
export type Side = 'below' | 'within' | 'above';

const INDICATORS = {
  phen: {
    name: '酚酞',
    low: 8.2,
    high: 10,
    from: '无色',
    to: '浅红色（粉红）',
    isSharp: true,
  },
  methyl: {
    name: '甲基橙',
    low: 3.1,
    high: 4.4,
    from: '红色',
    to: '橙色→黄色',
    isSharp: true,
  },
  litmus: {
    name: '石蕊',
    low: 5,
    high: 8,
    from: '红色',
    to: '紫色',
    isSharp: false,
  },
} satisfies Record<string, Indicator>;
export type IndicatorKey = keyof typeof INDICATORS;

/** mL */
export const HALF_DROP = 0.02;
/** however large the portions: further off, half a drop changes nothing, mL */
const NEAR = 0.6;
/** from one point of the curve to the next when the indicator's change is read off it, mL */
const PITCH = 0.002;

/** From the excess of acid (mol/L; negative for a base). */
function pHOf(excess: number, pkw: number): number {
  const more = (Math.abs(excess) + Math.sqrt(excess ** 2 + 4 * 10 ** -pkw)) / 2;
  return excess >= 0 ? -Math.log10(more) : pkw + Math.log10(more);
}

/** A change of these begins another titration. */
export const SOLUTIONS = ['ca', 'va', 'cb'];

export function neutralisation(p: Conditions) {
  const cb = numberWithin(p, 'cb', 0.1, 0.05, 0.2);
  const ca = numberWithin(p, 'ca', 0.1, 0.02, 0.3);
  const va = numberWithin(p, 'va', 20, 10, 25);
  const temp = numberWithin(p, 'temp', 25, 15, 40);
  const key = keyIn(INDICATORS, p, 'indicator', 'phen');
  const indicator: Indicator = INDICATORS[key];
  const pkw = 14 - 0.0115 * (temp - 25) - 0.00008 * (temp - 25) ** 2;
  const pH = (vb: number) => pHOf((ca * va - cb * vb) / (va + vb), pkw);
  /** mL, without the division's own error: a burette reading can be exactly this */
  const equivalence = rounded((ca * va) / cb, 9);
  /** the balance solved for Vb where the indicator begins to change: between these two points of the curve */
  const excess = 10 ** -indicator.low - 10 ** (indicator.low - pkw);
  const next = PITCH * Math.ceil((va * (ca - excess)) / (cb + excess) / PITCH);
  const [before, after] = [pH(next - PITCH), pH(next)];
  const stopped = next - (PITCH * (after - indicator.low)) / (after - before);
  const portion = numberWithin(p, 'step', 0.5, 0.1, 2);
  const sideOf = (value: number): Side =>
    value < indicator.low ? 'below' : value <= indicator.high ? 'within' : 'above';
  /** what the flask holds after so many mL of base */
  const at = (vb: number) => {
    const now = pH(vb);
    const surplus = Math.max(0, (cb * (vb - equivalence)) / (va + vb));
    return {
      pH: now,
      side: sideOf(now),
      isNearEnd: Math.abs(vb - equivalence) < Math.min(1.2 * portion, NEAR),
      hasAcid: vb < equivalence,
      /** the portion before this one has brought the end already */
      isPast: vb >= stopped + portion,
      /** base that is left over, mol/L */
      surplus,
      isBasic: surplus > 1e-6,
    };
  };
  const jump = [pH(equivalence - HALF_DROP), pH(equivalence + HALF_DROP)] as const;
  return {
    cb,
    ca,
    va,
    temp,
    pkw,
    pH,
    sideOf,
    at,
    equivalence,
    stopped,
    key,
    indicator,
    /** pH half a drop before and after the equivalence point */
    jump,
    /** methyl orange changes at the edge of it */
    reachesOrange: jump[0] <= INDICATORS.methyl.high,
    portion,
    found: (cb * stopped) / va,
    error: (stopped / equivalence - 1) * 100,
  };
}
