import { partText, short } from '../../../numbers';
import { quantity, select } from '../../conditions';
import { NEEDED } from '../../hidden';
import type { Lesson } from '../../lesson';
import { polymerisation } from './model';
import { picture } from './picture';

const LOW_PRESSURE = {
  over: '催化剂',
  catalyst: 'TiCl4-Al(C2H5)3（齐格勒-纳塔催化剂）、低压法（约 60~75 ℃、0.5~1 MPa）',
  method: '齐格勒-纳塔催化剂（低压法）',
  product: '支链少、密度高、较硬（HDPE）',
};
const HIGH_PRESSURE = {
  over: '引发剂，高温高压',
  catalyst: '微量 O2 / 有机过氧化物引发、高压法（约 200~300 ℃、100~300 MPa）',
  method: '过氧化物引发（高压法）',
  product: '支链多、密度低、较软（LDPE）',
};
const processOf = ({ isLowPressure }: { isLowPressure: boolean }) =>
  isLowPressure ? LOW_PRESSURE : HIGH_PRESSURE;

export const polyethylene: Lesson = {
  id: 'ethylene-polymer',
  name: '乙烯的加聚反应（制聚乙烯）',
  aim: '观察乙烯加聚成聚乙烯的条件和现象，理解气体分子数急剧减少与产物性质的关系。',
  principle:
    'nCH2=CH2 --催化剂--> [-CH2—CH2-]n，也写作 nC2H4 → (C2H4)n。聚合度 n 很大。双键断开，分子彼此连成长链，气体分子数急剧减少（压强下降），生成常温下为固体的高分子。条件决定产物：用 TiCl4-Al(C2H5)3（齐格勒-纳塔催化剂）在较低的温度和压强下得到支链少的高密度聚乙烯（HDPE）；用微量 O2 或有机过氧化物在 200~300 ℃、100~300 MPa 下得到支链多的低密度聚乙烯（LDPE）。聚乙烯是无臭、无毒的乳白色蜡状固体（粉末或颗粒），难溶于水，密度约 0.92~0.95 g/cm³，约 108~127 ℃ 熔化，有热塑性。',
  apparatus: [
    '耐压反应器（或密闭试管）',
    '乙烯（C2H4）',
    'TiCl4-Al(C2H5)3 催化剂',
    '微量 O2 / 有机过氧化物引发剂',
    '压力表',
    '水浴/油浴加热装置',
  ],
  steps: [
    '把乙烯通入密闭的反应器，加入少量齐格勒-纳塔催化剂（或过氧化物引发剂）。',
    '按所选方法保持温度和压强：低压法约 60~75 ℃、0.5~1 MPa，高压法约 200~300 ℃、100~300 MPa。',
    '观察压力表读数下降，器壁上出现白色固体。',
    '取出产物，观察颜色和状态，试验它不溶于水、受热变软而冷却后又变硬（热塑性）。',
    '比较两种产物：较硬的 HDPE 和较软的 LDPE。',
  ],
  params: [
    select('cat', '催化剂/引发剂', 'zn', {
      zn: 'TiCl4-Al(C2H5)3（齐格勒-纳塔，低压法）',
      peroxide: '微量 O2 / 有机过氧化物（高压法）',
    }),
    quantity('temp', '聚合温度', '℃', [40, 320, 10], 70),
    quantity('press', '聚合压强', 'MPa', [0.5, 300, 0.5], 1),
  ],

  equationOf: p => ({ equation: 'nCH2=CH2 → [-CH2—CH2-]n', over: processOf(polymerisation(p)).over }),

  observe(p) {
    const made = polymerisation(p);
    const { isLowPressure, press, temp, conversion, isPlenty, density, isTooHot } = made;
    const settings = `${short(temp, 0)} ℃ / ${short(press, 1)} MPa`;
    return {
      phenomena: [
        `反应器内压强不断下降（气体分子数急剧减少：n 个乙烯分子聚合成 1 个大分子），压力表读数从 ${short(press, 1)} MPa 降到约 ${made.left} MPa`,
        `器壁（或液面下）逐渐析出${isTooHot ? '发黄的' : '白色'}蜡状固体——聚乙烯，无味无臭、不溶于水（转化率${partText(conversion)}）`,
        isPlenty
          ? `产物较多，取出后能明显地"受热变软、冷却变硬"（热塑性，软化温度约 ${short(made.softening, 0)} ℃）`
          : `产物很少，只有薄薄一层${isTooHot ? '' : '白色'}粉末（温度或压强偏离该催化体系的适宜条件，聚合很慢）`,
        isLowPressure
          ? `低压法（${settings}）得到的是支链少、密度较高（约 ${short(density, 3)} g/cm³）${isTooHot ? '' : '、较硬'}的高密度聚乙烯 HDPE`
          : `高压法（${settings}）得到的是支链多、密度较低（约 ${short(density, 3)} g/cm³）、较柔软的低密度聚乙烯 LDPE`,
        '方程式中的 n 是聚合度（通式 nC2H4 → (C2H4)n，实际产物的聚合度可达数千，分子量约 1 万~10 万）',
        isTooHot && '温度过高，链转移与降解加剧，产物发软、发黄（分子量下降）',
        made.isPressureHigh && '压强远高于低压法的常用值：用这种催化剂时不需要这样的高压',
        made.isPressureLow && '压强远低于该体系的常用值，气体分子"碰头"的机会少，聚合速率与转化率都很低',
      ],
      type: '加聚反应（不饱和单体的聚合反应）',
      conditions: processOf(made).catalyst,
      [NEEDED]: true,
    };
  },

  conclude(p) {
    const made = polymerisation(p);
    const { method, product } = processOf(made);
    const result = made.isTooHot ? '温度过高，产物发软、发黄' : product;
    return {
      text: `乙烯加聚时碳碳双键断开，分子彼此连接成高分子聚乙烯：nC2H4 → (C2H4)n，结构简式为 [-CH2—CH2-]n。n 个气体分子变成一个大分子，所以容器内压强下降；产物是白色蜡状固体，不溶于水，有热塑性。本次用${method}，${short(made.temp, 0)} ℃、${short(made.press, 1)} MPa：${result}。`,
      errors: [
        '温度过高：链转移与热降解加剧，分子量下降，产物发软、发黄，甚至结块',
        '压强不足（尤其高压法）：乙烯分子碰撞机会少，转化率低，看不到明显的白色固体',
        '催化剂或引发剂用量、种类不当，得到的是支链结构不同的聚乙烯（密度与软硬不一样）',
        '把加聚与加成混为一谈：加聚生成高分子，产物不再是气体，容器内压强会明显下降',
        '反应器密闭性差：乙烯泄漏也使压强下降，按压强算出的转化率偏高，实际得到的聚乙烯偏少',
      ],
    };
  },

  picture,
};
