/**
 * Sets a picture into the stage: the heading on top, then the apparatus, what stands beside it, and the words.
 * Of all arrangements it takes the one that shows the apparatus largest.
 */
import type { DrawContext } from '../contract';
import { fontCss } from '../fonts';
import { clamp } from '../numbers';
import { apart } from './apart';
import type { TextStyle } from './lettering';
import { linesOf } from './lines';
import { GREY, RED } from './palette';
import { type Box, createPen, type Pen } from './pen';
import { type Note, type Reading, type Words, wordsOf } from './words';

/** Something drawn on a field of its own, which is scaled as a whole; 400 × 300 units suit a stage. */
export interface Scene extends Box {
  paint(pen: Pen): void;
}

/** Something that a sheet leaves out when it doesn't apply: `isHot && ['warning', …]` */
type Optional<Part> = Part | false | undefined;

const present = <Part extends object | string>(parts: readonly Optional<Part>[] = []): Part[] =>
  parts.filter(part => part !== false && part !== undefined);

export interface Sheet {
  /** the experiment's name when absent */
  title?: string;
  /** the equation or the law, then the conditions */
  lines?: readonly string[];
  /** stands out above the first line; on a small stage the last one gives way to it */
  notice?: string;
  apparatus: Scene;
  /** a graph, a scale or an enlarged instrument; left out on a small stage */
  aside?: Scene;
  /** the most telling first */
  readings?: readonly Optional<Reading>[];
  notes?: readonly Optional<Note>[];
}

interface Arrangement {
  apparatus: Box;
  words: Words;
  aside?: Box;
}

const GAP = 14;
const NARROWEST_FOR_COLUMN = 440;
const LARGEST_SCALE = 1.8;
/** Below this scale the texts of an apparatus crowd, and everything else gives way. */
const LEGIBLE_SCALE = 0.75;
/** in units of scale: how much smaller the apparatus may get for them */
const WORTH_OF_WORDS = 4;
const WORTH_OF_ASIDE = 1;

const scaleIn = ({ w, h }: Box, scene: Scene): number => Math.min(LARGEST_SCALE, w / scene.w, h / scene.h);

const cutRight = (box: Box, w: number): [rest: Box, part: Box] => [
  { ...box, w: box.w - w - GAP },
  { ...box, x: box.x + box.w - w, w },
];
const cutBottom = (box: Box, h: number): [rest: Box, part: Box] => [
  { ...box, h: box.h - h - GAP },
  { ...box, y: box.y + box.h - h, h },
];

/**
 * Words stand in a column beside the apparatus or in a band below it, and with them what belongs to them.
 * The column takes all that a tall apparatus leaves free.
 */
function* arrangementsOf(
  area: Box,
  { apparatus, aside }: Sheet,
  wordsIn: (box: Box) => Words,
): Generator<Arrangement> {
  const free = area.w - GAP - apparatus.w * scaleIn(area, apparatus);
  const [left, column] = cutRight(area, clamp(free, Math.max(160, 0.32 * area.w), 0.5 * area.w));
  const isWide = area.w >= NARROWEST_FOR_COLUMN;
  if (isWide) yield { apparatus: left, words: wordsIn(column) };
  for (const share of [0.4, 0.2]) {
    const { height } = wordsIn({ ...area, h: share * area.h });
    const [above, band] = cutBottom(area, height);
    yield { apparatus: above, words: wordsIn(band) };
  }
  if (!aside) return;
  const [upper, lower] = cutBottom(column, clamp(0.5 * column.h, aside.h, 1.8 * aside.h));
  if (isWide) yield { apparatus: left, words: wordsIn(upper), aside: lower };
  const [above, band] = cutBottom(area, clamp(0.32 * area.h, aside.h, 1.8 * aside.h));
  const [text, part] = cutRight(band, clamp(0.4 * band.w, aside.w, 1.8 * aside.w));
  yield { apparatus: above, words: wordsIn(text), aside: part };
}

/** `letter`: CSS pixels of its largest texts; all words of a sheet are about as large. */
function paintScene(g: DrawContext, box: Box, scene: Scene, letter: number): void {
  const scale = scaleIn(box, scene);
  if (scale <= 0) return;
  const left = box.x + (box.w - scene.w * scale) / 2 - scene.x * scale;
  const top = box.y + (box.h - scene.h * scale) / 2 - scene.y * scale;
  const room = { x: (box.x - left) / scale, y: (box.y - top) / scale, w: box.w / scale, h: box.h / scale };
  apart(g.c, () => {
    g.c.translate(left, top);
    g.c.scale(scale, scale);
    scene.paint(createPen(g, scale, room, letter));
  });
}

/** Writes title and lines, and answers the room below them. */
function writeHeading(
  pen: Pen,
  name: string,
  { title = name, lines = [], notice }: Sheet,
  size: number,
  { w, h }: DrawContext,
): Box {
  const margin = clamp(0.035 * Math.min(w, h), 8, 24);
  const width = w - 2 * margin;
  let y = margin;
  const write = (text: string, style: TextStyle) => {
    for (const line of linesOf(pen, text, width, style)) {
      pen.text(line.cells[0].text, margin, y + line.middle, style);
      y += line.height;
    }
  };
  write(title, { size: 1.45 * size, bold: true });
  const shown = lines.slice(0, h < 320 ? 1 : 3);
  if (notice) {
    write(notice, { size, color: RED });
    if (h < 400 && shown.length > 1) shown.pop();
  }
  for (const line of shown) write(line, { size, color: GREY });
  return { x: margin, y: y + 6, w: width, h: h - y - 6 - margin };
}

/** Who draws an experiment without the bench may give a canvas alone. */
function stageOf(g: Partial<DrawContext> & Pick<DrawContext, 'c'>): DrawContext {
  const { width, height } = g.c.canvas;
  const dpr = g.dpr || 1;
  return { ...(g as DrawContext), w: g.w || width / dpr, h: g.h || height / dpr, font: g.font ?? fontCss };
}

export function drawSheet(given: DrawContext, name: string, sheet: Sheet): void {
  const g = stageOf(given);
  const { c, w, h } = g;
  const size = clamp(12.5 * Math.sqrt((w * h) / (760 * 470)), 11, 16);
  const worthOf = ({ apparatus, aside, words }: Arrangement) => {
    const scale = scaleIn(apparatus, sheet.apparatus);
    if (scale < LEGIBLE_SCALE) return scale;
    return 1 + scale + WORTH_OF_WORDS * words.shown + (aside ? WORTH_OF_ASIDE : 0);
  };
  apart(c, () => {
    c.lineCap = 'round';
    c.lineJoin = 'round';
    const pen = createPen(g, 1, { x: 0, y: 0, w, h });
    const area = writeHeading(pen, name, sheet, size, g);
    const words = { readings: present(sheet.readings), notes: present(sheet.notes) };
    const best = [...arrangementsOf(area, sheet, box => wordsOf(pen, words, size, box))].reduce(
      (one, other) => (worthOf(other) > worthOf(one) ? other : one),
    );
    paintScene(g, best.apparatus, sheet.apparatus, 1.1 * size);
    if (best.aside) paintScene(g, best.aside, sheet.aside!, size);
    best.words.write();
  });
}
