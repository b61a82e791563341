/** The gases stand over saturated brine in the light; what moves are the mist and the drops on the wall. */
import { glare } from '../../../apparatus/effects';
import { stand } from '../../../apparatus/fittings';
import { beaker, liquid, testTube } from '../../../apparatus/glassware';
import { short } from '../../../numbers';
import { AMBER, RED } from '../../../picture/palette';
import type { Pen } from '../../../picture/pen';
import type { Sheet } from '../../../picture/sheet';
import { seeded } from '../../../random';
import { SUNLIGHT } from '../../colours';
import type { Look } from '../../lesson';
import { type Mixture, methaneInChlorine } from './model';

const TROUGH = { x: 215, y: 212, w: 190, h: 89 };
const BRINE = 236;
/** upside down, its mouth in the brine */
const TUBE = { x: 215, y: 276, w: 52, h: 250, lean: 180 };
const TOP = TUBE.y - TUBE.h;

const LIGHTS = {
  diffuse: ['漫射光（光亮处）', '漫射光'],
  lamp: ['日光灯（弱光）', '日光灯'],
  sun: ['日光直射（危险）', '日光直射'],
  dark: ['黑纸套（避光对照）', '黑纸套'],
};

const part = (x: number): number => x - Math.floor(x);

const drop = (pen: Pen, x: number, y: number, r: number): void =>
  pen.circle(x, y, r, { fill: 'rgba(214,182,112,.95)', stroke: 'rgba(110,80,30,.8)', width: 0.8 });

/** Drops run down the wall, mist floats above the brine. */
function products(pen: Pen, surface: number, { used }: Mixture, t: number): void {
  const height = surface - TOP;
  const next = seeded(71);
  for (let i = 0; i < 26; i++) {
    const [across, up] = [next(), part(next() + 0.1 * t)];
    pen.circle(TUBE.x + (across - 0.5) * TUBE.w, surface - 6 - 0.36 * height * up, 3.4, {
      fill: `rgba(255,255,255,${0.75 * (1 - up)})`,
      stroke: null,
    });
  }
  for (let i = 0; i < Math.max(3, 0.08 * height * used); i++) {
    const side = i % 2 ? 1 : -1;
    const down = part(0.382 * i + 0.02 * t);
    drop(pen, TUBE.x + side * (TUBE.w / 2 - 4), TOP + 24 + (height - 34) * down, 3 + 1.2 * next());
  }
}

function paintLight(pen: Pen, { light }: Mixture, t: number): void {
  const isBright = light === 'sun';
  if (isBright) glare(pen, [100, 112], 11, 22, t);
  if (light === 'lamp') pen.box(80, 106, 56, 9, { fill: '#F2EDC0' }, 3);
  for (let i = 0; i < (isBright ? 4 : 2); i++)
    pen.arrow(112, 130 + 20 * i, 178, 146 + 20 * i, SUNLIGHT, isBright ? 2.2 : 1.4);
  pen.text(LIGHTS[light], 72, 90, { color: isBright ? RED : AMBER });
}

function paint(pen: Pen, mixture: Mixture, t: number): void {
  const { course, used, isColourless, hasDrops, risen, oilSinks } = mixture;
  const surface = BRINE - (BRINE - TOP) * risen;
  stand(pen, 56, 301, 292, { y: 58, reach: TUBE.x, clamp: TUBE.w });
  beaker(pen, TROUGH, () => liquid(pen, TROUGH, BRINE));
  testTube(pen, TUBE, () => {
    pen.box(TUBE.x - 40, TOP, 80, surface - TOP, {
      fill: `rgba(176,204,60,${0.12 + 0.55 * (1 - used)})`,
      stroke: null,
    });
    liquid(pen, TUBE, surface);
    if (hasDrops) products(pen, surface, mixture, t);
  });
  // much of the oil has sunk to the bottom of the trough
  if (oilSinks) for (const dx of [-21, -8, 4, 17]) drop(pen, TUBE.x + dx, TROUGH.y + TROUGH.h - 5, 3.6);
  pen.solid(TUBE.x - TUBE.w / 2, TOP, TUBE.w, TUBE.h);
  const beside = TUBE.x + 36;
  if (course === 'none') {
    pen.box(TUBE.x - 32, TOP - 8, 64, BRINE - TOP, { fill: 'rgba(30,28,26,.55)' }, 4);
    pen.text(LIGHTS.dark, beside, 60, { bold: true });
    pen.text('黄绿色不变', beside, 110);
  } else {
    paintLight(pen, mixture, t);
    pen.text(isColourless ? '几乎无色' : '黄绿色变浅', beside, TOP + 18);
  }
  if (hasDrops) {
    const line = 17 * Math.max(1, pen.px);
    const level = Math.min(surface, TROUGH.y - 0.7 * line); // clear of the trough's lip
    const mist = Math.max(level - 26, TOP + 18 + 2 * line);
    pen.text('油状液滴', beside, TOP + 18 + line);
    pen.text('白雾', beside, mist);
    pen.text(course === 'violent' ? '冷却后液面上升' : '液面上升', beside, Math.max(level, mist + line), {
      bold: true,
    });
  }
  pen.text(['饱和食盐水（降低 Cl2 溶解度）', '饱和食盐水'], TROUGH.x + TROUGH.w / 2 + 8, 268);
}

const VERDICTS = {
  none: '避光：不发生取代反应',
  faint: '光照不足：现象还不明显',
  plain: '光照：黄绿色变浅 · 内壁油状液滴 · 少量白雾 · 液面上升',
  violent: '反应剧烈，有爆炸危险',
};

export function picture({ p, t, equation }: Look): Sheet {
  const mixture = methaneInChlorine(p);
  const { ratio, time, course, hasDrops } = mixture;
  return {
    title: '甲烷与氯气（光照取代）',
    lines: [equation, `V(Cl2) : V(CH4) = ${short(ratio)} : 1 · ${short(time)} min`],
    apparatus: { x: 34, y: 4, w: 366, h: 298, paint: pen => paint(pen, mixture, t) },
    notes: [
      ['strong', VERDICTS[course]],
      course === 'none' ? '黄绿色不变，液面不上升' : '黄绿色变浅：Cl2 被消耗',
      ...(hasDrops
        ? [
            '油状液滴：CH2Cl2、CHCl3、CCl4',
            '少量白雾：HCl 遇水蒸气',
            `${course === 'violent' ? '冷却后' : ''}液面上升：HCl 溶于水；CH3Cl 是气体，所以不会充满`,
          ]
        : []),
      ['warning', '不能日光直射，以免爆炸'],
    ],
  };
}
