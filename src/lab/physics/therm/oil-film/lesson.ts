import { alike, mixed } from '../../../doubtful-line';
import { meanOf, pointsOf, slopeOf, spreadOf } from '../../../fits';
import { SETTINGS } from '../../../hidden';
import { fixed } from '../../../numbers';
import { type Concluded, experimentOf } from '../../lesson';
import type { Taken } from '../../taken';
import { hindranceOf, measure, PARAMS, type Row, type Setup } from './model';
import { picture } from './picture';

const metres = (d: number): string => `${(d * 1e-10).toExponential(2)} m`;

function conclude(rows: readonly Taken<Row, Setup>[]): Concluded {
  const mean = meanOf(rows, 'd');
  const result = { value: mean * 1e-10, unit: 'm' };
  const found = `测得油酸分子的直径 d = ${metres(mean)}（即 ${fixed(mean, 1)}×10⁻¹⁰ m，数量级 10⁻¹⁰ m）`;
  const known = '，与油酸分子大小的公认数量级 10⁻¹⁰ m 相符。';
  if (rows.length < 2)
    return { ...result, text: `${found}${known}改变浓度或滴数再测几组，才能作 S–V 图线。` };
  const slope = slopeOf(pointsOf(rows, 'V', 'S'));
  const spread = mean > 0 ? (spreadOf(rows, 'd') / mean) * 100 : 0;
  const line = `；由 S–V 图线斜率得 d = ${metres(100 / slope)}。${rows.length} 组数据的相对标准差 ${fixed(spread, 1)}%`;
  const hindrances = new Set(rows.map(row => hindranceOf(row[SETTINGS])));
  const warning =
    hindrances.size > 1
      ? mixed('痱子粉撒得过多的数据', 'S–V 图线', '撒上薄薄一层痱子粉重新测量')
      : alike(rows, 'V', '浓度或滴数');
  return { ...result, text: found + line + known + warning };
}

export const OIL_FILM = experimentOf('热学与分子', {
  id: 'oil-film',
  name: '用油膜法估测油酸分子的大小',
  aim: '用油膜法测出油酸分子的直径，估计分子大小的数量级，并分析误差的来源。',
  principle:
    '把油酸分子看成球形，它们在水面上一个挨一个排成单分子层，油膜的厚度就是分子的直径：d = V/S。纯油酸直接滴在水面上太多，铺不成单分子层，所以先用酒精稀释成体积分数为 η 的溶液。把溶液一滴一滴滴入量筒，数出 1 mL 的滴数 N，一滴溶液的体积是 1 mL/N，其中纯油酸的体积 V = η·(1 mL/N)。在撒有痱子粉的水面上滴一滴溶液，酒精溶于水并挥发，油酸散开成膜。把玻璃板盖在浅盘上描出油膜的轮廓，再放到坐标纸上数方格：不足半格的舍去，多于半格的算一格，得到面积 S。改变浓度或滴数多测几组，S–V 图线是过原点的直线，斜率的倒数就是 d。',
  apparatus: [
    '油酸酒精溶液（体积分数约 0.06%）',
    '注射器或滴管、量筒（数 1 mL 的滴数）',
    '浅盘（要比油膜大得多）、清水',
    '痱子粉（也可以用石膏粉或滑石粉）',
    '玻璃板、彩笔（描油膜的轮廓）',
    '坐标纸、刻度尺',
  ],
  steps: [
    '配制油酸酒精溶液，例如把 6 mL 油酸配成 10⁴ mL 溶液，η = 0.06%。',
    '用注射器把溶液一滴一滴滴入量筒，记下 1 mL 的滴数 N，算出一滴溶液的体积。',
    '在浅盘里倒入约 2 cm 深的水，水面平静后均匀地撒上薄薄一层痱子粉（太多会妨碍油膜散开）。',
    '在水面中央滴一滴溶液，等油膜的形状稳定。',
    '把玻璃板盖在浅盘上，用彩笔描出油膜的轮廓。',
    '把玻璃板放在坐标纸上，数出轮廓内的方格数（不足半格舍去，多于半格算一格），算出面积 S。',
    '计算一滴溶液中纯油酸的体积 V 和分子直径 d = V/S。',
    '改变浓度或滴数重复测量，作 S–V 图线，由斜率求 d。',
  ],
  errors: [
    '油膜没有完全散开（溶液太浓、一滴中的油酸太多或痱子粉撒得太厚），测得的 S 偏小，算出的 d 偏大。',
    '数方格时不足半格舍去、多于半格算一格，方格越大、轮廓越不规则，面积的误差越大。',
    '一滴的体积由 1 mL 的滴数算出，滴数和溶液浓度的误差是整批数据共有的系统误差，会按比例带进 V。',
    '把一滴溶液的体积当成纯油酸的体积（忘了乘 η），d 会大得多；浅盘太小，油膜碰到盘边，也会使 d 偏大。',
  ],
  columns: [
    { key: 'eta', label: '体积分数 η', unit: '%', decimals: 2 },
    { key: 'drops', label: '每毫升滴数 N', unit: '滴/mL' },
    { key: 'V', label: '纯油酸体积 V', unit: '10⁻¹² m³', decimals: 2 },
    { key: 'N', label: '方格数', unit: '格' },
    { key: 'S', label: '油膜面积 S', unit: 'cm²', decimals: 1 },
    { key: 'd', label: '分子直径 d', unit: '10⁻¹⁰ m', decimals: 2 },
  ],
  graph: {
    x: 'V',
    y: 'S',
    fit: 'linear',
    title: 'S–V 图线',
    note: '理论上过原点（S = V/d），斜率 k = S/V = 1/d ⇒ d = 10⁻⁸/k（V 用 10⁻¹² m³、S 用 cm² 时）',
  },
  params: PARAMS,
  measure,
  conclude,
  picture,
  hasOwnClock: true,
});
