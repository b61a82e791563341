import { fitOrigin, pointsOf } from '../../../fits';
import { fixed, rounded } from '../../../numbers';
import { type Concluded, experimentOf, type Taken, varied } from '../../lesson';
import { follow, goOn } from './magnet';
import { measure, PARAMS, type Row, type Setup } from './model';
import { picture } from './picture';

const LAW = '感应电流的磁场总是阻碍磁通量的变化：磁通量增加时与原磁场方向相反，减少时方向相同（楞次定律）。';

function conclude(rows: readonly Taken<Row, Setup>[], { R }: Setup): Concluded {
  const seenToMove = rows.filter(({ needle }) => needle !== 0);
  const cases = [...new Set(seenToMove.map(({ dirPole, actC, sense }) => `${dirPole}${actC}：指针${sense}`))];
  const seen = [
    `${cases.join('；') || '指针没有看得出的偏转'}。`,
    cases.length < 4 ? '把两种磁极的插入和拔出都做一遍，才能归纳出规律。' : LAW,
    `最大感应电流 ${fixed(Math.max(...rows.map(({ absI }) => absI)), 4)} mA。`,
  ].join('');
  const none = (text: string) => ({ value: null, text: seen + text, noLine: true });
  if (varied(rows, 'R')) return none('表中有不同电阻的数据，不计算斜率。');
  const line = fitOrigin(pointsOf(rows, 'absRate', 'absI'));
  if (!line || !varied(rows, 'N', 'v')) return none('改变速度或匝数再测几组，才能看出电流大小的规律。');
  return {
    value: rounded(line.b, 4),
    unit: 'mA/(mWb/s)',
    text: `${seen}感应电流大小 |I| 与磁通量变化率大小 |ΔΦ/Δt| 成正比，图线是一条过原点的直线，斜率 = ${fixed(line.b, 4)} mA/(mWb/s)（理论值 1/R = ${fixed(1 / R, 4)} mA/(mWb/s)，R = ${fixed(R, 0)} Ω），r² = ${fixed(line.r2, 4)}。`,
  };
}

export const LENZ_LAW = experimentOf('磁场与电磁感应', {
  id: 'lenz-law',
  name: '探究影响感应电流方向的因素',
  aim: '把条形磁铁插入、拔出螺线管，观察电流计指针的偏转方向，找出感应电流的方向与磁场方向、磁通量变化的关系，归纳楞次定律。',
  principle:
    '穿过闭合回路的磁通量发生变化，回路中就产生感应电流。感应电流的磁场总要阻碍引起感应电流的磁通量的变化：磁通量增加时，感应电流的磁场与原磁场方向相反；磁通量减少时，方向相同。感应电动势 ε = NΔΦ/Δt，磁铁运动得越快、线圈匝数越多，电动势越大；I = ε/R，R 是回路的总电阻。表中的磁通量变化率是 N 匝的总和 NΔΦ/Δt，以向上为正。',
  apparatus: [
    '条形磁铁（标有 N、S 极）',
    '螺线管（50～400 匝，绕向清楚）',
    '灵敏电流计（零刻度在中央）',
    '干电池、开关、滑动变阻器、导线（判断指针偏转方向与电流方向的关系）',
  ],
  steps: [
    '用干电池、滑动变阻器与电流计短暂接触，查明电流从哪个接线柱流入时指针向哪边偏。',
    '看清螺线管的绕向，画出草图。',
    'N 极朝下插入螺线管，记录原磁场方向、磁通量的变化和指针偏转方向。',
    '等指针回到零刻度，再把磁铁拔出，同样记录。',
    '改为 S 极朝下，重复上面两步。',
    '由指针偏转方向得出感应电流的方向，用安培定则判断感应电流的磁场方向。',
    '改变速度或匝数，比较指针偏转的大小。',
  ],
  errors: [
    '每次插入时磁铁的位置和倾斜程度不同，磁通量的变化快慢有差别。',
    '手的速度不均匀，指针的最大偏转对应的是最快的一瞬间。',
    '电流太小时指针看不出偏转，要用匝数多的线圈或动得快一些。',
    '没有等指针回到零刻度就做下一次，会看错偏转方向。',
  ],
  columns: [
    { key: 'dirPole', label: '磁极', unit: '' },
    { key: 'actC', label: '动作', unit: '' },
    { key: 'v', label: '速度 v', unit: 'm/s', decimals: 1 },
    { key: 'fluxRate', label: '磁通量变化率', unit: 'mWb/s', decimals: 3 },
    { key: 'absRate', label: '|磁通量变化率|', unit: 'mWb/s', decimals: 3 },
    { key: 'emf', label: '感应电动势 ε', unit: 'mV', decimals: 3 },
    { key: 'I', label: '感应电流 I', unit: 'mA', decimals: 4 },
    { key: 'absI', label: '|感应电流|', unit: 'mA', decimals: 4 },
    { key: 'needle', label: '指针偏转', unit: '格', decimals: 1 },
    { key: 'sense', label: '指针方向', unit: '' },
  ],
  graph: {
    x: 'absRate',
    y: 'absI',
    fit: 'origin',
    title: '感应电流大小 |I| 与磁通量变化率大小 |ΔΦ/Δt| 的关系',
    note: '回路电阻不变时是过原点的直线，斜率等于 1/R；插入与拔出落在同一条线上，方向的不同看表中的符号',
  },
  params: PARAMS,
  measure,
  conclude,
  picture,
  step: goOn,
  drag: follow,
});
