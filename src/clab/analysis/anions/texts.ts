/** The three anions' tests, and what each acid does to them. */
import type { AcidKey, AnionKey } from './model';

/**
 * `none` is there because the type asks for every key; the picture and the reaction check for an
 * acid before they put a name from here into a sentence.
 */
export const ACIDS: Readonly<Record<AcidKey, string>> = { hcl: '稀盐酸', hno3: '稀硝酸', none: '不加酸' };

interface AnionTexts {
  name: string;
  reagent: string;
  precipitate: string;
  /**
   * Written for hydrochloric acid. `equationOf` searches it for the exact text `2HCl = 2NaCl`, so
   * a change of spacing there would stop the swap to nitric acid.
   */
  equation: string;
  ionic: string;
  /** what comes of the acid that was chosen */
  verdict: Readonly<Record<AcidKey, { isSure: boolean; text: string }>>;
}

/**
 * `isSure` decides whether the picture shows the verdict as a heading or as a warning.
 */
const sure = (text: string) => ({ isSure: true, text });
const unsure = (text: string) => ({ isSure: false, text });

/**
 * Sulfate is sure with hydrochloric acid alone, chloride with nitric acid alone, carbonate with
 * either. Verdicts carry no full stop, because `conclude` adds one.
 */
export const ANIONS: Readonly<Record<AnionKey, AnionTexts>> = {
  so4: {
    name: 'SO₄²⁻',
    reagent: 'BaCl₂ 溶液',
    precipitate: '白色沉淀 BaSO₄',
    equation: 'Na2SO4 + BaCl2 = BaSO4↓ + 2NaCl',
    ionic: 'Ba2+ + SO42- = BaSO4↓',
    verdict: {
      hcl: sure('酸化后产生的白色沉淀是 BaSO₄，试样含有 SO₄²⁻'),
      hno3: unsure('稀硝酸把 SO₃²⁻ 氧化成了 SO₄²⁻，沉淀不能证明试样原来含有 SO₄²⁻'),
      none: unsure('BaCO₃、BaSO₃ 也是白色沉淀，不能判定含有 SO₄²⁻'),
    },
  },
  cl: {
    name: 'Cl⁻',
    reagent: 'AgNO₃ 溶液',
    precipitate: '白色沉淀 AgCl',
    equation: 'NaCl + AgNO3 = AgCl↓ + NaNO3',
    ionic: 'Ag+ + Cl- = AgCl↓',
    verdict: {
      hcl: unsure('稀盐酸自己带来了 Cl⁻，沉淀不能证明试样含有 Cl⁻'),
      hno3: sure('酸化后产生的白色沉淀是 AgCl，试样含有 Cl⁻'),
      none: unsure('Ag₂CO₃、Ag₂SO₃ 也是白色沉淀，不能判定含有 Cl⁻'),
    },
  },
  co3: {
    name: 'CO₃²⁻',
    reagent: '澄清石灰水',
    precipitate: '石灰水变浑浊（CaCO₃）',
    equation: 'Na2CO3 + 2HCl = 2NaCl + H2O + CO2↑；CO2 + Ca(OH)2 = CaCO3↓ + H2O',
    ionic: 'CO32- + 2H+ = H2O + CO2↑',
    verdict: {
      hcl: sure('放出无色无味、能使澄清石灰水变浑浊的气体，试样含有 CO₃²⁻（或 HCO₃⁻）'),
      hno3: sure('放出无色无味、能使澄清石灰水变浑浊的气体，试样含有 CO₃²⁻（或 HCO₃⁻）'),
      none: unsure('没有加酸，不放出气体，无法检验 CO₃²⁻'),
    },
  },
};
