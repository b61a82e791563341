/** Under a formula's card every quantity has a pill that shows its value and sets it. */
import { element } from '../kit/element';
import { isNumber } from '../kit/kinds-of-value';
import { clamp } from '../kit/numbers';
import { WARM } from './arrow/drawing';
import { isFormula } from './bodies/kinds';
import { formulaStateOf, setQuantity, unwrittenSide } from './dynamics/state';
import { inTextbookOrder, lettersOf } from './formulas/recognition';
import {
  hasValue,
  isSettable,
  nameOnCard,
  originOf,
  type ParamDef,
  QUANTITIES,
  quantityOf,
  unitOf,
} from './formulas/values';
import { isBusy } from './geometry';
import { noteOf } from './glyphs/symbols';
import type { Body, Glyph, Pill, PillDrag, World } from './world';

/** px of travel for the whole range, and how many clicks cover it */
const TRAVEL = 220;
const CLICKS = 40;
const GAP = 4;
/** px from one row to the next: on phones a pill is 32 px high */
const ROW = 36;

function valueText(v: number | undefined): string {
  if (!isNumber(v)) return '—';
  const size = Math.abs(v);
  if (v === 0) return '0';
  if (size >= 1e5 || size < 0.001) return String(Number(v.toPrecision(3))).replace(/e\+?/, '×10^');
  if (size >= 100) return v.toFixed(0);
  return size >= 10 ? v.toFixed(1) : String(Number(v.toFixed(3)));
}

const shownValue = (body: Body, ch: string): string =>
  valueText(hasValue(body, ch) ? quantityOf(body, ch) * (QUANTITIES[ch]?.one ?? 1) : undefined);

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

function title(body: Body, ch: string): string {
  const { lo, hi, log, one } = QUANTITIES[ch];
  const end = (v: number) => (one ? valueText(v * one) : v);
  const unit = unitOf(body, ch);
  if (!isSettable(body, ch)) return `${noteOf(ch) ?? ch}\n${originOf(body, ch)}${unit && `（${unit}）`}`;
  const range = `${log ? '对数刻度，' : ''}范围 ${end(lo)} ~ ${end(hi)}${unit && ` ${unit}`}`;
  return `${noteOf(ch) ?? ch}\n左右拖动改数值（${range}）；单击走一步`;
}

function makePill(world: World, body: Body, glyph?: Glyph, side?: string): Pill {
  const el = element('div', 'ps-pill');
  const value = element('b');
  value.dataset.unit = unitOf(body, glyph?.ch ?? side ?? '');
  if (glyph) {
    el.title = title(body, glyph.ch);
    el.append(element('i', '', nameOnCard(body, glyph.ch)), value);
  } else el.append(value);
  const pill = { el, value, glyph, side };
  if (glyph && isSettable(body, glyph.ch)) {
    el.append(element('u', '', '⇔'));
    el.addEventListener('pointerdown', event => pillDown(world, body, pill, glyph.ch, event));
  } else el.classList.add('ps-read');
  world.elements.table.append(el);
  return pill;
}

function buildPills(world: World, body: Body): void {
  const state = formulaStateOf(body);
  const seen = new Set<string>();
  const side = body.formula?.text.split(' ')[0];
  if (unwrittenSide(body) !== undefined) body.pills.push(makePill(world, body, undefined, side));
  for (const glyph of inTextbookOrder(body, lettersOf(body))) {
    const def = QUANTITIES[glyph.ch];
    if (!def || seen.has(glyph.ch)) continue;
    seen.add(glyph.ch);
    if (typeof state[glyph.ch] !== 'number') state[glyph.ch] = def.val;
    body.pills.push(makePill(world, body, glyph));
  }
}

function dropPill(body: Body, pill: Pill): void {
  pill.el.remove();
  body.pills = body.pills.filter(p => p !== pill);
}

export function destroyPills(body: Body): void {
  for (const pill of body.pills) dropPill(body, pill);
}

function showTemperature(world: World, body: Body): void {
  const shown = body.pills.find(p => !p.glyph && !p.side);
  const { temp } = body;
  if (temp === undefined || temp <= WARM) {
    if (shown) dropPill(body, shown);
    return;
  }
  const pill = shown ?? makePill(world, body);
  if (!shown) body.pills.push(pill);
  write(pill, `T ${temp.toFixed(1)} °C`);
}

function write({ value }: Pill, text: string): void {
  if (value.textContent !== text) value.textContent = text;
}

const widths = new Map<string, number>();

/** A pill's width, measured once for every pattern of digits: reading it makes the page lay out anew. */
function widthOf({ el, value }: Pill): number {
  const pattern = `${el.textContent.replace(/\d/g, '0')} ${value.dataset.unit}`;
  const known = widths.get(pattern);
  if (known) return known;
  const width = el.offsetWidth;
  if (width) widths.set(pattern, width); // a hidden stage has no sizes yet
  return width;
}

/** The pills in rows that the stage has room for. */
function rowsOf({ width }: World, { pills }: Body): Pill[][] {
  const rows: Pill[][] = [[]];
  let room = width - GAP;
  for (const pill of pills) {
    const step = widthOf(pill) + GAP;
    if (step > room && rows.at(-1)?.length) {
      rows.push([]);
      room = width - GAP;
    }
    rows.at(-1)!.push(pill);
    room -= step;
  }
  return rows;
}

/** px from the middle of a body to its pills, which stand still while the card pops up; a turned body's card hangs lower */
const pillsBelow = ({ y, hh, card }: Body): number => Math.max(2 * hh + 50, (card?.bottom ?? y) + 6 - y);

/** px from the middle of a body to the foot of its pills */
export const footOfPills = (world: World, body: Body): number =>
  pillsBelow(body) + ROW * rowsOf(world, body).length;

/** Rows under the card, moved inwards where the stage ends. */
function placePills(world: World, body: Body): void {
  let y = body.y + pillsBelow(body);
  for (const row of rowsOf(world, body)) {
    const all = row.reduce((sum, pill) => sum + widthOf(pill) + GAP, -GAP);
    let x = clamp(body.x - all / 2, GAP, Math.max(GAP, world.width - all - GAP));
    for (const pill of row) {
      pill.el.style.transform = `translate(${Math.round(x)}px, ${Math.round(y)}px)`;
      x += widthOf(pill) + GAP;
    }
    y += ROW;
  }
}

/** Keeps a body's pills in step with its letters, values and place. */
export function followPills(world: World, body: Body): void {
  if (!isFormula(body)) {
    destroyPills(body);
    return;
  }
  const symbols = new Set(lettersOf(body).map(g => g.ch));
  const isOld = body.pills.some(p => p.glyph && p.glyph.body !== body);
  const isShort = body.pills.filter(p => p.glyph).length < [...symbols].filter(ch => QUANTITIES[ch]).length;
  if (isOld || isShort) {
    destroyPills(body);
    buildPills(world, body);
  }
  for (const pill of body.pills) {
    if (pill === world.pillDrag?.pill) continue; // it shows what the hand sets, which a capacitor only comes to
    if (pill.glyph) write(pill, shownValue(body, pill.glyph.ch));
    if (pill.side) write(pill, `${pill.side} ${valueText(unwrittenSide(body))}`);
  }
  showTemperature(world, body);
  placePills(world, body);
}

function pillDown(world: World, body: Body, pill: Pill, ch: string, event: PointerEvent): void {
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
