/** Every reaction of the chemistry bench: in its place, observed, concluded and drawn on stages of all sizes. */

import { pictureFaults } from './support/bench-pictures';
import { openHost } from './support/host';
import { expect, test } from './support/test';

test.use({ serviceWorkers: 'block' });

const GROUPS: Readonly<Record<string, readonly string[]>> = {
  离子反应与溶液平衡: [
    ...['agcl-precip', 'baso4-precip', 'cuoh2-precip', 'feoh3-precip', 'carbonate-acid'],
    ...['ammonium-alkali', 'hydrolysis', 'precipitate-convert', 'complex-ion'],
  ],
  金属与非金属单质: [
    ...['na-water', 'na-oxygen', 'fe-cuso4', 'al-naoh', 'al-thermite'],
    ...['cl2-metal', 'cl2-water', 's-metal', 'mg-co2', 'cu-hno3'],
  ],
  有机反应: [
    ...['methane-substitute', 'ethylene-addition', 'ethylene-polymer', 'ethanol-oxidation'],
    ...['ethanol-elimination', 'esterification', 'ester-hydrolysis', 'glucose-silver'],
    ...['starch-hydrolysis', 'benzene-bromo', 'phenol-bromine'],
  ],
  电化学: [
    ...['galvanic-cuzn', 'electrolysis-cucl2', 'electrolysis-brine'],
    ...['electroplating', 'iron-corrosion', 'fuel-cell'],
  ],
  反应速率与化学平衡: [
    ...['rate-concentration', 'rate-temperature', 'rate-catalyst'],
    ...['equilibrium-fescn', 'equilibrium-no2', 'weak-electrolyte'],
  ],
  物质检验·分离·定量: [
    ...['flame-test', 'iron-ion-test', 'anion-test', 'iodine-starch'],
    ...['acid-base-titration', 'kmno4-titration', 'gas-collection', 'so2-properties'],
  ],
};

test.beforeEach(async ({ page }) => {
  await openHost(page);
  await page.evaluate(() => window.YC_CLAB!.mount(document.getElementById('host')!));
});

test('the list shows the fifty reactions in their order', async ({ page }) => {
  const listed = await page.evaluate(() => window.YC_CLAB!.groups());
  expect(listed).toEqual(Object.keys(GROUPS));
  const ids = await page.evaluate(() => window.YC_CLAB!.list().map(({ id }) => id));
  expect(ids).toEqual(Object.values(GROUPS).flat());
  expect(ids).toHaveLength(50);
});

for (const [group, ids] of Object.entries(GROUPS)) {
  test(`${group}: observed, run and concluded without a fault`, async ({ page }) => {
    for (const id of ids) {
      const { state, rows, conclusion } = await page.evaluate(id => {
        const bench = window.YC_CLAB!;
        bench.open(id);
        bench.react(2);
        bench.run(2);
        return { state: bench.state(), rows: bench.table(), conclusion: bench.conclude()! };
      }, id);
      expect(state, id).toMatchObject({ id, drawErrors: 0, lastError: '', warnings: [] });
      expect(rows, id).toHaveLength(2);
      expect(conclusion.errors.length, id).toBeGreaterThan(2);
    }
  });

  test(`${group}: no text of a picture is cut off, too small, or on top of another`, async ({ page }) => {
    expect(await pictureFaults(page, 'YC_CLAB', ids)).toEqual([]);
  });
}

test('cells and electrolyses follow Faraday’s law', async ({ page }) => {
  /** the condition that prolongs the run, and the slope of the graph's line */
  const slopes = {
    'galvanic-cuzn': ['time', 0.3388], // M(Zn)/(2F), mg/C
    'electrolysis-cucl2': ['t', 0.3293], // M(Cu)/(2F), mg/C
    'electrolysis-brine': ['t', 0.010364], // 1/F, mmol/C
    electroplating: ['t', 0.3236], // 0.9826 · M(Cu)/(2F), mg/C
    'fuel-cell': ['t', 0.11608], // Vm/(2F), mL/C
  } as const;
  for (const [id, [duration, slope]] of Object.entries(slopes)) {
    const { b, r2 } = await page.evaluate(
      ([id, duration]) => {
        const bench = window.YC_CLAB!;
        bench.open(id);
        for (const length of [2, 5, 10]) {
          bench.setParam(duration, length);
          bench.react();
        }
        return bench.graph()!.fit!;
      },
      [id, duration] as const,
    );
    expect(Math.abs(b / slope - 1), id).toBeLessThan(1e-3);
    expect(r2, id).toBeCloseTo(1, 9);
  }
});
