import { short } from '../../../numbers';
import { quantity, select } from '../../conditions';
import type { Lesson } from '../../lesson';
import { type Copper, copperInNitricAcid } from './model';
import { picture } from './picture';

/** of gas, if all the copper dissolves */
const yieldOf = ({ gas, mass, copper }: Copper): string =>
  `约 ${short(gas, 0)} mL（标准状况，${short(mass)} g Cu = ${short(copper, 4)} mol，按铜完全反应计）`;

function inConcentrated(m: Copper): string[] {
  const { temp, isDiluted, isAtRoom, isWarm } = m;
  const t = short(temp, 0);
  return [
    '铜片表面立即产生大量气泡，反应剧烈进行（试管发热，铜片逐渐变小、溶解）',
    '试管内液面上方出现红棕色气体（NO₂），有刺激性气味',
    '溶液很快变绿（生成 Cu²⁺ 的蓝色与溶在其中的 NO₂ 的颜色叠加）',
    `理论生成 NO₂ ${yieldOf(m)}`,
    isWarm
      ? `温度较高（${t} ℃）：反应更加剧烈，红棕色气体放出得更快`
      : `${isAtRoom ? `常温（${t} ℃）` : `${t} ℃ `}下浓硝酸与铜反应就已经非常剧烈`,
    isDiluted
      ? '加少量水稀释后，溶在溶液里的 NO₂ 与水反应（3NO2 + H2O = 2HNO3 + NO），绿色褪去、溶液变为蓝色'
      : '若不加水稀释，溶液一直呈绿色，容易被误认为"Cu²⁺ 是绿色的"（Cu²⁺ 的水合离子是蓝色的）',
  ];
}

function inDilute(m: Copper): (string | false)[] {
  const { temp, isDiluted, isWarm } = m;
  return [
    `铜片表面${isWarm ? '' : '缓慢'}产生无色气泡（NO），反应明显比浓硝酸慢`,
    isWarm && `温度较高（${short(temp, 0)} ℃），气泡产生明显加快（升温加快反应速率）`,
    '试管内上方气体无色（NO 不溶于水，是无色气体）',
    '把气体暴露在空气中（或鼓入空气）：气体立即由无色变成红棕色（2NO + O2 = 2NO2）',
    `溶液${isWarm ? '' : '慢慢'}变蓝（Cu²⁺ 的水合离子显蓝色）`,
    `理论生成 NO ${yieldOf(m)}`,
    !isWarm && '常温下稀硝酸与铜反应较慢，实验时常微微加热以加快反应',
    isDiluted
      ? '加水稀释后溶液仍是蓝色（Cu²⁺），不会出现浓硝酸实验里那种"绿色"'
      : '不加水的稀硝酸实验里溶液一直是蓝色（Cu²⁺ 的水合离子）',
  ];
}

const CONCENTRATED = {
  name: '浓硝酸',
  product: 'NO₂',
  reaction: {
    equation: 'Cu + 4HNO3 = Cu(NO3)2 + 2NO2↑ + 2H2O',
    ionic: 'Cu + 4H+ + 2NO3- = Cu2+ + 2NO2↑ + 2H2O',
  },
  seen: inConcentrated,
  summary: ({ isDiluted }: Copper) =>
    `反应剧烈、放出红棕色的 NO₂、溶液变绿${isDiluted ? '，加水稀释后变蓝' : ''}`,
};
const DILUTE = {
  name: '稀硝酸',
  product: 'NO',
  reaction: {
    equation: '3Cu + 8HNO3 = 3Cu(NO3)2 + 2NO↑ + 4H2O',
    ionic: '3Cu + 8H+ + 2NO3- = 3Cu2+ + 2NO↑ + 4H2O',
  },
  seen: inDilute,
  summary: ({ isWarm }: Copper) => `${isWarm ? '' : '缓慢'}放出无色的 NO、溶液变蓝、气体遇空气立即变红棕色`,
};
const acidOf = ({ isConcentrated }: Copper) => (isConcentrated ? CONCENTRATED : DILUTE);

export const copperNitricAcid: Lesson = {
  id: 'cu-hno3',
  name: '铜与浓硝酸、稀硝酸的反应',
  aim: '比较铜与浓硝酸、稀硝酸反应的产物和现象（红棕色的 NO₂；无色、遇空气变红棕色的 NO），写出化学方程式和离子方程式，认识浓硝酸的强氧化性。',
  principle:
    'Cu + 4HNO3(浓) = Cu(NO3)2 + 2NO2↑ + 2H2O；3Cu + 8HNO3(稀) = 3Cu(NO3)2 + 2NO↑ + 4H2O。无论浓稀，硝酸都能氧化铜，而且都不放出氢气，被还原的是氮：浓硝酸被还原成红棕色、有刺激性气味的 NO₂，稀硝酸被还原成无色的 NO。NO 不溶于水，遇空气立即变成 NO₂（2NO + O2 = 2NO2），这是检验 NO 的经典方法。反应后溶液呈蓝色（Cu²⁺）；浓硝酸中溶有 NO₂，溶液常呈绿色，加少量水稀释后又变蓝（3NO2 + H2O = 2HNO3 + NO）。浓硝酸常温下反应剧烈，稀硝酸反应较慢，可以微热。NO 和 NO₂ 都会污染空气，尾气用 NaOH 溶液吸收；NO 单独不能被吸收，要先与足量空气混合。',
  apparatus: [
    '试管',
    '铜片（或铜丝）',
    '浓硝酸',
    '稀硝酸',
    '橡胶塞',
    '胶头滴管',
    'NaOH 溶液（尾气吸收）',
    '水浴',
  ],
  steps: [
    '两支试管分别加入约 2 mL 浓硝酸和稀硝酸，各放入一小块铜片，塞上带导管的橡胶塞。',
    '比较产生气泡的快慢、气体的颜色和溶液的颜色。',
    '让稀硝酸试管中的气体与空气接触（或鼓入空气），观察颜色变化。',
    '反应后向浓硝酸的试管中加少量水稀释，观察溶液颜色。',
    '整个过程中都把尾气通入 NaOH 溶液吸收。',
  ],
  params: [
    select('mode', '硝酸浓度', 'conc', {
      conc: '浓硝酸（约 15 mol/L）',
      dil: '稀硝酸（约 2~5 mol/L）',
    }),
    quantity('cu', '铜片质量', 'g', [0.1, 3, 0.1], 1),
    quantity('temp', '温度', '℃', [20, 80, 5], 25),
    select('water', '反应后加水稀释', 'no', {
      no: '不加水',
      add: '加少量水稀释',
    }),
  ],

  equationOf: p => acidOf(copperInNitricAcid(p)).reaction,

  observe(p) {
    const m = copperInNitricAcid(p);
    const { isConcentrated, temp, isAtRoom, isWarm } = m;
    const t = short(temp, 0);
    return {
      phenomena: [
        ...acidOf(m).seen(m),
        '注意：铜与浓、稀硝酸反应都不放出氢气（硝酸是氧化性酸，被还原的是氮）',
        'NO、NO₂ 都有毒，尾气必须通入 NaOH 溶液吸收',
      ],
      type: '氧化还原反应（金属与氧化性酸反应，硝酸被还原）',
      conditions: [
        isWarm ? `常温并加热到 ${t} ℃` : isAtRoom ? '常温' : `${t} ℃`,
        isConcentrated ? '（浓硝酸，反应剧烈）' : !isWarm && '（稀硝酸反应较慢，可微热加快）',
      ],
    };
  },

  conclude(p, count) {
    const m = copperInNitricAcid(p);
    const { name, product, reaction, summary } = acidOf(m);
    return {
      text: [
        `做了 ${count} 次观察：铜与硝酸反应，浓稀不同产物就不同 —— ${reaction.equation}（${name}）。`,
        `现象是"${summary(m)}"；`,
        `本次铜片 ${short(m.mass)} g（${short(m.copper, 4)} mol），温度 ${short(m.temp, 0)} ℃，理论上放出 ${product} 约 ${short(m.gas, 0)} mL（标准状况）。`,
        '两个反应都说明硝酸是氧化性酸：铜与浓、稀硝酸反应都不放出氢气，因为被还原的是氮（浓硝酸 → NO₂，稀硝酸 → NO）。',
        'NO 遇空气变红棕色（2NO + O2 = 2NO2）可以用来检验 NO；浓硝酸实验中的绿色来自溶解的 NO₂，加少量水使 NO₂ 与水反应后，才显出 Cu²⁺ 的蓝色。',
      ],
      errors: [
        '试管里有空气就把稀硝酸的实验做完：NO 立刻被氧化成红棕色的 NO₂，看不到"无色气体"，应先把装置中的空气排尽（或用教材的铜丝上下移动法控制反应）',
        '把浓硝酸实验中"绿色的溶液"当成 Cu²⁺ 的颜色：绿色是溶有 NO₂ 造成的，加少量水后变蓝才是 Cu²⁺',
        '把铜与硝酸的反应写成放出氢气（如 Cu + 2HNO3 = Cu(NO3)2 + H2↑）：硝酸是氧化性酸，产物是 NO₂ 或 NO',
        'NO₂ 尾气直接排入空气：NO₂ 有毒且有刺激性气味，必须用 NaOH 溶液吸收',
        '稀硝酸与铜反应时长时间不观察：反应较慢，若不微热或不耐心观察会误判为"不反应"',
      ],
    };
  },

  picture,
};
