/** A formula body shows one side of its formula in full and the other one faintly. */
import { HALF } from '../constants';
import type { Body } from '../world';
import { lettersOf } from './recognition';
import { FORMULA } from './table';

const FAINT = 0.14;

export function applySideFade(body: Body): void {
  const lead = FORMULA.get(body.eq ?? '')?.lead;
  for (const glyph of lettersOf(body)) {
    const isLeft = glyph.ch === lead;
    const isFull = !lead || (body.paramSide === 1 ? isLeft : !isLeft || lead === HALF);
    glyph.fade = isFull ? undefined : FAINT;
  }
}
