/** What is seen under chosen conditions; the textbooks' own conditions give the textbooks' results. */
import { expect, test } from '@playwright/test';
import { textOf } from '../../../../tests/support/reactions';
import { type Conditions, type Lesson, reactionOf } from '../lesson';
import { benzene } from './benzene/lesson';
import { esterHydrolysis } from './ester-hydrolysis/lesson';
import { esterInThreeMedia } from './ester-hydrolysis/model';
import { esterification } from './esterification/lesson';
import { ethanolDehydration } from './ethanol-dehydration/lesson';
import { ethanolOxidation } from './ethanol-oxidation/lesson';
import { ethyleneBromine } from './ethylene-bromine/lesson';
import { glucose } from './glucose/lesson';
import { methaneChlorine } from './methane-chlorine/lesson';
import { phenol } from './phenol/lesson';
import { polyethylene } from './polyethylene/lesson';
import { starch } from './starch/lesson';

const OBSERVED: readonly [Lesson, Conditions, said: readonly string[], unsaid?: readonly string[]][] = [
  [methaneChlorine, {}, ['CH4 + Cl2 → CH3Cl + HCl', '成分是二氯甲烷', '体积比约 1:1'], ['沉到水底']],
  [methaneChlorine, { time: 8 }, ['CH4 + 2Cl2 → CH2Cl2 + 2HCl']],
  [methaneChlorine, { light: 'lamp' }, ['6 min 内只看到'], ['管内液面上升（']],
  [methaneChlorine, { time: 1 }, ['1 min 内只看到'], ['内壁出现油状液滴']],
  [methaneChlorine, { light: 'sun' }, ['爆炸', 'CHCl3 + 3HCl', '沉到水底']],
  [methaneChlorine, { ratio: 4, time: 30 }, ['CCl4 + 4HCl', '氯气大大过量']],
  [methaneChlorine, { light: 'dark', ratio: 4 }, ['几乎不变', '避光（黑暗对照）'], ['深度取代']],
  [ethyleneBromine, {}, ['完全褪去', '无色油状液体'], ['过量较多']],
  [ethyleneBromine, { br2Ratio: 3, c2h4Vol: 10 }, ['没有褪尽', '溶有剩余的溴', '过量较多'], ['接近无色']],
  [ethyleneBromine, { br2Ratio: 2, c2h4Vol: 100 }, ['完全褪去'], ['过量较多']],
  [ethyleneBromine, { reagent: 'br2ccl4' }, ['褪为无色', '只有一层'], ['分成两层']],
  [polyethylene, {}, ['从 1 MPa 降到约 0.29 MPa', '约 71%', '约 127 ℃', '约 0.95 g/cm³', 'HDPE']],
  [polyethylene, { cat: 'peroxide' }, ['约 5%', '约 0.918 g/cm³', '远低于', '产物很少']],
  [polyethylene, { press: 0.5, temp: 320 }, ['从 0.5 MPa 降到约 0.44 MPa', '发软、发黄'], ['较硬', '白色']],
  [polyethylene, { cat: 'peroxide', temp: 250, press: 300 }, ['约 78%', '约 107 ℃', 'LDPE'], ['远低于']],
  [ethanolOxidation, {}, ['由紫红色变成黑色', '强烈刺激性气味', '" 3 次后'], ['乙酸']],
  [ethanolOxidation, { temp: 290, oxidant: 'o2', cycles: 6 }, ['几乎闻不到'], ['变成黑色', '乙酸']],
  [ethanolOxidation, { oxidant: 'o2', cycles: 4 }, ['进一步被氧化成乙酸']],
  [ethanolDehydration, {}, ['170 ℃', '直至变黑', 'CH2=CH2↑', '约 1:3'], ['还没有升到', '乙醚']],
  [ethanolDehydration, { temp: 100 }, ['远低于 140 ℃', '几乎没有气体'], ['炭化更严重']],
  [ethanolDehydration, { temp: 200, acidRatio: 1, time: 2 }, ['直至变黑', 'SO2↑'], ['轻度炭化']],
  [ethanolDehydration, { temp: 145 }, ['CH3CH2OCH2CH3', '溶液不褪色']],
  [ethanolDehydration, { temp: 150 }, ['CH2=CH2↑', '只有 150 ℃，还没有升到 170 ℃']],
  [ethanolDehydration, { temp: 155, heat: 'slow' }, ['取代反应']],
  [ethanolDehydration, { temp: 160, heat: 'slow' }, ['消去反应', '缓慢升到 160 ℃', '较多乙醚']],
  [esterification, {}, ['直接加热（约 110 ℃）', '酯层较厚', '浓硫酸作催化剂和吸水剂']],
  [esterification, { temp: 80 }, ['水浴中加热（约 80 ℃）', '酯层较薄']],
  [esterification, { cat: 'none', ratio: 0.75 }, ['极薄', '乙醇不足', '不加催化剂、'], ['酯层较厚']],
  [esterHydrolysis, {}, ['不能完全消失', '稀硫酸催化', '不能用石蕊']],
  [esterHydrolysis, { temp: 30, time: 1 }, ['几乎没有变薄'], ['明显变薄']],
  [esterHydrolysis, { medium: 'base' }, ['仍剩下少量', 'CH3COONa']],
  [esterHydrolysis, { medium: 'base', time: 8 }, ['最后完全消失']],
  [esterHydrolysis, { medium: 'base', time: 8, ester: 3 }, ['仍剩下少量', '需要更长时间']],
  [esterHydrolysis, { medium: 'water' }, ['几乎不变', '仅自催化']],
  [glucose, {}, ['光亮如镜', '银层较薄', 'COONH4 + 2Ag↓']],
  [glucose, { alkali: 'poor', conc: 20 }, ['不均匀', '氨水过量'], ['且均匀', '恰好溶解）']],
  [glucose, { reagent: 'cuoh2', conc: 1 }, ['还看不到明显的砖红色', '加热到沸腾']],
  [glucose, { reagent: 'cuoh2', conc: 1, bath: 100 }, ['还看不到明显的砖红色'], ['加热到沸腾']],
  [glucose, { bath: 85 }, ['黑色疏松的银粉'], ['光亮如镜']],
  [glucose, { bath: 30, time: 15 }, ['15 min 内管壁只是发暗']],
  [glucose, { reagent: 'cuoh2', bath: 100 }, ['砖红色沉淀（Cu2O）', 'Cu2O↓'], ['温度偏低']],
  [glucose, { reagent: 'cuoh2', alkali: 'poor', bath: 40 }, ['出现黑色物质', '温度偏低']],
  [starch, {}, ['不变蓝', '先加 NaOH 中和稀硫酸', '→ nC6H12O6']],
  [starch, { time: 5 }, ['→ nC12H22O11', '麦芽糖也是还原性糖', '先加 NaOH 中和后']],
  [starch, { temp: 40 }, ['蓝紫色→棕红色', '少量砖红色']],
  [starch, { temp: 30, time: 30 }, ['深蓝色', '常温下几乎不水解']],
  [starch, { temp: 60, time: 5 }, ['不再变蓝', '5~6 min 就能水解完全']],
  [starch, { cat: 'enzyme', temp: 37, time: 30 }, ['只把淀粉水解到麦芽糖', '→ nC12H22O11'], ['中和']],
  [starch, { cat: 'enzyme', temp: 65, time: 30 }, ['热水浴（约 65 ℃）', '失活'], ['沸水浴（约']],
  [starch, { cat: 'none', temp: 100, time: 30 }, ['深蓝色', '对照实验']],
  [benzene, {}, ['微沸', '淡黄色沉淀（AgBr）', '常温（约 25 ℃）'], ['比较充分']],
  [benzene, { cat: 0.1 }, ['几乎没有气泡和白雾', 'C6H5Br + HBr'], ['微沸']],
  [benzene, { temp: 65, cat: 1, time: 8 }, ['比较充分', '溴大量挥发', '加热到约 65 ℃'], ['常温（约']],
  [benzene, { rxn: 'nitro' }, ['温度偏低（低于 45 ℃）', 'C6H5NO2 + H2O']],
  [benzene, { rxn: 'nitro', temp: 55, cat: 0.4 }, ['苦杏仁', '50~60 ℃ 水浴加热', '用量偏少']],
  [benzene, { rxn: 'nitro', temp: 70 }, ['NO2', 'C6H4(NO2)2 + 2H2O', '多硝化']],
  [phenol, {}, ['大量白色沉淀', 'C6H2Br3OH↓']],
  [phenol, { drops: 2 }, ['看不到白色沉淀']],
  [phenol, { drops: 8 }, ['大量白色沉淀'], ['黄色的']],
  [phenol, { drops: 9 }, ['黄色的 2,4,4,6-四溴环己二烯酮']],
  [phenol, { br2Conc: 'dilute', drops: 10, phenolVol: 0.5 }, ['大量白色沉淀', '用稀溴水时']],
];

for (const [lesson, changed, said, unsaid = []] of OBSERVED) {
  test(`${lesson.id} ${JSON.stringify(changed)}`, () => {
    const text = textOf(reactionOf('有机反应', lesson), changed);
    for (const part of said) expect(text).toContain(part);
    for (const part of unsaid) expect(text).not.toContain(part);
  });
}

test('in one water bath alkali removes the ester, acid stops half-way, water does next to nothing', () => {
  const { acid, base, water } = esterInThreeMedia({ temp: 100, time: 20 }).hydrolysed;
  expect([acid, base, water]).toEqual([0.72, 1, 0.16]);
  const less = esterInThreeMedia({ medium: 'base', ester: 3 }).hydrolysed.base;
  expect(less, 'more ester takes longer').toBeLessThan(esterInThreeMedia({ medium: 'base' }).hydrolysed.base);
});
