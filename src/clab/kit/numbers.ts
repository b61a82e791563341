/** A number inside a sentence: at most `decimals` of them, halves up, without trailing zeros. */
export function fx(x: number, decimals = 2): string {
  if (!Number.isFinite(x)) return '—';
  const power = 10 ** decimals;
  return String(Math.round(x * power) / power || 0);
}

/** A column's value: rounded, halves up. */
export const rounded = (x: number, decimals: number): number =>
  Number((Math.round(x * 10 ** decimals) / 10 ** decimals).toFixed(decimals));
