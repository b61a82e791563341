/** The list of the user's expressions, as the canvas reads them. */
import type { DrawingCanvas } from '../../canvas/contract';
import type { RowSnapshot } from '../../canvas/rows/rows';
import { afterPause } from '../../kit/after-pause';
import { element } from '../../kit/element';
import { moveSlider, rewriteDefinition } from './definitions';
import { createRow, type ExpressionRow } from './row';

/** ms */
const TYPING_PAUSE = 150;

interface ExpressionRows {
  list: HTMLElement;
  /** without a colour the row gets one that no other has */
  add(text?: string, color?: string): ExpressionRow;
  clear(): void;
  all(): readonly ExpressionRow[];
  /** those that hold a text */
  written(): readonly ExpressionRow[];
  /** has the canvas read them at once */
  submit(): void;
  followSlider(name: string, value: number): void;
  /** gets what the canvas makes of the rows, after each change */
  onRead(results: readonly RowSnapshot[]): void;
}

export function createRows(engine: DrawingCanvas): ExpressionRows {
  const list = element('div', 'xw-exprs');
  let rows: readonly ExpressionRow[] = [];
  let count = 0;

  const written = () => rows.filter(row => row.input.value.trim());
  const submission = afterPause(TYPING_PAUSE, () => {
    const results = engine.ueSet(written().map(({ id, input, color }) => ({ id, src: input.value, color })));
    for (const row of rows) {
      const result = results.find(one => one.id === row.id);
      row.explain(result?.err ?? '', result?.note ?? '');
      moveSlider(engine, row, result);
    }
    made.onRead(results);
  });

  const made: ExpressionRows = {
    list,
    add(text = '', color = engine.ueNextColor(rows.map(row => row.color))) {
      const added = createRow(`ue${++count}`, text, color, {
        typed: submission.soon,
        entered: submission.now,
        removed() {
          rows = rows.filter(row => row !== added);
          added.line.remove();
          submission.now();
        },
      });
      rows = [...rows, added];
      list.append(added.line);
      return added;
    },
    clear() {
      rows = [];
      list.replaceChildren();
    },
    all: () => rows,
    written,
    submit: submission.now,
    followSlider: (name, value) => rewriteDefinition(engine, rows, name, value),
    onRead() {},
  };
  return made;
}
