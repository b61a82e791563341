/** Places, distances and angles on the stage, what is nearest, and what a hand holds. */
import type { Body, Box, Glyph, Point, World } from './world';

/** An angle's difference, brought into −π to π. */
export function shortestTurn(d: number): number {
  const turn = 2 * Math.PI;
  const rest = d % turn;
  if (rest > Math.PI) return rest - turn;
  return rest < -Math.PI ? rest + turn : rest;
}

export const distance = (a: Point, b: Point): number => Math.hypot(a.x - b.x, a.y - b.y);

/** What a hand carries; a thing that it only turns stays in its place. */
export const carried = ({ grab }: World): Body | Glyph | undefined =>
  grab?.kind === 'body' || grab?.kind === 'letter' ? grab.held : undefined;

export const isHeld = (world: World, one: Body | Glyph): boolean => carried(world) === one;

/** Whether a hand holds or drags anything. */
export const isBusy = ({ grab, pillDrag, isTrashDragged }: World): boolean =>
  Boolean(grab || pillDrag || isTrashDragged);

export function remove<T>(list: T[], one: T): void {
  const at = list.indexOf(one);
  if (at >= 0) list.splice(at, 1);
}

/** The candidate that is nearest and nearer than the limit; of equals the first. */
export function nearest<T>(
  list: Iterable<T>,
  measure: (one: T) => number,
  limit = Number.POSITIVE_INFINITY,
): T | undefined {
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
