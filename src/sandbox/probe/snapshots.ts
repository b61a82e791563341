/** Copies of what is on the stage, for checks. */
import { count, has, isSchwarzschild, isWell } from '../bodies/letters';
import { HALF, MU } from '../constants';
import { roundedReadout } from '../dynamics/state';
import { decimals } from '../events';
import { lettersOf } from '../formulas/recognition';
import type { Body, Glyph, World } from '../world';

const KIND_NAME = { T: 'plank', B: 'Bfield', E: 'Efield', q: 'charge', I: 'current' } as const;
/** px: symbols nearer in height stand in one row */
const ROW = 12;

function orderGlyphs(body: Body): Glyph[] {
  const shown = body.glyphs.filter(g => !g.dead && g !== body.slots.bar);
  return shown.sort((a, b) => (Math.abs(a.sy - b.sy) > ROW ? a.sy - b.sy : a.sx - b.sx));
}

const written = (glyphs: readonly Glyph[]): string => glyphs.map(g => g.ch).join('');

function formulaOf(body: Body): string {
  if (body.kind) return body.kind === 'T' ? 'plank' : body.kind;
  return written(orderGlyphs(body));
}

function layoutOf(body: Body) {
  const { kind, slots, isFraction, gravity } = body;
  if (kind) return { type: kind === 'T' ? 'plank' : 'field', formula: kind };
  const glyphs = orderGlyphs(body);
  const lead = has(body, HALF) ? HALF : '';
  const isBelow = (g: Glyph) => isFraction && slots.bar !== undefined && g.sy > slots.bar.sy;
  const num = written(glyphs.filter(g => g.ch !== lead && !isBelow(g)));
  const den = written(glyphs.filter(g => g.ch !== lead && isBelow(g)));
  const formula = lead + (isFraction && den ? `(${num})/${den}` : num + den);
  return {
    type: isFraction ? 'fraction' : 'run',
    formula,
    lead,
    num,
    den,
    bar: isFraction,
    isWell: isWell(body),
    gravMode: gravity,
  };
}

export function bodyState(world: World, body: Body) {
  const { x, y, vx, vy, turn, scale, hw, hh, mass, isFraction, gravity } = body;
  const indexOf = (one: Body | undefined) => (one ? world.bodies.indexOf(one) : null);
  return {
    id: world.bodies.indexOf(body),
    kind: body.kind ?? null,
    kindName: body.kind ? KIND_NAME[body.kind] : 'formula',
    formula: formulaOf(body),
    layout: layoutOf(body),
    x,
    y,
    vx,
    vy,
    th: turn,
    sc: scale,
    hw,
    hh,
    mass,
    frac: isFraction,
    flags: {
      hasG: has(body, 'g'),
      hasA: has(body, 'a'),
      hasV: has(body, 'v'),
      hasR: has(body, 'r'),
      hasHalf: has(body, HALF),
      hasMu: has(body, MU),
      hasC: has(body, 'c'),
      hasGrav: has(body, 'G'),
      hasI: body.kind === 'I',
      hasQ: body.kind === 'q',
    },
    vCount: count(body, 'v'),
    cCount: count(body, 'c'),
    rCount: count(body, 'r'),
    gravMode: gravity,
    isWell: isWell(body),
    isSchwarzschild: isSchwarzschild(body),
    eq: body.formula?.id ?? null,
    eqText: body.formula?.text ?? null,
    paramSide: body.shownSide,
    temp: decimals(body.temp ?? 20, 4),
    shortCircuit: body.formulaState?.short === true,
    readout: body.formula ? roundedReadout(body) : null,
    evType: body.latestEvent ?? null,
    hasBH: body.hole !== undefined,
    bhStage: body.hole?.stage ?? null,
    bhR: body.hole?.r ?? null,
    orbiting: body.pair !== undefined,
    orbitPartner: indexOf(body.pair?.partner),
    isOrbitPartner: body.pairKeeper !== undefined,
    glyphs: body.glyphs.length,
    mem: body.members.length,
    massGlyph: body.baseGlyph?.ch ?? null,
    glyphChars: body.glyphs.filter(g => !g.dead).map(g => g.ch),
  };
}

export const letterState = (world: World, { ch, wx, wy, state, turn, ray, temp }: Glyph) => ({
  ch,
  x: wx,
  y: wy,
  state,
  rot: turn,
  host: ray?.host ? world.bodies.indexOf(ray.host) : -1,
  temp: decimals(temp ?? 20, 3),
});

/** The rows of a handwritten fraction. */
export function divInfo(body: Body) {
  const { handwritten } = body;
  const row = (zone: string) => (handwritten ? written(lettersOf(body).filter(g => g.zone === zone)) : '');
  return {
    on: handwritten !== undefined,
    zones: { num: row('num'), den: row('den'), left: row('left'), right: row('right') },
    rowW: handwritten?.rowWidths ?? null,
    sc: body.scale,
  };
}
