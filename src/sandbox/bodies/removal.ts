/** Taking bodies off the stage. */

import { remove } from '../change';
import { endFinale, landFinale } from '../effects/finale';
import { dropFragment } from '../effects/fragments';
import { burstParticles } from '../effects/particles';
import { stopShake } from '../effects/shake';
import { lettersOf } from '../formulas/recognition';
import { returnTrash } from '../gestures/trash';
import { killLetter, showRing } from '../glyphs/glyph';
import { dockLetter, sortTray } from '../glyphs/tray';
import { endPair } from '../motion/gravity';
import { destroyPills } from '../pills/pills';
import type { Body, World } from '../world';
import { clearLetters } from './body';

export function killBody(world: World, body: Body): void {
  remove(world.bodies, body);
  if (world.grab?.held === body) world.grab = undefined;
  destroyPills(body);
  endPair(body, body.pair?.partner);
  if (body.pairKeeper) endPair(body.pairKeeper);
  clearLetters(world, body);
}

/** A black hole or a blast takes a body with a burst. */
export function burstBody(world: World, body: Body, particles: number, speed: number): void {
  burstParticles(world, body, particles, speed);
  showRing(world, body);
  killBody(world, body);
}

/** Gives a body's letters back to the tray. */
export function dockBody(world: World, body: Body): void {
  for (const glyph of lettersOf(body)) dockLetter(world, glyph);
  killBody(world, body);
}

function clearEffects(world: World): void {
  for (const fragment of world.fragments.splice(0)) dropFragment(fragment);
  endFinale(world);
  returnTrash(world);
  stopShake(world);
}

export function removeAllBodies(world: World): void {
  clearEffects(world);
  for (const body of [...world.bodies]) killBody(world, body);
  for (const glyph of [...world.looseGlyphs]) killLetter(world, glyph);
  world.origin = undefined;
}

/** Returns everything on the stage to the tray. */
export function collectToTray(world: World): void {
  landFinale(world);
  clearEffects(world);
  for (const body of [...world.bodies]) dockBody(world, body);
  for (const glyph of [...world.looseGlyphs]) dockLetter(world, glyph);
  sortTray(world);
}
