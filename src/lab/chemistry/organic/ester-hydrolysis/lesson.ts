import { short } from '../../../numbers';
import { quantity, select } from '../../conditions';
import type { Lesson } from '../../lesson';
import { spaced } from '../../spaced';
import { esterInThreeMedia, MEDIA, type Tubes } from './model';
import { picture } from './picture';

const REVERSIBLE = 'CH3COOC2H5 + H2O ⇌ CH3COOH + CH3CH2OH';

/** `heated` is put after the medium */
const HYDROLYSIS = {
  acid: {
    reaction: { equation: REVERSIBLE, over: '稀硫酸，△' },
    type: '水解反应（酯的酸性水解，可逆）',
    conditions: (heated: string) => `稀硫酸催化、${heated}（可逆）`,
  },
  base: {
    reaction: { equation: 'CH3COOC2H5 + NaOH → CH3COONa + CH3CH2OH', over: '△' },
    type: '水解反应（酯的碱性水解，不可逆）',
    conditions: (heated: string) => `NaOH 溶液、${heated}`,
  },
  water: {
    reaction: { equation: REVERSIBLE, over: '△' },
    type: '水解反应（酯的水解，可逆）',
    conditions: (heated: string) => `蒸馏水、${heated}（无催化剂，仅自催化）`,
  },
};

function seen({ medium, layer, leavesLittle }: Tubes): string[] {
  if (medium === 'water') {
    return [
      '同样温度和时间下，酯层几乎不变（没有催化剂，水解速率极慢）',
      '长时间加热后酯层略有变薄：生成的乙酸起了自催化作用',
    ];
  }
  if (layer === 'same') {
    return [
      '酯层几乎没有变薄（温度偏低或时间太短，水解得很少）',
      `继续加热，酯层会逐渐变薄${medium === 'acid' ? '，但不会消失' : '，直到完全消失'}`,
    ];
  }
  if (medium === 'acid') {
    return [
      '油状酯层明显变薄，但不能完全消失——酸性水解是可逆反应，达到平衡后仍有酯剩余',
      '溶液能使紫色石蕊变红（生成了乙酸），同时能闻到乙酸和乙醇的气味（稀硫酸也使石蕊变红，所以要靠气味判断）',
      '稀硫酸只起催化作用，不消耗产物，所以水解程度受平衡限制',
    ];
  }
  if (layer === 'gone') {
    return [
      '油状酯层随加热逐渐变薄，最后完全消失（水解产生的乙酸被 NaOH 中和，平衡不断正移，水解彻底）',
      '闻到的是乙醇的气味，果香味消失（酯已水解完）',
      '溶液仍显碱性：乙酸被中和成乙酸钠，所以 NaOH 足量时碱性水解不是可逆反应',
    ];
  }
  return [
    `酯层${leavesLittle ? '明显变薄，但仍剩下少量' : '变薄，但仍剩下'}油状物（温度偏低或时间太短，继续加热可完全消失）`,
    '溶液中有乙酸钠生成（乙酸被 NaOH 中和），这正是水解平衡正移的原因',
  ];
}

export const esterHydrolysis: Lesson = {
  id: 'ester-hydrolysis',
  name: '乙酸乙酯的水解（酸性条件与碱性条件对比）',
  aim: '比较乙酸乙酯在稀硫酸、NaOH 溶液和蒸馏水中的水解，理解碱性水解为什么能进行完全。',
  principle:
    '酸性水解可逆：CH3COOC2H5 + H2O <=稀硫酸,△=> CH3COOH + CH3CH2OH，稀硫酸只起催化作用，达到平衡时仍有酯剩余，酯层只变薄。碱性水解趋于完全：CH3COOC2H5 + NaOH --Δ--> CH3COONa + CH3CH2OH，生成的乙酸被中和成乙酸钠，浓度不断减小，平衡不断正移，酯层完全消失；NaOH 足量时不可逆。在蒸馏水中没有酸，只靠生成的乙酸催化（自催化），反应极慢，酯层几乎不变。',
  apparatus: [
    '三支试管（放在同一水浴中）',
    '乙酸乙酯',
    '稀硫酸（1:5）',
    'NaOH 溶液（30%）',
    '蒸馏水',
    '水浴加热装置',
    '紫色石蕊（检验酸性）',
  ],
  steps: [
    '在三支相同的试管中各加入约 1 mL 乙酸乙酯。',
    '分别加入等体积的稀硫酸、NaOH 溶液和蒸馏水，振荡，放入同一水浴中加热相同的时间。',
    '比较酯层的厚度：稀硫酸中变薄，NaOH 溶液中消失，蒸馏水中几乎不变。',
    '闻三支试管的气味。蒸馏水一管可以用紫色石蕊溶液检验是否生成了乙酸；稀硫酸本来就使石蕊变红，不能这样检验。',
    '比较三支试管，用平衡移动解释为什么在 NaOH 溶液中水解完全。',
  ],
  params: [
    select('medium', '水解介质', 'acid', {
      acid: '稀硫酸（酸性水解，可逆）',
      base: 'NaOH 溶液（碱性水解，趋于完全）',
      water: '蒸馏水（中性对照）',
    }),
    quantity('temp', '水浴温度', '℃', [30, 100, 5], 70),
    quantity('time', '加热时间', 'min', [1, 20, 1], 5),
    quantity('ester', '乙酸乙酯用量', 'mL', [0.5, 3, 0.25], 1),
  ],

  equationOf: p => HYDROLYSIS[esterInThreeMedia(p).medium].reaction,

  observe(p) {
    const tubes = esterInThreeMedia(p);
    const { type, conditions } = HYDROLYSIS[tubes.medium];
    const faster = tubes.medium === 'water' ? '' : '水解速率明显加快，同时';
    const smell = tubes.layer === 'gone' ? '' : '（试管口能闻到较浓的酯的气味）';
    return {
      phenomena: [
        ...seen(tubes),
        tubes.isNearlyBoiling && `水浴接近沸腾，${faster}乙酸乙酯挥发加快${smell}`,
        tubes.isPlenty &&
          `乙酸乙酯用量较多，酯层较厚：${tubes.medium === 'base' ? '要让它完全消失需要更长时间或更高的温度' : '同样时间内水解的比例更小'}`,
      ],
      type,
      conditions: conditions(`水浴加热约 ${short(tubes.temp, 0)} ℃`),
    };
  },

  conclude(p) {
    const { medium, temp, time } = esterInThreeMedia(p);
    return {
      text: `乙酸乙酯在酸性和碱性条件下都能水解，但程度不同：稀硫酸只起催化作用，反应可逆，酯层变薄而不消失；NaOH 溶液把生成的乙酸中和成乙酸钠，平衡不断正移，NaOH 足量时水解完全，酯层消失；在蒸馏水中没有催化剂，酯层几乎不变。本次${spaced(`用${MEDIA[medium].name}`)}，水浴 ${short(temp, 0)} ℃、加热 ${short(time)} min。`,
      errors: [
        '三支试管的酯用量、加热温度与时间不一致，无法比较（必须同水浴、同时间、同体积）',
        '用浓硫酸代替稀硫酸：浓硫酸会使酯炭化，还可能把乙醇氧化，现象被掩盖',
        '加入的 NaOH 太少：乙酸不能被完全中和，水解仍受平衡限制、酯层消失不完全',
        '加热温度过高使乙酸乙酯大量挥发，酯层"变薄"是挥发造成的假象',
        '忘记振荡：酯与水不相溶，接触面小，水解速率明显偏慢',
      ],
    };
  },

  picture,
};
