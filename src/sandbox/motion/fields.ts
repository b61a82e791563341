/**
 * Charges turn in a magnetic field and speed up in an electric one; currents are pushed.
 * The field's dots stand for lines towards the viewer: a positive charge turns clockwise, and
 * a current to the right is pushed down, both by F = qv × B.
 */
import { isSource } from '../bodies/kinds';
import { B_FIELD_RANGE, E_FIELD_RANGE } from '../constants';
import { distance, nearest } from '../geometry';
import { isHeld } from '../hand';
import type { Body, World } from '../world';
import { holdInside } from './edges';
import { slow, turnVelocity } from './velocity';

/** turning rate of a charge in a magnetic field, rad/s */
const CHARGE_TURNING = 2.2;
/** acceleration of a current in a magnetic field, and of a charge in an electric one, px/s² */
const CURRENT_PUSH = 900;
const CHARGE_PUSH = 1500;
const BOUNCE = 0.5;

export function magneticSourceAt(world: World, body: Body): Body | undefined {
  const reach = (b: Body) => {
    const d = distance(b, body);
    return d <= B_FIELD_RANGE ? d : undefined;
  };
  return nearest(
    world.bodies.filter(b => b.kind === 'B'),
    reach,
  );
}

function electricSourceAt(world: World, body: Body): Body | undefined {
  const reach = (b: Body) => {
    const [dx, dy] = [Math.abs(b.x - body.x), Math.abs(b.y - body.y)];
    return Math.max(dx, dy) <= E_FIELD_RANGE / 2 ? dx + dy : undefined;
  };
  return nearest(
    world.bodies.filter(b => b.kind === 'E'),
    reach,
  );
}

function moveCharge(charge: Body, magnetic: Body | undefined, electric: Body | undefined, dt: number): void {
  if (magnetic) turnVelocity(charge, charge.sign * magnetic.sign * CHARGE_TURNING * dt);
  if (electric) {
    charge.vx += Math.cos(electric.turn) * CHARGE_PUSH * charge.sign * dt;
    charge.vy += Math.sin(electric.turn) * CHARGE_PUSH * charge.sign * dt;
  }
}

function moveCurrent(current: Body, magnetic: Body, dt: number): void {
  current.vy += CURRENT_PUSH * current.sign * magnetic.sign * dt;
  slow(current, 0.94, 60 * dt);
}

export function stepField(world: World, dt: number): void {
  const hasSource = world.bodies.some(isSource);
  for (const body of world.bodies) {
    const isCharged = body.kind === 'q' || body.kind === 'I';
    if (isCharged && !isHeld(world, body)) {
      const magnetic = magneticSourceAt(world, body);
      if (body.kind === 'q') moveCharge(body, magnetic, electricSourceAt(world, body), dt);
      else if (magnetic) moveCurrent(body, magnetic, dt);
      holdInside(world, body, BOUNCE);
    }
    // beside a field all letters keep as far inside as charges do
    if (hasSource && !body.kind && !body.formula && !body.hole) holdInside(world, body, BOUNCE);
  }
}
