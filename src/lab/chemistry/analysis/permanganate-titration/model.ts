/**
 * Iron(II) titrated with permanganate in sulfuric acid: n(Fe2+) = 5 n(MnO4−).
 * cb  KMnO4, 0.005 to 0.05 mol/L;  cs, vs  FeSO4, 0.02 to 0.2 mol/L, 10 to 25 mL
 * The last half drop (0.01 to 0.05 mL) gives the colour, so the reading is that much too large.
 * The bath, 55 to 85 ℃, makes every reaction faster: e^((T − 25) / 15) times as fast as at 25 ℃ on this bench.
 */
import { keyIn, numberWithin } from '../../conditions';
import type { Conditions } from '../../lesson';

interface Acid {
  name: string;
  /** what it adds to the error of the result, %: this bench's own figures */
  error: number;
  note: string;
}

export const ACIDS: Readonly<Record<string, Acid>> = {
  h2so4: {
    name: '稀硫酸',
    error: 0,
    note: '既提供酸性介质，又不会氧化 Fe²⁺（正确选择）',
  },
  hcl: {
    name: '稀盐酸',
    error: 2.4,
    note: 'Cl⁻ 被 MnO₄⁻ 氧化（2MnO₄⁻+10Cl⁻+16H⁺=2Mn²⁺+5Cl₂↑+8H₂O），多消耗 KMnO₄，结果偏高',
  },
  hno3: {
    name: '稀硝酸',
    error: -0.9,
    note: '本身有氧化性，会把部分 Fe²⁺ 直接氧化，使消耗的 KMnO₄ 偏少，结果偏低',
  },
  none: {
    name: '不加酸',
    error: 5,
    note: 'MnO₄⁻ 在中性/碱性条件下被还原为 MnO₂（棕色沉淀），反应计量关系改变，滴定失效',
  },
};

/** of the titration; `passed`: one portion or more after the end */
export type End = 'far' | 'near' | 'reached' | 'passed';

/** how much faster than at 25 ℃ */
export const speedAt = (celsius: number): number => Math.exp((celsius - 25) / 15);

/** A change of these begins another titration. */
export const SOLUTIONS = ['cb', 'cs', 'vs'];

export function permanganateModel(p: Conditions) {
  const cb = numberWithin(p, 'cb', 0.02, 0.005, 0.05);
  const cs = numberWithin(p, 'cs', 0.1, 0.02, 0.2);
  const vs = numberWithin(p, 'vs', 20, 10, 25);
  const drop = numberWithin(p, 'drop', 0.02, 0.01, 0.05);
  const temp = numberWithin(p, 'temp', 75, 55, 85);
  const portion = numberWithin(p, 'step', 0.5, 0.1, 2);
  const acid = ACIDS[keyIn(ACIDS, p, 'acid', 'h2so4')];
  const equivalence = (cs * vs) / (5 * cb); // mL
  const reading = equivalence + drop;
  const found = (5 * cb * reading) / vs;
  /** n(MnO4−) that has reacted after so many mL, mmol */
  const reacted = (v: number) => Math.min(cb * v, (cs * vs) / 5);
  const endAt = (v: number): End => {
    if (v < 0.97 * equivalence) return 'far';
    if (v < equivalence + 0.005) return 'near';
    return v < equivalence + 0.005 + portion ? 'reached' : 'passed';
  };
  return {
    cb,
    cs,
    vs,
    drop,
    temp,
    portion,
    acid,
    hasAcid: acid !== ACIDS.none,
    isDisturbed: acid !== ACIDS.h2so4,
    equivalence,
    reading,
    found,
    /** of the result, % */
    error: (found / cs - 1) * 100 + acid.error,
    rate: speedAt(temp),
    isWarm: temp >= 70,
    /** permanganate left in the flask at the end, mol/L */
    excess: (drop * cb) / (vs + reading),
    reacted,
    /** share of the iron that is oxidised after so many mL */
    done: (v: number) => Math.min(1, v / equivalence),
    endAt,
  };
}
