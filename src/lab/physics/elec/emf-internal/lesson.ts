import { forcedLine, mixed } from '../../../doubtful-line';
import { differ, meanOf } from '../../../fits';
import { deviation, fixed } from '../../../numbers';
import { type Concluded, experimentOf } from '../../lesson';
import { type Taken, varied } from '../../taken';
import { AMMETER, VOLTMETER } from '../instruments';
import { isAcrossCell, lineOf, measure, PARAMS, type Row, type Setup } from './model';
import { picture } from './picture';

const { resistance: Ra } = AMMETER;
const { resistance: Rv } = VOLTMETER;

function conclude(rows: readonly Taken<Row, Setup>[], p: Setup): Concluded {
  const unit = 'V';
  if (!rows.length) {
    const text = '还没有数据：改变滑动变阻器记录至少 2 组（建议 6 组以上）U、I 数据。';
    return { unit, value: 0, text };
  }
  const mixture = varied(rows, 'E', 'r', 'conn')
    ? mixed('不同电池或不同接法的数据', 'U–I 图线', '用同一节电池、同一种接法重新测量')
    : '';
  const line = lineOf(rows);
  if (!line) {
    const U = meanOf(rows, 'U');
    const [are, line] = differ(rows, 'I') ? ['约为', '可靠的 U–I 图线'] : ['是', ' U–I 图线'];
    const text = `已记录的 ${rows.length} 组数据里电流读数都${are} ${fixed(meanOf(rows, 'I'), 2)} A（横轴没有分布），作不出${line}，只能得到路端电压平均 ${fixed(U, 3)} V；请改变滑动变阻器的接入电阻，让电流在 0.10~0.50 A 之间取几个不同的值各测一组，再由图线的截距和斜率求 E 与 r。${mixture}`;
    return { unit, value: U, text, mixture };
  }
  if (line.b > 0)
    return { unit, value: null, text: `U–I 图线不是下降的，求不出 E 和 r。${mixture}`, mixture };
  const { E, r } = p;
  const [Em, rm] = [line.a, -line.b];
  if (mixture) {
    const found = `纵轴截距 ${fixed(Em, 3)} V，斜率绝对值 ${fixed(rm, 3)} Ω`;
    return { unit, value: Em, text: forcedLine(rows, found, mixture), mixture };
  }
  const excess = `${fixed((Ra / r) * 100, 1)}%`;
  const text = [
    `U–I 图线：纵轴截距 E测 = ${fixed(Em, 3)} V（真值 ${fixed(E, 2)} V，${deviation(((Em - E) / E) * 100, 2)}），斜率绝对值 r测 = ${fixed(rm, 3)} Ω（真值 ${fixed(r, 2)} Ω，${deviation(((rm - r) / r) * 100, 1)}）；`,
    differ(rows, 'U') ? `相关系数 r² = ${fixed(line.r2, 4)}（${rows.length} 组数据）。` : '',
    rm > 0 ? ' 路端电压 U 随电流 I 增大而减小，说明电源内部有内阻。' : '',
    isAcrossCell(p)
      ? ` 甲图的理论偏差只有 r/Rv ≈ ${fixed((r / Rv) * 100, 3)}%，若误用乙图，r 会偏大 Ra = ${fixed(Ra, 2)} Ω（约 ${excess}）。`
      : ` 乙图测得的 r 实际是 r + Ra（偏大 ${fixed(Ra, 2)} Ω，约 ${excess}），这正是实验要选甲图的原因。`,
  ].join('');
  return { unit, value: Em, text };
}

export const EMF_INTERNAL = experimentOf('电学基础', {
  id: 'emf-internal',
  name: '测量电池的电动势和内阻',
  aim: '用伏安法测干电池的电动势和内阻：由 U–I 图线的截距和斜率求 E 和 r，并分析电表接法带来的系统误差。',
  principle:
    '由闭合电路欧姆定律 U = E − Ir，改变滑动变阻器，测出几组 I、U，作 U–I 图线：I = 0 处的纵轴截距就是 E（单位 V），斜率的绝对值就是 r（单位 V/A = Ω）。系统误差来自电压表内阻 Rv 和电流表内阻 Ra。甲图（电压表直接接在电池两端）：U = E/(1+r/Rv) − I·r/(1+r/Rv)，E 和 r 的测量值都偏小，但只偏小 r/Rv ≈ 0.02%。乙图（电流表靠近电池）：U = E − I(r + Ra)，E 准确，r 的测量值却是 r + Ra，偏大 Ra/r ≈ 20%。干电池的 r 很小（约 0.5 Ω），Ra 与它相比不能忽略，而 Rv 比它大得多，所以用甲图。',
  apparatus: [
    '干电池一节（E 约 1.5 V，r 约 0.5 Ω）',
    '电压表（0~3 V，内阻约 3 kΩ）',
    '电流表（0~0.6 A，内阻约 0.1 Ω）',
    '滑动变阻器（0~20 Ω，1 A）',
    '开关、导线若干',
  ],
  steps: [
    '按甲图连接电路：电池、开关、电流表、滑动变阻器串联成一个回路，电压表直接并联在电池两端。',
    '把滑动变阻器调到阻值最大，闭合开关。',
    '减小变阻器的阻值，在 0.10、0.15、…、0.50 A 中依次取 6~8 个电流值，读出每组的 I 和 U。',
    '读完立即断开开关：长时间放电会使 E 下降、r 增大。',
    '以 I 为横轴、U 为纵轴描点，画一条直线，由截距得 E，由斜率的绝对值得 r。',
    '清空数据，改用乙图再测一次，比较两次得到的 r。',
  ],
  errors: p => [
    isAcrossCell(p)
      ? `电压表分流（甲图）：电压表与电池并联，分流使电流表读数偏小，理论上 E测 = E/(1+r/Rv)、r测 = r/(1+r/Rv) 都略偏小——本次偏小约 ${fixed((p.r / Rv) * 100, 3)}%（r/Rv），远小于乙图 Ra/r = ${fixed((Ra / p.r) * 100, 1)}% 的偏差，所以本实验采用甲图`
      : `电流表分压（乙图）：电流表串在电源一侧，U–I 图线的斜率绝对值变成 r + Ra，r 测量值偏大 Ra = ${fixed(Ra, 2)} Ω（本次相对偏大 ${fixed((Ra / p.r) * 100, 1)}%）；E 不受影响。干电池 r 很小，这个误差不能忽略，故实验应改用甲图`,
    '长时间放电使电池发热，E 略有下降、r 增大：应在 1~2 min 内测完，读数后立即断开开关',
    '两表的读数误差（0.01 V 和 0.01 A）：电流变化范围太小会放大斜率的误差，应从约 0.1 A 一直测到约 0.5 A',
    '接线柱、导线和接触处的电阻被计入 r，使 r 测量值偏大',
    '图像法的描点和画线误差：直线应通过尽量多的点，其余的点均匀分布在两侧',
  ],
  params: PARAMS,
  columns: [
    { key: 'Rext', label: '变阻器接入电阻(算得)', unit: 'Ω', decimals: 2 },
    { key: 'I', label: '电流 I', unit: 'A', decimals: 2 },
    { key: 'U', label: '路端电压 U', unit: 'V', decimals: 2 },
    { key: 'conn', label: '接法(0甲1乙)', unit: '', labels: PARAMS.conn.labels },
  ],
  graph: {
    x: 'I',
    y: 'U',
    fit: 'linear',
    title: 'U–I 图线（截距 = E，斜率 = −r）',
    note: '每把电流调到另一个值（调节滑动变阻器）记一点；换接法前请先清空数据，否则两种接法的点会混在一起',
  },
  measure,
  conclude,
  picture,
  keepsReadings: true,
});
