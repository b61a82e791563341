import { short } from '../../../numbers';
import { quantity, select } from '../../conditions';
import { NEEDED } from '../../hidden';
import type { Lesson } from '../../lesson';
import { type Hydrolysis, STAGES, starchHydrolysis } from './model';
import { picture } from './picture';

const TO_MALTOSE = '2(C6H10O5)n + nH2O → nC12H22O11';
const TO_GLUCOSE = '(C6H10O5)n + nH2O → nC6H12O6';
/** the step that was reached, or is under way */
const STEPS = {
  starch: TO_MALTOSE,
  dextrin: TO_MALTOSE,
  maltose: 'C12H22O11 + H2O → 2C6H12O6',
  glucose: TO_GLUCOSE,
};

const CATALYSTS = {
  h2so4: { used: '用稀硫酸', over: '稀硫酸，△', conditions: () => '稀硫酸催化、60~80 ℃ 水浴加热' },
  enzyme: {
    used: '用唾液淀粉酶',
    over: '淀粉酶',
    conditions: () => '唾液淀粉酶催化、约 37 ℃ 温水浴（沸水浴会使酶变性失活）',
  },
  none: {
    used: '不加催化剂',
    over: '催化剂',
    conditions: ({ isHeated }: Hydrolysis) => `不加催化剂、${isHeated ? '加热' : '常温'}（对照：几乎不水解）`,
  },
};

/** Only an acid solution has to be neutralised before the test for sugar. */
function tested({ stage, catalyst, staysMaltose }: Hydrolysis): string[] {
  const neutralised = catalyst === 'h2so4' ? '先加 NaOH 中和后' : '';
  switch (stage) {
    case 'starch':
      return [
        '取样滴加碘水，溶液立即变成深蓝色——淀粉基本没有水解',
        `另取样液${neutralised && '先加 NaOH 中和，再'}加新制 Cu(OH)2 加热，没有砖红色沉淀（还没有还原性糖生成）`,
      ];
    case 'dextrin':
      return [
        '取样滴加碘水，溶液呈蓝紫色→棕红色（生成糊精：淀粉已经部分水解，遇碘的显色变浅）',
        `样液${neutralised}与新制 Cu(OH)2 共热，出现少量砖红色沉淀（已经有还原性糖生成）`,
      ];
    case 'maltose':
      return [
        '取样滴加碘水不再变蓝（淀粉已完全水解，没有淀粉与碘的显色反应）',
        `样液${neutralised}与新制 Cu(OH)2 共热出现明显的砖红色沉淀（麦芽糖也是还原性糖，能还原 Cu(OH)2）`,
        staysMaltose
          ? '水解产物主要是麦芽糖（C12H22O11）：唾液淀粉酶只把淀粉水解到麦芽糖，要用麦芽糖酶或稀硫酸才能继续得到葡萄糖'
          : `此阶段水解产物主要是麦芽糖（C12H22O11）${catalyst === 'enzyme' ? '' : '，继续水解才得到葡萄糖'}`,
      ];
    case 'glucose':
      return [
        '取样滴加碘水不变蓝——淀粉已完全水解',
        '水解液先加 NaOH 中和稀硫酸后，与新制 Cu(OH)2 共热产生大量砖红色沉淀（葡萄糖，还原性糖）',
        '水解液也能发生银镜反应（水浴加热后管壁出现银镜），说明生成了葡萄糖',
      ];
  }
}

function remarks({ catalyst, isDenatured, isBoiling, temp, stage }: Hydrolysis): string[] {
  const t = short(temp, 0);
  if (catalyst === 'h2so4') {
    return [
      '酸催化必须加热：60~80 ℃ 水浴 5~6 min 就能水解完全（常温下几乎不水解）',
      '检验葡萄糖前一定要先加 NaOH 中和稀硫酸；但检验淀粉是否完全水解时要在冷却后的水解液中**直接**滴碘水，先加碱会使碘与 NaOH 反应、蓝色不出现',
    ];
  }
  if (catalyst === 'none')
    return ['不加催化剂时，即使加热很长时间也几乎不水解（对照实验说明催化剂是必要条件）'];
  if (isDenatured) {
    const bath = isBoiling ? '沸水浴' : '热水浴';
    return [`${bath}（约 ${t} ℃）中唾液淀粉酶变性失活，碘水仍变深蓝色：酶催化需要温和的温度`];
  }
  return [
    `唾液淀粉酶在 37 ℃ 左右活性最高：本次 ${t} ℃，水解${stage === 'maltose' ? '进行得比较顺利' : '速度一般'}`,
  ];
}

export const starch: Lesson = {
  id: 'starch-hydrolysis',
  name: '淀粉的水解（稀硫酸或淀粉酶催化）',
  aim: '观察淀粉在酸或酶催化下的分步水解，学会用碘水检验淀粉、用新制 Cu(OH)2 检验葡萄糖。',
  principle:
    '淀粉是天然高分子，分步水解：淀粉 → 糊精 → 麦芽糖 → 葡萄糖。完全水解：(C6H10O5)n + nH2O --催化剂--> nC6H12O6；中间两步是 2(C6H10O5)n + nH2O → nC12H22O11（麦芽糖）和 C12H22O11 + H2O → 2C6H12O6。催化剂用稀硫酸（必须加热，常用 60~80 ℃ 水浴 5~6 min）或淀粉酶（唾液淀粉酶在 37 ℃ 左右活性最高，只水解到麦芽糖；在沸水浴中变性失活）。两种检验：①用碘水检验淀粉，颜色由深蓝、蓝紫、棕红（糊精）到不变蓝（水解完全）；②用新制 Cu(OH)2（或银氨溶液）检验葡萄糖，**必须先加 NaOH 溶液中和稀硫酸**，否则酸会溶解 Cu(OH)2，看不到砖红色沉淀。检验淀粉是否水解完全时，要在冷却后的水解液中直接滴碘水，不能先加 NaOH 溶液，因为碘与 NaOH 反应，蓝色不出现。',
  apparatus: [
    '试管（甲：加催化剂并加热；乙：不加热对照；丙：加碱后再检验）',
    '淀粉溶液',
    '稀硫酸',
    '唾液淀粉酶（或淀粉酶溶液）',
    '碘水',
    '新制 Cu(OH)2',
    'NaOH 溶液',
    '水浴（60~80 ℃）',
  ],
  steps: [
    '取三支试管，各加入 2 mL 淀粉溶液；甲、丙中加入稀硫酸，乙中加入等体积的蒸馏水（不加热的对照）。',
    '把甲、丙放入 60~80 ℃ 水浴中加热 5~6 min，乙不加热。',
    '从甲中取样，冷却后直接滴入碘水（不变蓝，说明水解完全）；从乙中取样滴入碘水（变蓝）。',
    '取丙中的水解液，加 NaOH 溶液到碱性，再加新制 Cu(OH)2，加热，观察砖红色沉淀。',
    '用唾液淀粉酶代替稀硫酸重做（37 ℃ 水浴，不需要中和），比较两种催化剂的条件。',
  ],
  params: [
    select('cat', '催化剂', 'h2so4', {
      h2so4: '稀硫酸（酸催化，需加热）',
      enzyme: '唾液淀粉酶（最适约 37 ℃）',
      none: '不加催化剂（只加水，对照）',
    }),
    quantity('temp', '水浴温度', '℃', [20, 100, 5], 80),
    quantity('time', '水解时间', 'min', [2, 30, 1], 10),
  ],

  equationOf(p) {
    const { catalyst, stage } = starchHydrolysis(p);
    return {
      // saliva has no enzyme for the step after maltose
      equation: catalyst === 'enzyme' ? TO_MALTOSE : STEPS[stage],
      over: CATALYSTS[catalyst].over,
    };
  },
  overallOf: () => ({ equation: TO_GLUCOSE, over: '酸或酶' }),

  observe(p) {
    const hydrolysis = starchHydrolysis(p);
    return {
      phenomena: [...tested(hydrolysis), ...remarks(hydrolysis)],
      type: '水解反应（多糖的分步水解）',
      conditions: CATALYSTS[hydrolysis.catalyst].conditions(hydrolysis),
      [NEEDED]: hydrolysis.catalyst !== 'none',
    };
  },

  conclude(p) {
    const { catalyst, temp, time, stage } = starchHydrolysis(p);
    return {
      text: `淀粉在酸或酶催化下分步水解：淀粉 → 糊精 → 麦芽糖 → 葡萄糖。完全水解是 ${TO_GLUCOSE}。两种检验是判断的标尺：碘水检验淀粉（变蓝说明还有淀粉，不变蓝说明已水解完全），新制 Cu(OH)2 检验葡萄糖（先加 NaOH 中和酸，加热后有砖红色沉淀）。本次${CATALYSTS[catalyst].used}、${short(temp, 0)} ℃、${short(time, 0)} min，水解程度为第 ${STAGES.indexOf(stage)} 步（0 淀粉/1 糊精/2 麦芽糖/3 葡萄糖）。`,
      errors: [
        '检验葡萄糖前没有加 NaOH 中和稀硫酸，Cu(OH)2 被酸溶解，看不到砖红色沉淀',
        '为了"确保碱性"先加 NaOH 再滴碘水：碘与 NaOH 反应，蓝色不出现，无法判断淀粉是否水解完全',
        '用唾液淀粉酶却在沸水浴中加热：酶变性失活，水解几乎不发生（酶催化的最适温度约 37 ℃）',
        '加热时间太短或水浴温度太低（如只到 40 ℃ 用酸催化）：水解只到糊精/麦芽糖阶段，检验结果判读错误',
        '把"碘水不变蓝"直接当成"生成了葡萄糖"：不变蓝只说明淀粉已水解完，还要用新制 Cu(OH)2 或银镜反应确认葡萄糖',
      ],
    };
  },

  picture,
};
