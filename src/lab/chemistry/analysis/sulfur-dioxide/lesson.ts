import { rounded, short } from '../../../numbers';
import { quantity, select } from '../../conditions';
import type { Lesson } from '../../lesson';
import { type SulfurDioxideModel, sulfurDioxideModel } from './model';
import { picture } from './picture';
import { REAGENTS, seenOf } from './reagents';

/** What is to be noted with this reagent. */
function remarks({ reagent, changes, isBleached }: SulfurDioxideModel): (string | false)[] {
  if (reagent === 'litmus') {
    return [
      changes.litmus.extent === 'far'
        ? '试纸变红说明 SO₂ 是酸性氧化物（H₂SO₃ 电离出 H⁺），但它不会把石蕊漂白'
        : '湿度不足时试纸变色慢 —— 试纸必须湿润（干燥 SO₂ 不显酸性）',
    ];
  }
  if (reagent !== 'fuchsin') return [];
  return [
    '注意区分：SO₂ 只使品红等有机色料褪色（可逆），并不能使石蕊褪色（只变红）；氯水/漂白粉的褪色是氧化型的，加热不恢复',
    isBleached &&
      '结论落点：SO₂ 的漂白是化合型的（生成不稳定无色物质），加热可恢复红色；这与 Cl₂ 的氧化型漂白（不可逆）本质不同',
  ];
}

export const sulfurDioxide: Lesson = {
  id: 'so2-properties',
  name: 'SO₂ 的性质（漂白性 · 还原性 · 酸性氧化物 · 氧化性）',
  aim: '把 SO₂ 分别通入品红溶液、酸性 KMnO₄ 溶液、H₂S 溶液、氯水等试剂，由不同的现象认识 SO₂ 的四类性质，并能区分它的漂白与氯水的漂白。',
  principle: [
    'SO₂ 中的硫是 +4 价，处于中间价态，所以既有氧化性又有还原性；它又是亚硫酸的酸酐，是典型的酸性氧化物。',
    '①酸性氧化物：SO2 + H2O ⇌ H2SO3（中强酸），使湿润的蓝色石蕊试纸变红，但不能使它褪色；SO2 + 2NaOH = Na2SO3 + H2O，用来吸收尾气。',
    '②漂白性：SO₂ 与品红等有机色素化合成不稳定的无色物质，加热后恢复红色；氯水、漂白粉、Na₂O₂ 的漂白是氧化，不能恢复。',
    '③还原性：+4 价的硫被氧化成 +6 价：2SO2 + O2 <=催化剂,△=> 2SO3；5SO2 + 2KMnO4 + 2H2O = K2SO4 + 2MnSO4 + 2H2SO4；SO2 + Cl2 + 2H2O = H2SO4 + 2HCl（混合后都失去漂白能力）；2Fe3+ + SO2 + 2H2O = 2Fe2+ + SO42- + 4H+。',
    '④氧化性：遇到 H₂S 这样的强还原剂，硫降到 0 价：SO2 + 2H2S = 3S↓ + 2H2O，产生淡黄色沉淀。',
    'SO₂ 有刺激性气味、有毒，是形成硫酸型酸雨的主要原因，尾气要用 NaOH 溶液吸收。',
  ].join('\n'),
  apparatus: [
    'SO₂ 发生装置（Na₂SO₃ 固体与浓硫酸，或铜与热的浓硫酸）',
    '试管、导管和橡胶塞',
    '品红溶液',
    '酸性 KMnO₄ 溶液',
    '湿润的蓝色石蕊试纸',
    'H₂S 溶液',
    '氯水（或溴水）',
    'NaOH 溶液（吸收尾气）和酒精灯（加热褪色后的品红溶液）',
  ],
  steps: [
    '连接装置，检查气密性，最后接 NaOH 溶液吸收尾气。',
    '把浓硫酸滴到 Na₂SO₃ 固体上制取 SO₂，控制气流。',
    '通入品红溶液，红色褪去（漂白性）；加热褪色后的溶液，红色恢复（可逆）。',
    '通入酸性 KMnO₄ 溶液，紫红色褪去（还原性，被氧化成 SO₄²⁻）。',
    '通入 H₂S 溶液，产生淡黄色沉淀（氧化性）。',
    '把湿润的蓝色石蕊试纸放在管口，变红但不褪色（酸性氧化物）。',
    '通入氯水，黄绿色褪去（还原性）。',
    '最后把尾气通入 NaOH 溶液。',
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
    { key: 'absorb', label: '吸收量（表观）', unit: 'μmol' },
    { key: 'pH', label: '对应溶液 pH', unit: '', decimals: 2 },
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
  cycle: 6,

  equationOf: p => REAGENTS[sulfurDioxideModel(p).reagent],
  overallOf: () => ({
    equation: 'SO2 + H2O ⇌ H2SO3；SO2 + 2NaOH = Na2SO3 + H2O；5SO2 + 2KMnO4 + 2H2O = K2SO4 + 2MnSO4 + 2H2SO4',
    ionic: 'SO2 + 2OH- = SO32- + H2O；5SO2 + 2MnO4- + 2H2O = 5SO42- + 2Mn2+ + 4H+',
  }),

  observe(p) {
    const gas = sulfurDioxideModel(p);
    const { reagent, conc, time, humidity, changes } = gas;
    const { phenomena, partly, remark } = REAGENTS[reagent];
    const [first, second] = phenomena;
    return {
      phenomena: [
        partly?.[changes[reagent].extent] ?? first,
        second,
        `本次读数：${seenOf(gas)}（通气 ${short(time, 0)} s，c(SO₂) ≈ ${short(conc)} mol/L，湿度 ${short(humidity, 0)}%）`,
        ...remarks(gas),
      ],
      remark,
      type: '元素化合物的性质探究（SO₂：酸性氧化物 / 漂白性 / 还原性 / 氧化性）',
      conditions: `常温常压通气；${reagent === 'litmus' ? '试纸必须湿润' : '溶液现用现配'}；尾气用 NaOH 溶液吸收`,
      measures: {
        conc: rounded(conc, 3),
        fade: rounded(gas.fade, 1),
        absorb: rounded(gas.absorbed, 1),
        pH: rounded(gas.pH, 2),
        litmus: rounded(gas.litmus, 1),
      },
    };
  },

  conclude(p) {
    const gas = sulfurDioxideModel(p);
    const { name, detail } = REAGENTS[gas.reagent];
    return {
      text: [
        'SO₂ 的四类性质：①酸性氧化物：SO₂ + H₂O ⇌ H₂SO₃，使湿润的蓝色石蕊试纸变红而不褪色；SO₂ + 2NaOH = Na₂SO₃ + H₂O。',
        '②漂白性：使品红溶液褪色，加热恢复红色，是化合型、可逆的，与氯水的氧化型漂白不同。',
        '③还原性：被 O₂、酸性 KMnO₄、氯水或溴水氧化成 SO₄²⁻：5SO₂ + 2KMnO₄ + 2H₂O = K₂SO₄ + 2MnSO₄ + 2H₂SO₄；SO₂ + Cl₂ + 2H₂O = H₂SO₄ + 2HCl。',
        '④氧化性：与 H₂S 反应析出淡黄色的硫：SO₂ + 2H₂S = 3S↓ + 2H₂O。',
        `本次用 ${name} 检验，体现的是${detail}，观察到的现象是：${seenOf(gas)}。`,
      ],
      errors: [
        '把 SO₂ 的漂白等同于氯水的漂白：SO₂ 与品红化合成不稳定的无色物质，加热后又变红；氯水、漂白粉、Na₂O₂ 把色素氧化破坏，加热不能恢复；SO₂ 也不能漂白石蕊',
        '用干燥的试纸或干燥的气体检验酸性：SO₂ 要与水反应生成 H₂SO₃ 才电离出 H⁺，干燥的试纸不变色不能说明什么',
        '把酸性 KMnO₄ 溶液褪色当作漂白性：那里 SO₂ 作还原剂，5SO₂ + 2MnO₄⁻ + 2H₂O = 5SO₄²⁻ + 2Mn²⁺ + 4H⁺',
        '忽略尾气处理：SO₂ 有刺激性气味、有毒，是形成酸雨的主要原因，要用 NaOH 溶液吸收：SO₂ + 2NaOH = Na₂SO₃ + H₂O',
        '通气太久或 SO₂ 太浓以后才判断褪色：褪色已达到极限；研究可逆性时，应当在刚好褪色时停止通气，再加热',
      ],
    };
  },

  picture,
};
