/** What a student should notice: kept in a ring of the latest 64, counted for the badges, and logged. */
import type { Body, World } from './world';

const RING = 64;

/** A number for reports: at most so many decimals. */
export const decimals = (v: number, n: number): number => Number(v.toFixed(n));

export function report(
  world: World,
  type: string,
  body?: Body,
  data: Record<string, unknown> | null = null,
): void {
  const { events } = world;
  events.seq += 1;
  events.ring.push({
    seq: events.seq,
    t: decimals(world.formulaTime, 6),
    type,
    id: body ? world.bodies.indexOf(body) : -1,
    eq: body?.formula?.id ?? null,
    data,
  });
  if (events.ring.length > RING) events.ring.shift();
  if (body) body.latestEvent = type;
  world.achievements.count(type);
  world.log.add('event', { ev: type, d: data });
}
