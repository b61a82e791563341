/**
 * One page of the stage: a heading, the apparatus, and notes that say what to see in it. The notes stand
 * beside the apparatus or below it, whichever leaves the apparatus more room.
 */

import { printed } from '../../bench/formula';
import type { ChemistryPen } from '../contract';
import { type Caption, captions } from './captions';
import { clamp } from './conditions';
import { faded, SMALLEST, wrap, write } from './lines';
import { type Note, notesFor } from './notes';

interface Page {
  title: string;
  equation: string;
  conditions: string;
  notes: readonly Note[];
  /** what the apparatus and its captions cover, in units of the 760 × 470 sheet */
  frame: Box;
  /** paints in units of the sheet; one is about a pixel on a laptop */
  apparatus(caption: Caption): void;
}

interface Box {
  x: number;
  y: number;
  w: number;
  h: number;
}

const SHEET = { width: 760, height: 470 };
/** The apparatus keeps this share of the height above its notes. */
const LEAST_SHARE = 0.62;
/** Below this zoom its captions crowd. */
const LEGIBLE_ZOOM = 0.72;

export function drawSheet(g: ChemistryPen, page: Page): void {
  const { c, w, h } = g;
  const { frame } = page;
  /** of the texts: they grow with the stage, but less than it does */
  const scale = clamp(
    Math.min(Math.sqrt((w * h) / (SHEET.width * SHEET.height)), (1.15 * w) / SHEET.width),
    0.8,
    1.6,
  );
  const sized = (size: number) => Math.max(SMALLEST, size * scale);
  const margin = clamp(w * 0.05, 10, 40);
  const width = w - 2 * margin;

  function writeHeading(): number {
    const lines = [
      { text: page.title, size: 20, bold: true, color: g.ink },
      { text: page.equation, size: 14, bold: false, color: faded(0.75) },
      { text: page.conditions, size: 12.5, bold: false, color: faded(0.65) },
    ]
      .slice(0, h < 320 ? 2 : 3) // the controls show the conditions too
      .flatMap(({ text, ...style }) => wrap(g, printed(text), width, { ...style, size: sized(style.size) }));
    return write(g, lines, margin, margin * 0.5, width);
  }

  const zoomIn = (room: { w: number; h: number }) => Math.min(room.w / frame.w, room.h / frame.h);

  function paintApparatus(room: Box): void {
    const zoom = zoomIn(room);
    const left = room.x + (room.w - frame.w * zoom) / 2 - frame.x * zoom;
    const top = room.y + (room.h - frame.h * zoom) / 2 - frame.y * zoom;
    c.translate(left, top);
    c.scale(zoom, zoom);
    page.apparatus(captions(g, zoom, left, sized(13.5)));
  }

  function layOut(): void {
    const top = writeHeading() + margin * 0.3;
    const height = h - margin * 0.4 - top;

    const side = { count: 1, width: clamp(width * 0.31, 190, 420), gap: 0 };
    const besides: Box = { x: margin, y: top, w: width - side.width - margin * 0.7, h: height };

    const count = w >= 560 ? 2 : 1;
    const foot = { count, width: (width - margin * (count - 1)) / count, gap: margin };
    const below = notesFor(g, page.notes, foot, sized);
    const wanted = Math.max(
      height - below.height - 30,
      height * LEAST_SHARE,
      Math.min(height, LEGIBLE_ZOOM * frame.h),
    );
    const tall = Math.min((frame.h * width) / frame.w, wanted);
    const spare = Math.max(0, height - tall - below.height - 30) / 2;
    const above: Box = { x: margin, y: top + spare, w: width, h: tall };

    if (w >= 440 && zoomIn(besides) >= zoomIn(above)) {
      notesFor(g, page.notes, side, sized).write(
        w - margin - side.width,
        top + margin * 0.3,
        height - margin * 0.3,
      );
      paintApparatus(besides);
    } else {
      below.write(margin, above.y + tall + 8, height - spare - tall - 8);
      paintApparatus(above);
    }
  }

  c.save();
  try {
    c.textAlign = 'left';
    c.textBaseline = 'alphabetic';
    layOut();
  } finally {
    c.restore(); // also when a picture fails: the bench writes the fault on the stage
  }
}
