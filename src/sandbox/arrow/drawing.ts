/** Rays with their waves, photons and sparks, and the temperatures of what they have warmed. */
import { FONT_FAMILY, SYMBOL_SIZE } from '../constants';
import { arc, disc, INK, line } from '../drawing/pen';
import type { Arrow, Point, World } from '../world';
import { ahead, isArrow } from './ray';

const ROOM = 16;
/** Nothing shows its temperature until it is warmer than its surroundings. */
export const WARM = 20.05;

/** A zigzag between two points. */
function spark(from: Point, to: Point): Point[] {
  const [dx, dy] = [to.x - from.x, to.y - from.y];
  const d = Math.hypot(dx, dy) || 1;
  return Array.from({ length: 7 }, (_, i) => {
    const side = i % 6 === 0 ? 0 : i % 2 ? 5 : -5;
    return { x: from.x + (dx * i) / 6 + (dy / d) * side, y: from.y + (dy * i) / 6 - (dx / d) * side };
  });
}

function drawRay({ canvas }: World, arrow: Arrow): void {
  const { at, life, waveT, photonT, spark: sparkT } = arrow.ray;
  if (!at) return;
  const from = ahead(arrow, ROOM);
  if (waveT > 0) {
    const ink = INK((0.5 * waveT) / 0.6);
    for (let i = 0; i < 3; i++) arc(canvas, at, 8 + 14 * i + (0.6 - waveT) * 46, 0, 2 * Math.PI, ink, 1.6);
  }
  if (photonT > 0) {
    for (let i = 0; i < 4; i++) disc(canvas, ahead(arrow, 18 + 9 * i), 1.6, INK((0.4 * photonT) / 0.5));
  }
  if (sparkT > 0) line(canvas, spark(from, at), { color: INK((0.75 * sparkT) / 0.4), width: 1.5 });
  if (life > 0) {
    line(canvas, [from, at], { color: INK((0.5 * life) / 0.35), width: 2 });
    disc(canvas, at, 3, INK((0.6 * life) / 0.35));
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
  for (const { temp, x, y } of looseGlyphs) write(temp, x, y + 14);
  for (const { temp, x, y, hh, formula } of bodies) if (!formula) write(temp, x, y + hh + 8);
}
