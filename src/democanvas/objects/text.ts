import { onScreen } from '../camera';
import { PAL } from '../drawing/palette';
import { type Lettering, linesOf, widthOf, write } from '../drawing/pen';
import type { Engine, Entry, Point } from '../state';
import { clamp, isNum, isStr } from '../values';
import { pixelOffset } from './dot';
import type { ObjectKind } from './kind';

/** Its TeX form is an element of the page over the canvas. */
export const text: ObjectKind<Point> = {
  yields: 'pt',
  evaluate: (entry, scene) => scene.point(entry.at),
  extent: (point, box) => box.include(point.x, point.y),
  paint(engine, entry, point) {
    if (!isStr(entry.text) || !entry.text) return;
    const at = onScreen(engine, point);
    const offset = pixelOffset(entry.offset, 0, -14);
    const style = letteringOf(entry);
    if (style.align === 'center') writeCaption(engine, entry.text, at, offset, style);
    else write(engine.pen, entry.text, at.x + offset.x, at.y + offset.y, style);
  },
};

const letteringOf = ({ color, size, align, baseline }: Entry): Lettering => ({
  color: isStr(color) ? color : PAL.white,
  size: isNum(size) ? size : 12,
  align: isStr(align) ? (align as CanvasTextAlign) : 'center',
  baseline: isStr(baseline) ? (baseline as CanvasTextBaseline) : 'middle',
});

/** Free space at the canvas's edges, px. */
const MARGIN = 6;
const LINE_HEIGHT = 1.4;

/**
 * A caption is often as long as the canvas is wide, or longer on a phone. It is broken into lines away from its
 * point, and moves back towards that point as far as it takes to be read whole.
 */
function writeCaption(engine: Engine, caption: string, at: Point, offset: Point, style: Lettering): void {
  const { pen, cssW, cssH } = engine;
  const lines = linesOf(pen, caption, cssW - 2 * MARGIN, style);
  const lineHeight = style.size * LINE_HEIGHT;
  const height = (lines.length - 1) * lineHeight;
  const x = at.x + offset.x;
  const y = at.y + offset.y;
  const edge = MARGIN + style.size / 2;
  const top = clamp(offset.y > 0 ? y : y - height, edge, Math.max(edge, cssH - edge - height));
  const first = offset.y > 0 ? clamp(top, at.y, y) : clamp(top + height, y, at.y) - height;
  lines.forEach((line, i) => {
    const half = widthOf(pen, line, style) / 2;
    const inside = clamp(x, MARGIN + half, Math.max(MARGIN + half, cssW - MARGIN - half));
    write(pen, line, clamp(inside, x - half, x + half), first + i * lineHeight, style);
  });
}
