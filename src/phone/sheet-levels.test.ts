import { expect, test } from '@playwright/test';
import { followed, levelOfShare, released, type SheetLevel } from './sheet-levels';

test('a drag moves the sheet by one level or closes it', () => {
  const height = 0.62 * 844; // closes after more than 130.82 px
  const cases: [dy: number, level: SheetLevel, result: SheetLevel | 'closed'][] = [
    [0, 1, 1],
    [-40, 1, 1],
    [-300, 1, 2],
    [-300, 2, 2],
    [40, 1, 1],
    [100, 1, 0],
    [100, 0, 0],
    [130.8, 1, 0],
    [130.9, 1, 'closed'],
  ];
  for (const [dy, level, result] of cases) expect(released(dy, level, height), `${dy} px`).toBe(result);
  expect(released(89, 1, 300)).toBe(0);
  expect(released(91, 1, 300)).toBe('closed');
});

test('the sheet follows the finger down, and up only a little', () => {
  expect([50, -30, -300].map(followed)).toEqual([50, -10, -48]);
});

test('each height is recognised as its own level', () => {
  expect([0.55, 0.62, 0.7].map(levelOfShare)).toEqual([0, 1, 2]);
});
