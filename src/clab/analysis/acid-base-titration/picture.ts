import { burette } from '../../../bench/apparatus/dropping';
import { conicalFlask, liquid } from '../../../bench/apparatus/glassware';
import type { BenchLiveState } from '../../../bench/contract';
import { clamp, fixed, short } from '../../../bench/numbers';
import type { Pen, Point } from '../../../bench/picture/pen';
import { plot } from '../../../bench/picture/plot';
import type { Sheet } from '../../../bench/picture/sheet';
import type { ObservationRow } from '../../contract';
import type { Conditions } from '../../kit/conditions';
import { pointsOf } from '../../kit/curve';
import { INDICATORS, neutralisation } from './model';

/** Before, within and after the indicator's range. */
const COLORS: Readonly<Record<string, readonly [string, string, string]>> = {
  酚酞: ['rgba(226,234,238,.7)', 'rgba(240,150,180,.6)', 'rgba(220,70,130,.7)'],
  甲基橙: ['rgba(220,70,60,.6)', 'rgba(240,140,60,.65)', 'rgba(240,206,70,.7)'],
  石蕊: ['rgba(210,70,70,.6)', 'rgba(140,80,170,.55)', 'rgba(70,90,190,.6)'],
};

const FLASK = { x: 100, y: 256, w: 116, h: 112 };

function paint(pen: Pen, filled: number, color: string): void {
  conicalFlask(pen, FLASK, () => liquid(pen, FLASK, 326, color));
  burette(pen, { x: FLASK.x, y: 4, w: 22, h: 196 }, filled, 'rgba(170,205,235,.7)', false);
  pen.text('碱式滴定管（NaOH）', FLASK.x + 24, 66);
  pen.text('待测盐酸', FLASK.x + 66, 346);
}

export function picture(p: Conditions, { rows }: BenchLiveState<ObservationRow>): Sheet {
  const { ca, va, cb, pH, equivalence, indicator, found, error } = neutralisation(p);
  const measured = pointsOf(rows, 'vb', 'pH');
  const volume = measured.at(-1)?.[0] ?? 0;
  const now = pH(volume);
  const [before, within, after] = COLORS[indicator.name]!;
  const color = now < indicator.low ? before : now <= indicator.high ? within : after;
  const law = Array.from(
    { length: 101 },
    (_, i): Point => [(equivalence * i) / 50, pH((equivalence * i) / 50)],
  );
  return {
    title: '用 NaOH 溶液滴定盐酸',
    lines: [
      'HCl + NaOH = NaCl + H2O',
      `盐酸 ${short(va, 1)} mL · NaOH ${short(cb, 3)} mol/L · ${indicator.name}`,
    ],
    apparatus: {
      ...{ x: 20, y: 0, w: 240, h: 372 },
      paint: pen => paint(pen, clamp(0.95 - (0.35 * volume) / equivalence, 0.1, 1), color),
    },
    aside: plot({
      ...{ x: 'V(NaOH) / mL', y: 'pH', law, measured },
      mark: { at: equivalence, label: `恰好反应 ${short(equivalence)} mL` },
    }),
    readings: [
      ['已滴入', `${fixed(volume, 2)} mL`],
      ['pH', fixed(now, 2)],
      ['测得 c(HCl)', `${fixed(found, 4)} mol/L（误差 ${short(error)}%）`],
    ],
    notes: [
      `${indicator.name}变色范围 ${indicator.range}，终点：${indicator.from}变为${indicator.to}`,
      ...(indicator === INDICATORS.litmus ? [['warning', '石蕊变色不敏锐，滴定不用它'] as const] : []),
      ['faint', `待测盐酸的真实浓度 ${short(ca, 3)} mol/L`],
    ],
  };
}
