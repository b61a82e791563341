import { expect, test } from '@playwright/test';
import { context, everyChoice, expectSound } from '../../../tests/support/reactions';
import { REACTIONS } from '../../../tests/support/registered';
import { SETTINGS } from '../hidden';
import { defaultParams } from '../params';
import type { ObservationRow } from './contract';

for (const reaction of REACTIONS) {
  test(`${reaction.id} says nothing wrong, whatever is chosen`, () => expectSound(reaction));
}

test('a conclusion speaks of what was observed, wherever the controls stand by then', () => {
  for (const reaction of REACTIONS) {
    const settings = defaultParams(reaction.params);
    const now = everyChoice(reaction).next().value!;
    const rows = [
      { ...reaction.react(settings, context(0)), [SETTINGS]: settings },
    ] as unknown as ObservationRow[];
    const found = reaction.conclude!(rows, settings, context(1));
    expect(reaction.conclude!(rows, now, context(1)), reaction.id).toEqual(found);
  }
});

/** reaction, and two statements of which one belies the other */
const OPPOSITES: readonly [id: string, one: RegExp, other: RegExp][] = [
  ['agcl-precip', /还没加稀硝酸/, /加稀硝酸后沉淀溶解/],
  ['baso4-precip', /^常温(?!、水浴)/m, /水浴(加热|冷却)/],
  ['carbonate-acid', /大量气泡|剧烈冒气泡/, /慢而少/],
  ['carbonate-acid', /^常温/m, /水浴(加热|冷却)/],
  ['ammonium-alkali', /^加热|加热到/m, /没有加热/],
  ['hydrolysis', /^常温(?!、水浴)/m, /加热到/],
  ['precipitate-convert', /AgCl 没有转化/, /^AgCl \+ K/m],
  ['precipitate-convert', /再加足量沉淀剂/, /沉淀剂不足/],
  ['complex-ion', /几乎无色/, /血红色偏浅|立即变成/],
  ['na-water', /绿豆大/, /着火燃烧/],
  ['na-water', /小球缓慢/, /一开始就很剧烈/],
  ['fe-cuso4', /覆盖一层/, /只有铁表面出现少量/],
  ['fe-cuso4', /溶液仍是蓝色/, /明显加快|变化更快/],
  ['al-naoh', /开始没有气泡/, /一开始就很剧烈/],
  ['al-thermite', /没有任何反应/, /生成铁约/],
  ['al-thermite', /反应剧烈/, /现象偏弱/],
  ['cl2-metal', /瓶[中内]充满棕黄色的烟/, /氯气太少/],
  ['cl2-metal', /没有剧烈燃烧/, /燃烧很快就停止/],
  ['cl2-water', /氯水基本没变/, /黄绿色变浅/],
  ['cl2-water', /漂白能力消失/, /成分：3 种分子（Cl₂、HClO/],
  ['mg-co2', /没有黑色固体/, /黑色固体"的观察受到干扰/],
  ['cu-hno3', /缓慢|慢慢/, /明显加快/],
  ['galvanic-cuzn', /电流明显偏小/, /电流较大/],
  ['rate-concentration', /反应物浓度较大/, /浓度较小/],
  ['rate-temperature', /直接用火焰加热/, /防止温度回升/],
  ['rate-catalyst', /不剧烈/, /更剧烈/],
  ['rate-catalyst', /大量气泡/, /气泡产生得很慢/],
  ['rate-catalyst', /^不加催化剂时/m, /催化剂与温度共同/],
  ['flame-test', /；直接观察；/, /火焰呈紫色/],
  ['flame-test', /几乎看不出特征色/, /清晰可辨/],
  ['iron-ion-test', /滴入 NaOH|滴入铁氰化钾/, /血红色很深/],
  ['anion-test', /沉淀来源不明/, /沉淀不溶解/],
  ['acid-base-titration', /指示剂 石蕊/, /颜色发生突变/],
  ['kmno4-titration', /出现棕色沉淀/, /Mn²⁺ 生成后|滴定顺畅/],
  ['gas-collection', /（密度比空气大）/, /；密度比空气小/],
  ['gas-collection', /尾气未处理/, /尾气已处理/],
  ['gas-collection', /点不着|不能点燃/, /尾气已处理/],
  ['so2-properties', /无色溶液|无色的溶液/, /变浅/],
];

test('no observation and its conclusion belie each other', () => {
  for (const [id, one, other] of OPPOSITES) {
    const reaction = REACTIONS.find(found => found.id === id)!;
    for (const p of everyChoice(reaction)) {
      const { phenomena, equation, conditions } = reaction.react(p, context(0));
      const said = [phenomena, equation, conditions, reaction.conclude!([], p, context(1))!.text]
        .flat()
        .join('\n');
      expect(one.test(said) && other.test(said), `${id} ${JSON.stringify(p)}: ${one} ${other}`).toBe(false);
    }
  }
});
