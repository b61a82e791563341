/**
 * Iron(II) titrated with permanganate in sulfuric acid: n(Fe2+) = 5 n(MnO4−).
 * cb  KMnO4, 0.005 to 0.05 mol/L;  cs, vs  FeSO4, 0.02 to 0.2 mol/L, 10 to 25 mL
 * The last half drop (0.01 to 0.05 mL) gives the colour, so the reading is that much too large.
 * The bath, 55 to 85 ℃, makes every reaction faster: e^((T − 25) / 15) times as fast as at 25 ℃ on this bench.
 */
import { rounded } from '../../../numbers';
import { keyIn, numberOf } from '../../conditions';
import type { Conditions } from '../../lesson';

interface Acid {
  name: string;
  /** permanganate that is used, against what iron(II) needs */
  uses: number;
  /** what goes wrong with it */
  fault: string | false;
}

/** Without acid MnO4− takes up 3 electrons instead of 5; the other two shares are this bench's own. */
export const ACIDS: Readonly<Record<string, Acid>> = {
  h2so4: { name: '稀硫酸', uses: 1, fault: false },
  hcl: { name: '稀盐酸', uses: 1.024, fault: 'Cl⁻ 也被 MnO₄⁻ 氧化，多消耗 KMnO₄，结果偏高' },
  hno3: { name: '稀硝酸', uses: 0.976, fault: '硝酸先氧化了一部分 Fe²⁺，少消耗 KMnO₄，结果偏低' },
  none: { name: '不加酸', uses: 5 / 3, fault: 'MnO₄⁻ 只被还原成棕色的 MnO₂，计量关系改变，结果严重偏高' },
};

/** of the titration; `passed`: the colour gets deeper than it should */
export type End = 'far' | 'near' | 'reached' | 'passed';

export function permanganateModel(p: Conditions) {
  const cb = numberOf(p, 'cb', 0.02);
  const cs = numberOf(p, 'cs', 0.1);
  const vs = numberOf(p, 'vs', 20);
  const drop = numberOf(p, 'drop', 0.02);
  const temp = numberOf(p, 'temp', 75);
  const acid = ACIDS[keyIn(ACIDS, p, 'acid', 'h2so4')];
  const equivalence = ((cs * vs) / (5 * cb)) * acid.uses;
  /** mL, without the sum's own error: a burette reading can be exactly this */
  const reading = rounded(equivalence + drop, 9);
  const found = (5 * cb * reading) / vs;
  /** share of the iron that is oxidised after so many mL */
  const done = (v: number) => Math.min(1, v / equivalence);
  /** after so many mL */
  const endAt = (v: number): End => {
    if (v >= reading) return v > equivalence + 0.1 ? 'passed' : 'reached';
    return done(v) > 0.95 ? 'near' : 'far';
  };
  return {
    cb,
    cs,
    vs,
    drop,
    temp,
    acid,
    equivalence,
    reading,
    found,
    done,
    endAt,
    hasAcid: acid !== ACIDS.none,
    portion: numberOf(p, 'step', 0.5),
    error: (found / cs - 1) * 100,
    rate: Math.exp((temp - 25) / 15),
    /** n(MnO4−) that has reacted after so many mL, and n(Fe2+) that is oxidised, mmol */
    reacted: (v: number) => cb * Math.min(v, equivalence),
    oxidised: (v: number) => cs * vs * done(v),
  };
}
