import { fixed, rounded, short } from '../../../numbers';
import { quantity, select } from '../../conditions';
import type { Lesson } from '../../lesson';
import { runOut } from '../titration';
import { neutralisation, type Side } from './model';
import { picture } from './picture';

const COLOURS: Readonly<Record<string, Readonly<Record<Side, string>>>> = {
  酚酞: { below: '不变色', within: '显浅红色', above: '显红色' },
  甲基橙: { below: '显红色', within: '显橙色', above: '显黄色' },
  石蕊: { below: '显红色', within: '显紫色', above: '显蓝色' },
};

const LEFT = {
  acid: '盐酸还没有完全中和，溶液显酸性',
  base: 'NaOH 已经过量，溶液显碱性',
  nothing: '盐酸与 NaOH 恰好完全反应，溶液显中性',
};

export const acidBaseTitration: Lesson = {
  id: 'acid-base-titration',
  name: '酸碱中和滴定（滴定曲线 · 指示剂选择 · 误差分析）',
  aim: '用 NaOH 标准溶液滴定盐酸，画出 pH 随 V(NaOH) 变化的曲线，找到 pH 突变，学会选择指示剂，并分析操作对结果的影响。',
  principle: [
    '中和反应的实质是 H+ + OH- = H2O。恰好反应时 c(酸)·V(酸) = c(碱)·V(碱)，由此求出盐酸的浓度。',
    '滴定开始时 pH 变化缓慢；接近恰好反应时，一滴溶液就使 pH 发生突变；以后又变得缓慢。',
    '酚酞（8.2~10.0）和甲基橙（3.1~4.4）的变色范围都在突变范围之内或边缘，可以使用；石蕊变色不敏锐，不用。',
    '25 ℃ 时恰好反应的溶液 pH = 7；温度不同，水的离子积不同，中性溶液的 pH 也不同。',
  ].join('\n'),
  apparatus: [
    '酸式滴定管和碱式滴定管',
    '铁架台和滴定管夹',
    '锥形瓶',
    'NaOH 标准溶液',
    '待测盐酸',
    '酚酞、甲基橙',
    '白纸和洗瓶',
  ],
  steps: [
    '检查滴定管是否漏水，洗净后用所装的溶液润洗 2~3 次；锥形瓶只用蒸馏水洗。',
    '装入 NaOH 标准溶液，赶走尖嘴处的气泡，调整液面，记下读数。',
    '量取一定体积的盐酸放入锥形瓶，滴加 2~3 滴指示剂，下面垫白纸。',
    '左手控制滴定管，右手摇动锥形瓶，眼睛注视锥形瓶中溶液颜色的变化。',
    '接近终点时改为半滴加入；颜色突变且半分钟内不恢复，记下读数。',
    '重复 2~3 次，取平均值计算。',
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
    { key: 'pH', label: '溶液 pH', decimals: 2 },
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
    note: '这条曲线不是直线，所以不作拟合。有用的是曲线陡直的一段：恰好反应前后各约 0.02 mL，pH 就从约 4.3 跃到约 9.7（0.1 mol/L 时），指示剂因此能指出终点。',
  },

  equationOf: () => ({ equation: 'HCl + NaOH = NaCl + H2O', ionic: 'H+ + OH- = H2O' }),

  observe(p, ctx) {
    const { portion, at, indicator, stopped, error, temp, pkw } = neutralisation(p);
    const volume = runOut(portion, ctx);
    const { pH, left, side, isNearEnd, isLastDrop, isTurning } = at(volume);
    const next = isLastDrop
      ? `，再加半滴就变为${indicator.to}`
      : isTurning
        ? '，颜色还在变化，没有到终点'
        : '';
    return {
      phenomena: [
        `共滴入 ${fixed(volume, 2)} mL NaOH 标准溶液，溶液 pH = ${fixed(pH, 2)}`,
        isNearEnd && '已接近恰好反应，要改为半滴加入',
        LEFT[left],
        `${indicator.name}${COLOURS[indicator.name][side]}${next}`,
        temp !== 25 && `${short(temp, 0)} ℃ 时中性溶液的 pH = ${fixed(pkw / 2, 2)}`,
      ],
      type: '定量分析（酸碱中和滴定）',
      conditions: `${short(temp, 0)} ℃；NaOH 标准溶液装在碱式滴定管中；指示剂：${indicator.name}`,
      measures: {
        vb: volume,
        pH: rounded(pH, 2),
        // where litmus turns can't be told
        indV: indicator.isSharp ? rounded(stopped, 2) : null,
        relErr: indicator.isSharp ? rounded(error, 2) : null,
      },
    };
  },

  conclude(p) {
    const { pH, equivalence, jump, indicator, stopped, found, error } = neutralisation(p);
    const [before, after] = jump.map(value => fixed(value, 1));
    const end = !indicator.isSharp
      ? '石蕊由红色逐渐变为紫色，颜色变化不敏锐，看不准终点，滴定不用它；应改用酚酞或甲基橙。'
      : `用${indicator.name}作指示剂，滴到 ${fixed(stopped, 2)} mL 时到达终点，算得 c(HCl) = ${fixed(found, 4)} mol/L，相对误差 ${fixed(error, 2)}%。`;
    return {
      text: `恰好反应时 V(NaOH) = ${fixed(equivalence, 2)} mL，pH = ${fixed(pH(equivalence), 2)}；在它前后各 0.02 mL，pH 从 ${before} 跃到 ${after}。${end}`,
      errors: [
        '碱式滴定管没有用 NaOH 标准溶液润洗：标准溶液被稀释，用去的体积偏大，结果偏高',
        '滴定前尖嘴处有气泡，滴定后气泡消失：读出的体积偏大，结果偏高',
        '锥形瓶用待测盐酸润洗：盐酸的量偏多，结果偏高；锥形瓶中留有蒸馏水没有影响',
        '滴定前俯视读数、滴定后仰视读数：结果偏高；滴定前仰视、滴定后俯视：结果偏低',
        '用石蕊作指示剂：颜色变化不明显，难以确定终点',
        '颜色一变就停止、不等半分钟：反应还没有完全，结果偏低',
      ],
    };
  },

  picture,
};
