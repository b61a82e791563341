import { expect, test } from '@playwright/test';
import { breakLines } from './lines';

/** Chinese characters are as wide as two others. */
const widthOf = (text: string): number => [...text].reduce((sum, c) => sum + (c > '\u3000' ? 2 : 1), 0);

test('captions are broken between clauses and never within a formula', () => {
  const cases: [width: number, lines: string[]][] = [
    [60, ['椭圆定义:|PF₁| + |PF₂| = 2a = 10', '(a = 5, b = 3, c = √(a²−b²) ≈ 4)']],
    [54, ['X ~ B(6, 0.5):P(X = k) = C(n,k)pᵏ(1−p)ⁿ⁻ᵏ;', 'E(X) = np = 3,D(X) = np(1−p) = 1.5']],
    [16, ['正视图', '(长 4 × 高 2)']],
    [48, ['回归方程 ŷ = 1.99x + 0.05', '(必过样本中心(3, 6.02));相关系数 r ≈ 0.9987']],
    [200, ['过圆外一点作圆的两条切线:PT₁ = PT₂ = √(d² − r²)']],
    // a word that is wider than the line stays whole
    [8, ['一二三四', 'abcdefghijkl']],
  ];
  for (const [width, lines] of cases) {
    const text = lines.join('');
    expect(breakLines(text, width, widthOf), text).toEqual(lines);
  }
});
