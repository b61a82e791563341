/**
 * Aluminium in sodium hydroxide solution: 2Al + 2NaOH + 6H2O = 2Na[Al(OH)4] + 3H2↑
 * rate   c · 1.8^((T − 25)/10)            relative to a solution of 1 mol/L at 25 ℃
 * delay  18 s / rate                      until the oxide film is dissolved; none on a polished piece
 * share  (t − delay)/60 s · rate / 2      of the reaction that is done after t seconds
 * c 0.05 to 20 mol/L, T 0 to 100 ℃: estimates that give the right order of speed.
 */
import { clamp } from '../../../numbers';
import { ROOM } from '../../../room';
import { choiceOf, numberWithin } from '../../conditions';
import type { Conditions } from '../../lesson';

/** `little` also while the oxide film is still dissolving */
type Gas = 'little' | 'steady';

export function aluminiumInAlkali(p: Conditions) {
  const conc = numberWithin(p, 'conc', 2, 0.05, 20); // mol/L
  const temp = numberWithin(p, 'temp', 25, 0, 100); // ℃
  const time = numberWithin(p, 'time', 60, 1, 3600); // s
  const isPolished = choiceOf(p, 'surface', 'oxide') === 'polished';
  const rate = conc * 1.8 ** ((temp - 25) / 10);
  const delay = isPolished ? 0 : clamp(18 / Math.max(0.15, rate), 1, 120);
  const share = clamp((((time - delay) / 60) * rate) / 2, 0, 1);
  const gas: Gas = share > 0.02 ? 'steady' : 'little';
  return {
    conc,
    temp,
    time,
    isPolished,
    delay,
    share,
    gas,
    /** the piece is plainly thinner, the tube warm */
    isThinned: share > 0.35,
    /** it foams, and gives enough hydrogen to burn at the tube's mouth */
    isPopping: share > 0.7,
    isWarm: temp > ROOM,
    isHot: temp >= 50,
    isConcentrated: conc >= 4,
  };
}
