/** Symbols side by side: the horizontal run that every layout is made of. */
import { CLOSE, OPEN, SQ } from '../constants';
import type { Body, Glyph } from '../world';

export interface RunItem {
  glyph: Glyph;
  /** raised or lowered against the others */
  dy: number;
}

/** A run: its symbols with their middles, its width, and the extent of its ink. */
export interface Run {
  parts: (RunItem & { cx: number })[];
  w: number;
  top: number;
  bottom: number;
}

const kern = (a: string, b: string): number => {
  if (a === SQ || b === SQ) return 2;
  return a === OPEN || b === CLOSE ? 4 : 5;
};

/** Element boxes are whole pixels; a shortfall this small is no overlap. */
const ROUNDING = 0.5;

const items = (glyphs: readonly (Glyph | undefined)[]): RunItem[] =>
  glyphs.filter(g => g !== undefined).map(glyph => ({ glyph, dy: 0 }));

export function hRun(row: readonly RunItem[]): Run {
  let pen = 0;
  const parts = row.map(({ glyph, dy }, i) => {
    const next = row[i + 1]?.glyph;
    const w = glyph.ink.w;
    const cx = pen + w / 2;
    const gap = next ? kern(glyph.ch, next.ch) : 0;
    const need = next ? ((glyph.w || w) + (next.w || next.ink.w)) / 2 : 0;
    pen += need - (w + gap) > ROUNDING ? need : w + gap;
    return { glyph, dy, cx };
  });
  return {
    parts,
    w: pen,
    top: Math.min(...parts.map(({ glyph, dy }) => dy + glyph.ink.top)),
    bottom: Math.max(...parts.map(({ glyph, dy }) => dy + glyph.ink.bottom)),
  };
}

export const runOf = (...glyphs: (Glyph | undefined)[]): Run => hRun(items(glyphs));

/** Writes a run's places: its middle at x, its letters lowered by `down`. */
export function placeRun({ parts, w }: Run, x: number, down: number): void {
  for (const { glyph, dy, cx } of parts) {
    glyph.sx = x + cx - w / 2;
    glyph.sy = dy + down;
  }
}

/** What moves a run's ink so that it is centred on a height. */
export const centred = ({ top, bottom }: Run, y = 0): number => y - (top + bottom) / 2;

/** Lays a body out as one run around its middle. */
export function layoutRun(body: Body, row: readonly (Glyph | undefined)[]): void {
  const run = runOf(...row);
  const isEmpty = run.parts.length === 0;
  if (!isEmpty) placeRun(run, 0, centred(run));
  body.hw = run.w / 2 + 5;
  body.hh = (isEmpty ? 10 : (run.bottom - run.top) / 2) + 1;
  body.scale = 1;
  body.isFraction = false;
}
