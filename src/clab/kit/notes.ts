/** What to see in a picture, in short lines. Where room is short, explanations go first, warnings last. */
import type { DrawContext } from '../../bench/contract';
import { printed } from '../../bench/formula';
import { faded, heightOf, type Line, wrap, write } from './lines';

export const WARNING = 'rgba(170,50,40,.9)';

/** what isn't named here weighs most */
const WEIGHTS: Readonly<Record<string, number>> = { plain: 0, faint: 0, strong: 1 };

const STYLES = {
  heading: { size: 15, bold: true, color: faded(1), ruled: true },
  plain: { size: 12.5, bold: false, color: faded(0.8) },
  strong: { size: 13, bold: true, color: faded(1) },
  faint: { size: 12.5, bold: false, color: faded(0.55) },
  warning: { size: 12.5, bold: false, color: WARNING },
  red: { size: 12.5, bold: false, color: 'rgba(178,46,66,.95)' },
};
/** a text alone is plain */
export type Note = string | readonly [style: keyof typeof STYLES, text: string];

interface WrappedNote {
  lines: Line[];
  height: number;
  weight: number;
}

/** Side by side, filled one after the other. */
export interface Columns {
  count: number;
  width: number;
  gap: number;
}

export function notesFor(
  g: DrawContext,
  notes: readonly Note[],
  { count, width, gap }: Columns,
  sized: (size: number) => number,
) {
  const wrapped = notes.map((note): WrappedNote => {
    const [name, text] = typeof note === 'string' ? (['plain', note] as const) : note;
    const style = STYLES[name];
    const lines = wrap(g, printed(text), width, { ...style, size: sized(style.size) });
    return { lines, height: heightOf(lines), weight: WEIGHTS[name] ?? 2 };
  });
  const columnHeight = (some: readonly WrappedNote[]) =>
    some.reduce((sum, { height }) => sum + height, 0) / count;

  return {
    height: columnHeight(wrapped),
    write(x: number, top: number, room: number): void {
      let fitting = wrapped;
      while (fitting.length && columnHeight(fitting) > room) {
        const least = Math.min(...fitting.map(note => note.weight));
        const dropped = fitting.findLast(note => note.weight === least);
        fitting = fitting.filter(note => note !== dropped);
      }
      if (fitting.length < 2) return; // a heading alone says nothing
      const share = columnHeight(fitting);
      let [column, y] = [0, top];
      for (const { lines, height } of fitting) {
        if (column < count - 1 && y - top + height / 2 > share) [column, y] = [column + 1, top];
        y = write(g, lines, x + column * (width + gap), y, width);
      }
    },
  };
}
