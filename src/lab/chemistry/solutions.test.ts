import { expect, test } from '@playwright/test';
import { precipitationPH, waterProduct } from './solutions';

test('water ionises more when warm, and hydroxides precipitate at their pH', () => {
  expect(-Math.log10(waterProduct(323.15))).toBeCloseTo(13.223, 3);
  expect(waterProduct(400)).toBe(waterProduct(373.15));
  expect(precipitationPH(2.8e-39, 0.01, 3)).toBeCloseTo(1.816, 3);
  expect(precipitationPH(2.2e-20, 0.1, 2)).toBeCloseTo(4.671, 3);
  expect(precipitationPH(2.2e-20, 0, 2)).toBeNull();
});
