import type { BenchLiveState } from '../../../bench/contract';
import type { ChemistryPen, ObservationRow } from '../../contract';
import type { Conditions } from '../../kit/conditions';
import { drawCurve, pointsOf } from '../../kit/curve';
import { fx } from '../../kit/numbers';
import { drawSheet } from '../../kit/sheet';
import { TITRATION_HEIGHT, titration } from '../kit/burette';
import { INDICATORS, neutralisation } from './model';

/** Before, within and after the indicator's range. */
const COLORS: Readonly<Record<string, readonly [string, string, string]>> = {
  酚酞: ['rgba(226,234,238,.7)', 'rgba(240,150,180,.6)', 'rgba(220,70,130,.7)'],
  甲基橙: ['rgba(220,70,60,.6)', 'rgba(240,140,60,.65)', 'rgba(240,206,70,.7)'],
  石蕊: ['rgba(210,70,70,.6)', 'rgba(140,80,170,.55)', 'rgba(70,90,190,.6)'],
};

export function drawNeutralisation(
  g: ChemistryPen,
  p: Conditions,
  { rows }: BenchLiveState<ObservationRow>,
): void {
  const { ca, va, cb, pH, equivalence, indicator, found, error } = neutralisation(p);
  const measured = pointsOf(rows, 'vb', 'pH');
  const volume = measured.at(-1)?.[0] ?? 0;
  const now = pH(volume);
  const shade = (COLORS[indicator.name] ?? COLORS.酚酞!)[
    now < indicator.low ? 0 : now <= indicator.high ? 1 : 2
  ]!;
  const xMax = 2 * equivalence;
  drawSheet(g, {
    title: '用 NaOH 溶液滴定盐酸',
    equation: 'HCl + NaOH = NaCl + H2O',
    conditions: `盐酸 ${fx(va, 1)} mL · NaOH ${fx(cb, 3)} mol/L · ${indicator.name}`,
    notes: [
      ['heading', `已滴入 ${fx(volume, 2)} mL，pH = ${fx(now, 2)}`],
      `${indicator.name}变色范围 ${indicator.range}，终点：${indicator.from}变为${indicator.to}`,
      indicator === INDICATORS.litmus
        ? ['warning', '石蕊变色不敏锐，滴定不用它']
        : `终点时测得 c(HCl) = ${fx(found, 4)} mol/L，误差 ${fx(error, 2)}%`,
      ['faint', `待测盐酸的真实浓度 ${fx(ca, 3)} mol/L`],
    ],
    frame: { x: 40, y: 40, w: 620, h: TITRATION_HEIGHT + 20 },
    apparatus(caption) {
      titration(g, caption, {
        ...{ x: 110, y: 44, standard: 'rgba(170,205,235,.6)', hasTap: false, flask: shade },
        filled: Math.max(0.1, 0.95 - (0.7 * volume) / xMax),
        names: { burette: '碱式滴定管（NaOH）', flask: '盐酸' },
      });
      drawCurve(g, caption, {
        ...{ x: 330, y: 90, w: 310, h: 230, xMax, yMax: 14, measured },
        ...{ xLabel: 'V(NaOH) / mL', yLabel: 'pH' },
        theory: Array.from({ length: 201 }, (_, i) => [(xMax * i) / 200, pH((xMax * i) / 200)] as const),
        mark: { at: equivalence, label: `恰好反应 ${fx(equivalence, 2)} mL` },
      });
    },
  });
}
