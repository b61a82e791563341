/** The chosen bath beside one of 15 ℃, and the line whose slope gives the activation energy. */
import { fixed, short } from '../../../numbers';
import { RED } from '../../../picture/palette';
import { plot } from '../../../picture/plot';
import type { Sheet } from '../../../picture/sheet';
import type { Look } from '../../lesson';
import { measuredPoints, recordNote } from '../../record';
import { COLD, WARM } from '../baths';
import { CLOUDING_NOTE, cloudingPair } from '../clouding';
import { activationEnergy, mixture } from '../thiosulfate';

const REFERENCE = 15; // ℃
const [COLDEST, HOTTEST] = [10, 60];

const BATHS = {
  cold: { name: '冷水浴', color: COLD },
  warm: { name: '温水浴', color: 'rgba(226,205,170,.5)' },
  hot: { name: '热水浴', color: WARM },
};

export function picture({ p, rows, t, equation }: Look): Sheet {
  const now = mixture(p);
  const reference = mixture({ ...p, temp: REFERENCE });
  const pointAt = (temp: number) => {
    const { T, t: seconds } = mixture({ ...p, temp });
    return [1000 / T, Math.log(1000 / seconds)] as const;
  };
  const last = rows.at(-1)?.measures;
  const energy = activationEnergy(rows);
  const bath = BATHS[now.bath];
  const temp = `${short(now.temp)} ℃`;
  return {
    title: '温度对反应速率的影响',
    lines: [equation, `Na2S2O3 ${short(now.c1)} mol/L 与 H2SO4 ${short(now.c2)} mol/L 等体积混合`],
    apparatus: cloudingPair(
      [
        now.isOverFlame
          ? { label: `直接加热 ${temp}`, t: now.t, isHeated: true }
          : { label: `${bath.name} ${temp}`, t: now.t, bath: bath.color },
        { label: `对照 ${REFERENCE} ℃`, t: reference.t, bath: COLD },
      ],
      t,
    ),
    aside: plot({
      x: '1/T',
      y: 'ln(1/t)',
      isCloseUp: true,
      law: [pointAt(HOTTEST), pointAt(COLDEST)],
      measured: measuredPoints(rows, 'invT', 'lnRate'),
      mark: { at: 1000 / now.T, label: temp },
    }),
    readings: [
      ['上次观察 t', last ? `${fixed(last.t, 1)} s（${short(last.temp)} ℃）` : '—', RED],
      ['活化能 Ea', energy ? `${fixed(energy / 1000, 1)} kJ/mol` : '—'],
      [`与 ${REFERENCE} ℃ 相比`, `${fixed(reference.t / now.t, 1)} 倍`],
    ],
    notes: [
      ...(now.isOverFlame ? [['warning', '直接加热时管内温度不均匀，计时误差大'] as const] : []),
      energy ? ['strong', '由图线的斜率求得 Ea'] : '在不同温度下多测几次，由斜率求活化能',
      '升温 → 活化分子百分数增大 → 反应快',
      CLOUDING_NOTE,
      recordNote(rows, [
        ['temp', '温度/℃'],
        ['t', 't/s'],
        ['lnRate', 'ln(1/t)'],
      ]),
    ],
  };
}
