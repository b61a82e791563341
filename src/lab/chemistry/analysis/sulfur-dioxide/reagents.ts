/** Six reagents, each of which shows one property of sulfur dioxide. */
import type { Equation } from '../../lesson';
import { spaced } from '../../spaced';
import type { Extent, Reagent, SulfurDioxideModel } from './model';

type Seen = Readonly<Record<Extent, string>>;

interface ReagentTexts extends Equation {
  name: string;
  property: string;
  seen: Seen;
  /** the same beside its vessel */
  brief: Seen;
  why: string;
}

const PALING: Seen = { far: '褪色', halfway: '变浅', begun: '略变浅' };

export const REAGENTS: Readonly<Record<Reagent, ReagentTexts>> = {
  fuchsin: {
    name: '品红溶液',
    property: '漂白性',
    seen: { far: '品红溶液褪为无色', halfway: '品红溶液明显变浅', begun: '品红溶液略变浅' },
    brief: PALING,
    why: 'SO₂ 与品红生成不稳定的无色物质；加热褪色后的溶液，又变红',
    equation: '无化学方程式（SO₂ 与品红生成不稳定的无色物质，中学只作定性描述）',
  },
  kmno4: {
    name: '酸性 KMnO₄ 溶液',
    property: '还原性',
    seen: { far: '紫红色褪去，溶液变为无色', halfway: '紫红色明显变浅', begun: '紫红色略变浅' },
    brief: PALING,
    why: 'SO₂ 被氧化成 SO₄²⁻，MnO₄⁻ 被还原成几乎无色的 Mn²⁺；这不是漂白',
    equation: '5SO2 + 2KMnO4 + 2H2O = K2SO4 + 2MnSO4 + 2H2SO4',
    ionic: '5SO2 + 2MnO4- + 2H2O = 5SO42- + 2Mn2+ + 4H+',
  },
  litmus: {
    name: '湿润的蓝色石蕊试纸',
    property: '酸性氧化物的通性',
    seen: { far: '试纸变红，但不褪色', halfway: '试纸开始变红', begun: '试纸几乎不变色' },
    brief: { far: '变红', halfway: '开始变红', begun: '几乎不变' },
    why: 'SO₂ 与水反应生成 H₂SO₃，显酸性；它不能漂白石蕊',
    equation: 'SO2 + H2O ⇌ H2SO3',
  },
  h2s: {
    name: 'H₂S 溶液',
    property: '氧化性',
    seen: { far: '析出大量淡黄色固体', halfway: '溶液变浑浊，有淡黄色固体析出', begun: '溶液略变浑浊' },
    brief: { far: '淡黄色沉淀', halfway: '变浑浊', begun: '略浑浊' },
    why: 'SO₂ 中 +4 价的硫被还原成硫单质，H₂S 被氧化成硫单质',
    equation: 'SO2 + 2H2S = 3S↓ + 2H2O',
  },
  chlorine: {
    name: '氯水',
    property: '还原性',
    seen: { far: '浅黄绿色褪去', halfway: '浅黄绿色明显变浅', begun: '浅黄绿色略变浅' },
    brief: PALING,
    why: 'SO₂ 被氧化成 H₂SO₄，Cl₂ 被还原成 HCl；等物质的量混合后，两者的漂白性都消失',
    equation: 'SO2 + Cl2 + 2H2O = H2SO4 + 2HCl',
    ionic: 'SO2 + Cl2 + 2H2O = SO42- + 4H+ + 2Cl-',
  },
  naoh: {
    name: '滴有酚酞的 NaOH 溶液',
    property: '酸性氧化物的通性',
    seen: { far: '红色褪去，溶液变为无色', halfway: '红色明显变浅', begun: '红色略变浅' },
    brief: PALING,
    why: 'SO₂ 与碱反应生成盐和水，尾气就这样吸收；SO₂ 过量时变成 NaHSO₃，碱性消失而褪色，不是漂白',
    equation: 'SO2 + 2NaOH = Na2SO3 + H2O',
    ionic: 'SO2 + 2OH- = SO32- + H2O',
  },
};

/** Phenolphthalein stays red in sodium sulfite: it fades when the gas is in excess. */
const TO_HYDROGENSULFITE: Equation = {
  equation: 'SO2 + NaOH = NaHSO3',
  ionic: 'SO2 + OH- = HSO3-',
};

export function reactionWith({ reagent, changes, isTooDry }: SulfurDioxideModel): Equation {
  if (isTooDry) return { equation: '无化学方程式（试纸已经变干，SO₂ 没有与水反应）' };
  if (reagent === 'naoh' && changes.naoh.extent === 'far') return TO_HYDROGENSULFITE;
  const { equation, ionic } = REAGENTS[reagent];
  return { equation, ionic };
}

/** why it is seen */
export const whyOf = ({ reagent, isTooDry }: SulfurDioxideModel): string =>
  isTooDry ? '空气太干燥，试纸已经变干；干燥的 SO₂ 不显酸性，试纸要保持湿润' : REAGENTS[reagent].why;

/** Paper is held into the gas. */
export const metBy = ({ reagent }: SulfurDioxideModel): string =>
  spaced(
    reagent === 'litmus' ? `让 SO₂ 接触${REAGENTS.litmus.name}` : `把 SO₂ 通入${REAGENTS[reagent].name}`,
  );

/** what is seen of the chosen reagent */
export const seenOf = ({ reagent, changes }: SulfurDioxideModel): string =>
  REAGENTS[reagent].seen[changes[reagent].extent];
