import type { BenchContext } from './contract';

const MODULUS = 2147483647;

/** 32-bit FNV-1a over the text's UTF-16 units */
export function hashSeed(seed: string): number {
  let hash = 2166136261;
  for (let i = 0; i < seed.length; i++) hash = Math.imul(hash ^ seed.charCodeAt(i), 16777619);
  return hash >>> 0;
}

/** Numbers in [0, 1), the same ones for the same seed: a picture drawn again looks the same. */
export function seeded(seed: number): () => number {
  let state = seed % MODULUS || 1;
  return () => {
    state = (state * 48271) % MODULUS;
    return (state - 1) / (MODULUS - 1);
  };
}

/** In [0, 1), always the same for the same number: marks that lie about at random and stay where they are. */
export function scattered(i: number): number {
  const value = Math.sin(12.9898 * i + 78.233) * 43758.5453;
  return value - Math.floor(value);
}

/** Normally distributed about 0, made of two numbers in [0, 1). */
export const normalOf =
  (next: () => number) =>
  (sigma: number): number =>
    sigma * Math.sqrt(-2 * Math.log(Math.max(next(), 1e-9))) * Math.cos(2 * Math.PI * next());

/** The measuring context of one bench, with a random stream of its own. */
export function createContext(start = Date.now()): BenchContext {
  let state = (start % (MODULUS - 1)) + 1;
  const next = () => {
    state = (state * 16807) % MODULUS;
    return (state - 1) / (MODULUS - 1);
  };
  const normal = normalOf(next);
  return {
    t: 0,
    index: 0,
    rnd: seed => (seed == null || seed === '' ? next() : (hashSeed(String(seed)) % 1e6) / 1e6),
    noise(sigma) {
      const width = sigma == null ? 1 : Number(sigma);
      return normal(Number.isFinite(width) ? width : 1);
    },
  };
}
