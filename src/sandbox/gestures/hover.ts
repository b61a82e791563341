/** What lies under the pointer, and the handle that turns it. */
import { isArrow } from '../arrow/ray';
import { anchorOf } from '../bodies/body';
import { arrowHandleOf, HANDLE_RADIUS, handleInReach } from '../bodies/handle';
import { E_FIELD_RANGE } from '../constants';
import { distance, nearest } from '../geometry';
import type { Body, World } from '../world';

/** The handle belongs to its body, or it would vanish under the pointer that comes for it. */
function isOnHandle(world: World, body: Body): boolean {
  const handle = handleInReach(world, body);
  return handle !== undefined && distance(handle, world.pointer) < HANDLE_RADIUS;
}

function hoverDistance(world: World, body: Body): number | undefined {
  const { pointer } = world;
  const isField = body.kind === 'E';
  const d = isField
    ? Math.max(Math.abs(pointer.x - body.x), Math.abs(pointer.y - body.y))
    : distance(anchorOf(body), pointer);
  const reach = isField ? E_FIELD_RANGE / 2 : Math.max(34, body.hw) + 18;
  return d < reach || isOnHandle(world, body) ? d : undefined;
}

export function refreshHover(world: World): void {
  const { pointer, grab, elements } = world;
  const isTurning = grab?.kind === 'turnBody' || grab?.kind === 'turnArrow';
  if (!isTurning) {
    world.hoveredBody =
      grab?.kind === 'body' ? grab.held : nearest(world.bodies, b => hoverDistance(world, b));
    world.hoveredArrow = world.hoveredBody
      ? undefined
      : world.looseGlyphs.find(
          g =>
            isArrow(g) &&
            g.state === 'free' &&
            Math.abs(g.x - pointer.x) < 20 &&
            // the way up to the handle belongs to the arrow
            pointer.y - g.y < 20 &&
            pointer.y - g.y > -50,
        );
  }
  const { hoveredBody, hoveredArrow } = world;
  const at = hoveredBody ? handleInReach(world, hoveredBody) : hoveredArrow && arrowHandleOf(hoveredArrow);
  elements.handle.classList.toggle('on', at !== undefined);
  if (at) elements.handle.style.transform = `translate(${at.x - HANDLE_RADIUS}px, ${at.y - HANDLE_RADIUS}px)`;
}
