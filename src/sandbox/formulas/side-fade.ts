/** A formula body shows one side of its formula in full and the other one faintly. */
import type { Body } from '../world';
import { lettersOf } from './recognition';

const FAINT = 0.14;

/** A letter with what belongs to it: F₁ is another force than F. */
const SYMBOL = /.[比压熔能吸₁]?/gu;

/** Where all letters stand on the same side, as in Ep = mgh, there is nothing to tell apart. */
export function applySideFade(body: Body): void {
  const left = new Set(body.formula?.text?.replace(/ =.*/, '').match(SYMBOL));
  const letters = lettersOf(body);
  const isLeft = letters.map(({ ch }) => left.has(ch));
  const hasBoth = isLeft.includes(true) && isLeft.includes(false);
  letters.forEach((glyph, i) => {
    const isShown = !hasBoth || isLeft[i] === (body.shownSide === 1);
    glyph.fade = isShown ? undefined : FAINT;
  });
}
