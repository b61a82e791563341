import { alike, mixed } from '../../../doubtful-line';
import { meanOf, pointsOf, slopeOf, spreadOf } from '../../../fits';
import { fixed } from '../../../numbers';
import { type Concluded, experimentOf } from '../../lesson';
import { settingText, type Taken, varied } from '../../taken';
import { measure, PARAMS, PRESSURE_ERROR, type Row, type Setup, STEADY, VOLUME_ERROR } from './model';
import { picture } from './picture';
import { glide } from './piston';

function conclude(rows: readonly Taken<Row, Setup>[], { dead }: Setup): Concluded {
  const mean = meanOf(rows, 'pV');
  const mixture = varied(rows, 'T', 'dead')
    ? mixed('不同温度或不同软管的数据', 'p–1/V 图线', '只改变体积重新测量')
    : '';
  const bent = rows.length > 1 ? '，图线已偏离过原点' : '';
  const hose =
    dead > 0.05 && !mixture ? `注意：本次软管死体积取 ${fixed(dead, 1)} mL，未计入读数体积${bent}。` : '';
  const result = { value: mean, unit: 'kPa·mL', mixture };
  if (rows.length < 2) {
    const text = `pV = ${fixed(mean, 1)} kPa·mL。改变体积再测几组，才能看出 p 与 1/V 的关系。${hose}`;
    return { ...result, text };
  }
  const spread = mean > 0 ? (spreadOf(rows, 'pV') / mean) * 100 : 0;
  const slope = slopeOf(pointsOf(rows, 'invV', 'p'));
  const line = hose ? '' : '图线是过原点的直线，';
  const law = mixture
    ? ''
    : `，${line}说明一定质量的气体在温度不变时 p 与 1/V 成正比、pV 近似为常量，玻意耳定律成立`;
  const text = [
    `各组数据的 pV 平均为 ${fixed(mean, 1)} kPa·mL（相对标准差 ${fixed(spread, 2)}%），p–1/V 图线的斜率 k = ${fixed(slope, 1)} kPa·mL${spread > STEADY ? '，pV 不是常量' : law}。`,
    mixture || alike(rows, 'V', '体积'),
    hose,
  ].join('');
  return { ...result, text };
}

export const ISOTHERMAL = experimentOf('热学与分子', {
  id: 'isothermal',
  name: '探究气体等温变化的规律',
  aim: '探究一定质量的气体在温度不变时压强与体积的关系，验证玻意耳定律 pV = 常量，并作出 p–1/V 图线。',
  principle:
    '一定质量的气体，在温度不变时，压强与体积成反比：pV = C（玻意耳定律）。用活塞把气体封在注射器内，前端接压强传感器（或压力表）；缓慢移动活塞，读数稳定后同时记下 V 和 p，各组的 pV 应保持不变。以 1/V 为横轴、p 为纵轴作图，得到过原点的直线，说明 p 与 1/V 成正比。实验中要保持气体的质量和温度不变：活塞要慢慢移动，手不要握住注射器装有气体的部分，否则温度变化会使图线弯曲。注射器与传感器之间软管里的气体（死体积）没有计入 V，它使数据点偏离过原点的直线。',
  apparatus: [
    '20 mL 注射器（筒上有体积刻度）',
    '橡胶塞（密封注射器前端与软管的接口）',
    '压强传感器（或压力表）、数据采集器、计算机',
    '连接软管（尽量短，使死体积小）',
    '铁架台（固定注射器）、温度计',
    '润滑油（涂在活塞上，既密封又使活塞移动顺畅）',
  ],
  steps: [
    '在活塞上涂少量润滑油，把活塞拉到适当的刻度，在注射器内封入一定质量的气体。',
    '把注射器固定在铁架台上，前端经软管与压强传感器相连，接口用橡胶塞密封，再接好数据采集器和计算机。',
    '把活塞缓慢移到某一位置，手不要握住装有气体的部分，读数稳定后记下 V 和 p。',
    '从较大的体积开始逐次减小，重复第 3 步，再反向测几组，至少得到 6 组数据。',
    '计算各组的 pV，进行比较。',
    '以 1/V 为横轴、p 为纵轴作图：过原点的直线说明 pV = 常量。也可以作 V–1/p 图线，它在纵轴上的截距反映死体积的大小。',
    '分析误差：死体积、温度变化和漏气都会使图线弯曲或偏离原点。',
  ],
  errors: (_p, rows) => [
    '注射器前端与传感器之间软管里的气体（死体积）没有计入 V，V 越小影响越大：算出的 pV 随 V 减小而减小，图线向下弯曲。',
    '移动活塞太快，或手握住注射器装有气体的部分，会使气体温度升高，pV 偏大，p–1/V 图线向上弯曲。',
    '活塞处漏气或外界空气进入，气体的质量改变，图线不再是直线。',
    `体积刻度只能读准到 ±${settingText(rows, 'readErr', 2, VOLUME_ERROR)} mL（体积越小，相对误差越大），压强的读数误差约 ${settingText(rows, 'readErr', 2, 100 * PRESSURE_ERROR)}%。`,
  ],
  columns: [
    { key: 'V', label: '体积 V', unit: 'mL', decimals: 1 },
    { key: 'p', label: '压强 p', unit: 'kPa', decimals: 1 },
    { key: 'pV', label: 'pV', unit: 'kPa·mL', decimals: 1 },
    { key: 'invV', label: '1/V', unit: 'mL⁻¹', decimals: 4 },
    { key: 'T', label: '温度 T', unit: '℃', decimals: 1 },
  ],
  graph: {
    x: 'invV',
    y: 'p',
    fit: 'origin',
    title: 'p–1/V 图线',
    note: '过原点的直线，斜率 k = pV = 常量；改变体积 V 多测几组再作图',
  },
  params: PARAMS,
  measure,
  conclude,
  picture,
  hasOwnClock: true,
  step: ({ V }, dt) => glide(V, dt),
});
