/** Where the handle stands that turns a thing: above it, or at the edge of an electric field. */
import { E_FIELD_RANGE } from '../constants';
import type { Body, Glyph, Point } from '../world';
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

export const arrowHandleOf = ({ wx, wy }: Glyph): Point => ({ x: wx, y: wy - 34 });
