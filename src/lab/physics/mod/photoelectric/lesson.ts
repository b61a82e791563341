import { differ, fitLinear, pointsOf } from '../../../fits';
import { fixed, powerText } from '../../../numbers';
import { type Concluded, experimentOf, none } from '../../lesson';
import { AGREES, E, H, measure, PARAMS, type Row } from './model';
import { picture } from './picture';

function conclude(rows: readonly Row[]): Concluded {
  if (differ(rows, 'W'))
    return none('表中有不同阴极材料的数据，它们不在同一条 U_c–ν 图线上。请清空数据，每种材料分别测量。');
  const points = pointsOf(rows, 'nu', 'Uc');
  const frequencies = new Set(points.map(({ x }) => x)).size;
  const line = fitLinear(points);
  const dark = rows.some(({ Uc }) => Uc === null) ? '频率低于截止频率时，不发生光电效应。' : '';
  if (frequencies < 3 || !line)
    return none(
      `${dark}要取至少 3 种能发生光电效应的频率，才能作 U_c–ν 图线求 h，现在有 ${frequencies} 种。可以换用频率更高的光，或逸出功更小的材料。`,
    );
  const h = line.b * E;
  const deviation = (Math.abs(h - H) / H) * 100;
  return {
    value: Number(h.toPrecision(4)),
    unit: 'J·s',
    text: [
      `作 U_c–ν 图得直线，斜率 k = ${powerText(line.b, 2)} V·s，线性相关系数 r² = ${fixed(line.r2, 4)}（共 ${points.length} 个有效点）。`,
      `由 k = h/e 得普朗克常量 h = e·k = ${powerText(h, 2)} J·s，与公认值 ${powerText(H, 3)} J·s 相比相对偏差 ${fixed(deviation, 2)}%，${deviation <= AGREES ? '与公认值相符' : '与公认值偏差偏大'}；`,
      `图线在横轴上的截距即该材料的截止频率 ν_c = ${powerText(-line.a / line.b, 2)} Hz，纵轴截距的绝对值乘 e 即逸出功 W₀。${dark}`,
      '结论：遏止电压 U_c 只随入射光频率线性增大、与光强无关。',
    ].join(''),
  };
}

export const PHOTOELECTRIC = experimentOf('近代物理', {
  id: 'photoelectric',
  name: '探究光电效应的规律',
  aim: '用不同频率的单色光照射光电管，测量遏止电压 U_c，作 U_c–ν 图线求普朗克常量 h，并验证遏止电压与光强无关。',
  principle:
    '爱因斯坦光电效应方程 E_k = hν − W₀。加反向电压，使动能最大的光电子恰好不能到达阳极，有 eU_c = E_k，所以 U_c = (h/e)ν − W₀/e：U_c–ν 图线是直线，斜率为 h/e，横轴截距是截止频率 ν_c = W₀/h。频率低于 ν_c 时，光再强也不发生光电效应。频率不变时，光越强，单位时间逸出的光电子越多，饱和电流越大，而遏止电压不变。',
  apparatus: [
    '光电管（石英窗，阴极材料可换）',
    '汞灯、重氢灯（氘灯）和滤光片（得到单色光）',
    '微安表',
    '电压表',
    '滑动变阻器（接成分压电路，电压可以反向）',
    '电源、开关和导线',
  ],
  steps: [
    '按电路图连接，滑动变阻器接成分压电路，使光电管两端的电压能从反向连续变到正向。',
    '选一种阴极材料和一种单色光，遮住光源，检查微安表的零点。',
    '加正向电压，逐渐增大，直到电流不再增大，记录饱和电流。',
    '减弱光强重做：饱和电流变小，遏止电压不变。',
    '加反向电压，逐渐增大，直到电流刚好为零，记录遏止电压 U_c。',
    '换用其他频率的光，测量遏止电压，至少测三种能发生光电效应的频率。',
    '作 U_c–ν 图线，由斜率求出 h = ek。',
    '换一种阴极材料重做：斜率相同，截距不同。',
  ],
  errors: [
    '光电管有暗电流和反向电流，电流为零的位置不容易判断准，遏止电压有偏差。',
    '电压表和微安表的读数误差：遏止电压相差 0.01 V，对 h 的影响约 1%。',
    '滤光片透过的不是严格的单色光，混入频率较高的光，遏止电压偏大。',
    '金属表面氧化或有污物，逸出功改变，图线平移，但斜率不变。',
    '把不同阴极材料的数据画在同一条图线上：截距不同，斜率就没有意义。',
  ],
  columns: [
    { key: 'lambda', label: '波长 λ', unit: 'nm', decimals: 1 },
    { key: 'nu', label: '频率 ν', unit: 'Hz' },
    { key: 'eps', label: '光子能量 hν', unit: 'eV', decimals: 3 },
    { key: 'Ek', label: '最大初动能 E_k', unit: 'eV', decimals: 3 },
    { key: 'Uc', label: '遏止电压 U_c', unit: 'V', decimals: 3 },
    { key: 'I', label: '光电流 I', unit: 'μA', decimals: 2 },
    { key: 'U', label: '管压 U', unit: 'V', decimals: 2 },
    { key: 'Isat', label: '饱和电流', unit: 'μA', decimals: 2 },
    { key: 'W', label: '逸出功 W₀', unit: 'eV', decimals: 2 },
    { key: 'nuc', label: '截止频率 ν_c', unit: 'Hz' },
  ],
  graph: {
    x: 'nu',
    y: 'Uc',
    fit: 'linear',
    title: 'U_c–ν 图线（由斜率 k = h/e 求普朗克常量）',
    xLabel: '频率 ν / Hz',
    yLabel: '遏止电压 U_c / V',
    note: '斜率 k = h/e，h = ek；横轴截距是截止频率 ν_c = W₀/h。不发生光电效应的频率没有遏止电压，不在图上。',
  },
  params: PARAMS,
  measure,
  conclude,
  picture,
});
