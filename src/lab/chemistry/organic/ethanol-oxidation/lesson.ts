import { short } from '../../../numbers';
import { quantity, select } from '../../conditions';
import { NEEDED } from '../../hidden';
import type { Lesson } from '../../lesson';
import { ethanolOverCopper } from './model';
import { picture } from './picture';

export const ethanolOxidation: Lesson = {
  id: 'ethanol-oxidation',
  name: '乙醇的催化氧化（铜或银作催化剂）',
  aim: '观察铜丝由红变黑、再由黑变红，掌握乙醇催化氧化生成乙醛的条件，弄清断裂的是哪些键。',
  principle:
    '总反应：2CH3CH2OH + O2 --Cu,Δ--> 2CH3CHO + 2H2O。它分两步：①2Cu + O2 --Δ--> 2CuO，灼烧时铜丝表面由紫红色变成黑色；②CH3CH2OH + CuO --Δ--> CH3CHO + Cu + H2O，插入乙醇后 CuO 被还原，铜丝又变成光亮的紫红色。乙醇失去 O—H 键上的氢，以及与羟基相连的碳原子上 C—H 键的氢（α-H），形成醛基，所以产物是乙醛。铜（或银）在两步中得到氧又失去氧，质量和化学性质不变，是催化剂。乙醛沸点 20.8 ℃，常温下容易挥发，有强烈的刺激性气味；可以用新制的 Cu(OH)2 加热（砖红色沉淀）或银镜反应检验。',
  apparatus: [
    '试管（或锥形瓶）',
    '螺旋状铜丝（或铜网）',
    '无水乙醇',
    '酒精灯',
    '鼓入空气的洗耳球/气泵',
    '新制 Cu(OH)2（检验乙醛）',
  ],
  steps: [
    '把铜丝绕成螺旋状（增大与乙醇蒸气的接触面），在酒精灯外焰上灼烧到表面变黑（CuO）。',
    '迅速插入试管里的乙醇中，观察铜丝表面颜色的变化。',
    '反复灼烧、插入几次，用手在试管口轻轻扇动，闻产物的气味（乙醛）。',
    '向所得液体中加入新制的 Cu(OH)2 悬浊液，加热，观察砖红色沉淀。',
    '比较鼓入空气与通入纯氧、不同灼烧温度下的现象。',
  ],
  params: [
    select('cat', '催化剂形状', 'wire', {
      wire: '螺旋状铜丝（Cu）',
      net: '铜网（Cu，接触面更大）',
    }),
    quantity('temp', '灼烧温度', '℃', [150, 600, 10], 400),
    select('oxidant', '氧的来源', 'air', { air: '鼓入空气（O2 约占 1/5）', o2: '通入纯氧' }),
    quantity('cycles', '反复"灼烧—插入"次数', '次', [1, 6, 1], 3),
  ],

  equationOf: () => ({ equation: '2CH3CH2OH + O2 → 2CH3CHO + 2H2O', over: 'Cu，△' }),

  observe(p) {
    const { isHot, isPungent, cycles, isRepeated, givesAcid, isNet } = ethanolOverCopper(p);
    return {
      phenomena: [
        ...(isHot
          ? [
              '灼烧时铜丝表面由紫红色变成黑色（2Cu + O2 --Δ--> 2CuO）',
              '把灼烧过的铜丝迅速插入乙醇，铜丝表面又变回光亮的紫红色（CuO 被乙醇还原成 Cu，铜丝起催化作用）',
              isPungent
                ? '试管内产生有强烈刺激性气味的气体（乙醛，沸点约 20.8 ℃，常温下容易挥发）'
                : '试管内只有很淡的刺激性气味（生成的乙醛少）',
              isRepeated &&
                `反复"灼烧—插入" ${short(cycles)} 次后，试管内液体明显减少、刺激性气味越来越浓（乙醛不断生成并逸出）`,
              givesAcid &&
                '氧气充足又反复多次时，乙醛会进一步被氧化成乙酸（刺激性气味中夹有酸味，产物不再只是乙醛）',
            ]
          : [
              '铜丝在酒精灯上只烧到暗红，表面没有明显变黑（温度不够，生成的 CuO 很少）',
              '迅速插入乙醇后几乎闻不到刺激性气味（催化氧化几乎不发生）',
            ]),
        isNet && '改用铜网：与乙醇蒸气的接触面更大，同样次数下现象更明显（催化剂表面越大，催化效率越高）',
      ],
      type: '氧化反应（醇的催化氧化，羟基被氧化成醛基）',
      conditions: 'Cu 催化、加热（铜丝在酒精灯上灼烧至表面变黑后迅速插入乙醇）',
      [NEEDED]: true,
    };
  },

  conclude(p) {
    const { isHot, isPungent, isOxygen, givesAcid, temp, cycles } = ethanolOverCopper(p);
    return {
      text: [
        '乙醇的催化氧化分两步：氧气先把铜氧化成黑色的 CuO，CuO 再把乙醇氧化成乙醛，自己变回红色的铜。',
        `断裂的是乙醇的 O—H 键和 α-碳上的 C—H 键，失去两个氢原子，形成醛基，所以产物是乙醛${givesAcid ? '' : '，不是乙酸'}。`,
        `本次灼烧温度 ${short(temp, 0)} ℃、${isOxygen ? '通纯氧' : '鼓空气'}、反复 ${short(cycles)} 次：`,
        isHot
          ? `铜丝"黑→红"的变化${isPungent ? '与乙醛的刺激性气味都很明显' : '很明显，乙醛的刺激性气味很淡'}。`
          : '温度不足，铜丝没有明显变黑，几乎看不到反应。',
        '产物乙醛可用新制 Cu(OH)2 加热（砖红色沉淀）或银镜反应检验。',
      ],
      errors: [
        '铜丝没有灼烧到表面变黑（CuO 生成不足）就插入乙醇，看不到"由黑变红"',
        '灼烧温度过高、时间过长：乙醇大量挥发，甚至在管口燃烧，乙醛也被进一步氧化成乙酸',
        '把灼烧的铜丝一直停留在火焰上而不插入乙醇，只能看到铜被氧化，观察不到乙醇被氧化',
        '检验乙醛时没有用新制 Cu(OH)2 并加热，或者体系不是碱性，看不到砖红色沉淀',
        '把乙醛的刺激性气味当成"乙醇挥发"：乙醛沸点只有 20.8 ℃，必须结合砖红色沉淀或银镜来确认',
      ],
    };
  },

  picture,
};
