/** Under a formula's card every quantity has a pill that shows its value and sets it. */
import { element } from '../../kit/element';
import { WARM } from '../arrow/drawing';
import { isFormula } from '../bodies/kinds';
import { formulaStateOf, unwrittenSide } from '../dynamics/state';
import { inTextbookOrder, lettersOf } from '../formulas/recognition';
import { isSettable, nameOnCard, QUANTITIES, unitOf } from '../formulas/values';
import type { Body, Glyph, Pill, World } from '../world';
import { placePills } from './rows';
import { pillDown } from './setting';
import { shownValue, titleOf, valueText, write } from './text';

function makePill(world: World, body: Body, glyph?: Glyph, side?: string): Pill {
  const el = element('div', 'ps-pill');
  const value = element('b');
  value.dataset.unit = unitOf(body, glyph?.ch ?? side ?? '');
  if (glyph) {
    el.title = titleOf(body, glyph.ch);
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
  const letters = inTextbookOrder(body, lettersOf(body));
  const base = letters.filter(g => g === body.baseGlyph);
  for (const glyph of new Set([...base, ...letters])) {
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
