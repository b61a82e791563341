/** What a scene says about itself: a plate along the canvas's lower edge that no figure and no label lies under. */
import { isText } from '../../kit/kinds-of-value';
import { roundedRectangle } from '../../kit/rounded-rectangle';
import { PAL } from '../drawing/palette';
import { fillLines, type Lettering, widthOf } from '../drawing/pen';
import type { CaptionLayout, Engine, Entry } from '../state';
import { breakLines } from './lines';
import { tidy } from './tidy';

export const isCaption = (entry: Entry): boolean => entry.type === 'text' && entry.caption === true;

const STYLE: Lettering = { color: PAL.white, size: 13 };
const LINE_HEIGHT = 1.5;
/** Between the words and the plate's edge, and between the plate and the canvas's, px. */
const PADDING = { x: 12, y: 6 };
const MARGIN = 8;
const PLATE = 'rgba(13,21,36,0.88)';
const PLATE_EDGE = 'rgba(143,163,192,0.28)';

function layoutOf(engine: Engine): CaptionLayout | undefined {
  const { pen, cssW } = engine;
  const texts = engine.objList.filter(isCaption).flatMap(({ text }) => (isText(text) && text ? [text] : []));
  if (texts.length === 0) return undefined;
  const key = [cssW, ...texts].join('\n');
  if (engine.caption?.key !== key) {
    const most = Math.max(40, cssW - 2 * (MARGIN + PADDING.x));
    const lines = texts.flatMap(text => breakLines(tidy(text), most, piece => widthOf(pen, piece, STYLE)));
    const width = Math.max(...lines.map(line => widthOf(pen, line, STYLE))) + 2 * PADDING.x;
    const height = lines.length * STYLE.size * LINE_HEIGHT + 2 * PADDING.y;
    engine.caption = { key, lines, width, height };
  }
  return engine.caption;
}

/** Height of the strip at the lower edge that belongs to the caption, px; 0 without one. */
export function captionStrip(engine: Engine): number {
  const layout = layoutOf(engine);
  return layout ? layout.height + 2 * MARGIN : 0;
}

export function paintCaption(engine: Engine): void {
  const { pen, cssW, cssH } = engine;
  const layout = layoutOf(engine);
  if (!layout) return;
  const { lines, width, height } = layout;
  const x = (cssW - width) / 2;
  const y = cssH - MARGIN - height;
  pen.beginPath();
  roundedRectangle(pen, x, y, width, height, 8);
  pen.fillStyle = PLATE;
  pen.fill();
  pen.strokeStyle = PLATE_EDGE;
  pen.lineWidth = 1;
  pen.stroke();
  fillLines(pen, { x, y: y + PADDING.y, width, lines }, STYLE, LINE_HEIGHT);
}
