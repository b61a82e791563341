import { expect, test } from '@playwright/test';
import { formulasOf, markupFaults } from './markup';

test('formulas are found in line and on display', () => {
  expect(formulasOf('设 $a>0$，则\n$$a^2>0$$ 与 $$b$$ 无关')).toEqual([
    { tex: 'a>0', display: false },
    { tex: 'a^2>0', display: true },
    { tex: 'b', display: true },
  ]);
});

test('sound lines of study text pass', () => {
  for (const line of [
    '① **注意** $\\left(0,+\\infty\\right)$ 上 $a_1 < 0$，即 -1 < x。',
    '$$\\{x\\mid x>0\\}$$',
    '**含 $x$ 的式子** 要讨论',
    '',
  ]) {
    expect(markupFaults(line), line).toEqual([]);
  }
});

const FAULTY: readonly [line: string, fault: string][] = [
  ['设 $a>0，则 $b$', '$ 不成对'],
  ['$$a', '$ 不成对'],
  ['**注意 定义域', '** 不成对'],
  ['空的 $ $', '是空的'],
  ['$\\begin{cases}a\\end{cases}$', '\\begin'],
  ['$\\\\frac12$', '反斜杠要写一个'],
  ['$\\frac{1}{2$', '花括号不成对'],
  ['$\\left( a )$', '\\left 和 \\right 不成对'],
  ['$\\ce{H2O}$', '\\mathrm'],
  ['其中 \\alpha 是角', 'TeX 命令'],
  ['第一行<br>第二行', 'HTML'],
  ['- 第一点', '列表'],
];

for (const [line, fault] of FAULTY) {
  test(`refuses ${line}`, () => expect(markupFaults(line).join()).toContain(fault));
}
