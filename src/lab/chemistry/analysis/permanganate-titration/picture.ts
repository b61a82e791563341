/** Permanganate runs into iron(II) in a warm bath; beside it, how much of it has reacted. */
import { precipitate } from '../../../apparatus/contents';
import { fixed } from '../../../numbers';
import { plot } from '../../../picture/plot';
import type { Sheet } from '../../../picture/sheet';
import { mixed } from '../../../picture/tints';
import type { Look } from '../../lesson';
import { measuredPoints } from '../../record';
import { FLASK, TITRATION, titration } from '../titration';
import { type End, permanganateModel } from './model';

const [PALE_GREEN, PALE_YELLOW] = [
  [196, 226, 198],
  [236, 208, 120],
] as const;
/** manganese dioxide and iron(III) hydroxide */
const BROWN = '#8A5A34';
const MURKY = 'rgba(168,124,84,.75)';
const PURPLE = { reached: 'rgba(212,120,196,.6)', passed: 'rgba(176,60,160,.7)' };

const NOTES: Readonly<Record<End, string>> = {
  far: '滴入的紫红色立即褪去',
  near: '滴入的紫红色立即褪去',
  reached: '浅紫红色不褪去：到达终点',
  passed: '紫红色加深：已经过了终点',
};

export function picture({ p, rows, equation, ionic }: Look): Sheet {
  const m = permanganateModel(p);
  const { cb, vs, temp, acid, hasAcid, equivalence, found, error, reacted, done, endAt } = m;
  const measured = measuredPoints(rows, 'vb', 'nMn');
  const volume = measured.at(-1)?.[0] ?? 0;
  const end = endAt(volume);
  const turning = mixed(PALE_GREEN, PALE_YELLOW, done(volume));
  const isMurky = !hasAcid && volume > 0;
  return {
    title: '用 KMnO₄ 溶液滴定 Fe²⁺',
    lines: [
      ionic || equation,
      `FeSO₄ ${fixed(vs, 2)} mL · KMnO₄ ${fixed(cb, 4)} mol/L · ${acid.name}${hasAcid ? '酸化' : ''} · 水浴 ${temp} ℃`,
    ],
    apparatus: {
      ...TITRATION,
      paint: pen =>
        titration(pen, {
          standard: 'rgba(130,30,120,.8)',
          used: (0.35 * volume) / equivalence,
          hasTap: true,
          flask:
            end === 'reached' || end === 'passed' ? PURPLE[end] : isMurky ? MURKY : `rgba(${turning},.75)`,
          names: { burette: '酸式滴定管（KMnO₄）', flask: 'FeSO₄ 溶液' },
          bath: temp,
          fill: () => isMurky && precipitate(pen, FLASK, 4 + 10 * done(volume), BROWN),
        }),
    },
    aside: plot({
      x: 'V(KMnO₄) / mL',
      y: '已反应的 n(MnO₄⁻) / mmol',
      measured,
      law: [0, equivalence, 1.8 * equivalence].map(v => [v, reacted(v)] as const),
      mark: { at: equivalence, label: `恰好反应 ${fixed(equivalence, 2)} mL` },
    }),
    readings: [
      ['已滴入', `${fixed(volume, 2)} mL`],
      ['测得 c(Fe²⁺)', `${fixed(found, 4)} mol/L（误差 ${fixed(error, 2)}%）`],
      ['已测', `${rows.length} 点`],
    ],
    notes: [
      ['strong', NOTES[end]],
      acid.fault ? ['warning', acid.fault] : 'KMnO₄ 自身就是指示剂',
      'Fe²⁺ 不需要加热：水浴越热，它越快被空气氧化，结果偏低',
    ],
  };
}
