import { expect, test } from '@playwright/test';
import { seeded } from './random';

test('the same seed gives the same numbers', () => {
  for (const seed of [0, 1, 2147483647]) expect(seeded(seed)()).toBeCloseTo(48270 / 2147483646, 15);
});
