import { expect, test } from '@playwright/test';
import { merged, type SavedExpressions } from './record';

const saved = (...rows: string[]): SavedExpressions => ({
  v: 1,
  theta: ['0', '2π'],
  grid: false,
  exprs: rows.map(src => ({ src, color: 'red' })),
  params: {},
});
const rowsOf = ({ exprs }: SavedExpressions) => exprs.map(row => row.src);

test('two windows with expressions don’t overwrite each other', () => {
  // both begin with one row; the first adds two
  const first = merged(saved('y=x'), saved('y=x'), saved('y=x', 'y=2x', 'y=3x'));
  // the second, which hasn't seen them, changes its own
  const second = merged(first, saved('y=x'), saved('y=x+1'));
  expect(rowsOf(second)).toEqual(['y=x+1', 'y=2x', 'y=3x']);
  // what a window deletes is gone
  expect(rowsOf(merged(second, saved('y=x+1'), saved()))).toEqual(['y=2x', 'y=3x']);
});

test('what another window has set for polar curves stays', () => {
  const plain = saved('y=x');
  const turned: SavedExpressions = { ...plain, theta: ['0', '4π'], grid: true };
  const edited = (state: SavedExpressions) => ({ ...state, exprs: saved('y=2x').exprs });
  for (const [there, here] of [
    [turned, plain],
    [plain, turned],
  ])
    expect(merged(there, here, edited(here))).toEqual(edited(there));
});
