import { short } from '../../../numbers';
import { quantity, select } from '../../conditions';
import type { Lesson } from '../../lesson';
import { ethyleneInBromine, PORTION } from './model';
import { picture } from './picture';

export const ethyleneBromine: Lesson = {
  id: 'ethylene-addition',
  name: '乙烯与溴的加成反应',
  aim: '观察乙烯使溴水（或溴的四氯化碳溶液）褪色，理解加成反应与取代反应的区别。',
  principle:
    'CH2=CH2 + Br2 → CH2BrCH2Br（1,2-二溴乙烷）。碳碳双键中有一个键容易断裂，两个碳原子各结合一个溴原子，双键变成单键，这就是加成反应；它在常温下就很快，不需要光照。1,2-二溴乙烷是无色油状液体，难溶于水，密度比水大，沉在水层下面；它易溶于四氯化碳。所以溴水褪色后分层，溴的四氯化碳溶液褪色后不分层。加成不生成 HBr，没有白雾，这是与甲烷取代反应最明显的区别。教材用溴的四氯化碳溶液而不用溴水，是为了避免溴与水反应的产物干扰观察。',
  apparatus: [
    '试管',
    '导管（通入乙烯）',
    '乙烯（C2H4）',
    '溴水（橙黄色）',
    '溴的四氯化碳溶液（橙红色）',
    '橡胶塞',
  ],
  steps: [
    '在试管中加入 2~3 mL 溴水（或溴的四氯化碳溶液），记下颜色。比值为 1 时，其中的溴恰好与 40 mL 乙烯反应。',
    '用导管慢慢通入乙烯，观察颜色变化。',
    '把褪色后的溴水静置，观察是否分层，油状液体在哪一层、是什么颜色。',
    '换用溴的四氯化碳溶液重做，比较现象。',
    '把湿润的蓝色石蕊试纸放在导管口，确认没有酸性气体（没有 HBr）逸出。',
  ],
  params: [
    select('reagent', '溴的溶液', 'br2water', {
      br2water: '溴水（橙黄色）',
      br2ccl4: '溴的四氯化碳溶液（橙红色）',
    }),
    quantity('br2Ratio', '溴与乙烯的物质的量之比', '', [0.5, 3, 0.1], 1),
    quantity('c2h4Vol', '通入乙烯的体积', 'mL', [10, 100, 5], 40),
  ],

  equationOf: () => ({ equation: 'CH2=CH2 + Br2 → CH2Br—CH2Br' }),

  observe(p) {
    const { isWater, isColourless, fadesLittle, isBromineRich } = ethyleneInBromine(p);
    const layers = isColourless
      ? '静置后液体分成两层：上层水层接近无色，下层出现无色油状液体（1,2-二溴乙烷难溶于水、密度比水大，沉在下面）'
      : '静置后液体分成两层：下层出现油状液体（1,2-二溴乙烷难溶于水、密度比水大，沉在下面），其中溶有剩余的溴而显橙红色';
    return {
      phenomena: [
        ...(isWater
          ? [
              isColourless
                ? '橙黄色的溴水颜色完全褪去，溶液变为无色（Br2 全部与乙烯加成而被消耗）'
                : `溴水的橙黄色${fadesLittle ? '' : '明显'}变浅但没有褪尽（通入的乙烯不够，Br2 有剩余）`,
              layers,
              '导管口没有白雾、也没有酸性气体（加成反应不生成 HBr，这一点与甲烷的取代反应不同）',
            ]
          : [
              isColourless
                ? '橙红色的溴的四氯化碳溶液褪为无色（Br2 被乙烯加成消耗）'
                : `橙红色${fadesLittle ? '变浅' : '明显变浅但仍带浅橙色'}（乙烯量不足，溶液里还有 Br2）`,
              '溶液始终只有一层、不分层：生成的 1,2-二溴乙烷易溶于四氯化碳',
              '导管口没有白雾（不生成 HBr）；教材用溴的四氯化碳溶液，正是为了避免溴与水的反应产物干扰观察',
            ]),
        isBromineRich && '溴相对于乙烯过量较多，褪色需要通入更多乙烯（溴越多，"褪色"这一现象越不容易看完全）',
      ],
      type: '加成反应（碳碳双键与溴的加成）',
      conditions: '常温、常压，不需要光照和催化剂（乙烯与溴的水溶液或四氯化碳溶液直接加成）',
    };
  },

  conclude(p) {
    const { isWater, isColourless, ratio, volume } = ethyleneInBromine(p);
    return {
      text: [
        '乙烯通入溴水或溴的四氯化碳溶液时，Br2 与碳碳双键发生加成反应：双键中较活泼的一个键断裂，两个碳原子各结合一个溴原子，生成无色的 1,2-二溴乙烷，所以溶液褪色。',
        `本次用了${isWater ? '溴水' : '溴的四氯化碳溶液'}`,
        isColourless &&
          (isWater
            ? '：褪色后分层，下层是无色油状液体（密度比水大、难溶于水）'
            : '：褪色后不分层（1,2-二溴乙烷易溶于四氯化碳）'),
        `。溴与乙烯的物质的量之比为 ${short(ratio)}${volume === PORTION ? '' : `（按 ${PORTION} mL 乙烯计）`}，通入乙烯 ${short(volume)} mL。`,
        !isColourless && '通入的乙烯不够，溴有剩余，溶液没有褪尽。',
      ],
      errors: [
        '把加成当成取代：加成不产生 HBr（导管口无白雾），而甲烷与溴蒸气的取代会生成 HBr',
        '用溴的四氯化碳溶液却按"分层"去判断——该体系只有一层，应看颜色是否褪尽',
        '乙烯通入量太少，溴未褪尽就下结论（溶液仍显浅橙色说明还有 Br2）',
        '把褪色后的分层现象误认为"生成了沉淀"：1,2-二溴乙烷是油状液体，不是沉淀',
        '先通入的乙烯中混有 SO2 等还原性杂质，它们也能使溴水褪色，会干扰判断',
      ],
    };
  },

  picture,
};
