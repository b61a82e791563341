/**
 * pH of hydrochloric acid while sodium hydroxide is added, from the balance of charges:
 * c(H+) − c(OH−) = (ca·Va − cb·Vb) / (Va + Vb),  c(H+)·c(OH−) = Kw
 * ca, Va  acid, 0.02 to 0.3 mol/L, 10 to 25 mL;  cb, Vb  base, 0.05 to 0.2 mol/L
 * pKw = 14.00 at 25 ℃, less when it is warmer; 15 to 40 ℃
 */
import { rounded } from '../../../numbers';
import { keyIn, numberOf } from '../../conditions';
import type { Conditions } from '../../lesson';
import { waterProduct } from '../../solutions';

interface Indicator {
  name: string;
  /** pH between which its colour changes */
  low: number;
  high: number;
  /** pH at which a titration with a base is stopped, and the colours on both sides of it */
  stop: number;
  from: string;
  to: string;
  /** the change is seen so plainly that it shows the end */
  isSharp: boolean;
}

/** of an indicator: below, within or above its range */
export type Side = 'below' | 'within' | 'above';

const INDICATORS: Readonly<Record<string, Indicator>> = {
  phen: {
    name: '酚酞',
    low: 8.2,
    high: 10,
    stop: 8.2,
    from: '无色',
    to: '浅红色',
    isSharp: true,
  },
  methyl: {
    name: '甲基橙',
    low: 3.1,
    high: 4.4,
    stop: 4,
    from: '红色',
    to: '橙色',
    isSharp: true,
  },
  litmus: {
    name: '石蕊',
    low: 5,
    high: 8,
    stop: 7,
    from: '红色',
    to: '紫色',
    isSharp: false,
  },
};

/** mL */
const HALF_DROP = 0.02;

/** From the excess of acid (mol/L; negative for a base). */
function pHOf(excess: number, pkw: number): number {
  const more = (Math.abs(excess) + Math.sqrt(excess ** 2 + 4 * 10 ** -pkw)) / 2;
  return excess >= 0 ? -Math.log10(more) : pkw + Math.log10(more);
}

export function neutralisation(p: Conditions) {
  const cb = numberOf(p, 'cb', 0.1);
  const ca = numberOf(p, 'ca', 0.1);
  const va = numberOf(p, 'va', 20);
  const temp = numberOf(p, 'temp', 25);
  const indicator = INDICATORS[keyIn(INDICATORS, p, 'indicator', 'phen')];
  const pkw = -Math.log10(waterProduct(temp + 273.15));
  const pH = (vb: number) => pHOf((ca * va - cb * vb) / (va + vb), pkw);
  /** mL, without the division's own error: a burette reading can be exactly this */
  const equivalence = rounded((ca * va) / cb, 9);
  /** the volume at which the solution has the pH `stop`: the balance solved for Vb */
  const excess = 10 ** -indicator.stop - 10 ** (indicator.stop - pkw);
  const stopped = (va * (ca - excess)) / (cb + excess);
  const portion = numberOf(p, 'step', 0.5);
  /** what the flask holds after so many mL of base */
  const at = (vb: number) => {
    const now = pH(vb);
    const side: Side = now < indicator.low ? 'below' : now <= indicator.high ? 'within' : 'above';
    return {
      pH: now,
      left: vb < equivalence ? 'acid' : vb > equivalence ? 'base' : 'nothing',
      side,
      isNearEnd: vb < equivalence && equivalence - vb < 1.2 * portion,
      /** half a drop more turns the indicator */
      isLastDrop: side === 'below' && stopped - vb < HALF_DROP,
      /** methyl orange takes on its colour a little before the titration is stopped */
      isTurning: indicator.isSharp && side === 'within' && vb < stopped,
    } as const;
  };
  return {
    cb,
    ca,
    va,
    temp,
    pkw,
    pH,
    at,
    equivalence,
    stopped,
    indicator,
    /** pH half a drop before and after the equivalence point */
    jump: [pH(equivalence - HALF_DROP), pH(equivalence + HALF_DROP)],
    portion,
    found: (cb * stopped) / va,
    error: (stopped / equivalence - 1) * 100,
  };
}
