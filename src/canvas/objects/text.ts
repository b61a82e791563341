import { isNumber, isText } from '../../kit/kinds-of-value';
import { clamp } from '../../kit/numbers';
import { onScreen } from '../camera';
import { PAL } from '../drawing/palette';
import { widthOf } from '../drawing/pen';
import type { Engine, Entry, Point } from '../state';
import { isCaption } from '../words/caption';
import { type Place, sizeOf } from '../words/label';
import { breakLines } from '../words/lines';
import { pixelOffset } from './dot';
import type { ObjectKind } from './kind';

/** Its TeX form is an element of the page over the canvas. */
export const text: ObjectKind<Point> = {
  yields: 'pt',
  evaluate: (entry, scene) => scene.point(entry.at),
  extent: (point, box) => box.include(point.x, point.y),
  label(engine, entry, point) {
    if (!isText(entry.text) || !entry.text || isCaption(entry)) return undefined;
    const style = {
      color: isText(entry.color) ? entry.color : PAL.white,
      size: isNumber(entry.size) ? Math.max(0, entry.size) : 12,
    };
    const anchor = onScreen(engine, point);
    const widest = engine.cssW - 2 * MARGIN;
    const set = (width: number): Place => {
      const lines = breakLines(entry.text as string, width, piece => widthOf(engine.pen, piece, style));
      return placeAt(engine, entry, anchor, { lines, ...sizeOf(engine.pen, lines, style) });
    };
    const wanted = set(widest);
    if (wanted.lines.length > 1) return { entry, style, places: [wanted] };
    const narrow = wanted.width > SHORT ? set(0.8 * wanted.width) : wanted;
    const { x, y, width, height } = narrow;
    const moved = AWAY.flatMap(by => [
      { ...narrow, y: y + by * height },
      { ...narrow, y: y - by * height },
      { ...narrow, x: x - (by * width) / 2 },
      { ...narrow, x: x + (by * width) / 2 },
    ]);
    return { entry, style, places: [wanted, narrow, ...moved] };
  },
  paint() {
    // nothing but words
  },
};

/** Farther and farther from their point, for words that are larger than the figure they stand in. */
const AWAY = [1, 1.4, 1.8, 2.2, 2.6, 3];

/** A shorter text stays in one line, px. */
const SHORT = 90;

/** Free space at the canvas's edges, px. */
const MARGIN = 6;

function placeAt(engine: Engine, entry: Entry, anchor: Point, size: Omit<Place, 'x' | 'y'>): Place {
  const { cssW, cssH } = engine;
  const { width, height } = size;
  const offset = pixelOffset(entry.offset, 0, -14);
  const left = { left: 0, start: 0, right: width, end: width }[String(entry.align)] ?? width / 2;
  const above = { top: 0, bottom: height }[String(entry.baseline)] ?? height / 2;
  const x = anchor.x + offset.x - left;
  const y = anchor.y + offset.y - above;
  const isSeen = anchor.x >= 0 && anchor.x <= cssW && anchor.y >= 0 && anchor.y <= cssH;
  if (!isSeen) return { ...size, x, y };
  return {
    ...size,
    x: clamp(x, MARGIN, Math.max(MARGIN, cssW - MARGIN - width)),
    y: clamp(y, MARGIN, Math.max(MARGIN, cssH - MARGIN - height)),
  };
}
