import { expect, test } from '@playwright/test';
import { TEMPLATES } from '../../canvas/templates/templates';
import { parametersFrom } from './template-request';

test('a template takes what an AI writes for its parameters', () => {
  const taken = (id: string, given: unknown) => parametersFrom(given, TEMPLATES.find(one => one.id === id)!);
  expect(taken('func-trig', { A: 2, ω: '3', φ: 'π/4' })).toEqual({ A: 2, w: '3', phi: 'π/4' });
  expect(taken('geo-tri-centers', { A: [0, 5], B: '(-4,-2)', C: { x: 4, y: -2 } })).toEqual({
    A: [0, 5],
    B: '-4,-2',
    C: [4, -2],
  });
  expect(taken('prob-normal', { μ: 80, a: '-∞', b: 85 })).toEqual({ mu: 80, a: -1e6, b: 85 });
  expect(taken('func-trig', { φ: '$-\\frac{\\pi}{6}$' })).toEqual({ phi: '-π/6' });
  expect(taken('prob-binomial', { n: '10^1', p: '50%' })).toEqual({ n: '10^1', p: 0.5 });
  expect(taken('prob-normal', 'μ=80')).toEqual({});
});
