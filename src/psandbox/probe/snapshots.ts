/** Copies of what is on the stage, for checks. */
import { HALF } from '../constants';
import { eqReadout } from '../dynamics/state';
import { decimals } from '../events';
import { lettersOf } from '../formulas/recognition';
import type { Body, Glyph, World } from '../world';

const KIND_NAME = { T: 'plank', B: 'Bfield', E: 'Efield', q: 'charge', I: 'current' } as const;
/** px: symbols nearer in height stand in one row */
const ROW = 12;

function orderGlyphs(body: Body): Glyph[] {
  const shown = body.glyphs.filter(g => !g.dead && g !== body.st.bar);
  return shown.sort((a, b) => (Math.abs(a.sy - b.sy) > ROW ? a.sy - b.sy : a.sx - b.sx));
}

const textOf = (glyphs: readonly Glyph[]): string => glyphs.map(g => g.ch).join('');

export function formulaOf(body: Body): string {
  if (body.kind) return body.kind === 'T' ? 'plank' : body.kind;
  return textOf(orderGlyphs(body));
}

function layoutOf(body: Body) {
  const { kind, st, frac, isWell, gravMode } = body;
  if (kind) return { type: kind === 'T' ? 'plank' : 'field', formula: kind };
  const glyphs = orderGlyphs(body);
  const lead = body.hasHalf ? HALF : '';
  const isBelow = (g: Glyph) => frac && st.bar !== undefined && g.sy > st.bar.sy;
  const num = textOf(glyphs.filter(g => g.ch !== lead && !isBelow(g)));
  const den = textOf(glyphs.filter(g => g.ch !== lead && isBelow(g)));
  const formula = lead + (frac && den ? `(${num})/${den}` : num + den);
  return { type: frac ? 'fraction' : 'run', formula, lead, num, den, bar: frac, isWell, gravMode };
}

export function bodyState(world: World, body: Body) {
  const { x, y, vx, vy, th, sc, hw, hh, mass, frac, vCount, cCount, rCount } = body;
  const { hasG, hasA, hasV, hasR, hasHalf, hasMu, hasC, hasGrav, gravMode, isWell, isSchwarzschild } = body;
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
    th,
    sc,
    hw,
    hh,
    mass,
    frac,
    flags: {
      hasG,
      hasA,
      hasV,
      hasR,
      hasHalf,
      hasMu,
      hasC,
      hasGrav,
      hasI: body.kind === 'I',
      hasQ: body.kind === 'q',
    },
    vCount,
    cCount,
    rCount,
    gravMode,
    isWell,
    isSchwarzschild,
    eq: body.eq ?? null,
    eqText: body.eqText ?? null,
    paramSide: body.paramSide,
    temp: decimals(body.temp ?? 20, 4),
    shortCircuit: body.eqState?.short === true,
    readout: body.eq ? eqReadout(body) : null,
    evType: body.evType ?? null,
    hasBH: body.bh !== undefined,
    bhStage: body.bh?.stage ?? null,
    bhR: body.bh?.r ?? null,
    orbiting: body.go !== undefined,
    orbitPartner: indexOf(body.go?.by),
    isOrbitPartner: body.goB !== undefined,
    glyphs: body.glyphs.length,
    mem: body.mem.length,
    massGlyph: body.massG?.ch ?? null,
    glyphChars: body.glyphs.filter(g => !g.dead).map(g => g.ch),
  };
}

export type BodyState = ReturnType<typeof bodyState>;

export const letterState = (world: World, { ch, wx, wy, state, rot, ray, temp }: Glyph) => ({
  ch,
  x: wx,
  y: wy,
  state,
  rot,
  host: ray?.host ? world.bodies.indexOf(ray.host) : -1,
  temp: decimals(temp ?? 20, 3),
});

/** The rows of a handwritten fraction. */
export function divInfo(body: Body) {
  const { div } = body;
  const row = (zone: string) => (div ? textOf(lettersOf(body).filter(g => g.zone === zone)) : '');
  return {
    on: div !== undefined,
    zones: { num: row('num'), den: row('den'), left: row('left'), right: row('right') },
    rowW: div?.rowW ?? null,
    sc: body.sc,
  };
}
