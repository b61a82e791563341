import { short } from '../../../numbers';
import { quantity, select } from '../../conditions';
import { NEEDED } from '../../hidden';
import type { Lesson } from '../../lesson';
import { ethanolInAcid, type Flask } from './model';
import { picture } from './picture';

const PRODUCTS = {
  ethylene: {
    reaction: { equation: 'CH3CH2OH → CH2=CH2↑ + H2O', over: '浓硫酸，170 ℃' },
    type: '消去反应（醇的分子内脱水）',
    conditions: '浓硫酸作催化剂和脱水剂、迅速加热到 170 ℃ 并保持（温度计水银球插入反应液面下）',
    seen: ({ temp, isFast, isBlack, givesDioxide, isSlow, isOverheated }: Flask) => [
      `温度计读数${isFast ? '迅速' : '缓慢'}升到 ${short(temp, 0)} ℃，烧瓶内液体${isSlow ? '沸腾，导管口有气体冒出' : '剧烈沸腾，导管口连续冒出大量气体'}`,
      `反应液颜色由无色逐渐变黄${isBlack ? '、变深直至变黑（浓硫酸使乙醇脱水炭化，析出黑色的碳）' : '（有轻度炭化）'}`,
      givesDioxide && '导管口的气体有刺激性气味，还能使品红溶液褪色（炭化时浓硫酸被还原，产生 SO2）',
      '气体经 NaOH 溶液洗气后再通入溴的四氯化碳溶液，溶液褪色（乙烯与 Br2 加成）——必须先除去 SO2，否则 SO2 也能使溴水褪色，不能证明是乙烯',
      '把气体通入酸性 KMnO4 溶液，紫色褪去（乙烯被氧化，可用于检验不饱和烃）',
      isSlow && `产气速率不算快：只有 ${short(temp, 0)} ℃，还没有升到 170 ℃，乙烯的量还不多`,
      !isFast &&
        '升温过程中在 140 ℃ 区间停留较久：除了乙烯，还生成了较多乙醚（分子内脱水与分子间脱水同时发生）',
      isOverheated &&
        '温度超过 175 ℃ 后炭化与氧化副反应明显加剧：C2H5OH + 2H2SO4(浓) = 2C + 2SO2↑ + 5H2O，烧瓶内液体发黑、瓶壁挂炭黑颗粒',
    ],
    result: '以乙烯为主，溴的四氯化碳溶液褪色。',
  },
  ether: {
    reaction: { equation: '2CH3CH2OH → CH3CH2OCH2CH3 + H2O', over: '浓硫酸，140 ℃' },
    type: '取代反应（醇的分子间脱水，生成乙醚）',
    conditions: '浓硫酸作催化剂和脱水剂、温度控制在 140 ℃ 左右（分子间脱水）',
    seen: ({ temp, darkens }: Flask) => [
      `温度维持在 ${short(temp, 0)} ℃ 左右，反应液只变黄${darkens ? '、局部变深' : ''}，炭化较轻（分子间脱水需要的温度低）`,
      '导管口逸出的气体明显比 170 ℃ 时少，冷凝后可收集到有特殊气味的液体——乙醚（沸点 34.6 ℃）',
      '把逸出的气体通入溴的四氯化碳溶液，溶液不褪色（乙醚不能与 Br2 加成，可用来与乙烯区别）',
      '若继续把温度升到 170 ℃，气体量会突然增大、溴的四氯化碳溶液开始褪色（产物由乙醚变成乙烯）',
    ],
    result: '以乙醚为主，溴的四氯化碳溶液不褪色。',
  },
};

export const ethanolDehydration: Lesson = {
  id: 'ethanol-elimination',
  name: '乙醇的消去反应（浓硫酸、170 ℃ 制乙烯）',
  aim: '观察乙醇与浓硫酸共热在 170 ℃ 生成乙烯、在 140 ℃ 生成乙醚，理解温度与副反应的关系。',
  principle:
    '分子内脱水（消去反应）：CH3CH2OH --浓硫酸,170℃--> CH2=CH2↑ + H2O，羟基与相邻碳原子上的氢原子脱去，形成碳碳双键。分子间脱水（取代反应）：2CH3CH2OH --浓硫酸,140℃--> CH3CH2OCH2CH3 + H2O，两个乙醇分子脱去一个水分子，生成乙醚。浓硫酸是催化剂和脱水剂，温度决定产物：要迅速升温到 170 ℃ 并保持；140 ℃ 左右主要生成乙醚，缓慢升温会在 140 ℃ 附近停留，乙醚增多。浓硫酸还会使乙醇炭化，自身被还原，产生 SO2 和 CO2。SO2 也能使溴水褪色，所以气体要先通过 NaOH 溶液除去 SO2，再用溴的四氯化碳溶液（或酸性 KMnO4 溶液）检验乙烯。温度计的水银球要插入液面以下，测的才是反应液的温度。',
  apparatus: [
    '圆底烧瓶（配温度计与导管）',
    '无水乙醇',
    '浓硫酸',
    '碎瓷片（沸石）',
    '酒精灯（或酒精喷灯）',
    'NaOH 溶液洗气瓶',
    '溴的四氯化碳溶液 / 酸性 KMnO4 溶液',
  ],
  steps: [
    '在圆底烧瓶中加入无水乙醇，沿瓶壁慢慢加入浓硫酸（乙醇与浓硫酸体积比约 1:3），边加边摇匀，冷却后放入几片碎瓷片。',
    '装好温度计，水银球插入液面以下；气体先通过 NaOH 溶液洗气瓶，再通入溴的四氯化碳溶液。',
    '迅速加热到 170 ℃ 并保持，不要慢慢升温，以免在 140 ℃ 附近停留而生成乙醚。',
    '观察反应液变黄、变黑（炭化），导管口有刺激性气味的气体，溴的四氯化碳溶液褪色。',
    '在 140 ℃ 左右重做：逸出的气体少得多，主要产物是乙醚（冷凝后收集到液体），溴的四氯化碳溶液不褪色。',
  ],
  params: [
    quantity('temp', '反应液温度', '℃', [100, 200, 5], 170),
    quantity('acidRatio', '浓硫酸与乙醇的体积比', '', [1, 3, 0.5], 3),
    select('heat', '升温方式', 'fast', {
      fast: '迅速升温（酒精喷灯，尽快越过 140 ℃）',
      slow: '缓慢升温（酒精灯，长时间停留在 140 ℃ 区间）',
    }),
    quantity('time', '加热时间', 'min', [2, 20, 1], 8),
  ],

  equationOf: p => PRODUCTS[ethanolInAcid(p).product].reaction,

  observe(p) {
    const flask = ethanolInAcid(p);
    const { type, conditions, seen } = PRODUCTS[flask.product];
    return {
      phenomena: [
        ...seen(flask),
        flask.isAcidRich &&
          `浓硫酸比例大（约 1:${short(flask.acid)}）时脱水能力强、反应快，但炭化更严重；适当降低酸的比例（醇酸体积比 1.0:1.5~1.0:1.0）能明显减少炭化`,
      ],
      type,
      conditions,
      [NEEDED]: true,
    };
  },

  conclude(p) {
    const { product, temp, acid, isFast } = ethanolInAcid(p);
    return {
      text: `温度决定乙醇怎样脱水：170 ℃ 时以分子内脱水（消去反应）为主，生成乙烯；140 ℃ 时以分子间脱水（取代反应）为主，生成乙醚。浓硫酸是催化剂和脱水剂，也会使乙醇炭化并产生 SO2，所以气体要先通过 NaOH 溶液除去杂质再检验。本次温度 ${short(temp, 0)} ℃、乙醇与浓硫酸体积比约 1:${short(acid)}、${isFast ? '迅速升温' : '缓慢升温'}：${PRODUCTS[product].result}`,
      errors: [
        '升温太慢、在 140 ℃ 区间停留过久，主要得到乙醚而不是乙烯',
        '温度计水银球没有插入反应液面以下，测到的是蒸气温度，无法判断反应液是否真的到了 170 ℃',
        '不先除去 SO2 就把气体通入溴水（或酸性 KMnO4 溶液）：SO2 同样能使它们褪色，结论不成立',
        '浓硫酸比例过大、温度过高或加热时间过长，反应液炭化发黑，产气量下降且杂质增多',
        '忘记加碎瓷片（沸石），液体暴沸可能把反应液冲进导管',
      ],
    };
  },

  picture,
};
