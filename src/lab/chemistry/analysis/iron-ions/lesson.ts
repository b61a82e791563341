import { powerText, rounded, short } from '../../../numbers';
import { quantity, select } from '../../conditions';
import type { Lesson } from '../../lesson';
import { ironModel } from './model';
import { picture } from './picture';
import { testOf } from './tests';

export const ironIons: Lesson = {
  id: 'iron-ion-test',
  name: 'Fe²⁺ / Fe³⁺ 的检验（KSCN、NaOH、K₃[Fe(CN)₆]）',
  aim: '用 KSCN、NaOH 和 K₃[Fe(CN)₆] 溶液检验 Fe³⁺ 和 Fe²⁺，弄清各自的依据，理解“先加 KSCN、后加氯水”的顺序为什么不能颠倒，并用比色法测定 Fe³⁺。',
  principle: [
    '①Fe³⁺ 遇 KSCN 溶液显红色，非常灵敏；Fe²⁺ 遇 SCN⁻ 不显红色。',
    '②Fe²⁺ 遇铁氰化钾溶液产生蓝色沉淀；加 NaOH 溶液先产生白色沉淀，迅速变成灰绿色，最后变成红褐色：4Fe(OH)2 + O2 + 2H2O = 4Fe(OH)3。',
    '③顺序法：先加 KSCN 溶液，不变红，说明不含 Fe³⁺；再加少量氯水，变红，说明原来含有 Fe²⁺。颠倒顺序，就分不清 Fe³⁺ 是原有的还是氧化得到的。',
    '④比色法：取 V mL 试样定容到 50.00 mL，再显色。颜色的深浅与管内 Fe³⁺ 浓度成正比，所以读数与 V 的关系是过原点的直线；读数接近 100 时要稀释后重测。',
  ].join('\n'),
  apparatus: [
    '试管和试管架',
    '胶头滴管',
    '新制 FeSO₄ 溶液',
    'FeCl₃ 溶液',
    'KSCN 溶液',
    'NaOH 溶液',
    'K₃[Fe(CN)₆] 溶液',
    '新制氯水',
    '50.00 mL 比色管和移液管',
  ],
  steps: [
    '取三支试管，各加入约 2 mL 待测溶液。',
    '第一支滴入 KSCN 溶液，观察是否变红。',
    '第二支逐滴加入 NaOH 溶液，观察沉淀的颜色和变化。',
    '第三支滴入 K₃[Fe(CN)₆] 溶液，观察是否产生蓝色沉淀。',
    '顺序法：另取一支试管，先加 KSCN 溶液，再加少量氯水。',
    '比色：取不同体积的试样定容到 50.00 mL，加 KSCN 溶液显色，记录读数并作图。',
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
    { key: 'ox', label: 'Fe²⁺ 氧化程度' },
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
    note: '试样和 KSCN 滴数不变、只改变取样体积时，各点在过原点的直线上。新制 FeSO₄ 溶液不显红色，读数总是 0；FeCl₃ 溶液取样约 1.0 mL 时读数接近满刻度，要在 0.2~1.0 mL 内取点。',
  },

  equationOf(p) {
    const sample = ironModel(p);
    return testOf(sample).reaction(sample);
  },

  observe(p) {
    const sample = ironModel(p);
    const { isFerrous, hasFe2, hasFe3, oxidised, drops, volume, inFlask, color } = sample;
    const test = testOf(sample);
    return {
      phenomena: [
        isFerrous &&
          hasFe3 &&
          `试样放置后由浅绿色变黄：${hasFe2 ? '一部分' : '全部'} Fe²⁺ 已被空气中的氧气氧化成 Fe³⁺`,
        ...test.seen(sample),
        `结论：${test.proves(sample)}`,
        `比色：另取试样 ${short(volume, 1)} mL，只加 KSCN 溶液，红色读数 ${short(color, 1)}`,
      ],
      conditions: test.conditions,
      type: '离子的检验（显色 / 沉淀 / 氧化还原）',
      measures: {
        fvol: rounded(volume, 2),
        cFlask: inFlask ? powerText(inFlask, 2) : 0,
        color: rounded(color, 1),
        ox: rounded(oxidised, 2),
        vk: drops,
        blue: rounded(sample.blue, 1),
        brown: rounded(sample.brown, 1),
      },
    };
  },

  conclude(p) {
    const sample = ironModel(p);
    return {
      text: `检验 Fe³⁺：加 KSCN 溶液变红，或加 NaOH 溶液产生红褐色沉淀。检验 Fe²⁺：加铁氰化钾溶液产生蓝色沉淀，或先加 KSCN 溶液不变红、再加氯水变红。本次${testOf(sample).proves(sample)}。`,
      errors: [
        '只用 KSCN 溶液检验 Fe²⁺：Fe²⁺ 遇 SCN⁻ 不变红，得不出结论，要再加氧化剂或改用铁氰化钾溶液',
        '先加氯水、后加 KSCN 溶液：Fe²⁺ 已被氧化成 Fe³⁺，分不清原来含哪一种离子',
        '用放置已久的 FeSO₄ 溶液：Fe²⁺ 被空气氧化，一加 KSCN 就变红，应当现用现配',
        '氯水加得过多：过量的氯水会氧化 SCN⁻，红色又褪去',
        '振荡太猛或溶液中溶有氧气：白色的 Fe(OH)₂ 一闪而过，误认为直接产生红褐色沉淀',
      ],
    };
  },

  picture,
};
