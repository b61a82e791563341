/** The bromine solution before ethylene is passed through it, and afterwards. */
import { bubbles } from '../../../apparatus/contents';
import { levelOf, liquid, surfaceOf, testTube, tubing } from '../../../apparatus/glassware';
import { percent, short } from '../../../numbers';
import { OIL, WATER } from '../../../picture/palette';
import type { Pen } from '../../../picture/pen';
import type { Sheet } from '../../../picture/sheet';
import type { Look } from '../../lesson';
import { ethyleneInBromine, SOLUTION } from './model';

const BEFORE = { x: 90, y: 54, w: 66, h: 168 };
const AFTER = { ...BEFORE, x: 230 };
const BOTTOM = BEFORE.y + BEFORE.h;

type Tube = ReturnType<typeof ethyleneInBromine>;

function paint(pen: Pen, { isWater, isColourless, faded, oil }: Tube, t: number): void {
  const rgb = isWater ? '240,150,40' : '226,96,36';
  const bromine = `rgba(${rgb},.8)`;
  const left = `rgba(${rgb},${0.8 * (1 - faded)})`;
  const surface = surfaceOf(BEFORE, levelOf(SOLUTION));
  testTube(pen, BEFORE, () => liquid(pen, BEFORE, surface, bromine));

  // the layer is thin, but must be seen
  const layer = isWater ? BOTTOM - surfaceOf(AFTER, levelOf(oil)) + 5 : 0;
  const risen = surface - layer;
  testTube(pen, AFTER, () => {
    liquid(pen, AFTER, risen, !isColourless ? left : isWater ? WATER : 'rgba(214,228,236,.45)');
    if (layer) liquid(pen, AFTER, BOTTOM - layer, isColourless ? OIL : 'rgba(206,84,20,.95)');
  });
  tubing(pen, [
    [150, 26],
    [AFTER.x, 26],
    [AFTER.x, BOTTOM - 17],
  ]);
  bubbles(pen, { x: AFTER.x - 20, y: risen + 3, w: 40, h: BOTTOM - 15 - risen }, 7, t);

  pen.text('乙烯', 144, 26, { align: 'right' });
  pen.text(isWater ? ['反应前：溴水', '溴水'] : ['溴的 CCl4 溶液', '溴'], BEFORE.x, BOTTOM + 18, {
    align: 'center',
  });
  pen.text([`反应后（褪色 ${percent(100 * faded, 0)}）`, '反应后'], AFTER.x, BOTTOM + 18, {
    align: 'center',
  });
  const beside = AFTER.x + 40;
  pen.text(isColourless ? '褪为无色' : '颜色变浅', beside, risen - 6, { bold: true });
  if (!layer) pen.text('不分层', beside, BOTTOM - 12);
  else
    pen.text(
      ['下层：1,2-二溴乙烷（油状、密度大于水）', '下层：1,2-二溴乙烷', '1,2-二溴乙烷'],
      beside,
      BOTTOM - 6,
    );
}

export function picture({ p, t, equation }: Look): Sheet {
  const tube = ethyleneInBromine(p);
  const { isWater, isColourless, needed, volume } = tube;
  const faded = isColourless ? '褪色后' : '';
  return {
    lines: [
      equation,
      `${isWater ? '溴水' : '溴的四氯化碳溶液'}（恰好与 ${short(needed, 0)} mL 乙烯反应）· 通入 ${short(volume)} mL`,
    ],
    apparatus: { x: 40, y: 12, w: 380, h: 238, paint: pen => paint(pen, tube, t) },
    notes: [
      ['strong', isColourless ? '溶液褪色：溴与碳碳双键加成' : '还有溴剩余：要继续通入乙烯'],
      isWater
        ? `现象：${faded}分层，下层油状（难溶于水、密度大于水）`
        : `现象：${faded}不分层（产物易溶于 CCl4）`,
      '无白雾、无 HBr 生成 —— 与取代反应的区别',
      ['faint', '常温即可，不需要光照和催化剂'],
    ],
  };
}
