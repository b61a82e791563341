import { short } from '../../../numbers';
import { quantity, select } from '../../conditions';
import type { Lesson } from '../../lesson';
import { glucoseReducing, type Tube } from './model';
import { picture } from './picture';

const WITH_SILVER = {
  equation: 'CH2OH(CHOH)4CHO + 2[Ag(NH3)2]OH → CH2OH(CHOH)4COONH4 + 2Ag↓ + 3NH3 + H2O',
  over: '△',
};
const WITH_COPPER = {
  equation: 'CH2OH(CHOH)4CHO + 2Cu(OH)2 → CH2OH(CHOH)4COOH + Cu2O↓ + 2H2O',
  over: '△',
};

const LACKS = {
  'warmth and time': '水浴温度偏低、时间又短',
  glucose: '葡萄糖太稀',
  time: '加热时间太短',
};

const mirrorSeen = (layer: string): string[] => [
  `试管内壁附着一层光亮如镜的金属银（银镜），银层${layer}`,
  '溶液逐渐变成浅褐色、管壁上出现细小的银粒（银沉积在管壁上）',
  '把液体倒出后用稀硝酸可以洗去管壁上的银（银溶于稀硝酸），说明析出的确实是金属银',
];

const OUTCOMES = {
  mirror: {
    seen: ({ isPlenty }: Tube) => mirrorSeen(isPlenty ? '较厚且均匀' : '较薄'),
  },
  patches: {
    seen: ({ isPlenty }: Tube) => mirrorSeen(isPlenty ? '较厚' : '较薄'),
  },
  powder: {
    seen: () => [
      '加热过猛（水浴接近沸腾）：试管内壁得到的是黑色疏松的银粉，而不是光亮的银镜',
      '溶液发暗、出现黑色悬浮小颗粒（银以细小颗粒析出）——银镜反应要用水浴温和加热，且加热时不能振荡',
    ],
  },
  dull: {
    seen: ({ time, lack }: Tube) => [
      `${LACKS[lack]}，${short(time, 0)} min 内管壁只是发暗，还没有形成光亮的银镜`,
      '溶液基本还是无色的（银氨溶液被还原的量很少）',
    ],
  },
  brickRed: {
    seen: ({ isPlenty }: Tube) => [
      '蓝色絮状沉淀（新制 Cu(OH)2）在加热过程中逐渐变成砖红色沉淀（Cu2O）',
      '溶液由蓝色逐渐变浅，管壁上出现红色物质（Cu2O 附着在管壁上）',
      `砖红色沉淀的量随葡萄糖浓度与加热时间增加而增多${isPlenty ? '（本次沉淀很多）' : ''}`,
    ],
  },
  black: {
    seen: () => [
      'NaOH 不足（CuSO4 过量）时，加热后出现黑色物质（CuO 与 Cu2O 混在一起），砖红色沉淀看不清',
      '蓝色絮状沉淀先变深、再变黑，说明体系不是碱性条件——检验还原性糖必须在碱性条件下进行',
    ],
  },
};

export const glucose: Lesson = {
  id: 'glucose-silver',
  name: '葡萄糖的银镜反应与新制氢氧化铜反应',
  aim: '观察葡萄糖还原银氨溶液产生银镜、还原新制 Cu(OH)2 产生砖红色 Cu2O，掌握两种试剂的配制方法和使用条件。',
  principle:
    '葡萄糖是多羟基醛，醛基（—CHO）能被弱氧化剂氧化，所以葡萄糖有还原性。①银镜反应：C6H12O6 + 2Ag(NH3)2OH --水浴--> C6H15NO7 + 2Ag↓ + 3NH3 + H2O，产物是葡萄糖酸铵，用结构简式表示为 CH2OH(CHOH)4CHO + 2[Ag(NH3)2]OH → CH2OH(CHOH)4COONH4 + 2Ag↓ + 3NH3 + H2O。银氨溶液（托伦试剂）要现配现用：向 AgNO3 溶液中逐滴加入稀氨水，到最初产生的沉淀恰好溶解为止；久置会产生易爆的雷银（主要成分是氮化银）。试管要洁净（先用 NaOH 溶液煮沸除去油污），只能水浴加热，不能直接加热。②与新制 Cu(OH)2 反应：C6H12O6 + 2Cu(OH)2 --Δ--> C6H12O7 + Cu2O↓ + 2H2O（葡萄糖酸和砖红色的 Cu2O）。新制 Cu(OH)2 是向 NaOH 溶液中滴入少量 CuSO4 溶液得到的，**碱必须过量**：反应要在碱性条件下进行；CuSO4 过量时加热产生黑色的 CuO，会掩盖砖红色。溶液呈酸性时，先用碱中和，再检验葡萄糖等还原性糖。',
  apparatus: [
    '洁净试管（用 NaOH 煮沸除油污）',
    '2% AgNO3 溶液',
    '2% 稀氨水',
    '10% NaOH 溶液',
    '5% CuSO4 溶液',
    '葡萄糖溶液',
    '温水浴（温度计）',
  ],
  steps: [
    '配制银氨溶液：取 1 mL 2% AgNO3 溶液，边振荡边逐滴加入 2% 稀氨水，到最初产生的沉淀恰好溶解为止（现配现用）。',
    '加入 3~4 滴葡萄糖溶液，振荡混匀，放在温水浴中静置几分钟；加热时不要振荡，也不要直接加热。',
    '观察试管内壁的银镜；实验后用稀硝酸洗去。',
    '另取一支试管，向 10% NaOH 溶液中滴入 4~5 滴 5% CuSO4 溶液，得到蓝色的新制 Cu(OH)2 悬浊液，碱要明显过量。',
    '加入葡萄糖溶液，加热至沸腾，观察蓝色絮状沉淀变成砖红色的 Cu2O。',
  ],
  params: [
    select('reagent', '弱氧化剂', 'silver', {
      silver: '银氨溶液（银镜反应）',
      cuoh2: '新制 Cu(OH)2 悬浊液（砖红色沉淀）',
    }),
    quantity('bath', '水浴温度', '℃', [30, 100, 5], 60),
    select('alkali', '碱性条件', 'enough', {
      enough: '按教材操作（银氨溶液滴到沉淀恰好溶解 / Cu(OH)2 时碱明显过量）',
      poor: '氨水加过量 / 制 Cu(OH)2 时 CuSO4 过量（碱不足）',
    }),
    quantity('conc', '葡萄糖溶液浓度', '%', [1, 20, 1], 10),
    quantity('time', '水浴加热时间', 'min', [1, 15, 1], 5),
  ],

  equationOf: p => (glucoseReducing(p).isSilver ? WITH_SILVER : WITH_COPPER),

  observe(p) {
    const tube = glucoseReducing(p);
    const { isSilver, isPoor, bath, conc, outcome } = tube;
    return {
      phenomena: [
        ...OUTCOMES[outcome].seen(tube),
        !isSilver &&
          tube.isCool &&
          `温度偏低：蓝色沉淀的变化很慢${isPoor ? '' : '，需要加热到接近沸腾才容易看到砖红色'}`,
        isSilver &&
          (isPoor
            ? '氨水加得过多（沉淀溶解后仍继续滴加）：银氨溶液的氧化能力下降，银镜出现得很慢、不均匀——教材要求"滴到最初生成的沉淀恰好溶解为止"'
            : '试管先用 NaOH 溶液煮沸洗净（除油污），银才能均匀附着；银氨溶液现配现用，久置会生成易爆的雷银'),
        tube.isConcentrated &&
          `葡萄糖浓度较高（${short(conc, 0)}%）：反应更快、现象更明显，但浓度过高时产物颜色会偏深`,
      ],
      type: isSilver ? '氧化反应（醛基被银氨溶液氧化，银镜反应）' : '氧化反应（醛基被新制 Cu(OH)2 氧化）',
      conditions: isSilver
        ? `新制银氨溶液${isPoor ? '' : '（AgNO3 中逐滴加稀氨水至沉淀恰好溶解）'}、${outcome === 'powder' ? '' : '温'}水浴加热约 ${short(bath, 0)} ℃（不可直接加热）`
        : `新制 Cu(OH)2 悬浊液、${isPoor ? '' : '碱性（NaOH 明显过量）、'}加热约 ${short(bath, 0)} ℃`,
    };
  },

  conclude(p) {
    const { isSilver, isPoor, bath } = glucoseReducing(p);
    return {
      text: [
        '葡萄糖分子中含醛基，有还原性，能把弱氧化剂还原：',
        isSilver
          ? '与银氨溶液水浴加热时析出金属银，在洁净试管内壁上形成银镜；'
          : '与新制 Cu(OH)2 共热时生成砖红色 Cu2O 沉淀。',
        '两个反应都要在碱性条件下进行：银氨溶液现配现用（久置会产生易爆炸的物质），只能水浴加热，不能直接加热；新制 Cu(OH)2 用 NaOH 溶液和少量 CuSO4 溶液配制，碱要明显过量。',
        `本次水浴 ${short(bath, 0)} ℃、`,
        isPoor ? '碱性条件不合适（氨水过量 / 碱不足），现象不理想。' : '按教材的碱性条件操作。',
      ],
      errors: [
        '试管内壁不洁净（有油污）：银附着不均匀，出现黑色斑点而不是光亮银镜',
        '直接加热代替水浴、或者加热时振荡试管：得到黑色疏松的银粉而不是银镜',
        '银氨溶液放置过久或氨水加得过量：前者生成易爆的雷银，后者使银镜出现很慢、不均匀',
        '配制新制 Cu(OH)2 时 CuSO4 过量（碱不足）：加热生成黑色 CuO，砖红色沉淀看不清',
        '检验水解液（如淀粉水解液）中的葡萄糖时没有先加 NaOH 中和酸，Cu(OH)2 被酸溶解，看不到砖红色沉淀',
        '把"砖红色沉淀"与"红色沉淀"混为一谈：Cu2O 是砖红色，铜单质是紫红色',
      ],
    };
  },

  picture,
};
