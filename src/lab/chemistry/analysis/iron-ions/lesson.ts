import { powerText, rounded, short } from '../../../numbers';
import { quantity, select } from '../../conditions';
import type { Lesson } from '../../lesson';
import { ironModel } from './model';
import { picture } from './picture';
import { reactionOfTest, TURNS_RED, testOf } from './tests';

export const ironIons: Lesson = {
  id: 'iron-ion-test',
  name: 'Fe²⁺ / Fe³⁺ 的检验（KSCN、NaOH、K₃[Fe(CN)₆]）',
  aim: '用 KSCN、NaOH 和 K₃[Fe(CN)₆] 溶液检验 Fe³⁺ 和 Fe²⁺，弄清各自的依据，理解“先加 KSCN、后加氯水”的顺序为什么不能颠倒，并用比色法测定 Fe³⁺。',
  principle: [
    '①Fe³⁺ 遇 KSCN 溶液生成血红色的 Fe(SCN)₃，是检验 Fe³⁺ 最灵敏的方法；Fe²⁺ 遇 SCN⁻ 不显红色，所以只用 KSCN 不能检验 Fe²⁺。',
    '②Fe²⁺ 遇铁氰化钾溶液产生蓝色沉淀：3Fe2+ + 2[Fe(CN)6]3- = Fe3[Fe(CN)6]2↓，最灵敏；加 NaOH 溶液先产生白色沉淀 Fe(OH)₂，迅速变成灰绿色，最后变成红褐色：4Fe(OH)2 + O2 + 2H2O = 4Fe(OH)3。',
    '③顺序法：先加 KSCN 溶液，不变红，说明不含 Fe³⁺；再加少量氯水，变红，说明原来含有 Fe²⁺：2Fe2+ + Cl2 = 2Fe3+ + 2Cl-。颠倒顺序，就分不清红色是不是原来就有。',
    '④Fe³⁺ 遇 NaOH 溶液产生红褐色沉淀：Fe3+ + 3OH- = Fe(OH)3↓，与 Fe²⁺ 的颜色变化明显不同。',
    '【定量的一条】比色法：取 V mL 试样定容到 50.00 mL，管内浓度 = 试样浓度·V / 50.00，颜色的深浅与它成正比，所以读数与 V 的关系是过原点的直线，斜率就是灵敏度；读数接近满刻度时不再成正比，要稀释后重测。',
  ].join('\n'),
  apparatus: [
    '试管（3~5 支）和试管架',
    '胶头滴管',
    '新制 FeSO₄ 溶液（含 Fe²⁺）、FeCl₃ 溶液（含 Fe³⁺）',
    'KSCN 溶液',
    'NaOH 溶液',
    'K₃[Fe(CN)₆] 溶液',
    '新制氯水',
    '50.00 mL 比色管（容量瓶）和移液管',
    '白纸或比色卡（作背景）',
  ],
  steps: [
    '取三支洁净的试管，编号，各加入约 2 mL 待测溶液。',
    '第一支滴入 KSCN 溶液，观察是否变红（变红说明含有 Fe³⁺）。',
    '第二支逐滴加入 NaOH 溶液并振荡，观察沉淀的颜色和变化。',
    '第三支滴入 K₃[Fe(CN)₆] 溶液，观察是否产生蓝色沉淀（蓝色沉淀说明含有 Fe²⁺）。',
    '顺序法：另取一支试管，先加 KSCN 溶液，再加少量氯水。',
    '比色：用移液管取 V mL 试样放入 50.00 mL 比色管，定容到刻度。',
    '加 KSCN 溶液显色，在同一张白纸上与标准色阶比较，读数；改变 V 重做，画出读数–V 图线。',
    '注意：检验 Fe²⁺ 要用新制的 FeSO₄ 溶液；读数接近满刻度时，稀释后重测。',
  ],
  params: [
    select('sample', '待测试样', 'fe2', {
      fe2: '新制 FeSO₄ 溶液（含 Fe²⁺）',
      fe3: 'FeCl₃ 溶液（含 Fe³⁺）',
    }),
    select('test', '所用试剂（检验方法）', 'kscn', {
      kscn: 'KSCN 溶液（络合显色）',
      naoh: 'NaOH 溶液（氢氧化物沉淀法）',
      ferri: 'K₃[Fe(CN)₆] 溶液（铁氰化钾法）',
      chlorine: '先加 KSCN、再加氯水（顺序法）',
    }),
    quantity('oxidation', 'Fe²⁺ 被空气氧化的程度', '（0=新制，1=完全氧化）', [0, 1, 0.05], 0),
    quantity('kscn', 'KSCN 溶液滴数', '滴', [1, 5, 1], 2),
    quantity('fvol', '取样体积（定容到 50.00 mL 比色管）', 'mL', [0.2, 5, 0.1], 0.5),
  ],
  columns: [
    { key: 'fvol', label: '取样体积 V', unit: 'mL' },
    { key: 'cFlask', label: '比色管内 c(Fe³⁺)', unit: 'mol/L' },
    { key: 'color', label: '血红色深度（颜色读数）', unit: '/100' },
    { key: 'ox', label: 'Fe²⁺ 氧化程度', unit: '' },
    { key: 'vk', label: 'KSCN 滴数', unit: '滴' },
    { key: 'blue', label: '蓝色沉淀强度', unit: '/100' },
    { key: 'brown', label: '红褐色沉淀强度', unit: '/100' },
  ],
  graph: {
    x: 'fvol',
    y: 'color',
    fit: 'origin',
    title: '比色法：血红色深度随取样体积的变化（过原点直线，斜率 = 比色灵敏度）',
    xLabel: '取样体积 V / mL',
    yLabel: '血红色深度（颜色读数）/ 100',
    note: 'V mL 试样定容到 50.00 mL，管内浓度 = 试样浓度·V / 50.00，读数与 V 成正比，图线过原点，斜率就是这套比色装置的灵敏度。试样和 KSCN 滴数不变、只改变取样体积时，r² 才有意义；两种点混在一起，r² 变小。新制 FeSO₄ 溶液不显红色，读数总是 0，要用含 Fe³⁺ 的试样（FeCl₃ 溶液，或已部分氧化的 FeSO₄ 溶液）。读数接近 100 时已经饱和，要稀释后重测：0.0200 mol/L 的试样取约 1.0 mL 就到满刻度，可用的线性范围是 0.2~1.0 mL。',
  },
  cycle: 5,

  equationOf: p => reactionOfTest(ironModel(p)),
  overallOf: () => ({ ...TURNS_RED, ionic: `${TURNS_RED.ionic}；Fe2+ 与 SCN- 不显红色` }),

  observe(p) {
    const sample = ironModel(p);
    const { drops, volume, inFlask, color } = sample;
    const test = testOf(sample);
    return {
      phenomena: [
        ...test.seen(sample),
        `最终现象：${test.find(sample).text}`,
        sample.isDeep &&
          `血红色很深，随放置时间延长约 ${short(sample.fading, 1)} s 后略有变浅（络合平衡受温度与浓度影响）`,
        sample.hasYellowed &&
          '试管里的 FeSO₄ 溶液放置过程中由浅绿逐渐转黄：Fe²⁺ 已被空气中的 O₂ 氧化为 Fe³⁺，这会让"先不变红"的判断失真',
        sample.test === 'ferri' &&
          !sample.isFerrous &&
          '对 Fe³⁺ 溶液加铁氰化钾不产生蓝色沉淀 —— 说明该试剂只对 Fe²⁺ 灵敏',
      ],
      conditions: test.conditions,
      type: '离子的检验（络合显色 / 沉淀法 / 氧化还原顺序法）',
      measures: {
        fvol: rounded(volume, 2),
        cFlask: inFlask ? powerText(inFlask, 2) : '0',
        color: rounded(color, 1),
        ox: rounded(sample.oxidised, 2),
        vk: rounded(drops, 1),
        blue: rounded(sample.blue, 1),
        brown: rounded(sample.brown, 1),
      },
    };
  },

  conclude(p) {
    const sample = ironModel(p);
    const { ion } = testOf(sample).find(sample);
    return {
      text: [
        '检验 Fe³⁺ 的三条依据：加 KSCN 溶液变成血红色（Fe(SCN)₃）；加 NaOH 溶液产生红褐色沉淀 Fe(OH)₃；溶液本身呈棕黄色。',
        '检验 Fe²⁺ 的三条依据：加 K₃[Fe(CN)₆] 溶液产生蓝色沉淀（最灵敏）；加 NaOH 溶液先产生白色沉淀 Fe(OH)₂，迅速变成灰绿色，最后变成红褐色；加 KSCN 溶液不变红，再加氯水变红。',
        `本组被测试样当前判定为：${ion ? `含有 ${ion}` : '不能判定（试样已被氧化或所选试剂不适用）'}。`,
      ],
      errors: [
        '只用 KSCN 溶液检验 Fe²⁺：Fe²⁺ 遇 SCN⁻ 不变红，得不出结论，要再加氧化剂（氯水）或改用铁氰化钾溶液',
        '顺序颠倒，先加氯水、后加 KSCN 溶液：溶液总会变红，分不清原来含 Fe²⁺ 还是 Fe³⁺',
        '用放置已久的 FeSO₄ 溶液：Fe²⁺ 被空气慢慢氧化（浅绿变黄），“先加 KSCN 不变红”这一步就不成立，应当现用现配',
        '把“多加几滴 KSCN 颜色更深”当作判据：KSCN 不含铁，过量也不会自己变红，那只说明原来加得太少；红色的深浅由 Fe³⁺ 的浓度决定',
        '观察氢氧化物的颜色时没有等够：白色、灰绿色、红褐色是逐步氧化的过程，溶液中溶有氧气或振荡太猛时白色一闪而过，误认为直接产生红褐色沉淀',
      ],
    };
  },

  picture,
};
