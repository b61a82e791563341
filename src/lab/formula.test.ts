import { expect, test } from '@playwright/test';
import { printed, runsOf, withConditions } from './formula';

const PRINTED = {
  'Fe + Cu2+ = Fe2+ + Cu': 'Fe + Cu²⁺ = Fe²⁺ + Cu',
  'MnO4- + 5Fe2+ + 8H+ = Mn2+ + 5Fe3+ + 4H2O': 'MnO₄⁻ + 5Fe²⁺ + 8H⁺ = Mn²⁺ + 5Fe³⁺ + 4H₂O',
  'Ba2+ + SO42- = BaSO4↓': 'Ba²⁺ + SO₄²⁻ = BaSO₄↓',
  'S2O32- + 2H+ = SO2↑ + S↓ + H2O': 'S₂O₃²⁻ + 2H⁺ = SO₂↑ + S↓ + H₂O',
  'K+ + Fe2+ + [Fe(CN)6]3-': 'K⁺ + Fe²⁺ + [Fe(CN)₆]³⁻',
  'Fe3+与SCN-（4H+。': 'Fe³⁺与SCN⁻（4H⁺。',
  'SO4^2-, 2Cl- - 2e- = Cl2↑': 'SO₄²⁻, 2Cl⁻ - 2e⁻ = Cl₂↑',
  'CH3CO18OCH2CH3 + H218O': 'CH₃CO¹⁸OCH₂CH₃ + H₂¹⁸O',
  'nCH2=CH2 --催化剂--> [-CH2—CH2-]n': 'nCH₂=CH₂ →（催化剂） [-CH₂—CH₂-]ₙ',
  'TiCl4-Al(C2H5)3，2.5 V 0.3 A': 'TiCl₄-Al(C₂H₅)₃，2.5 V 0.3 A',
  '2KClO3 ==MnO2,△== 2KCl + 3O2↑': '2KClO₃ =（MnO₂，△） 2KCl + 3O₂↑',
  'Cu(OH)₂ =Δ= CuO + H₂O': 'Cu(OH)₂ =（△） CuO + H₂O',
  'λ = 6.50e-7 m, 1e+5, 2e-': 'λ = 6.50×10⁻⁷ m, 1×10⁵, 2e⁻',
  '相差 -0.5%（-2 V），0-3 V，2-1，a = -2.5×10³': '相差 −0.5%（−2 V），0-3 V，2-1，a = −2.5×10³',
  'sinθ1/sinθ2, E_k': 'sinθ₁/sinθ₂, Eₖ',
};

for (const [typed, text] of Object.entries(PRINTED)) test(text, () => expect(printed(typed)).toBe(text));

test('a condition stands at the sign, its second half below', () => {
  const equation = withConditions('CH3COOH + C2H5OH ⇌ CH3COOC2H5 + H2O', '浓硫酸，Δ');
  expect(runsOf(equation)).toEqual([
    'CH₃COOH + C₂H₅OH',
    { kind: '⇌', over: '浓硫酸', under: '△' },
    'CH₃COOC₂H₅ + H₂O',
  ]);
});
