/** Six reagents, each of which shows one property of sulfur dioxide. */
import type { Equation } from '../../lesson';
import type { Extent, Reagent, SulfurDioxideModel } from './model';

type Seen = Readonly<Record<Extent, string>>;

interface ReagentTexts extends Equation {
  name: string;
  property: string;
  /** the property, and what it consists in */
  detail: string;
  phenomena: readonly [string, string];
  /** in the place of the first, while the change hasn't gone so far */
  partly?: Partial<Seen>;
  seen: Seen;
  /** the same beside its vessel */
  brief: Seen;
  /** on the ionic equation */
  remark?: string;
}

const until = (text: string) => ({ halfway: text, begun: text });

const PALING: Seen = { far: '褪色', halfway: '变浅', begun: '略变浅' };
const WEAKENED = 'NaOH 溶液碱性减弱（酚酞红色变浅）';
const SLOW = '试纸变色很慢（湿度偏低）';

export const REAGENTS: Readonly<Record<Reagent, ReagentTexts>> = {
  fuchsin: {
    name: '品红溶液',
    property: '漂白性',
    detail: '漂白性（化合型漂白，可逆）',
    phenomena: [
      '品红溶液的红色逐渐褪去，得到无色溶液（SO₂ 与品红化合生成不稳定的无色物质）',
      '把褪色后的溶液加热，红色重新出现 —— 说明 SO₂ 的漂白是可逆的（不稳定化合）',
    ],
    partly: until('品红溶液的红色逐渐褪去（SO₂ 与品红化合生成不稳定的无色物质）'),
    seen: { far: '品红完全褪为无色', halfway: '品红明显变浅', begun: '品红略变浅' },
    brief: PALING,
    equation: '无化学方程式（SO₂ 与品红生成的加合物没有固定组成，教材只作定性描述）',
  },
  kmno4: {
    name: '酸性 KMnO₄ 溶液',
    property: '还原性',
    detail: '还原性（被 KMnO₄ 氧化成 SO₄²⁻）',
    phenomena: [
      '紫红色的酸性 KMnO₄ 溶液逐渐褪色，变成几乎无色的溶液',
      '这里 SO₂ 作还原剂被氧化成 SO₄²⁻，MnO₄⁻ 被还原成几乎无色的 Mn²⁺',
    ],
    partly: until('紫红色的酸性 KMnO₄ 溶液逐渐褪色'),
    seen: { far: '紫红色完全褪去', halfway: '紫红色明显变浅', begun: '紫红色略变浅' },
    brief: PALING,
    equation: '5SO2 + 2KMnO4 + 2H2O = K2SO4 + 2MnSO4 + 2H2SO4',
    ionic: '5SO2 + 2MnO4- + 2H2O = 5SO42- + 2Mn2+ + 4H+',
  },
  litmus: {
    name: '湿润的蓝色石蕊试纸',
    property: '酸性氧化物',
    detail: '酸性氧化物（与水化合生成中强酸 H₂SO₃；与碱反应生成盐和水）',
    phenomena: [
      '湿润的蓝色石蕊试纸变红，但继续通 SO₂ 只变红、不褪色（这是与"漂白"的关键区别）',
      'SO₂ 与水反应生成亚硫酸（H₂SO₃），溶液显酸性；酸性氧化物只能让指示剂变色，不能漂白',
    ],
    partly: { begun: '蓝色石蕊试纸几乎没有变红：它不够湿润' },
    seen: { far: '蓝色石蕊试纸变红（不褪色）', halfway: SLOW, begun: SLOW },
    brief: { far: '变红', halfway: '慢慢变红', begun: '变色很慢' },
    equation: 'SO2 + H2O ⇌ H2SO3',
    ionic: 'SO2 + H2O ⇌ H2SO3 ⇌ H+ + HSO3-',
  },
  h2s: {
    name: 'H₂S 溶液（氢硫酸）',
    property: '氧化性',
    detail: '氧化性（+4 价的 S 被还原成 0 价硫单质）',
    phenomena: [
      '溶液变浑浊，析出淡黄色沉淀（硫单质）',
      '这里 SO₂ 作氧化剂（S 由 +4 降到 0），H₂S 作还原剂（S 由 −2 升到 0）',
    ],
    partly: { begun: '析出少量硫单质' },
    seen: {
      far: '析出大量淡黄色沉淀（硫）',
      halfway: '溶液变浑浊，出现淡黄色沉淀',
      begun: '浑浊不明显',
    },
    brief: { far: '淡黄色沉淀', halfway: '变浑浊', begun: '略浑浊' },
    equation: 'SO2 + 2H2S = 3S↓ + 2H2O',
    ionic: 'SO2 + 2H2S = 3S↓ + 2H2O',
    remark: 'H₂S 为弱电解质，写分子式',
  },
  chlorine: {
    name: '氯水（或溴水）',
    property: '还原性',
    detail: '还原性（被 Cl₂ 氧化成 SO₄²⁻）',
    phenomena: [
      '氯水的黄绿色褪去，同时溶液显酸性增强',
      'SO₂ 与 Cl₂ 发生氧化还原：SO₂ 被氧化成 H₂SO₄，Cl₂ 被还原成 HCl —— 两者混合后漂白能力反而消失（都消耗掉了）',
    ],
    partly: until('氯水的黄绿色逐渐变浅，同时溶液显酸性增强'),
    seen: { far: '氯水黄绿色完全褪去', halfway: '氯水颜色明显变浅', begun: '氯水颜色略变浅' },
    brief: PALING,
    equation: 'SO2 + Cl2 + 2H2O = H2SO4 + 2HCl',
    ionic: 'SO2 + Cl2 + 2H2O = SO42- + 4H+ + 2Cl-',
  },
  naoh: {
    name: 'NaOH 溶液（尾气吸收）',
    property: '酸性氧化物',
    detail: '酸性氧化物（与碱反应生成盐和水）',
    phenomena: [
      '通入 SO₂ 后 NaOH 溶液的碱性逐渐减弱（可用酚酞指示剂观察红色变浅）',
      '这是实验室处理 SO₂ 尾气的标准做法',
    ],
    seen: { far: WEAKENED, halfway: WEAKENED, begun: WEAKENED },
    brief: { far: '红色变浅', halfway: '红色变浅', begun: '略变浅' },
    equation: 'SO2 + 2NaOH = Na2SO3 + H2O',
    ionic: 'SO2 + 2OH- = SO32- + H2O',
  },
};

/** what is seen of the chosen reagent */
export const seenOf = ({ reagent, changes }: SulfurDioxideModel): string =>
  REAGENTS[reagent].seen[changes[reagent].extent];
