/** The organic reactions on the chemistry bench: observed, run and drawn on stages of all sizes. */
import { pictureFaults } from './support/reaction-pictures';
import { expect, test } from './support/test';

test.use({ serviceWorkers: 'block' });

const REACTIONS = [
  ...['methane-substitute', 'ethylene-addition', 'ethylene-polymer', 'ethanol-oxidation'],
  ...['ethanol-elimination', 'esterification', 'ester-hydrolysis', 'glucose-silver'],
  ...['starch-hydrolysis', 'benzene-bromo', 'phenol-bromine'],
];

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

test('every reaction is observed, concluded and drawn without a fault', async ({ page }) => {
  const listed = await page.evaluate(() => window.YC_CLAB!.list());
  expect(listed.filter(({ group }) => group === '有机反应').map(({ id }) => id)).toEqual(REACTIONS);
  for (const id of REACTIONS) {
    const { state, rows, errors } = await page.evaluate(id => {
      const bench = window.YC_CLAB!;
      bench.open(id);
      bench.react(2);
      bench.run(2);
      return { state: bench.state(), rows: bench.table(), errors: bench.conclude()!.errors };
    }, id);
    expect(state, id).toMatchObject({ id, drawErrors: 0, lastError: '', warnings: [], qualitative: true });
    expect(rows[0]!.balanced.ok, id).toBe(true);
    expect({ ...rows[1], n: 1 }, `${id}: equal conditions, equal rows`).toEqual(rows[0]);
    expect(errors.length, id).toBeGreaterThan(4);
  }
});

test('no text of a picture is cut off, too small, or on top of another', async ({ page }) => {
  expect(await pictureFaults(page, REACTIONS)).toEqual([]);
});
