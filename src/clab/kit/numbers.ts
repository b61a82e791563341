const HIGH = '⁰¹²³⁴⁵⁶⁷⁸⁹';

/** A number inside a sentence: at most `decimals` of them, halves up, without trailing zeros. */
export function fx(x: number, decimals = 2): string {
  if (!Number.isFinite(x)) return '—';
  const power = 10 ** decimals;
  return String(Math.round(x * power) / power || 0);
}

/**
 * Scatters a picture's details: the same seed gives the same sequence in [0, 1), so equal conditions
 * give an equal picture. Linear congruential, 32 bits; the products stay exact in doubles.
 */
export function rnd(seed: number): () => number {
  let state = Math.floor(Math.abs(seed)) % 2147483647 || 1;
  return () => {
    state = (state * 1664525 + 1013904223) % 4294967296;
    return state / 4294967296;
  };
}

/** A column's value: rounded, halves up. */
export const rounded = (x: number, decimals: number): number =>
  Number((Math.round(x * 10 ** decimals) / 10 ** decimals).toFixed(decimals));

/** 1.2×10⁻⁴, with so many significant figures. */
export function scientific(x: number, figures = 2): string {
  if (x === 0) return '0';
  const [mantissa, power] = x.toExponential(figures - 1).split('e') as [string, string];
  const high = [...power.replace('+', '')].map(sign => (sign === '-' ? '⁻' : HIGH[Number(sign)])).join('');
  return `${mantissa}×10${high}`;
}
