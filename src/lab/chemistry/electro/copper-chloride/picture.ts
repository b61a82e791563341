/** Copper grows on the cathode; a graphite anode gives chlorine, a copper one dissolves. */
import { electrode } from '../../../apparatus/circuit';
import { grains } from '../../../apparatus/contents';
import { clamp } from '../../../numbers';
import { BLUE, COPPER, GRAPHITE } from '../../../picture/palette';
import type { Pen } from '../../../picture/pen';
import type { Sheet } from '../../../picture/sheet';
import { COPPER_GRAINS } from '../../colours';
import { recordNote } from '../../record';
import { ANODE, CATHODE, CHLORINE, electrolysis, gasFrom, testPaper, wetPart } from '../electrolysis';
import { type MeteredLook, measureOf, readingOf } from '../process';
import { electrolysedChloride } from './model';

interface State {
  hasCopperAnode: boolean;
  /** next to no current flows */
  isIdle: boolean;
  /** of the solution's blue, 0 … 1 */
  blue: number;
  strength: number;
}

function paint(pen: Pen, { hasCopperAnode, isIdle, blue, strength }: State, clock: number): void {
  electrolysis(pen, {
    color: `rgba(58,132,205,${0.12 + 0.42 * blue})`,
    anode: hasCopperAnode ? COPPER : GRAPHITE,
    names: { cathode: 'C', anode: hasCopperAnode ? 'Cu' : 'C', cation: 'Cu2+', anion: 'Cl-' },
    clock: isIdle ? null : clock,
  });
  const [left, right] = [CATHODE - 30, ANODE + 30];
  if (!hasCopperAnode) testPaper(pen, !isIdle);
  if (isIdle) {
    pen.text(['电压太低，几乎不电解', '几乎不电解'], right, 142);
    return;
  }
  const deposit = wetPart(CATHODE);
  electrode(pen, deposit, COPPER);
  grains(pen, { ...deposit, x: CATHODE - deposit.w / 2 }, 60, COPPER_GRAINS);
  pen.text(['Cu 析出（红色）', 'Cu 析出'], left, 142, { align: 'right', color: COPPER });
  if (hasCopperAnode) {
    pen.text(['铜棒溶解', 'Cu 溶解'], right, 142, { color: COPPER });
    return;
  }
  gasFrom(pen, ANODE, strength, clock);
  pen.text(['Cl2（黄绿色）', 'Cl2↑'], right, 142, { color: CHLORINE });
}

export function picture({ p, rows, t, equation, measured }: MeteredLook): Sheet {
  const { hasCopperAnode, pace, c } = electrolysedChloride(p);
  const state: State = {
    hasCopperAnode,
    isIdle: pace === 'idle',
    blue: clamp((0.35 + 0.035 * c) * (measureOf(measured, 'cuRemain', 100) / 100), 0, 1),
    strength: clamp(measureOf(measured, 'current', 0.4) / 2, 0, 1),
  };
  return {
    title: `电解 CuCl2 溶液（${hasCopperAnode ? '铜棒活性阳极' : '石墨惰性电极'}）`,
    lines: [hasCopperAnode ? `${equation}（铜由阳极转移到阴极）` : equation],
    apparatus: { x: 30, y: 4, w: 350, h: 256, paint: pen => paint(pen, state, t) },
    readings: [
      readingOf(measured, 'current', '电流 I', 'A', 2),
      readingOf(measured, 'q', '电量 Q', 'C', 1),
      readingOf(measured, 'cuMass', '析出的铜 m(Cu)', 'mg', 1, COPPER),
      hasCopperAnode
        ? readingOf(measured, 'anodeLoss', '阳极溶解的铜', 'mg', 1, COPPER)
        : readingOf(measured, 'cl2', '氯气 V(Cl2)', 'mL', 1, CHLORINE),
      readingOf(measured, 'cuRemain', '剩余 Cu2+', '%', 1, BLUE),
    ],
    notes: [
      recordNote(rows, [
        ['q', 'Q/C'],
        ['cuMass', 'm(Cu)/mg'],
      ]),
    ],
  };
}
