/** A reading with all its decimals: two readings of one scale show the same number of them. */
export const fixed = (x: unknown, decimals: number): string =>
  typeof x === 'number' && Number.isFinite(x) ? x.toFixed(decimals) : '—';
