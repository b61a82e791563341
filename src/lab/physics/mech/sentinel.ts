/** One small square closes every frame; its colour names the experiment, so that a check sees what was drawn last. */
import type { DrawContext } from '../../contract';
import { hashSeed } from '../../random';

/** the sheet in whose corner it stands, fitted into the stage */
const SHEET = { width: 560, height: 340 };
const CORNER = 4;

function sentinelColor(id: string): string {
  const hash = hashSeed(id);
  return `rgb(${(hash >>> 16) & 255},${(hash >>> 8) & 255},${hash & 255})`;
}

export function paintSentinel({ c, w, h }: DrawContext, id: string): void {
  const s = Math.min(w / SHEET.width, h / SHEET.height);
  const before = c.fillStyle;
  const size = Math.ceil(s);
  c.fillStyle = sentinelColor(id);
  // on whole pixels: the colour must arrive unmixed
  c.fillRect(
    Math.floor(w / 2 + (SHEET.width / 2 - CORNER) * s),
    Math.floor(h / 2 + (SHEET.height / 2 - CORNER) * s),
    size,
    size,
  );
  c.fillStyle = before;
}
