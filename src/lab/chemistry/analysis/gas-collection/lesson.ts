import { percent, rounded, short } from '../../../numbers';
import { quantity, select } from '../../conditions';
import type { Lesson } from '../../lesson';
import { GASES, TAILS } from './gases';
import { type GasModel, gasModel, METHODS, nameOf } from './model';
import { picture } from './picture';
import { verdictOf } from './verdict';

/** What became of the gas that wasn't collected. */
function tailSeen({ gas, tail, burning, isTailSafe }: GasModel): string {
  const { name, note } = TAILS[tail];
  if (tail === 'vent') return `⚠ 尾气${name}：${note}`;
  if (tail === 'burn' && burning === 'none')
    return `⚠ 尾气处理：${name} —— ${nameOf(gas)}点不着，只有 H₂、CO 等可燃性尾气才能这样处理`;
  if (tail === 'burn' && burning === 'explosive')
    return `⚠ 尾气处理：${name} —— 气体不纯，不能点燃，混有空气会爆炸`;
  return isTailSafe ? `尾气处理：${name} —— ${note}` : `⚠ 尾气处理：${name} —— 除不尽${nameOf(gas)}`;
}

function seen(m: GasModel): (string | false)[] {
  const { gas, method } = m;
  const name = nameOf(gas);
  return [
    `用${method.name}收集 ${name}${m.isMadeFor ? `（${method.need}）` : ''}，收集 ${short(m.time, 0)} s 后得到约 ${short(m.volume, 1)} mL 气体`,
    `${name}是${gas.color}、${gas.smell}的气体；密度比空气${m.isHeavy ? '大' : '小'}（ρ ≈ ${gas.density} g/L）`,
    `验满/检验：${gas.test}`,
    !m.isSuitable && `⚠ 收集到的气体纯度只有 ${percent(m.purity)}，检验现象不明显`,
    tailSeen(m),
    gas.isToxic && `${name}有毒，实验要在通风处进行，尾气必须处理后再排放`,
    m.why,
  ];
}

/** What would have happened with another method. */
function methodError({ gas, key, isHeavy }: GasModel): string {
  const other = isHeavy ? '向下' : '向上';
  const change =
    key === 'water'
      ? '用排水法收集时，能溶于水或与水反应的气体会损失'
      : `改用${other}排空气法，瓶里的空气留在瓶中，气体不纯也收不满`;
  return `收集方法选错：${nameOf(gas)}的密度比空气${isHeavy ? '大' : '小'}，${change}；判断的依据只有两条：密度与空气相比、在水中的溶解性`;
}

export const gasCollection: Lesson = {
  id: 'gas-collection',
  name: '气体的收集与检验（H₂/O₂/CO₂/Cl₂/NH₃/SO₂）',
  aim: '根据气体的密度和在水中的溶解性选择收集方法，掌握六种常见气体的检验（验满）和尾气处理。',
  principle: [
    '收集方法只看两条：',
    '①密度：空气的平均相对分子质量是 29，大于 29 的气体比空气重，用向上排空气法（导管伸到集气瓶底部）；小于 29 的比空气轻，用向下排空气法。',
    '②溶解性：不易溶于水、不与水反应的气体可以用排水法，收集到的气体较纯，但带有水蒸气；易溶于水或与水反应的不能用。',
    '③H₂、O₂ 常用排水法；CO₂、Cl₂、SO₂ 用向上排空气法；NH₃ 极易溶于水（1 体积水约溶解 700 体积），只能用向下排空气法。',
    '④检验：H₂ 点燃有爆鸣声，O₂ 使带火星的木条复燃，CO₂ 使澄清石灰水变浑浊。另外三种用湿润的试纸：Cl₂ 使淀粉碘化钾试纸变蓝，NH₃ 使红色石蕊试纸变蓝，SO₂ 使蓝色石蕊试纸变红（还能使品红溶液褪色）。',
    '⑤Cl₂、SO₂、NH₃ 有毒，尾气必须处理：Cl₂、SO₂ 用 NaOH 溶液吸收；NH₃ 用水或稀酸吸收，并用倒置漏斗防止倒吸。H₂ 等可燃性气体可以点燃（先检验纯度）。',
    '⑥用浓盐酸制得的 Cl₂ 中混有 HCl 和水蒸气，需要纯净时先后通过饱和食盐水和浓硫酸。',
  ].join('\n'),
  apparatus: [
    '气体发生装置（试管或锥形瓶）',
    '集气瓶和玻璃片',
    '水槽',
    '导管和橡胶塞',
    '木条（检验 O₂ 时带火星）',
    '澄清石灰水',
    '湿润的淀粉碘化钾试纸、红色和蓝色石蕊试纸',
    '玻璃棒和浓盐酸（检验 NH₃）',
    'NaOH 溶液、倒置漏斗',
  ],
  steps: [
    '根据气体的密度和溶解性选择收集方法。',
    '连接装置，检查气密性。用排空气法时，导管伸到集气瓶底部；用排水法时，导管口放在瓶口附近。',
    '用排水法时，等气泡连续、均匀地冒出再收集（最先出来的气体混有空气）。',
    '收集一段时间后，用这种气体的检验方法在瓶口或瓶内验满。',
    '处理尾气：Cl₂、SO₂ 通入 NaOH 溶液；NH₃ 用水吸收，并防止倒吸。',
    '记录体积和纯度，判断收集方法是否合适；改变收集时间，比较气体的纯度。',
  ],
  params: [
    select(
      'gas',
      '待收集的气体',
      'co2',
      GASES,
      ({ formula, M, density, inWater }) => `${formula}（M=${M}，ρ=${density} g/L，${inWater}）`,
    ),
    select('method', '收集方法', 'up', METHODS, ({ name, label }) => `${name}（适用于${label}）`),
    select('tail', '尾气处理方式', 'naoh', TAILS, ({ label }) => label),
    quantity('time', '收集时间', 's', [10, 60, 5], 30),
    quantity('temp', '室温', '℃', [5, 35, 1], 25),
  ],
  columns: [
    { key: 'vol', label: '收集到的体积', unit: 'mL' },
    { key: 'purity', label: '气体纯度', unit: '%' },
    { key: 'match', label: '收集方法匹配度', unit: '%' },
    { key: 't', label: '收集时间', unit: 's' },
  ],
  graph: {
    x: 't',
    y: 'purity',
    fit: 'linear',
    title: '气体纯度随收集时间的变化（扫收集时间自变量）',
    xLabel: '收集时间 t / s',
    yLabel: '气体纯度 / %',
    note: '方法不变时，收集得越久，瓶里的空气排得越干净，纯度越高；但升高越来越慢，最后接近一个上限，上限由收集方法是否合适决定。所以 r² 要与取点的范围一起看：10~30 s 内近似为直线，r² 较大；取到 60 s，图线变弯，r² 变小。中途换气体或方法，各点就不在同一条线上，r² 明显变小。',
  },
  cycle: 5,

  equationOf(p) {
    const { equation, ionic } = gasModel(p).gas;
    return { equation, ionic };
  },

  observe(p) {
    const m = gasModel(p);
    return {
      phenomena: seen(m),
      type: '气体的实验室制法与检验（收集方法 + 验满 + 尾气处理）',
      conditions: `常温常压（本台架 ${short(m.temp, 0)} ℃）；${m.method.name}；${m.isTailTreated ? `尾气用${TAILS[m.tail].name}` : '尾气未处理'}`,
      measures: {
        vol: rounded(m.volume, 1),
        purity: rounded(m.purity, 1),
        match: rounded(m.match, 1),
        t: rounded(m.time, 1),
      },
    };
  },

  conclude(p) {
    const m = gasModel(p);
    return {
      text: [
        '收集方法只由两条性质决定：密度与空气相比（向上还是向下排空气），在水中是否溶解或反应（能不能用排水法）。',
        'H₂、O₂ 可用排水法；H₂、NH₃ 用向下排空气法；CO₂、Cl₂、SO₂ 用向上排空气法。',
        '检验：H₂ 点燃有爆鸣声；O₂ 使带火星的木条复燃；CO₂ 使澄清石灰水变浑浊；Cl₂ 使湿润的淀粉碘化钾试纸变蓝；NH₃ 使湿润的红色石蕊试纸变蓝，或遇浓盐酸产生白烟；SO₂ 使湿润的蓝色石蕊试纸变红，还能使品红溶液和酸性 KMnO₄ 溶液褪色。',
        `本次实验结果：${verdictOf(m)}。`,
      ],
      errors: [
        methodError(m),
        '导管位置不对：用排空气法时导管要伸到集气瓶底部，否则空气排不尽，验满也会误判；用排水法时导管口放在瓶口附近，等气泡连续、均匀地冒出再收集，最先出来的气体混有空气',
        '用排水法收集 Cl₂、NH₃、SO₂：Cl₂ 与水反应，NH₃ 极易溶于水（1 体积水约溶解 700 体积），SO₂ 易溶于水，都收集不到；H₂、O₂ 用排水法反而更纯',
        '尾气直接排放：Cl₂、SO₂、NH₃ 有刺激性气味、有毒，必须用 NaOH 溶液吸收（NH₃ 用水或稀酸吸收，并防倒吸；H₂ 可以点燃）',
        '验满方法不对：检验 O₂ 是否收满时木条放在瓶口，伸进瓶内会把气体搅出来；检验 NH₃ 的湿润红色石蕊试纸放在瓶口，不能浸入溶液，碱性的液体也会使它变蓝',
      ],
    };
  },

  picture,
};
