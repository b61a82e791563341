/** Arrows that say which way a force drives a thing. */
import { has } from '../bodies/letters';
import { signOf } from '../dynamics/rules';
import { stateNumber } from '../dynamics/state';
import { quantityOf } from '../formulas/values';
import { isHeld } from '../hand';
import { halfExtents } from '../motion/edges';
import { magneticSourceAt } from '../motion/fields';
import { directionOfThrust } from '../motion/velocity';
import type { Body, Point, World } from '../world';
import { arrow, INK } from './pen';

const LENGTH = 36;
/** px between the letters and the middle of their arrow */
const BESIDE = 28;

/** The magnetic force on a current, as an arrow beside its symbol. */
export function drawCurrentForce(world: World, current: Body): void {
  const source = magneticSourceAt(world, current);
  if (!source) return;
  const down = source.sign * current.sign;
  const from = { x: current.x, y: current.y + down * (current.hh + 6) };
  arrow(world.canvas, from, { x: current.x, y: from.y + down * LENGTH }, INK(0.57));
}

/** Which way F points, for the formulas whose body feels it. */
const FORCES: Readonly<Record<string, (body: Body) => Point>> = {
  newton2: directionOfThrust,
  hooke(body) {
    const back = -Math.sign(stateNumber(body, 'sx'));
    return { x: back * Math.cos(body.turn), y: back * Math.sin(body.turn) };
  },
  buoyancy: () => ({ x: 0, y: -1 }),
  ampere: body => ({ x: 0, y: signOf(body) }),
  lorentz(body) {
    const speed = signOf(body) * Math.hypot(body.vx, body.vy) || 1;
    return { x: -body.vy / speed, y: body.vx / speed };
  },
};

export function forceOn(body: Body): Point | undefined {
  if (!body.formula) return has(body, 'a') ? directionOfThrust(body) : undefined;
  return quantityOf(body, 'F') > 0 ? FORCES[body.formula.id]?.(body) : undefined;
}

export function drawForce(world: World, body: Body): void {
  const towards = isHeld(world, body) ? undefined : forceOn(body);
  if (!towards) return;
  const away = halfExtents(body).x + BESIDE;
  const x = body.x - away > LENGTH / 2 ? body.x - away : body.x + away;
  const end = (side: 1 | -1): Point => ({
    x: x + (side * towards.x * LENGTH) / 2,
    y: body.y + (side * towards.y * LENGTH) / 2,
  });
  arrow(world.canvas, end(-1), end(1), INK(0.57));
}
