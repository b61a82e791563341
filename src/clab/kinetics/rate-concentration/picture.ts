/** The chosen mixture beside a dilute one, and the rate that follows from each concentration. */
import type { BenchLiveState } from '../../../bench/contract';
import type { ChemistryPen, ObservationRow } from '../../contract';
import type { Conditions } from '../../kit/conditions';
import { pointsOf } from '../../kit/curve';
import { fx } from '../../kit/numbers';
import { drawSheet } from '../../kit/sheet';
import { fixed } from '../kit/numbers';
import { drawPlot } from '../kit/plot';
import { CLOUDING_NOTE, cloudingPair } from '../thiosulfate/clouding';
import { mixture, thioState } from '../thiosulfate/model';
import { EQUATIONS } from '../thiosulfate/texts';

/**
 * Compares the chosen thiosulfate concentration with this fixed one, as two clouding tubes and as
 * a point on a graph of 1/t. `thioState` computes both mixtures and the end of the law line; the
 * recorded rows supply the measured points and the first notes. This value stands for the solution
 * before mixing, like `c1`, whereas the graph uses `cMix`, the concentration after mixing.
 */
const REFERENCE = 0.05; // mol/L
const STRONGEST = 0.5;

export function drawRateConcentration(
  g: ChemistryPen,
  p: Conditions,
  state: BenchLiveState<ObservationRow>,
): void {
  const { c1, c2, water, temp } = mixture(p);
  // Varies the thiosulfate alone; acid, water and temperature stay as chosen, so the control
  // differs in one condition.
  const mixed = (c: number) => thioState(c, c2, water, temp);
  const now = mixed(c1);
  // Serves only as the right-hand end of the law line.
  const strongest = mixed(STRONGEST);
  const last = state.rows.at(-1)?.measures;
  drawSheet(g, {
    title: '浓度对反应速率的影响',
    equation: EQUATIONS.equation,
    conditions: `混合后 c(Na₂S₂O₃) = ${fx(now.cMix, 3)} mol/L · c(H₂SO₄) = ${fx(now.cAcid, 3)} mol/L · ${fx(now.V)} mL · ${fx(temp)} ℃`,
    notes: [
      ['heading', last ? `上次观察 t = ${fixed(last.t, 1)} s` : '浓度越大，浑浊越快'],
      last ? `相对速率 1/t = ${fixed(last.rate, 2)}×10⁻³ s⁻¹` : '十字看不见时停止计时，用 1/t 表示速率',
      ['strong', '浓度大 → 单位体积活化分子多 → 反应快'],
      CLOUDING_NOTE,
    ],
    frame: { x: 20, y: 20, w: 570, h: 316 },
    apparatus(caption) {
      cloudingPair(g, caption, state, [
        { label: `${fx(c1)} mol/L`, t: now.t },
        { label: `对照 ${REFERENCE} mol/L`, t: mixed(REFERENCE).t },
      ]);
      // Rates are 1000/t, in 10⁻³ s⁻¹ as in the note: 40 s gives 25. The line starts at the
      // origin, hence `fromZero`.
      drawPlot(g, caption, {
        ...{ x: 360, y: 62, w: 220, h: 190, fromZero: true },
        ...{ xLabel: '混合后 c(Na₂S₂O₃)', yLabel: '1/t' },
        law: [
          [0, 0],
          [strongest.cMix, 1000 / strongest.t],
        ],
        measured: pointsOf(state.rows, 'cMix', 'rate'),
        now: { at: now.cMix, label: `${fx(now.cMix, 3)} mol/L` },
      });
    },
  });
}
