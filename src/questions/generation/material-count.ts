import type { YearIntent } from '../contract';

const COUNTS = [0, 2, 4];
const DEFAULT_COUNT = 2;
const YEAR_LED_COUNT = 4;

/**
 * How many questions should come from the materials. Asking for a year's papers raises the count; an explicit
 * 0 (only the AI's own questions) is never overruled.
 */
export function resolveRealN(
  requested: number,
  intent: YearIntent | null,
): { realN: number; byYear: boolean; raised: boolean } {
  const realN = COUNTS.includes(requested) ? requested : DEFAULT_COUNT;
  if (!intent?.hit || intent.mode !== 'yearOnly' || !realN) return { realN, byYear: false, raised: false };
  return { realN: YEAR_LED_COUNT, byYear: true, raised: realN < YEAR_LED_COUNT };
}
