import { forcedLine, mixed } from '../../../doubtful-line';
import { differ, fitLinear, meanOf, pointsOf } from '../../../fits';
import { deviation, fixed, powerText } from '../../../numbers';
import { type Concluded, experimentOf } from '../../lesson';
import { type Taken, varied } from '../../taken';
import { AMMETER, VOLTMETER } from '../instruments';
import { circuitOf, FEW_OHMS, measure, PARAMS, READABLE, type Row, type Setup, sectionOf } from './model';
import { picture } from './picture';

/** Why the line misses the origin: nothing at the terminals has a resistance below zero. */
function originOf(intercept: number, inside: boolean): string {
  if (intercept < 0) return '来自读数误差与金属丝的发热。';
  const meter = inside ? `电流表内接时还含电流表内阻 ${fixed(AMMETER.resistance, 2)} Ω。` : '';
  return `来自接线柱与接触电阻。${meter}`;
}

function conclude(rows: readonly Taken<Row, Setup>[], p: Setup): Concluded {
  const unit = 'Ω·m';
  if (!rows.length) {
    const text = '还没有数据：请改变接入长度 L 记录至少 2 组（建议 6 组）数据后再作图求 ρ。';
    return { unit, value: 0, text };
  }
  const mixture = varied(rows, 'mat', 'd', 'conn')
    ? mixed('不同金属丝或不同接法的数据', 'R–L 图线', '用同一根金属丝、同一种接法重新测量')
    : '';
  const unreadable =
    meanOf(rows, 'U') < READABLE
      ? '注意：电压与电压表的最小估读位 0.01 V 相近，结果不可靠。请换用更细的金属丝，并增大电流。'
      : '';
  const mean = meanOf(rows, 'rho');
  const line = fitLinear(pointsOf(rows, 'L', 'R'));
  if (line && line.b <= 0)
    return { unit, value: null, text: `R–L 图线不是上升的，求不出 ρ。${mixture || unreadable}`, mixture };
  const d = meanOf(rows, 'd');
  const value = line ? line.b * sectionOf(d) : mean;
  if (mixture) {
    const text = line
      ? forcedLine(rows, `斜率 k = ${fixed(line.b, 3)} Ω/m，算得 ρ = ${powerText(value, 3)} Ω·m`, mixture)
      : `${rows.length} 组数据的 ρ 平均为 ${powerText(mean, 3)} Ω·m。${mixture}`;
    return { unit, value, text, mixture };
  }
  const { material, inside } = circuitOf(p);
  const offFrom = (rho: number) => deviation(((rho - material.rho) / material.rho) * 100, 1);
  const known = `${material.name} 的 20℃ 标准值 ${powerText(material.rho, 2)} Ω·m`;
  if (!line) {
    const text = `各组的接入长度 L 都是 ${fixed(rows[0].L, 3)} m（横轴没有分布），作不出 R–L 图线取斜率，改按逐点法 ρ = RS/L：${rows.length} 组平均 ρ̄ = ${powerText(mean, 3)} Ω·m；${known}，相差 ${offFrom(mean)}。请把接入长度 L 改成几个不同的值（例如 0.20~1.00 m 取 6 组以上）分别测量，才能用图线的斜率求 ρ。${unreadable}`;
    return { unit, value, text };
  }
  const text = [
    `图线法：R–L 图线斜率 k = ${fixed(line.b, 3)} Ω/m，d̄ = ${fixed(d, 3)} mm ⇒ ρ = kπd̄²/4 = ${powerText(value, 3)} Ω·m；${known}，相差 ${offFrom(value)}。`,
    differ(rows, 'R') ? ` 图线线性相关系数 r² = ${fixed(line.r2, 4)}。` : '',
    ` 图线截距 ${fixed(line.a, 3)} Ω ${originOf(line.a, inside)}`,
    ` 逐点平均法 ρ̄ = ${powerText(mean, 3)} Ω·m（相差 ${offFrom(mean)}）。`,
    unreadable,
  ].join('');
  return { unit, value, text };
}

export const RESISTIVITY = experimentOf('电学基础', {
  id: 'resistivity',
  name: '导体电阻率的测量',
  aim: '用伏安法测出金属丝的电阻，由 ρ = RS/L 求出它的电阻率，并分析电表接法和测量工具带来的系统误差。',
  principle:
    '由 R = ρL/S 和 S = πd²/4 得 ρ = RS/L = πd²U/(4LI)，单位 Ω·m。L 是两接线夹之间的长度，用毫米刻度尺测量（分度 1 mm，估读到 0.1 mm）；d 用螺旋测微器在金属丝的三个不同位置各测一次，取平均值（分度 0.01 mm，估读到 0.001 mm）；R = U/I。取六组以上不同的 L 作 R–L 图线，斜率 k = 4ρ/(πd²)，所以 ρ = kπd̄²/4。图线应过原点；接触电阻、内接时的电流表内阻这类恒定电阻计入 R，图线就有正的截距，但斜率不变。电流表外接时，R测 = R·Rv/(R + Rv) < R（电压表分流）；内接时，R测 = R + Ra > R（电流表分压）。Rv、Ra 是电压表和电流表的内阻。金属丝只有几欧，外接的相对误差约 R/Rv，比内接的 Ra/R 小得多，所以采用外接。',
  apparatus: [
    '学生电源（或 3 V 电池组）',
    '电流表（0~0.6 A，内阻约 0.1 Ω）',
    '电压表（0~3 V，内阻约 3 kΩ）',
    '滑动变阻器（0~10 Ω，2 A）',
    '待测金属丝（镍铬合金丝，长约 1 m，直径约 0.6 mm）',
    '毫米刻度尺',
    '螺旋测微器（分度 0.01 mm）',
    '两个金属接线夹',
    '开关、导线若干',
  ],
  steps: [
    '把金属丝拉直固定，两端夹上接线夹，用刻度尺测出两接线夹之间的长度 L。',
    '先检查螺旋测微器的零误差（直径 = 读数 − 零误差），再在金属丝的三个不同位置测直径，取平均值。',
    '按电流表外接法连接电路：电源、开关、滑动变阻器、电流表、金属丝串联，电压表并联在金属丝两端。',
    '闭合开关，调节滑动变阻器使电流约为 0.3 A，读出 U 和 I，随即断开开关。',
    '每次把 L 改变约 5 cm，重复测量，记录六组以上的 L、U、I。',
    '算出各组的 R = U/I，作 R–L 图线，由斜率求 ρ = kπd̄²/4，与该材料的标准值比较。',
  ],
  errors(p) {
    const { inside, wire, warming, material } = circuitOf(p);
    const { resistance: Ra } = AMMETER;
    const { resistance: Rv } = VOLTMETER;
    const isBetterOutside = wire ** 2 < Ra * Rv;
    return [
      inside
        ? `电流表内接：电流表分压被计入电压，单点算出的 R 偏大 Ra/R ≈ ${fixed((Ra / wire) * 100, 1)}%（${isBetterOutside ? '改为外接更好' : '这根金属丝电阻较大，内接的误差比外接小'}）；但图线法只取斜率，Ra 这类恒定附加电阻只抬高截距，不影响 ρ 的结果`
        : `电流表外接：电压表分流使电流表读数偏大，R = U/I 偏小——理论上偏小 R/Rv ≈ ${fixed((wire / Rv) * 100, 3)}%，${wire < FEW_OHMS ? '远小于内接时的 Ra/R，所以电阻丝只有几欧时必须用外接' : `内接时则偏大 Ra/R ≈ ${fixed((Ra / wire) * 100, 3)}%，这根金属丝用${isBetterOutside ? '外接' : '内接'}误差较小`}`,
      `螺旋测微器的估读与零点误差：ρ 与 d² 成正比，d 的相对误差被放大一倍（零误差 0.010 mm 就使 ρ 偏 ${fixed(((p.d + 0.01) ** 2 / p.d ** 2 - 1) * 100, 1)}%）`,
      '刻度尺量出的不是两接线夹之间金属丝的真实长度：接线夹位置没对准，或金属丝没有拉直',
      `通电电流偏大或时间过长使电阻丝发热：本次 ΔT ≈ ${fixed(warming, 1)} K，ρ 已系统性偏大 ${deviation(material.alpha * warming * 100, 2)}（铜、铝的 α 大，尤其明显）`,
      '接线柱、接线夹和导线的电阻被计入 R，表现为 R–L 图线的截距不为零',
      'U、I 的估读误差（电流表 0.01 A，电压表 0.01 V）：电流读小或电压读大，都使 R 偏大',
    ];
  },
  params: PARAMS,
  columns: [
    { key: 'mat', label: '材料(0铜1铝2镍铬3康铜)', unit: '', labels: PARAMS.mat.labels },
    { key: 'L', label: '接入长度 L', unit: 'm', decimals: 4 },
    { key: 'd', label: '直径 d̄', unit: 'mm', decimals: 3 },
    { key: 'U', label: '电压 U', unit: 'V', decimals: 2 },
    { key: 'I', label: '电流 I', unit: 'A', decimals: 2 },
    { key: 'R', label: '电阻 R = U/I', unit: 'Ω', decimals: 3 },
    { key: 'rho', label: '电阻率 ρ', unit: 'Ω·m' },
  ],
  graph: {
    x: 'L',
    y: 'R',
    fit: 'linear',
    title: 'R–L 图线（斜率 k = 4ρ/πd²）',
    note: '每改变一次接入长度 L 记一点；斜率 k = 4ρ/(πd̄²) ⇒ ρ = kπd̄²/4，截距即接触电阻',
  },
  measure,
  conclude,
  picture,
  keepsReadings: true,
});
