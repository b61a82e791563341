/** The four tests: what is added, what is seen, and what that proves. */
import type { Equation } from '../../lesson';
import type { IronModel } from './model';

interface IronTest {
  name: string;
  conditions: string;
  /** of what happens with this sample */
  reaction(sample: IronModel): Equation;
  seen(sample: IronModel): string[];
  proves(sample: IronModel): string;
}

const IONIC_RED = 'Fe3+ + 3SCN- ⇌ Fe(SCN)3';

/** The iron(III) in oxidised iron(II) sulfate is a sulfate too. */
const turnsRed = ({ isFerrous }: IronModel): Equation => ({
  equation: isFerrous ? 'Fe2(SO4)3 + 6KSCN ⇌ 2Fe(SCN)3 + 3K2SO4' : 'FeCl3 + 3KSCN ⇌ Fe(SCN)3 + 3KCl',
  ionic: IONIC_RED,
});

const TESTS: Readonly<Record<string, IronTest>> = {
  kscn: {
    name: 'KSCN 溶液',
    conditions: '常温，滴加 KSCN 溶液并振荡',
    reaction: sample =>
      sample.hasFe3 ? turnsRed(sample) : { equation: '无化学方程式（Fe²⁺ 与 SCN⁻ 不显红色）' },
    seen: ({ hasFe3 }) => [hasFe3 ? '滴入 KSCN 溶液，溶液立即变成红色' : '滴入 KSCN 溶液，溶液不变红'],
    proves: ({ hasFe3 }) => (hasFe3 ? '试样含有 Fe³⁺' : '试样不含 Fe³⁺；是否含 Fe²⁺ 要再加氧化剂才知道'),
  },
  naoh: {
    name: 'NaOH 溶液',
    conditions: '常温，逐滴加入 NaOH 溶液并振荡',
    reaction({ hasFe2, isFerrous }) {
      if (hasFe2)
        return {
          equation: 'FeSO4 + 2NaOH = Fe(OH)2↓ + Na2SO4；4Fe(OH)2 + O2 + 2H2O = 4Fe(OH)3',
          ionic: 'Fe2+ + 2OH- = Fe(OH)2↓',
        };
      return {
        equation: isFerrous ? 'Fe2(SO4)3 + 6NaOH = 2Fe(OH)3↓ + 3Na2SO4' : 'FeCl3 + 3NaOH = Fe(OH)3↓ + 3NaCl',
        ionic: 'Fe3+ + 3OH- = Fe(OH)3↓',
      };
    },
    seen({ hasFe2, hasFe3 }) {
      if (!hasFe2) return ['立即产生红褐色沉淀 Fe(OH)₃'];
      if (hasFe3) return ['产生的沉淀颜色混杂：灰绿色中带红褐色', '放置后全部变成红褐色'];
      return ['先产生白色沉淀 Fe(OH)₂', '沉淀迅速变成灰绿色，放置后变成红褐色 Fe(OH)₃'];
    },
    proves({ hasFe2, hasFe3 }) {
      if (!hasFe2) return '试样含有 Fe³⁺';
      return hasFe3 ? '试样中的 Fe²⁺ 已部分被氧化，两种离子都有' : '试样含有 Fe²⁺';
    },
  },
  ferri: {
    name: 'K₃[Fe(CN)₆] 溶液',
    conditions: '常温，滴加铁氰化钾溶液',
    reaction: ({ hasFe2 }) =>
      hasFe2
        ? {
            equation: 'FeSO4 + K3[Fe(CN)6] = KFe[Fe(CN)6]↓ + K2SO4',
            ionic: 'K+ + Fe2+ + [Fe(CN)6]3- = KFe[Fe(CN)6]↓',
          }
        : { equation: '无化学方程式（Fe³⁺ 与铁氰化钾不产生沉淀）' },
    seen: ({ hasFe2 }) => [hasFe2 ? '滴入铁氰化钾溶液，立即产生蓝色沉淀' : '滴入铁氰化钾溶液，没有蓝色沉淀'],
    proves: ({ hasFe2 }) => (hasFe2 ? '试样含有 Fe²⁺' : '试样不含 Fe²⁺'),
  },
  chlorine: {
    name: '先 KSCN 溶液、后氯水',
    conditions: '常温，先加 KSCN 溶液，后加少量氯水（顺序不可颠倒）',
    reaction: sample =>
      sample.hasFe2
        ? {
            equation: '6FeSO4 + 3Cl2 = 2Fe2(SO4)3 + 2FeCl3',
            ionic: `2Fe2+ + Cl2 = 2Fe3+ + 2Cl-；${IONIC_RED}`,
          }
        : turnsRed(sample),
    seen({ hasFe2, hasFe3 }) {
      if (!hasFe3) return ['滴入 KSCN 溶液，溶液不变红', '再加少量氯水，溶液变成红色'];
      return ['滴入 KSCN 溶液，溶液就已变红', hasFe2 ? '再加氯水，红色加深' : '再加氯水，没有明显变化'];
    },
    proves: ({ hasFe3 }) =>
      hasFe3 ? '试样含有 Fe³⁺；是否还含 Fe²⁺，用这种方法不能确定' : '试样含有 Fe²⁺，不含 Fe³⁺',
  },
};

/** the one that was chosen */
export const testOf = ({ test }: IronModel): IronTest => TESTS[test] ?? TESTS.kscn;
