import { differ } from '../../../fits';
import { fixed, rounded, short } from '../../../numbers';
import { quantity, select } from '../../conditions';
import type { Lesson } from '../../lesson';
import { readingError } from '../reading-error';
import { CATALYSTS, type Decomposition, decomposition, WANTED } from './model';
import { picture } from './picture';
import { additionOf, speedText } from './texts';

const BUBBLING = {
  vigorous: '立即产生大量气泡',
  prompt: '立即产生气泡',
  gentle: '产生气泡，但不剧烈',
  faint: '只有很少的气泡',
};
/** at most gentle */
const alone = (isFaint: boolean): string => (isFaint ? '几乎看不到气泡' : '只有少量气泡慢慢冒出');

const tooLittle = ({ total }: Decomposition): string =>
  `2 mL 溶液最多放出 ${fixed(total, 1)} mL O₂，收集不到 ${WANTED} mL，不记时间`;

function waiting(found: Decomposition): string {
  const { isSoon, isEnough, time } = found;
  if (!isSoon) return '收集 20 mL O₂ 需要很长时间（本条件下未能在 1 h 内收满，不记时间）';
  if (!isEnough) return tooLittle(found);
  const [length, wait] =
    time < 600 ? ['较长时间', `${short(time, 0)} s`] : ['很长时间', `${short(time / 60, 0)} min`];
  return `收集 20 mL O₂ 需要${length}（按此速率约需 ${wait}，作为对照，不计时）`;
}

function catalysed(found: Decomposition): (string | false)[] {
  const { catalyst, bubbling, vO2, relights, isEnough } = found;
  return [
    `${additionOf(found)} 后${BUBBLING[bubbling]}（产气速率 v ≈ ${speedText(vO2)} mL/s）`,
    relights
      ? '把带火星的木条伸到管口，木条复燃，说明生成的气体是 O₂'
      : '把带火星的木条伸到管口，O₂ 太少，木条没有复燃',
    relights && '试管壁发热，说明 H₂O₂ 分解是放热反应',
    `反应结束后 ${catalyst.name}的质量和化学性质都没有改变（催化剂的特点）`,
    !isEnough && tooLittle(found),
  ];
}

function uncatalysed(found: Decomposition): string[] {
  const { isFaintAlone, isWarm, temp } = found;
  return [
    `不加催化剂时${alone(isFaintAlone)}${isFaintAlone ? '，放置很久试管内也没有明显变化' : ''}`,
    waiting(found),
    isWarm
      ? `说明在 ${short(temp)} ℃ 时 H₂O₂ 分解仍然较慢，需要催化剂才能明显加快`
      : '说明常温下 H₂O₂ 分解很慢，需要催化剂或加热才能明显加快',
  ];
}

export const rateCatalyst: Lesson = {
  id: 'rate-catalyst',
  name: '催化剂对化学反应速率的影响（H₂O₂ 分解）',
  aim: '比较不加催化剂和加入 MnO₂、FeCl₃、CuSO₄ 时 H₂O₂ 分解的快慢，测量产气速率并作图。',
  principle: [
    '2H2O2 = 2H2O + O2↑，MnO₂、Fe³⁺、Cu²⁺ 都能催化这个反应。',
    '催化剂降低反应的活化能，使活化分子百分数增大，反应加快；反应前后催化剂的质量和化学性质不变。',
    '取浓度、体积都相同的 H₂O₂ 溶液，测量收集 20 mL O₂ 所需的时间 t，平均速率 v = V(O₂)/t，也可以用 1/t 比较。',
    '用同一种催化剂时，v 与 H₂O₂ 的浓度成正比：v = k·c。',
    '不同催化剂的 k 不同：MnO₂ > Fe³⁺ > Cu²⁺ > 不加催化剂。',
  ].join('\n'),
  apparatus: [
    '试管',
    '药匙',
    '胶头滴管',
    '量筒',
    '秒表',
    '带火星的木条',
    '5% H₂O₂ 溶液',
    'MnO₂ 粉末',
    'FeCl₃ 溶液',
    'CuSO₄ 溶液',
    '排水法集气装置（或注射器）',
  ],
  steps: [
    '在几支试管中各加入 2 mL 相同浓度的 H₂O₂ 溶液。',
    '一支不加催化剂，其余分别加入 MnO₂、FeCl₃ 溶液、CuSO₄ 溶液。',
    '立即塞上带导管的塞子，用排水法（或注射器）收集气体，同时开始计时。',
    '记下收集 20 mL O₂ 的时间 t，算出 v = 20/t。',
    '用带火星的木条检验气体；改变 H₂O₂ 的浓度（或催化剂用量）重做，作图比较。',
  ],
  params: [
    select('cat', '催化剂', 'mno2', CATALYSTS, ({ name }) => name),
    quantity('catAmt', '催化剂用量', 'g', [0, 1, 0.05], 0.2),
    quantity('cH2O2', 'H₂O₂ 溶液浓度', '%', [1, 20, 1], 5),
    quantity('temp', '温度', '℃', [10, 50, 1], 25),
  ],
  columns: [
    { key: 'cH2O2', label: 'H₂O₂ 浓度', unit: '%' },
    { key: 'catAmt', label: '催化剂用量', unit: 'g' },
    { key: 'temp', label: '温度', unit: '℃' },
    { key: 'vO2', label: '平均产气速率 v(O₂)', unit: 'mL/s', figures: 3 },
    { key: 't20', label: '收集 20 mL O₂ 的时间', unit: 's', decimals: 1 },
    { key: 'o2Total', label: '理论产氧量（2 mL 溶液）', unit: 'mL', decimals: 1 },
    { key: 'rateRel', label: '相对速率（MnO₂ 满量程=100）', unit: '', figures: 3 },
  ],
  graph: {
    x: 'cH2O2',
    y: 'vO2',
    fit: 'origin',
    title: '平均产气速率–H₂O₂ 浓度 图线（v = k·c）',
    note: '只改变 H₂O₂ 的浓度，保持催化剂、用量和温度不变：产气速率与浓度成正比，图线是过原点的直线。换一种催化剂只改变斜率，k 越大图线越陡；不加催化剂时斜率很小。',
  },

  equationOf: p => ({ equation: '2H2O2 = 2H2O + O2↑', over: decomposition(p).added.formula }),

  observe(p, ctx) {
    const found = decomposition(p);
    const { percent, temp, catalyst, isCatalysed, isHelped, isWarm } = found;
    const help = isHelped ? `${catalyst.short} 催化，` : isCatalysed ? '' : '不加催化剂，';
    return {
      phenomena: [
        ...(isCatalysed ? catalysed(found) : uncatalysed(found)),
        found.isStrong && `H₂O₂ 浓度大（${fixed(percent, 0)}%），产气明显更快、更剧烈`,
        found.isDilute && `H₂O₂ 浓度小（${fixed(percent, 0)}%），气泡产生得很慢（与浓度大时相比）`,
        found.isSaturated && '催化剂用量已较大，速率增大但趋于饱和（再增加用量效果不明显）',
        found.hasLittle && '催化剂用量很少，速率接近不加催化剂时的水平',
        isWarm &&
          (isHelped ? '温度升高，分解速率进一步加快（催化剂与温度共同影响速率）' : '温度升高，分解速率加快'),
      ],
      type: '分解反应（催化剂对速率的影响）',
      conditions: `常温（或水浴控温），${help}排水法收集并计量气体`,
      measures: {
        cH2O2: percent,
        catAmt: found.amount,
        temp,
        vO2: found.vO2,
        t20: found.isCollected ? rounded(found.time, 1) * (1 + 0.01 * readingError(ctx, 1)) : null,
        o2Total: found.total,
        rateRel: found.rateRel,
        kRel: found.kRel,
      },
    };
  },

  conclude(p, count, all) {
    const { catalyst, isHelped, bubbling, isFaintAlone, relights } = decomposition(p);
    const torch = relights ? '，带火星的木条复燃（生成 O₂）' : '';
    return {
      text: [
        '催化剂能加快 H₂O₂ 的分解速率：',
        isHelped
          ? `加入 ${catalyst.name} 后${BUBBLING[bubbling]}${torch}，而相同条件下不加催化剂时`
          : '相同条件下加入足量 MnO₂ 等催化剂后气泡多得多，带火星的木条复燃（生成 O₂），而不加催化剂时',
        `${alone(isFaintAlone)}。`,
        '催化剂降低反应活化能、增大活化分子百分数，但反应前后其质量和化学性质不变，也不改变产物。',
        `共记录 ${count} 组数据：${differ(all.map(decomposition), 'percent') ? '' : '改变浓度多测几次，可以看到'}同一催化剂下产气速率与 H₂O₂ 浓度成正比（v = k·c），`,
        '不同催化剂的 k 不同（MnO₂ > Fe³⁺ > Cu²⁺ > 不加催化剂）。',
        differ(all.map(decomposition), 'kRel', 'temp') &&
          '表中有催化剂、用量或温度不同的数据，它们各有一条直线，要分别作图。',
      ],
      errors: [
        'O₂ 收集与计时不同步（开始产生气泡与按下秒表之间有间隔），产气速率偏小',
        'MnO₂ 粉末附着在管壁或部分沉底，与 H₂O₂ 接触不充分，速率偏低',
        'H₂O₂ 会自行分解且浓度随时间降低（尤其放置较久），浓度按标签值计算会有偏差',
        '排水法量气时量筒内液面与外部液面不平，读数偏大或偏小',
        '反应放热使溶液温度升高，温度升高本身也会加快分解，速率被高估',
      ],
    };
  },

  picture,
};
