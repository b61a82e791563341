import { expect, test } from '@playwright/test';
import { type ExprState, merged } from './record';

const state = (...rows: string[]): ExprState => ({
  v: 1,
  theta: ['0', '2π'],
  grid: false,
  exprs: rows.map(src => ({ src, color: 'red' })),
  params: {},
});
const rowsOf = ({ exprs }: ExprState) => exprs.map(row => row.src);

test('two windows with expressions don’t overwrite each other', () => {
  // both begin with one row; the first adds two
  const first = merged(state('y=x'), state('y=x'), state('y=x', 'y=2x', 'y=3x'));
  // the second, which hasn't seen them, changes its own
  const second = merged(first, state('y=x'), state('y=x+1'));
  expect(rowsOf(second)).toEqual(['y=x+1', 'y=2x', 'y=3x']);
  // what a window deletes is gone
  expect(rowsOf(merged(second, state('y=x+1'), state()))).toEqual(['y=2x', 'y=3x']);
  const turned: ExprState = { ...state(), theta: ['0', '4π'], grid: true };
  expect(merged(turned, state(), state('y=x'))).toMatchObject({ theta: ['0', '4π'], grid: true });
});
