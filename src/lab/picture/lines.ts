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
  /\s*(?:--[^>]+?--+>|==[^=]+==|<=[^=]+=>)\s*|[（「]?(?:[\w()[\]{}₀-₉⁰-⁹¹²³⁺⁻↑↓.,:%/×·+=~−-]+(?: [℃g价])?|.)[，。；：、）」！？]*/gu;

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
  for (const piece of paragraph.match(PIECES) ?? []) {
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

/** Columns that don't fit are left out from the right. */
export function tableLines(
  pen: Pen,
  { heading, columns, rows }: Table,
  width: number,
  style: TextStyle,
): Line[] {
  const starts: number[] = [];
  let next = 0;
  columns.forEach((name, i) => {
    const widest = Math.max(
      ...[name, ...rows.map(row => row[i] ?? '')].map(text => pen.widthOf(text, style)),
    );
    if (next + widest <= width) starts.push(next);
    next += widest + style.size!;
  });
  const set = (row: readonly string[]) => starts.map((x, i) => ({ text: row[i] ?? '', x }));
  return [
    ...linesOf(pen, heading, width, style),
    ...[columns, ...rows].map(row => lineOf(pen, set(row), style)),
  ];
}

export const heightOf = (lines: readonly Line[]): number =>
  lines.reduce((sum, { height }) => sum + height, 0);
