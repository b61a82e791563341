/**
 * When a black hole has eaten everything, the trash bin comes to it, takes it in and bursts,
 * and the first fifteen symbols fly back to their cells.
 */
import { isHole } from '../bodies/kinds';
import { change, remove } from '../change';
import { HORIZON } from '../constants';
import { distance, middleOf, worldRect } from '../geometry';
import { returnTrash, trashTo } from '../gestures/trash';
import { killLetter, place, showRing } from '../glyphs/glyph';
import { CELL_OF, DRIVING_SYMBOLS } from '../glyphs/symbols';
import { dockedGlyphs, dockLetter, newTrayGlyph, trayColumns } from '../glyphs/tray';
import { isBusy } from '../hand';
import { moveOn, slow } from '../motion/velocity';
import type { Finale, Point, World } from '../world';
import { burstParticles, puff } from './particles';
import { shake } from './shake';

const PULL = 1.05;
const SUCK = 0.55;
const RATTLE = 0.85;
const FLIGHT = 4.5;
const RETURN = 1.1;

/** Begins once a live black hole has nothing left to eat. */
function begin(world: World): void {
  const [hole, ...others] = world.bodies;
  if (!hole || !isHole(hole) || hole.hole.stage !== 1 || isBusy(world)) return;
  if (others.length || world.looseGlyphs.length || world.fragments.length || dockedGlyphs(world).length)
    return;
  const at = { x: hole.x, y: hole.y };
  world.finale = { phase: 'pull', t: 0, hole, from: middleOf(world, world.elements.trash), at, letters: [] };
}

const pointBetween = (a: Point, b: Point, k: number): Point => ({
  x: a.x + (b.x - a.x) * k,
  y: a.y + (b.y - a.y) * k,
});

/** The middle of a symbol's cell in the tray. */
function cellCentre(world: World, ch: string): Point {
  const { panel } = world.elements;
  const style = getComputedStyle(panel);
  const cell = CELL_OF.get(ch)!;
  const size = Number.parseFloat(style.gridTemplateColumns);
  const step = size + Number.parseFloat(style.columnGap);
  const inset = Number.parseFloat(style.paddingLeft) + Number.parseFloat(style.borderLeftWidth);
  const { left, top } = worldRect(world, panel);
  return {
    x: left + inset + (cell % trayColumns()) * step + size / 2,
    y: top + inset + Math.floor(cell / trayColumns()) * step + size / 2,
  };
}

function burstBin(world: World, finale: Finale): void {
  for (const entry of DRIVING_SYMBOLS) {
    const glyph = newTrayGlyph(world, entry);
    const direction = Math.random() * 2 * Math.PI;
    const speed = 240 + 360 * Math.random();
    glyph.el.style.pointerEvents = 'none';
    world.elements.table.append(glyph.el);
    change(glyph, {
      x: finale.at.x,
      y: finale.at.y,
      w: glyph.el.offsetWidth,
      h: glyph.el.offsetHeight,
    });
    change(glyph, { vx: speed * Math.cos(direction), vy: speed * Math.sin(direction) });
    finale.letters.push({ glyph, target: cellCentre(world, entry.ch) });
  }
  burstParticles(world, finale.at, 24, 1.5);
  showRing(world, finale.at);
}

function arrive(world: World, finale: Finale, letter: Finale['letters'][number]): void {
  remove(finale.letters, letter);
  letter.glyph.el.style.pointerEvents = '';
  dockLetter(world, letter.glyph);
}

function fly(world: World, finale: Finale, dt: number): void {
  for (const letter of [...finale.letters]) {
    const { glyph, target } = letter;
    glyph.vx += (target.x - glyph.x) * 24 * dt;
    glyph.vy += (target.y - glyph.y) * 24 * dt;
    slow(glyph, 0.86, 60 * dt);
    moveOn(glyph, dt);
    place(glyph, glyph.x, glyph.y);
    const isThere = distance(glyph, target) < 4;
    if (isThere && Math.hypot(glyph.vx, glyph.vy) < 140) arrive(world, finale, letter);
  }
  trashTo(world, pointBetween(finale.at, finale.from, Math.min(1, finale.t / RETURN)));
}

/** Where the rattling bin stands against its place. */
function rattle(p: number): Point {
  const swings = 2.2 * p;
  const side = Math.floor(swings) % 2 ? -1 : 1;
  const part = swings % 1;
  return {
    x: side * Math.sin(Math.PI * part) * 11 * (1 - p),
    y: 2.4 * (1 - p) * Math.sin(1.7 * Math.PI * part),
  };
}

function next(finale: Finale, ph: Finale['phase']): void {
  finale.phase = ph;
  finale.t = 0;
}

export function stepFinale(world: World, dt: number): void {
  const { finale } = world;
  if (!finale) {
    begin(world);
    return;
  }
  finale.t += dt;
  const { t, hole, at, from } = finale;
  if (finale.phase === 'pull') {
    trashTo(world, pointBetween(from, at, Math.min(1, t / PULL) ** 2));
    if (t >= PULL) next(finale, 'suck');
  } else if (finale.phase === 'suck') {
    hole.hole.r = Math.max(1.5, HORIZON * (1 - Math.min(1, t / SUCK)));
    if (Math.random() < 0.8) puff(world, at);
    if (t < SUCK) return;
    remove(world.bodies, hole);
    burstParticles(world, at, 20, 1.2);
    shake(world, 10, 0.35);
    next(finale, 'shake');
  } else if (finale.phase === 'shake') {
    const { x, y } = rattle(Math.min(1, t / RATTLE));
    trashTo(world, { x: at.x + x, y: at.y + y });
    if (t < RATTLE) return;
    next(finale, 'fly');
    burstBin(world, finale);
  } else {
    fly(world, finale, dt);
    if (!finale.letters.length || t >= FLIGHT) landFinale(world);
  }
}

/** Lets all letters in flight arrive at once. */
export function landFinale(world: World): void {
  const { finale } = world;
  for (const letter of [...(finale?.letters ?? [])]) arrive(world, finale!, letter);
  endFinale(world);
}

/** Stops a finale; letters still in flight are gone. */
export function endFinale(world: World): void {
  for (const { glyph } of world.finale?.letters ?? []) killLetter(world, glyph);
  world.finale = undefined;
  returnTrash(world);
}
