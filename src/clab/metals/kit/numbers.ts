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
