/** The heat experiments against values worked out by hand. */
import { expect, test } from '@playwright/test';
import { createContext } from '../../random';
import { ISOTHERMAL } from './isothermal/lesson';
import { pressure } from './isothermal/model';
import { OIL_FILM } from './oil-film/lesson';
import { areaError, cellsIn, filmArea } from './oil-film/model';
import { countedCells, outline } from './oil-film/outline';

const exact = { ...createContext(1), noise: () => 0 };
const FILM = { conc: 0.06, drops: 75, powder: 1, grid: 1 };

test('oil film: acid in a drop, area and diameter', () => {
  for (const [settings, V, S, d, error] of [
    [{}, 8, 133.58, 5.99, 0.0312],
    [{ conc: 0.03, drops: 120 }, 2.5, 44.23, 5.65, 0.0584],
    [{ conc: 0.15, drops: 40 }, 37.5, 481.28, 7.79, 0.022],
    [{ powder: 1.6 }, 8, 110.4, 7.25, null],
    [{ powder: 0.3 }, 8, 133.58, 5.99, 0.0372],
    [{ grid: 2 }, 8, 133.58, 5.99, 0.0707],
  ] as const) {
    const p = { ...FILM, ...settings };
    const row = OIL_FILM.spec.measure(p, exact);
    expect(row.V).toBeCloseTo(V, 9);
    expect(row.S).toBeCloseTo(S, 2);
    expect(row.d).toBeCloseTo(d, 2);
    if (error) expect(areaError(p)).toBeCloseTo(error, 4);
  }
});

test('oil film: the conclusion reads the slope in the right unit', () => {
  const rows = [0.03, 0.06, 0.09].map(conc => OIL_FILM.spec.measure({ ...FILM, conc }, exact));
  const { value, text } = OIL_FILM.spec.conclude!(rows.slice(1, 2), FILM, exact)!;
  expect(value).toBeCloseTo(5.99e-10, 12);
  expect(text).toContain('d = 5.99e-10 m（即 6.0×10⁻¹⁰ m，');
  // through the origin: S = 70, 134 and 193 cm² for V = 4, 8 and 12
  expect(OIL_FILM.spec.conclude!(rows, FILM, exact)!.text).toContain('由 S–V 图线斜率得 d = 6.12e-10 m');
});

test('oil film: too much powder in some rows is pointed out', () => {
  const conclusion = (...powders: number[]) => {
    const rows = powders.map((powder, i) =>
      OIL_FILM.spec.measure({ ...FILM, conc: 0.06 * (i + 1), powder }, exact),
    );
    return OIL_FILM.spec.conclude!(rows, FILM, exact)!.text;
  };
  expect(conclusion(1, 1.6)).toContain('痱子粉撒得过多');
  expect(conclusion(0.5, 1)).not.toContain('注意');
});

test('oil film: the cells that light up are those that more than half lie inside the outline', () => {
  for (const grid of [0.5, 1, 2]) {
    const area = filmArea(FILM);
    const count = cellsIn(area, { ...FILM, grid });
    const radius = Math.sqrt(area / Math.PI) / grid;
    const runs = countedCells(radius, count);
    expect(runs.reduce((sum, { length }) => sum + length, 0)).toBe(count);
    const shares = runs.flatMap(({ column, row, length }) =>
      Array.from({ length }, (_, i) => {
        const points = Array.from({ length: 100 }, (_, k): [number, number] => [
          column + i + ((k % 10) + 0.5) / 10,
          row + (Math.floor(k / 10) + 0.5) / 10,
        ]);
        return points.filter(([x, y]) => Math.hypot(x, y) < radius * outline(Math.atan2(y, x))).length / 100;
      }),
    );
    expect(Math.min(...shares)).toBeGreaterThan(0.35);
    // inside the outline, cell by cell: the whole area
    expect(Math.abs(shares.reduce((sum, share) => sum + share, 0) / count - 1)).toBeLessThan(0.12);
  }
});

test('isothermal: pressure of the gas, hose included', () => {
  for (const [V, T, dead, p] of [
    [10, 25, 0, 100.05],
    [2, 25, 0, 500.25],
    [20, 25, 0, 50.03],
    [10, 25, 0.8, 92.64],
    [10, 15, 0, 96.69],
    [10, 35, 0, 103.41],
  ] as const)
    expect(pressure(V, T, dead)).toBeCloseTo(p, 2);
});

test('isothermal: pV is constant, the hose shows, and other temperatures are pointed out', () => {
  const { spec } = ISOTHERMAL;
  const context = createContext(11);
  const series = (others: object) =>
    [2, 4, 8, 12, 16, 20].map(V => spec.measure({ V, T: 25, readErr: 1, ...others }, context));
  for (const { V, p, pV } of series({}))
    expect(pV, 'follows from the readings in the table').toBeCloseTo(Number(p) * Number(V), 9);
  const { value, text } = spec.conclude!(series({}), {}, context)!;
  expect(Math.abs(Number(value) - 1000.5)).toBeLessThan(5);
  expect(text).toContain('玻意耳定律成立');
  const hose = spec.conclude!(series({ dead: 0.8, readErr: 2 }), {}, context)!;
  expect(hose.text).toContain('本次软管死体积取 0.8 mL');
  expect(hose.errors![3]).toContain('±0.80 mL');
  expect(spec.conclude!([...series({}), ...series({ T: 35 })], {}, context)!.text).toContain('不同温度');
  const hoses = spec.conclude!([...series({}), ...series({ dead: 0.8, readErr: 2 })], {}, context)!;
  expect(hoses.text).not.toContain('本次软管');
  expect(hoses.errors![3]).toContain('±0.40~0.80 mL');
});
