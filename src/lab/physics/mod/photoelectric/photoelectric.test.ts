/** The photoelectric effect against values worked out by hand. */
import { expect, test } from '@playwright/test';
import { MIXTURE } from '../../../hidden';
import { createContext } from '../../../random';
import { PHOTOELECTRIC } from './lesson';
import { photoelectric, tubeCurrent } from './model';

const exact = { ...createContext(1), noise: () => 0 };
const STANDARD = { lambda: 435.8, material: 'na', intensity: 100, voltage: 0 };

test('energies, stopping voltage and currents', () => {
  for (const [changed, expected] of [
    [{}, { eps: 2.845, Ek: 0.565, Uc: 0.565, I: 0.82, emit: 1, sat: 0 }],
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

test('rows of several cathodes are counted, and named as a source of error', () => {
  const rows = (material: string) =>
    [200, 180, 160, 150].map(lambda => PHOTOELECTRIC.spec.measure({ ...STANDARD, lambda, material }, exact));
  const mixed = PHOTOELECTRIC.spec.conclude!([...rows('zn'), ...rows('na')], STANDARD, exact)!;
  const { text, errors } = mixed;
  expect(mixed[MIXTURE]).toContain('不同阴极材料');
  // platinum gives no point at 400 nm
  const dark = PHOTOELECTRIC.spec.measure({ ...STANDARD, lambda: 400, material: 'pt' }, exact);
  expect(PHOTOELECTRIC.spec.conclude!([...rows('na'), dark], STANDARD, exact)![MIXTURE]).toBeFalsy();
  expect(text).toContain('本次数据：4.3 eV 组4 次、2.28 eV 组4 次。');
  expect(errors).toHaveLength(6);
  expect(PHOTOELECTRIC.spec.conclude!(rows('na'), STANDARD, exact)!.errors).toHaveLength(5);
  expect(PHOTOELECTRIC.spec.conclude!(rows('na').slice(2), STANDARD, exact)!.text).toMatch(/^数据不足/);
});

test('the photocurrent ends at the stopping voltage, whatever the intensity', () => {
  for (const intensity of [10, 100]) {
    const setup = { lambda: 253.7, material: 'na', intensity, voltage: 0 };
    const { Uc, saturation } = photoelectric(setup);
    const dark = tubeCurrent(setup, -4);
    expect(tubeCurrent(setup, -Uc)).toBe(dark);
    expect(tubeCurrent(setup, -Uc + 0.05)).toBeGreaterThan(dark);
    expect(tubeCurrent(setup, 2)).toBeCloseTo(saturation + dark, 9);
  }
});
