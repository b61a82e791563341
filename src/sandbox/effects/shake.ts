/** Shakes the stage, not the page. A weaker shake only prolongs a stronger one. */
import { clamp } from '../../kit/numbers';
import type { World } from '../world';

export function shake(world: World, px: number, seconds: number): void {
  const { strength = 0, duration = 0 } = world.shaking ?? {};
  world.shaking = { strength: Math.max(px, strength), duration: Math.max(seconds, duration), t: 0 };
}

export function stopShake(world: World): void {
  world.shaking = undefined;
  world.elements.table.style.transform = '';
}

export function stepShake(world: World, dt: number): void {
  const { shaking } = world;
  if (!shaking) return;
  shaking.t += dt;
  if (shaking.t >= shaking.duration) {
    stopShake(world);
    return;
  }
  const now = shaking.strength * clamp(1 - shaking.t / shaking.duration, 0, 1);
  const offset = () => ((Math.random() * 2 - 1) * now).toFixed(1);
  world.elements.table.style.transform = `translate(${offset()}px, ${offset()}px)`;
}
