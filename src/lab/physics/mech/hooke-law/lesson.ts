import { forcedLine, mixed } from '../../../doubtful-line';
import { fitLinear, pointsOf } from '../../../fits';
import { fixed, rounded } from '../../../numbers';
import type { Concluded } from '../../lesson';
import { settingText, type Taken, varied } from '../../taken';
import { seriesOf } from '../series';
import { ID, model, PARAMS, type Row, SERIES, type Setup } from './model';
import { picture } from './picture';

function conclude(rows: readonly Taken<Row, Setup>[], { k }: Setup): Concluded {
  const unit = 'N/m';
  const mixture = varied(rows, 'k') ? mixed('不同弹簧的数据', 'F–x 图线', '用同一根弹簧重新测量') : '';
  const line = fitLinear(pointsOf(rows, 'x', 'F'));
  if (!line || line.b <= 0) {
    const text = mixture || '至少要挂两种个数的钩码才能作 F–x 图线，请继续测量。';
    return { unit, value: null, text, mixture };
  }
  const fitted = 100 * line.b;
  const value = rounded(fitted, 2);
  const slope = `斜率 k′ = ${fixed(line.b, 4)} N/cm`;
  if (mixture) {
    const text = forcedLine(rows, `${slope}，算得 k = ${fixed(fitted, 2)} N/m`, mixture);
    return { unit, value, text, mixture };
  }
  const text = `挂 ${rows.length} 组钩码得到 F–x 数据：图线是一条过原点的直线（r² = ${fixed(line.r2, 4)}，纵轴截距 ${fixed(line.a, 4)} N），${slope}，即弹簧的劲度系数 k = ${fixed(fitted, 2)} N/m，与标称值 ${fixed(k, 0)} N/m 相差 ${fixed((Math.abs(fitted - k) / k) * 100, 1)}%。在弹性限度内，弹簧的弹力与形变量成正比（胡克定律 F = kx）。`;
  return { unit, value, text };
}

export const HOOKE_LAW = seriesOf({
  id: ID,
  name: '探究弹簧弹力与形变量的关系',
  aim: '探究弹簧弹力与形变量的关系，并由 F–x 图线的斜率求出弹簧的劲度系数 k。',
  principle:
    '在弹性限度内，弹簧的弹力与形变量成正比：F = kx（胡克定律），k 是劲度系数，单位 N/m。钩码静止时弹力等于钩码的重力，F = nmg。用毫米刻度尺读出弹簧下端的刻度 L，形变量 x = L − L₀，L₀ 是不挂钩码时的刻度。F–x 图线是过原点的直线，斜率就是 k。若以弹簧总长为横轴，图线与横轴交于 L₀，不过原点。竖直悬挂的均匀弹簧会被自重拉长 m_s g/(2k)，相当于在下端挂了 m_s g/2 的重物，所以 L₀ 比平放时的原长略大。',
  apparatus: [
    '待测弹簧',
    '铁架台（带横杆和夹子）',
    '毫米刻度尺',
    '钩码若干（质量已知）',
    '坐标纸',
    '铅笔',
    '天平（需要时称弹簧和钩码的质量）',
  ],
  steps: [
    '安装铁架台，把弹簧挂在横杆上，在旁边竖直固定毫米刻度尺。',
    '不挂钩码，弹簧静止时读出下端的刻度 L₀，估读到 0.1 mm。',
    '依次挂上 1、2、3、4、… 个钩码，每次等弹簧静止后读出 L，最后取下钩码。',
    '计算 x = L − L₀ 和 F = nmg，填入表格；注意不要超过弹性限度。',
    '以 x 为横轴、F 为纵轴描点，用平滑的曲线（这里是直线）连接各点。',
    '写出 F 与 x 的函数关系：先试一次函数，不行再试二次函数。',
    '说明式中常量的意义（斜率就是劲度系数 k），整理器材。',
  ],
  errors: (_, rows) => [
    '毫米刻度尺要估读到 0.1 mm，弹簧下端的读数误差直接进入 x。',
    '弹簧自重使它预先伸长（相当于在下端挂 m_s g/2 的重物）；若从平放时的原长算起，以总伸长为横轴，图线不过原点。',
    `钩码的标称质量与实际质量不完全相同，各点的纵坐标都会偏移（本模型取单个钩码 ${settingText(rows, 'mg', 0)} g）。`,
    '钩码挂得太多会超过弹性限度，F–x 图线弯曲，不再满足胡克定律。',
  ],
  columns: [
    { key: 'n', label: '钩码个数', unit: '' },
    { key: 'm', label: '钩码总质量', unit: 'g' },
    { key: 'F', label: '弹力 F = nmg', unit: 'N', decimals: 3 },
    { key: 'L', label: '弹簧下端刻度 L', unit: 'cm', decimals: 2 },
    { key: 'x', label: '形变量 x = L − L₀', unit: 'cm', decimals: 2 },
    { key: 'xn', label: '总伸长 L − L自然', unit: 'cm', decimals: 2 },
    { key: 'xm', label: '形变量 x', unit: 'm', decimals: 4 },
  ],
  graph: {
    x: 'x',
    y: 'F',
    fit: 'linear',
    title: 'F–x 图线',
    note: '斜率 = k/100（N/cm），劲度系数 k = 100×斜率',
  },
  params: PARAMS,
  series: SERIES,
  moves: false,
  model,
  conclude,
  picture,
});
