/** Copies of what is on the stage, for checks. */
import { count, has, isSchwarzschild, isWell } from '../bodies/letters';
import { HALF, MU } from '../constants';
import { roundedReadout } from '../dynamics/state';
import { decimals } from '../events';
import { lettersOf } from '../formulas/recognition';
import { bodyPoint } from '../glyphs/glyph';
import { lineOf } from '../typesetting/division';
import type { Body, Box, Glyph, World, Zone } from '../world';

const KIND_NAME = { T: 'plank', B: 'Bfield', E: 'Efield', q: 'charge', I: 'current' } as const;
/** px: symbols nearer in height stand in one row */
const ROW = 12;

function orderGlyphs(body: Body): Glyph[] {
  const { bar, square } = body.slots;
  const shown = body.glyphs.filter(g => g !== bar);
  // a ² reads after its letter, however high the font raises it
  const heights = new Map(shown.map((g, i) => [g, (g === square && shown[i - 1] ? shown[i - 1] : g).sy]));
  const below = (a: Glyph, b: Glyph) => heights.get(a)! - heights.get(b)!;
  return shown.sort((a, b) => (Math.abs(below(a, b)) > ROW ? below(a, b) : a.sx - b.sx));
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
    glyphChars: body.glyphs.map(g => g.ch),
  };
}

export const letterState = (world: World, { ch, x, y, state, turn, ray, temp }: Glyph) => ({
  ch,
  x,
  y,
  state,
  rot: turn,
  host: ray?.host ? world.bodies.indexOf(ray.host) : -1,
  temp: decimals(temp ?? 20, 3),
});

const FAMILY = { force: 1, motion: 2 } as const;

export function rawBody(body: Body, i: number) {
  const { x, y, kind, family, hw, hh, isFraction, gravity, baseGlyph, card, members, glyphs, slots } = body;
  return {
    i,
    x,
    y,
    kind: kind ?? null,
    family: family ? FAMILY[family] : 0,
    vCount: count(body, 'v'),
    cCount: count(body, 'c'),
    hw,
    hh,
    frac: isFraction,
    gravMode: gravity,
    isWell: isWell(body),
    massG: baseGlyph?.ch ?? null,
    card: card ? { ...card } : null,
    mem: members.map(g => g.ch),
    glyphs: glyphs.map(g => g.ch),
    st: {
      open: slots.open !== undefined,
      plus: slots.plus !== undefined,
      close: slots.close !== undefined,
      sq: slots.square !== undefined,
      bar: slots.bar !== undefined,
    },
  };
}

/** A symbol's element box on the stage. */
function boxOf(body: Body, { ch, ...glyph }: Glyph) {
  const { x: cx, y: cy } = bodyPoint(body, glyph.sx, glyph.sy);
  const [w, h] = [glyph.w * body.scale, glyph.h * body.scale];
  const sides = { left: cx - w / 2, right: cx + w / 2, top: cy - h / 2, bottom: cy + h / 2 };
  return { ch, cx, cy, w, h, ...sides };
}

function divZones(body: Body) {
  const letters = body.handwritten ? lettersOf(body) : [];
  const row = (...zones: Zone[]) =>
    letters.filter(g => zones.includes(g.zone ?? 'num')).map(g => boxOf(body, g));
  return { num: row('num'), den: row('den'), left: row('left'), right: row('right', 'bar') };
}

/** The line and the rows of a handwritten fraction. */
export function divInfo(body: Body) {
  const { handwritten } = body;
  const zones = divZones(body);
  const line = lineOf(body);
  const boxes: Box[] = Object.values(zones).flat();
  if (line) boxes.push({ ...line, top: line.y - 1, bottom: line.y + 1 });
  const box = {
    left: Math.min(...boxes.map(b => b.left)),
    top: Math.min(...boxes.map(b => b.top)),
    right: Math.max(...boxes.map(b => b.right)),
    bottom: Math.max(...boxes.map(b => b.bottom)),
  };
  return {
    on: handwritten !== undefined,
    bar: line ? { cx: line.cx, cy: line.y, left: line.left, right: line.right, w: line.w } : null,
    zones,
    rowW: handwritten?.rowWidths ? { ...handwritten.rowWidths } : null,
    box: boxes.length ? box : null,
    sc: body.scale,
  };
}
