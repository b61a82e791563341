/** The tray holds one symbol of each kind, every one in its own cell; taking one out makes a copy. */
import { isNarrow, STACKED } from '../../kit/narrow-screen';
import { change, remove } from '../change';
import { TRAY_SIZE } from '../constants';
import type { Glyph, World } from '../world';
import { killLetter, toTray, unbind, unmeasuredGlyph } from './glyph';
import { CELL_OF, type PaletteEntry, SYMBOLS } from './symbols';

const PHONE_ON_ITS_SIDE = `${STACKED} and (max-height: 500px)`;
const POP_IN = 240;

/** As many as the style sheet gives the grid. */
export function trayColumns(): number {
  if (window.matchMedia?.(PHONE_ON_ITS_SIDE).matches) return 16;
  return isNarrow() ? 8 : 9;
}

function putIntoCell({ el, ch }: Glyph, columns: number): void {
  const cell = CELL_OF.get(ch) ?? 0;
  el.style.gridArea = `${Math.floor(cell / columns) + 1} / ${(cell % columns) + 1}`;
}

export const dockedGlyphs = (world: World): Glyph[] =>
  [...world.tray.values()].filter(g => g.state === 'dock');

/** Pins every symbol to its cell; an empty cell never moves the others. */
export function sortTray(world: World): void {
  const columns = trayColumns();
  for (const glyph of dockedGlyphs(world)) putIntoCell(glyph, columns);
}

/** A symbol for the tray, with its explanation. */
export function newTrayGlyph(world: World, { k, ch, note }: PaletteEntry): Glyph {
  const glyph = unmeasuredGlyph(world, ch, TRAY_SIZE);
  glyph.el.title = `${ch} — ${note}`;
  world.tray.set(k, glyph);
  return glyph;
}

/** Puts a symbol back into its empty cell; where the cell is taken, or a script's letter has none, the symbol vanishes. */
export function dockLetter(world: World, glyph: Glyph): void {
  unbind(glyph);
  remove(world.looseGlyphs, glyph);
  const entry = SYMBOLS[CELL_OF.get(glyph.ch) ?? -1];
  const twin = world.tray.get(entry?.k);
  if (!entry || (twin !== glyph && twin?.state === 'dock')) {
    killLetter(world, glyph);
    return;
  }
  world.tray.set(entry.k, glyph);
  change(glyph, {
    state: 'dock',
    turn: 0,
    fade: undefined,
    temp: undefined,
    ray: undefined,
    struck: {},
  });
  glyph.el.title = `${glyph.ch} — ${entry.note}`;
  toTray(world, glyph);
  putIntoCell(glyph, trayColumns());
  glyph.el.classList.add('ps-dockin');
  setTimeout(() => glyph.el.classList.remove('ps-dockin'), POP_IN);
}

/** A full tray of fresh symbols. */
export function refillTray(world: World): void {
  for (const glyph of [...world.glyphOf.values()]) if (glyph.state === 'dock') killLetter(world, glyph);
  world.tray.clear();
  const made = SYMBOLS.map(entry => newTrayGlyph(world, entry));
  for (const glyph of made) {
    glyph.state = 'dock';
    toTray(world, glyph);
  }
  sortTray(world);
}

export function paletteList(world: World) {
  return SYMBOLS.map(({ k, ch, group, note }) => {
    const glyph = world.tray.get(k);
    return { ch, key: k, group, note, docked: glyph?.state === 'dock' };
  });
}
