import { forcedLine, mixed } from '../../../doubtful-line';
import { differ, fitLinear, meanOf, pointsOf } from '../../../fits';
import { fixed, rounded } from '../../../numbers';
import { G } from '../../constants';
import type { Concluded } from '../../lesson';
import { settingText, type Taken } from '../../taken';
import { seriesOf } from '../series';
import { acceleration, ID, model, PARAMS, type Row, SERIES, type Setup, TOO_FAR } from './model';
import { picture } from './picture';

/** What the mean deviation between mgh and ½mv² (%) says about the law. */
function judgement(deviation: number, p: Setup): string {
  if (deviation > TOO_FAR)
    return '，势能的减少量明显大于动能的增加量：阻力做的负功不能忽略，这条纸带不能用来验证机械能守恒。请换用质量较大的重物，并减小纸带受到的阻力。';
  const isResisted = deviation > 0 && acceleration(p) < G;
  const cause = isResisted ? '势能的减少量略大于动能的增加量，符合阻力带来的系统误差' : '偏差来自读数误差';
  return `（${cause}），在误差允许范围内机械能守恒。`;
}

function conclude(rows: readonly Taken<Row, Setup>[], p: Setup): Concluded {
  const unit = 'm/s²';
  const warning = mixed('不同条件下打出的纸带', 'v²–h 图线', '用同一条纸带重新测量');
  const deviation = meanOf(rows, 'dev');
  const line = fitLinear(pointsOf(rows, 'h', 'v2'));
  if (!line) {
    const text = `这一点的 mgh 与 ½mv² 相对偏差 ${fixed(deviation, 2)}%。至少要有两个不同的计时点才能作 v²–h 图线，请继续测量。`;
    return { unit, value: null, text };
  }
  if (line.b <= 0) return { unit, value: null, text: warning, mixture: warning };
  const a = line.b / 2;
  const value = rounded(a, 3);
  const slope = `斜率 k = ${fixed(line.b, 3)} m/s² = 2a`;
  // without resistance every weight falls alike
  if (differ(rows, 'a')) {
    const text = forcedLine(rows, `${slope}，算得 a = ${fixed(a, 3)} m/s²`, warning);
    return { unit, value, text, mixture: warning };
  }
  const text = `取 ${rows.length} 个计时点（T = 0.02 s，m = ${settingText(rows, 'm', 2)} kg）：v²–h 图线是一条过原点的直线（r² = ${fixed(line.r2, 4)}），${slope}，得下落加速度 a = ${fixed(a, 3)} m/s²，与当地 g = 9.80 m/s² 相差 ${fixed((Math.abs(a - G) / G) * 100, 2)}%；各点 mgh 与 ½mv² 的平均相对偏差 ${fixed(deviation, 2)}%${judgement(deviation, p)}`;
  return { unit, value, text };
}

export const MECH_ENERGY = seriesOf({
  id: ID,
  name: '验证机械能守恒定律',
  aim: '利用自由下落的重物打出的纸带，比较重力势能的减少量 mgh 与动能的增加量 ½mv²，验证机械能守恒定律。',
  principle:
    '只有重力做功时机械能守恒：mgh = ½mv²。等式两边都有 m，不必测量质量，只要验证 gh = ½v²，或者 v²–h 图线的斜率为 2g。打点计时器每隔 0.02 s 打一个点，用毫米刻度尺量出各点到起点的距离 h。某点的瞬时速度等于它前后两点间的平均速度（匀变速直线运动中，平均速度等于中间时刻的瞬时速度）：vₙ = (hₙ₊₁ − hₙ₋₁)/(2T)，T = 0.02 s。以释放瞬间（v = 0）打下的第 1 点为起点，第 1、2 点的间距约为 ½gT² ≈ 2 mm。限位孔的摩擦和空气阻力使势能的减少量略大于动能的增加量。',
  apparatus: [
    '电磁打点计时器（交流 4~6 V，50 Hz）',
    '纸带',
    '复写纸片',
    '重物（带夹子）',
    '铁架台（带铁夹）',
    '低压交流电源和导线',
    '毫米刻度尺',
    '天平（测质量用，其实不需要）',
  ],
  steps: [
    '把打点计时器固定在铁架台上，使两个限位孔在同一竖直线上；穿好纸带，下端夹上重物。',
    '用手提住纸带上端，使重物靠近打点计时器；先接通电源，待打点稳定后再松开纸带。',
    '重物落地前关闭电源，取下纸带；换几条纸带重做，始终保持纸带竖直以减小摩擦。',
    '选一条点迹清晰、第 1、2 点间距接近 2 mm 的纸带（说明第 1 点是在释放瞬间打下的，速度为 0）。',
    '选取几个计时点，量出它们到起点的距离 hₙ，由 vₙ = (hₙ₊₁ − hₙ₋₁)/(2T) 算出速度，T = 0.02 s。',
    '算出各点的 mghₙ 和 ½mvₙ² 进行比较；或者作 v²–h 图线，由斜率求出加速度，与当地的 g 比较。',
    '得出结论：在误差允许范围内 mgh = ½mv²，机械能守恒；ΔE_p 略大于 ΔE_k 是阻力造成的系统误差。',
  ],
  errors: [
    '重物受空气阻力，纸带受打点计时器的阻力，所以 ΔE_p 必然略大于 ΔE_k。',
    '用毫米刻度尺量各点到起点的距离有读数误差（本模型取 σ ≈ 0.1 mm），由 v = (hₙ₊₁ − hₙ₋₁)/2T 求速度时误差会被放大。',
    '交流电源的频率不是准确的 50 Hz 时，打点周期不是准确的 0.02 s。',
    '先松开纸带后接通电源，第 1、2 点的间距会明显大于 2 mm，起点的速度不为 0。',
  ],
  columns: [
    { key: 'n', label: '计时点序号', unit: '' },
    { key: 't', label: '时间 t', unit: 's', decimals: 2 },
    { key: 'h', label: '下落高度 h', unit: 'm', decimals: 4 },
    { key: 'v', label: '瞬时速度 v', unit: 'm/s', decimals: 3 },
    { key: 'v2', label: 'v²', unit: 'm²/s²', decimals: 4 },
    { key: 'Ep', label: 'mgh', unit: 'J', decimals: 4 },
    { key: 'Ek', label: '½mv²', unit: 'J', decimals: 4 },
    { key: 'dev', label: '相对偏差', unit: '%', decimals: 2 },
  ],
  graph: {
    x: 'h',
    y: 'v2',
    fit: 'linear',
    title: 'v²–h 图线',
    note: '斜率 = 2a ≈ 2g；mgh = ½mv² 即 v² = 2gh',
  },
  params: PARAMS,
  series: SERIES,
  moves: true,
  model,
  conclude,
  picture,
});
