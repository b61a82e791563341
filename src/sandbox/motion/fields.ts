/**
 * Charges turn in a magnetic field and speed up in an electric one; currents are pushed.
 * The field's dots stand for lines towards the viewer: a positive charge turns clockwise, and
 * a current to the right is pushed down, both by F = qv × B.
 */
import { A_FORCE, B_FIELD_RANGE, E_FIELD_ACC, E_FIELD_RANGE, Q_FORCE } from '../constants';
import { distance, isHeld, nearest } from '../geometry';
import type { Body, Velocity, World } from '../world';
import { holdInside } from './edges';

const BOUNCE = 0.5;
const NEVER = Number.POSITIVE_INFINITY;

export const magneticSourceAt = (world: World, body: Body): Body | undefined =>
  nearest(
    world.bodies.filter(b => b.kind === 'B'),
    b => (distance(b, body) <= B_FIELD_RANGE ? distance(b, body) : NEVER),
    NEVER,
  );

function electricSourceAt(world: World, body: Body): Body | undefined {
  const reach = (b: Body) => {
    const [dx, dy] = [Math.abs(b.x - body.x), Math.abs(b.y - body.y)];
    return Math.max(dx, dy) <= E_FIELD_RANGE / 2 ? dx + dy : NEVER;
  };
  return nearest(
    world.bodies.filter(b => b.kind === 'E'),
    reach,
    NEVER,
  );
}

/** Clockwise on the stage, in radians. */
export function turnVelocity(body: Velocity, by: number): void {
  const { vx, vy } = body;
  body.vx = vx * Math.cos(by) - vy * Math.sin(by);
  body.vy = vx * Math.sin(by) + vy * Math.cos(by);
}

function moveCharge(charge: Body, magnetic: Body | undefined, electric: Body | undefined, dt: number): void {
  if (magnetic) turnVelocity(charge, charge.sign * magnetic.sign * Q_FORCE * dt);
  if (electric) {
    charge.vx += Math.cos(electric.turn) * E_FIELD_ACC * charge.sign * dt;
    charge.vy += Math.sin(electric.turn) * E_FIELD_ACC * charge.sign * dt;
  }
}

function moveCurrent(current: Body, magnetic: Body, dt: number): void {
  current.vy += A_FORCE * current.sign * magnetic.sign * dt;
  const left = 0.94 ** (60 * dt);
  current.vx *= left;
  current.vy *= left;
}

export function stepField(world: World, dt: number): void {
  for (const body of world.bodies) {
    if ((body.kind !== 'q' && body.kind !== 'I') || isHeld(world, body)) continue;
    const magnetic = magneticSourceAt(world, body);
    if (body.kind === 'q') moveCharge(body, magnetic, electricSourceAt(world, body), dt);
    else if (magnetic) moveCurrent(body, magnetic, dt);
    holdInside(world, body, BOUNCE);
  }
}
