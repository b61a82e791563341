/** The words of a sheet: readings side by side, below them the notes. The last ones give way when room is short. */
import { heightOf, LEADING, type Line, linesOf, type Table, tableLines } from './lines';
import { GREEN, GREY, RED } from './palette';
import type { Box, Pen } from './pen';

export type Reading = readonly [label: string, value: string, color?: string];

const TONES = {
  plain: {},
  strong: { bold: true },
  faint: { color: GREY },
  good: { color: GREEN },
  warning: { color: RED },
} as const;
/** a text alone is plain */
export type Note = string | readonly [tone: keyof typeof TONES, text: string] | Table;

export interface Words {
  height: number;
  /** 0 … 1 */
  shown: number;
  write(): void;
}

/** Whole notes, one column after the other. */
function inColumns(notes: readonly Line[][], count: number): Line[][] {
  const share = heightOf(notes.flat()) / count;
  const columns: Line[][] = [[]];
  for (const note of notes) {
    const isFull = heightOf(columns.at(-1)!) + heightOf(note) / 2 > share;
    if (isFull && columns.length < count) columns.push([]);
    columns.at(-1)!.push(...note);
  }
  return columns;
}

/** They stand in the middle of the box's height. */
export function wordsOf(
  pen: Pen,
  { readings, notes }: { readings: readonly Reading[]; notes: readonly Note[] },
  size: number,
  { x, y, w, h }: Box,
): Words {
  const [label, value] = [
    { size, color: GREY },
    { size: 1.05 * size, bold: true },
  ];
  const [step, gap] = [LEADING * size, 1.8 * size];
  const labelWidth = (name: string) => pen.widthOf(name, label) + 0.6 * size;
  const widthOf = ([name, text]: Reading) => labelWidth(name) + pen.widthOf(text, value);
  const cells = readings.filter(one => widthOf(one) <= w);
  const tooWide = readings.filter(one => widthOf(one) > w).map(([name, text]) => `${name} ${text}`);
  const cell = Math.max(0, ...cells.map(widthOf));
  const perRow = Math.max(1, Math.floor((w + gap) / (cell + gap)));
  const count = w > 44 * size && tooWide.length + notes.length > 1 ? 2 : 1;
  const column = (w - (count - 1) * gap) / count;

  const kept = {
    readings: cells,
    notes: [...tooWide, ...notes].map(note => {
      if (typeof note === 'object' && 'heading' in note) return tableLines(pen, note, column, label);
      const [tone, text] = typeof note === 'string' ? (['plain', note] as const) : note;
      return linesOf(pen, text, column, { size, ...TONES[tone] });
    }),
  };
  const heights = () => {
    const above = Math.ceil(kept.readings.length / perRow) * step;
    const below = Math.max(...inColumns(kept.notes, count).map(heightOf));
    return { above: above && below ? above + 0.4 * step : above, below };
  };
  const height = () => heights().above + heights().below;
  while (height() > h && kept.readings.length + kept.notes.length)
    (kept.notes.length ? kept.notes : kept.readings).pop();

  return {
    height: height(),
    shown: (kept.readings.length + kept.notes.length) / Math.max(1, readings.length + notes.length),
    write() {
      const top = y + (h - height()) / 2;
      kept.readings.forEach(([name, text, color], i) => {
        const left = x + (i % perRow) * (cell + gap);
        const middle = top + (Math.floor(i / perRow) + 0.5) * step;
        pen.text(name, left, middle, label);
        pen.text(text, left + labelWidth(name), middle, { ...value, color });
      });
      inColumns(kept.notes, count).forEach((lines, i) => {
        let line = top + heights().above;
        for (const { cells, style, height, middle } of lines) {
          for (const { text, x: from } of cells)
            pen.text(text, x + i * (column + gap) + from, line + middle, style);
          line += height;
        }
      });
    },
  };
}
