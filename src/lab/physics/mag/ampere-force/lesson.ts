import { alike, forcedLine, mixed } from '../../../doubtful-line';
import { fixed, significant } from '../../../numbers';
import { G } from '../../constants';
import { type Concluded, experimentOf } from '../../lesson';
import { type Taken, varied } from '../../taken';
import { proportionOf } from '../proportion';
import { measure, PARAMS, type Row, type Setup } from './model';
import { lengthAt, picture } from './picture';

function conclude(rows: readonly Taken<Row, Setup>[], { B: set }: Setup): Concluded {
  const none: Pick<Row, 'F' | 'Fx'> = { F: 0, Fx: 0 };
  const strongest = rows.reduce((one, other) => (other.F > one.F ? other : one), none);
  const parallel = rows.filter(({ F, theta }) => F === 0 && theta === 0).length;
  const weak = rows.filter(({ F, theta }) => F === 0 && theta !== 0).length;
  const seen = [
    `最大安培力 ${fixed(strongest.F, 3)} mN（${strongest.Fx || '—'}），相当于天平示数变化 ${fixed(strongest.F / G, 2)} g。`,
    parallel ? `其中有 ${parallel} 组 F = 0（导线与磁感线平行，θ = 0°，此时导线不受安培力）。` : '',
    weak ? `其中有 ${weak} 组的力太小，天平分辨不出来。` : '',
  ].join('');
  const line = proportionOf(rows, 'IL', 'F');
  if (!line) return { value: null, text: `${seen}还作不出图线：改变电流、导线长度或夹角再测几组。` };
  const B = line.b / 1000;
  const result = { value: significant(B, 4), unit: 'T' };
  const found = `斜率 = ${fixed(line.b, 2)} mN/(A·m)，换算成磁感应强度 B = ${fixed(B, 4)} T`;
  if (varied(rows, 'B')) {
    const mixture = mixed('不同磁场的数据', 'F–ILsinθ 图线', '在同一磁场中重新测量');
    return { ...result, text: seen + forcedLine(rows, found, mixture), mixture };
  }
  const text = [
    `共记录 ${line.count} 组数据：安培力 F 与 I·L·sinθ 成正比，图线是一条过原点的直线，${found}（1 T = 1000 mN/(A·m)）；与标称值 ${fixed(set, 3)} T 相差 ${fixed((Math.abs(B - set) / set) * 100, 2)}%，r² = ${fixed(line.r2, 4)}。`,
    seen,
    '结论：F = B·I·L·sinθ，F 随 I、L、B 增大而增大，方向由左手定则判断。',
    alike(rows, 'IL', '电流、导线长度或夹角'),
  ].join('');
  return { ...result, text };
}

export const AMPERE_FORCE = experimentOf('磁场与电磁感应', {
  id: 'ampere-force',
  name: '探究影响通电导线受力的因素',
  aim: '用电子天平测量通电导线在磁场中受到的安培力，依次改变电流、导线长度和夹角，找出安培力大小的规律，验证 F = BILsinθ，并用左手定则判断方向。',
  principle:
    '通电导线与磁场方向垂直时，安培力 F = BIL；夹角为 θ 时，F = BILsinθ；平行时（θ = 0° 或 180°）不受力。方向由左手定则判断：磁感线从掌心进入，四指指向电流方向，拇指所指就是受力方向。磁铁放在电子天平上，导线固定在支架上。导线受到向上的安培力，磁铁就受到等大、向下的反作用力，天平示数增大 Δm，F = Δm·g，g 取 9.80 m/s²。研究时控制变量：保持 B、L、θ 不变，只改变 I，得 F ∝ I；保持 B、I、θ 不变，只改变 L，得 F ∝ L。',
  apparatus: [
    '蹄形磁铁（两极间的磁场近似匀强，约 0.35 T，方向可调）',
    '固定在支架上的直导线（磁场中的长度 2～12 cm）',
    '电子天平（0.01 g）',
    '直流电源、滑动变阻器、电流表（0～3 A）、开关和导线',
    '刻度尺（量磁场中导线的长度）、量角器',
  ],
  steps: [
    '用控制变量法设计记录表格：依次研究 F 与 I、L、θ 的关系，以只改变 I 的八组数据为主。',
    '把磁铁放在电子天平上，导线穿过两极之间，不与磁铁接触；开关断开时把天平清零，扣除磁铁的重力。',
    '闭合开关，用滑动变阻器改变电流，记录电流和天平示数的变化 Δm，计算 F = Δm·g。',
    '保持电流不变，改变磁场中导线的长度，再测。',
    '保持电流和长度不变，改变导线与磁场的夹角，再测；夹角为 0 时示数不变。',
    '使电流反向，再测。每次都用左手定则判断导线受力的方向，与天平对照：受力向上，示数增大；受力向下，示数减小。',
    '以 ILsinθ 为横轴、F 为纵轴作图，斜率就是磁感应强度 B，与标称值比较。',
  ],
  errors: [
    '磁场中导线的长度用刻度尺测量，两端各有约 0.5 mm 的读数误差：长度越短，相对误差越大，可达 ±3%。',
    '两极间的磁场不完全均匀，边缘较弱：导线偏离中央，B 约有 ±1.5% 的变化。',
    '天平能读到 0.01 g，但气流和振动使示数跳动：力小于约 1.5 mN（相当于 0.15 g）时分辨不出来，记作 0。',
    '导线发热，电阻和电流会变化，电流表约有 ±1% 的误差；引线受到的力也会混入天平的示数。',
  ],
  columns: [
    { key: 'trial', label: '第 n 次', unit: '', isCount: true },
    { key: 'dir', label: '电流方向', unit: '' },
    { key: 'I', label: '电流 I', unit: 'A', decimals: 2 },
    { key: 'L', label: '长度 L', unit: 'm', decimals: 2 },
    { key: 'theta', label: '夹角 θ', unit: '°' },
    { key: 'B', label: '磁感应强度 B', unit: 'T', decimals: 2 },
    { key: 'IL', label: 'I·L·sinθ', unit: 'A·m', decimals: 4 },
    { key: 'F', label: '安培力 F', unit: 'mN', decimals: 1 },
    { key: 'dm', label: '天平示数变化 Δm', unit: 'g', decimals: 2 },
    { key: 'Fx', label: '受力方向', unit: '', labels: { 0: '—' } },
  ],
  graph: {
    x: 'IL',
    y: 'F',
    fit: 'linear',
    title: '安培力 F 与 I·L·sinθ 的关系',
    note: '过原点直线的斜率 = 磁感应强度 B（F = B·I·L·sinθ）；θ = 0° 时 F = 0',
  },
  params: PARAMS,
  measure,
  conclude,
  picture,
  offer: { name: '_hintL', at: lengthAt },
});
