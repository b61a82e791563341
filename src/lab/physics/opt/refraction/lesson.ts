import { alike, forcedLine, mixed } from '../../../doubtful-line';
import { meanOf, pointsOf, slopeOf, spreadOf } from '../../../fits';
import { SETTINGS } from '../../../hidden';
import { fixed } from '../../../numbers';
import { type Concluded, experimentOf } from '../../lesson';
import { type Taken, varied } from '../../taken';
import { isCoarse, measure, PARAMS, type Row, type Setup } from './model';
import { picture } from './picture';

function conclude(rows: readonly Taken<Row, Setup>[], { nTrue }: Setup): Concluded {
  const slope = slopeOf(pointsOf(rows, 'sinr', 'sini'));
  const measured = rows.filter(({ n }) => n !== null).length;
  const mean = measured ? meanOf(rows, 'n') : slope;
  const result = { value: mean, unit: '' };
  if (varied(rows, 'nTrue')) {
    const mixture = mixed('不同玻璃砖的数据', 'sinθ1–sinθ2 图线', '用同一块玻璃砖重新测量');
    const found = `斜率 ${fixed(slope, 2)}，各次 n 的平均值 ${fixed(mean, 2)}`;
    return { ...result, text: forcedLine(rows, found, mixture), mixture };
  }
  const off = `与玻璃砖实际值 n0 = ${fixed(nTrue, 2)} 相差 ${fixed((Math.abs(mean - nTrue) / nTrue) * 100, 1)}%`;
  const coarse = rows.some(row => isCoarse(row[SETTINGS]))
    ? '注意：有的折射角太小，量不准。请增大入射角、针距或玻璃砖的宽度再测。'
    : '';
  const text =
    rows.length < 2
      ? `由 n = sinθ1/sinθ2 得 n = ${fixed(mean, 2)}，${off}。改变入射角再测几次，才能作 sinθ1–sinθ2 图线。${coarse}`
      : `由 sinθ1–sinθ2 图线的斜率得玻璃的折射率 n = ${fixed(slope, 2)}（${measured} 次测量的平均值 n̄ = ${fixed(mean, 2)}，标准差 ${fixed(spreadOf(rows, 'n'), 3)}），${off}。数据点在图线附近的分散主要来自量角器读数与大头针作图误差。${coarse || alike(rows, 'sini', '入射角')}`;
  return { ...result, text };
}

export const REFRACTION = experimentOf('光学', {
  id: 'refraction',
  name: '测量玻璃的折射率',
  aim: '用插针法找出光通过玻璃砖的光路，测出入射角 θ1 和折射角 θ2，由 n = sinθ1/sinθ2 求玻璃的折射率，并分析误差的来源。',
  principle:
    '光从空气斜射入玻璃时遵守折射定律，玻璃的折射率 n = sinθ1/sinθ2。在玻璃砖一侧插 P1、P2 确定入射光线；在另一侧透过玻璃砖观察，插 P3 挡住 P1、P2 的像，再插 P4 挡住 P3 和 P1、P2 的像，四枚针看起来在一条直线上，P3P4 就是出射光线。移去玻璃砖，P3P4 的延长线与下界面 bb′ 交于 E，入射点 O 与 E 的连线就是折射光线，用量角器量出它与法线的夹角 θ2。改变入射角多次测量，以 sinθ2 为横轴、sinθ1 为纵轴作图，图线是过原点的直线，斜率就是 n。玻璃砖的两个界面平行时，出射光线与入射光线平行，只向侧面移动 Δ = t·sin(θ1−θ2)/cosθ2，t 是玻璃砖的宽度。本实验的入射角由同学自己画定，看作准确值，误差都计入 θ2。',
  apparatus: [
    '两面平行的长方形玻璃砖（宽度可选，宽一些更好）',
    '白纸或坐标纸、木板、图钉',
    '大头针四枚（要直，间距要大）',
    '量角器、三角板或刻度尺、削尖的铅笔',
    '橡皮泥或胶带（固定玻璃砖）',
  ],
  steps: [
    '把白纸固定在木板上，画直线 aa′ 作为上界面，在上面取一点 O，过 O 画法线 NN′ 和入射光线 AO，使入射角为 θ1。',
    '把玻璃砖的一边对齐 aa′ 放好，画出另一边 bb′。',
    '在 AO 上竖直插两枚大头针 P1、P2，间距要大一些。',
    '在另一侧透过玻璃砖观察，依次插 P3、P4，使四枚针看起来在一条直线上。',
    '移去玻璃砖和大头针，过 P3、P4 的针孔画直线，与 bb′ 交于 E，连接 OE。',
    '用量角器从法线起量出 θ1 和 θ2，计算 n = sinθ1/sinθ2。',
    '在 15° 到 75° 之间改变入射角，重复第 3 到 6 步，至少测五次，填入表格。',
    '以 sinθ2 为横轴、sinθ1 为纵轴作图，得到过原点的直线，它的斜率就是 n；也可以取各次 n 的平均值。',
  ],
  errors: [
    '用量角器量折射角约有 ±0.3° 的读数误差；量角器的底边没有对准法线，又会带来约 ±0.2° 的偏差。',
    '插针和画线的位置有误差：P1P2、P3P4 的间距越大、玻璃砖越宽，它引起的相对误差越小。',
    '画出的界面 aa′、bb′ 与玻璃砖的边不重合：两线的间距比玻璃砖宽，测得的 n 偏小；比玻璃砖窄，测得的 n 偏大。',
    '玻璃砖太窄时侧移量很小，O、E 两点靠得近，延长 P3P4 找 E 点的作图误差会被放大。',
  ],
  columns: [
    { key: 'theta1', label: '入射角 θ1', unit: '°' },
    { key: 'theta2', label: '折射角 θ2', unit: '°', decimals: 1 },
    { key: 'sini', label: 'sinθ1', unit: '', decimals: 3 },
    { key: 'sinr', label: 'sinθ2', unit: '', decimals: 3 },
    { key: 'n', label: '折射率 n', unit: '', decimals: 2 },
    { key: 'disp', label: '侧移量 Δ', unit: 'mm', decimals: 1 },
  ],
  graph: {
    x: 'sinr',
    y: 'sini',
    fit: 'linear',
    title: 'sinθ1–sinθ2 图线',
    note: '理论上过原点（θ1 = 0 时 θ2 = 0），斜率 k = n；每改变一次入射角测一次，取 5 个以上不同入射角',
  },
  params: PARAMS,
  measure,
  conclude,
  picture,
  hasOwnClock: true,
});
