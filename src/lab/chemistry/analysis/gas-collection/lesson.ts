import { rounded, short } from '../../../numbers';
import { quantity, select } from '../../conditions';
import type { Lesson } from '../../lesson';
import { GASES, TAILS } from './gases';
import { gasModel, METHODS } from './model';
import { picture } from './picture';

export const gasCollection: Lesson = {
  id: 'gas-collection',
  name: '气体的收集与检验（H₂/O₂/CO₂/Cl₂/NH₃/SO₂）',
  aim: '根据气体的密度和在水中的溶解性选择收集方法，掌握六种常见气体的检验（验满）和尾气处理。',
  principle: [
    '①密度：相对分子质量大于 29 的气体比空气重，用向上排空气法；小于 29 的比空气轻，用向下排空气法。导管都要伸到集气瓶底部。',
    '②溶解性：不易溶于水、不与水反应的气体可以用排水法，收集到的气体较纯，但带有水蒸气。',
    '③H₂、O₂ 常用排水法；CO₂、Cl₂、SO₂ 用向上排空气法；NH₃ 极易溶于水，只能用向下排空气法。',
    '④Cl₂、SO₂ 的尾气用 NaOH 溶液吸收；NH₃ 用水吸收，并防止倒吸；H₂ 等可燃性气体可以点燃（先检验纯度）。',
    '⑤用浓盐酸制得的 Cl₂ 中混有 HCl 和水蒸气，需要纯净时先后通过饱和食盐水和浓硫酸。',
  ].join('\n'),
  apparatus: [
    '气体发生装置',
    '集气瓶和玻璃片',
    '水槽',
    '导管和橡胶塞',
    '木条',
    '澄清石灰水',
    '湿润的淀粉碘化钾试纸、红色和蓝色石蕊试纸',
    'NaOH 溶液、倒置漏斗',
  ],
  steps: [
    '根据气体的密度和溶解性选择收集方法。',
    '连接装置，检查气密性。',
    '用排水法时，等气泡连续、均匀地冒出再收集；用排空气法时，把导管伸到集气瓶底部。',
    '在瓶口验满。',
    '处理尾气。',
    '改变收集时间，比较气体的纯度。',
  ],
  params: [
    select(
      'gas',
      '待收集的气体',
      'co2',
      Object.fromEntries(
        Object.entries(GASES).map(([key, { formula, name }]) => [key, `${formula}（${name}）`]),
      ),
    ),
    select(
      'method',
      '收集方法',
      'up',
      Object.fromEntries(Object.entries(METHODS).map(([key, { name, need }]) => [key, `${name}（${need}）`])),
    ),
    select('tail', '尾气处理方式', 'naoh', TAILS),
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

  equationOf(p) {
    const { equation, over, ionic } = gasModel(p).gas;
    return { equation, over, ionic };
  },

  observe(p) {
    const m = gasModel(p);
    const { gas, method, time, temp, isHeavy } = m;
    return {
      phenomena: [
        `用${method.name}收集 ${time} s，得到约 ${short(m.volume, 0)} mL 气体，纯度约 ${short(m.purity, 0)}%`,
        `${gas.name}是${gas.color}、${gas.smell}的气体，密度比空气${isHeavy ? '大' : '小'}`,
        m.why,
        m.testText,
        m.tailText,
      ],
      type: '气体的制取、收集与检验',
      conditions: `${temp} ℃；${method.name}；尾气${TAILS[m.tail]}`,
      measures: {
        vol: rounded(m.volume, 1),
        purity: rounded(m.purity, 1),
        match: rounded(m.match, 1),
        t: time,
      },
    };
  },

  conclude(p) {
    const { gas, method, why, tailText } = gasModel(p);
    return {
      text: `收集方法由密度和溶解性决定：比空气重的气体用向上排空气法，比空气轻的用向下排空气法，不易溶于水也不与水反应的可以用排水法。本次用${method.name}收集${gas.name}：${why}；${tailText}。`,
      errors: [
        '用排水法收集 NH₃、SO₂、Cl₂：它们溶于水或与水反应，几乎收集不到（Cl₂ 可以用排饱和食盐水法）',
        '排空气时导管没有伸到集气瓶底部：瓶里的空气排不干净，气体不纯',
        '用排水法时气泡一出现就收集：最先出来的是装置里的空气',
        '验满时把木条或试纸伸进瓶内：要放在瓶口，瓶口处有这种气体才说明已满',
        'Cl₂、SO₂、NH₃ 的尾气直接排放：它们有毒、有刺激性气味，必须吸收',
      ],
    };
  },

  picture,
};
