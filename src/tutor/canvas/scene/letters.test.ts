import { expect, test } from '@playwright/test';
import { inLetters } from './letters';

test('the TeX of a label is spelt in plain letters, or stays where they would say something else', () => {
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
    ['(x-1)^2+(y-2)^2=4', '(x-1)²+(y-2)²=4'],
    ['1.6×10^-19 C, e^-x, x^{2y}', '1.6×10⁻¹⁹ C, e⁻ˣ, x^(2y)'],
    ['$(\\frac12,\\frac{\\sqrt3}{2})$', '(1/2,√3/2)'],
    ['$\\cos\\frac{x}{2}+\\frac{1}{2a}$', 'cos(x/2)+1/(2a)'],
    ['A={1,2}', 'A={1,2}'],
    ['$P(\\overline{A})$, $\\sin^2\\frac{x}{2}$', 'P(A\u0305), sin²(x/2)'],
    ['x^2-|x|, x_1+|x_2|, $\\log_{0.5}x$', 'x²-|x|, x₁+|x₂|, log_0.5x'],
    ['y=2^(x+1)', 'y=2^(x+1)'],
    ['A_bb', 'A_bb'],
    ['$\\sum_{i=1}^n x_i$', '$\\sum_{i=1}^n x_i$'],
  ];
  for (const [tex, letters] of cases) expect(inLetters(tex), tex).toBe(letters);
});
