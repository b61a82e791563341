/**
 * pH of hydrochloric acid while sodium hydroxide is added, from the balance of charges:
 * c(H+) − c(OH−) = (ca·Va − cb·Vb) / (Va + Vb),  c(H+)·c(OH−) = Kw
 * ca, Va  acid, 0.02 to 0.3 mol/L, 10 to 25 mL;  cb, Vb  base, 0.05 to 0.2 mol/L
 * pKw = 14.00 at 25 ℃, less when it is warmer; 15 to 40 ℃
 */

import { type Conditions, pn, ps } from '../../kit/conditions';
import { waterProduct } from '../../solutions';

interface Indicator {
  name: string;
  range: string;
  /** pH at which a titration with a base is stopped */
  stop: number;
  from: string;
  to: string;
  low: number;
  high: number;
}

const indicator = (
  name: string,
  low: number,
  high: number,
  stop: number,
  from: string,
  to: string,
): Indicator => ({
  ...{ name, low, high, stop, from, to, range: `${low}~${high.toFixed(1)}` },
});

export const INDICATORS: Readonly<Record<string, Indicator>> = {
  phen: indicator('酚酞', 8.2, 10, 8.2, '无色', '浅红色'),
  methyl: indicator('甲基橙', 3.1, 4.4, 4, '红色', '橙色'),
  litmus: indicator('石蕊', 5, 8, 7, '红色', '紫色'),
};

export const pKw = (temp: number): number => -Math.log10(waterProduct(temp + 273.15));

/** From the excess of acid (mol/L; negative for a base). */
export function pHOf(excess: number, pkw: number): number {
  const more = (Math.abs(excess) + Math.sqrt(excess ** 2 + 4 * 10 ** -pkw)) / 2;
  return excess >= 0 ? -Math.log10(more) : pkw + Math.log10(more);
}

export function neutralisation(p: Conditions) {
  const cb = pn(p, 'cb', 0.1, 0.05, 0.2);
  const ca = pn(p, 'ca', 0.1, 0.02, 0.3);
  const va = pn(p, 'va', 20, 10, 25);
  const temp = pn(p, 'temp', 25, 15, 40);
  const chosen = INDICATORS[ps(p, 'indicator', 'phen')] ?? INDICATORS.phen!;
  const pkw = pKw(temp);
  const pH = (vb: number) => pHOf((ca * va - cb * vb) / (va + vb), pkw);
  const equivalence = (ca * va) / cb;
  /** the volume at which the solution has the pH `stop`: the balance solved for Vb */
  const excess = 10 ** -chosen.stop - 10 ** (chosen.stop - pkw);
  const stopped = (va * (ca - excess)) / (cb + excess);
  return {
    ...{ cb, ca, va, temp, pkw, pH, equivalence, stopped, indicator: chosen },
    portion: pn(p, 'step', 0.5, 0.1, 2),
    found: (cb * stopped) / va,
    error: (stopped / equivalence - 1) * 100,
  };
}
