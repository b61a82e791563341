/** The stage's edges and its floor, which hold everything in. */
import { clamp } from '../../kit/numbers';
import type { Body, Box, Point, Velocity, World } from '../world';

/** px: nothing comes nearer to an edge with its middle. */
export const MARGIN = 24;

/** Where the middle of a loose symbol may lie. */
export const looseArea = ({ width, groundY }: World): Box => ({
  left: 20,
  right: width - 20,
  top: 20,
  bottom: groundY - 8,
});

/** Half the width and half the height of a body's box, turned as the body is. */
export function halfExtents({ turn, hw, hh }: Pick<Body, 'turn' | 'hw' | 'hh'>): Point {
  const [cos, sin] = [Math.abs(Math.cos(turn)), Math.abs(Math.sin(turn))];
  return { x: hw * cos + hh * sin, y: hw * sin + hh * cos };
}

/** The room that a body needs on each side of its middle; a formula's card may be wider than its letters. */
export function roomOf(body: Body): Point {
  const { x, y } = halfExtents(body);
  const card = body.formula && body.card ? (body.card.right - body.card.left) / 2 : 0;
  return { x: Math.max(MARGIN, x, card), y: Math.max(MARGIN, y) };
}

/** The nearest place that leaves this much room to both ends; the middle where there isn't as much. */
export const within = (at: number, room: number, length: number): number =>
  clamp(at, Math.min(room, length / 2), Math.max(length - room, length / 2));

/** The nearest place where a field can be taken: once let go, it stays where it is. */
export function inReach({ width, height, toolbar }: World, at: Point): Point {
  const x = within(at.x, MARGIN, width);
  const top = toolbar && x - MARGIN < toolbar.right ? toolbar.bottom : 0;
  return { x, y: Math.max(top + MARGIN, within(at.y, MARGIN, height)) };
}

/** Brings a thing back onto the stage; one on its way out turns round and keeps this share of its speed. */
export function holdInside(
  { width, groundY }: World,
  one: Point & Velocity,
  bounce: number,
  room: Point = { x: MARGIN, y: MARGIN },
): void {
  const x = within(one.x, room.x, width);
  const y = within(one.y, room.y, groundY);
  if ((one.x - x) * one.vx > 0) one.vx *= -bounce;
  if ((one.y - y) * one.vy > 0) one.vy *= -bounce;
  one.x = x;
  one.y = y;
}
