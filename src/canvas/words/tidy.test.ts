import { expect, test } from '@playwright/test';
import { tidy } from './tidy';

test('numbers in a caption’s formulas are written as a student writes them', () => {
  const cases: [text: string, written: string][] = [
    ['解 1x² + -2x + -3 > 0:解集 x < -1', '解 x² − 2x − 3 > 0:解集 x < −1'],
    ['y = -1(x − -2)² + 0(顶点 (-2, 0))', 'y = −(x + 2)²(顶点 (−2, 0))'],
    ['y = 1(x − 0)² + 0.5', 'y = x² + 0.5'],
    ['1x² + 0x + 1 > 0', 'x² + 1 > 0'],
    ['ŷ = 10.1x + 0.05', 'ŷ = 10.1x + 0.05'],
    ['2a = 1(a = 0.5)', '2a = 1(a = 0.5)'],
  ];
  for (const [text, written] of cases) expect(tidy(text)).toBe(written);
});
