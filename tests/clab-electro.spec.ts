/** The cells and electrolyses on the chemistry bench: measured, graphed, run and drawn on stages of all sizes. */
import { pictureFaults } from './support/reaction-pictures';
import { expect, test } from './support/test';

test.use({ serviceWorkers: 'block' });

/** with the condition that prolongs the run, and the slope of the graph's line */
const REACTIONS = {
  'galvanic-cuzn': ['time', 0.3388], // M(Zn)/(2F), mg/C
  'electrolysis-cucl2': ['t', 0.3293], // M(Cu)/(2F), mg/C
  'electrolysis-brine': ['t', 0.010364], // 1/F, mmol/C
  electroplating: ['t', 0.3236], // 0.9826 · M(Cu)/(2F), mg/C
  'iron-corrosion': ['t', 0.5], // mg/h
  'fuel-cell': ['t', 0.11608], // Vm/(2F), mL/C
} as const;

test.beforeEach(async ({ page }) => {
  await page.goto('/index.html?skip=1');
  await page.evaluate(() => {
    const host = document.createElement('div');
    host.id = 'host';
    host.style.cssText = 'position:fixed;inset:0;z-index:999';
    document.body.append(host);
    window.YC_CLAB!.mount(host);
  });
});

test('observations of different lengths lie on the line that Faraday’s law gives', async ({ page }) => {
  const listed = await page.evaluate(() => window.YC_CLAB!.list());
  expect(listed.filter(({ group }) => group === '电化学').map(({ id }) => id)).toEqual(
    Object.keys(REACTIONS),
  );
  for (const [id, [duration, slope]] of Object.entries(REACTIONS)) {
    const { state, fit, text } = await page.evaluate(
      ([id, duration]) => {
        const bench = window.YC_CLAB!;
        bench.open(id);
        for (const length of [2, 5, 10]) {
          bench.setParam(duration, length);
          bench.react();
        }
        bench.run(2);
        return { state: bench.state(), fit: bench.graph()!.fit!, text: bench.conclude()!.text };
      },
      [id, duration] as const,
    );
    expect(state, id).toMatchObject({ id, drawErrors: 0, lastError: '', warnings: [], qualitative: false });
    expect(Math.abs(fit.b / slope - 1), id).toBeLessThan(1e-3);
    expect(fit.r2, id).toBeCloseTo(1, 9);
    expect(text).toContain('共记录 3 组数据');
  }
});

test('no text of a picture is cut off, too small, or on top of another', async ({ page }) => {
  expect(await pictureFaults(page, Object.keys(REACTIONS))).toEqual([]);
});
