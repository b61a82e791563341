/** The four tests: what is added, what is seen, and which ion that proves. */
import type { Equation } from '../../lesson';
import type { IronModel } from './model';

interface Finding {
  ion: 'Fe²⁺' | 'Fe³⁺' | null;
  text: string;
}

interface IronTest {
  name: string;
  /** the ion that it is for */
  target: string;
  conditions: string;
  reaction: Equation;
  /** the same with iron(II), where something else happens */
  ferrous?: Equation;
  /** in place of the equation, where the sample holds neither ion that it is for */
  idle?: string;
  seen(sample: IronModel): string[];
  find(sample: IronModel): Finding;
}

const fe2 = (text: string): Finding => ({ ion: 'Fe²⁺', text });
const fe3 = (text: string): Finding => ({ ion: 'Fe³⁺', text });
const neither = (text: string): Finding => ({ ion: null, text });

export const TURNS_RED: Equation = {
  equation: 'FeCl3 + 3KSCN ⇌ Fe(SCN)3 + 3KCl',
  ionic: 'Fe3+ + 3SCN- ⇌ Fe(SCN)3（血红色）',
};

const TESTS: Readonly<Record<IronModel['test'], IronTest>> = {
  kscn: {
    name: 'KSCN 溶液（硫氰化钾）',
    target: 'Fe³⁺',
    conditions: '常温，滴加 KSCN 溶液并振荡',
    reaction: TURNS_RED,
    idle: '无化学方程式（Fe²⁺ 与 SCN⁻ 不显红色）',
    seen: ({ hasFe3 }) => [
      hasFe3 ? '滴入 KSCN 溶液后，溶液立即变成血红色（Fe(SCN)₃ 络合物）' : '滴入 KSCN 溶液后，溶液不变红',
    ],
    find: ({ hasFe3 }) =>
      hasFe3
        ? fe3('溶液变成血红色 —— 证明原溶液含有 Fe³⁺')
        : neither('溶液不变红（Fe²⁺ 与 SCN⁻ 不显红色）—— 不能据此证明 Fe²⁺，须再加氧化剂'),
  },
  naoh: {
    name: 'NaOH 溶液（氢氧化物法）',
    target: 'Fe²⁺/Fe³⁺',
    conditions: '常温，逐滴加入 NaOH 溶液并振荡',
    reaction: { equation: 'FeCl3 + 3NaOH = Fe(OH)3↓ + 3NaCl', ionic: 'Fe3+ + 3OH- = Fe(OH)3↓' },
    ferrous: {
      equation: 'FeSO4 + 2NaOH = Fe(OH)2↓ + Na2SO4；4Fe(OH)2 + O2 + 2H2O = 4Fe(OH)3',
      ionic: 'Fe2+ + 2OH- = Fe(OH)2↓',
    },
    seen: () => ['滴入 NaOH 溶液，立即出现沉淀并观察颜色变化'],
    find: ({ hasFe3 }) =>
      hasFe3
        ? fe3('产生红褐色沉淀 Fe(OH)₃ —— 证明原溶液含有 Fe³⁺')
        : fe2('先生成白色沉淀 Fe(OH)₂，迅速变为灰绿色，最后变成红褐色 Fe(OH)₃ —— 证明原溶液含有 Fe²⁺'),
  },
  ferri: {
    name: 'K₃[Fe(CN)₆] 溶液（铁氰化钾法）',
    target: 'Fe²⁺',
    conditions: '常温，向待测液中滴加铁氰化钾溶液',
    reaction: {
      equation: '3FeSO4 + 2K3[Fe(CN)6] = Fe3[Fe(CN)6]2↓ + 3K2SO4',
      ionic: '3Fe2+ + 2[Fe(CN)6]3- = Fe3[Fe(CN)6]2↓',
    },
    idle: '无化学方程式（Fe³⁺ 与铁氰化钾不产生沉淀）',
    seen: ({ hasFe2 }) => [
      hasFe2 ? '滴入铁氰化钾溶液，立即出现蓝色沉淀' : '滴入铁氰化钾溶液，没有出现蓝色沉淀',
    ],
    find({ hasFe2, isFerrous }) {
      if (hasFe2) return fe2('产生蓝色沉淀 Fe₃[Fe(CN)₆]₂ —— 检验 Fe²⁺ 最灵敏的方法');
      return neither(
        isFerrous ? '未见蓝色沉淀：Fe²⁺ 已被氧化，此法失效' : '不产生蓝色沉淀 —— 说明原溶液不含 Fe²⁺',
      );
    },
  },
  chlorine: {
    name: '先加 KSCN、再加氯水（顺序法）',
    target: 'Fe²⁺',
    conditions: '常温，先加 KSCN 溶液、后加少量氯水（顺序不可颠倒）',
    reaction: TURNS_RED,
    ferrous: {
      equation: '2FeCl2 + Cl2 = 2FeCl3（再与 KSCN 显血红色）',
      ionic: '2Fe2+ + Cl2 = 2Fe3+ + 2Cl-',
    },
    seen: ({ hasFe3 }) =>
      hasFe3
        ? ['先滴加 KSCN 溶液，溶液就已变成血红色', '再滴加少量氯水，溶液仍是血红色']
        : ['先滴加 KSCN 溶液，溶液不变红，说明原溶液不含 Fe³⁺', '再滴加少量氯水，溶液变成血红色'],
    find: ({ hasFe3 }) =>
      hasFe3
        ? fe3('本来就变红 —— 证明原溶液含有 Fe³⁺；加氯水后看不出是否还含有 Fe²⁺')
        : fe2('先不变红、加氯水后变红 —— 证明原溶液含有 Fe²⁺'),
  },
};

/** the one that was chosen */
export const testOf = ({ test }: IronModel): IronTest => TESTS[test];

/** of what is seen */
export function reactionOfTest(sample: IronModel): Equation {
  const { reaction, ferrous, idle, find } = testOf(sample);
  const { ion } = find(sample);
  if (!ion && idle) return { equation: idle };
  return (ion === 'Fe²⁺' && ferrous) || reaction;
}
