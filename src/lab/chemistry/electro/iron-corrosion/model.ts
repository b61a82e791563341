/**
 * Electrochemical corrosion of iron that holds carbon, under a film of water.
 *   neutral film   m = 0.0625 mg/h per mg/L of O₂ · t · f(T) · f(NaCl)      2Fe + O₂ + 2H₂O = 2Fe(OH)₂
 *   acidic film    m = 0.85 mg/h · t · f(T) · f(NaCl)                       Fe + 2H⁺ = Fe²⁺ + H₂↑
 *   f(T) = exp(Ea/R · (1/298.15 K − 1/T)), Ea = 50 kJ/mol       f(NaCl) = 1 + 0.32 · w
 * t  time, h (1 to 48)       T  5 to 60 ℃       w  mass fraction of NaCl, % (0 to 5)
 * The rates are those of a small test plate; their ratios show what speeds corrosion up.
 */
import { clamp } from '../../../numbers';
import { numberOf } from '../../conditions';
import type { Conditions } from '../../lesson';
import { atTemperature, kelvin } from '../../temperature';

const ACTIVATION = 50000; // J/mol
/** gas at standard conditions for each mg of iron, mL: 2Fe take one O₂, each Fe gives one H₂ */
const OXYGEN = 0.2005;
const HYDROGEN = 0.401;
/** mg of Fe(OH)₃ from each mg of iron, less the little that comes off */
const RUST = 1.9;

/** mg of iron whose loss is hardly seen where oxygen is scarce */
const HARDLY_SEEN = 3;

/** What the iron comes to: it dissolves in the acid, or rusts as the oxygen lets it. */
export type Course = 'dissolves' | 'rusts' | 'rusts little' | 'hardly changes';

function courseOf(isAcidic: boolean, oxygen: number, loss: number): Course {
  if (isAcidic) return 'dissolves';
  if (oxygen > 1) return 'rusts';
  return loss < HARDLY_SEEN ? 'hardly changes' : 'rusts little';
}

export function corrodedIron(p: Conditions) {
  const isAcidic = p.env === 'acid';
  const oxygen = numberOf(p, 'o2', 8); // mg/L
  const salt = numberOf(p, 'nacl', 0); // %
  const temperature = numberOf(p, 'temp', 25); // ℃
  const hours = numberOf(p, 't', 24);
  const warmth = atTemperature(1, ACTIVATION, kelvin(temperature));
  const pace = isAcidic ? 0.85 : 0.0625 * oxygen;
  const loss = Math.max(0, pace * hours * warmth * (1 + 0.32 * salt)); // mg
  const course = courseOf(isAcidic, oxygen, loss);
  return {
    isAcidic,
    course,
    /** so that it can be seen */
    isCorroding: course !== 'hardly changes',
    oxygen,
    salt,
    isSalty: salt >= 2,
    isWarm: temperature >= 40,
    temperature,
    hours,
    loss,
    rate: loss / Math.max(hours, 0.1), // mg/h
    rust: loss * RUST, // mg, if all of the iron became it
    oxygenUsed: isAcidic ? null : loss * OXYGEN, // mL
    hydrogen: isAcidic ? loss * HYDROGEN : null, // mL
    pH: isAcidic ? 3 : clamp(7 + 0.02 * loss, 7, 9.5),
  };
}
