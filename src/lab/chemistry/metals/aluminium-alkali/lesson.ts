import { percent, short } from '../../../numbers';
import { quantity, select } from '../../conditions';
import type { Lesson } from '../../lesson';
import { aluminiumInAlkali } from './model';
import { picture } from './picture';

const REACTION = {
  equation: '2Al + 2NaOH + 6H2O = 2Na[Al(OH)4] + 3H2↑',
  ionic: '2Al + 2OH- + 6H2O = 2[Al(OH)4]- + 3H2↑',
};

const GAS = {
  little: '观察时间内只有少量气泡，现象还不明显（可以调高浓度或水浴加热）',
  steady: '铝片表面持续产生无色气泡，气泡不断上升逸出（放出的气体是 H₂）',
};

export const aluminiumAlkali: Lesson = {
  id: 'al-naoh',
  name: '铝与氢氧化钠溶液的反应',
  aim: '观察铝与 NaOH 溶液反应放出氢气，比较打磨过和未打磨的铝片，写出化学方程式和离子方程式，认识铝既能与酸又能与强碱溶液反应。',
  principle:
    '2Al + 2NaOH + 6H2O = 2Na[Al(OH)4] + 3H2↑，产物是四羟基合铝酸钠；旧教材的简写 2Al + 2NaOH + 2H2O = 2NaAlO2 + 3H2↑ 说的是同一个反应。铝既能与盐酸反应，又能与强碱溶液反应。反应分两步：先是 Al2O3 + 2NaOH + 3H2O = 2Na[Al(OH)4]，溶解表面的氧化膜，然后才是铝本身的反应。所以未打磨的铝片开始没有气泡，过一会儿才冒气泡；打磨过的铝片立即冒气泡。放出的气体是 H₂，可以燃烧。',
  apparatus: ['试管', '砂纸', '铝片（两块）', 'NaOH 溶液', '镊子', '木条', '火柴', '水浴（可选）'],
  steps: [
    '在两支试管中各加入少量 NaOH 溶液。',
    '一支放入一小块铝片，另一支放入用砂纸打磨过的铝片。',
    '观察哪支试管先冒气泡、哪支冒得快。',
    '过一会儿，把燃着的木条放在试管口检验放出的气体。',
  ],
  params: [
    quantity('conc', 'NaOH 溶液浓度', 'mol/L', [0.5, 6, 0.5], 2),
    quantity('temp', '溶液温度', '℃', [20, 80, 5], 25),
    select('surface', '铝片表面', 'oxide', {
      polished: '已打磨（除去氧化膜）',
      oxide: '未打磨（表面有 Al₂O₃ 氧化膜）',
    }),
    quantity('time', '观察时间', 's', [10, 300, 10], 60),
  ],

  equationOf: () => REACTION,

  observe(p) {
    const aluminium = aluminiumInAlkali(p);
    const { conc, temp, time, isPolished, delay, share, gas } = aluminium;
    return {
      phenomena: [
        isPolished
          ? '打磨过的铝片放入 NaOH 溶液后立即产生气泡（表面的 Al₂O₃ 已被砂纸除去）'
          : `未打磨的铝片放入 NaOH 溶液后开始没有气泡：NaOH 先溶解表面的 Al₂O₃ 氧化膜（Al2O3 + 2NaOH + 3H2O = 2Na[Al(OH)4]），约 ${short(delay, 0)} s 后才开始冒气泡`,
        GAS[gas],
        aluminium.isThinned && '气泡产生很快，铝片逐渐变薄、变小，试管壁明显发热（反应放热）',
        aluminium.isPopping && '反应很剧烈，气体带着泡沫上涌，用燃着的木条靠近试管口有爆鸣声（检验 H₂）',
        aluminium.isHot && `水浴加热到 ${short(temp, 0)} ℃，气泡产生明显加快（温度升高加快反应速率）`,
        aluminium.isConcentrated &&
          `NaOH 浓度高（${short(conc, 1)} mol/L），反应${isPolished ? '一开始就' : ''}很剧烈，注意碱液溅出`,
        `观察 ${short(time, 0)} s 后估计反应程度约 ${percent(100 * share, 0)}（按浓度、温度与时间估算）`,
        '铝既能与盐酸反应又能与 NaOH 溶液反应，说明铝是两性金属（"铝制餐具不宜用来蒸煮或长时间存放酸性或碱性食物"）',
      ],
      type: '氧化还原反应（金属与强碱溶液反应，铝表现两性）',
      conditions: `${aluminium.isWarm ? '' : '常温'}常压，NaOH 溶液 ${short(conc, 1)} mol/L、${short(temp, 0)} ℃，${isPolished ? '铝片已打磨' : '铝片未打磨（带氧化膜）'}`,
    };
  },

  conclude(p, count) {
    const { conc, temp, time, isPolished, delay, share } = aluminiumInAlkali(p);
    return {
      text: [
        `做了 ${count} 次观察：铝与 NaOH 溶液反应放出氢气 —— ${REACTION.equation}（离子方程式 ${REACTION.ionic}）。本次用的是`,
        isPolished
          ? '打磨过的铝片，一放进溶液就冒气泡'
          : `未打磨的铝片，开始要先溶解表面的 Al₂O₃ 氧化膜，约 ${short(delay, 0)} s 后才冒气泡`,
        `；观察 ${short(time, 0)} s、NaOH ${short(conc, 1)} mol/L、${short(temp, 0)} ℃ 的条件下，反应程度约 ${percent(100 * share, 0)}。`,
        '这不是铝置换出钠（钠比铝活泼），而是铝在强碱溶液中被氧化，水中的氢被还原成 H₂；所以铝既能溶于酸，又能溶于强碱。',
      ],
      errors: [
        '铝片没有打磨：开始一段时间不冒气泡，容易被误判为"铝与 NaOH 不反应"',
        'NaOH 溶液浓度过大或没有防护：反应剧烈、碱液飞溅会腐蚀皮肤和衣服，必须戴护目镜',
        '把反应写成"铝置换钠"（如 2Al + 6NaOH = 2Al(OH)3 + 6Na）：钠比铝活泼，铝不能把钠置换出来',
        '检验氢气时木条离试管口太近或试管口对着人：爆鸣会伤人，应把木条放在管口侧面',
      ],
    };
  },

  picture,
};
