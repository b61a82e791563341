/** One frame of the canvas under the symbols, from the bottom to the top. */
import { roundedRectangle } from '../../kit/rounded-rectangle';
import { drawRays, drawTempTexts } from '../arrow/drawing';
import { isFormula, isHole } from '../bodies/kinds';
import { isWell } from '../bodies/letters';
import { FONT_FAMILY, PLANK_LENGTH, SYMBOL_SIZE, WELL_REACH } from '../constants';
import { bodyPoint } from '../glyphs/glyph';
import { isHeld } from '../hand';
import { drawnOffset } from '../motion/free-motion';
import { type BarRect, lineOf } from '../typesetting/division';
import type { Body, FormulaBody, World, Zone } from '../world';
import { popScale } from './animation';
import { drawBlackHole } from './black-hole';
import { drawCurrentForce, drawFieldDots, drawFieldE } from './fields';
import { arrow, BROWN, circle, disc, INK, line } from './pen';

function drawFractionLine({ canvas }: World, body: Body): void {
  const { bar } = body.slots;
  if (!body.isFraction || !bar) return;
  const off = drawnOffset(body);
  const ends = [-bar.w / 2, bar.w / 2].map(dx => bodyPoint(body, bar.sx + dx, bar.sy));
  const points = ends.map(({ x, y }) => ({ x: x + off.x, y: y + off.y }));
  line(canvas, points, { color: INK(0.85), width: body.handwritten?.preview ? 2.6 : 1.6 });
}

/** Left edge, top edge and width of the row that a dragged symbol would fall into. */
function rowBox(zone: Zone, { cx, left, right, y, w }: BarRect): [number, number, number] {
  const width = Math.max(18, w);
  if (zone === 'left') return [left - 44, y - 13, 34];
  if (zone === 'right') return [right + 10, y - 13, 34];
  return [cx - width / 2, zone === 'num' ? y - 40 : y + 14, width];
}

function drawRow({ canvas }: World, body: Body): void {
  const zone = body.handwritten?.preview;
  const rect = lineOf(body);
  if (!zone || !rect) return;
  const [x, y, w] = rowBox(zone, rect);
  canvas.fillStyle = INK(0.1);
  canvas.strokeStyle = INK(0.4);
  canvas.lineWidth = 1.2;
  canvas.fillRect(x, y, w, 26);
  canvas.strokeRect(x, y, w, 26);
}

/** The circle on which the body moves, and the force towards its middle. */
function drawOrbit({ canvas }: World, { x, y, hw, orbit }: Body): void {
  if (!orbit || orbit.growth < 0.02) return;
  const middle = { x, y: y - orbit.radius };
  circle(canvas, middle, orbit.radius * orbit.growth, {
    color: INK(0.45 * orbit.opacity),
    width: 1.6,
    dash: [7, 6],
  });
  const length = Math.hypot(middle.x - orbit.drawnX, middle.y - orbit.drawnY) || 1;
  const clear = Math.min(Math.max(hw + 4, 10), length - 13) / length;
  const from = {
    x: orbit.drawnX + (middle.x - orbit.drawnX) * clear,
    y: orbit.drawnY + (middle.y - orbit.drawnY) * clear,
  };
  if (length >= 26) arrow(canvas, from, middle, INK(0.75));
}

function drawPlank({ canvas }: World, body: Body): void {
  const ends = [-PLANK_LENGTH / 2, PLANK_LENGTH / 2].map(dx => bodyPoint(body, dx, 0));
  line(canvas, ends, { color: INK(0.85), width: 3 });
}

/** The card below a formula body shows the formula as the textbook writes it; a dragged body hides its card. */
function drawEquationCard(world: World, body: FormulaBody): void {
  const { canvas } = world;
  const s = (body.pop ? popScale(body.pop) : 1) * body.scale * body.swelling;
  const size = Math.max(11, 0.4 * SYMBOL_SIZE * s);
  const margin = 9 * s;
  canvas.font = `italic ${size.toFixed(1)}px ${FONT_FAMILY}`;
  const w = Math.max(2 * body.hw, canvas.measureText(body.formula.text).width) + 2 * margin;
  const h = size + 2 * margin;
  const below = body.hw * Math.abs(Math.sin(body.turn)) + body.hh * Math.abs(Math.cos(body.turn));
  const cy = body.y + below + 6 + h / 2;
  body.card = { left: body.x - w / 2, right: body.x + w / 2, top: cy - h / 2, bottom: cy + h / 2, cy };
  if (isHeld(world, body)) return;
  canvas.fillStyle = 'rgb(255 255 255 / 0.55)';
  canvas.strokeStyle = BROWN(0.55);
  canvas.lineWidth = 1;
  canvas.beginPath();
  roundedRectangle(canvas, body.card.left, body.card.top, w, h, 5 * s);
  canvas.fill();
  canvas.stroke();
  canvas.fillStyle = INK(0.92);
  canvas.textAlign = 'center';
  canvas.textBaseline = 'middle';
  canvas.fillText(body.formula.text, body.x, cy);
}

function drawFragments({ canvas, fragments }: World): void {
  for (const { x, y, scale, alpha, bar } of fragments) {
    const ends = [bar.x1, bar.x2].map(end => ({ x: x + end * scale, y: y + bar.y * scale }));
    line(canvas, ends, { color: INK(0.85 * alpha), width: 1.8 });
  }
}

export function render(world: World): void {
  const { canvas, bodies } = world;
  const each = (isOne: (body: Body) => unknown, draw: (world: World, body: Body) => void) => {
    for (const body of bodies) if (isOne(body)) draw(world, body);
  };
  // twice: Chromium may go on showing the last things when a frame only clears the whole canvas; in two parts, unshown frames would pile up
  canvas.clearRect(0, 0, world.width, world.height);
  canvas.clearRect(0, 0, 1, 1);
  each(b => b.kind === 'B', drawFieldDots);
  each(b => b.kind === 'E', drawFieldE);
  each(
    b => isWell(b) && !b.kind,
    (_, body) => circle(canvas, body, WELL_REACH, { color: BROWN(0.38), width: 1.5, dash: [9, 7] }),
  );
  each(b => b.kind === 'T', drawPlank);
  each(() => true, drawFractionLine);
  each(b => b.handwritten, drawRow);
  each(b => b.orbit, drawOrbit);
  each(b => b.kind === 'I', drawCurrentForce);
  drawFragments(world);
  for (const hole of bodies.filter(isHole)) drawBlackHole(world, hole);
  for (const formula of bodies.filter(isFormula)) drawEquationCard(world, formula);
  drawRays(world);
  drawTempTexts(world);
  for (const one of world.particles) disc(canvas, one, one.r, INK(one.alpha));
}
