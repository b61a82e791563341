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
    title: '温度对反应速率的影响（Na₂S₂O₃ + H₂SO₄）',
    lines: [
      equation,
      '温度越高 → 活化分子百分数越大 → 出现浑浊越快 · ln(1/t) 对 1/T 作图为直线',
      `Na2S2O3 = ${short(now.c1)} mol/L，H2SO4 = ${short(now.c2)} mol/L，控温：${now.isOverFlame ? '直接加热' : '水浴恒温'}`,
    ],
    apparatus: cloudingPair(
      [
        now.isOverFlame
          ? { label: `直接加热 ${temp}`, t: now.t, isHeated: true }
          : { label: `${bath.name}（${temp}）`, t: now.t, bath: bath.color },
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
      ['出现浑浊 t', last ? `${fixed(last.t, 1)} s（${short(last.temp)} ℃）` : '—', RED],
      ['活化能 Ea', energy ? `${fixed(energy / 1000, 1)} kJ/mol` : '—'],
      [`速率是 ${REFERENCE} ℃ 时的`, `${fixed(reference.t / now.t, 1)} 倍`],
    ],
    notes: [
      now.isOverFlame && ['warning', '控温方式：直接加热（误差大）'],
      '斜率 = −Ea/R：在不同温度下多测几次，由它求活化能',
      ['strong', '结论：升温使活化分子百分数增大 → 有效碰撞增多 → 速率迅速增大（每升 10 ℃ 约 2~4 倍）'],
      CLOUDING_NOTE,
      recordNote(rows, [
        ['temp', '温度/℃'],
        ['t', 't/s'],
        ['lnRate', 'ln(1/t)'],
      ]),
    ],
  };
}
