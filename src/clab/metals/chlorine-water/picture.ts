/** The bottle that fades in light, the strips that bleach only when wet, and litmus. */
import type { BenchLiveState } from '../../../bench/contract';
import type { ChemistryPen } from '../../contract';
import { insideOutline, vessel } from '../../kit/apparatus';
import type { Caption } from '../../kit/captions';
import type { Conditions } from '../../kit/conditions';
import { bubblesUp, type Point } from '../../kit/effects';
import { faded } from '../../kit/lines';
import { fx } from '../../kit/numbers';
import { drawSheet } from '../../kit/sheet';
import { chlorineInWater } from './model';

const BOTTLE = { x: 130, y: 190, w: 110, h: 180 };
const FLOOR = BOTTLE.y + BOTTLE.h;
const AXIS = BOTTLE.x + BOTTLE.w / 2;
const DYE = 'rgba(214,86,120,.85)';
const BLEACHED = 'rgba(250,248,244,1)';
const SUN = 'rgba(240,190,60,.95)';

function bottle(g: ChemistryPen, isBrown: boolean, contents: () => void): void {
  const { x, y, w } = BOTTLE;
  const [left, right] = [AXIS - 20, AXIS + 20];
  const outline: Point[] = [
    [left, y - 34],
    [left, y - 12],
    [x, y + 10],
    [x, FLOOR],
    [x + w, FLOOR],
    [x + w, y + 10],
    [right, y - 12],
    [right, y - 34],
  ];
  insideOutline(g, outline, () => {
    contents();
    if (isBrown) g.rect(x, y - 40, w, BOTTLE.h + 40, 'rgba(150,84,30,.14)', true);
  });
  vessel(g, [[left - 5, y - 34], ...outline, [right + 5, y - 34]]);
  const stopper = isBrown ? 'rgba(96,62,30,1)' : 'rgba(214,214,210,1)';
  g.rect(left + 2, y - 46, 36, 16, stopper, true);
  g.rect(left + 2, y - 46, 36, 16);
}

function sunlight(g: ChemistryPen): void {
  const [x, y] = [100, 140];
  g.circle(x, y, 17, SUN, true);
  for (let i = 0; i < 8; i++) {
    const [cos, sin] = [Math.cos((Math.PI * i) / 4), Math.sin((Math.PI * i) / 4)];
    g.line(x + 21 * cos, y + 21 * sin, x + 29 * cos, y + 29 * sin, SUN, 2);
  }
  for (let i = 0; i < 3; i++) g.arrow(98 + 14 * i, 180 - 12 * i, 124 + 14 * i, 222 - 12 * i, SUN, 1.6);
}

function strips(g: ChemistryPen, isWet: boolean, caption: Caption): void {
  caption('有色布条放入干燥的氯气', 286, 150, { bold: true });
  for (const [x, name, wet] of [
    [286, '干燥：不褪色', false],
    [412, '湿润：褪色', true],
  ] as const) {
    g.rect(x, 162, 104, 30, wet ? BLEACHED : DYE, true);
    const isCurrent = wet === isWet;
    g.rect(x, 162, 104, 30, faded(isCurrent ? 1 : 0.5));
    caption(name, x + 52, 212, { align: 'center', bold: isCurrent });
    if (isCurrent) caption('（本次条件）', x + 52, 231, { align: 'center' });
  }
}

function litmus(g: ChemistryPen, caption: Caption): void {
  caption('新制氯水滴入石蕊试液', 286, 276, { bold: true });
  const colours = [
    ['紫色', 'rgba(120,84,170,.8)'],
    ['变红 H⁺', 'rgba(214,60,80,.8)'],
    ['褪色 HClO', BLEACHED],
  ] as const;
  for (const [i, [name, colour]] of colours.entries()) {
    const x = 286 + 84 * i;
    g.rect(x, 288, 56, 28, colour, true);
    g.rect(x, 288, 56, 28, faded(0.6));
    if (i) g.arrow(x - 24, 302, x - 4, 302, faded(0.6));
    caption(name, x + 28, 336, { align: 'center' });
  }
}

export function drawChlorineWater(g: ChemistryPen, p: Conditions, { phase }: BenchLiveState<unknown>): void {
  const { hours, isSaturated, decomposed, isDark, isSunny, isWet } = chlorineInWater(p);
  const kept = isDark ? '避光保存' : isSunny ? '日光直射' : '光亮处';
  const colour = fx((isSaturated ? 0.5 : 0.24) * (1 - 0.85 * decomposed));
  drawSheet(g, {
    title: '氯水的成分、漂白性与见光分解',
    equation: 'Cl2 + H2O ⇌ HCl + HClO　（见光分解：2HClO = 2HCl + O2↑）',
    conditions: `${kept} ${fx(hours, 0)} h · ${isSaturated ? '饱和氯水' : '稀氯水'} · 分解约 ${fx(100 * decomposed, 0)}%`,
    notes: [
      ['heading', '氯水的成分（混合物）'],
      '3 种分子：Cl₂、HClO、H₂O',
      '4 种离子：H⁺、Cl⁻、ClO⁻、OH⁻（后两者很少）',
      ['strong', '起漂白作用的是 HClO'],
      ['warning', '久置氯水 ≈ 稀盐酸（黄绿色消失、pH 减小）'],
    ],
    frame: { x: 68, y: 106, w: 466, h: 306 },
    apparatus(caption) {
      bottle(g, isDark, () => {
        g.liquid(BOTTLE.x, BOTTLE.y + 40, BOTTLE.w, BOTTLE.h, `rgba(186,206,66,${colour})`);
        g.line(BOTTLE.x, BOTTLE.y + 40, BOTTLE.x + BOTTLE.w, BOTTLE.y + 40, faded(0.4));
        if (decomposed > 0.12) {
          const band = {
            ...{ x0: BOTTLE.x + 10, x1: BOTTLE.x + BOTTLE.w - 10 },
            ...{ top: BOTTLE.y + 42, bottom: FLOOR - 6 },
          };
          bubblesUp(g, 313, band, Math.round(4 + 22 * decomposed), phase, 3);
        }
      });
      if (!isDark) sunlight(g);
      const faint = decomposed >= 0.6 ? '氯水（几乎无色）' : '氯水（浅黄绿色）';
      caption(faint, AXIS, FLOOR + 20, { align: 'center' });
      caption(isDark ? '棕色试剂瓶（避光）' : '受光照射', AXIS, FLOOR + 39, {
        align: 'center',
        color: isDark ? faded(0.65) : 'rgba(170,110,20,1)',
      });
      strips(g, isWet, caption);
      litmus(g, caption);
    },
  });
}
