import type { ChemistryPen } from '../../contract';
import type { Conditions } from '../../kit/conditions';
import { faded } from '../../kit/lines';
import { fx } from '../../kit/numbers';
import { drawSheet } from '../../kit/sheet';
import { bubbling, filled, type TestTube, testTube, thermometer, waterBath } from '../kit/glassware';
import { esterInThreeMedia, MEDIA, type Medium, UNNOTICED } from './model';

const NAMES: Readonly<Record<Medium, string>> = { acid: '稀硫酸', base: 'NaOH 溶液', water: '蒸馏水' };
const PITCH = 104;
/** between the ester and the solution */
const BORDER = 206;
const BATH = { x: 30, y: 150, w: 350, h: 150 };

const rest = (gone: number): string =>
  gone >= 0.995 ? '消失' : gone < UNNOTICED ? '几乎不变' : `剩余 ${Math.round(100 * (1 - gone))}%`;

export function drawEsterHydrolysis(g: ChemistryPen, p: Conditions, clock: number): void {
  const { medium, hydrolysed, temp, time, ester } = esterInThreeMedia(p);
  const full = 16 + 14 * ester;
  drawSheet(g, {
    title: '乙酸乙酯的水解',
    equation:
      medium === 'base'
        ? 'CH3COOC2H5 + NaOH —△→ CH3COONa + C2H5OH'
        : `CH3COOC2H5 + H2O ⇌${medium === 'acid' ? '（稀硫酸，△）' : '（△）'}CH3COOH + C2H5OH`,
    conditions: `乙酸乙酯 ${fx(ester)} mL · 水浴 ${fx(temp, 0)} ℃ · ${fx(time)} min`,
    notes: [
      ['heading', `${NAMES[medium]}：酯层${rest(hydrolysed[medium])}`],
      '稀硫酸只起催化作用，水解可逆，酯层不会消失',
      'NaOH 中和生成的乙酸，水解趋于完全',
      ['strong', '三支试管：同温、同时、同体积'],
    ],
    frame: { x: 16, y: 54, w: 384, h: 276 },
    apparatus(caption) {
      waterBath(g, BATH.x, BATH.y, BATH.w, BATH.h);
      thermometer(g, 362, 96, 262);
      MEDIA.forEach((one, i) => {
        const tube: TestTube = { x: 82 + PITCH * i, y: 96, w: 52, h: 184 };
        const left = full * (1 - hydrolysed[one]);
        testTube(g, tube, () => {
          filled(g, tube, BORDER, 'rgba(176,208,226,.6)');
          if (left > 0.3) filled(g, tube, BORDER - left, 'rgba(252,248,228,1)', BORDER);
        });
        const isChosen = one === medium;
        if (isChosen) {
          bubbling(g, 73, [tube.x, BORDER + 4], [30, 50], 4, clock);
          for (const side of [-1, 1])
            g.line(tube.x + side * 36, 88, tube.x + side * 36, 288, faded(0.55), 1.4, [5, 4]);
          g.line(tube.x - 36, 88, tube.x + 36, 88, faded(0.55), 1.4, [5, 4]);
          g.line(tube.x - 36, 288, tube.x + 36, 288, faded(0.55), 1.4, [5, 4]);
        }
        caption(NAMES[one], tube.x, 76, { align: 'center', bold: isChosen });
        caption(rest(hydrolysed[one]), tube.x, 322, { align: 'center', bold: isChosen });
      });
    },
  });
}
