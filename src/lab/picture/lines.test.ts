import { expect, test } from '@playwright/test';
import { linesOf, tableLines } from './lines';
import type { Pen } from './pen';

/** Each letter is half as wide as it is high. */
const pen = {
  widthOf: (text: string, { size = 0 }) => (text.length * size) / 2,
  reachOf: () => ({ above: 0, below: 0 }),
} as unknown as Pen;

const TABLE = {
  heading: '',
  columns: ['#', 'n/mmol', 'm/mg', '变清时间'],
  rows: [['1', '0.2', '46.7', '111']],
};

test('a wide table gets smaller letters before it loses a column', () => {
  const shown = (width: number) => {
    const { cells, style } = tableLines(pen, TABLE, width, { size: 16 }).at(-1)!;
    return [cells.length, style.size];
  };
  expect(shown(168)).toEqual([4, 16]);
  expect(shown(167)).toEqual([4, 15]);
  expect(shown(100)).toEqual([3, 11]);
});

test('an equation longer than a line goes on behind its sign', () => {
  const lines = linesOf(pen, '先看（2Cl⁻+16H⁺=2Mn²⁺+8H₂O），后看', 120, { size: 16 });
  expect(lines.map(({ cells }) => cells[0].text)).toEqual(['先看（2Cl⁻+16H⁺=', '2Mn²⁺+8H₂O），后看']);
});
