import { expect, test } from '@playwright/test';
import {
  cellText,
  figures,
  fixed,
  fmtNum,
  measured,
  partText,
  percent,
  significant,
  tickText,
} from './numbers';

test('table cells keep four decimals, or those of their column', () => {
  const shown = {
    '5.4321': 5.43214,
    '1200': 1200,
    '1.235×10⁵': 123456,
    NaN,
  };
  for (const [text, value] of Object.entries(shown)) expect(fmtNum(value)).toBe(text);
  expect([20, null, '褪色'].map(value => cellText(value, { decimals: 2 }))).toEqual(['20.00', '—', '褪色']);
  expect([59.2786, 3.7e-10, null].map(value => cellText(value, { figures: 2 }))).toEqual([
    '59',
    '3.7×10⁻¹⁰',
    '—',
  ]);
});

test('a value is written with its unit, and with one power of ten', () => {
  const texts = [0.41, 1.87e-6, 0, null].map(x => measured(x, { unit: '10⁻³ mol/L', figures: 3 }));
  expect(texts).toEqual(['0.410×10⁻³ mol/L', '1.87×10⁻⁹ mol/L', '0 mol/L', '—']);
  expect([measured(2, { unit: 'mL' }), measured(2, { unit: '' })]).toEqual(['2 mL', '2']);
});

test('numbers on an axis differ from each other, and are written alike', () => {
  const axis = (step: number, ...places: number[]) => places.map(place => tickText(place * step, step));
  expect(axis(0.5, 359, 360, 361)).toEqual(['179.5', '180.0', '180.5']);
  expect(axis(500, 0, 1, 2)).toEqual(['0', '500', '1000']);
  expect(axis(0.2, -1, 0, 3)).toEqual(['−0.2', '0', '0.6']);
  expect(axis(5e12, 138, 139)).toEqual(['6.90×10¹⁴', '6.95×10¹⁴']);
  expect(axis(2e-5, 4, 5)).toEqual(['8×10⁻⁵', '1.0×10⁻⁴']);
});

test('numbers keep their significant figures', () => {
  expect([0.000123456, 1.4335, 0, 6.3e-50].map(x => significant(x, 4))).toEqual([
    0.0001235, 1.434, 0, 6.3e-50,
  ]);
  const texts = ['7.50×10⁻⁶', '2.50×10⁵', '2.50', '0.100', '100', '100', '99999', '0', '—'];
  expect([7.5e-6, 2.5e5, 2.5, 0.1, 100, 99.99, 99999, 0, null].map(x => figures(x, 3))).toEqual(texts);
  // exact halves, which floating point keeps a hair below
  expect([fixed(0.10025, 4), figures(5.605, 3), figures(0.00099999, 3)]).toEqual([
    '0.1003',
    '5.61',
    '0.00100',
  ]);
  expect([percent(12.345), percent(100), percent(null)]).toEqual(['12.3%', '100%', '—']);
  expect([0, 0.0025, 0.5, 1].map(partText)).toEqual(['约 0%', '不到 1%', '约 50%', '约 100%']);
});
