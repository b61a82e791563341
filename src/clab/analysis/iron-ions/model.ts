/**
 * Which iron ions a sample holds, and what four reagents show of them.
 * Colour of the thiocyanate after V mL of sample are made up to 50.00 mL: in proportion to c(Fe3+) there,
 * 0.0004 mol/L and four drops of KSCN reading 100. 0.2 to 5 mL.
 */
import { type Conditions, clamp, isSel, pn, ps } from '../../kit/conditions';

const FLASK = 50; // mL
/** The least concentration that a reagent shows, mol/L. */
const VISIBLE = 0.0001;
const FULL_SCALE = 0.0004; // mol/L

export function ironIons(p: Conditions) {
  const isFerrous = isSel(p, 'sample', 'fe2');
  const oxidised = pn(p, 'oxidation', 0, 0, 1);
  const drops = pn(p, 'kscn', 2, 1, 5);
  const volume = pn(p, 'fvol', 0.5, 0.2, 5);
  const fe3 = isFerrous ? 0.1 * oxidised : 0.02; // mol/L
  const fe2 = isFerrous ? 0.1 * (1 - oxidised) : 0;
  const inFlask = (fe3 * volume) / FLASK;
  return {
    ...{ isFerrous, oxidised, drops, volume, fe2, fe3, inFlask },
    test: ps(p, 'test', 'kscn'),
    hasFe2: fe2 > VISIBLE,
    hasFe3: fe3 > VISIBLE,
    color: clamp((inFlask / FULL_SCALE) * 100 * (0.86 + 0.035 * drops), 0, 100),
  };
}
