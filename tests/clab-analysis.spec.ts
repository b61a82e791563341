/** The reactions of testing, separating and measuring on the chemistry bench. */
import { pictureFaults } from './support/reaction-pictures';
import { expect, test } from './support/test';

test.use({ serviceWorkers: 'block' });

const REACTIONS = [
  ...['flame-test', 'iron-ion-test', 'anion-test', 'iodine-starch'],
  ...['acid-base-titration', 'kmno4-titration', 'gas-collection', 'so2-properties'],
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
  expect(listed.filter(({ group }) => group === '物质检验·分离·定量').map(({ id }) => id)).toEqual(REACTIONS);
  for (const id of REACTIONS) {
    const { state, rows, errors } = await page.evaluate(id => {
      const bench = window.YC_CLAB!;
      bench.open(id);
      bench.react(3);
      return { state: bench.state(), rows: bench.table(), errors: bench.conclude()!.errors };
    }, id);
    expect(state, id).toMatchObject({ id, drawErrors: 0, lastError: '', warnings: [] });
    expect(rows, id).toHaveLength(3);
    expect(errors.length, id).toBeGreaterThan(3);
  }
});

test('no text of a picture is cut off, too small, or on top of another', async ({ page }) => {
  expect(await pictureFaults(page, REACTIONS)).toEqual([]);
});
