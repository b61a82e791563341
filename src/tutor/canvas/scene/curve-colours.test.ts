import { expect, test } from '@playwright/test';
import { withCurvesApart } from './curve-colours';

test('two graphs without a colour get two, the parts of one curve the same', () => {
  const curve = (fn: string, x0 = -5, x1 = 5, color?: string) => ({ type: 'curve', fn, x0, x1, color });
  const coloursOf = (...curves: ReturnType<typeof curve>[]) =>
    withCurvesApart(curves).map(({ color }) => color);
  expect(coloursOf(curve('sin(x)'), curve('cos(x)'))).toEqual([undefined, '#4fc3f7']);
  expect(coloursOf(curve('sqrt(9-x*x)'), curve('-sqrt(9-x*x)'))).toEqual([undefined, undefined]);
  expect(coloursOf(curve('-x', -5, 0), curve('x^2', 0, 5))).toEqual([undefined, undefined]);
  expect(coloursOf(curve('x', -5, 5, '#4fc3f7'), curve('x^2'), curve('x^3'))).toEqual([
    '#4fc3f7',
    undefined,
    '#ff8a80',
  ]);
});
