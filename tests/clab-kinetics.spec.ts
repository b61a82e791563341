/** The reactions on rates and equilibria on the chemistry bench. */
import { pictureFaults } from './support/reaction-pictures';
import { expect, test } from './support/test';

test.use({ serviceWorkers: 'block' });

const REACTIONS = [
  ...['rate-concentration', 'rate-temperature', 'rate-catalyst'],
  ...['equilibrium-fescn', 'equilibrium-no2', 'weak-electrolyte'],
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

test('every reaction is measured, concluded and drawn without a fault', async ({ page }) => {
  const listed = await page.evaluate(() => window.YC_CLAB!.list());
  expect(listed.filter(({ group }) => group === '反应速率与化学平衡').map(({ id }) => id)).toEqual(REACTIONS);
  for (const id of REACTIONS) {
    const { state, rows, conclusion } = await page.evaluate(id => {
      const bench = window.YC_CLAB!;
      bench.open(id);
      bench.react(3);
      bench.run(2);
      return { state: bench.state(), rows: bench.table(), conclusion: bench.conclude()! };
    }, id);
    expect(state, id).toMatchObject({ id, drawErrors: 0, lastError: '', warnings: [] });
    expect(rows, id).toHaveLength(3);
    expect(rows[0]!.balanced.ok, id).toBe(true);
    expect(conclusion.text, id).toContain('共记录 3 组数据');
    expect(conclusion.errors, id).toHaveLength(5);
  }
});

test('no text of a picture is cut off, too small, or on top of another', async ({ page }) => {
  expect(await pictureFaults(page, REACTIONS)).toEqual([]);
});
