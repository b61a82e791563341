/** When ½mv² breaks on a wall, it leaves the speeds after a collision as flying formulas. */
import { clamp } from '../../kit/numbers';
import { remove } from '../change';
import { SYMBOL_SIZE } from '../constants';
import { glyphElement } from '../glyphs/glyph';
import { inkOf } from '../glyphs/metrics';
import { holdInside } from '../motion/edges';
import { moveOn, slow } from '../motion/velocity';
import type { FormulaFragment, FragmentGlyph, Point, Velocity, World } from '../world';

/** Left side, numerator and denominator, symbol by symbol. */
const FORMULAS = [
  // after an elastic collision
  ['v ₁ ′ =', '( m ₁ − m ₂ ) v ₁ + 2 m ₂ v ₂', 'm ₁ + m ₂'],
  ['v ₂ ′ =', '( m ₂ − m ₁ ) v ₂ + 2 m ₁ v ₁', 'm ₂ + m ₁'],
  // the same with the second body at rest
  ['v ₁ ′ =', '( m ₁ − m ₂ ) v ₁', 'm ₁ + m ₂'],
  ['v ₂ ′ =', '2 m ₁ v ₁', 'm ₁ + m ₂'],
  // after a collision in which both stay together
  ['v 共 =', 'm ₁ v ₁ + m ₂ v ₂', 'm ₁ + m ₂'],
] as const;

const SMALL = '₁₂共';
const KERN = 3;
const GAP = 5;
const LIFE = 14;
/** seconds at rest before it fades, and how long that takes */
const REST = 3;
const FADE = 2;
const STILL = 26;
const BOUNCE = 0.9;

interface Row {
  glyphs: FragmentGlyph[];
  w: number;
  top: number;
  bottom: number;
}

function setRow(world: World, text: string): Row {
  let pen = 0;
  const glyphs = text.split(' ').map(ch => {
    const size = SMALL.includes(ch) ? 0.62 * SYMBOL_SIZE : SYMBOL_SIZE;
    const el = glyphElement(ch, size);
    el.classList.add('ps-fragment');
    world.elements.table.append(el);
    const ink = inkOf(ch, size);
    const glyph = { el, ink, w: el.offsetWidth, h: el.offsetHeight, sx: pen + ink.w / 2, sy: 0 };
    pen += ink.w + KERN;
    return glyph;
  });
  return {
    glyphs,
    w: pen - KERN,
    top: Math.min(...glyphs.map(g => g.ink.top)),
    bottom: Math.max(...glyphs.map(g => g.ink.bottom)),
  };
}

function move({ glyphs }: Row, dx: number, dy: number): void {
  for (const glyph of glyphs) {
    glyph.sx += dx;
    glyph.sy += dy;
  }
}

function placeFragment({ x, y, scale, alpha, glyphs }: FormulaFragment): void {
  for (const { el, w, h, sx, sy } of glyphs) {
    const [left, top] = [x + sx * scale - w / 2, y + sy * scale - h / 2];
    el.style.transform = `translate(${left.toFixed(1)}px, ${top.toFixed(1)}px) scale(${scale})`;
    el.style.opacity = alpha.toFixed(2);
  }
}

function spawnFragment(world: World, which: number, at: Point, velocity: Velocity): void {
  const [side, num, den] = FORMULAS[which - 1].map(text => setRow(world, text)) as [Row, Row, Row];
  const line = Math.max(num.w, den.w) + 14;
  const top = -GAP - (num.bottom - num.top);
  const bottom = GAP + (den.bottom - den.top);
  const y = -(top + bottom) / 2; // the line's height, with the ink centred on the fragment
  const width = side.w + 8 + line;
  const x1 = width / 2 - line;
  move(side, -width / 2, y);
  move(num, x1 + (line - num.w) / 2, y - GAP - num.bottom);
  move(den, x1 + (line - den.w) / 2, y + GAP - den.top);
  const scale = clamp(150 / Math.max(width, bottom - top), 0.55, 1);
  const fragment: FormulaFragment = {
    ...at,
    ...velocity,
    scale,
    age: 0,
    alpha: 1,
    glyphs: [...side.glyphs, ...num.glyphs, ...den.glyphs],
    bar: { x1, x2: x1 + line, y },
    hw: (width / 2) * scale,
    hh: ((bottom - top) / 2) * scale,
  };
  world.fragments.push(fragment);
  placeFragment(fragment);
}

/** The formulas of one broken body: a pair for an elastic collision, or the common speed. */
export function spawnCollisionFormulas(
  world: World,
  { x, y }: Point,
  back: Point,
  across: Point,
  speed: number,
): void {
  const draw = Math.random();
  if (draw >= 0.7) {
    spawnFragment(world, 5, { x, y }, { vx: 0.8 * speed * back.x, vy: 0.8 * speed * back.y });
    return;
  }
  const first = draw < 0.4 ? 1 : 3;
  for (const [which, side] of [
    [first, 1],
    [first + 1, -1],
  ] as const) {
    const velocity = { vx: speed * (back.x + side * across.x), vy: speed * (back.y + side * across.y) };
    spawnFragment(world, which, { x: x + side * 26 * across.x, y: y + side * 26 * across.y }, velocity);
  }
}

export function dropFragment({ glyphs }: FormulaFragment): void {
  for (const { el } of glyphs) el.remove();
}

export function killFragment(world: World, fragment: FormulaFragment): void {
  dropFragment(fragment);
  remove(world.fragments, fragment);
}

export function stepFragments(world: World, dt: number): void {
  for (const one of [...world.fragments]) {
    one.age += dt;
    slow(one, 0.22, dt);
    moveOn(one, dt);
    holdInside(world, one, BOUNCE);
    const { x, y } = world.pointer;
    const isRead = Math.abs(x - one.x) < one.hw && Math.abs(y - one.y) < one.hh;
    if (isRead || Math.hypot(one.vx, one.vy) >= STILL) one.stoppedAt = undefined;
    else one.stoppedAt ??= one.age;
    const idle = one.age - (one.stoppedAt ?? one.age) - REST;
    const blink = 0.35 + 0.65 * Math.abs(Math.sin(6 * one.age));
    one.alpha = idle > 0 ? blink * clamp(1 - idle / FADE, 0, 1) : 1;
    if (idle >= FADE || one.age >= LIFE) killFragment(world, one);
    else placeFragment(one);
  }
}
