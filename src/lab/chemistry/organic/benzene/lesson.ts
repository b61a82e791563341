import { short } from '../../../numbers';
import { quantity, select } from '../../conditions';
import { NEEDED } from '../../hidden';
import type { Lesson } from '../../lesson';
import { benzeneSubstitution, type Flask } from './model';
import { picture } from './picture';

const BROMINATION = { equation: 'C6H6 + Br2 → C6H5Br + HBr', over: 'FeBr3' };
const TO_NITROBENZENE = {
  reaction: { equation: 'C6H6 + HNO3 → C6H5NO2 + H2O', over: '浓硫酸，50~60 ℃' },
  type: '取代反应（苯环上的硝化）',
};

function warmthOf({ temp, isWarm, losesBromine }: Flask): string {
  const about = `约 ${short(temp, 0)} ℃`;
  if (!isWarm) return `常温（${about}）`;
  return `加热到${about}${losesBromine ? '（常温即可，不需要加热）' : ''}`;
}

function brominated(flask: Flask) {
  const { isCatalysed, isThorough, losesBromine } = flask;
  return {
    phenomena: [
      ...(isCatalysed
        ? [
            '烧瓶内液体呈微沸状态，液面上方出现白雾（生成的 HBr 遇空气中的水蒸气）',
            '导管口有红棕色气体逸出（未反应的溴蒸气挥发）；把气体通入 AgNO3 溶液，产生淡黄色沉淀（AgBr），证明发生了取代反应并生成了 HBr（气体先经苯或 CCl4 除去溴蒸气）',
            '反应后加入水（或 NaOH 溶液）洗涤，烧瓶底部出现褐色油状液体（粗溴苯溶有溴而显褐色，密度比水大、不溶于水）',
            isThorough &&
              `反应进行得比较充分：油状粗溴苯较多，白雾持续时间长（催化剂用量${losesBromine ? '' : '、温度'}和时间都合适）`,
            '铁屑的作用：2Fe + 3Br2 = 2FeBr3，真正起催化作用的是 FeBr3；用溴水代替液溴只能发生萃取（苯层变橙红），不会发生取代反应',
          ]
        : [
            `几乎没有${losesBromine ? '' : '气泡和'}白雾：没有 FeBr3 催化时，苯与溴在常温下几乎不发生取代反应`,
            '烧瓶内的液体只是被溴染成橙红色（溴溶于苯），长时间放置也只有极少量 HBr 生成',
          ]),
      losesBromine &&
        '温度偏高使溴大量挥发，导管口红棕色气体增多、溴损失，产率下降（溴代常温即可，不需要加热）',
    ],
    type: '取代反应（苯环上的溴代）',
    conditions: `液溴、铁屑（先生成 FeBr3 作催化剂）、${warmthOf(flask)}`,
  };
}

const NITRATIONS = {
  cold: {
    ...TO_NITROBENZENE,
    seen: [
      '水浴温度偏低，混合液长时间没有明显变化：硝化反应需要 50~60 ℃ 的水浴温度',
      '倒入水中后只有极少量淡黄色油状液体（生成的硝基苯很少）',
    ],
    bath: '温度偏低（低于 45 ℃）',
  },
  good: {
    ...TO_NITROBENZENE,
    seen: [
      '水浴加热（50~60 ℃）时，混合液逐渐变为淡黄色（溶有硝酸分解产生的 NO2）',
      '冷却后把混合液倒入水中，烧杯底部出现淡黄色油状液体——硝基苯，密度比水大、有苦杏仁气味',
      '纯净的硝基苯是无色油状液体；粗产品依次用蒸馏水、5% NaOH 溶液、蒸馏水洗涤后干燥蒸馏可得到纯品',
    ],
    bath: '50~60 ℃ 水浴加热',
  },
  hot: {
    reaction: { equation: 'C6H6 + 2HNO3 → C6H4(NO2)2 + 2H2O', over: '浓硫酸，△' },
    type: '取代反应（苯环上的硝化，温度过高时发生多硝化）',
    seen: [
      '温度超过 65 ℃：硝酸受热分解，混合液上方出现红棕色气体（NO2），反应难以控制',
      '除了硝基苯，还发生多硝化等副反应（生成间二硝基苯），产物颜色变深、不纯',
      '得到的油状液体密度比水大、气味更刺鼻，用水洗涤时分层不如纯硝基苯清晰',
    ],
    bath: '温度过高（超过 65 ℃）',
  },
};

function nitrated(flask: Flask) {
  const { seen, type, bath } = NITRATIONS[flask.nitration];
  return {
    phenomena: [
      // a bath at the edge of the range isn't the textbook's
      ...seen.map(text => (flask.isBathRight ? text : text.replace('（50~60 ℃）', ''))),
      '配制混酸时必须把浓硫酸慢慢加入浓硝酸中并不断搅拌、冷却（顺序颠倒会因放热剧烈而飞溅）',
      flask.isAcidShort && '浓硫酸用量偏少：它既是催化剂又是吸水剂，用量不足时反应速率与产率都下降',
    ],
    type,
    conditions: `浓硝酸与浓硫酸的混酸（浓硫酸作催化剂和吸水剂）、${bath}`,
    [NEEDED]: flask.nitration === 'good',
  };
}

export const benzene: Lesson = {
  id: 'benzene-bromo',
  name: '苯的溴代反应与硝化反应',
  aim: '比较苯的溴代反应和硝化反应：催化剂（FeBr3、浓硫酸）、温度条件（常温、50~60 ℃ 水浴）和产物。',
  principle:
    '苯环上的氢原子能被取代，但**必须有催化剂**，而且溴代要用液溴，不能用溴水。①溴代：C6H6 + Br2 --FeBr3--> C6H5Br + HBr。铁屑先与溴反应生成 FeBr3（2Fe + 3Br2 = 2FeBr3），起催化作用的是 FeBr3。HBr 遇空气中的水蒸气形成白雾，与 AgNO3 溶液反应产生淡黄色的 AgBr 沉淀。溴苯是无色油状液体，密度比水大，不溶于水；粗产品溶有溴，呈红褐色，用 NaOH 溶液（或水）洗涤、分液、蒸馏后得到无色的溴苯。②硝化：C6H6 + HNO3 --浓硫酸,50~60℃--> C6H5NO2 + H2O。浓硫酸是催化剂和吸水剂；用水浴把温度控制在 50~60 ℃，温度过高时硝酸分解产生 NO2，还会发生多硝化（生成间二硝基苯）。硝基苯是无色油状液体，密度比水大，有苦杏仁气味，有毒；实验得到的因溶有 NO2 而显淡黄色。两套装置都用长导管（或冷凝管）导气，并使苯、溴的蒸气冷凝回流，减少损失。',
  apparatus: [
    '圆底烧瓶（或三颈烧瓶）',
    '苯',
    '液溴',
    '铁屑（生成 FeBr3）',
    '浓硝酸',
    '浓硫酸',
    '长导管（冷凝回流）',
    'AgNO3 溶液',
    '50~60 ℃ 水浴',
  ],
  steps: [
    '溴代：在通风橱中把苯和少量液溴放入烧瓶，加入少量铁屑（生成 FeBr3 催化剂），立即塞紧带长导管的橡胶塞。',
    '气体先通过苯或 CCl4 除去溴蒸气，再导入 AgNO3 溶液的液面上方；观察液体微沸、白雾、红棕色气体和锥形瓶中的淡黄色沉淀。',
    '反应后用水（或 NaOH 溶液）洗涤，分离出密度比水大的褐色油状粗溴苯。',
    '硝化：先配制混酸（把浓硫酸慢慢加入浓硝酸中，边加边搅拌），冷却到 50 ℃ 以下再滴入苯，装好温度计和冷凝回流的长导管。',
    '在 50~60 ℃ 水浴中加热并保持温度，冷却后倒入水中，观察底部淡黄色的油状液体（硝基苯，有苦杏仁气味）。',
  ],
  params: [
    select('rxn', '反应', 'bromo', {
      bromo: '溴代：苯 + 液溴（FeBr3 催化）',
      nitro: '硝化：苯 + 浓硝酸（浓硫酸催化/吸水）',
    }),
    quantity('cat', '催化剂用量（铁屑 g / 浓硫酸 mL）', '', [0.1, 3, 0.1], 0.5),
    quantity('temp', '反应温度', '℃', [20, 80, 5], 25),
    quantity('time', '反应时间', 'min', [1, 20, 1], 5),
  ],

  equationOf(p) {
    const { isNitration, nitration } = benzeneSubstitution(p);
    return isNitration ? NITRATIONS[nitration].reaction : BROMINATION;
  },
  overallOf: p => (benzeneSubstitution(p).isNitration ? TO_NITROBENZENE.reaction : BROMINATION),

  observe(p) {
    const flask = benzeneSubstitution(p);
    return flask.isNitration ? nitrated(flask) : brominated(flask);
  },

  conclude(p) {
    const { isNitration, isCatalysed, catalyst, temp, time } = benzeneSubstitution(p);
    const [c, t, min] = [short(catalyst), short(temp, 0), short(time, 0)];
    if (isNitration) {
      return {
        text: `苯与浓硝酸在浓硫酸催化、50~60 ℃ 水浴加热下发生取代反应（硝化）：C6H6 + HNO3 → C6H5NO2 + H2O。浓硫酸既是催化剂又是吸水剂。必须控制温度：过低时几乎不反应，过高时硝酸分解产生红棕色的 NO2，还会发生多硝化。硝基苯是无色油状液体（溶有 NO2 时显淡黄色），密度比水大，有苦杏仁气味。本次温度 ${t} ℃、催化剂用量 ${c} mL、反应 ${min} min。`,
        errors: [
          '水浴温度没有控制在 50~60 ℃：温度过低不反应，温度过高硝酸分解并发生多硝化，产物不纯',
          '配制混酸时把浓硝酸加入浓硫酸（或没搅拌、没冷却）：放热集中、液体飞溅',
          '忘记加浓硫酸或用量太少：缺少催化剂和吸水剂，反应速率与产率都低',
          '把混合液倒入水中后没有分液就直接蒸馏：混酸与副产物一起被蒸出，腐蚀设备且产物不纯',
          '用温度计测蒸气温度而不是水浴/反应液温度，控温失效',
        ],
      };
    }
    return {
      text: [
        '苯与液溴在 FeBr3（由铁屑与溴生成）催化下发生取代反应：C6H6 + Br2 → C6H5Br + HBr。',
        isCatalysed &&
          '现象是液体微沸、有白雾（HBr），导管口有红棕色气体（挥发的溴），AgNO3 溶液中产生淡黄色的 AgBr 沉淀。得到的粗溴苯是褐色油状液体（溶有溴），密度比水大，经洗涤、分液提纯。',
        `本次铁屑 ${c} g、温度 ${t} ℃、${min} min${isCatalysed ? '' : '：催化剂太少，几乎没有反应'}。`,
        '注意：苯与溴水不反应（只发生萃取），必须用液溴。',
      ],
      errors: [
        '用溴水代替液溴：苯只把溴萃取到苯层（橙红色），不发生取代反应，也没有 HBr 生成',
        '忘记加铁屑（FeBr3）：没有催化剂，苯与溴几乎不反应',
        '把挥发出的溴蒸气当成 HBr：溴蒸气也能与 AgNO3 溶液生成淡黄色沉淀，应先用苯或 CCl4 洗气除去溴',
        '粗溴苯没有用 NaOH 溶液（或水）洗涤就蒸馏：溶有的溴与氢溴酸随蒸气一起蒸出，产物仍带颜色',
        '温度过高使溴大量挥发，溴损失、产率下降（溴代在常温下进行即可）',
      ],
    };
  },

  picture,
};
