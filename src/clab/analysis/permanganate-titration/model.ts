/**
 * Iron(II) titrated with permanganate in sulfuric acid: n(Fe2+) = 5 n(MnO4−).
 * cb  KMnO4, 0.005 to 0.05 mol/L;  cs, vs  FeSO4, 0.02 to 0.2 mol/L, 10 to 25 mL
 * The last half drop (0.01 to 0.05 mL) gives the colour, so the reading is that much too large.
 */
import { type Conditions, pn, ps } from '../../kit/conditions';

interface Acid {
  name: string;
  /** permanganate that is used, against what iron(II) needs */
  uses: number;
  fault: string;
}

/** Without acid MnO4− takes up 3 electrons instead of 5; the other two shares are this bench's own. */
export const ACIDS: Readonly<Record<string, Acid>> = {
  h2so4: { name: '稀硫酸', uses: 1, fault: '' },
  hcl: { name: '稀盐酸', uses: 1.024, fault: 'Cl⁻ 也被 MnO₄⁻ 氧化，多消耗 KMnO₄，结果偏高' },
  hno3: { name: '稀硝酸', uses: 0.976, fault: '硝酸先氧化了一部分 Fe²⁺，少消耗 KMnO₄，结果偏低' },
  none: { name: '不加酸', uses: 5 / 3, fault: 'MnO₄⁻ 只被还原成棕色的 MnO₂，计量关系改变，结果严重偏高' },
};

export function permanganate(p: Conditions) {
  const cb = pn(p, 'cb', 0.02, 0.005, 0.05);
  const cs = pn(p, 'cs', 0.1, 0.02, 0.2);
  const vs = pn(p, 'vs', 20, 10, 25);
  const drop = pn(p, 'drop', 0.02, 0.01, 0.05);
  const acid = ACIDS[ps(p, 'acid', 'h2so4')] ?? ACIDS.h2so4!;
  const equivalence = ((cs * vs) / (5 * cb)) * acid.uses;
  const reading = equivalence + drop;
  const found = (5 * cb * reading) / vs;
  return {
    ...{ cb, cs, vs, drop, acid, equivalence, reading, found },
    portion: pn(p, 'step', 0.5, 0.1, 2),
    error: (found / cs - 1) * 100,
    /** n(MnO4−) that has reacted after so many mL, mmol */
    reacted: (v: number) => cb * Math.min(v, equivalence),
    /** share of the iron that is oxidised */
    done: (v: number) => Math.min(1, v / equivalence),
  };
}
