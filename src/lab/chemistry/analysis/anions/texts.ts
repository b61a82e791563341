/** The three anions' tests, and what each acid does to them. */
import type { Equation } from '../../lesson';
import type { AcidKey, AnionKey, AnionModel } from './model';

export const ACIDS: Readonly<Record<AcidKey, string>> = { hcl: '稀盐酸', hno3: '稀硝酸', none: '不加酸' };

interface AnionTexts {
  name: string;
  reagent: string;
  /** seen after the reagent was added */
  result: string;
  /** the acid that the precipitate is tried with at the end */
  last: string;
  equation: string;
  ionic: string;
  /** what comes of the acid that was chosen */
  verdict: Readonly<Record<AcidKey, { isSure: boolean; text: string }>>;
}

const sure = (text: string) => ({ isSure: true, text });
const unsure = (text: string) => ({ isSure: false, text });

const CARBONATE = sure('放出无色无味、能使澄清石灰水变浑浊的气体，试样含有 CO₃²⁻（或 HCO₃⁻）');

export const ANIONS: Readonly<Record<AnionKey, AnionTexts>> = {
  so4: {
    name: 'SO₄²⁻',
    reagent: 'BaCl₂ 溶液',
    result: '白色沉淀 BaSO₄（不溶于稀盐酸）',
    last: '稀盐酸',
    equation: 'Na2SO4 + BaCl2 = BaSO4↓ + 2NaCl',
    ionic: 'Ba2+ + SO42- = BaSO4↓',
    verdict: {
      hcl: sure('先加稀盐酸无明显现象，再加 BaCl₂ 溶液产生白色沉淀，说明试样含有 SO₄²⁻'),
      hno3: unsure('稀硝酸能把 SO₃²⁻ 氧化成 SO₄²⁻，所以这种沉淀不能证明试样原来含有 SO₄²⁻'),
      none: unsure(
        '没有先加稀盐酸，沉淀中可能混有 BaCO₃、BaSO₃；不溶于稀盐酸的也可能是 AgCl，不能判定含有 SO₄²⁻',
      ),
    },
  },
  cl: {
    name: 'Cl⁻',
    reagent: 'AgNO₃ 溶液',
    result: '白色沉淀 AgCl（不溶于稀硝酸）',
    last: '稀硝酸',
    equation: 'NaCl + AgNO3 = AgCl↓ + NaNO3',
    ionic: 'Ag+ + Cl- = AgCl↓',
    verdict: {
      hcl: unsure('稀盐酸自己带来了 Cl⁻，所以这种沉淀不能证明试样含有 Cl⁻'),
      hno3: sure('先加稀硝酸酸化，再加 AgNO₃ 溶液产生白色沉淀，说明试样含有 Cl⁻'),
      none: unsure('没有先酸化，白色沉淀中可能混有 Ag₂CO₃、Ag₂SO₃；再加稀硝酸仍不溶解，才说明试样含有 Cl⁻'),
    },
  },
  co3: {
    name: 'CO₃²⁻',
    reagent: '澄清石灰水',
    result: '石灰水变浑浊（CaCO₃）',
    last: '',
    equation: 'Na2CO3 + 2HCl = 2NaCl + H2O + CO2↑；CO2 + Ca(OH)2 = CaCO3↓ + H2O',
    ionic: 'CO32- + 2H+ = H2O + CO2↑；CO2 + Ca2+ + 2OH- = CaCO3↓ + H2O',
    verdict: {
      hcl: CARBONATE,
      hno3: CARBONATE,
      none: unsure('没有加酸，不放出气体，无法检验 CO₃²⁻'),
    },
  },
};

/** with the acid that was chosen */
export function reactionOfTest({ anion, acid, falls }: AnionModel): Equation {
  const { equation, ionic } = ANIONS[anion];
  if (!falls) return { equation: '无化学方程式（没有加酸，CO₃²⁻ 不放出气体）' };
  const own = acid === 'hno3' ? equation.replace('2HCl = 2NaCl', '2HNO3 = 2NaNO3') : equation;
  return { equation: own, ionic };
}
