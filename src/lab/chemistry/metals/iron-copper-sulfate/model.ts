/**
 * Iron in copper sulfate solution: Fe + CuSO4 = FeSO4 + Cu
 * rate    c · 1.9^((T − 25)/10) · area   relative to a nail in a solution of 1 mol/L at 25 ℃
 * extent  rate · t / 26                  the share of the copper ions replaced after t minutes
 * c 0.01 to 5 mol/L, T 0 to 100 ℃, area 1 for a nail, 3.4 for thin wire, 12 for powder: estimates that
 * give the right order of speed.
 */
import { clamp } from '../../../numbers';
import { isRoom, ROOM } from '../../../room';
import { keyIn, numberWithin } from '../../conditions';
import type { Conditions } from '../../lesson';

const FORMS = {
  powder: { word: '铁粉', area: 12 },
  wire: { word: '细铁丝', area: 3.4 },
  nail: { word: '铁钉', area: 1 },
};

/** of the solution, by how much of the copper is replaced */
type Colour = 'blue' | 'fading' | 'green';

export function ironInCopperSulfate(p: Conditions) {
  const conc = numberWithin(p, 'conc', 0.5, 0.01, 5); // mol/L
  const temp = numberWithin(p, 'temp', 25, 0, 100); // ℃
  const time = numberWithin(p, 'time', 5, 0.2, 600); // min
  const form = keyIn(FORMS, p, 'form', 'nail');
  const { word, area } = FORMS[form];
  const rate = conc * 1.9 ** ((temp - 25) / 10) * area;
  const extent = clamp((rate * time) / 26, 0.001, 1);
  const colour: Colour = extent < 0.12 ? 'blue' : extent < 0.45 ? 'fading' : 'green';
  return {
    conc,
    temp,
    time,
    form,
    word,
    extent,
    colour,
    isAtRoom: isRoom(temp),
    isWarm: temp > ROOM,
    isHot: temp >= 45,
    isConcentrated: conc >= 0.8,
  };
}
