/** Taking bodies off the stage. */

import { change } from '../change';
import { endFinale } from '../effects/finale';
import { dropFragment } from '../effects/fragments';
import { burstParticles } from '../effects/particles';
import { stopShake } from '../effects/shake';
import { lettersOf } from '../formulas/recognition';
import { remove } from '../geometry';
import { resetTrashPos } from '../gestures/trash';
import { killLetter, ringGo } from '../glyphs/glyph';
import { dockLetter, sortPanel } from '../glyphs/tray';
import { destroyPills } from '../pills';
import { dropStructure } from '../typesetting/structure';
import type { Body, World } from '../world';

/** A removed star lets its partner go with the speed of its own circle. */
function releasePair(world: World, body: Body): void {
  const pair = body.go;
  if (pair && world.bodies.includes(pair.by)) {
    const speed = pair.w * pair.rad * pair.rP;
    pair.by.vx = speed * Math.sin(pair.ang);
    pair.by.vy = -speed * Math.cos(pair.ang);
  }
  if (pair) pair.by.goB = undefined;
  const holder = body.goB;
  if (holder?.go && world.bodies.includes(holder)) {
    const speed = holder.go.w * holder.go.rad * holder.go.rB;
    holder.vx = -speed * Math.sin(holder.go.ang);
    holder.vy = speed * Math.cos(holder.go.ang);
    holder.go = undefined;
  }
  body.go = undefined;
  body.goB = undefined;
}

export function killBody(world: World, body: Body): void {
  remove(world.bodies, body);
  if (world.grab?.obj === body) world.grab = undefined;
  destroyPills(body);
  releasePair(world, body);
  body.bh = undefined;
  dropStructure(world, body);
  for (const glyph of new Set([...body.glyphs, ...lettersOf(body), ...(body.fg ? [body.fg] : [])])) {
    killLetter(world, glyph);
  }
  change(body, { glyphs: [], mem: [], massG: undefined });
}

/** A black hole or a blast takes a body with a burst. */
export function burstBody(world: World, body: Body, particles: number, speed: number): void {
  burstParticles(world, body, particles, speed);
  ringGo(world, body);
  killBody(world, body);
}

/** Gives a body's letters back to the tray. */
export function dockBody(world: World, body: Body): void {
  const letters = lettersOf(body);
  for (const glyph of letters) dockLetter(world, glyph);
  killBody(world, body);
}

function clearEffects(world: World): void {
  for (const fragment of world.formulas.splice(0)) dropFragment(fragment);
  endFinale(world);
  resetTrashPos(world);
  stopShake(world);
}

export function removeAllBodies(world: World): void {
  clearEffects(world);
  for (const body of [...world.bodies]) killBody(world, body);
  for (const glyph of [...world.freeL]) killLetter(world, glyph);
  world.origin = undefined;
}

/** Returns everything on the stage to the tray. */
export function collectToPanel(world: World): void {
  clearEffects(world);
  for (const body of [...world.bodies]) dockBody(world, body);
  for (const glyph of [...world.freeL]) dockLetter(world, glyph);
  sortPanel(world);
}
