/** Bodies of letters push each other apart; planks and gravity wells stand firm. */
import { has, isWell } from '../bodies/letters';
import { isHeld } from '../hand';
import type { Body, World } from '../world';
import { halfExtents } from './edges';
import { drawnOffset } from './free-motion';

const massOf = (body: Body): number => {
  if (body.kind === 'T') return 1e7;
  return isWell(body) ? 1e9 : body.mass;
};
const isFirm = (body: Body): boolean => body.kind === 'T' || isWell(body);

/** The middle of the drawn body, and half its extents. */
function boxOf(body: Body) {
  const off = drawnOffset(body);
  const half = halfExtents(body);
  return { x: body.x + off.x, y: body.y + off.y, ex: half.x, ey: half.y };
}

function collide(a: Body, b: Body): void {
  const [boxA, boxB] = [boxOf(a), boxOf(b)];
  const [dx, dy] = [boxB.x - boxA.x, boxB.y - boxA.y];
  const overX = boxA.ex + boxB.ex - Math.abs(dx);
  const overY = boxA.ey + boxB.ey - Math.abs(dy);
  if (overX <= 0 || overY <= 0) return;
  const [nx, ny] = overX < overY ? [dx > 0 ? 1 : -1, 0] : [0, dy > 0 ? 1 : -1];
  const over = Math.min(overX, overY);
  const [mA, mB] = [massOf(a), massOf(b)];
  const approach = (a.vx - b.vx) * nx + (a.vy - b.vy) * ny;
  const e = has(a, 'v') && has(b, 'v') ? 1 : 0.75;
  const push = approach > 0 ? ((1 + e) * approach) / (1 / mA + 1 / mB) : 0;
  const move = (body: Body, sign: 1 | -1, mass: number, other: number) => {
    if (isFirm(body)) return;
    body.x += (sign * nx * over * other) / (mA + mB);
    body.y += (sign * ny * over * other) / (mA + mB);
    body.vx += (sign * push * nx) / mass;
    body.vy += (sign * push * ny) / mass;
  };
  move(a, -1, mA, mB);
  move(b, 1, mB, mA);
}

export function collideBodies(world: World): void {
  const solid = world.bodies.filter(
    b => (!b.kind || b.kind === 'T') && !b.formula && !b.hole && !isHeld(world, b),
  );
  solid.forEach((a, i) => {
    for (const b of solid.slice(i + 1)) collide(a, b);
  });
}
