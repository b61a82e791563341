/** An arrow put to a formula's card stays at its right edge. */
import { clamp } from '../../kit/numbers';
import { isFormula } from '../bodies/kinds';
import { change } from '../change';
import { isHeld, nearest } from '../geometry';
import { placeLetter, showRing } from '../glyphs/glyph';
import type { Arrow, Body, CardBox, Glyph, Point, World } from '../world';
import { isArrow } from './ray';

const GAP = 2;
const SNAP = 70;

const cardOf = (body: Body): CardBox =>
  body.card ?? {
    left: body.x - body.hw * body.scale,
    right: body.x + body.hw * body.scale,
    top: body.y - body.hh * body.scale,
    bottom: body.y + body.hh * body.scale,
    cy: body.y,
  };

export function arrowFindHost(world: World, { wx, wy }: Glyph): Body | undefined {
  const away = (body: Body) => {
    const { left, right, top, bottom } = cardOf(body);
    return Math.hypot(wx - clamp(wx, left, right), wy - clamp(wy, top, bottom));
  };
  const hosts = world.bodies.filter(isFormula);
  return nearest(hosts, away, SNAP + 1e-6);
}

/** Right of the card, or on its end where the stage ends. */
function snapPos({ width }: World, body: Body, arrow: Glyph): Point {
  const { right, cy } = cardOf(body);
  return { x: Math.min(right + GAP, width - arrow.w) + arrow.w / 2, y: cy };
}

export function arrowAttach(world: World, arrow: Arrow, host: Body): void {
  const at = snapPos(world, host, arrow);
  arrow.ray.host = host;
  change(arrow, { turn: 0, wx: at.x, wy: at.y, vx: 0, vy: 0 });
  placeLetter(arrow);
  showRing(world, at);
}

export function arrowDetach(arrow: Arrow): void {
  arrow.ray.host = undefined;
}

/** Keeps the arrows on their hosts. */
export function arrowHostSync(world: World): void {
  for (const arrow of world.looseGlyphs.filter(isArrow)) {
    const host = arrow.ray.host;
    if (!host || isHeld(world, arrow)) continue;
    if (!world.bodies.includes(host)) {
      arrowDetach(arrow);
      continue;
    }
    const { x, y } = snapPos(world, host, arrow);
    change(arrow, { wx: x, wy: y, vx: 0, vy: 0 });
  }
}
