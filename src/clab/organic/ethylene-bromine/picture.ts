/*
 * Draws a bromine solution before and after ethylene is led in, with the notes beside it. One
 * reading of the model decides both wording and picture, so they agree about the fading and the
 * oily layer. Inside the sheet's callback the tubes come first; pipe, bubbles and captions go on
 * top.
 */
import type { ChemistryPen } from '../../contract';
import type { Conditions } from '../../kit/conditions';
import { drawSheet } from '../../kit/sheet';
import { bubbling, filled, pipe, type TestTube, testTube } from '../kit/glassware';
import { ethyleneInBromine } from './model';

const BEFORE: TestTube = { x: 80, y: 90, w: 62, h: 200 };
const AFTER: TestTube = { ...BEFORE, x: 240 };
const SURFACE = 170;
const BOTTOM = BEFORE.y + BEFORE.h;

export function drawEthyleneInBromine(g: ChemistryPen, p: Conditions, clock: number): void {
  const { isWater, faded, product, ratio, volume } = ethyleneInBromine(p);
  // Opacity runs from 0.80 with the bromine untouched to 0.05 with none left, so even a colourless
  // solution keeps a trace of tint.
  const solution = (left: number) =>
    `rgba(${isWater ? '236,150,40' : '214,84,34'},${(0.05 + 0.75 * left).toFixed(2)})`;
  const hasLayer = isWater && product > 0.15;
  // The oil's surface climbs with the product: ratio 1 and 40 mL give product 0.625 and a surface
  // at 290 - 26 - 31.25 = 232.75.
  const oil = BOTTOM - 26 - 50 * product;
  const isClear = faded >= 1;

  drawSheet(g, {
    title: '乙烯与溴的加成反应',
    equation: 'CH2=CH2 + Br2 → CH2Br—CH2Br',
    conditions: `${isWater ? '溴水' : '溴的四氯化碳溶液'} · n(Br2) : n(C2H4) = ${ratio} : 1 · 乙烯 ${volume} mL`,
    notes: [
      ['heading', isClear ? '溶液褪色' : `颜色变浅，溴还剩 ${Math.round(100 * (1 - faded))}%`],
      isWater ? '1,2-二溴乙烷难溶于水，密度比水大：沉在下层' : '1,2-二溴乙烷易溶于 CCl4：不分层',
      ['strong', '加成：双键变单键，没有 HBr 生成'],
      '常温即可，不需要光照',
    ],
    frame: { x: 20, y: 30, w: 430, h: 300 },
    apparatus(caption) {
      testTube(g, BEFORE, () => filled(g, BEFORE, SURFACE, solution(1)));
      testTube(g, AFTER, () => {
        // what is left of the bromine gathers in the oil
        filled(g, AFTER, SURFACE, solution((hasLayer ? 0.5 : 1) * (1 - faded)), hasLayer ? oil : undefined);
        if (hasLayer) {
          // Pale oil first, then the tint of the remaining bromine; the other way round the oil
          // would hide most of the tint.
          filled(g, AFTER, oil, 'rgba(222,214,186,.75)');
          filled(g, AFTER, oil, solution(1 - faded));
        }
      });
      // The pipe stays at least 8 above the oil, so that the gas enters the water layer; for
      // 232.75 it ends at 224.75.
      const end = hasLayer ? Math.min(oil - 8, 228) : 250;
      pipe(g, [
        [150, 56],
        [AFTER.x, 56],
        [AFTER.x, end],
      ]);
      bubbling(g, 83, [AFTER.x, SURFACE + 4], [44, end - SURFACE], 9, clock);
      caption('乙烯', 146, 60, { align: 'right' });
      caption('通入前', BEFORE.x, 316, { align: 'center' });
      caption('通入乙烯后', AFTER.x, 316, { align: 'center' });
      const x = AFTER.x + 42;
      caption(isClear ? '无色' : '颜色变浅', x, 200, { bold: true });
      if (hasLayer) caption('水层', x, 220);
      if (hasLayer) caption('1,2-二溴乙烷', x, 262);
      if (hasLayer) caption('（油状，在下层）', x, 282);
      if (!isWater) caption('只有一层', x, 240);
    },
  });
}
