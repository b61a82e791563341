import { forcedLine, mixed } from '../../../doubtful-line';
import { differ, fitLinear, pointsOf } from '../../../fits';
import { fixed, powerText } from '../../../numbers';
import { type Concluded, experimentOf } from '../../lesson';
import { AGREES, E, H, measure, PARAMS, type Row } from './model';
import { picture } from './picture';

/** How many rows each work function has, in the order in which they came. */
const tallyOf = (rows: readonly Row[]): [W: number, count: number][] =>
  [...new Set(rows.map(({ W }) => W))].map(W => [W, rows.filter(row => row.W === W).length]);

function conclude(rows: readonly Row[]): Concluded {
  const unit = 'J·s';
  const emitting = rows.filter(({ Uc }) => Number(Uc) > 0);
  const points = pointsOf(emitting, 'nu', 'Uc');
  const line = points.length < 3 ? null : fitLinear(points);
  const hasMetals = differ(emitting, 'W');
  if (!line || line.b <= 0) {
    const need =
      '数据不足：需要在同一材料下至少取 3 个「能发生光电效应」的频率点（U_c > 0），才能作 U_c–ν 图并由斜率求普朗克常量 h。';
    const state = `当前有效点 ${points.length} 个（共记录 ${rows.length} 次）。可提高入射光频率或改用逸出功更小的材料。`;
    const cure = hasMetals
      ? '这些点来自不同的阴极材料：请用同一种材料再测。'
      : '这些点的频率相同：请换不同波长的光再测。';
    // callers get 0; the card has a dash, and first what is missing
    return { value: 0, unit, text: need + state + (points.length < 3 ? '' : cure), mixture: need };
  }
  const h = line.b * E;
  const result = { value: Number(h.toPrecision(4)), unit };
  const slope = `斜率 k = ${powerText(line.b, 2)} V·s`;
  const tally = `本次数据：${tallyOf(rows)
    .map(([W, count]) => `${W} eV 组${count} 次`)
    .join('、')}。`;
  if (hasMetals) {
    const mixture = mixed('不同阴极材料的数据', 'U_c–ν 图线', '每种材料分别测量');
    const found = `${slope}，算得 h = ${powerText(h, 2)} J·s`;
    return { ...result, text: tally + forcedLine(emitting, found, mixture), mixture };
  }
  const deviation = (Math.abs(h - H) / H) * 100;
  const text = [
    `作 U_c–ν 图得直线，${slope}，线性相关系数 r² = ${fixed(line.r2, 4)}（共 ${points.length} 个有效点）。`,
    `由 k = h/e 得普朗克常量 h = e·k = ${powerText(h, 2)} J·s，与公认值 ${powerText(H, 3)} J·s 相比相对偏差 ${fixed(deviation, 2)}%，${deviation <= AGREES ? '与公认值相符' : '与公认值偏差偏大'}；`,
    '图线在横轴上的截距即该材料的截止频率 ν_c，纵轴截距的绝对值乘 e 即逸出功 W₀。',
    tally,
    '结论：遏止电压 U_c 只随入射光频率线性增大、与光强无关，光电子最大初动能 E_k = hν − W₀ 量子化了光的能量。',
  ].join('');
  return { ...result, text };
}

export const PHOTOELECTRIC = experimentOf('近代物理', {
  id: 'photoelectric',
  name: '探究光电效应的规律',
  aim: '用不同频率的单色光照射光电管，测量遏止电压 U_c，作 U_c–ν 图线求普朗克常量 h，并验证遏止电压与光强无关。',
  principle:
    '爱因斯坦光电效应方程 E_k = hν − W₀。加反向电压，使动能最大的光电子恰好不能到达阳极，有 eU_c = E_k，所以 U_c = (h/e)ν − W₀/e：U_c–ν 图线是直线，斜率 k = h/e，由此得 h = ek；横轴截距是截止频率 ν_c = W₀/h。频率低于 ν_c 时，光再强也不发生光电效应。频率不变时，光越强，单位时间逸出的光电子越多，饱和电流越大，而遏止电压不变。截止频率的存在、遏止电压与光强无关，都不能用光的波动理论解释，要用光子来解释。',
  apparatus: [
    '光电管（真空管，石英窗能透过紫外光；阴极 K 镀有待测金属：钠、锌或铂）',
    '汞灯、钠灯、白炽灯和滤光片或单色仪（得到 750、589.3、435.8、400 nm 的可见光和 253.7 nm 的紫外光）',
    '重氢灯（氘灯，得到 220、200、180、160、150 nm 的紫外光）',
    '微安表（分辨力约 0.01 μA）',
    '直流电压表（接在光电管两端，分辨力约 0.01 V）',
    '滑动变阻器（接成分压电路，−4 V 到 +4 V 连续可调）',
    '直流电源、开关和导线',
  ],
  steps: [
    '按电路图连接：微安表与光电管串联，电压表接在光电管两端，滑动变阻器接成分压电路，使电压能从反向连续变到正向。',
    '选一种阴极材料（如钠）和一种可见光（如 435.8 nm），遮住光源，检查微安表的零点，记下暗电流（本底电流）。',
    '让光照射阴极，加正向电压，逐渐增大到 1.5 V 以上，直到电流不再增大，记录饱和电流。',
    '把光强减半重做：饱和电流约减小一半，但下一步测得的遏止电压不变。',
    '加反向电压，从 0 V 慢慢增大，直到电流刚好为零（有暗电流时，取电流不再减小的转折点），这时电压表读数的大小就是遏止电压 U_c。',
    '换用其他波长的光，重新调零，测量 U_c，由 ν = c/λ 算出频率。每种波长测 3～5 次取平均值，至少测三种能发生光电效应的频率。',
    '用同一种材料的数据作 U_c–ν 图线，由最小二乘法（或直线上相距较远的两点）求斜率 k，算出 h = ek；再由横轴截距 ν_c 求逸出功 W₀ = hν_c。',
    '换用锌、铂阴极重做，进行比较：斜率都是 h/e，截距不同。',
  ],
  errors: (_p, rows) => [
    '反向电流与暗电流：光电管加反向电压时仍有微小的本底电流（本实验台约 0.008 μA），电流为零的位置判断偏早，遏止电压系统性偏低；可用补偿法，或取正、反向电流相等的点来减小。',
    '电压表的读数误差（分辨力约 0.01 V）：U_c 附近电流很小、变化缓慢，不容易读准；相差 0.01 V，经斜率 k = h/e 对 h 的影响约 1%，应多测几次取平均值。',
    '频率由 ν = c/λ 换算，波长约有 ±0.5 nm 的不确定度（滤光片的带宽更大），在 250 nm 处使频率相差约 0.2%，直接影响斜率。',
    '滤光片透过的不是严格的单色光，混入波长较短的光，遏止电压偏大；紫外光要用石英窗，普通玻璃会吸收它，使光电流减小。',
    '逸出功与金属的表面状态有关：氧化、有污物或晶面不同时 W₀ 约改变 0.1 eV，图线平移，截距改变。',
    ...(tallyOf(rows).length > 1
      ? [
          '不同阴极材料的数据若画在同一张 U_c–ν 图上，截距不同，拟合的直线会偏斜、r² 变小：应每种材料分别作图。',
        ]
      : []),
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
    note: '斜率 k = h/e ⇒ h = e·k；横轴截距为截止频率 ν_c = W₀/h，纵轴截距的绝对值为 W₀/e。注意：只有 U_c > 0（该频率能发生光电效应）的点才落在拟合直线上。',
  },
  params: PARAMS,
  measure,
  conclude,
  picture,
});
