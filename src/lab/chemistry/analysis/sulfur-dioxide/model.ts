/**
 * How far sulfur dioxide has changed what it is led into, 0 to 100, on this bench's own scale: it grows
 * with the gas that has passed, 0.02 to 0.5 mol/L for 2 to 40 s. Litmus paper needs moisture.
 */
import { clamp } from '../../../numbers';
import { keyIn, numberWithin } from '../../conditions';
import type { Conditions } from '../../lesson';

/** first ionisation constant of sulfurous acid */
const KA_SULFUROUS = 1.4e-2;
/** mL/min */
const FLOW = 46;

export type Reagent = 'fuchsin' | 'kmno4' | 'litmus' | 'h2s' | 'chlorine' | 'naoh';
export type Extent = 'far' | 'halfway' | 'begun';

/** The degree above which a change has gone far; fuchsin's is shown as a figure, and must come near 100 there. */
const [FAR, COLOURLESS, RED] = [70, 95, 55];

export interface Change {
  /** 0 to 100 */
  degree: number;
  extent: Extent;
  /** of the old colour, 0 to 1: none is left when the change has gone far */
  left: number;
}

const changeOf = (degree: number, far = FAR): Change => ({
  degree,
  extent: degree > far ? 'far' : degree > 25 ? 'halfway' : 'begun',
  left: Math.max(0, 1 - degree / far),
});

export function sulfurDioxideModel(p: Conditions) {
  const conc = numberWithin(p, 'conc', 0.1, 0.02, 0.5);
  const time = numberWithin(p, 'time', 10, 2, 40);
  const humidity = numberWithin(p, 'humid', 60, 0, 100);
  /** of what reacts at once: passing the gas for longer than 8 s adds nothing */
  const reacted = (strength: number) => changeOf(clamp(strength * conc * Math.min(1, time / 8), 0, 100));
  const acidity = (Math.sqrt(KA_SULFUROUS ** 2 + 4 * KA_SULFUROUS * conc) - KA_SULFUROUS) / 2;
  const fade = clamp(100 * (1 - Math.exp(-0.75 * conc * time)), 0, 99.5);
  const litmus = clamp(0.65 * humidity + 90 * conc, 0, 100);
  const redox = reacted(780);
  const changes: Readonly<Record<Reagent, Change>> = {
    fuchsin: changeOf(fade, COLOURLESS),
    kmno4: redox,
    litmus: changeOf(litmus, RED),
    h2s: reacted(900),
    chlorine: redox,
    naoh: changeOf(0.6 * fade),
  };
  return {
    conc,
    time,
    humidity,
    reagent: keyIn(changes, p, 'reagent', 'fuchsin'),
    changes,
    fade,
    /** enough to tell it from a mere paling */
    isBleached: fade > 60,
    litmus,
    absorbed: (1000 * conc * time * FLOW) / 60, // μmol
    /** of a solution with this concentration */
    pH: -Math.log10(acidity),
  };
}

export type SulfurDioxideModel = ReturnType<typeof sulfurDioxideModel>;
