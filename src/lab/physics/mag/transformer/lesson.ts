import { alike, forcedLine, mixed } from '../../../doubtful-line';
import { meanOf } from '../../../fits';
import { fixed, significant } from '../../../numbers';
import { type Concluded, experimentOf } from '../../lesson';
import { type Taken, varied } from '../../taken';
import { proportionOf } from '../proportion';
import { isSlight, measure, PARAMS, type Row, type Setup } from './model';
import { picture, turnsAt } from './picture';

/** What the voltages say beside the line; without a load that takes them up altogether. */
function ratiosOf(all: readonly Row[]): string {
  const rows = all.filter(({ U2 }) => U2 > 0);
  const mean = (key: keyof Row, decimals: number) => fixed(meanOf(rows, key), decimals);
  const off = Math.max(...rows.map(({ k, ratioU }) => (Math.abs(k - ratioU) / k) * 100));
  const overloaded = all.length - rows.length;
  return [
    overloaded
      ? `有 ${overloaded} 组 U₂ = 0：负载太重，电压全部降在线圈的电阻上，请减轻负载、升高 U₁ 或减少 n₁。`
      : '',
    rows.length
      ? `平均匝数比 n₂/n₁ = ${mean('k', 4)}，平均实测电压比 U₂/U₁ = ${mean('ratioU', 4)}，最大偏差 ${fixed(off, 2)}%。平均而言 U₂ 比理想值 U₁·n₂/n₁ 低 ${mean('dev', 2)}%，其中漏磁贡献约 ${mean('leak', 2)}%、铜损（线圈电阻压降）贡献约 ${mean('cu', 2)}%。`
      : '',
  ].join('');
}

function conclude(rows: readonly Taken<Row, Setup>[], { U1: set }: Setup): Concluded {
  const line = proportionOf(rows, 'k', 'U2');
  if (!line) return { value: null, text: `${ratiosOf(rows)}还作不出图线：改变 n₁ 或 n₂ 再测几组。` };
  const result = { value: significant(line.b, 4), unit: 'V' };
  const slope = `斜率 = ${fixed(line.b, 3)} V`;
  if (varied(rows, 'U1', 'core', 'j')) {
    const mixture = mixed('不同电压、铁芯状态或负载的数据', 'U₂–n₂/n₁ 图线', '只改变匝数重新测量');
    return { ...result, text: forcedLine(rows, slope, mixture), mixture };
  }
  const text = [
    `共记录 ${line.count} 组数据：副线圈电压 U₂ 与匝数比 n₂/n₁ 成正比，图线是一条过原点的直线，${slope}，与所加原线圈电压 U₁ = ${fixed(set, 2)} V 相差 ${fixed((Math.abs(line.b - set) / set) * 100, 2)}%（r² = ${fixed(line.r2, 4)}）。`,
    ratiosOf(rows),
    `结论：理想变压器 U₁/U₂ = n₁/n₂；实际变压器因漏磁和铜损，实测电压比总${rows.every(isSlight) ? '略' : ''}小于匝数比。`,
    alike(rows, 'k', '匝数'),
  ].join('');
  return { ...result, text };
}

export const TRANSFORMER = experimentOf('磁场与电磁感应', {
  id: 'transformer',
  name: '探究变压器电压与匝数的关系',
  aim: '用可拆变压器改变原、副线圈的匝数，测量两端的电压，找出电压比与匝数比的关系，并解释实测值为什么略有偏差。',
  principle:
    '原线圈中的交变电流在铁芯中产生变化的磁场，变化的磁场在副线圈中产生感应电动势。理想变压器的磁感线全部穿过两个线圈，线圈没有电阻，每一匝的磁通量变化率相同，所以 U₁/n₁ = U₂/n₂，即电压之比等于匝数之比：U₁/U₂ = n₁/n₂。只有一个副线圈时，由功率相等（P₁ = P₂）得 I₁/I₂ = n₂/n₁。实际的变压器有一部分磁感线没有穿过副线圈（漏磁），线圈也有电阻（铜损），所以副线圈的电压略小于 U₁n₂/n₁，电压比与匝数比略有差别。恒定电流的磁场不变化，副线圈两端没有电压。',
  apparatus: [
    '可拆变压器（闭合铁芯，两个匝数已知、有抽头的线圈）',
    '学生电源（低压交流，不超过 12 V）',
    '交流电压表（或多用电表的交流电压挡）',
    '开关和导线',
    '条形磁铁和干电池等直流电源（本实验都用不到）',
  ],
  steps: [
    '用控制变量法设计记录表格：先保持 n₁ 和 U₁ 不变，只改变 n₂。',
    '把两个线圈套在同一个闭合的铁芯上（铁芯不闭合，漏磁严重，副线圈的电压明显降低）。',
    '原线圈接学生电源的交流输出端，副线圈接交流电压表；先用大量程试测。',
    '接通电源，读出 U₁ 和 U₂，记下 n₁ 和 n₂。',
    '依次把 n₂ 改为 100、200、300、400 匝，每种测三次取平均值；改接线圈前先断开电源。',
    '改变 n₁，或把原、副线圈对调，得到更多的匝数比，比较 U₁/U₂ 与 n₁/n₂。',
    '以 n₂/n₁ 为横轴、U₂ 为纵轴作图，检查是不是过原点的直线；算出电压比与匝数比的偏差，分析漏磁和铜损的影响。',
  ],
  errors: [
    '漏磁：铁芯没有完全闭合或接缝处有气隙，一部分磁感线没有穿过副线圈，副线圈的电压偏小（本实验台的铁芯系数为 0.45～0.97）。',
    '铜损：线圈有电阻（约 0.0035 Ω/匝，200 匝约 0.7 Ω），负载越重，电流越大，线圈上损失的电压越多，U₂ 越低；线圈还会发热。',
    '交流电压表的量程和分辨力有限，要选合适的量程；原线圈电压越低，相对误差越大。',
    '电源的输出随负载变化，铁芯中的涡流和磁滞也消耗能量，U₁ 和 U₂ 约有 ±0.5% 的波动。',
  ],
  columns: [
    { key: 'trial', label: '第 n 次', unit: '', isCount: true },
    { key: 'n1', label: '原线圈 n₁', unit: '匝' },
    { key: 'n2', label: '副线圈 n₂', unit: '匝' },
    { key: 'U1', label: '原线圈 U₁', unit: 'V', figures: 3 },
    { key: 'U2', label: '副线圈 U₂', unit: 'V', figures: 3 },
    { key: 'k', label: '匝数比 n₂/n₁', unit: '', decimals: 3 },
    { key: 'ratioU', label: '电压比 U₂/U₁', unit: '', decimals: 3 },
    { key: 'core', label: '铁芯系数 k', unit: '', decimals: 2 },
    { key: 'leak', label: '漏磁偏低', unit: '%', decimals: 1 },
    { key: 'cu', label: '铜损偏低', unit: '%', decimals: 2 },
    { key: 'dev', label: '合计比理想值偏低', unit: '%', decimals: 1 },
    { key: 'I2', label: '副线圈电流 I₂', unit: 'A', decimals: 3 },
  ],
  graph: {
    x: 'k',
    y: 'U2',
    fit: 'linear',
    title: '副线圈电压 U₂ 与匝数比 n₂/n₁ 的关系',
    note: '过原点直线的斜率应等于原线圈电压 U₁；实测点略低于理想线 = 漏磁 + 铜损',
  },
  params: PARAMS,
  measure,
  conclude,
  picture,
  offer: { name: '_hintN2', at: turnsAt },
});
