import { rounded, short } from '../../../numbers';
import { quantity, select } from '../../conditions';
import type { Lesson } from '../../lesson';
import { sulfurDioxideModel } from './model';
import { picture } from './picture';
import { metBy, REAGENTS, reactionWith, seenOf, whyOf } from './reagents';

export const sulfurDioxide: Lesson = {
  id: 'so2-properties',
  name: 'SO₂ 的性质（漂白性 · 还原性 · 酸性氧化物 · 氧化性）',
  aim: '把 SO₂ 分别通入品红溶液、酸性 KMnO₄ 溶液、H₂S 溶液、氯水等试剂，由不同的现象认识 SO₂ 的性质，并能区分它的漂白与氯水的漂白。',
  principle: [
    '①酸性氧化物：SO2 + H2O ⇌ H2SO3，使湿润的蓝色石蕊试纸变红；SO2 + 2NaOH = Na2SO3 + H2O。',
    '②漂白性：SO₂ 与品红等有机色素生成不稳定的无色物质，加热后恢复原来的颜色；氯水的漂白是氧化，不能恢复。',
    '③还原性：+4 价的硫被酸性 KMnO₄、氯水等氧化成 SO₄²⁻。',
    '④氧化性：遇到 H₂S，+4 价的硫被还原成硫单质。',
  ].join('\n'),
  apparatus: [
    'SO₂ 发生装置（Na₂SO₃ 固体与较浓的硫酸）',
    '试管、导管和橡胶塞',
    '品红溶液',
    '酸性 KMnO₄ 溶液',
    'H₂S 溶液',
    '氯水',
    '蓝色石蕊试纸',
    'NaOH 溶液（吸收尾气）',
  ],
  steps: [
    '连接装置，检查气密性，最后接 NaOH 溶液吸收尾气。',
    '制取 SO₂，通入品红溶液，观察颜色；加热褪色后的溶液，再观察。',
    '通入酸性 KMnO₄ 溶液，观察颜色。',
    '通入 H₂S 溶液，观察有无固体析出；通入氯水，观察颜色。',
    '让 SO₂ 通过放有湿润的蓝色石蕊试纸的玻璃管，观察颜色。',
    '说明每种现象体现了 SO₂ 的哪种性质。',
  ],
  params: [
    select('reagent', '把 SO₂ 通入的试剂（验证哪种性质）', 'fuchsin', {
      fuchsin: '品红溶液（漂白性，加热可恢复红色）',
      kmno4: '酸性 KMnO₄ 溶液（还原性，紫红色褪去）',
      litmus: '湿润的蓝色石蕊试纸（酸性氧化物，变红不褪色）',
      h2s: 'H₂S 溶液（氧化性，析出淡黄色硫）',
      chlorine: '氯水（还原性，黄绿色褪去）',
      naoh: 'NaOH 溶液（酸性氧化物，也是尾气处理）',
    }),
    quantity('conc', '通入的 SO₂ 浓度', 'mol/L', [0.02, 0.5, 0.01], 0.1),
    quantity('time', '通气时间', 's', [2, 40, 1], 10),
    quantity('humid', '环境相对湿度（影响试纸类）', '%', [0, 100, 5], 60),
  ],
  columns: [
    { key: 'conc', label: 'SO₂ 浓度', unit: 'mol/L' },
    { key: 'fade', label: '品红褪色率', unit: '%' },
    { key: 'absorb', label: '吸收量（表观）', unit: 'mmol' },
    { key: 'pH', label: '对应溶液 pH', decimals: 2 },
    { key: 'litmus', label: '石蕊变红程度', unit: '/100' },
  ],
  graph: {
    x: 'conc',
    y: 'fade',
    fit: 'linear',
    title: '品红褪色率随 SO₂ 浓度的变化（扫浓度自变量）',
    xLabel: 'c(SO₂) / mol·L⁻¹',
    yLabel: '品红褪色率 / %',
    note: '通气时间一定时，SO₂ 越浓，品红褪色越彻底；开始近似成正比，以后越来越慢，接近 100%（完全无色）。只有固定通气时间、只改变浓度，r² 才有意义；取到接近完全褪色的点，图线变弯，r² 变小，应当缩小浓度范围。',
  },

  equationOf: p => reactionWith(sulfurDioxideModel(p)),

  observe(p) {
    const gas = sulfurDioxideModel(p);
    return {
      phenomena: [
        `${metBy(gas)}（${short(gas.conc)} mol/L，${short(gas.time, 0)} s）：${seenOf(gas)}`,
        whyOf(gas),
      ],
      type: `元素化合物的性质（SO₂：${REAGENTS[gas.reagent].property}）`,
      conditions: '常温；尾气用 NaOH 溶液吸收',
      measures: {
        conc: rounded(gas.conc, 3),
        fade: rounded(gas.fade, 1),
        absorb: rounded(gas.absorbed, 3),
        pH: rounded(gas.pH, 2),
        litmus: rounded(gas.litmus, 1),
      },
    };
  },

  conclude(p) {
    const gas = sulfurDioxideModel(p);
    const shown = gas.isTooDry ? `：${whyOf(gas)}` : `，体现的是${REAGENTS[gas.reagent].property}`;
    return {
      text: `SO₂ 是酸性氧化物，有漂白性；硫处于中间价态（+4），所以既有还原性，又有氧化性，以还原性为主。本次${metBy(gas)}，${seenOf(gas)}${shown}。`,
      errors: [
        '把 SO₂ 的漂白等同于氯水的漂白：SO₂ 漂白的品红加热后又变红，氯水氧化漂白后不能恢复',
        '认为 SO₂ 能漂白石蕊：它只能使紫色或蓝色石蕊变红，不能使它褪色',
        '把酸性 KMnO₄ 溶液褪色当作漂白性：那里 SO₂ 作还原剂',
        '用干燥的试纸检验：SO₂ 要与水反应生成 H₂SO₃ 才显酸性',
        '尾气直接排放：SO₂ 有毒，也是形成酸雨的主要原因，要用 NaOH 溶液吸收',
      ],
    };
  },

  picture,
};
