/** The chosen bath beside one of 15 ℃, and the line whose slope gives the activation energy. */
import { fixed, short } from '../../../numbers';
import { RED } from '../../../picture/palette';
import { plot } from '../../../picture/plot';
import type { Sheet } from '../../../picture/sheet';
import type { Look } from '../../lesson';
import { measuredPoints, recordNote } from '../../record';
import { CLOUDING_NOTE, COLD, cloudingPair, WARM } from '../clouding';
import { activationEnergy, bathAt, mixture, thioState } from '../thiosulfate';

const REFERENCE = 15; // ℃
const [COLDEST, HOTTEST] = [10, 60];

const BATHS = {
  cold: { name: '冷水浴', color: COLD },
  warm: { name: '温水浴', color: 'rgba(226,205,170,.5)' },
  hot: { name: '热水浴', color: WARM },
};

export function picture({ p, rows, t, equation }: Look): Sheet {
  const { c1, c2, temp, control } = mixture(p);
  const isDirect = control === 'flame';
  const timeAt = (celsius: number) => thioState(c1, c2, 0, celsius).t;
  const pointAt = (celsius: number) => {
    const { T, t: seconds } = thioState(c1, c2, 0, celsius);
    return [1000 / T, Math.log(1000 / seconds)] as const;
  };
  const last = rows.at(-1)?.measures;
  const energy = activationEnergy(rows);
  const bath = BATHS[bathAt(temp)];
  const now = `${isDirect ? '直接加热' : bath.name} ${short(temp)} ℃`;
  return {
    title: '温度对反应速率的影响',
    lines: [equation, `Na2S2O3 ${short(c1)} mol/L 与 H2SO4 ${short(c2)} mol/L 等体积混合`],
    apparatus: cloudingPair(
      [
        { label: now, t: timeAt(temp), isHeated: isDirect, bath: isDirect ? undefined : bath.color },
        { label: `对照 ${REFERENCE} ℃`, t: timeAt(REFERENCE), bath: BATHS[bathAt(REFERENCE)].color },
      ],
      t,
    ),
    aside: plot({
      x: '1/T',
      y: 'ln(1/t)',
      isCloseUp: true,
      law: [pointAt(HOTTEST), pointAt(COLDEST)],
      measured: measuredPoints(rows, 'invT', 'lnRate'),
      mark: { at: pointAt(temp)[0], label: `${short(temp)} ℃` },
    }),
    readings: [
      ['上次观察 t', last ? `${fixed(last.t, 1)} s（${short(last.temp)} ℃）` : '—', RED],
      ['活化能 Ea', energy ? `${fixed(energy / 1000, 1)} kJ/mol` : '—'],
      [`与 ${REFERENCE} ℃ 相比`, `${fixed(timeAt(REFERENCE) / timeAt(temp), 1)} 倍`],
    ],
    notes: [
      ...(isDirect ? [['warning', '直接加热时管内温度不均匀，计时误差大'] as const] : []),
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
