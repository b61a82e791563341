/** What lies under the pointer, and the handle that turns it. */
import { isArrow } from '../arrow/ray';
import { anchorOf } from '../bodies/body';
import { arrowHandleOf, HANDLE_RADIUS, handleOf } from '../bodies/handle';
import { E_FIELD_RANGE } from '../constants';
import { distance, nearest } from '../geometry';
import type { Body, Point, World } from '../world';

const NEVER = Number.POSITIVE_INFINITY;

function hoverDistance(body: Body, pointer: Point): number {
  const anchor = anchorOf(body);
  if (body.kind === 'E') {
    const d = Math.max(Math.abs(pointer.x - body.x), Math.abs(pointer.y - body.y));
    return d <= E_FIELD_RANGE / 2 ? d : NEVER;
  }
  const d = distance(anchor, pointer);
  return d < Math.max(34, body.hw) + 18 ? d : NEVER;
}

export function refreshHover(world: World): void {
  const { pointer, grab, elements } = world;
  const isTurning = grab?.kind === 'turnBody' || grab?.kind === 'turnArrow';
  if (!isTurning) {
    world.hoveredBody =
      grab?.kind === 'body' ? grab.held : nearest(world.bodies, b => hoverDistance(b, pointer), NEVER);
    world.hoveredArrow = world.hoveredBody
      ? undefined
      : world.looseGlyphs.find(
          g =>
            isArrow(g) &&
            g.state === 'free' &&
            Math.abs(g.wx - pointer.x) < 20 &&
            // the way up to the handle belongs to the arrow
            pointer.y - g.wy < 20 &&
            pointer.y - g.wy > -50,
        );
  }
  const { hoveredBody, hoveredArrow } = world;
  const at = hoveredBody ? handleOf(hoveredBody) : hoveredArrow && arrowHandleOf(hoveredArrow);
  elements.handle.classList.toggle('on', at !== undefined);
  if (at) elements.handle.style.transform = `translate(${at.x - HANDLE_RADIUS}px, ${at.y - HANDLE_RADIUS}px)`;
}
