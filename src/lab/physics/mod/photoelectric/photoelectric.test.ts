/** The photoelectric effect against values worked out by hand. */
import { expect, test } from '@playwright/test';
import { createContext } from '../../../random';
import { PHOTOELECTRIC } from './lesson';
import { photoelectric, tubeCurrent } from './model';

const exact = { ...createContext(1), noise: () => 0 };
const STANDARD = { lambda: 435.8, material: 'na', intensity: 100, voltage: 0 };

test('energies, stopping voltage and currents', () => {
  for (const [changed, expected] of [
    [{}, { eps: 2.845, Ek: 0.565, Uc: 0.565, emit: 1, sat: 0 }],
    [
      { lambda: 589.3, voltage: 4 },
      { Uc: null, I: 0, Isat: 0, emit: 0 },
    ],
    [{ lambda: 180, material: 'pt' }, { Ek: 0.538 }],
  ] as const)
    expect(PHOTOELECTRIC.spec.measure({ ...STANDARD, ...changed }, exact)).toMatchObject(expected);
});

test('the slope gives Planck’s constant', () => {
  const context = createContext(20260101);
  const rows = [435.8, 400, 253.7, 200].map(lambda =>
    PHOTOELECTRIC.spec.measure({ ...STANDARD, lambda }, context),
  );
  const h = Number(PHOTOELECTRIC.spec.conclude!(rows, STANDARD, context)!.value);
  expect(Math.abs(h / 6.626e-34 - 1)).toBeLessThan(0.03);
});

test('data of different conditions are not put on one line', () => {
  const mixed = [
    { W: 2.28, nu: 1e15, Uc: 1 },
    { W: 4.3, nu: 2e15, Uc: 2 },
  ];
  expect(PHOTOELECTRIC.spec.conclude!(mixed, {}, exact)!.value).toBeNull();
});

test('the photocurrent ends at the stopping voltage, whatever the intensity', () => {
  for (const intensity of [10, 100]) {
    const setup = { lambda: 253.7, material: 'na', intensity, voltage: 0 };
    const { Uc, saturation } = photoelectric(setup);
    expect(tubeCurrent(setup, -Uc)).toBe(0);
    expect(tubeCurrent(setup, -Uc + 0.05)).toBeGreaterThan(0);
    expect(tubeCurrent(setup, 2)).toBeCloseTo(saturation, 9);
  }
});
