/** Sets a picture into the stage: the readings on top, below them the apparatus, and the data plot where there is room. */
import type { DrawContext, GraphPoint } from '../../bench/contract';
import { clamp } from './numbers';
import { createPen, fontOf, INK, type Pen } from './pen';
import { type Box, drawPlot } from './plot';

export interface Picture {
  title: string;
  /** the readings last: a small stage drops the first ones. Several blanks part what may go to a new line. */
  lines: readonly string[];
  /** extent of the apparatus in its own units */
  width: number;
  height: number;
  paint(pen: Pen): void;
  plot?: { points: readonly GraphPoint[]; x: string; y: string; notes: readonly string[] };
}

/** CSS pixels */
const EDGE = 10;
const SMALLEST_PLOT = 150;

/** Breaks between readings or after a comma; within a phrase only when it is wider than the stage. */
function wrap(g: DrawContext, text: string, size: number, width: number): string[] {
  g.c.font = fontOf(g, text, size);
  const fits = (line: string) => g.c.measureText(line).width <= width;
  const lines = [''];
  const add = (part: string) => {
    const longer = lines.at(-1) + part;
    if (fits(longer)) lines[lines.length - 1] = longer;
    return fits(longer);
  };
  for (const phrase of text
    .replace(/ {2,}|（/g, '\n$&')
    .replace(/[，；：]/g, '$&\n')
    .split(/\n+/)) {
    if (add(phrase.replace(/^ +/, '   '))) continue;
    lines.push('');
    for (const sign of phrase.trimStart()) if (!add(sign)) lines.push(sign);
  }
  return lines;
}

/** Returns the height that it took. */
function writeCaption(g: DrawContext, { title, lines }: Picture): number {
  const size = clamp(Math.min(g.w / 54, g.h / 30), 11, 15);
  const lineHeight = size * 1.38;
  const room = Math.max(2, Math.floor((0.3 * g.h) / lineHeight));
  const wrapped = lines.map(text => wrap(g, text, size, g.w - 2 * EDGE));
  while (wrapped.length > 1 && wrapped.flat().length > room) wrapped.shift();
  const shown = wrapped.flat();
  const withTitle = shown.length < room;
  let y = EDGE / 2;
  const write = (text: string, font: string, color: string) => {
    g.c.font = font;
    g.c.fillStyle = color;
    g.c.fillText(text, EDGE, y + lineHeight / 2);
    y += lineHeight;
  };
  g.c.textAlign = 'left';
  g.c.textBaseline = 'middle';
  if (withTitle) write(title, fontOf(g, title, size * 1.1, true), INK);
  for (const line of shown) write(line, fontOf(g, lines.join(''), size), 'rgba(38,34,28,.82)');
  return y;
}

/** Where apparatus and plot stand: beside or below each other, or the apparatus alone on a small stage. */
function arrange(area: Box, { width, height, plot }: Picture): { apparatus: Box; plot?: Box } {
  const scaleIn = (w: number, h: number) => Math.min(w / width, h / height);
  const alone = scaleIn(area.w, area.h);
  if (!plot) return { apparatus: area };
  const side = clamp(0.27 * area.w, SMALLEST_PLOT, 270);
  const below = clamp(0.3 * area.h, SMALLEST_PLOT, 230);
  const beside = scaleIn(area.w - side - EDGE, area.h);
  const above = scaleIn(area.w, area.h - below - EDGE);
  if (Math.max(beside, above) < Math.min(1, 0.75 * alone) || Math.max(beside, above) < 0.9)
    return { apparatus: area };
  if (beside >= above) {
    const h = Math.min(area.h, side * 1.15);
    return {
      apparatus: { ...area, w: area.w - side - EDGE },
      plot: { x: area.x + area.w - side, y: area.y + (area.h - h) / 2, w: side, h },
    };
  }
  const w = Math.min(area.w, below * 1.7);
  return {
    apparatus: { ...area, h: area.h - below - EDGE },
    plot: { x: area.x + (area.w - w) / 2, y: area.y + area.h - below, w, h: below },
  };
}

export function showPicture(g: DrawContext, picture: Picture): void {
  const { c } = g;
  const top = writeCaption(g, picture) + 4;
  const area = { x: EDGE, y: top, w: g.w - 2 * EDGE, h: g.h - top - EDGE };
  const { apparatus, plot } = arrange(area, picture);
  if (plot && picture.plot) drawPlot(g, plot, picture.plot);
  const scale = Math.min(apparatus.w / picture.width, apparatus.h / picture.height);
  c.translate(
    apparatus.x + (apparatus.w - scale * picture.width) / 2,
    apparatus.y + (apparatus.h - scale * picture.height) / 2,
  );
  c.scale(scale, scale);
  picture.paint(createPen(g, scale));
}
