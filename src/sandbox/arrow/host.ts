/** An arrow put to a formula's card stays right of it, on the line of the letters. */
import { clamp } from '../../kit/numbers';
import { isFormula } from '../bodies/kinds';
import { change } from '../change';
import { nearest } from '../geometry';
import { placeLetter, showRing } from '../glyphs/glyph';
import { isHeld } from '../hand';
import type { Arrow, Body, Box, Glyph, Point, World } from '../world';
import { isArrow } from './ray';

const GAP = 2;
const SNAP = 70;

const cardOf = (body: Body): Box =>
  body.card ?? {
    left: body.x - body.hw * body.scale,
    right: body.x + body.hw * body.scale,
    top: body.y - body.hh * body.scale,
    bottom: body.y + body.hh * body.scale,
  };

export function findHost(world: World, { x, y }: Glyph): Body | undefined {
  const away = (body: Body) => {
    const { left, right, top, bottom } = cardOf(body);
    return Math.hypot(x - clamp(x, left, right), y - clamp(y, top, bottom));
  };
  const hosts = world.bodies.filter(isFormula);
  return nearest(hosts, away, SNAP + 1e-6);
}

/** Right of the card, or on its end where the stage ends: the formula reads on to what it gives out. */
function placeBeside({ width }: World, body: Body, arrow: Glyph): Point {
  return { x: Math.min(cardOf(body).right + GAP, width - arrow.w) + arrow.w / 2, y: body.y };
}

export function attachArrow(world: World, arrow: Arrow, host: Body): void {
  const at = placeBeside(world, host, arrow);
  arrow.ray.host = host;
  change(arrow, { turn: 0, x: at.x, y: at.y, vx: 0, vy: 0 });
  placeLetter(arrow);
  showRing(world, at);
}

export function detachArrow(arrow: Arrow): void {
  arrow.ray.host = undefined;
}

/** Keeps the arrows on their hosts. */
export function followHosts(world: World): void {
  for (const arrow of world.looseGlyphs.filter(isArrow)) {
    const host = arrow.ray.host;
    if (!host || isHeld(world, arrow)) continue;
    if (!world.bodies.includes(host)) {
      detachArrow(arrow);
      continue;
    }
    const { x, y } = placeBeside(world, host, arrow);
    change(arrow, { x, y, vx: 0, vy: 0 });
  }
}
