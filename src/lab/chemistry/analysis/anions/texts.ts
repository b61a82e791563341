/** The three anions' tests, and what each acid does to them. */
import type { Equation } from '../../lesson';
import type { AcidKey, AnionKey, AnionModel } from './model';

export const ACIDS: Readonly<Record<AcidKey, string>> = { hcl: '稀盐酸', hno3: '稀硝酸', none: '' };

interface AnionTexts extends Equation {
  /** the ion with its Chinese name */
  name: string;
  reagent: string;
  /** seen after the reagent was added */
  result: string;
  /** the acid that the precipitate is tried with at the end */
  last: string;
  /** other ions that look alike */
  alike: string;
  /** on the ionic equation */
  remark?: string;
  /** of the whole test, when the record has more than that */
  overall?: Equation;
  /** why an acid deceives: beside the phenomena, and as the verdict */
  warning?: string;
  falsePositive?: string;
}

export const ANIONS: Readonly<Record<AnionKey, AnionTexts>> = {
  so4: {
    name: 'SO₄²⁻（硫酸根）',
    reagent: 'BaCl₂ 溶液',
    result: '白色沉淀 BaSO₄（不溶于稀盐酸）',
    last: '稀盐酸',
    alike: 'CO₃²⁻、SO₃²⁻、Ag⁺',
    equation: 'Na2SO4 + BaCl2 = BaSO4↓ + 2NaCl',
    ionic: 'Ba2+ + SO42- = BaSO4↓',
    remark: '白色，不溶于稀盐酸',
    warning: '酸化用的是稀硝酸：SO₃²⁻ 被氧化成 SO₄²⁻，沉淀可能来自 SO₃²⁻ 而不是原来的 SO₄²⁻',
    falsePositive: 'SO₃²⁻ 被硝酸氧化成 SO₄²⁻，会产生白色沉淀但原溶液未必含 SO₄²⁻',
  },
  cl: {
    name: 'Cl⁻（氯离子）',
    reagent: 'AgNO₃ 溶液',
    result: '白色沉淀 AgCl（不溶于稀硝酸）',
    last: '稀硝酸',
    alike: 'CO₃²⁻、SO₃²⁻、PO₄³⁻',
    equation: 'NaCl + AgNO3 = AgCl↓ + NaNO3',
    ionic: 'Ag+ + Cl- = AgCl↓',
    remark: '白色，不溶于稀硝酸',
    warning: '酸化用的是稀盐酸：它自己带来 Cl⁻，沉淀可能来自稀盐酸而不是原来的 Cl⁻',
    falsePositive: '稀盐酸自己带来 Cl⁻，会产生白色沉淀但原溶液未必含 Cl⁻',
  },
  co3: {
    name: 'CO₃²⁻（碳酸根）',
    reagent: '稀盐酸 + 澄清石灰水',
    result: '石灰水变浑浊（CaCO₃）',
    last: '',
    alike: 'HCO₃⁻、SO₃²⁻（也有气体）',
    equation: 'Na2CO3 + 2HCl = 2NaCl + H2O + CO2↑；CO2 + Ca(OH)2 = CaCO3↓ + H2O',
    ionic: 'CO32- + 2H+ = H2O + CO2↑；CO2 + Ca2+ + 2OH- = CaCO3↓ + H2O',
    overall: { equation: 'Na2CO3 + 2HCl = 2NaCl + H2O + CO2↑', ionic: 'CO32- + 2H+ = H2O + CO2↑' },
  },
};

export function verdictOf({ anion, outcome, isGas }: AnionModel): string {
  const { name, falsePositive } = ANIONS[anion];
  if (outcome === 'deceiving') return `假阳性：${falsePositive}`;
  if (outcome === 'unclear') {
    const others = isGas ? 'SO₃²⁻ 放出的 SO₂ 生成的 CaSO₃' : 'CO₃²⁻/SO₃²⁻ 的钡盐（或银盐）';
    return `沉淀来源不明：可能是 ${others}，不能判定为 ${name}`;
  }
  return isGas
    ? '气体使澄清石灰水变浑浊 → 含有 CO₃²⁻（HCO₃⁻ 也有同样现象，需另行排除）'
    : `白色沉淀不溶于所加的酸 → 含有 ${name}`;
}
