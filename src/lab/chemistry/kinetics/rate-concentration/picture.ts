/** The chosen mixture beside a dilute one, and the rate that follows from each concentration. */
import { figures, fixed, short } from '../../../numbers';
import { RED } from '../../../picture/palette';
import { plot } from '../../../picture/plot';
import type { Sheet } from '../../../picture/sheet';
import type { Look } from '../../lesson';
import { measuredPoints, recordNote } from '../../record';
import { CLOUDING_NOTE, cloudingPair } from '../clouding';
import { mixture } from '../thiosulfate';

const REFERENCE = 0.05; // mol/L
const STRONGEST = 0.5;

export function picture({ p, rows, t, equation }: Look): Sheet {
  const now = mixture(p);
  const strongest = mixture({ ...p, c1: STRONGEST });
  const last = rows.at(-1)?.measures;
  /** that the readings belong to */
  const mixed = last ?? now;
  return {
    title: '浓度对反应速率的影响（Na₂S₂O₃ + H₂SO₄）',
    lines: [equation, `浓度越大，出现浑浊越快（t 越短） · 总体积 ${short(now.V)} mL，${short(now.temp)} ℃`],
    apparatus: cloudingPair(
      [
        { label: `${short(now.c1)} mol/L`, t: now.t },
        { label: `对照：${REFERENCE} mol/L`, t: mixture({ ...p, c1: REFERENCE }).t },
      ],
      t,
    ),
    aside: plot({
      x: '混合后 c(Na2S2O3) / (mol/L)',
      y: '(1/t) / 10⁻³ s⁻¹',
      law: [
        [0, 0],
        [strongest.cMix, 1000 / strongest.t],
      ],
      measured: measuredPoints(rows, 'cMix', 'rate'),
      mark: { at: now.cMix, label: `${short(now.cMix, 4)} mol/L` },
    }),
    readings: [
      ['上次出现浑浊用时', last ? `${fixed(last.t, 1)} s` : '—', RED],
      ['相对速率 1/t', last ? `${figures(last.rate, 3)}×10⁻³ s⁻¹` : '—'],
      ['混合后 c(Na2S2O3)', `${short(mixed.cMix, 4)} mol/L`],
      ['混合后 c(H2SO4)', `${short(mixed.cAcid, 4)} mol/L`],
    ],
    notes: [
      ['strong', '结论：其它条件不变时，浓度越大 → 单位体积活化分子越多 → 有效碰撞越多 → 速率越快（v ∝ c）'],
      CLOUDING_NOTE,
      recordNote(rows, [
        ['cMix', 'c/(mol/L)'],
        ['t', 't/s'],
        ['rate', '(1/t)/10⁻³ s⁻¹'],
      ]),
    ],
  };
}
