/** Rays with their waves, photons and sparks, and the temperatures of what they have warmed. */
import { FONT_FAMILY, SYMBOL_SIZE } from '../constants';
import { INK } from '../drawing/pen';
import type { Arrow, Point, World } from '../world';
import { directionOf, isArrow } from './ray';

const ROOM = 16;
/** Nothing shows its temperature until it is warmer than its surroundings. */
export const WARM = 20.05;

function dot({ canvas }: World, { x, y }: Point, r: number): void {
  canvas.beginPath();
  canvas.arc(x, y, r, 0, 2 * Math.PI);
  canvas.fill();
}

function spark({ canvas }: World, from: Point, to: Point): void {
  const [dx, dy] = [to.x - from.x, to.y - from.y];
  const d = Math.hypot(dx, dy) || 1;
  canvas.beginPath();
  canvas.moveTo(from.x, from.y);
  for (let i = 1; i <= 6; i++) {
    const side = i === 6 ? 0 : i % 2 ? 5 : -5;
    canvas.lineTo(from.x + (dx * i) / 6 + (dy / d) * side, from.y + (dy * i) / 6 - (dx / d) * side);
  }
  canvas.stroke();
}

function drawRay(world: World, arrow: Arrow): void {
  const { canvas } = world;
  const { at, life, waveT, photonT, spark: sparkT } = arrow.ray;
  if (!at) return;
  const d = directionOf(arrow);
  const along = (px: number): Point => ({ x: arrow.wx + d.x * px, y: arrow.wy + d.y * px });
  if (waveT > 0) {
    canvas.strokeStyle = INK((0.5 * waveT) / 0.6);
    canvas.lineWidth = 1.6;
    for (let i = 0; i < 3; i++) {
      canvas.beginPath();
      canvas.arc(at.x, at.y, 8 + 14 * i + (0.6 - waveT) * 46, 0, 2 * Math.PI);
      canvas.stroke();
    }
  }
  if (photonT > 0) {
    canvas.fillStyle = INK((0.4 * photonT) / 0.5);
    for (let i = 0; i < 4; i++) dot(world, along(18 + 9 * i), 1.6);
  }
  if (sparkT > 0) {
    canvas.strokeStyle = INK((0.75 * sparkT) / 0.4);
    canvas.lineWidth = 1.5;
    spark(world, along(ROOM), at);
  }
  if (life > 0) {
    const from = along(ROOM);
    canvas.strokeStyle = INK((0.5 * life) / 0.35);
    canvas.fillStyle = INK((0.6 * life) / 0.35);
    canvas.lineWidth = 2;
    canvas.lineCap = 'round';
    canvas.beginPath();
    canvas.moveTo(from.x, from.y);
    canvas.lineTo(at.x, at.y);
    canvas.stroke();
    dot(world, at, 3);
  }
}

export function drawRays(world: World): void {
  for (const arrow of world.looseGlyphs.filter(isArrow)) drawRay(world, arrow);
}

export function drawTempTexts({ canvas, looseGlyphs, bodies }: World): void {
  canvas.font = `italic ${0.3 * SYMBOL_SIZE}px ${FONT_FAMILY}`;
  canvas.textAlign = 'center';
  canvas.textBaseline = 'top';
  canvas.fillStyle = INK(0.72);
  const write = (temp: number | undefined, x: number, y: number) => {
    if (temp !== undefined && temp > WARM) canvas.fillText(`T = ${temp.toFixed(1)} °C`, x, y);
  };
  for (const { temp, wx, wy } of looseGlyphs) write(temp, wx, wy + 14);
  for (const { temp, x, y, hh, formula } of bodies) if (!formula) write(temp, x, y + hh + 8);
}
