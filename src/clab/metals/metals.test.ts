/** The figures were worked out apart from the models, with the molar masses of the periodic table. */
import { expect, test } from '@playwright/test';
import { expectSound, textOf } from '../../../tests/support/reactions';
import type { Conditions } from '../kit/conditions';
import type { Reaction } from '../kit/reaction';
import { aluminiumAlkali } from './aluminium-alkali/reaction';
import { chlorineMetal } from './chlorine-metal/reaction';
import { chlorineWater } from './chlorine-water/reaction';
import { copperNitricAcid } from './copper-nitric-acid/reaction';
import { ironCopperSulfate } from './iron-copper-sulfate/reaction';
import { magnesiumCarbonDioxide } from './magnesium-carbon-dioxide/reaction';
import { sodiumOxygen } from './sodium-oxygen/reaction';
import { sodiumWater } from './sodium-water/reaction';
import { sulfurMetal } from './sulfur-metal/reaction';
import { thermite } from './thermite/reaction';

const ALL = [
  ...[sodiumWater, sodiumOxygen, ironCopperSulfate, aluminiumAlkali, thermite],
  ...[chlorineMetal, chlorineWater, sulfurMetal, magnesiumCarbonDioxide, copperNitricAcid],
];

const OBSERVED: readonly [Reaction, Conditions, said: readonly string[], unsaid?: readonly string[]][] = [
  [sodiumWater, {}, ['约 97 mL', '放热约 1.6 kJ', '升到约 28.8 ℃', '四处游动', '变红'], ['燃烧']],
  [sodiumWater, { naMass: 0.15 }, ['缓慢地']],
  [sodiumWater, { naMass: 0.6, temp: 80, drops: 0 }, ['292 mL', '4.8 kJ', '91.5 ℃', '黄色火焰', '仍是无色']],
  [sodiumOxygen, {}, ['约 0.4% 的钠', 'Na₂O 约 0.003 g', '4Na + O2 = 2Na2O']],
  [sodiumOxygen, { mode: 'heat' }, ['约 0.424 g', '约 50%', '2Na + O2 = Na2O2']],
  [sodiumOxygen, { mode: 'heat', time: 30 }, ['转化约 38%'], ['淡黄色固体']],
  [ironCopperSulfate, {}, ['仍是蓝色', '约 10%']],
  [ironCopperSulfate, { form: 'powder' }, ['浅绿色', '约 100%']],
  [aluminiumAlkali, {}, ['约 9 s 后', '约 85%', '爆鸣声']],
  [aluminiumAlkali, { conc: 0.5, time: 10 }, ['约 36 s 后', '还没有气泡', '约 0%']],
  [thermite, {}, ['约 3.5 g', 'Fe₂O₃ 为限量试剂', '0.0313 mol', '0.0741 mol', '≈ 2.37 : 1']],
  [thermite, { fe2o3: 10, al: 0.5 }, ['约 1.04 g', '铝粉为限量试剂', '＜ 2 : 1']],
  [thermite, { fe2o3: 10, al: 0.5, igniter: 'mg' }, ['局部红热后便熄灭'], ['约 1.04 g', '顺利流下']],
  [thermite, { igniter: 'none' }, ['未引燃'], ['耀眼']],
  [chlorineMetal, {}, ['剧烈燃烧', 'FeCl₃的固体小颗粒', '棕黄色溶液', '2Fe + 3Cl2 = 2FeCl3']],
  [
    chlorineMetal,
    { metal: 'cu', temp: 350 },
    ['只预热到 350 ℃', '蓝绿色', 'Cu + Cl2 = CuCl2'],
    ['后剧烈燃烧'],
  ],
  [chlorineWater, {}, ['避光放置 0 h：黄绿色基本不变', 'Cl2 + H2O ⇌ HCl + HClO', '剩余 Cl₂ 约 100%']],
  [chlorineWater, { hours: 72 }, ['避光放置 72 h：黄绿色变浅', '程度约 25%'], ['光照']],
  [chlorineWater, { hours: 72, light: 'sun' }, ['稀盐酸', '2HClO = 2HCl + O2↑', '剩余 Cl₂ 约 15%']],
  [sulfurMetal, {}, ['FeS 约 3.15 g', '0.0358 mol', '恰好按化学计量比'], ['过量']],
  [sulfurMetal, { metal: 'cu' }, ['Cu₂S 约 2.5 g', '还有约 0.5 g 硫']],
  [sulfurMetal, { ratio: 0.5 }, ['FeS 约 1.57 g', '还有约 1 g 铁粉剩余']],
  [sulfurMetal, { temp: 190 }, ['反应没有引发）'], ['可自行持续']],
  [magnesiumCarbonDioxide, {}, ['0.0411 mol', '0.0446 mol', 'MgO 约 1.66 g', '碳约 0.25 g']],
  [magnesiumCarbonDioxide, { mg: 3, bottle: 0.2 }, ['只能消耗镁 0.0179 mol', '约 0.72 g', '约 0.11 g']],
  [magnesiumCarbonDioxide, { atmos: 'air' }, ['MgO 约 1.56 g', '2Mg + O2 = 2MgO'], ['2MgO + C']],
  [copperNitricAcid, {}, ['NO₂ 约 705 mL', '0.0157 mol', '变绿', '2NO2↑']],
  [copperNitricAcid, { mode: 'dil', temp: 45 }, ['NO 约 235 mL', '加热到 45 ℃', '2NO↑'], ['较慢，可微热']],
];

for (const [reaction, changed, said, unsaid = []] of OBSERVED) {
  test(`${reaction.id} ${JSON.stringify(changed)}`, () => {
    const text = textOf(reaction, changed);
    for (const part of said) expect(text).toContain(part);
    for (const part of unsaid) expect(text).not.toContain(part);
  });
}

for (const reaction of ALL)
  test(`${reaction.id} says nothing wrong, whatever is chosen`, () => expectSound(reaction));
