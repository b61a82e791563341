/** The ray of an arrow: what it hits, and which formula it speaks for. */
import { isFormula } from '../bodies/kinds';
import { ARROW } from '../constants';
import { distance, nearest } from '../geometry';
import type { Arrow, Body, FormulaBody, Glyph, Point, World } from '../world';

/** An arrow speaks as soon as it lies on the stage. */
export function withRay(glyph: Glyph): Arrow {
  const ray = glyph.ray ?? { life: 0, spark: 0, waveT: 0, photonT: 0, reportedAt: {} };
  return Object.assign(glyph, { ray });
}

/** Where the ray ends, and on what. */
export type Hit = Point & ({ body: Body; letter?: undefined } | { letter: Glyph; body?: undefined });

const REACH = 640;
const CLOSEST = 8;
const LINK = 220;

export const isArrow = (glyph: Glyph): glyph is Arrow => glyph.ch === ARROW && glyph.ray !== undefined;

/** The formula that an arrow speaks for: its host, else the nearest. */
export function emitterOf(world: World, arrow: Arrow): FormulaBody | undefined {
  const { host } = arrow.ray;
  if (host && isFormula(host) && world.bodies.includes(host)) return host;
  return nearest(world.bodies.filter(isFormula), b => distance(b, arrow), LINK);
}

export const directionOf = ({ turn }: Glyph): Point => ({ x: Math.cos(turn), y: Math.sin(turn) });

/** The point of the ray that lies so many pixels before the arrow's middle. */
export function ahead(arrow: Glyph, px: number): Point {
  const { x, y } = directionOf(arrow);
  return { x: arrow.x + px * x, y: arrow.y + px * y };
}

/** A thing in the ray's way: along the ray to its middle, aside from it, and its half extents. */
type Target = Hit & { ex: number; ey: number; room: number };

function targets(world: World, emitter: Body | undefined): Target[] {
  const bodies = world.bodies
    .filter(b => b !== emitter && !b.hole)
    .map(body => ({
      x: body.x,
      y: body.y,
      body,
      ex: body.hw,
      ey: body.hh,
      room: Math.max(body.hw, body.hh) + 10,
    }));
  const letters = world.looseGlyphs
    .filter(g => g.ch !== ARROW)
    .map(letter => ({ x: letter.x, y: letter.y, letter, ex: 12, ey: 12, room: 24 }));
  return [...bodies, ...letters];
}

export function rayHit(world: World, arrow: Glyph, emitter: Body | undefined): Hit | undefined {
  const d = directionOf(arrow);
  const along = ({ x, y }: Point) => (x - arrow.x) * d.x + (y - arrow.y) * d.y;
  const aside = ({ x, y }: Point) => Math.abs((x - arrow.x) * d.y - (y - arrow.y) * d.x);
  const inWay = targets(world, emitter).filter(
    one => along(one) >= CLOSEST && along(one) <= REACH && aside(one) <= one.room,
  );
  const surface = (one: Target) => Math.max(1, along(one) - Math.abs(d.x) * one.ex - Math.abs(d.y) * one.ey);
  const hit = nearest(inWay, surface);
  if (!hit) return undefined;
  const t = along(hit);
  const end = ahead(arrow, t);
  return hit.body ? { ...end, body: hit.body } : { ...end, letter: hit.letter };
}
