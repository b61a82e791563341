/** Dots that fly apart and fade. */

import { remove } from '../geometry';
import type { Point, World } from '../world';

/** Start spread, speed, life and radius: each a least value and how much more it may be. */
interface Burst {
  spread: number;
  speed: [number, number];
  life: [number, number];
  r: [number, number];
}

const between = ([least, more]: [number, number]): number => least + more * Math.random();

function burst(world: World, at: Point, n: number, { spread, speed, life, r }: Burst): void {
  for (let i = 0; i < n; i++) {
    const direction = Math.random() * 2 * Math.PI;
    const v = between(speed);
    world.particles.push({
      x: at.x + (Math.random() - 0.5) * spread,
      y: at.y + (Math.random() - 0.5) * spread,
      vx: v * Math.cos(direction),
      vy: v * Math.sin(direction),
      age: 0,
      life: between(life),
      r: between(r),
      alpha: 1,
    });
  }
}

export function burstParticles(world: World, at: Point, n: number, sp: number): void {
  burst(world, at, Math.round(n), { spread: 16, speed: [140, 320 * sp], life: [0.7, 0.8], r: [1.2, 2.2] });
}

export function spawnExplosion(world: World, at: Point): void {
  burst(world, at, 240, { spread: 10, speed: [120, 820], life: [0.9, 1.1], r: [1, 2.4] });
}

export function stepParticles(world: World, dt: number): void {
  const drag = 0.35 ** dt;
  for (const one of [...world.particles]) {
    one.age += dt;
    one.vx *= drag;
    one.vy *= drag;
    one.x += one.vx * dt;
    one.y += one.vy * dt;
    one.alpha = Math.max(0, 1 - one.age / one.life);
    if (one.age >= one.life) remove(world.particles, one);
  }
}
