/** Places, distances and angles on the stage, and what is nearest. */
import type { Body, CardBox, Glyph, Point, World } from './world';

/** An angle's difference, brought into −π to π. */
export function shortestTurn(d: number): number {
  const turn = 2 * Math.PI;
  const rest = d % turn;
  if (rest > Math.PI) return rest - turn;
  return rest < -Math.PI ? rest + turn : rest;
}

export const distance = (a: Point, b: Point): number => Math.hypot(a.x - b.x, a.y - b.y);

export const isHeld = (world: World, one: Body | Glyph): boolean =>
  (world.grab?.kind === 'body' || world.grab?.kind === 'letter') && world.grab.held === one;

export function remove<T>(list: T[], one: T): void {
  const at = list.indexOf(one);
  if (at >= 0) list.splice(at, 1);
}

/** The candidate that is nearest and nearer than the limit; of equals the first. */
export function nearest<T>(list: Iterable<T>, measure: (one: T) => number, limit: number): T | undefined {
  let best: T | undefined;
  let least = limit;
  for (const one of list) {
    const d = measure(one);
    if (d >= least) continue;
    least = d;
    best = one;
  }
  return best;
}

/** The stage's rectangle on the page. */
export function tableOrigin(world: World): DOMRect {
  world.origin ??= world.elements.table.getBoundingClientRect();
  return world.origin;
}

export function worldRect(world: World, el: Element): CardBox & { width: number; height: number } {
  const { left, top } = tableOrigin(world);
  const r = el.getBoundingClientRect();
  return {
    left: r.left - left,
    right: r.right - left,
    top: r.top - top,
    bottom: r.bottom - top,
    cy: (r.top + r.bottom) / 2 - top,
    width: r.width,
    height: r.height,
  };
}

export function pointOf(world: World, event: { clientX: number; clientY: number }): Point {
  const { left, top } = tableOrigin(world);
  return { x: event.clientX - left, y: event.clientY - top };
}
