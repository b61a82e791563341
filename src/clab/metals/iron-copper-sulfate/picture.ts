/** The solution fades from blue to pale green while copper covers the iron. */
import type { ChemistryPen } from '../../contract';
import { inside, insideOutline, tube, tubeCavity } from '../../kit/apparatus';
import type { Caption } from '../../kit/captions';
import { type Conditions, clamp } from '../../kit/conditions';
import { type Point, poly } from '../../kit/effects';
import { seeded } from '../../kit/figures';
import { faded } from '../../kit/lines';
import { fx } from '../../kit/numbers';
import { drawSheet } from '../../kit/sheet';
import { ironInCopperSulfate } from './model';

const BLUE = [52, 110, 214] as const;
const PALE_GREEN = [140, 205, 165] as const;
const COPPER = 'rgba(178,74,52,.95)';
const IRON = 'rgba(96,96,100,1)';
const TUBE = { x: 230, y: 140, w: 120, h: 280 };

/** 0 is the copper sulfate's blue, 1 the iron sulfate's green */
const solution = (extent: number, opacity = 0.55): string =>
  `rgba(${BLUE.map((blue, i) => Math.round(blue + (PALE_GREEN[i]! - blue) * extent)).join()},${opacity})`;

function grains(g: ChemistryPen, covered: number): void {
  const next = seeded(21);
  for (let i = 0; i < 60; i++) {
    const x = TUBE.x + (next() - 0.5) * (TUBE.w - 16);
    const depth = Math.sqrt((TUBE.w / 2 - 5) ** 2 - (x - TUBE.x) ** 2); // lying on the round bottom
    const y = TUBE.y + TUBE.h - TUBE.w / 2 + depth - 26 * next();
    g.circle(x, y, 2.4, i < 60 * covered ? COPPER : IRON, true);
  }
}

/** A nail or a wire, with copper specks that grow together into a layer. */
function bar(g: ChemistryPen, width: number, covered: number): void {
  const [top, length] = [TUBE.y + 80, 176];
  const outline = (half: number): Point[] => [
    [TUBE.x - half, top],
    [TUBE.x + half, top],
    [TUBE.x + half, top + length - width],
    [TUBE.x, top + length],
    [TUBE.x - half, top + length - width],
  ];
  if (width > 10) g.rect(TUBE.x - width / 2 - 7, top - 6, width + 14, 6, IRON, true);
  poly(g, outline(width / 2), IRON);
  const next = seeded(33);
  insideOutline(g, outline(width / 2 + 3), () => {
    for (let i = 0; i < 240 * covered; i++) {
      const [x, y] = [TUBE.x + (width + 6) * (next() - 0.5), top + length * next()];
      g.circle(x, y, 3 + 3 * next(), COPPER, true);
    }
  });
  poly(g, outline(width / 2), faded(0.7), 1.2);
}

export function drawIronInCopperSulfate(g: ChemistryPen, p: Conditions): void {
  const { conc, temp, time, form, word, extent } = ironInCopperSulfate(p);
  const covered = clamp(1.6 * extent, 0.06, 1);

  function colourKey(caption: Caption): void {
    const [x, y] = [330, 200];
    caption('溶液颜色变化', x, y - 16, { bold: true });
    g.rect(x, y, 60, 22, solution(0, 0.75), true);
    g.arrow(x + 66, y + 11, x + 94, y + 11, faded(0.6));
    g.rect(x + 100, y, 60, 22, solution(1, 0.75), true);
    caption('蓝色 Cu²⁺', x + 30, y + 42, { align: 'center' });
    caption('浅绿 Fe²⁺', x + 130, y + 42, { align: 'center' });
    const mark = x + 160 * extent;
    g.arrow(mark, y - 10, mark, y - 1, faded(0.8));
    g.rect(x, y + 82, 22, 22, COPPER, true);
    caption('铁表面析出红色的铜', x + 30, y + 98);
  }

  drawSheet(g, {
    title: '铁与硫酸铜溶液',
    equation: 'Fe + CuSO4 = FeSO4 + Cu （Fe + Cu2+ = Fe2+ + Cu）',
    conditions: `CuSO₄ ${fx(conc, 1)} mol/L · ${fx(temp, 0)} ℃ · ${word} · ${fx(time, 0)} min`,
    notes: [
      ['heading', `反应程度约 ${fx(100 * extent, 0)}%`],
      '质量：每 1 mol Fe → 1 mol Cu（55.85 g → 63.55 g，固体变重）',
      ['strong', '温度/浓度/接触面积 ↑ → 反应更快'],
    ],
    frame: { x: 150, y: 130, w: 370, h: 296 },
    apparatus(caption) {
      inside(g, tubeCavity(TUBE.x, TUBE.y, TUBE.w, TUBE.h), () => {
        g.liquid(TUBE.x - TUBE.w / 2, TUBE.y + 58, TUBE.w, TUBE.h, solution(extent));
        if (form === 'powder') grains(g, covered);
        else bar(g, form === 'wire' ? 7 : 20, covered);
      });
      tube(g, TUBE.x, TUBE.y, TUBE.w, TUBE.h);
      colourKey(caption);
    },
  });
}
