/**
 * How far sulfur dioxide has changed what it is led into, 0 to 100, on this bench's own scale: it grows
 * with the gas that has passed, 0.02 to 0.5 mol/L for 2 to 40 s. Litmus paper needs moisture.
 */
import { type Conditions, clamp, pn, ps } from '../../kit/conditions';

export function sulfurDioxide(p: Conditions) {
  const conc = pn(p, 'conc', 0.1, 0.02, 0.5);
  const time = pn(p, 'time', 10, 2, 40);
  const humidity = pn(p, 'humid', 60, 0, 100);
  const passed = conc * time;
  const share = (rate: number) => 100 * (1 - Math.exp(-rate * passed));
  return {
    ...{ conc, time, humidity },
    reagent: ps(p, 'reagent', 'fuchsin'),
    fade: clamp(share(0.75), 0, 99.5),
    redox: share(1.4),
    sulfur: share(2),
    litmus: clamp(0.65 * humidity + 90 * conc, 0, 100) * (humidity > 10 ? 1 : 0),
  };
}
