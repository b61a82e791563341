/** The optics experiments against values worked out by hand. */
import { expect, test } from '@playwright/test';
import { MIXTURE } from '../../hidden';
import { degrees } from '../../numbers';
import { createContext } from '../../random';
import { colourName, waveColor } from '../light-colour';
import { DOUBLE_SLIT } from './double-slit/lesson';
import { brightness, fringeSpacing } from './double-slit/model';
import { REFRACTION } from './refraction/lesson';
import { angleError, angleOfRefraction, lightPath, type Spot, sidewaysShift } from './refraction/model';

const exact = { ...createContext(1), noise: () => 0 };
const BLOCK = { theta1: 45, nTrue: 1.5, t: 40, pinGap: 60 };
const SLITS = { L: 0.8, d: 0.2, lambda: 650, nFringe: 6, blur: 0.15 };

test('refraction: angle, its error and the sideways shift', () => {
  expect(angleOfRefraction(BLOCK)).toBeCloseTo(28.1255, 4);
  expect(sidewaysShift(BLOCK)).toBeCloseTo(13.1657, 4);
  for (const [t, pinGap, error] of [
    [40, 60, 0.9024],
    [15, 20, 3.7509],
    [60, 150, 0.5414],
  ] as const)
    expect(degrees(angleError({ ...BLOCK, t, pinGap }))).toBeCloseTo(error, 4);
});

test('refraction: the drawn rays obey the law that is measured', () => {
  const slant = ([x1, y1]: Spot, [x2, y2]: Spot) => Math.atan2(x2 - x1, y2 - y1);
  for (const theta1 of [15, 45, 75])
    for (const nTrue of [1.4, 1.8]) {
      const p = { ...BLOCK, theta1, nTrue };
      const { pins, O, E } = lightPath(p);
      const incident = slant(pins[0], O);
      expect(degrees(incident)).toBeCloseTo(theta1, 9);
      expect(Math.sin(incident) / Math.sin(slant(O, E))).toBeCloseTo(nTrue, 9);
      expect(slant(pins[1], O)).toBeCloseTo(incident, 9);
      expect(slant(E, pins[3])).toBeCloseTo(incident, 9);
      expect(E[1] * Math.sin(incident) - E[0] * Math.cos(incident)).toBeCloseTo(sidewaysShift(p), 9);
    }
});

test('refraction: the slope gives the index; readings of two blocks are pointed out', () => {
  const { spec } = REFRACTION;
  const context = createContext(20260101);
  const series = (nTrue: number) =>
    [20, 30, 40, 50, 60, 70].map(theta1 => spec.measure({ ...BLOCK, theta1, nTrue, t: 60 }, context));
  const rows = series(1.6);
  const { value, text } = spec.conclude!(rows, BLOCK, context)!;
  expect(Math.abs(Number(value) - 1.6)).toBeLessThan(0.05);
  expect(text, 'compared with the block that was measured').toContain('玻璃砖实际值 n0 = 1.60 相差');
  expect(text).not.toContain('注意');
  const blocks = spec.conclude!([...rows, ...series(1.5)], BLOCK, context)!.text;
  expect(blocks).toContain('不同玻璃砖的数据');
  const narrow = { theta1: 15, nTrue: 1.8, t: 15, pinGap: 20 };
  expect(spec.conclude!([spec.measure(narrow, context)], narrow, context)!.text).toContain('增大入射角');
  expect(blocks, 'neither index holds for all').not.toContain('相差 ');
  const unread = [1.8, 1.79].map(nTrue => spec.measure({ ...narrow, nTrue }, { ...exact, noise: () => -1 }));
  expect(unread.map(({ theta2 }) => theta2)).toEqual([0, 0]);
  expect(spec.conclude!(unread, narrow, context)!.text).toContain('不同玻璃砖的数据');
});

test('double slit: fringe spacing, and the wavelength from the readings', () => {
  for (const [L, d, lambda, spacing] of [
    [0.8, 0.2, 650, 2.6],
    [0.3, 0.5, 400, 0.24],
    [1.2, 0.1, 750, 9],
  ] as const)
    expect(fringeSpacing({ ...SLITS, L, d, lambda })).toBeCloseTo(spacing, 9);
  const row = DOUBLE_SLIT.spec.measure(SLITS, exact);
  for (const [key, value] of Object.entries({ n: 6, x1: 8, x2: 21, a: 13, dy: 2.6, lamM: 650 }))
    expect(row[key], key).toBeCloseTo(value, 9);

  const { spec } = DOUBLE_SLIT;
  const context = createContext(7);
  const series = (d: number) => [0.4, 0.6, 0.8, 1, 1.2].map(L => spec.measure({ ...SLITS, L, d }, context));
  const { value, text } = spec.conclude!(series(0.2), SLITS, context)!;
  expect(Math.abs(Number(value) - 6.5e-7)).toBeLessThan(1.5e-8);
  expect(text).toMatch(/图线斜率得 λ = 6[345]\d\.\d nm。重复测量的标准差/);
  expect(spec.conclude!([row], SLITS, context)!.text).toContain('λ = 6.50e-7 m（即 650 nm）');
  const slits = spec.conclude!([...series(0.2), ...series(0.3)], SLITS, context)!;
  expect(slits.text).toMatch(/^(?!.*图线斜率得).*不同双缝/);
  expect(slits[MIXTURE], 'each row knows its own slits: the mean holds').toBeFalsy();
  const colours = [SLITS, { ...SLITS, lambda: 400 }].map(p => spec.measure(p, context));
  expect(spec.conclude!(colours, SLITS, context)![MIXTURE]).toContain('不同波长');
});

test('double slit: the picture is bright where the fringes are, in the colour of the light', () => {
  const at = (mm: number) => brightness({ ...SLITS, blur: 0 }, mm, 0.001);
  expect(at(0)).toBeCloseTo(1, 4);
  expect(at(1.3)).toBeCloseTo(0, 4);
  expect(at(2.6)).toBeCloseTo(Math.exp(-((2.6 / 12.6) ** 2)), 4);
  expect([650, 550, 500, 400].map(nm => waveColor(nm))).toEqual([
    'rgba(255,0,0,1)',
    'rgba(146,255,0,1)',
    'rgba(0,255,128,1)',
    'rgba(170,0,255,1)',
  ]);
  expect([400, 450, 530, 580, 600, 620].map(colourName).join('')).toBe('紫蓝绿黄橙红');
});
