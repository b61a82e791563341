/** How a thing moves on, speeds up, slows down and turns. */
import type { Body, Point, Velocity } from '../world';

export function moveOn(one: Point & Velocity, dt: number): void {
  one.x += one.vx * dt;
  one.y += one.vy * dt;
}

/** The letter a drives its body to the left, as long as nobody has turned it. */
export function thrust(body: Body, acceleration: number, dt: number): void {
  body.vx -= acceleration * Math.cos(body.turn) * dt;
  body.vy -= acceleration * Math.sin(body.turn) * dt;
}

/** Leaves a thing this share of its speed, so many times over. */
export function slow(one: Velocity, share: number, times: number): void {
  const left = share ** times;
  one.vx *= left;
  one.vy *= left;
}

/** Clockwise on the stage, in radians. */
export function turnVelocity(body: Velocity, by: number): void {
  const { vx, vy } = body;
  body.vx = vx * Math.cos(by) - vy * Math.sin(by);
  body.vy = vx * Math.sin(by) + vy * Math.cos(by);
}
