import { mixed } from '../../../doubtful-line';
import { powerText, rounded, short } from '../../../numbers';
import { quantity, select } from '../../conditions';
import type { Lesson } from '../../lesson';
import { isOneTitration, runOut } from '../titration';
import { HALF_DROP, type IndicatorKey, neutralisation, SOLUTIONS } from './model';
import { picture } from './picture';

type Flask = ReturnType<ReturnType<typeof neutralisation>['at']>;

function colourOf(indicator: IndicatorKey, { side, surplus, isPast }: Flask): string {
  const end = isPast ? '' : ' —— 到达滴定终点';
  if (indicator === 'litmus') return '石蕊由红向紫色渐变，颜色变化不敏锐（这就是滴定不用石蕊的原因）';
  if (indicator === 'phen') {
    return side === 'below'
      ? '酚酞仍为无色（pH 还没进入 8.2~10.0 的变色区间）'
      : `酚酞已由无色变为浅红色，且半分钟内不褪色${end}`;
  }
  if (side === 'below') return '甲基橙显红色（pH < 3.1）';
  if (side === 'within') return `甲基橙由红变橙${end}`;
  return surplus ? '甲基橙已变黄（pH > 4.4，碱已过量）' : `甲基橙已变黄（pH > 4.4）${end}`;
}

export const acidBaseTitration: Lesson = {
  id: 'acid-base-titration',
  name: '酸碱中和滴定（滴定曲线 · 指示剂选择 · 误差分析）',
  aim: '用 NaOH 标准溶液滴定盐酸，画出 pH 随 V(NaOH) 变化的曲线，找到 pH 突变，学会选择指示剂，并分析操作对结果的影响。',
  principle: [
    '中和反应的实质是 H+ + OH- = H2O。恰好反应时 c(酸)·V(酸) = c(碱)·V(碱)，由此求出盐酸的浓度。',
    'pH 随 V(NaOH) 变化的曲线叫滴定曲线，呈 S 形。滴定开始时 pH 变化缓慢；接近恰好反应时，一滴溶液就使 pH 发生突变（0.1 mol/L 时从约 4.3 到约 9.7）；以后又变得缓慢。',
    '恰好反应前，剩余的酸决定 pH：c(H⁺) = [c(酸)·V(酸) − c(碱)·V(碱)] / [V(酸) + V(碱)]，pH = −lg c(H⁺)。',
    '恰好反应时，溶液中只有 NaCl 和水，水的电离决定 pH：25 ℃ 时 pH = 7；温度不同，水的离子积不同，中性溶液的 pH 也不同。',
    '恰好反应后，过量的碱决定 pH：c(OH⁻) = [c(碱)·V(碱) − c(酸)·V(酸)] / [V(酸) + V(碱)]，pH = pKw + lg c(OH⁻)，其中 pKw = −lg Kw，25 ℃ 时是 14。',
    '酚酞（8.2~10.0）和甲基橙（3.1~4.4）的变色范围都在突变范围之内或边缘，可以使用；石蕊（约 5~8）由红渐变为紫，变色不敏锐，不用。',
  ].join('\n'),
  apparatus: [
    '酸式滴定管（装盐酸）和碱式滴定管（装 NaOH 溶液，有橡胶管和玻璃珠）',
    '铁架台和滴定管夹',
    '锥形瓶（不能用待测盐酸润洗）',
    '移液管或量筒',
    'NaOH 标准溶液（浓度已知）',
    '待测盐酸',
    '酚酞、甲基橙、石蕊',
    '白纸和洗瓶',
  ],
  steps: [
    '检查滴定管是否漏水，用蒸馏水洗净，再用所装的溶液润洗 2~3 次；锥形瓶只用蒸馏水洗。',
    '在碱式滴定管中装入 NaOH 标准溶液，赶走尖嘴处的气泡，调整液面，记下读数。',
    '用移液管量取盐酸放入锥形瓶，滴加 1~2 滴所选的指示剂。',
    '锥形瓶下面垫白纸，边滴边摇动锥形瓶。',
    '接近终点时改为半滴加入：让半滴悬在尖嘴处，用瓶壁接下，再用蒸馏水冲下。',
    '颜色突变且半分钟内不恢复，停止滴定，记下读数；两次读数之差就是 V(标准)。',
    '重复 2~3 次，取平均值，由 c(待测) = c(标准)·V(标准)/V(待测) 计算。',
    '换另一种指示剂重做，比较终点体积和结果。',
  ],
  params: [
    quantity('cb', 'NaOH 标准液浓度', 'mol/L', [0.05, 0.2, 0.005], 0.1),
    quantity('ca', '待测盐酸浓度（真值）', 'mol/L', [0.02, 0.3, 0.005], 0.1),
    quantity('va', '待测盐酸体积', 'mL', [10, 25, 0.5], 20),
    select('indicator', '指示剂', 'phen', {
      phen: '酚酞（变色区间 pH 8.2~10.0，无色→浅红）',
      methyl: '甲基橙（变色区间 pH 3.1~4.4，红→橙→黄）',
      litmus: '石蕊（变色区间宽、终点不敏锐 → 滴定不用）',
    }),
    quantity('temp', '溶液温度（影响水的电离 pKw）', '℃', [15, 40, 1], 25),
    quantity('step', '每按一次"观察"滴入的体积', 'mL', [0.1, 2, 0.05], 0.5),
  ],
  columns: [
    { key: 'vb', label: 'V(NaOH) 读数', unit: 'mL', decimals: 2 },
    { key: 'pH', label: '溶液 pH', unit: '', decimals: 2 },
    { key: 'indV', label: '指示剂变色时 V', unit: 'mL', decimals: 2 },
    { key: 'relErr', label: '指示剂终点相对误差', unit: '%', decimals: 2 },
  ],
  graph: {
    x: 'vb',
    y: 'pH',
    fit: 'none',
    title: 'pH–V(NaOH) 滴定曲线（S 形，化学计量点附近有 pH 突跃）',
    xLabel: 'V(NaOH) / mL',
    yLabel: '溶液 pH',
    note: '这条曲线由恰好反应前后两段对数曲线组成，不是直线，所以不作拟合：硬要拟合，r² 远小于 1，原因是模型不对，不是数据不好。有用的是曲线陡直的一段：恰好反应前后各约 0.02 mL，pH 就从约 4.3 跃到约 9.7（0.1 mol/L 时），指示剂因此能指出终点。',
  },
  cycle: 6,

  equationOf: () => ({ equation: 'HCl + NaOH = NaCl + H2O', ionic: 'H+ + OH- = H2O' }),

  observe(p, ctx) {
    const { portion, at, key, indicator, stopped, error, temp, pkw } = neutralisation(p);
    const volume = runOut(portion, portion, ctx);
    const flask = at(volume);
    return {
      phenomena: [
        `滴入 ${short(volume)} mL NaOH 标准液，溶液 pH = ${short(flask.pH)}`,
        flask.isNearEnd &&
          indicator.isSharp &&
          '已到化学计量点附近：再加半滴，溶液颜色发生突变（这就是"突跃"）',
        flask.isBasic && `NaOH 已过量 ${powerText(flask.surplus, 1)} mol/L，锥形瓶中溶液显碱性`,
        flask.hasAcid && '盐酸尚未被完全中和，溶液仍显酸性',
        colourOf(key, flask),
        `温度 ${short(temp, 0)} ℃ 时 pKw = ${short(pkw)}，故化学计量点的 pH = ${short(pkw / 2)}（由水的电离决定，25 ℃ 时约为 7.00）`,
      ],
      type: '定量分析（酸碱中和滴定 / 强酸强碱）',
      conditions: `常温（本台架 ${short(temp, 0)} ℃）；用碱式滴定管装 NaOH 标准液；锥形瓶下垫白纸便于比色；指示剂 ${indicator.name}${indicator.isSharp ? '' : '，变色不敏锐，应改用酚酞或甲基橙'}（不用石蕊）`,
      measures: {
        vb: volume,
        pH: rounded(flask.pH, 2),
        indV: rounded(stopped, 3),
        relErr: rounded(error, 4),
      },
    };
  },

  conclude(p, _count, all) {
    const { pH, temp, equivalence, jump, reachesOrange, indicator, stopped, found, error } =
      neutralisation(p);
    const leap = jump.map(value => short(value)).join(' 升到 ');
    const orange = reachesOrange ? '，甲基橙（3.1~4.4）的变色区间也在它的边缘，所以两种都可以用' : '';
    return {
      text: [
        `强酸与强碱的滴定曲线是 S 形曲线：起点的 pH（${short(pH(0))}）由盐酸的浓度决定，开始上升缓慢，在化学计量点附近突变，以后又变得平缓。`,
        `本台架条件下，V(NaOH) 从 ${short(equivalence - HALF_DROP)} mL 到 ${short(equivalence + HALF_DROP)} mL，pH 从 ${leap}。`,
        `化学计量点（${short(temp, 0)} ℃ 时 pH = ${short(pH(equivalence))}）附近的突跃经过酚酞（8.2~10.0）的变色区间${orange}；石蕊的变色区间虽然也在其中，但颜色是渐变的，不用。`,
        `本组用 ${indicator.name} 时，指示剂在 V = ${short(stopped, 3)} mL 处变色（化学计量点 V = ${short(equivalence, 3)} mL），由此算得 c(HCl) = ${short(found, 4)} mol/L，相对误差 ${short(error, 3)}%。`,
        !isOneTitration(p, all, SOLUTIONS) &&
          mixed('浓度或体积不同的数据', 'pH–V(NaOH) 曲线', '从头滴定一份盐酸'),
      ],
      errors: [
        '滴定管没有用所装的溶液润洗：标准溶液被稀释，用去的体积偏大，结果偏高（可以调低 NaOH 标准液浓度来模拟）',
        '滴定前尖嘴处有气泡，滴定后消失：读出的体积偏大，结果偏高；尖嘴外挂着液滴或漏液也会使读数不准；滴定前仰视、滴定后俯视，ΔV 偏小，结果偏低',
        '锥形瓶用待测盐酸润洗：结果偏高；锥形瓶中留有蒸馏水没有影响',
        '指示剂选错或加得太多：石蕊的变色区间宽，颜色渐变；指示剂本身是弱酸或弱碱，也要消耗标准溶液',
        `终点判断过早或过晚：化学计量点前后各 ${HALF_DROP} mL，pH 就从 ${leap}，多加半滴（约 0.02~0.04 mL）结果就偏离 ${short(2 / equivalence)}%~${short(4 / equivalence)}%`,
      ],
    };
  },

  picture,
};
