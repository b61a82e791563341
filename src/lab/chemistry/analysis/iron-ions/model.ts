/**
 * Which iron ions a sample holds, and what four reagents show of them.
 * Colour of the thiocyanate after V mL of sample are made up to 50.00 mL: in proportion to c(Fe3+) there,
 * 0.0004 mol/L and four drops of KSCN reading 100. 0.2 to 5 mL.
 */
import { clamp } from '../../../numbers';
import { keyIn, numberWithin } from '../../conditions';
import type { Conditions } from '../../lesson';

const FLASK = 50; // mL
const FULL_SCALE = 0.0004; // mol/L
/** whether each test brings thiocyanate, which iron(III) turns red */
const HAS_THIOCYANATE = { kscn: true, naoh: false, ferri: false, chlorine: true };
/** from which an ion shows, mol/L; a sample always shows one of them */
const VISIBLE = { fe2: 0.02, fe3: 0.004 };

export function ironModel(p: Conditions) {
  const isFerrous = p.sample === 'fe2';
  const oxidised = numberWithin(p, 'oxidation', 0, 0, 1);
  const drops = numberWithin(p, 'kscn', 2, 1, 5);
  const volume = numberWithin(p, 'fvol', 1, 0.2, 5);
  const fe3 = isFerrous ? 0.1 * oxidised : 0.02; // mol/L
  const fe2 = isFerrous ? 0.1 * (1 - oxidised) : 0;
  const inFlask = (fe3 * volume) / FLASK;
  const hasFe3 = fe3 > VISIBLE.fe3;
  const test = keyIn(HAS_THIOCYANATE, p, 'test', 'kscn');
  const color = clamp((inFlask / FULL_SCALE) * 100 * (0.86 + 0.035 * drops), 0, 100);
  return {
    isFerrous,
    oxidised,
    drops,
    volume,
    inFlask,
    test,
    hasFe2: fe2 > VISIBLE.fe2,
    hasFe3,
    color,
    /** of the red */
    isDeep: hasFe3 && color > 55 && HAS_THIOCYANATE[test],
    /** until the red has paled a little, s */
    fading: clamp(2.2 + 3.4 * (color / 100) * (1.15 - 0.05 * (drops - 1)), 0.5, 12),
    /** iron(II) sulfate that has stood for long */
    hasYellowed: isFerrous && oxidised > 0.15,
    /** depth of the precipitates with ferricyanide and with sodium hydroxide, 0 to 100 */
    blue: clamp(780 * fe2, 0, 100),
    brown: clamp(560 * fe3 + 260 * fe2 * oxidised, 0, 100),
  };
}

export type IronModel = ReturnType<typeof ironModel>;
