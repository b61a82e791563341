/*
 * Draws the flame test: a lamp, a wire held in the flame, and the beaker of acid for washing.
 * `flameTest` supplies what is seen and the figures, and the wick length sets the flame height,
 * from which the wire, its tip and the cobalt glass take their places.
 */
import type { ChemistryPen } from '../../contract';
import { beaker, spiritLamp } from '../../kit/apparatus';
import type { Conditions } from '../../kit/conditions';
import { flame } from '../../kit/effects';
import type { Note } from '../../kit/notes';
import { fx } from '../../kit/numbers';
import { drawSheet } from '../../kit/sheet';
import { flameTest } from './model';

const LAMP = { x: 330, y: 290 };

export function drawFlameTest(g: ChemistryPen, p: Conditions): void {
  const { metal, conc, wick, isClean, isCobalt, seen, bright, duration } = flameTest(p);
  // A wick of 8 mm gives a height of 126, which puts the tip at 290 − 69.3 = 220.7.
  const height = 70 + 7 * wick;
  const tip = { x: LAMP.x, y: LAMP.y - height * 0.55 };
  const notes: (Note | false)[] = [
    ['heading', `看到：${seen.text}`],
    `${metal.name}的特征焰色：${metal.color}`,
    `亮度约 ${fx(bright, 0)}%，持续约 ${fx(duration, 1)} s`,
    ['strong', '焰色试验是物理变化，没有新物质生成'],
    !isClean && (['warning', '铂丝没有洗净，残留的钠盐发出黄光'] as const),
  ];
  drawSheet(g, {
    title: '焰色试验',
    equation: `${metal.salt} 溶液 ${fx(conc)} mol/L`,
    conditions: `${isCobalt ? '透过蓝色钴玻璃' : '直接'}观察 · 铂丝${isClean ? '已' : '未'}用稀盐酸洗净`,
    notes: notes.filter(note => note !== false),
    frame: { x: 60, y: 90, w: 560, h: 290 },
    apparatus(caption) {
      spiritLamp(g, LAMP.x, LAMP.y, height);
      // The colour is the one seen, not the metal's own, so potassium without cobalt glass burns
      // yellow here.
      flame(g, tip.x, tip.y + 6, height * 0.8, height * 0.42, seen.shade, 'rgba(255,255,255,.35)');
      g.line(150, tip.y - 34, tip.x, tip.y, 'rgba(90,90,96,1)', 2.4);
      g.circle(tip.x, tip.y, 4, seen.shade, true);
      caption('铂丝', 150, tip.y - 46);
      caption('酒精灯', LAMP.x, LAMP.y + 70, { align: 'center' });
      if (isCobalt) {
        g.rect(440, tip.y - 40, 16, 88, 'rgba(43,58,150,.75)', true);
        caption('蓝色钴玻璃', 448, tip.y + 74, { align: 'center' });
      }
      const acid = beaker(g, 90, 270, 90, 62);
      // `x` and `w` are used as a box for the liquid only when the beaker has no `r`.
      if (acid.r === undefined) g.liquid(acid.x, 296, acid.w, 36, 'rgba(170,205,230,.6)');
      caption('稀盐酸', 135, 360, { align: 'center' });
    },
  });
}
