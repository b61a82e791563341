/** Taking bodies off the stage. */
import { change } from '../change';
import { endFinale } from '../effects/finale';
import { dropFragment } from '../effects/fragments';
import { burstParticles } from '../effects/particles';
import { stopShake } from '../effects/shake';
import { lettersOf } from '../formulas/recognition';
import { remove } from '../geometry';
import { resetTrashPos } from '../gestures/trash';
import { killLetter, showRing } from '../glyphs/glyph';
import { dockLetter, sortPanel } from '../glyphs/tray';
import { destroyPills } from '../pills';
import { dropStructure } from '../typesetting/structure';
import type { Body, World } from '../world';

/** A removed star lets its partner go with the speed of its own circle. */
function releasePair(world: World, body: Body): void {
  const pair = body.pair;
  if (pair && world.bodies.includes(pair.partner)) {
    const speed = pair.turningRate * pair.radius * pair.partnerShare;
    pair.partner.vx = speed * Math.sin(pair.angle);
    pair.partner.vy = -speed * Math.cos(pair.angle);
  }
  if (pair) pair.partner.pairKeeper = undefined;
  const holder = body.pairKeeper;
  if (holder?.pair && world.bodies.includes(holder)) {
    const speed = holder.pair.turningRate * holder.pair.radius * holder.pair.ownShare;
    holder.vx = -speed * Math.sin(holder.pair.angle);
    holder.vy = speed * Math.cos(holder.pair.angle);
    holder.pair = undefined;
  }
  body.pair = undefined;
  body.pairKeeper = undefined;
}

export function killBody(world: World, body: Body): void {
  remove(world.bodies, body);
  if (world.grab?.held === body) world.grab = undefined;
  destroyPills(body);
  releasePair(world, body);
  body.hole = undefined;
  dropStructure(world, body);
  for (const glyph of new Set([
    ...body.glyphs,
    ...lettersOf(body),
    ...(body.fieldGlyph ? [body.fieldGlyph] : []),
  ])) {
    killLetter(world, glyph);
  }
  change(body, { glyphs: [], members: [], baseGlyph: undefined });
}

/** A black hole or a blast takes a body with a burst. */
export function burstBody(world: World, body: Body, particles: number, speed: number): void {
  burstParticles(world, body, particles, speed);
  showRing(world, body);
  killBody(world, body);
}

/** Gives a body's letters back to the tray. */
export function dockBody(world: World, body: Body): void {
  const letters = lettersOf(body);
  for (const glyph of letters) dockLetter(world, glyph);
  killBody(world, body);
}

function clearEffects(world: World): void {
  for (const fragment of world.fragments.splice(0)) dropFragment(fragment);
  endFinale(world);
  resetTrashPos(world);
  stopShake(world);
}

export function removeAllBodies(world: World): void {
  clearEffects(world);
  for (const body of [...world.bodies]) killBody(world, body);
  for (const glyph of [...world.looseGlyphs]) killLetter(world, glyph);
  world.origin = undefined;
}

/** Returns everything on the stage to the tray. */
export function collectToPanel(world: World): void {
  clearEffects(world);
  for (const body of [...world.bodies]) dockBody(world, body);
  for (const glyph of [...world.looseGlyphs]) dockLetter(world, glyph);
  sortPanel(world);
}
