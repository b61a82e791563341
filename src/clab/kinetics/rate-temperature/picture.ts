/** The chosen bath beside one of 15 ℃, and the line whose slope gives the activation energy. */
import type { BenchLiveState } from '../../../bench/contract';
import type { ChemistryPen, ObservationRow } from '../../contract';
import { type Conditions, isSel } from '../../kit/conditions';
import { pointsOf } from '../../kit/curve';
import type { Note } from '../../kit/notes';
import { fx } from '../../kit/numbers';
import { drawSheet } from '../../kit/sheet';
import { COLD, WARM } from '../kit/baths';
import { fixed } from '../kit/numbers';
import { drawPlot } from '../kit/plot';
import { CLOUDING_NOTE, cloudingPair } from '../thiosulfate/clouding';
import { activationEnergy, mixture, thioState } from '../thiosulfate/model';
import { EQUATIONS } from '../thiosulfate/texts';

/**
 * Compares clouding at the chosen temperature with clouding at this one, and plots ln(1/t) against
 * 1/T. Both tubes and the law line take their times from `thioState` with the same concentrations,
 * so temperature is the only difference between them. The recorded rows supply the measured points
 * and, through `activationEnergy`, the energy in the notes.
 */
const REFERENCE = 15; // ℃
/**
 * Ends of the law line, in ℃.
 */
const [COLDEST, HOTTEST] = [10, 60];

/**
 * Lower bounds belong to the warmer bath: 35 counts as hot, 20 as warm, and the control's 15 as
 * cold.
 */
const bathOf = (temp: number): { name: string; color: string } =>
  temp >= 35
    ? { name: '热水浴', color: WARM }
    : temp >= 20
      ? { name: '温水浴', color: 'rgba(226,205,170,.5)' }
      : { name: '冷水浴', color: COLD };

export function drawRateTemperature(
  g: ChemistryPen,
  p: Conditions,
  state: BenchLiveState<ObservationRow>,
): void {
  const { c1, c2, temp } = mixture(p);
  const isDirect = isSel(p, 'heating', 'direct');
  const timeAt = (celsius: number) => thioState(c1, c2, 0, celsius).t;
  // Arrhenius coordinates, in which the law is a straight line: T = 300 and t = 20 s give 3.33 and
  // ln 50 = 3.91. The 1000 inside the logarithm shifts the line upwards without changing its
  // slope.
  const pointAt = (celsius: number) => {
    const { T, t } = thioState(c1, c2, 0, celsius);
    return [1000 / T, Math.log(1000 / t)] as const;
  };
  const bath = bathOf(temp);
  const last = state.rows.at(-1)?.measures;
  const energy = activationEnergy(state.rows);
  // `false` marks a note that does not apply; it is filtered out before the sheet is drawn.
  const notes: (Note | false)[] = [
    [
      'heading',
      last ? `上次观察 ${fx(Number(last.temp))} ℃：t = ${fixed(last.t, 1)} s` : '温度越高，浑浊越快',
    ],
    energy
      ? ['strong', `由图线的斜率得 Ea = ${fx(energy / 1000, 1)} kJ/mol`]
      : '在不同温度下多测几次，由斜率求活化能',
    `${fx(temp)} ℃ 的速率是 ${REFERENCE} ℃ 的 ${fx(timeAt(REFERENCE) / timeAt(temp), 1)} 倍`,
    ['strong', '升温 → 活化分子百分数增大 → 反应快'],
    isDirect && ['warning', '直接加热时管内温度不均匀，计时误差大'],
    CLOUDING_NOTE,
  ];
  drawSheet(g, {
    title: '温度对反应速率的影响',
    equation: EQUATIONS.equation,
    conditions: `Na₂S₂O₃ ${fx(c1)} mol/L 与 H₂SO₄ ${fx(c2)} mol/L 等体积混合 · ${fx(temp)} ℃`,
    notes: notes.filter(note => note !== false),
    frame: { x: 20, y: 20, w: 570, h: 316 },
    apparatus(caption) {
      // Direct heating passes `isHeated` in place of a bath colour, so the tube stands over a
      // flame without a beaker.
      cloudingPair(g, caption, state, [
        {
          ...{ t: timeAt(temp), label: `${isDirect ? '直接加热' : bath.name} ${fx(temp)} ℃` },
          ...(isDirect ? { isHeated: true } : { bath: bath.color }),
        },
        { label: `对照 ${REFERENCE} ℃`, t: timeAt(REFERENCE), bath: bathOf(REFERENCE).color },
      ]);
      // Without `fromZero` the axes begin near the smallest values, which spreads out the narrow
      // range of 1/T. The hottest point comes first because its 1/T is smallest.
      drawPlot(g, caption, {
        ...{ x: 360, y: 62, w: 220, h: 190, xLabel: '1/T', yLabel: 'ln(1/t)' },
        law: [pointAt(HOTTEST), pointAt(COLDEST)],
        measured: pointsOf(state.rows, 'invT', 'lnRate'),
        now: { at: pointAt(temp)[0], label: `${fx(temp)} ℃` },
      });
    },
  });
}
