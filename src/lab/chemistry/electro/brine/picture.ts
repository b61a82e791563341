/** Hydrogen at the cathode, where phenolphthalein turns red from above; chlorine at the anode. */
import { clamp } from '../../../numbers';
import type { Pen } from '../../../picture/pen';
import type { Sheet } from '../../../picture/sheet';
import { recordNote } from '../../record';
import { ANODE, CATHODE, CHLORINE, electrolysis, gasFrom, SURFACE, testPaper } from '../electrolysis';
import { type MeteredLook, measureOf, readingOf } from '../process';
import { brineElectrolysis } from './model';

const PINK = '#C23A66';
/** C after which the whole arm is red */
const ARM_RED = 160;

/** `red`: how far down the arm phenolphthalein is red, 0 … 1 */
function paint(pen: Pen, red: number, strength: number, clock: number): void {
  const depth = 24 + 66 * red;
  const color = pen.c.createLinearGradient(0, SURFACE, 0, SURFACE + depth);
  color.addColorStop(0, 'rgba(217,70,120,.65)');
  color.addColorStop(0.7, 'rgba(217,70,120,.5)');
  color.addColorStop(1, 'rgba(217,70,120,0)');
  electrolysis(pen, {
    names: { cathode: 'C', anode: 'C', cation: 'Na+', anion: 'Cl-' },
    clock,
    fill: () => red > 0 && pen.box(CATHODE - 30, SURFACE, 60, depth, { fill: color, stroke: null }),
  });
  gasFrom(pen, CATHODE, strength, clock);
  gasFrom(pen, ANODE, strength, clock + 0.4);
  testPaper(pen, true);
  const [left, right] = [CATHODE - 30, ANODE + 30];
  pen.text('H2↑', left, 130, { align: 'right' });
  pen.text(['Cl2↑（黄绿色）', 'Cl2↑'], right, 130, { color: CHLORINE });
  if (red > 0) pen.text(['阴极区变红', '变红'], left, 152, { align: 'right', color: PINK });
}

export function picture({ p, rows, t, equation, measured }: MeteredLook): Sheet {
  const { hasIndicator } = brineElectrolysis(p);
  const red = hasIndicator ? clamp(measureOf(measured, 'q', 30) / ARM_RED, 0.05, 1) : 0;
  const strength = clamp(measureOf(measured, 'current', 0.4) / 2, 0, 1);
  return {
    title: '电解饱和食盐水（氯碱工业）',
    lines: [equation],
    apparatus: { x: 30, y: 4, w: 350, h: 256, paint: pen => paint(pen, red, strength, t) },
    readings: [
      readingOf(measured, 'current', '电流 I', 'A', 2),
      readingOf(measured, 'q', '电量 Q', 'C', 1),
      readingOf(measured, 'h2', '氢气 V(H2)', 'mL', 1),
      readingOf(measured, 'cl2', '氯气 V(Cl2)', 'mL', 1, CHLORINE),
      readingOf(measured, 'naoh', '生成的 n(NaOH)', 'mmol', 2, PINK),
      readingOf(measured, 'cOH', '阴极区 c(OH-)', 'mol/L', 3, PINK),
    ],
    notes: [
      recordNote(rows, [
        ['q', 'Q/C'],
        ['naoh', 'n(NaOH)/mmol'],
      ]),
    ],
  };
}
