import { quantity, select } from '../../conditions';
import type { Conditions } from '../../lesson';
import { temperatureText } from '../../temperature';
import { electrochemical, type Process } from '../process';
import { dischargedCell } from './model';
import { picture } from './picture';

const SHARED = {
  oxidation: { equation: 'Zn - 2e- = Zn2+', seen: '锌片溶解' },
  electronFlow: '电子：Zn →（导线）→ Cu；电流：Cu →（导线）→ Zn',
  type: '原电池（化学能转化为电能）',
};

const ACID: Process = {
  ...SHARED,
  overall: { equation: 'Zn + H2SO4 = ZnSO4 + H2↑', ionic: 'Zn + 2H+ = Zn2+ + H2↑' },
  remark:
    '负极：Zn - 2e- = Zn2+，氧化；正极：2H+ + 2e- = H2↑，还原；电子由锌经导线流向铜，溶液中的 H+ 移向正极铜',
  shortRemark: '负极：Zn - 2e- = Zn2+，氧化；正极：2H+ + 2e- = H2↑，还原；电子由锌经导线流向铜，H+ 移向正极',
  reduction: { equation: '2H+ + 2e- = H2↑', seen: '铜片上冒气泡' },
  ionFlow: 'H+ → 正极（铜）；SO4^2- → 负极（锌）',
};

const BRIDGE: Process = {
  ...SHARED,
  overall: { equation: 'Zn + CuSO4 = ZnSO4 + Cu', ionic: 'Zn + Cu2+ = Zn2+ + Cu' },
  remark: '负极：Zn - 2e- = Zn2+；正极：Cu2+ + 2e- = Cu；盐桥中 K+ 移向 CuSO4 一侧、Cl- 移向 ZnSO4 一侧',
  shortRemark: '负极：Zn - 2e- = Zn2+，氧化；正极：Cu2+ + 2e- = Cu，还原；盐桥中 K+ 移向 CuSO4 一侧',
  reduction: { equation: 'Cu2+ + 2e- = Cu', seen: '铜片上析出红色铜' },
  ionFlow: '盐桥中 K+ → CuSO4 一侧（正极区）；Cl- → ZnSO4 一侧（负极区）',
};

const processOf = (p: Conditions): Process => (dischargedCell(p).hasBridge ? BRIDGE : ACID);

const seenInAcid = (hasFewBubbles: boolean) => [
  `铜片表面产生${hasFewBubbles ? '少量' : '大量'}气泡，气体是 H₂（点燃有爆鸣声）`,
  '溶液中 H⁺ 向铜（正极）移动、SO₄²⁻ 向锌（负极）移动',
  '锌片逐渐溶解变薄（锌中杂质上也有少量气泡，属于自腐蚀）',
];
const SEEN_WITH_BRIDGE = [
  '铜片表面析出红色的铜（Cu²⁺ + 2e⁻ = Cu）',
  'CuSO₄ 溶液蓝色变浅，锌片逐渐溶解变薄',
  '盐桥中 K⁺ 移向 CuSO₄ 溶液（正极区），Cl⁻ 移向 ZnSO₄ 溶液（负极区）',
];

export const copperZincCell = electrochemical({
  id: 'galvanic-cuzn',
  name: '铜锌原电池（Cu-Zn 原电池）',
  aim: '组装铜锌原电池，观察电流和两极的现象，写出两极的电极反应式，并判断电子的流向和离子的移动方向。',
  principle:
    '锌比铜活泼，失去电子作负极：Zn - 2e- = Zn2+。用稀硫酸时，H+ 在铜片上得电子：2H+ + 2e- = H2↑，总反应是 Zn + H2SO4 = ZnSO4 + H2↑；用盐桥连接两个半电池（ZnSO4 ‖ CuSO4）时，Cu2+ 在铜片上得电子：Cu2+ + 2e- = Cu，总反应是 Zn + Cu2+ = Zn2+ + Cu。电子由锌经导线流向铜。阳离子移向正极（H+ 移向铜，盐桥中的 K+ 移向 CuSO4 一侧），阴离子移向负极（SO4^2- 移向锌，盐桥中的 Cl- 移向 ZnSO4 一侧）。原电池把化学能转化为电能。电极面积越大、电解质浓度越大、温度越高，电流越大；锌片表面有氧化膜时，电流明显减小。',
  apparatus: [
    '烧杯（单液）/ U 形管与盐桥（双液）',
    '锌片',
    '铜片',
    '稀硫酸或 ZnSO4、CuSO4 溶液',
    '灵敏电流计',
    '导线',
    '砂纸',
    '秒表',
  ],
  steps: [
    '用砂纸打磨锌片和铜片，除去表面的氧化膜。',
    '按图把两片金属插入电解质溶液，用导线连接灵敏电流计。',
    '观察指针偏转的方向和幅度，记录电流。',
    '观察两极：锌片溶解，铜片上有气泡或析出红色的铜。',
    '按设定的放电时间记录数据，用 m = M·Q/(nF) 核对锌溶解的质量。',
  ],
  params: [
    select('electrolyte', '电解质体系', 'acid', {
      acid: '稀硫酸（单液）',
      saltbridge: '盐桥双液（ZnSO4 ‖ CuSO4）',
    }),
    quantity('c', '电解质浓度（稀硫酸或 CuSO4）', 'mol/L', [0.1, 2, 0.1], 1),
    quantity('area', '电极浸入面积', 'cm²', [1, 12, 0.5], 5),
    quantity('temp', '温度', '℃', [5, 60, 1], 25),
    select('sand', '锌片是否用砂纸打磨', 'yes', { yes: '已打磨（光亮）', no: '未打磨（有氧化膜）' }),
    quantity('time', '放电时间', 'min', [1, 30, 1], 5),
  ],
  columns: [
    { key: 'emf', label: '电动势', unit: 'V', decimals: 2 },
    { key: 'current', label: '电流', unit: 'mA', figures: 3 },
    { key: 'q', label: '通过电量', unit: 'C', figures: 3 },
    { key: 'eFlow', label: '转移电子', unit: 'mmol', figures: 3 },
    { key: 'znLoss', label: '锌溶解', unit: 'mg', figures: 3 },
    { key: 'cuGain', label: '铜析出（盐桥）', unit: 'mg', figures: 3 },
    { key: 'h2', label: '氢气体积（稀硫酸）', unit: 'mL', figures: 3 },
  ],
  graph: {
    x: 'q',
    y: 'znLoss',
    fit: 'origin',
    title: '锌溶解质量–通过电量 图线（法拉第电解定律 m = M·Q/(nF)）',
    note: '改变“放电时间”多测几次：电量 Q = I·t 越大，负极溶解的锌越多。各点在一条过原点的直线上，斜率是 M(Zn)/(2F) = 0.339 mg/C。',
  },
  kind: 'cell',
  processOf,

  observe(p) {
    const m = dischargedCell(p);
    const setup = m.hasBridge
      ? '盐桥（饱和 KCl 琼胶）连接 ZnSO4 与 CuSO4 两种溶液（双液）'
      : `稀硫酸作电解质（单液）${m.isSanded ? '，锌片用砂纸打磨' : ''}`;
    return {
      phenomena: [
        '电流计指针发生偏转，说明化学能转化为电能（原电池）',
        '电子由锌片经导线流向铜片（负极 → 正极），电流方向与电子流向相反',
        ...(m.hasBridge ? SEEN_WITH_BRIDGE : seenInAcid(m.hasFewBubbles)),
        !m.isSanded && '锌片表面有氧化膜，电流明显偏小（接触电阻大、锌不易失电子）',
        m.isLarge && '电极面积大，电流明显增大',
        m.isWarm && '温度升高，离子迁移加快，电流略有增大',
        m.isConcentrated && `电解质浓度大，单位时间转移的电子多，电流${m.isSanded ? '较大' : '有所增大'}`,
      ],
      conditions: `${temperatureText(m.temperature)}，${setup}`,
      measures: {
        emf: m.emf,
        current: m.current,
        q: m.charge,
        eFlow: m.electrons,
        znLoss: m.zincLoss,
        cuGain: m.copperGain,
        h2: m.hydrogen,
      },
    };
  },

  conclude(p, counted) {
    const atCopper = dischargedCell(p).hasBridge
      ? 'CuSO4 溶液中的 Cu²⁺ 在铜片（正极）上得电子，析出铜，总反应为 Zn + Cu2+ = Zn2+ + Cu'
      : '稀硫酸中的 H⁺ 在铜片（正极）上得电子，生成 H₂，总反应为 Zn + H2SO4 = ZnSO4 + H2↑';
    return `锌比铜活泼，失去电子被氧化，作负极；${atCopper}。电子由负极（锌）经导线流向正极（铜），溶液中阳离子移向正极、阴离子移向负极。${counted}：锌溶解的质量与通过的电量成正比（m = M·Q/(nF)）。`;
  },
  errors: [
    '锌片表面氧化膜未用砂纸打磨干净，接触电阻大，电流偏小、数据偏小',
    '放电时间用秒表计时，通电与开始计时的时刻不同步会带来系统误差',
    '铜片表面附着气泡（稀硫酸体系）会减小有效电极面积，使电流逐渐下降',
    '温度升高或溶液蒸发会使浓度变化，影响电动势与电流的稳定读数',
    '盐桥使用过久（KCl 扩散流失）会使内阻增大、电流衰减',
  ],
  picture,
});
