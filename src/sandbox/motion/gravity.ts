/** GMm/r² is a well that pulls; two bodies in circular motion pair up as a double star. */
import { clamp } from '../../kit/numbers';
import { count, has, isWell } from '../bodies/letters';
import { change } from '../change';
import { WELL_REACH } from '../constants';
import { distance, nearest } from '../geometry';
import { isHeld } from '../hand';
import type { BinaryOrbit, Body, World } from '../world';
import { within } from './edges';

/** strength of a gravity well */
const WELL_PULL = 52000;

const isStar = (body: Body): boolean =>
  !body.kind && !body.formula && !body.hole && count(body, 'v') >= 2 && has(body, 'r');

/** A double star comes apart: the star that is left goes on along the tangent of its circle. */
export function endPair(keeper: Body, left = keeper): void {
  if (!keeper.pair) return;
  const { partner, turningRate, radius, angle, ownShare, partnerShare } = keeper.pair;
  const speed = turningRate * radius * (left === keeper ? ownShare : -partnerShare);
  change(left, { vx: -speed * Math.sin(angle), vy: speed * Math.cos(angle) });
  partner.pairKeeper = undefined;
  keeper.pair = undefined;
}

function pairUp(body: Body, partner: Body): BinaryOrbit {
  const [m1, m2] = [body.mass, partner.mass];
  const all = m1 + m2;
  const d = distance(body, partner);
  const centreX = (m1 * body.x + m2 * partner.x) / all;
  const centreY = (m1 * body.y + m2 * partner.y) / all;
  partner.pairKeeper = body;
  return {
    partner,
    centreX,
    centreY,
    angle: Math.atan2(body.y - partner.y, body.x - partner.x),
    radius: Math.max(d, 10),
    target: clamp(d, 80, 300),
    ownShare: m2 / all,
    partnerShare: m1 / all,
    turningRate: 1.1 * Math.sqrt(all / Math.max(d, 40)),
  };
}

/** How far a body must move to lie wholly on the stage. */
const inward = (at: number, half: number, length: number): number => within(at, half, length) - at;

function turn(world: World, body: Body, pair: BinaryOrbit, dt: number): void {
  const { partner } = pair;
  pair.radius += (pair.target - pair.radius) * Math.min(1, 0.9 * dt);
  pair.angle += pair.turningRate * dt;
  const [cos, sin] = [Math.cos(pair.angle), Math.sin(pair.angle)];
  const places = () => ({
    x: pair.centreX + pair.radius * pair.ownShare * cos,
    y: pair.centreY + pair.radius * pair.ownShare * sin,
    px: pair.centreX - pair.radius * pair.partnerShare * cos,
    py: pair.centreY - pair.radius * pair.partnerShare * sin,
  });
  const at = places();
  // at an edge the pair slides as a whole and keeps its distance
  pair.centreX += inward(at.px, partner.hw, world.width) || inward(at.x, body.hw, world.width);
  pair.centreY += inward(at.py, partner.hh, world.groundY) || inward(at.y, body.hh, world.groundY);
  const { x, y, px, py } = places();
  const speed = pair.turningRate * pair.radius * pair.partnerShare;
  change(body, { x, y, vx: 0, vy: 0 });
  change(partner, { x: px, y: py, vx: speed * sin, vy: -speed * cos });
}

/** Whether the body circles with a partner in this step. */
function circles(world: World, body: Body, dt: number): boolean {
  if (body.pair && !world.bodies.includes(body.pair.partner)) body.pair = undefined;
  const canPair = (b: Body) => b !== body && isStar(b) && !b.pair && !b.pairKeeper && !isHeld(world, b);
  const partner = body.pair?.partner ?? nearest(world.bodies.filter(canPair), b => distance(b, body));
  if (!partner || distance(partner, body) > WELL_REACH) return false;
  body.pair ??= pairUp(body, partner);
  if (!isHeld(world, partner)) {
    turn(world, body, body.pair, dt);
    return true;
  }
  endPair(body);
  return true;
}

function pull(body: Body, well: Body, d: number, dt: number): void {
  const strength = (WELL_PULL / (d + 80)) * (dt / Math.max(d, 24));
  body.vx += (well.x - body.x) * strength;
  body.vy += (well.y - body.y) * strength;
}

export function stepGravity(world: World, dt: number): void {
  const wells = world.bodies.filter(b => isWell(b) && !b.hole);
  for (const body of [...world.bodies]) {
    if (body.formula || body.kind || body.hole || isWell(body) || isHeld(world, body)) continue;
    if (body.pairKeeper) {
      if (!world.bodies.includes(body.pairKeeper)) body.pairKeeper = undefined;
      continue;
    }
    const well = nearest(wells, w => distance(w, body));
    const d = well ? distance(well, body) : Number.POSITIVE_INFINITY;
    const isBound = well !== undefined && d <= WELL_REACH && !isHeld(world, well);
    if (!isBound && isStar(body) && circles(world, body, dt)) continue;
    endPair(body);
    if (well && d <= WELL_REACH) pull(body, well, d, dt);
  }
}
