/*
 * Draws a tube of methane and chlorine standing mouth down in brine, with its light source or a
 * dark sleeve. The model's shares of chlorine used and of brine risen set the gas colour, the
 * number of oily drops and the level in the tube. The contents are painted in coordinates that run
 * upwards from the mouth, while the captions use those of the sheet, so a height crosses over as
 * `TUBE.mouth - level`.
 */
import type { ChemistryPen } from '../../contract';
import { beaker, inside, tube, tubeCavity } from '../../kit/apparatus';
import type { Conditions } from '../../kit/conditions';
import { haze, star } from '../../kit/effects';
import { seeded } from '../../kit/figures';
import { faded } from '../../kit/lines';
import { drawSheet } from '../../kit/sheet';
import { methaneInChlorine } from './model';

const BRINE = 'rgba(140,190,222,.45)';
const TROUGH = { x: 150, y: 232, w: 210, h: 88, surface: 254 };
/** its mouth is down, in the brine */
const TUBE = { x: 250, mouth: 290, w: 62, h: 240 };
/**
 * Depth of the mouth below the brine in the trough: 290 - 254 = 36.
 */
const SUBMERGED = TUBE.mouth - TROUGH.surface;

export function drawMethaneInChlorine(g: ChemistryPen, p: Conditions, clock: number): void {
  const { light, isDark, isFaint, used, risen, ratio, time } = methaneInChlorine(p);
  // With nothing risen the level is 36, flush with the trough. Half risen gives 36 + 204 · 0.5 =
  // 138, which is 152 on the sheet.
  const level = SUBMERGED + (TUBE.h - SUBMERGED) * risen;
  // One condition for drops, haze, their captions and their notes, so that the text never names
  // something that isn't drawn.
  const hasDrops = !isDark && !isFaint;
  const { x, w, h } = TUBE;

  /** measured upwards from the mouth */
  function contents(): void {
    const gas = `rgba(176,204,60,${(0.12 + 0.55 * (1 - used)).toFixed(2)})`;
    g.rect(x - w / 2, level, w, h - level, gas, true);
    if (hasDrops) for (const dx of [-14, 12]) haze(g, [x + dx, level + 26], 34, '255,255,255', 0.8);
    g.rect(x - w / 2, 0, w, level, BRINE, true);
    g.line(x - w / 2, level, x + w / 2, level, 'rgba(60,110,150,.8)', 1.6);
    // Seeded afresh at each drawing, so the drops don't jump between frames. Every drop takes two
    // numbers, height and then radius; one more call in between would move them all.
    const next = seeded(71);
    // At least 4 drops, then 18 per unit of chlorine used: 0.5 gives 9.
    for (let i = 0; hasDrops && i < Math.max(4, 18 * used); i++) {
      const side = i % 2 ? 1 : -1;
      // The range ends at h - 32, just short of the rounded end, whose radius is 31; there the
      // drops would no longer sit on the wall.
      const y = level + 12 + (h - level - 44) * next();
      g.circle(x + side * (w / 2 - 5), y, 3 + 1.4 * next(), 'rgba(206,170,96,.95)', true);
    }
  }

  function lamp(): void {
    const bright = light === 'sun';
    if (light === 'lamp') g.rect(30, 58, 90, 12, 'rgba(236,232,180,1)', true);
    // The `else` belongs to this second test. Sunlight therefore gets the star, and diffuse light
    // gets arrows without any source.
    if (light === 'lamp') g.rect(30, 58, 90, 12);
    else if (bright) star(g, [66, 66], 17, 32, 16, 'rgba(236,176,40,.95)', clock / 8);
    for (let i = 0; i < (bright ? 5 : 3); i++)
      g.arrow(104 + 6 * i, 92 + 22 * i, 190, 108 + 24 * i, 'rgba(214,160,40,.8)', bright ? 2 : 1.4);
  }

  drawSheet(g, {
    title: '甲烷与氯气的取代反应',
    equation: 'CH4 + Cl2 —光照→ CH3Cl + HCl',
    conditions: `V(Cl2) : V(CH4) = ${ratio} : 1 · ${time} min`,
    notes: [
      [
        'heading',
        isDark
          ? '避光：不发生取代反应'
          : isFaint
            ? '光照不足：现象还不明显'
            : light === 'sun'
              ? '反应剧烈，有爆炸危险'
              : '光照下的四种现象',
      ],
      isDark ? '黄绿色不变，液面不上升' : '黄绿色变浅：Cl2 被消耗',
      ...(hasDrops
        ? [
            '油状液滴：CH2Cl2、CHCl3、CCl4',
            '少量白雾：HCl 遇水蒸气',
            '液面上升：HCl 溶于水；CH3Cl 是气体，所以不会充满',
          ]
        : []),
      ['warning', '不能日光直射，以免爆炸'],
    ],
    frame: { x: 20, y: 34, w: 440, h: 300 },
    apparatus(caption) {
      beaker(g, TROUGH.x, TROUGH.y, TROUGH.w, TROUGH.h);
      g.liquid(TROUGH.x + 1, TROUGH.surface, TROUGH.w - 2, 65, BRINE);
      g.save();
      // Moves the origin to the mouth and then flips the y axis, so a height v lands at 290 - v
      // and the closed end at 50. The restore below must come before the captions, or they would
      // be mirrored.
      g.c.translate(0, TUBE.mouth);
      g.c.scale(1, -1);
      inside(g, tubeCavity(x, 0, w, h), contents);
      tube(g, x, 0, w, h);
      g.restore();
      if (isDark) {
        // Half transparent, so the unchanged gas shows through. The sleeve reaches from 8 above
        // the tube down to the brine.
        g.rect(x - w / 2 - 7, 42, w + 14, TROUGH.surface - 42, 'rgba(30,28,26,.5)', true);
        caption('黑纸套（避光）', x + 46, 70, { bold: true });
      } else {
        lamp();
        const name = light === 'sun' ? '日光直射（危险）' : light === 'lamp' ? '日光灯（弱光）' : '漫射光';
        caption(name, 24, light === 'diffuse' ? 84 : light === 'sun' ? 226 : 50, {
          color: light === 'sun' ? 'rgba(170,50,40,1)' : faded(0.85),
        });
        caption(used > 0.6 ? '几乎无色' : '黄绿色变浅', x + 42, 72);
      }
      if (hasDrops) caption('油状液滴', x + 42, 112);
      // 26 above the liquid, the height at which the haze is centred.
      if (hasDrops) caption('白雾', x + 42, TUBE.mouth - level - 26);
      if (hasDrops) caption('液面上升', x + 42, TUBE.mouth - level + 4, { bold: true });
      caption('饱和食盐水', TROUGH.x + TROUGH.w + 8, 300);
    },
  });
}
