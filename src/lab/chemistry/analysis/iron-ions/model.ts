/**
 * Which iron ions a sample holds, and what four reagents show of them.
 * Colour of the thiocyanate after V mL of sample are made up to 50.00 mL: in proportion to c(Fe3+) there,
 * 0.0004 mol/L and four drops of KSCN reading 100. 0.2 to 5 mL.
 */
import { clamp } from '../../../numbers';
import { choiceOf, numberOf } from '../../conditions';
import type { Conditions } from '../../lesson';

const FLASK = 50; // mL
const FULL_SCALE = 0.0004; // mol/L

export function ironModel(p: Conditions) {
  const isFerrous = choiceOf(p, 'sample', 'fe2') === 'fe2';
  const oxidised = numberOf(p, 'oxidation', 0);
  const drops = numberOf(p, 'kscn', 2);
  const volume = numberOf(p, 'fvol', 0.5);
  const fe3 = isFerrous ? 0.1 * oxidised : 0.02; // mol/L
  const fe2 = isFerrous ? 0.1 * (1 - oxidised) : 0;
  const inFlask = (fe3 * volume) / FLASK;
  return {
    isFerrous,
    oxidised,
    drops,
    volume,
    inFlask,
    test: choiceOf(p, 'test', 'kscn'),
    hasFe2: fe2 > 0,
    hasFe3: fe3 > 0,
    color: clamp((inFlask / FULL_SCALE) * 100 * (0.86 + 0.035 * drops), 0, 100),
    /** depth of the precipitates with ferricyanide and with sodium hydroxide, 0 to 100 */
    blue: clamp(780 * fe2, 0, 100),
    brown: clamp(560 * fe3 + 260 * fe2 * oxidised, 0, 100),
  };
}

export type IronModel = ReturnType<typeof ironModel>;
