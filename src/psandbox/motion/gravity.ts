/** GMm/r² is a well that pulls; two bodies in circular motion pair up as a double star. */

import { clamp } from '../../kit/numbers';
import { change } from '../change';
import { G_PULL, G_RANGE } from '../constants';
import { distance, isHeld, nearest } from '../geometry';
import type { BinaryOrbit, Body, World } from '../world';

const isStar = (body: Body): boolean => !body.kind && !body.eq && !body.bh && body.vCount >= 2 && body.hasR;

/** Leaves the circle along its tangent. */
function leave(body: Body, { w, rad, ang }: BinaryOrbit, share: number): void {
  body.vx = -w * rad * share * Math.sin(ang);
  body.vy = w * rad * share * Math.cos(ang);
}

function pairUp(body: Body, by: Body): BinaryOrbit {
  const [m1, m2] = [body.mass, by.mass];
  const all = m1 + m2;
  const d = distance(body, by);
  const cmx = (m1 * body.x + m2 * by.x) / all;
  const cmy = (m1 * body.y + m2 * by.y) / all;
  by.goB = body;
  return {
    by,
    cmx,
    cmy,
    ang: Math.atan2(body.y - by.y, body.x - by.x),
    rad: Math.max(d, 10),
    target: clamp(d, 80, 300),
    rB: m2 / all,
    rP: m1 / all,
    w: 1.1 * Math.sqrt(all / Math.max(d, 40)),
  };
}

/** How far a body must move to lie wholly on the stage. */
const inward = (at: number, half: number, end: number): number =>
  at > end - half ? end - half - at : at < half ? half - at : 0;

function turn(world: World, body: Body, pair: BinaryOrbit, dt: number): void {
  const { by } = pair;
  pair.rad += (pair.target - pair.rad) * Math.min(1, 0.9 * dt);
  pair.ang += pair.w * dt;
  const [cos, sin] = [Math.cos(pair.ang), Math.sin(pair.ang)];
  const places = () => ({
    x: pair.cmx + pair.rad * pair.rB * cos,
    y: pair.cmy + pair.rad * pair.rB * sin,
    px: pair.cmx - pair.rad * pair.rP * cos,
    py: pair.cmy - pair.rad * pair.rP * sin,
  });
  const at = places();
  // at an edge the pair slides as a whole and keeps its distance
  pair.cmx += inward(at.px, by.hw, world.W) || inward(at.x, body.hw, world.W);
  pair.cmy += inward(at.py, by.hh, world.groundY) || inward(at.y, body.hh, world.groundY);
  const { x, y, px, py } = places();
  const speed = pair.w * pair.rad * pair.rP;
  change(body, { x, y, vx: 0, vy: 0 });
  change(by, { x: px, y: py, vx: speed * sin, vy: -speed * cos });
}

/** Whether the body circles with a partner in this step. */
function circles(world: World, body: Body, dt: number): boolean {
  if (body.go && !world.bodies.includes(body.go.by)) body.go = undefined;
  const canPair = (b: Body) => b !== body && isStar(b) && !b.go && !b.goB && !isHeld(world, b);
  const partner =
    body.go?.by ?? nearest(world.bodies.filter(canPair), b => distance(b, body), Number.POSITIVE_INFINITY);
  if (!partner || distance(partner, body) > G_RANGE) return false;
  body.go ??= pairUp(body, partner);
  if (!isHeld(world, partner)) {
    turn(world, body, body.go, dt);
    return true;
  }
  leave(body, body.go, body.go.rB);
  partner.goB = undefined;
  body.go = undefined;
  return true;
}

function pull(body: Body, well: Body, d: number, dt: number): void {
  const change = (G_PULL / (d + 80)) * (dt / Math.max(d, 24));
  body.vx += (well.x - body.x) * change;
  body.vy += (well.y - body.y) * change;
}

export function stepGravity(world: World, dt: number): void {
  const wells = world.bodies.filter(b => b.isWell && !b.bh);
  for (const body of [...world.bodies]) {
    if (body.eq || body.kind || body.bh || body.isWell || isHeld(world, body)) continue;
    if (body.goB) {
      if (!world.bodies.includes(body.goB)) body.goB = undefined;
      continue;
    }
    const well = nearest(wells, w => distance(w, body), Number.POSITIVE_INFINITY);
    const d = well ? distance(well, body) : Number.POSITIVE_INFINITY;
    const isBound = d <= G_RANGE && !isHeld(world, well!);
    if (!isBound && isStar(body) && circles(world, body, dt)) continue;
    if (body.go) {
      body.go.by.goB = undefined;
      leave(body, body.go, body.go.rB);
      body.go = undefined;
    }
    if (well && d <= G_RANGE) pull(body, well, d, dt);
  }
}
