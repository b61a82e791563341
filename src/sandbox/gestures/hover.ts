/** What lies under the pointer, and the handle that turns it. */
import { isArrow } from '../arrow/ray';
import { anchorOf } from '../bodies/body';
import { has } from '../bodies/letters';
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

/** Where a body's handle stands: above it, or at the edge of an electric field. */
function handleOf(body: Body): Point | undefined {
  if (!has(body, 'a') && body.kind !== 'T' && body.kind !== 'E') return undefined;
  const { x, y } = anchorOf(body);
  const [sin, cos] = [Math.sin(body.turn), Math.cos(body.turn)];
  const toEdge = E_FIELD_RANGE / 2 / Math.max(0.001, Math.abs(sin), Math.abs(cos));
  const h = body.kind === 'E' ? toEdge : Math.max(30, body.hh) + 26;
  return { x: x + h * sin, y: y - h * cos };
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
  const at = hoveredBody
    ? handleOf(hoveredBody)
    : hoveredArrow && { x: hoveredArrow.wx, y: hoveredArrow.wy - 34 };
  elements.handle.classList.toggle('on', at !== undefined);
  if (at) elements.handle.style.transform = `translate(${at.x - 15}px, ${at.y - 15}px)`;
}
