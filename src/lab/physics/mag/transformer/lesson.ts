import { differ, fitOrigin, meanOf, pointsOf } from '../../../fits';
import { fixed, rounded } from '../../../numbers';
import { type Concluded, experimentOf, type Taken, varied } from '../../lesson';
import { isClosed, measure, PARAMS, type Row, type Setup, STRAIGHT } from './model';
import { picture } from './picture';

function conclude(rows: readonly Taken<Row, Setup>[], { U1: set }: Setup): Concluded {
  const mean = (key: keyof Row, decimals: number) => fixed(meanOf(rows, key), decimals);
  const off = Math.max(...rows.map(({ k, ratioU }) => (Math.abs(k - ratioU) / k) * 100));
  const seen = `平均匝数比 n₂/n₁ = ${mean('k', 3)}，平均电压比 U₂/U₁ = ${mean('ratioU', 3)}，最大偏差 ${fixed(off, 1)}%。漏磁使 U₂ 偏低约 ${mean('leak', 1)}%，铜损约 ${mean('cu', 1)}%。`;
  const slightly = rows.every(({ settings }) => isClosed(settings)) ? '略' : '';
  const law = `结论：理想变压器 U₁/U₂ = n₁/n₂；实际变压器因漏磁和铜损，实测 U₂/U₁ 总${slightly}小于 n₂/n₁。`;
  const none = (text: string) => ({ value: null, text: seen + text, noLine: true });
  if (varied(rows, 'U1')) return none(`${law}表中有不同 U₁ 的数据，不计算斜率。`);
  if (varied(rows, 'core')) return none(`${law}表中有不同铁芯状态的数据，不计算斜率。`);
  if (varied(rows, 'j')) return none(`${law}表中有不同负载的数据，不计算斜率。`);
  const line = fitOrigin(pointsOf(rows, 'k', 'U2'));
  if (!line || !differ(rows, 'k'))
    return none('只有一种匝数比的数据：改变 n₁ 或 n₂ 再测几组，才能看出规律。');
  if (line.r2 < STRAIGHT)
    return none(
      '负载太重，线圈上损失的电压不能忽略，各点偏离过原点的直线：减轻负载或提高 U₁ 再测，才能看出规律。',
    );
  return {
    value: rounded(line.b, 2),
    unit: 'V',
    text: `共记录 ${rows.length} 组数据：副线圈电压 U₂ 与匝数比 n₂/n₁ 成正比，图线是一条过原点的直线，斜率 = ${fixed(line.b, 2)} V，与所加原线圈电压 U₁ = ${fixed(set, 1)} V 相差 ${fixed((Math.abs(line.b - set) / set) * 100, 1)}%，r² = ${fixed(line.r2, 4)}。${seen}${law}`,
  };
}

export const TRANSFORMER = experimentOf('磁场与电磁感应', {
  id: 'transformer',
  name: '探究变压器电压与匝数的关系',
  aim: '用可拆变压器改变原、副线圈的匝数，测量两端的电压，找出电压比与匝数比的关系，并解释实测值为什么略有偏差。',
  principle:
    '原线圈中的交变电流在铁芯中产生变化的磁场，变化的磁场在副线圈中产生感应电动势。理想变压器原、副线圈的电压之比等于匝数之比：U₁/U₂ = n₁/n₂。实际的变压器有一部分磁感线没有穿过副线圈（漏磁），线圈也有电阻（铜损），所以副线圈的电压略小于 U₁n₂/n₁。恒定电流的磁场不变化，副线圈两端没有电压。',
  apparatus: [
    '可拆变压器（闭合铁芯，两个匝数已知、有抽头的线圈）',
    '学生电源（低压交流，不超过 12 V）',
    '多用电表（交流电压挡）',
    '开关和导线',
  ],
  steps: [
    '把两个线圈套在同一个闭合的铁芯上。',
    '原线圈接学生电源的交流输出端，副线圈接交流电压表；先用大量程试测。',
    '保持 U₁ 和 n₁ 不变，改变 n₂，测量 U₂。',
    '保持 U₁ 和 n₂ 不变，改变 n₁，测量 U₂。',
    '以 n₂/n₁ 为横轴、U₂ 为纵轴作图，检查是不是过原点的直线。',
    '把铁芯松开一些重做，比较电压的变化。改接线圈前先断开电源。',
  ],
  errors: [
    '铁芯没有完全闭合，一部分磁感线没有穿过副线圈，副线圈的电压偏小。',
    '线圈有电阻，负载越重，电流越大，线圈上损失的电压越多。',
    '铁芯中的涡流使铁芯发热，消耗一部分能量。',
    '交流电压表的量程太大，读数误差就大；电源电压也有波动。',
  ],
  columns: [
    { key: 'n1', label: '原线圈 n₁', unit: '匝' },
    { key: 'n2', label: '副线圈 n₂', unit: '匝' },
    { key: 'U1', label: '原线圈 U₁', unit: 'V', decimals: 2 },
    { key: 'U2', label: '副线圈 U₂', unit: 'V', decimals: 2 },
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
    fit: 'origin',
    title: '副线圈电压 U₂ 与匝数比 n₂/n₁ 的关系',
    note: '过原点直线的斜率应等于原线圈电压 U₁；实测点略低于理想线 = 漏磁 + 铜损',
  },
  params: PARAMS,
  measure,
  conclude,
  picture,
});
