/** Cuts texts into lines of a given width, and sets tables in columns. */
import type { TextStyle } from './lettering';
import type { Pen } from './pen';

export interface Line {
  /** texts side by side, each from its own place on */
  cells: readonly { text: string; x: number }[];
  style: TextStyle;
  height: number;
  /** from its top to the middle of its letters */
  middle: number;
}

/** Values under each other, below the names of their columns. */
export interface Table {
  heading: string;
  columns: readonly string[];
  rows: readonly (readonly string[])[];
}

/** from one line to the next, in letter sizes */
export const LEADING = 1.5;

/** Formulas and reaction signs stay whole, numbers keep their unit; closing punctuation never begins a line. */
const PIECES =
  /\s*(?:--[^>]+?--+>|==[^=]+==|<=[^=]+=>)\s*|[（「]?(?:[\w()[\]{}₀-₉⁰-⁹¹²³⁺⁻↑↓.,:%/×·+=~−-]+(?: [℃g价]| ∝ \w+)?|.)[，。；：、）」！？]*/gu;

function lineOf(pen: Pen, cells: Line['cells'], style: TextStyle): Line {
  const reaches = cells.map(({ text }) => pen.reachOf(text, style));
  const least = style.size! / 2;
  const above = Math.max(least, ...reaches.map(reach => reach.above));
  const below = Math.max(least, ...reaches.map(reach => reach.below));
  const between = (LEADING - 1) * style.size!;
  return { cells, style, height: above + below + between, middle: above + between / 2 };
}

function broken(pen: Pen, paragraph: string, width: number, style: TextStyle): string[] {
  const lines: string[][] = [[]];
  // an equation that no line has room for goes on behind its sign
  const pieces = (paragraph.match(PIECES) ?? []).flatMap(piece =>
    pen.widthOf(piece, style) > width ? piece.match(/[^=]*=|[^=]+/g)! : piece,
  );
  for (const piece of pieces) {
    const line = lines.at(-1)!;
    if (line.length && pen.widthOf(line.join('') + piece, style) > width) lines.push([piece.trimStart()]);
    else line.push(piece);
  }
  const [before, last] = lines.slice(-2);
  // no single letter is left for the last line
  if (last?.join('').length === 1 && before.length > 1) last.unshift(before.pop()!.trimStart());
  return lines.map(line => line.join(''));
}

export const linesOf = (pen: Pen, text: string, width: number, style: TextStyle): Line[] =>
  text
    .split('\n')
    .flatMap(paragraph => broken(pen, paragraph, width, style))
    .map(line => lineOf(pen, [{ text: line, x: 0 }], style));

/** Where each column begins, and where a further one would. */
function startsOf(pen: Pen, { columns, rows }: Table, style: TextStyle): number[] {
  const starts = [0];
  columns.forEach((name, i) => {
    const texts = [name, ...rows.map(row => row[i] ?? '')];
    const widest = Math.max(...texts.map(text => pen.widthOf(text, style)));
    starts.push(starts[i] + widest + style.size!);
  });
  return starts;
}

/** The smallest letters that are read with ease, CSS pixels. */
const SMALLEST = 11;

/** A wide table has smaller letters; columns that don't fit even so are left out from the right. */
export function tableLines(pen: Pen, table: Table, width: number, style: TextStyle): Line[] {
  const usual = style.size!;
  const needed = startsOf(pen, table, style).at(-1)! - usual;
  const fitting = Math.max(SMALLEST, Math.floor((usual * width) / needed));
  const size = needed > width ? Math.min(usual, fitting) : usual;
  const starts = startsOf(pen, table, { ...style, size });
  const set = (row: readonly string[]) =>
    table.columns.flatMap((_, i) =>
      starts[i + 1] - size <= width ? { text: row[i] ?? '', x: starts[i] } : [],
    );
  return [
    ...linesOf(pen, table.heading, width, style),
    ...[table.columns, ...table.rows].map(row => lineOf(pen, set(row), { ...style, size })),
  ];
}

export const heightOf = (lines: readonly Line[]): number =>
  lines.reduce((sum, { height }) => sum + height, 0);
