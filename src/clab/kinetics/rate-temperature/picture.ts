/** The chosen bath beside one of 15 ℃, and the line whose slope gives the activation energy. */
import type { BenchLiveState } from '../../../bench/contract';
import { drawCurve, pointsOf } from '../../analysis/kit/curve';
import type { ChemistryPen, ObservationRow } from '../../contract';
import { type Conditions, isSel } from '../../metals/kit/conditions';
import { fx } from '../../metals/kit/numbers';
import { drawSheet } from '../../metals/kit/sheet';
import { fixed } from '../kit/numbers';
import { clouding, elapsedOf } from '../thiosulfate/clouding';
import { activationEnergy, mixture, thioState } from '../thiosulfate/model';
import { EQUATIONS } from '../thiosulfate/texts';

const REFERENCE = 15; // ℃
const [COLDEST, HOTTEST] = [10, 60];

const bathOf = (temp: number): { name: string; color: string } =>
  temp >= 35
    ? { name: '热水浴', color: 'rgba(236,170,130,.5)' }
    : temp >= 20
      ? { name: '温水浴', color: 'rgba(226,205,170,.5)' }
      : { name: '冷水浴', color: 'rgba(150,196,230,.55)' };

export function drawRateTemperature(
  g: ChemistryPen,
  p: Conditions,
  state: BenchLiveState<ObservationRow>,
): void {
  const { c1, c2, temp } = mixture(p);
  const isDirect = isSel(p, 'heating', 'direct');
  const bath = bathOf(temp);
  const cold = thioState(c1, c2, 0, REFERENCE).t;
  const tubes = [
    isDirect
      ? { label: `直接加热 ${fx(temp)} ℃`, t: thioState(c1, c2, 0, temp).t }
      : { label: `${bath.name} ${fx(temp)} ℃`, t: thioState(c1, c2, 0, temp).t, bath: bath.color },
    { label: `对照 ${REFERENCE} ℃`, t: cold, bath: bathOf(REFERENCE).color },
  ];
  const elapsed = elapsedOf(state, tubes);

  const pointAt = (celsius: number): [number, number] => {
    const { T, t } = thioState(c1, c2, 0, celsius);
    return [1000 / T, Math.log(1000 / t)];
  };
  const theory = [pointAt(HOTTEST), pointAt(COLDEST)];
  const measured = pointsOf(state.rows, 'invT', 'lnRate');
  const heights = [...theory, ...measured].map(([, y]) => y);
  const corner = [theory[0]![0] - 0.04, Math.min(...heights) - 0.3] as const;
  const fromCorner = ([x, y]: readonly [number, number]) => [x - corner[0], y - corner[1]] as const;

  const last = state.rows.at(-1)?.measures;
  const energy = activationEnergy(state.rows);
  drawSheet(g, {
    title: '温度对反应速率的影响',
    equation: EQUATIONS.equation,
    conditions: `Na₂S₂O₃ ${fx(c1)} mol/L 与 H₂SO₄ ${fx(c2)} mol/L 等体积混合 · ${fx(temp)} ℃`,
    notes: [
      [
        'heading',
        last ? `上次观察 ${fx(Number(last.temp))} ℃：t = ${fixed(last.t, 1)} s` : '温度越高，浑浊越快',
      ],
      energy
        ? ['strong', `由图线的斜率得 Ea = ${fx(energy / 1000, 1)} kJ/mol`]
        : '改变温度多测几次，由 ln(1/t)–1/T 图线的斜率可求活化能',
      `${fx(temp)} ℃ 的速率是 ${REFERENCE} ℃ 的 ${fx(cold / tubes[0]!.t, 1)} 倍`,
      ['strong', '升温 → 活化分子百分数增大 → 有效碰撞增多 → 速率快'],
      isDirect && ['warning', '直接加热时管内温度不均匀，计时误差大'],
      ['faint', '画面比实际时间快'],
    ].filter(note => note !== false) as Parameters<typeof drawSheet>[1]['notes'],
    frame: { x: 20, y: 20, w: 570, h: 300 },
    apparatus(caption) {
      tubes.forEach((one, i) => {
        clouding(g, caption, [90 + 150 * i, 46], one, elapsed);
      });
      caption(`混合后 ${fixed(elapsed, 1)} s`, 165, 230, { align: 'center' });
      drawCurve(g, caption, {
        ...{ x: 360, y: 62, w: 220, h: 190, xLabel: '1/T', yLabel: 'ln(1/t)' },
        xMax: theory[1]![0] + 0.04 - corner[0],
        yMax: Math.max(...heights) + 0.3 - corner[1],
        theory: theory.map(fromCorner),
        measured: measured.map(fromCorner),
        mark: { at: fromCorner(pointAt(temp))[0], label: `${fx(temp)} ℃` },
      });
    },
  });
}
