import { expect, test } from '@playwright/test';
import { balance } from './balance';

const BALANCED = `
Ｈ２＋Ｃｌ２＝２ＨＣｌ
SO₄²⁻ + Ba²⁺ = BaSO₄↓
2KClO3 =MnO2,△= 2KCl + 3O2↑
CH4 + 2O2 =点燃= CO2 + 2H2O
2H2+O2=点燃=2H2O
2KClO3=MnO2, 加热=2KCl+3O2↑
2KClO3 =MnO2, 加热= 2KCl + 3O2↑
CH2=CH2 + H2 = C2H6
CH2=CH-CH=CH2 + 2H2 = C4H10
CH2=C(CH3)-CH=CH2 + 2Br2 → CH2BrCBr(CH3)CHBrCH2Br
nCH2=CH-CH=CH2 --催化剂--> [-CH2-CH=CH-CH2-]n
nCH2=CH2 = [-CH2-CH2-]n
CH3 - CH2 - OH --催化剂--> C2H4 + H2O
2H2O - 4e- = O2 + 4H+
4OH- - 4e- = 2H2O + O2
CuSO4·5H2O = CuSO4 + 5H2O
CuSO4.5H2O = CuSO4 + 5H2O
NH3·H2O = NH3 + H2O
KCl·2(NH4)Cl = KCl + 2NH4Cl
[Cu(NH3)4]2+ = Cu2+ + 4NH3
K4[Fe(CN)6] = 4K+ + [Fe(CN)6]4-
Fe3++3OH-=Fe(OH)3↓
(C6H10O5)n + nH2O = nC6H12O6
1000C2H4 = (C2H4)1000
0.5H2 + 0.5Cl2 = HCl
2Cl- + 2H2O = H2↑ + Cl2↑ + 2OH-（阴极：2H2O + 2e- = H2↑ + 2OH-；阳极：2Cl- - 2e- = Cl2↑）
①2Na + Cl2 = 2NaCl。
总反应：2H2 + O2 = 2H2O
阳极（氧化）：Cu - 2e- = Cu2+；阴极（还原）：Cu2+ + 2e- = Cu
2SO2 + O2 ⇌ 2SO3
MnO4- + 5Fe2+ + 8H+ = Mn2+ + 5Fe3+ + 4H2O
2NaHCO3(s) =△= Na2CO3 + H2O(g) + CO2`;

for (const equation of BALANCED.trim().split('\n')) {
  test(`is balanced: ${equation}`, () => expect(balance(equation)).toMatchObject({ ok: true, status: 'ok' }));
}

const VERDICTS: readonly [equation: string, status: string, reason: string][] = [
  ['', 'no-equation', '空方程式'],
  ['无化学方程式（焰色试验是物理变化）', 'no-equation', '没有找到反应号（= / ⇌ / →）'],
  ['Fe + Cu2+ = Fe2+ + Cu+', 'unbalanced', '未配平：电荷不守恒（左 +2，右 +3）'],
  [
    'Na2O2 + 2H2O = 4NaOH + O2',
    'unbalanced',
    '未配平：元素 Na 不守恒（左 2，右 4）；元素 O 不守恒（左 4，右 6）',
  ],
  ['Xx + H2 = XxH2', 'ok', '已配平：2 种元素与电荷均守恒（未识别的符号：Xx）'],
  ['e- = e-', 'unparsed', '两边都没有解析出元素'],
  ['= H2O', 'unparsed', '反应号两边都必须有物质'],
  ['H2 + Cl2 = 2hcl', 'unparsed', '右边解析失败：「2hcl」元素符号不能以小写字母开头：「h」（hcl）'],
  ['Ca(OH2 = CaO + H2O', 'unparsed', '左边解析失败：「Ca(OH2」括号没有闭合（Ca(OH2）'],
  ['H2O) = H2O', 'unparsed', '左边解析失败：「H2O)」化学式里有没解析完的内容：「)」'],
  ['2H2 + O2 = 2H2O；H2 + O2 = H2O', 'unbalanced', '第 2 段：未配平：元素 O 不守恒（左 2，右 1）'],
  [
    'Fe3+ + 3SCN- ⇌ Fe(SCN)3（血红色）；Fe2+ 与 SCN- 不显红色',
    'no-equation',
    '第 2 段：没有找到反应号（= / ⇌ / →）',
  ],
];

for (const [equation, status, reason] of VERDICTS) {
  test(`says why: ${equation || 'nothing'}`, () =>
    expect(balance(equation)).toMatchObject({ status, reason }));
}

test('remarks on coefficients that are not the smallest whole numbers', () => {
  expect(balance('4H2 + 2O2 = 4H2O')).toMatchObject({ ok: true, minimal: false, gcd: 2 });
  expect(balance('H2 + 0.5O2 = H2O')).toMatchObject({ ok: true, minimal: false, gcd: 0 });
});
