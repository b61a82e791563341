import { percent, short } from '../../../numbers';
import { quantity, select } from '../../conditions';
import type { Equation, Lesson } from '../../lesson';
import { chlorineInWater } from './model';
import { picture } from './picture';

const WITH_WATER: Equation = { equation: 'Cl2 + H2O = HCl + HClO', ionic: 'Cl2 + H2O = H+ + Cl- + HClO' };
const IN_LIGHT: Equation = { equation: '2HClO = 2HCl + O2↑', over: '光照' };
/** The ionic equation is of the first. */
const BOTH: Equation = {
  equation: IN_LIGHT.equation,
  shown: `${WITH_WATER.equation}；2HClO ==光照== 2HCl + O2↑`,
  ionic: WITH_WATER.ionic,
};

const FADED = {
  fresh: '黄绿色基本不变、pH 基本不变（棕色试剂瓶能减缓 HClO 分解）',
  fading: '黄绿色变浅、有少量气泡逸出（O₂），pH 试纸显示酸性增强（HClO 分解出 HCl）',
  aged: '黄绿色几乎消失、不断有气泡逸出（O₂），pH 明显减小，漂白能力消失 —— 久置氯水基本上可以看成稀盐酸',
};

export const chlorineWater: Lesson = {
  id: 'cl2-water',
  name: '氯气与水的反应（氯水的成分与漂白性）',
  aim: '认识氯水的成分（三种分子、四种离子）、漂白性和见光分解，写出氯气与水反应、次氯酸分解的化学方程式，明确起漂白作用的是 HClO。',
  principle:
    'Cl2 + H2O ⇌ HCl + HClO 是可逆反应，常温下只有一部分氯气与水反应。氯水是混合物，含 3 种分子（Cl₂、HClO、H₂O）和 4 种离子（H⁺、Cl⁻、ClO⁻、OH⁻，后两种很少）。它呈浅黄绿色、有刺激性气味（含 Cl₂ 分子），显酸性（H⁺），遇 AgNO₃ 溶液生成白色沉淀（Cl⁻），有漂白性（HClO）：有色布条褪色，石蕊试液先变红（酸性）后褪色（漂白）。干燥的氯气不能使干燥的有色布条褪色，只能使湿润的布条褪色，所以起漂白作用的是 HClO 而不是 Cl₂。HClO 不稳定，见光分解：2HClO ==光照== 2HCl + O2↑，所以氯水要装在棕色瓶中避光保存。久置的氯水黄绿色消失、pH 减小、不再有漂白性，基本上就是稀盐酸。',
  apparatus: [
    '新制氯水（浅黄绿色）',
    '棕色试剂瓶',
    '试管',
    '有色布条（或品红溶液）',
    '紫色石蕊试液',
    'AgNO₃ 溶液',
    'pH 试纸',
    '集气瓶（干燥氯气）',
  ],
  steps: [
    '观察新制氯水的颜色，用手扇闻它的气味。',
    '向紫色石蕊试液中滴加少量氯水，观察颜色变化。',
    '把干燥的和湿润的有色布条分别放入盛有干燥氯气的集气瓶，比较现象。',
    '把氯水放在日光（或强光）下一段时间，观察黄绿色、气泡和 pH 的变化。',
    '向氯水中滴加 AgNO₃ 溶液，观察白色沉淀。',
  ],
  params: [
    select('light', '保存/照射条件', 'dark', {
      dark: '避光保存（棕色试剂瓶）',
      light: '放在光亮处',
      sun: '日光直射（强光）',
    }),
    quantity('hours', '放置时间', 'h', [0, 72, 1], 0),
    select('cl2', '氯水浓度', 'sat', {
      sat: '饱和氯水（黄绿色明显）',
      dilute: '稀氯水（颜色很浅）',
    }),
    select('dye', '有色布条', 'wet', {
      wet: '湿润的有色布条',
      dry: '干燥的有色布条（通干燥氯气）',
    }),
  ],

  equationOf: p => (chlorineInWater(p).isDecomposing ? IN_LIGHT : WITH_WATER),
  overallOf: p => (chlorineInWater(p).isDecomposing ? BOTH : WITH_WATER),

  observe(p) {
    const water = chlorineInWater(p);
    const { hours, isSaturated, decomposed, isDark, isSunny, isWet, stage, isAged, chlorine } = water;
    const h = short(hours, 0);
    return {
      phenomena: [
        `新制氯水呈浅黄绿色（${isSaturated ? '饱和氯水颜色较明显' : '稀氯水颜色很浅'}）、有刺激性气味 —— 说明氯水中还存在 Cl₂ 分子`,
        '氯水显酸性：滴入紫色石蕊试液先变红（H⁺）',
        isWet
          ? `${isAged ? '放入干燥的氯气中，' : ''}湿润的有色布条迅速褪色 —— 起漂白作用的是 HClO（强氧化性）`
          : '干燥的有色布条不褪色 —— 干燥的氯气没有漂白性，说明起漂白作用的不是 Cl₂ 本身',
        isAged
          ? '久置的氯水使石蕊试液只变红、不褪色（HClO 已经分解，没有漂白性）'
          : '石蕊试液变红后继续褪色（HClO 的漂白作用把红色漂去）',
        '滴加 AgNO₃ 溶液产生白色沉淀（AgCl，说明氯水中有 Cl⁻）',
        `${isDark ? '避光放置' : '光照'} ${h} h：${FADED[stage]}`,
        `HClO 分解程度约 ${percent(100 * decomposed, 0)}（0% = 新制氯水，100% = 久置氯水≈稀盐酸）`,
        `${isAged ? '' : '成分：3 种分子（Cl₂、HClO、H₂O）+ 4 种离子（H⁺、Cl⁻、ClO⁻、OH⁻，后两者很少）；'}剩余 Cl₂ 约 ${percent(100 * chlorine, 0)}（相对新制饱和氯水）`,
      ],
      type: water.isDecomposing
        ? '分解反应（次氯酸见光分解，氯水久置变质）'
        : '氯气与水的反应（可逆反应、歧化反应）',
      conditions: isDark
        ? `常温避光（棕色试剂瓶），放置 ${h} h`
        : `常温、${isSunny ? '日光直射' : '放在光亮处'} ${h} h`,
    };
  },

  conclude(p, count) {
    const { hours, isSaturated, decomposed, isDark, isSunny, isWet, stage } = chlorineInWater(p);
    const [h, share] = [short(hours, 0), percent(100 * decomposed, 0)];
    return {
      text: [
        `做了 ${count} 次观察：氯气溶于水，有一部分与水反应：${WITH_WATER.equation}（可逆反应），所以氯水是混合物，含 3 种分子（Cl₂、HClO、H₂O）和 4 种离子（H⁺、Cl⁻、ClO⁻、OH⁻）。`,
        '新制氯水显酸性，与 AgNO₃ 反应生成白色的 AgCl，有漂白性：有色布条褪色，石蕊试液先变红后褪色。',
        isWet
          ? '本次用湿润的有色布条，褪色很快；'
          : '本次用干燥的有色布条通干燥氯气，不褪色 —— 这正说明漂白的是 HClO，不是 Cl₂；',
        `次氯酸不稳定，见光分解：${IN_LIGHT.equation}。`,
        isDark
          ? `本次避光放置 ${h} h，分解只有约 ${share}${stage === 'fresh' ? '，氯水基本没变' : ''}（所以要装在棕色试剂瓶里避光保存）；`
          : `本次${isSunny ? '日光直射' : '放在光亮处'} ${h} h，HClO 分解约 ${share}，${stage === 'fresh' ? '黄绿色基本没变' : '黄绿色变浅、放出 O₂、pH 减小，久置氯水基本上就是稀盐酸'}。`,
        `这次的氯水浓度：${isSaturated ? '饱和氯水' : '稀氯水'}。`,
      ],
      errors: [
        '用久置的氯水做漂白实验：HClO 已分解，布条不褪色，会得出"氯水没有漂白性"的错误结论',
        '氯水没有装在棕色试剂瓶里避光保存：HClO 见光分解，氯水很快变质',
        '把"干燥氯气使有色布条褪色"当成事实：干燥氯气没有漂白性，必须是湿润的布条（生成 HClO）才褪色',
        '闻氯水气味时把鼻子凑到瓶口直接吸：氯气有毒、有强烈刺激性，必须用手扇闻',
        '把 Cl₂ 与氯水当成同一种物质：液氯是纯净物（Cl₂），氯水是混合物',
      ],
    };
  },

  picture,
};
