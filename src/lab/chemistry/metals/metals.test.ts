/** The figures were worked out apart from the models, with the molar masses of the periodic table. */
import { expect, test } from '@playwright/test';
import { textOf } from '../../../../tests/support/reactions';
import { REACTIONS } from '../../../../tests/support/registered';
import type { Conditions } from '../lesson';

const METALS = REACTIONS.filter(({ group }) => group === '金属与非金属单质');

const OBSERVED: readonly [id: string, Conditions, said: readonly string[], unsaid?: readonly string[]][] = [
  ['na-water', {}, ['约 97 mL', '放热约 1.6 kJ', '升到约 28.8 ℃', '四处游动', '变红'], ['燃烧']],
  ['na-water', { naMass: 0.15 }, ['缓慢地']],
  ['na-water', { naMass: 0.6, temp: 80, drops: 0 }, ['292 mL', '4.8 kJ', '91.5 ℃', '黄色火焰', '仍是无色']],
  ['na-oxygen', {}, ['约 15.7% 的钠', 'Na₂O 约 0.105 g', '4Na + O2 = 2Na2O']],
  ['na-oxygen', { mode: 'heat' }, ['约 0.424 g', '约 50%', '2Na + O2 = Na2O2']],
  ['na-oxygen', { mode: 'heat', time: 30 }, ['转化约 38%'], ['Na₂O₂']],
  ['fe-cuso4', {}, ['仍是蓝色', '约 10%']],
  ['fe-cuso4', { form: 'powder' }, ['浅绿色', '约 100%']],
  ['fe-cuso4', { form: 'wire', conc: 0.3, temp: 35, time: 6 }, ['蓝色明显变浅', '约 45%'], ['变成浅绿色']],
  ['al-naoh', {}, ['约 9 s 后', '约 85%', '爆鸣声']],
  ['al-naoh', { conc: 0.5, time: 10 }, ['约 36 s 后', '只有少量气泡', '约 0%'], ['持续产生']],
  ['al-thermite', {}, ['约 3.5 g', 'Fe₂O₃ 为限量试剂', '0.0313 mol', '0.0741 mol', '≈ 2.37 : 1']],
  ['al-thermite', { fe2o3: 10, al: 0.5 }, ['约 1.04 g', '铝粉为限量试剂', '＜ 2 : 1']],
  [
    'al-thermite',
    { fe2o3: 10, al: 0.5, igniter: 'mg' },
    ['局部红热后便熄灭', '＜ 2 : 1'],
    ['约 1.04 g', '顺利流下', '熔融态'],
  ],
  ['al-thermite', { igniter: 'none' }, ['未引燃'], ['耀眼']],
  ['cl2-metal', {}, ['剧烈燃烧', 'FeCl₃的固体小颗粒', '棕黄色溶液', '2Fe + 3Cl2 = 2FeCl3']],
  ['cl2-metal', { metal: 'cu', temp: 350 }, ['只预热到 350 ℃', '蓝绿色', 'Cu + Cl2 = CuCl2'], ['后剧烈燃烧']],
  ['cl2-water', {}, ['避光放置 0 h：黄绿色基本不变', 'Cl2 + H2O = HCl + HClO', '剩余 Cl₂ 约 100%']],
  ['cl2-water', { hours: 72 }, ['避光放置 72 h：黄绿色变浅', '程度约 25%'], ['光照']],
  ['cl2-water', { hours: 7, light: 'sun' }, ['黄绿色变浅', '继续褪色', '2HClO = 2HCl + O2↑']],
  [
    'cl2-water',
    { hours: 72, light: 'sun' },
    ['稀盐酸', '2HClO = 2HCl + O2↑', '只变红、不褪色', '剩余 Cl₂ 约 15%'],
    ['继续褪色'],
  ],
  ['s-metal', {}, ['FeS 约 3.15 g', '0.0358 mol', '恰好按化学计量比'], ['过量']],
  ['s-metal', { metal: 'cu' }, ['Cu₂S 约 2.5 g', '还有约 0.5 g 硫']],
  ['s-metal', { ratio: 0.5 }, ['FeS 约 1.57 g', '还有约 1 g 铁粉剩余']],
  ['s-metal', { temp: 190 }, ['反应没有引发）'], ['可自行持续']],
  ['mg-co2', {}, ['0.0411 mol', '0.0446 mol', 'MgO 约 1.66 g', '碳约 0.25 g']],
  ['mg-co2', { mg: 3, bottle: 0.2 }, ['只能消耗镁 0.0179 mol', '约 0.72 g', '约 0.11 g']],
  ['mg-co2', { atmos: 'air' }, ['MgO 约 1.56 g', '2Mg + O2 = 2MgO'], ['2MgO + C']],
  ['cu-hno3', {}, ['NO₂ 约 705 mL', '0.0157 mol', '变绿', '2NO2↑']],
  ['cu-hno3', { mode: 'dil', temp: 45 }, ['NO 约 235 mL', '加热到 45 ℃', '2NO↑'], ['较慢，可微热']],
];

for (const [id, changed, said, unsaid = []] of OBSERVED) {
  test(`${id} ${JSON.stringify(changed)}`, () => {
    const text = textOf(METALS.find(reaction => reaction.id === id)!, changed);
    for (const part of said) expect(text).toContain(part);
    for (const part of unsaid) expect(text).not.toContain(part);
  });
}
