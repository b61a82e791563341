import { expect, test } from '@playwright/test';
import type { ObservationRow } from '../contract';
import {
  clamp,
  figuresText,
  numberOr,
  percentText,
  powerText,
  rounded,
  seeded,
  significant,
  wholeOr,
} from '../kit/figures';
import { precipitationPH, waterProduct } from '../solutions';
import { recordHeading, recordText } from './record';
import { spread } from './sheet';

test('conditions that are no numbers take the fallback, a real 0 stays', () => {
  for (const none of [null, undefined, '', true, 'abc', Number.NaN]) expect(numberOr(none, 5)).toBe(5);
  expect([numberOr('0.2', 5), numberOr(0, 5)]).toEqual([0.2, 0]);
  expect([wholeOr(2.5, 0), wholeOr(-2.5, 0), clamp(Number.NaN, 0, 1)]).toEqual([3, -2, 0]);
});

test('numbers keep their significant figures', () => {
  expect([rounded(1.23456), rounded('1.2')]).toEqual([1.235, null]);
  expect([0.000123456, 1.4335, 0, 6.3e-50].map(x => significant(x, 4))).toEqual([
    0.0001235, 1.434, 0, 6.3e-50,
  ]);
  expect(significant(null, 3)).toBeNull();
  expect([7.5e-6, 2.5e5, 2.5, 0.1, 100, 99999, 0, null].map(x => figuresText(x, 3))).toEqual([
    '7.50×10⁻⁶',
    '2.50×10⁵',
    '2.50',
    '0.100',
    '100',
    '99999',
    '0',
    '—',
  ]);
  expect([1.8e-10, 5, 0, Infinity].map(x => powerText(x, 2))).toEqual(['1.8×10⁻¹⁰', '5.0×10⁰', '0', '—']);
  expect([percentText(12.345), percentText(100), percentText(null)]).toEqual(['12.3%', '100%', '—']);
});

test('the same seed gives the same numbers', () => {
  for (const seed of [0, 1, -1, 2147483647]) expect(seeded(seed)()).toBeCloseTo(48270 / 2147483646, 15);
});

test('water ionises more when warm, and hydroxides precipitate at their pH', () => {
  expect(-Math.log10(waterProduct(323.15))).toBeCloseTo(13.223, 3);
  expect(waterProduct(400)).toBe(waterProduct(373.15));
  expect(precipitationPH(2.8e-39, 0.01, 3)).toBeCloseTo(1.816, 3);
  expect(precipitationPH(2.2e-20, 0.1, 2)).toBeCloseTo(4.671, 3);
  expect(precipitationPH(2.2e-20, 0, 2)).toBeNull();
});

test('the record shows the latest observations, and small values as they are', () => {
  const row = (measures: ObservationRow['measures']) => ({ phenomena: ['a', 'b'], measures }) as never;
  const rows = [1, 2, 3, 4, 5, 6].map(n => row({ n, c: n === 6 ? 1.957e-14 : null }));
  const record = recordText(rows, [
    ['n', 'n'],
    ['c', 'c'],
    ['phenomena', '现象条数'],
  ]);
  expect(record.lines[0]).toEqual(['#3  n=3', '现象条数=2']);
  expect(record.lines[3]).toEqual(['#6  n=6', 'c=1.96×10⁻¹⁴', '现象条数=2']);
  expect(recordHeading(record)).toBe('实验记录（共 6 次观察，显示最近 4 次）');
  expect(recordHeading(recordText([], []))).toBe('实验记录（共 0 次观察）');
});

test('labels keep their distance and stay beside the apparatus', () => {
  expect(spread([100, 102, 20], 16, 10, 200)).toEqual([100, 116, 20]);
  expect(spread([195, 198, 199], 16, 10, 200)).toEqual([168, 184, 200]);
});
