/** What is seen under chosen conditions; the textbooks' own conditions give the textbooks' results. */
import { expect, test } from '@playwright/test';
import { conclusionOf, context, textOf } from '../../../../tests/support/reactions';
import { REACTIONS } from '../../../../tests/support/registered';
import type { Conditions, Reaction } from '../lesson';
import { esterInThreeMedia } from './ester-hydrolysis/model';

const ALL = REACTIONS.filter(({ group }) => group === '有机反应');
const [methaneChlorine, ethyleneBromine, polyethylene, ethanolOxidation, ethanolDehydration] = ALL;
const [esterification, esterHydrolysis, glucose, starch, benzene, phenol] = ALL.slice(5);

const OBSERVED: readonly [Reaction, Conditions, said: readonly string[], unsaid?: readonly string[]][] = [
  [methaneChlorine, {}, ['CH4 + Cl2 → CH3Cl + HCl', '成分是 二氯甲烷', '体积比约 1:1'], ['沉在水底']],
  [methaneChlorine, { time: 8 }, ['CH4 + 2Cl2 → CH2Cl2 + 2HCl']],
  [methaneChlorine, { light: 'lamp', ratio: 3 }, ['6 min 内只看到', '日光灯下（弱光）、常温'], ['深度取代']],
  [methaneChlorine, { light: 'sun' }, ['爆炸', 'CHCl3 + 3HCl', '沉在水底']],
  [methaneChlorine, { ratio: 4, time: 30 }, ['CCl4 + 4HCl', '氯气大大过量']],
  [methaneChlorine, { light: 'dark', ratio: 4 }, ['几乎不变', '避光（黑暗对照）'], ['深度取代']],
  [ethyleneBromine, {}, ['完全褪去', '无色油状液体'], ['过量较多']],
  [
    ethyleneBromine,
    { br2Ratio: 3, c2h4Vol: 10 },
    ['没有褪尽', '溶有剩余的溴', '过量较多'],
    ['接近无色', '明显'],
  ],
  [ethyleneBromine, { br2Ratio: 2, c2h4Vol: 75 }, ['明显变浅但没有褪尽'], ['过量较多']],
  [ethyleneBromine, { br2Ratio: 2, c2h4Vol: 100 }, ['完全褪去'], ['过量较多']],
  [ethyleneBromine, { reagent: 'br2ccl4' }, ['褪为无色', '只有一层'], ['分成两层']],
  [polyethylene, {}, ['从 1 MPa 降到约 0.3 MPa', '约 71%', '约 127 ℃', '约 0.95 g/cm³', 'HDPE']],
  [polyethylene, { temp: 150 }, ['约 51%', '产物较多']],
  [polyethylene, { temp: 200 }, ['约 38%', '产物很少']],
  [polyethylene, { cat: 'peroxide' }, ['约 5%', '约 0.918 g/cm³', '远低于', '产物很少']],
  [polyethylene, { press: 0.5, temp: 320 }, ['从 0.5 MPa 降到约 0.4 MPa', '发软、发黄'], ['较硬', '白色']],
  [polyethylene, { cat: 'peroxide', temp: 250, press: 300 }, ['约 78%', '约 107 ℃', 'LDPE'], ['远低于']],
  [ethanolOxidation, {}, ['由紫红色变成黑色', '强烈刺激性气味', '" 3 次后'], ['乙酸']],
  [ethanolOxidation, { temp: 290, oxidant: 'o2', cycles: 6 }, ['几乎闻不到'], ['变成黑色', '乙酸']],
  [ethanolOxidation, { oxidant: 'o2', cycles: 4 }, ['进一步被氧化成乙酸']],
  [ethanolDehydration, {}, ['170 ℃', '直至变黑', 'CH2=CH2↑', '约 1:3'], ['还没有升到', '乙醚']],
  [ethanolDehydration, { temp: 100, acidRatio: 1 }, ['维持在 100 ℃ 左右', '乙醚'], ['炭化更严重']],
  [ethanolDehydration, { temp: 200, acidRatio: 1, time: 2 }, ['直至变黑', 'SO2↑'], ['轻度炭化']],
  [ethanolDehydration, { temp: 145 }, ['CH3CH2OCH2CH3', '溶液不褪色', '局部变深']],
  [ethanolDehydration, { temp: 150 }, ['CH2=CH2↑', '只有 150 ℃，还没有升到 170 ℃'], ['大量气体']],
  [ethanolDehydration, { temp: 155, heat: 'slow' }, ['取代反应']],
  [ethanolDehydration, { temp: 160, heat: 'slow' }, ['消去反应', '缓慢升到 160 ℃', '较多乙醚']],
  [esterification, {}, ['直接加热（约 110 ℃）', '酯层较厚', '浓硫酸作催化剂和吸水剂']],
  [esterification, { temp: 20 }, ['水浴中（约 20 ℃）'], ['有气泡', '水浴加热']],
  [esterification, { temp: 80 }, ['水浴中加热（约 80 ℃）', '酯层较薄']],
  [esterification, { cat: 'none', ratio: 0.75 }, ['极薄', '乙醇不足', '不加催化剂、'], ['酯层较厚']],
  [esterHydrolysis, {}, ['不能完全消失', '稀硫酸催化', '要靠气味判断']],
  [esterHydrolysis, { temp: 30, time: 1 }, ['几乎没有变薄'], ['明显变薄']],
  [esterHydrolysis, { medium: 'base' }, ['仍剩下少量', 'CH3COONa']],
  [esterHydrolysis, { medium: 'base', temp: 50 }, ['仍剩下油状物']],
  [esterHydrolysis, { medium: 'base', temp: 90 }, ['果香味消失', '明显加快'], ['酯的气味']],
  [esterHydrolysis, { medium: 'base', time: 8 }, ['最后完全消失']],
  [esterHydrolysis, { medium: 'base', time: 8, ester: 3 }, ['仍剩下少量', '需要更长时间']],
  [
    esterHydrolysis,
    { medium: 'water', temp: 90 },
    ['几乎不变', '仅自催化', '酯的气味'],
    ['明显加快', '酸性水解'],
  ],
  [glucose, {}, ['光亮如镜', '银层较薄', 'COONH4 + 2Ag↓']],
  [glucose, { alkali: 'poor', conc: 20 }, ['不均匀', '氨水加得过多'], ['且均匀', '至沉淀恰好溶解']],
  [glucose, { conc: 1, bath: 80 }, ['葡萄糖太稀'], ['水浴温度偏低']],
  [glucose, { bath: 85 }, ['黑色疏松的银粉'], ['光亮如镜']],
  [glucose, { bath: 30, time: 15 }, ['水浴温度偏低、时间又短，15 min 内管壁只是发暗']],
  [glucose, { reagent: 'cuoh2', bath: 100 }, ['砖红色沉淀（Cu2O）', 'Cu2O↓'], ['温度偏低']],
  [glucose, { reagent: 'cuoh2', bath: 40 }, ['逐渐变成砖红色沉淀', '由蓝色逐渐变浅', '变化很慢，']],
  [
    glucose,
    { reagent: 'cuoh2', alkali: 'poor', bath: 40 },
    ['出现黑色物质', '温度偏低'],
    ['明显过量', '容易看到砖红色'],
  ],
  [starch, {}, ['不变蓝', '先加 NaOH 中和稀硫酸', '→ nC6H12O6']],
  [starch, { time: 5 }, ['C12H22O11 + H2O → 2C6H12O6', '样液先加 NaOH 中和后', '麦芽糖也是还原性糖']],
  [starch, { temp: 40 }, ['蓝紫色→棕红色', '少量砖红色']],
  [starch, { temp: 30, time: 30 }, ['深蓝色', '常温下几乎不水解']],
  [starch, { temp: 60, time: 6 }, ['不再变蓝', '5~6 min 就能水解完全']],
  [starch, { cat: 'enzyme', temp: 37, time: 5 }, ['主要是麦芽糖'], ['中和', '继续水解']],
  [starch, { cat: 'enzyme', temp: 37, time: 30 }, ['只把淀粉水解到麦芽糖', '→ nC12H22O11'], ['中和']],
  [starch, { cat: 'enzyme', temp: 65, time: 30 }, ['热水浴（约 65 ℃）', '失活'], ['沸水浴（约']],
  [starch, { cat: 'none', temp: 100, time: 30 }, ['深蓝色', '对照实验']],
  [benzene, {}, ['微沸', '淡黄色沉淀（AgBr）', '常温（约 25 ℃）'], ['比较充分']],
  [benzene, { cat: 0.1 }, ['几乎没有气泡和白雾', 'C6H5Br + HBr'], ['微沸']],
  [benzene, { temp: 65, cat: 1, time: 8 }, ['比较充分', '溴大量挥发', '加热到约 65 ℃'], ['常温（约']],
  [benzene, { rxn: 'nitro' }, ['温度偏低（低于 45 ℃）', 'C6H5NO2 + H2O']],
  [benzene, { rxn: 'nitro', temp: 55, cat: 0.4 }, ['苦杏仁', '50~60 ℃ 水浴加热', '用量偏少']],
  [benzene, { rxn: 'nitro', temp: 45 }, ['水浴加热时，混合液逐渐变为淡黄色']],
  [benzene, { rxn: 'nitro', temp: 70 }, ['NO2', 'C6H4(NO2)2 + 2H2O', '多硝化']],
  [phenol, {}, ['大量白色沉淀', 'C6H2Br3OH↓']],
  [phenol, { drops: 2 }, ['看不到白色沉淀']],
  [phenol, { drops: 8 }, ['大量白色沉淀'], ['黄色的']],
  [phenol, { drops: 9 }, ['黄色的 2,4,4,6-四溴环己二烯酮']],
  [phenol, { br2Conc: 'dilute', drops: 10, phenolVol: 0.5 }, ['大量白色沉淀', '用稀溴水时']],
];

for (const [reaction, changed, said, unsaid = []] of OBSERVED) {
  test(`${reaction.id} ${JSON.stringify(changed)}`, () => {
    const text = textOf(reaction, changed);
    for (const part of said) expect(text).toContain(part);
    for (const part of unsaid) expect(text).not.toContain(part);
  });
}

test('a conclusion tells of no sign that was not seen', () => {
  const unseen: readonly [Reaction, Conditions, sign: string][] = [
    [ethyleneBromine, { br2Ratio: 2 }, '下层是无色油状液体'],
    [ethanolOxidation, { oxidant: 'o2', cycles: 4 }, '不是乙酸'],
    [esterification, { cat: 'dilute' }, '有果香味'],
    [benzene, { cat: 0.1 }, '白雾'],
  ];
  for (const [reaction, changed, sign] of unseen) {
    expect(conclusionOf(reaction)).toContain(sign);
    expect(conclusionOf(reaction, changed)).not.toContain(sign);
  }
});

test('a conclusion gives the equation of the whole experiment, however far the observed one went', () => {
  const concluded: readonly [Reaction, Conditions, equation: string][] = [
    [methaneChlorine, { time: 30 }, 'CH4 + Cl2 → CH3Cl + HCl'],
    [starch, { time: 5 }, '(C6H10O5)n + nH2O → nC6H12O6'],
    [benzene, { rxn: 'nitro', temp: 70 }, 'C6H6 + HNO3 → C6H5NO2 + H2O'],
  ];
  for (const [reaction, changed, equation] of concluded)
    expect(reaction.conclude!([], changed, context(0))).toMatchObject({ equation });
});

test('in one water bath alkali removes the ester, acid stops half-way, water does next to nothing', () => {
  const { acid, base, water } = esterInThreeMedia({ temp: 100, time: 20 }).hydrolysed;
  expect([acid, base, water]).toEqual([0.72, 1, 0.16]);
  const less = esterInThreeMedia({ medium: 'base', ester: 3 }).hydrolysed.base;
  expect(less, 'more ester takes longer').toBeLessThan(esterInThreeMedia({ medium: 'base' }).hydrolysed.base);
});
