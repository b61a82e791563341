import { short } from '../../../numbers';
import { quantity } from '../../conditions';
import type { Lesson } from '../../lesson';
import { sodiumInWater } from './model';
import { picture } from './picture';

const SWIMMING = {
  slow: '小球缓慢地在水面上游动，发出轻微的嘶嘶声',
  lively: '小球在水面上四处游动，发出明显的嘶嘶声',
  racing: '小球在水面上急速游动，嘶嘶声很响，水面被搅动',
};

export const sodiumWater: Lesson = {
  id: 'na-water',
  name: '钠与水的反应',
  aim: '观察钠与水反应的现象，用"浮、熔、游、响、红"五个字概括，写出化学方程式和离子方程式，并解释钠为什么要保存在煤油中。',
  principle:
    '2Na + 2H2O = 2NaOH + H2↑ 是放热反应（2 mol Na 约放热 368 kJ）。钠的密度 0.971 g/cm³，比水小，所以浮在水面；熔点只有 97.8 ℃，反应放出的热使它熔成小球；生成的氢气推动小球四处游动并发出嘶嘶声；生成的 NaOH 使酚酞变红。钠块较大时会着火甚至爆鸣，所以钠要保存在煤油（或石蜡油）中，隔绝空气和水；活泼金属着火要用干燥沙土扑灭，绝不能用水。',
  apparatus: ['烧杯', '镊子', '滤纸', '小刀', '钠块（保存在煤油中）', '酚酞溶液', '温度计'],
  steps: [
    '烧杯中加入约半杯水，滴入 2 滴酚酞溶液。',
    '用镊子取绿豆大的一块钠，用滤纸吸干表面的煤油。',
    '把钠投入水中，观察它的位置、形状、运动和声音。',
    '观察溶液颜色的变化，反应停止后触摸烧杯外壁，感受温度。',
  ],
  params: [
    quantity('naMass', '钠块质量', 'g', [0.05, 0.6, 0.01], 0.2),
    quantity('temp', '水温', '℃', [5, 80, 5], 25),
    quantity('drops', '酚酞滴数', '滴', [0, 5, 1], 2),
  ],

  equationOf: () => ({
    equation: '2Na + 2H2O = 2NaOH + H2↑',
    ionic: '2Na + 2H2O = 2Na+ + 2OH- + H2↑',
  }),

  observe(p) {
    const sodium = sodiumInWater(p);
    const { mass, temp, pace, burns, isRed, hydrogen, heat, finalTemp } = sodium;
    return {
      phenomena: [
        '钠浮在水面上（ρ(Na) = 0.971 g/cm³ ＜ ρ(水)）',
        '钠熔成闪亮的小球（熔点 97.8 ℃，反应放热使钠熔化）',
        SWIMMING[pace],
        burns &&
          '放热集中：钠球最后着火燃烧，发出黄色火焰（钠块过大时甚至爆鸣，教材特别提醒"不要近距离俯视烧杯"）',
        isRed
          ? '滴有酚酞的水变红（生成 NaOH，溶液显碱性）'
          : '未滴酚酞：溶液仍是无色，需用酚酞或 pH 试纸才能检验出碱性（反应后溶液显碱性）',
        `理论生成 H₂ 约 ${short(hydrogen, 0)} mL（标准状况，n(Na) = ${short(mass)} g ÷ 22.99 g/mol）`,
        `放热约 ${short(heat)} kJ，水温由 ${short(temp, 0)} ℃ 升到约 ${short(finalTemp, 1)} ℃`,
        sodium.startsFast && '水温高，反应一开始就很剧烈（温度升高加快了反应速率）',
      ],
      type: '置换反应（金属与水反应，属于氧化还原反应）',
      conditions: `常温常压，钠块 ${short(mass)} g${burns ? '' : '（绿豆大）'}，水温 ${short(temp, 0)} ℃`,
    };
  },

  conclude(p, count) {
    const { mass, temp, burns, isRed, hydrogen, warming } = sodiumInWater(p);
    return {
      text: [
        `做了 ${count} 次观察：钠与水的反应可以概括为"浮、熔、游、响、红"：密度比水小所以浮；熔点低、反应又放热所以熔成小球；`,
        '生成的 H₂ 推动小球所以游，并发出嘶嘶的响声；生成的 NaOH 使酚酞变红。',
        `${short(mass)} g 钠理论上放出约 ${short(hydrogen, 0)} mL 氢气（标准状况），能使 100 mL 水从 ${short(temp, 0)} ℃ 升高约 ${short(warming, 1)} ℃。`,
        '钠块越大、水温越高，反应越剧烈；',
        burns && '本次钠块偏大，已经出现燃烧现象，',
        '这正是钠要保存在煤油里、活泼金属着火不能用水扑救的原因。',
        !isRed && '本次没有滴酚酞，看不到"红"这一步：碱性要靠指示剂才能显示出来。',
      ],
      errors: [
        '钠块表面的煤油没有用滤纸吸干：煤油浮在水面上会干扰"浮、游"的观察，还可能局部燃烧',
        '钠块取大了（超过绿豆大）：放热集中会燃烧甚至爆鸣，教材明确提醒不要近距离俯视烧杯',
        '没加酚酞就下结论"溶液显碱性"：碱性必须用酚酞变红或 pH 试纸检验，不能凭想象',
        '用手直接拿钠或把剩余钠丢进水槽：钠会灼伤皮肤，剩余的钠必须放回煤油中',
      ],
    };
  },

  picture,
};
