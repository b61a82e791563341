/** Permanganate runs into iron(II) in a warm bath; beside it, how much of it has reacted. */
import { precipitate } from '../../../apparatus/contents';
import { fixed } from '../../../numbers';
import { plot } from '../../../picture/plot';
import type { Sheet } from '../../../picture/sheet';
import type { Look } from '../../lesson';
import { measuredPoints } from '../../record';
import { CHANGED, FLASK, isOneTitration, TITRATION, titration } from '../titration';
import { type End, permanganateModel, SOLUTIONS } from './model';

/** manganese dioxide and iron(III) hydroxide */
const BROWN = '#8A5A34';
const MURKY = 'rgba(168,124,84,.75)';
/** with acid: of iron(II), of iron(III), and of permanganate that is left over */
const COLOURS: Readonly<Record<End, string>> = {
  far: 'rgba(196,226,198,.75)',
  near: 'rgba(236,208,120,.75)',
  reached: 'rgba(212,120,196,.6)',
  passed: 'rgba(176,60,160,.7)',
};

const NOTES: Readonly<Record<End, string>> = {
  far: '紫红迅速褪去',
  near: '紫红褪去变慢：接近计量点',
  reached: '浅紫红色（终点）',
  passed: '紫红色加深：已经过了终点',
};

export function picture({ p, rows, all, ionic }: Look): Sheet {
  const m = permanganateModel(p);
  const { cb, vs, temp, acid, hasAcid, equivalence, found, error, reacted, done, endAt } = m;
  const isOne = isOneTitration(p, all, SOLUTIONS);
  const measured = measuredPoints(rows, 'vb', 'nMn');
  const volume = measured.at(-1)?.[0] ?? 0;
  const end = endAt(volume);
  const isMurky = !hasAcid && volume > 0;
  const isOver = end === 'reached' || end === 'passed';
  const seen = volume ? NOTES[end] : 'FeSO₄ 浅绿色';
  return {
    title: 'KMnO₄ 滴定（自身指示剂）',
    lines: [
      hasAcid ? ionic : `${ionic}（酸性条件下）`,
      `FeSO₄ ${fixed(vs, 2)} mL · KMnO₄ ${fixed(cb, 4)} mol/L · ${acid.name}${hasAcid ? '酸化' : ''} · 水浴 ${temp} ℃`,
    ],
    apparatus: {
      ...TITRATION,
      paint: pen =>
        titration(pen, {
          standard: 'rgba(130,30,120,.8)',
          used: (0.35 * volume) / equivalence,
          hasTap: true,
          flask: isMurky && !isOver ? MURKY : COLOURS[end],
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
      mark: { at: equivalence, label: `计量点 ${fixed(equivalence, 2)} mL` },
    }),
    readings: [
      ['V(KMnO₄)', `${fixed(volume, 2)} mL`],
      isOne && [
        hasAcid ? '终点时测得 c(Fe²⁺)' : 'c(Fe²⁺)',
        `${fixed(found, 4)} mol/L${hasAcid ? '' : '（不能采用）'}`,
      ],
      isOne && ['相对误差', `${fixed(error, 2)}%${m.isDisturbed ? '（含酸化不当）' : ''}`],
      isOne && ['斜率 = c(KMnO₄)', `${fixed(cb, 4)} mol/L`],
      ['已测', `${rows.length} 点`],
    ],
    notes: [
      !isOne && CHANGED,
      ['strong', isMurky && isOver ? '紫红色不再褪去，但不能当作终点' : seen],
      m.isDisturbed
        ? ['warning', `⚠ ${hasAcid ? `酸化用酸有干扰：${acid.name}，` : '没有酸化：'}${acid.note}`]
        : `酸化用酸正确（稀硫酸）：${acid.note}`,
      hasAcid && 'KMnO₄ 自己就是指示剂，不需要另加',
    ],
  };
}
