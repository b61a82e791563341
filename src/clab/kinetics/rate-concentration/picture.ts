/** The chosen mixture beside a dilute one, and the rate that follows from each concentration. */
import type { BenchLiveState } from '../../../bench/contract';
import { drawCurve, pointsOf } from '../../analysis/kit/curve';
import type { ChemistryPen, ObservationRow } from '../../contract';
import type { Conditions } from '../../metals/kit/conditions';
import { fx } from '../../metals/kit/numbers';
import { drawSheet } from '../../metals/kit/sheet';
import { fixed } from '../kit/numbers';
import { clouding, elapsedOf } from '../thiosulfate/clouding';
import { mixture, thioState } from '../thiosulfate/model';
import { EQUATIONS } from '../thiosulfate/texts';

const REFERENCE = 0.05; // mol/L

export function drawRateConcentration(
  g: ChemistryPen,
  p: Conditions,
  state: BenchLiveState<ObservationRow>,
): void {
  const { c1, c2, water, temp } = mixture(p);
  const timeOf = (c: number) => thioState(c, c2, water, temp).t;
  const now = thioState(c1, c2, water, temp);
  const tubes = [
    { label: `${fx(c1)} mol/L`, t: now.t },
    { label: `对照 ${REFERENCE} mol/L`, t: timeOf(REFERENCE) },
  ];
  const elapsed = elapsedOf(state, tubes);
  const measured = pointsOf(state.rows, 'cMix', 'rate');
  const last = state.rows.at(-1)?.measures;
  const largest = thioState(0.5, c2, water, temp);
  drawSheet(g, {
    title: '浓度对反应速率的影响',
    equation: EQUATIONS.equation,
    conditions: `混合后 c(Na₂S₂O₃) = ${fx(now.cMix, 3)} mol/L · c(H₂SO₄) = ${fx(now.cAcid, 3)} mol/L · ${fx(now.V)} mL · ${fx(temp)} ℃`,
    notes: [
      ['heading', last ? `上次观察 t = ${fixed(last.t, 1)} s` : '浓度越大，浑浊越快'],
      last ? `相对速率 1/t = ${fixed(last.rate, 2)}×10⁻³ s⁻¹` : '十字看不见时停止计时，用 1/t 表示速率',
      ['strong', '浓度大 → 单位体积内活化分子多 → 有效碰撞多 → 速率快'],
      ['faint', '浑浊来自淡黄色的硫；画面比实际时间快'],
    ],
    frame: { x: 20, y: 20, w: 570, h: 300 },
    apparatus(caption) {
      tubes.forEach((one, i) => {
        clouding(g, caption, [90 + 150 * i, 46], one, elapsed);
      });
      caption(`混合后 ${fixed(elapsed, 1)} s`, 165, 186, { align: 'center' });
      drawCurve(g, caption, {
        ...{ x: 360, y: 62, w: 220, h: 190, measured },
        ...{ xLabel: '混合后 c(Na₂S₂O₃)', yLabel: '1/t' },
        xMax: Math.max(largest.cMix, ...measured.map(([c]) => c)) * 1.05,
        yMax: Math.max(1000 / largest.t, ...measured.map(([, rate]) => rate)) * 1.05,
        theory: [
          [0, 0],
          [largest.cMix, 1000 / largest.t],
        ],
        mark: { at: now.cMix, label: `${fx(now.cMix, 3)} mol/L` },
      });
    },
  });
}
