import type { BenchLiveState } from '../../../bench/contract';
import type { ChemistryPen, ObservationRow } from '../../contract';
import type { Conditions } from '../../kit/conditions';
import { drawCurve, pointsOf } from '../../kit/curve';
import { fx } from '../../kit/numbers';
import { drawSheet } from '../../kit/sheet';
import { TITRATION_HEIGHT, titration } from '../kit/burette';
import { ACIDS, permanganate } from './model';

const PALE_GREEN = 'rgba(196,222,198,.7)';
const PALE_YELLOW = 'rgba(232,216,150,.7)';
/** manganese dioxide and iron(III) hydroxide */
const BROWN = 'rgba(150,100,60,.7)';
const PALE_PURPLE = 'rgba(206,120,190,.6)';

export function drawPermanganate(
  g: ChemistryPen,
  p: Conditions,
  { rows }: BenchLiveState<ObservationRow>,
): void {
  const { cb, vs, acid, equivalence, found, error, reacted, done } = permanganate(p);
  const measured = pointsOf(rows, 'vb', 'nMn');
  const volume = measured.at(-1)?.[0] ?? 0;
  const isOver = volume > equivalence;
  const xMax = 1.8 * equivalence;
  drawSheet(g, {
    title: '用 KMnO₄ 溶液滴定 Fe²⁺',
    equation:
      acid === ACIDS.none
        ? 'MnO4- + 3Fe2+ + 7H2O = MnO2↓ + 3Fe(OH)3↓ + 5H+'
        : 'MnO4- + 5Fe2+ + 8H+ = Mn2+ + 5Fe3+ + 4H2O',
    conditions: `FeSO₄ ${fx(vs, 1)} mL · KMnO₄ ${fx(cb, 4)} mol/L · ${acid.name}${acid === ACIDS.none ? '' : '酸化'}`,
    notes: [
      ['heading', `已滴入 ${fx(volume, 2)} mL`],
      isOver ? '浅紫红色不褪去：到达终点' : '滴入的紫红色立即褪去',
      acid.fault ? ['warning', acid.fault] : 'KMnO₄ 自身就是指示剂',
      `终点时测得 c(Fe²⁺) = ${fx(found, 4)} mol/L，误差 ${fx(error, 2)}%`,
    ],
    frame: { x: 40, y: 40, w: 620, h: TITRATION_HEIGHT + 20 },
    apparatus(caption) {
      titration(g, caption, {
        ...{ x: 110, y: 44, standard: 'rgba(130,30,120,.8)', hasTap: true },
        filled: Math.max(0.1, 0.95 - (0.7 * volume) / xMax),
        flask: isOver
          ? PALE_PURPLE
          : done(volume) <= 0.6
            ? PALE_GREEN
            : acid === ACIDS.none
              ? BROWN
              : PALE_YELLOW,
        names: { burette: '酸式滴定管（KMnO₄）', flask: 'FeSO₄ 溶液' },
      });
      drawCurve(g, caption, {
        ...{ x: 330, y: 90, w: 310, h: 230, xMax, yMax: 1.2 * reacted(equivalence), measured },
        ...{ xLabel: 'V(KMnO₄) / mL', yLabel: '已反应的 n(MnO₄⁻) / mmol' },
        theory: [0, equivalence, xMax].map(v => [v, reacted(v)] as const),
        mark: { at: equivalence, label: `恰好反应 ${fx(equivalence, 2)} mL` },
      });
    },
  });
}
