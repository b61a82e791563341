import { fixed, short } from '../../../numbers';
import { quantity, select } from '../../conditions';
import type { Lesson } from '../../lesson';
import { temperatureText } from '../../temperature';
import { bathText } from '../baths';
import { DIRECTIONS, SHIFT_COLUMN } from '../shift';
import { complexEquilibrium, type Equilibrium } from './model';
import { picture } from './picture';

const COLOURS = { deeper: '变深', same: '基本不变', paler: '变浅', gone: '变浅' };

const OUTCOMES = {
  'more iron': {
    seen: ({ x }: Equilibrium) => [
      '滴加 FeCl₃ 溶液后红色明显变深：增大反应物 c(Fe³⁺)，平衡正向移动',
      `平衡正向移动使 c[Fe(SCN)₃] 增大（${fixed(x * 1e4, 2)}×10⁻⁴ mol/L）`,
    ],
    concluded: '增大 c(Fe³⁺) 使平衡正向移动、红色变深',
  },
  'more thiocyanate': {
    seen: () => [
      '滴加 KSCN 溶液后红色明显变深：增大反应物 c(SCN⁻)，平衡正向移动',
      'K⁺、Cl⁻ 不参加反应，对平衡没有影响（只有 c(Fe³⁺)、c(SCN⁻) 改变才移动）',
    ],
    concluded: '增大 c(SCN⁻) 使平衡正向移动、红色变深',
  },
  'iron precipitated': {
    seen: () => [
      '滴加 NaOH 溶液后出现红褐色沉淀 Fe(OH)₃，溶液红色变浅',
      'Fe³⁺ + 3OH⁻ = Fe(OH)₃↓ 使 c(Fe³⁺) 减小，平衡逆向移动，Fe(SCN)₃ 减少',
    ],
    concluded: 'NaOH 与 Fe³⁺ 生成 Fe(OH)₃ 沉淀，c(Fe³⁺) 减小，平衡逆向移动、红色变浅',
  },
  diluted: {
    seen: () => [
      '加蒸馏水稀释后红色变浅，且比"只按体积稀释"更浅',
      '稀释使各离子浓度都减小，平衡向离子总数多的一方（逆反应方向）移动',
    ],
    concluded: '加水稀释使平衡向离子数多的一方（逆向）移动，红色变浅',
  },
  'nothing added': {
    seen: () => ['没有滴加试剂，颜色与对照相同', '条件没有改变，平衡不移动'],
    concluded: '没有滴加试剂，条件不变，平衡不移动',
  },
  'too little': {
    seen: ({ hasPrecipitate }: Equilibrium) => [
      hasPrecipitate && '出现少量红褐色沉淀 Fe(OH)₃',
      '平衡移动得很少，看不出红色的变化',
    ],
    concluded: '这次加入的试剂影响很小，平衡几乎不移动，看不出红色的变化',
  },
  heated: {
    seen: () => [
      '放入热水浴后红色略变浅：络合反应放热，升温平衡逆向移动',
      '（同时 Fe³⁺ 水解程度增大也会使红色略变浅，两组因素方向一致）',
    ],
    concluded: '升温使平衡向吸热方向（逆向）移动，红色略变浅，说明络合反应放热',
  },
  cooled: {
    seen: () => [
      '放入冷水浴后红色略变深：络合反应放热，降温平衡正向移动',
      '（同时 Fe³⁺ 水解程度减小也会使红色略变深，两组因素方向一致）',
    ],
    concluded: '降温使平衡向放热方向（正向）移动，红色略变深，说明络合反应放热',
  },
  'same temperature': {
    seen: () => ['水浴仍是 25 ℃，红色不变', '温度没有改变，平衡常数不变，平衡不移动'],
    concluded: '温度没有改变，平衡不移动，红色不变',
  },
  'almost the same temperature': {
    seen: () => ['水浴与原来的温度相差不大', '平衡移动得很少，看不出红色的变化'],
    concluded: '水浴与原来的温度相差不大，平衡几乎不移动，看不出红色的变化',
  },
  pressed: {
    seen: () => [
      '用注射器压缩溶液上方空间，红色基本不变',
      '溶液中没有气体参加反应，改变压强对平衡几乎没有影响——该体系不适合研究压强',
    ],
    concluded: '溶液中无气体参加，改变压强对平衡几乎没有影响',
  },
};

export const ironThiocyanate: Lesson = {
  id: 'equilibrium-fescn',
  name: 'Fe³⁺ + 3SCN⁻ ⇌ Fe(SCN)₃ 的化学平衡移动',
  aim: '通过加 FeCl₃、加 KSCN、加 NaOH、稀释和升温，观察血红色变深或变浅，判断平衡移动的方向。',
  principle: [
    'FeCl3 + 3KSCN ⇌ Fe(SCN)3 + 3KCl，实质是 Fe3+ + 3SCN- ⇌ Fe(SCN)3，生成物呈血红色。',
    '其它条件不变时，加入 FeCl₃ 或 KSCN 溶液，反应物浓度增大，平衡正向移动，红色变深。',
    '加入 NaOH 溶液，产生红褐色沉淀：Fe3+ + 3OH- = Fe(OH)3↓。c(Fe³⁺) 减小，平衡逆向移动，红色变浅。',
    '加水稀释，各离子浓度都减小，平衡向微粒数多的一方（逆向）移动，红色比单纯稀释更浅。',
    '生成 Fe(SCN)₃ 的反应放热，升温时平衡逆向移动，红色略变浅。没有气体参加反应，压强几乎没有影响，这个体系不适合研究压强。',
  ].join('\n'),
  apparatus: [
    '试管',
    '胶头滴管',
    '量筒',
    '烧杯（水浴）',
    '温度计',
    '注射器（加压用）',
    '0.005 mol/L FeCl₃ 溶液',
    '0.015 mol/L KSCN 溶液',
    '0.05 mol/L FeCl₃ 溶液',
    '0.05 mol/L KSCN 溶液',
    '0.05 mol/L NaOH 溶液',
    '蒸馏水',
  ],
  steps: [
    '把 5 mL 0.005 mol/L FeCl₃ 溶液与 5 mL 0.015 mol/L KSCN 溶液混合，得到血红色溶液，分成几份。',
    '向第一份滴加 FeCl₃ 溶液，观察颜色。',
    '向第二份滴加 KSCN 溶液，第三份滴加 NaOH 溶液，第四份加蒸馏水。',
    '取一份放入热水浴，与留在冷水浴中的对照比较颜色。',
    '用注射器压缩一份溶液上方的空间，观察颜色。',
  ],
  params: [
    select('op', '操作', 'fecl3', {
      fecl3: '加 0.05 mol/L FeCl₃ 溶液（每滴 0.05 mL）',
      kscn: '加 0.05 mol/L KSCN 溶液（每滴 0.05 mL）',
      naoh: '加 0.05 mol/L NaOH 溶液（每滴 0.05 mL）',
      water: '加蒸馏水稀释（每滴 0.5 mL）',
      heat: '水浴升温（用温度参数控制）',
      pressure: '加压（注射器压缩，体积不变）',
    }),
    quantity('drops', '加入滴数', '滴', [0, 8, 1], 4),
    quantity('temp', '温度', '℃', [10, 60, 1], 25),
    quantity('cFe', 'FeCl₃ 初始浓度', 'mol/L', [0.001, 0.02, 0.001], 0.005),
    quantity('cKSCN', 'KSCN 初始浓度', 'mol/L', [0.005, 0.03, 0.001], 0.015),
  ],
  columns: [
    { key: 'drops', label: '加入滴数', unit: '滴' },
    { key: 'Vadd', label: '加入体积', unit: 'mL' },
    { key: 'abs', label: '颜色深浅（相对吸光度 A）', unit: '', decimals: 3 },
    { key: 'cCom', label: 'c[Fe(SCN)₃]', unit: '10⁻⁴ mol/L', figures: 3 },
    { key: 'cFeFree', label: 'c(Fe³⁺)（游离）', unit: 'mmol/L', figures: 3 },
    { key: 'cSCN', label: 'c(SCN⁻)', unit: 'mmol/L', figures: 3 },
    SHIFT_COLUMN,
    { key: 'temp', label: '温度', unit: '℃' },
  ],
  graph: {
    x: 'drops',
    y: 'abs',
    fit: 'linear',
    title: '血红色深浅（相对吸光度 A）–加入滴数 图线',
    note: '选择加 FeCl₃（或 KSCN），只改变滴数：滴数越多，平衡正向移动越多，A 越大，图线接近上升的直线（A 与 c[Fe(SCN)₃] 成正比）；加 NaOH 时 Fe³⁺ 被沉淀，A 随滴数近似直线下降；加蒸馏水时 A 下降得很快，比单纯稀释下降得更多。',
  },

  equationOf: () => ({
    equation: 'FeCl3 + 3KSCN ⇌ Fe(SCN)3 + 3KCl',
    ionic: 'Fe3+ + 3SCN- ⇌ Fe(SCN)3',
  }),

  observe(p) {
    const found = complexEquilibrium(p);
    const { op, drops, temp, stockFe, stockSCN, x, free } = found;
    const isBathed = op === 'heat';
    return {
      phenomena: [
        `原混合液呈血红色（Fe³⁺ + 3SCN⁻ ⇌ Fe(SCN)₃），本操作后颜色深浅：${COLOURS[found.colour]}`,
        ...OUTCOMES[found.outcome].seen(found),
        !isBathed && `温度保持 ${fixed(temp, 0)} ℃ 不变（温度不变则平衡常数不变）`,
      ],
      remark: '溶液呈血红色；加 NaOH 时 Fe3+ 被 OH- 沉淀为红褐色氢氧化铁，铁离子浓度减小、平衡逆向移动',
      type: '可逆反应·化学平衡移动（浓度、温度对平衡的影响）',
      conditions: `${isBathed ? '常温' : temperatureText(temp)}，${short(stockFe, 3)} mol/L FeCl₃ 与 ${short(stockSCN, 3)} mol/L KSCN 等体积混合，${isBathed ? bathText(temp) : '恒温'}观察血红色深浅`,
      measures: {
        drops,
        dropML: found.dropML,
        Vadd: found.Vadd,
        temp,
        abs: found.abs,
        absRef: found.absRef,
        cCom: x * 1e4,
        cFeFree: free.iron * 1000,
        cSCN: free.thiocyanate * 1000,
        shift: DIRECTIONS[found.shift],
        kc: found.K / 1e5,
      },
    };
  },

  conclude: (p, count) => ({
    text: [
      `Fe³⁺ + 3SCN⁻ ⇌ Fe(SCN)₃ 是血红色配合物的生成平衡：${OUTCOMES[complexEquilibrium(p).outcome].concluded}。`,
      '增大反应物浓度或减小生成物浓度，平衡向正反应方向移动；减小反应物浓度，平衡向逆反应方向移动；',
      `升温平衡向吸热方向移动。共记录 ${count} 组数据，用相对吸光度 A（颜色深浅）与 c[Fe(SCN)₃] 量化平衡移动的程度。`,
    ],
    remark: '加 FeCl3 或 KSCN 时平衡正向移动、红色变深；加 NaOH 时铁离子被沉淀、平衡逆向移动、红色变浅',
    errors: [
      '红色深浅靠眼睛比较，主观性强；应使用比色皿/分光光度计测吸光度',
      '滴加 FeCl₃、KSCN 溶液会带入水使体积增大（稀释效应与浓度效应方向相反），必须同时做加等量水的对照',
      'NaOH 溶液加入后生成的 Fe(OH)₃ 沉淀使溶液变浑浊，颜色判断受干扰',
      '温度改变时 Fe³⁺ 水解程度也随之改变（水解吸热），对红色深浅有附加影响',
      'FeCl₃ 与 KSCN 的初始浓度配比不同会使平衡点不同，各组数据不能直接横向比较',
    ],
  }),

  picture,
};
