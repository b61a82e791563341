/** Where the handle stands that turns a thing: above it, or at the edge of an electric field. */
import { E_FIELD_RANGE } from '../constants';
import type { Body, Box, Glyph, Point, World } from '../world';
import { anchorOf } from './body';
import { has } from './letters';

/** px */
export const HANDLE_RADIUS = 15;

export function handleOf(body: Body): Point | undefined {
  if (!has(body, 'a') && body.kind !== 'T' && body.kind !== 'E') return undefined;
  const { x, y } = anchorOf(body);
  const [sin, cos] = [Math.sin(body.turn), Math.cos(body.turn)];
  const toEdge = E_FIELD_RANGE / 2 / Math.max(0.001, Math.abs(sin), Math.abs(cos));
  const h = body.kind === 'E' ? toEdge : Math.max(30, body.hh) + 26;
  return { x: x + h * sin, y: y - h * cos };
}

const isUnder = (box: Box | undefined, { x, y }: Point): boolean =>
  box !== undefined &&
  Math.max(box.left - x, x - box.right) < HANDLE_RADIUS &&
  Math.max(box.top - y, y - box.bottom) < HANDLE_RADIUS;

/** Of a large electric field one edge may lie off the stage or under its controls: the handle stands at the other. */
export function handleInReach({ width, groundY, toolbar, trayBox }: World, body: Body): Point | undefined {
  const at = handleOf(body);
  if (!at || body.kind !== 'E') return at;
  const isOnStage = Math.min(at.x, width - at.x, at.y, groundY - at.y) > HANDLE_RADIUS;
  if (isOnStage && !isUnder(toolbar, at) && !isUnder(trayBox, at)) return at;
  const { x, y } = anchorOf(body);
  return { x: 2 * x - at.x, y: 2 * y - at.y };
}

export const arrowHandleOf = ({ x, y }: Glyph): Point => ({ x, y: y - 34 });
