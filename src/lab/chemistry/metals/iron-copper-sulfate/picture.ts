/** The solution fades from blue to pale green while copper covers the iron. */
import { leanIn } from '../../../apparatus/contents';
import { liquid, testTube } from '../../../apparatus/glassware';
import { clamp, percent, short } from '../../../numbers';
import { COPPER, faded, IRON } from '../../../picture/palette';
import type { Box, Pen, Point } from '../../../picture/pen';
import type { Scene, Sheet } from '../../../picture/sheet';
import { mixed } from '../../../picture/tints';
import { seeded } from '../../../random';
import { TUBE, TUBE_BOTTOM, tubeInBath } from '../../bathed-tube';
import type { Look } from '../../lesson';
import { recordNote } from '../../record';
import { ironInCopperSulfate } from './model';

const CUPRIC = [52, 110, 214] as const;
const FERROUS = [150, 212, 160] as const;
const SURFACE = 152;

const COLOURS = { blue: '蓝色溶液', fading: '蓝色变浅', green: '浅绿色溶液' };

type Iron = ReturnType<typeof ironInCopperSulfate>;

/** 0 is the copper sulfate's blue, 1 the iron sulfate's green */
const solution = (extent: number, opacity = 0.6): string =>
  `rgba(${mixed(CUPRIC, FERROUS, extent)},${opacity})`;

function powder(pen: Pen, covered: number): void {
  const next = seeded(21);
  const r = TUBE.w / 2;
  for (let i = 0; i < 90; i++) {
    const across = (next() - 0.5) * (TUBE.w - 10);
    const floor = TUBE_BOTTOM - r + Math.sqrt((r - 3) ** 2 - across ** 2);
    pen.circle(TUBE.x + across, floor - 14 * next(), 1.8, {
      fill: i < 90 * covered ? COPPER : IRON,
      stroke: null,
    });
  }
}

function bar(pen: Pen, { x, y, w, h }: Box, covered: number): void {
  const outline: Point[] = [
    [x - w / 2, y],
    [x + w / 2, y],
    [x + w / 2, y + h - w],
    [x, y + h],
    [x - w / 2, y + h - w],
  ];
  if (w > 5) pen.box(x - w / 2 - 4, y - 1, w + 8, 4, { fill: IRON, width: 1 });
  pen.path(outline, { fill: IRON, stroke: null });
  const next = seeded(33);
  pen.inside(
    () => pen.c.rect(x - w / 2 - 1.5, y, w + 3, h),
    () => {
      for (let i = 0; i < 200 * covered; i++)
        pen.circle(x + (w + 3) * (next() - 0.5), y + h * next(), 1.4 + 1.4 * next(), {
          fill: COPPER,
          stroke: null,
        });
    },
  );
  pen.path(outline, { width: 1, close: true });
}

function paint(pen: Pen, { form, word, temp, isWarm, extent, colour }: Iron, t: number): void {
  // copper specks grow together into a layer
  const covered = clamp(1.6 * extent, 0.06, 1);
  const fill = () => {
    liquid(pen, TUBE, SURFACE, solution(extent));
    if (form === 'powder') powder(pen, covered);
    else leanIn(pen, TUBE, { w: form === 'wire' ? 3 : 8, h: 58 }, at => bar(pen, at, covered));
  };
  if (isWarm) tubeInBath(pen, temp, t, fill);
  else testTube(pen, TUBE, fill);
  const beside = TUBE.x + (isWarm ? 110 : 36);
  pen.text(COLOURS[colour], beside, SURFACE + 8);
  pen.text([`${word}表面析出红色的铜`, '析出红色的铜', '红色的铜'], beside, TUBE_BOTTOM - 24, { bold: true });
}

/** From copper to iron ions, with a mark where the solution is now. */
const scale = ({ extent }: Iron): Scene => ({
  x: 0,
  y: 0,
  w: 200,
  h: 74,
  paint(pen) {
    const [left, length] = [12, 176];
    const fill = pen.c.createLinearGradient(left, 0, left + length, 0);
    fill.addColorStop(0, solution(0, 0.8));
    fill.addColorStop(1, solution(1, 0.8));
    pen.text('溶液颜色变化', 100, 8, { align: 'center' });
    pen.box(left, 30, length, 18, { fill, width: 1 });
    const mark = left + length * extent;
    pen.arrow(mark, 18, mark, 30, faded(0.9));
    pen.text('蓝色（Cu2+）', left, 62);
    pen.text('浅绿色（Fe2+）', left + length, 62, { align: 'right' });
  },
});

export function picture({ p, rows, t, equation, ionic }: Look): Sheet {
  const iron = ironInCopperSulfate(p);
  const { conc, temp, isWarm, time, word, extent } = iron;
  return {
    title: '铁与硫酸铜溶液',
    lines: [
      `${equation} （${ionic}）`,
      `CuSO4 ${short(conc, 1)} mol/L · ${short(temp, 0)} ℃ · ${word} · ${short(time, 0)} min`,
    ],
    apparatus: {
      ...(isWarm ? { x: 14, y: 14, w: 330, h: 310 } : { x: 66, y: 50, w: 230, h: 176 }),
      paint: pen => paint(pen, iron, t),
    },
    aside: scale(iron),
    readings: [['反应程度', `约 ${percent(100 * extent, 0)}`]],
    notes: [
      '质量：每 1 mol Fe → 1 mol Cu（55.85 g → 63.55 g，铁变重）',
      ['strong', '温度/浓度/接触面积 ↑ → 反应更快'],
      recordNote(rows),
    ],
  };
}
