/** The titration, and its curve with the range in which the indicator changes. */
import { fixed, short } from '../../../numbers';
import { plot } from '../../../picture/plot';
import type { Sheet } from '../../../picture/sheet';
import type { Look } from '../../lesson';
import { measuredPoints } from '../../record';
import { CHANGED, isOneTitration, TITRATION, titration } from '../titration';
import { type IndicatorKey, neutralisation, type Side, SOLUTIONS } from './model';

const COLORS: Readonly<Record<IndicatorKey, Readonly<Record<Side, string>>>> = {
  phen: { below: 'rgba(226,234,238,.7)', within: 'rgba(240,150,180,.6)', above: 'rgba(236,126,166,.65)' },
  methyl: { below: 'rgba(220,70,60,.6)', within: 'rgba(240,140,60,.65)', above: 'rgba(240,206,70,.7)' },
  litmus: { below: 'rgba(210,70,70,.6)', within: 'rgba(140,80,170,.55)', above: 'rgba(70,90,190,.6)' },
};

/** in the graph, behind words */
const BANDS: Readonly<Record<IndicatorKey, string>> = {
  phen: '#F9D5E1',
  methyl: '#FBDCBB',
  litmus: '#E3D5EC',
};

export function picture({ p, rows, all, equation }: Look): Sheet {
  const { ca, va, cb, pH, sideOf, equivalence, jump, key, indicator, found, error } = neutralisation(p);
  const isOne = isOneTitration(p, all, SOLUTIONS);
  const measured = measuredPoints(rows, 'vb', 'pH');
  const [volume, now] = measured.at(-1) ?? [0, pH(0)];
  const volumes = Array.from({ length: 201 }, (_, i) => (equivalence * i) / 100);
  return {
    title: '酸碱中和滴定 · 滴定曲线与指示剂',
    lines: [equation, `盐酸 ${fixed(va, 2)} mL · NaOH ${fixed(cb, 4)} mol/L · ${indicator.name}`],
    apparatus: {
      ...TITRATION,
      paint: pen =>
        titration(pen, {
          standard: 'rgba(170,205,235,.7)',
          used: (0.35 * volume) / equivalence,
          hasTap: false,
          flask: COLORS[key][sideOf(now)],
          names: { burette: '碱式滴定管（NaOH）', flask: '待测盐酸' },
        }),
    },
    aside: plot({
      x: 'V(NaOH) / mL',
      y: 'pH',
      law: volumes.map(v => [v, pH(v)] as const),
      measured,
      levels: [0, 7, 14],
      mark: {
        at: equivalence,
        label: `计量点 ${fixed(equivalence, 2)} mL，pH = ${fixed(pH(equivalence), 2)}`,
        beside: `突跃 ${jump.map(value => fixed(value, 1)).join(' → ')}`,
      },
      band: {
        from: indicator.low,
        to: indicator.high,
        color: BANDS[key],
        label: `${indicator.name} ${fixed(indicator.low, 1)}~${fixed(indicator.high, 1)}`,
      },
    }),
    readings: [
      ['V 读', `${fixed(volume, 2)} mL`],
      ['pH', fixed(now, 2)],
      isOne && ['终点时测得 c(HCl)', `${fixed(found, 4)} mol/L`],
      isOne && ['相对误差', `${fixed(error, 2)}%`],
      ['已测', `${rows.length} 点`],
    ],
    notes: [
      !isOne && CHANGED,
      indicator.isSharp
        ? `终点：${indicator.name}由${indicator.from}变为${indicator.to}，半分钟内不恢复`
        : ['warning', '石蕊变色不敏锐，滴定不用它'],
      ['faint', `待测盐酸的真实浓度 ${short(ca, 3)} mol/L`],
    ],
  };
}
