/**
 * How much silver or copper(I) oxide glucose has made; figures for the order of what is seen, no law of rates.
 * concentration × warmth × time, 0 … 2, 1 being a plain result
 * glucose 1 to 20 %, bath 30 to 100 ℃, 1 to 15 min
 */
import { clamp } from '../../../numbers';
import { BOILING } from '../../../room';
import { choiceOf, numberOf } from '../../conditions';
import type { Conditions } from '../../lesson';

/** on the glass: a silver mirror, patches of one, loose silver powder, or only dull yet */
type Silver = 'mirror' | 'patches' | 'powder' | 'dull';
/** of the precipitate: copper(I) oxide, or copper(II) oxide */
type Copper = 'brickRed' | 'black';
/** what a mirror that hasn't formed yet is short of */
type Lack = 'warmth and time' | 'glucose' | 'time';

function silverOf(made: number, bath: number, isPoor: boolean): Silver {
  if (bath > 80) return 'powder';
  if (made < 0.3) return 'dull';
  return isPoor ? 'patches' : 'mirror';
}

const copperOf = (isPoor: boolean): Copper => (isPoor ? 'black' : 'brickRed');

function lackOf(bath: number, conc: number): Lack {
  if (bath < 50) return 'warmth and time';
  return conc < 5 ? 'glucose' : 'time';
}

export function glucoseReducing(p: Conditions) {
  const isSilver = choiceOf(p, 'reagent', 'silver') === 'silver';
  const isPoor = choiceOf(p, 'alkali', 'enough') === 'poor';
  const bath = numberOf(p, 'bath', 60);
  const conc = numberOf(p, 'conc', 10);
  const time = numberOf(p, 'time', 5);
  const warmth = clamp((bath - 25) / 45, 0.1, 1.4);
  const made = clamp(clamp(conc / 10, 0.1, 2) * warmth * (0.5 + 0.5 * clamp(time / 6, 0, 1.6)), 0, 2);
  return {
    isSilver,
    isPoor,
    bath,
    conc,
    time,
    outcome: isSilver ? silverOf(made, bath, isPoor) : copperOf(isPoor),
    made,
    isPlenty: made > 1.1,
    lack: lackOf(bath, conc),
    /** for the copper(II) hydroxide, which is best boiled */
    isCool: bath < 45,
    isBoiling: bath >= BOILING,
    isConcentrated: conc >= 15,
  };
}

export type Tube = ReturnType<typeof glucoseReducing>;
