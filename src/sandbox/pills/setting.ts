/** A hand sets a quantity at its pill: by a drag to the side, or step by step with clicks. */
import { clamp } from '../../kit/numbers';
import { setQuantity } from '../dynamics/state';
import { type ParamDef, QUANTITIES, quantityOf } from '../formulas/values';
import { isBusy } from '../hand';
import type { Body, Pill, PillDrag, World } from '../world';
import { shownValue, write } from './text';

/** px of travel for the whole range, and how many clicks cover it */
const TRAVEL = 220;
const CLICKS = 40;

function positionOf(v: number, { lo, hi }: ParamDef): number {
  return clamp(Math.log(clamp(v, lo, hi) / lo) / Math.log(hi / lo), 0, 1);
}

function valueAt(f: number, { lo, hi }: ParamDef): number {
  return clamp(Number((lo * (hi / lo) ** clamp(f, 0, 1)).toPrecision(3)), lo, hi);
}

const toStep = (v: number, { step }: ParamDef): number => Number((Math.round(v / step) * step).toFixed(6));

/** The value after the pointer has moved by so many pixels. */
function dragged(start: number, px: number, def: ParamDef): number {
  if (def.log) return valueAt(positionOf(start, def) + px / TRAVEL, def);
  return toStep(clamp(start + (px * (def.hi - def.lo)) / TRAVEL, def.lo, def.hi), def);
}

/** The value after a click; past the end it starts over. */
function clicked(start: number, def: ParamDef): number {
  if (def.log) {
    const next = positionOf(start, def) + 1 / CLICKS;
    return next > 1 ? def.lo : valueAt(next, def);
  }
  const next = start + (def.hi - def.lo) / CLICKS;
  return next > def.hi ? def.lo : toStep(next, def);
}

export function pillDown(world: World, body: Body, pill: Pill, ch: string, event: PointerEvent): void {
  if (isBusy(world)) return; // another finger holds something
  event.preventDefault();
  event.stopPropagation();
  pill.el.classList.add('on');
  const startVal = quantityOf(body, ch);
  world.pillDrag = { pill, body, ch, startX: event.clientX, startVal, moved: false };
}

function setValue({ pill, body, ch }: PillDrag, value: number): void {
  setQuantity(body, ch, value);
  write(pill, shownValue(body, ch));
}

export function pillMove(drag: PillDrag, clientX: number): void {
  const px = clientX - drag.startX;
  drag.moved ||= Math.abs(px) > 2;
  if (drag.moved) setValue(drag, dragged(drag.startVal, px, QUANTITIES[drag.ch]));
}

/** Ends a drag; a press without a move is a click. */
export function pillUp(world: World, isCancelled = false): void {
  const drag = world.pillDrag;
  if (!drag) return;
  if (!drag.moved && !isCancelled) setValue(drag, clicked(drag.startVal, QUANTITIES[drag.ch]));
  drag.pill.el.classList.remove('on');
  world.pillDrag = undefined;
}
