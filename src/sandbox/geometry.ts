/** Places, distances and angles on the stage, and what is nearest. */
import type { Box, Point, World } from './world';

/** An angle's difference, brought into −π to π. */
export function shortestTurn(d: number): number {
  const turn = 2 * Math.PI;
  const rest = d % turn;
  if (rest > Math.PI) return rest - turn;
  return rest < -Math.PI ? rest + turn : rest;
}

export const distance = (a: Point, b: Point): number => Math.hypot(a.x - b.x, a.y - b.y);

/** The candidate that is nearest and nearer than the limit; of equals the first. One without a distance doesn't count. */
export function nearest<T>(
  list: Iterable<T>,
  measure: (one: T) => number | undefined,
  limit = Number.POSITIVE_INFINITY,
): T | undefined {
  let best: T | undefined;
  let least = limit;
  for (const one of list) {
    const d = measure(one);
    if (d === undefined || d >= least) continue;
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

export function worldRect(world: World, el: Element): Box {
  const { left, top } = tableOrigin(world);
  const r = el.getBoundingClientRect();
  return { left: r.left - left, right: r.right - left, top: r.top - top, bottom: r.bottom - top };
}

/** The middle of an element, on the stage. */
export function middleOf(world: World, el: Element): Point {
  const { left, right, top, bottom } = worldRect(world, el);
  return { x: (left + right) / 2, y: (top + bottom) / 2 };
}

export function pointOf(world: World, event: { clientX: number; clientY: number }): Point {
  const { left, top } = tableOrigin(world);
  return { x: event.clientX - left, y: event.clientY - top };
}
