/** Shakes the stage, not the page. A weaker shake only prolongs a stronger one. */

import { clamp } from '../../kit/numbers';
import type { World } from '../world';

export function shake(world: World, a: number, d: number): void {
  const { shaking } = world;
  world.shaking = { a: Math.max(a, shaking?.a ?? 0), d: Math.max(d, shaking?.d ?? 0), t: 0 };
}

export function stopShake(world: World): void {
  world.shaking = undefined;
  world.elements.table.style.transform = '';
}

export function stepShake(world: World, dt: number): void {
  const { shaking } = world;
  if (!shaking) return;
  shaking.t += dt;
  if (shaking.t >= shaking.d) {
    stopShake(world);
    return;
  }
  const now = shaking.a * clamp(1 - shaking.t / shaking.d, 0, 1);
  const offset = () => ((Math.random() * 2 - 1) * now).toFixed(1);
  world.elements.table.style.transform = `translate(${offset()}px, ${offset()}px)`;
}
