import { quantity, select } from '../../conditions';
import type { Conditions } from '../../lesson';
import { electrochemical, type Process } from '../process';
import { platedIron } from './model';
import { picture } from './picture';

/** A metal that the iron is coated with; `seen` is what its coating looks like. */
function coatingOf(metal: string, name: string, color: string, seen = color + name) {
  const ion = `${metal}2+`;
  const [dissolving, depositing] = [`${metal} - 2e- = ${ion}`, `${ion} + 2e- = ${metal}`];
  const transfer = `${metal} + ${ion} = ${ion} + ${metal}`;
  const process: Process = {
    overall: { equation: transfer, over: '通电', ionic: transfer },
    remark: `阳极：${dissolving}，氧化；阴极：${depositing}，还原；电镀液中 ${ion} 浓度基本不变`,
    shortRemark: `阳极：${dissolving}；阴极：${depositing}；电镀液浓度不变`,
    oxidation: { equation: dissolving, seen: `${name}片溶解` },
    reduction: { equation: depositing, seen: `镀件上析出${color}${name}` },
    electronFlow: `电子：电源负极 → 镀件（阴极）；${name}片（阳极）→ 电源正极`,
    ionFlow: `阳离子 ${ion} 移向阴极，阴离子 SO4^2- 移向阳极`,
    type: '电解池（电镀：电能转化为化学能，阳极是镀层金属）',
  };
  return { name, seen, ion, bath: `${metal}SO4`, process };
}

const COPPER = coatingOf('Cu', '铜', '红色的');
const ZINC = coatingOf('Zn', '锌', '银白色的', '银白色（灰白色）的锌');

const chosen = (p: Conditions) => (platedIron(p).isZinc ? ZINC : COPPER);

export const electroplating = electrochemical({
  id: 'electroplating',
  name: '电镀（铁上镀铜 / 镀锌）',
  aim: '在铁件上镀铜（或镀锌），观察镀层和阳极的变化，写出阴、阳极的电极反应式，理解电镀液浓度为什么不变。',
  principle:
    '电镀时，待镀的工件作阴极，镀层金属作阳极，用含镀层金属离子的溶液作电镀液。镀铜：阳极 Cu - 2e- = Cu2+，阴极 Cu2+ + 2e- = Cu；镀锌：阳极 Zn - 2e- = Zn2+，阴极 Zn2+ + 2e- = Zn。阳极溶解出的离子在阴极析出，电镀液中金属离子的浓度基本不变，总效果是金属由阳极转移到阴极。镀层质量符合 m = M·Q/(nF)，Q = I·t。电流密度过大时镀层粗糙，电流效率低于 100 %。',
  apparatus: [
    '烧杯（电镀槽）',
    '铁件（镀件，阴极）',
    '铜片/锌片（阳极）',
    'CuSO₄ 或 ZnSO₄ 电镀液',
    '直流电源',
    '电流表',
    '导线',
    '砂纸',
    '秒表',
    '天平',
  ],
  steps: [
    '用砂纸把铁件打磨光亮，除去油污。',
    '铁件接电源负极作阴极，铜片（锌片）接电源正极作阳极，都浸入电镀液。',
    '接通电源，调好电流，观察铁件和阳极的变化。',
    '到设定时间后取出铁件，洗净、干燥，称出镀层的质量。',
    '用 m = M·Q/(nF) 核对镀层质量，并计算镀层厚度。',
  ],
  params: [
    select('metal', '镀层金属', 'cu', { cu: '镀铜（CuSO₄ 电镀液）', zn: '镀锌（ZnSO₄ 电镀液）' }),
    quantity('current', '电镀电流', 'A', [0.1, 2, 0.1], 0.5),
    quantity('t', '电镀时间', 'min', [1, 30, 1], 10),
    quantity('area', '镀件面积', 'cm²', [1, 20, 1], 6),
  ],
  columns: [
    { key: 'q', label: '通过电量', unit: 'C', figures: 3 },
    { key: 'j', label: '电流密度', unit: 'A/cm²', figures: 3 },
    { key: 'coat', label: '镀层质量', unit: 'mg', figures: 3 },
    { key: 'thickness', label: '镀层厚度', unit: 'μm', figures: 3 },
    { key: 'anodeLoss', label: '阳极溶解', unit: 'mg', figures: 3 },
    { key: 'efficiency', label: '电流效率', unit: '%', decimals: 1 },
    { key: 'cChange', label: '电镀液浓度变化', unit: 'mol/L' },
  ],
  graph: {
    x: 'q',
    y: 'coat',
    fit: 'origin',
    title: '镀层质量–通过电量 图线（m = η·M·Q/(2F)）',
    note: '改变“电镀时间”多测几次：电量 Q = I·t 越大，镀层越重，各点在一条过原点的直线上。电流密度大时电流效率 η 下降，斜率变小。',
  },
  kind: 'electrolysis',
  processOf: p => chosen(p).process,

  observe(p) {
    const m = platedIron(p);
    const { name, seen, ion, bath, process } = chosen(p);
    const [j, efficiency] = [m.j.toFixed(2), (100 * m.efficiency).toFixed(1)];
    return {
      phenomena: [
        `镀件（铁件，阴极）表面逐渐覆盖一层${seen}`,
        `${name}片（阳极）逐渐溶解变薄（${process.oxidation.equation}）`,
        `电镀液中 ${ion} 浓度基本不变（阳极溶解补充阴极消耗），溶液颜色不变`,
        '镀层致密、光亮时电流密度较小；电流密度过大时镀层粗糙、发暗',
        m.isZinc && '镀锌层是牺牲阳极的阴极保护层：锌比铁活泼，破损后先腐蚀锌，保护铁',
        m.isTooFast
          ? `电流密度偏大（${j} A/cm²），镀层质量变差、电流效率下降到 ${efficiency}%`
          : `电流密度较小（${j} A/cm²），电流效率约 ${efficiency}%，镀层较均匀`,
      ],
      conditions: `直流电源通电，镀件作阴极、${name}片作阳极，${bath} 溶液作电镀液`,
      measures: {
        current: m.current,
        j: m.j,
        q: m.charge,
        coat: m.coating,
        thickness: m.thickness,
        anodeLoss: m.anodeLoss,
        efficiency: 100 * m.efficiency,
        cChange: 0,
      },
      note: `方程式表示${name}由阳极转移到阴极：两边相同，是因为电镀液中的 ${ion} 没有增减`,
    };
  },

  conclude(p, counted) {
    const { name, bath, process } = chosen(p);
    return `电镀是利用电解在工件表面覆盖一层金属：镀件作阴极，${name}片作阳极，${bath} 溶液作电镀液。阳极 ${process.oxidation.equation}，阴极 ${process.reduction.equation}；阳极溶解出的金属离子在阴极析出，电镀液中离子的浓度基本不变。${counted}：镀层质量与通过的电量成正比（m = η·M·Q/(nF)），由质量和面积可以算出镀层厚度。`;
  },
  errors: [
    '镀件表面的油污或铁锈没有除净，镀层附着不牢、容易脱落，称得的镀层质量偏小',
    '电流密度过大，镀层粗糙甚至呈海绵状，电流效率下降，厚度不均匀',
    '时间和电流的读数误差按比例影响镀层质量（Q = I·t）',
    '镀件上残留电镀液，称量结果偏大，要洗净、干燥后再称',
    '厚度由质量/（密度 × 面积）估算，实际镀层的密度和分布不均匀会带来偏差',
  ],
  picture,
});
