/** Dots that fly apart and fade. */
import { remove } from '../change';
import { moveOn, slow } from '../motion/velocity';
import type { Point, World } from '../world';

/** least and most */
type Range = [number, number];

interface Burst {
  spread: number;
  speed: Range;
  life: Range;
  r: Range;
}

const randomIn = ([least, most]: Range): number => least + (most - least) * Math.random();

function burst(world: World, at: Point, n: number, { spread, speed, life, r }: Burst): void {
  for (let i = 0; i < n; i++) {
    const direction = Math.random() * 2 * Math.PI;
    const v = randomIn(speed);
    world.particles.push({
      x: at.x + (Math.random() - 0.5) * spread,
      y: at.y + (Math.random() - 0.5) * spread,
      vx: v * Math.cos(direction),
      vy: v * Math.sin(direction),
      age: 0,
      life: randomIn(life),
      r: randomIn(r),
      alpha: 1,
    });
  }
}

export function burstParticles(world: World, at: Point, n: number, sp: number): void {
  burst(world, at, Math.round(n), {
    spread: 16,
    speed: [140, 140 + 320 * sp],
    life: [0.7, 1.5],
    r: [1.2, 3.4],
  });
}

/** What the bin takes in of a black hole. */
export function puff(world: World, at: Point): void {
  burst(world, at, 3, { spread: 10, speed: [60, 60], life: [0.28, 0.5], r: [1, 2.4] });
}

export function spawnExplosion(world: World, at: Point): void {
  burst(world, at, 240, { spread: 10, speed: [120, 940], life: [0.9, 2], r: [1, 3.4] });
}

export function stepParticles(world: World, dt: number): void {
  for (const one of [...world.particles]) {
    one.age += dt;
    slow(one, 0.35, dt);
    moveOn(one, dt);
    one.alpha = Math.max(0, 1 - one.age / one.life);
    if (one.age >= one.life) remove(world.particles, one);
  }
}
