/** Six reagents, each of which shows one property of sulfur dioxide. */
import type { Equation } from '../../lesson';
import { spaced } from '../../spaced';
import type { SulfurDioxideModel } from './model';

interface Reagent extends Equation {
  name: string;
  property: string;
  /** how far it has gone, 0 to 100 */
  degree(gas: SulfurDioxideModel): number;
  /** what is seen when it has gone far, on the way, and at the beginning */
  seen: readonly [string, string, string];
  /** the same beside its vessel */
  brief: readonly [string, string, string];
  why: string;
}

/** the degree above which a change has gone far */
export const FAR = 70;

const PALING = ['褪色', '变浅', '略变浅'] as const;

export const REAGENTS: Readonly<Record<string, Reagent>> = {
  fuchsin: {
    name: '品红溶液',
    property: '漂白性',
    degree: gas => gas.fade,
    seen: ['品红溶液褪为无色', '品红溶液明显变浅', '品红溶液略变浅'],
    brief: PALING,
    why: 'SO₂ 与品红生成不稳定的无色物质；加热褪色后的溶液，又变红',
    equation: '无化学方程式（SO₂ 与品红生成不稳定的无色物质，中学只作定性描述）',
  },
  kmno4: {
    name: '酸性 KMnO₄ 溶液',
    property: '还原性',
    degree: gas => gas.redox,
    seen: ['紫红色褪去，溶液变为无色', '紫红色明显变浅', '紫红色略变浅'],
    brief: PALING,
    why: 'SO₂ 被氧化成 SO₄²⁻，MnO₄⁻ 被还原成几乎无色的 Mn²⁺；这不是漂白',
    equation: '5SO2 + 2KMnO4 + 2H2O = K2SO4 + 2MnSO4 + 2H2SO4',
    ionic: '5SO2 + 2MnO4- + 2H2O = 5SO42- + 2Mn2+ + 4H+',
  },
  litmus: {
    name: '湿润的蓝色石蕊试纸',
    property: '酸性氧化物的通性',
    degree: gas => gas.litmus,
    seen: ['试纸变红，但不褪色', '试纸开始变红', '试纸几乎不变色'],
    brief: ['变红', '开始变红', '几乎不变'],
    why: 'SO₂ 与水反应生成 H₂SO₃，显酸性；它不能漂白石蕊',
    equation: 'SO2 + H2O ⇌ H2SO3',
  },
  h2s: {
    name: 'H₂S 溶液',
    property: '氧化性',
    degree: gas => gas.sulfur,
    seen: ['析出大量淡黄色固体', '溶液变浑浊，有淡黄色固体析出', '溶液略变浑浊'],
    brief: ['淡黄色沉淀', '变浑浊', '略浑浊'],
    why: 'SO₂ 中 +4 价的硫被还原成硫单质，H₂S 被氧化成硫单质',
    equation: 'SO2 + 2H2S = 3S↓ + 2H2O',
  },
  chlorine: {
    name: '氯水',
    property: '还原性',
    degree: gas => gas.redox,
    seen: ['浅黄绿色褪去', '浅黄绿色明显变浅', '浅黄绿色略变浅'],
    brief: PALING,
    why: 'SO₂ 被氧化成 H₂SO₄，Cl₂ 被还原成 HCl；等物质的量混合后，两者的漂白性都消失',
    equation: 'SO2 + Cl2 + 2H2O = H2SO4 + 2HCl',
    ionic: 'SO2 + Cl2 + 2H2O = SO42- + 4H+ + 2Cl-',
  },
  naoh: {
    name: '滴有酚酞的 NaOH 溶液',
    property: '酸性氧化物的通性',
    degree: gas => gas.redox,
    seen: ['红色褪去，溶液变为无色', '红色明显变浅', '红色略变浅'],
    brief: PALING,
    why: 'SO₂ 与碱反应生成盐和水，尾气就这样吸收；SO₂ 过量时变成 NaHSO₃，碱性消失而褪色，不是漂白',
    equation: 'SO2 + 2NaOH = Na2SO3 + H2O',
    ionic: 'SO2 + 2OH- = SO32- + H2O',
  },
};

/** Paper is held into the gas. */
export const metBy = ({ name }: Reagent): string =>
  spaced(name.endsWith('试纸') ? `让 SO₂ 接触${name}` : `把 SO₂ 通入${name}`);

export function observed(gas: SulfurDioxideModel, key = gas.reagent) {
  const reagent = REAGENTS[key] ?? REAGENTS.fuchsin;
  const degree = reagent.degree(gas);
  const stage = degree > FAR ? 0 : degree > 25 ? 1 : 2;
  return { reagent, degree, text: reagent.seen[stage], brief: reagent.brief[stage] };
}
