/** Where on the canvas a scene can be seen as a whole. */
import type { Engine } from './state';
import { captionStrip } from './words/caption';
import type { Box } from './words/room';

/** Of the canvas's sides; a smaller part is none. */
const LEAST = 0.4;

/** Above the caption, and between or below the boxes that the page lays over the upper corners. */
export function freeParts(engine: Engine): Box[] {
  const { cssW, cssH, covered } = engine;
  const height = Math.max(cssH - captionStrip(engine), cssH / 2);
  const whole = { x: 0, y: 0, width: cssW, height };
  const isLeft = ({ x, width }: Box) => x + width / 2 < cssW / 2;
  const left = Math.max(0, ...covered.filter(isLeft).map(({ x, width }) => x + width));
  const right = Math.min(cssW, ...covered.filter(box => !isLeft(box)).map(({ x }) => x));
  const top = Math.max(0, ...covered.map(box => box.y + box.height));
  const parts = [
    { ...whole, x: left, width: right - left },
    { ...whole, y: top, height: height - top },
  ].filter(part => part.width > LEAST * cssW && part.height > LEAST * height);
  return parts.length > 0 ? parts : [whole];
}
