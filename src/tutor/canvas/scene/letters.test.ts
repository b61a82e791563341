import { expect, test } from '@playwright/test';
import { inLetters } from './letters';

test('the TeX of a label is spelt in plain letters', () => {
  const cases: [tex: string, letters: string][] = [
    ['$F_1$', 'F₁'],
    ['$F_N$', 'FN'],
    ['v_正', 'v正'],
    ['$\\theta=30^\\circ$', 'θ=30°'],
    ['$\\vec{a}+\\overrightarrow{AB}$', 'a+AB'],
    ['$\\frac{\\sqrt{x^{2}+1}}{2}$', '√(x²+1)/2'],
    ['y=e^x, a_{n+1}', 'y=eˣ, aₙ₊₁'],
    ['$P(X\\geq 4)$', 'P(X≥4)'],
    ['SO_4^2-', 'SO₄²⁻'],
    ['2^{-\\frac{x}{2}}', '2^(-x/2)'],
    ['\\(v_{\\text{水}}\\)', 'v水'],
    ["A'(1,2) 30%", "A'(1,2) 30%"],
  ];
  for (const [tex, letters] of cases) expect(inLetters(tex), tex).toBe(letters);
});
