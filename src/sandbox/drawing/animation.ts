/** What moves by itself: the pop of a changed body, and the growth and turning of its orbit. */
import { clamp } from '../../kit/numbers';
import { isHeld } from '../hand';
import type { World } from '../world';

/** Eases out with an overshoot of a tenth. */
const easeOver = (x: number): number => {
  const rest = clamp(x, 0, 1) - 1;
  return 1 + 2.70158 * rest ** 3 + 1.70158 * rest ** 2;
};

const fadeIn = (x: number): number => 1 - (1 - clamp(x, 0, 1)) ** 3;

export const popScale = (pop: number): number => 0.25 + 0.75 * easeOver(1 - pop);

export function animate(world: World, dt: number): void {
  for (const body of world.bodies) {
    body.pop = Math.max(0, body.pop - 3.2 * dt);
    const { orbit } = body;
    if (!orbit) continue;
    orbit.age += dt;
    orbit.growth = easeOver(orbit.age / 0.55);
    orbit.opacity = fadeIn((orbit.age - 0.18) / 0.55);
    if (!isHeld(world, body)) orbit.spin += 0.8 * dt;
    const radius = orbit.radius * orbit.growth;
    orbit.drawnX = body.x + radius * Math.cos(orbit.spin);
    orbit.drawnY = body.y - orbit.radius + radius * Math.sin(orbit.spin);
  }
}
