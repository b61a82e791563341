/**
 * How far sulfur dioxide has changed what it is led into, 0 to 100, on this bench's own scale: it grows
 * with the gas that has passed, 0.02 to 0.5 mol/L for 2 to 40 s. Litmus paper needs moisture.
 */
import { clamp } from '../../../numbers';
import { keyIn, numberOf } from '../../conditions';
import type { Conditions } from '../../lesson';

/** first ionisation constant of sulfurous acid */
const KA_SULFUROUS = 1.4e-2;
/** mL/min */
const FLOW = 46;

export type Reagent = 'fuchsin' | 'kmno4' | 'litmus' | 'h2s' | 'chlorine' | 'naoh';
export type Extent = 'far' | 'halfway' | 'begun';

/** The degree above which a change has gone far; fuchsin's is shown as a figure, and must come near 100 there. */
const [FAR, COLOURLESS] = [70, 95];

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
  const conc = numberOf(p, 'conc', 0.1);
  const time = numberOf(p, 'time', 10);
  const humidity = numberOf(p, 'humid', 60);
  const passed = conc * time;
  const share = (rate: number) => 100 * (1 - Math.exp(-rate * passed));
  const acidity = (Math.sqrt(KA_SULFUROUS ** 2 + 4 * KA_SULFUROUS * conc) - KA_SULFUROUS) / 2;
  const fade = clamp(share(0.75), 0, 99.5);
  /** of the paper, which dries in dry air */
  const litmus = humidity > 10 ? clamp(0.65 * humidity + 90 * conc, 0, 100) : 0;
  const redox = changeOf(share(1.4));
  const changes: Readonly<Record<Reagent, Change>> = {
    fuchsin: changeOf(fade, COLOURLESS),
    kmno4: redox,
    litmus: changeOf(litmus),
    h2s: changeOf(share(2)),
    chlorine: redox,
    naoh: redox,
  };
  const reagent = keyIn(changes, p, 'reagent', 'fuchsin');
  return {
    conc,
    time,
    reagent,
    /** the paper that was chosen has dried, and shows nothing */
    isTooDry: reagent === 'litmus' && changes.litmus.extent === 'begun',
    changes,
    fade,
    litmus,
    absorbed: (passed * FLOW) / 60, // mmol
    /** of a solution with this concentration */
    pH: -Math.log10(acidity),
  };
}

export type SulfurDioxideModel = ReturnType<typeof sulfurDioxideModel>;
