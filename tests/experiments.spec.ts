/** Every experiment of the physics bench: in its place, measured, concluded and drawn on stages of all sizes. */
import { pictureFaults } from './support/bench-pictures';
import { openHost } from './support/host';
import { expect, test } from './support/test';

test.use({ serviceWorkers: 'block' });

/** The experiments of each group; with a condition, that one is varied from measurement to measurement. */
const GROUPS: Readonly<Record<string, Readonly<Record<string, string>>>> = {
  力学: {
    ...{ 'linear-motion': '', 'newton-second': '', 'force-composition': '', 'hooke-law': '' },
    ...{ projectile: '', 'mech-energy': '', momentum: '', 'simple-pendulum': '' },
  },
  电学基础: { resistivity: 'L', multimeter: 'Rx', 'emf-internal': 'I', 'va-characteristic': 'U' },
  磁场与电磁感应: { 'lenz-law': 'v', 'ampere-force': 'I', transformer: 'n2' },
  光学: { refraction: 'theta1', 'double-slit': 'L' },
  热学与分子: { 'oil-film': 'conc', isothermal: 'V' },
  近代物理: { photoelectric: 'lambda' },
};

test.beforeEach(async ({ page }) => {
  await openHost(page);
  await page.evaluate(() => window.YC_PSLAB!.mount(document.getElementById('host')!));
});

test('the list shows the twenty experiments in their order', async ({ page }) => {
  expect(await page.evaluate(() => window.YC_PSLAB!.groups())).toEqual(Object.keys(GROUPS));
  const ids = await page.evaluate(() => window.YC_PSLAB!.list().map(({ id }) => id));
  expect(ids).toEqual(Object.values(GROUPS).flatMap(group => Object.keys(group)));
  expect(ids).toHaveLength(20);
});

for (const [group, experiments] of Object.entries(GROUPS)) {
  test(`${group}: measured, run and concluded without a fault`, async ({ page }) => {
    for (const [id, varied] of Object.entries(experiments)) {
      const seen = await page.evaluate(
        ([id, varied]) => {
          const bench = window.YC_PSLAB!;
          const canvas = document.querySelector<HTMLCanvasElement>('#plCanvas')!;
          bench.open(id);
          const before = canvas.toDataURL();
          const condition = bench.spec(id)!.params!.find(({ key }) => key === varied);
          for (let i = 1; i <= 6; i++) {
            if (condition)
              bench.setParam(
                varied,
                'options' in condition
                  ? condition.options[i % condition.options.length]!.value
                  : condition.min! + ((condition.max! - condition.min!) * i) / 6,
              );
            bench.measure();
          }
          bench.run(0.5);
          return {
            state: bench.state(),
            value: bench.conclude()!.value,
            points: bench.graph().points.length,
            changes: canvas.toDataURL() !== before,
          };
        },
        [id, varied] as const,
      );
      expect(seen.state, id).toMatchObject({ id, rows: 6, drawErrors: 0, warnings: [] });
      expect(seen.value, id).toEqual(expect.any(Number));
      expect(seen.points, id).toBeGreaterThan(1);
      expect(seen.changes, `${id} follows its settings and the clock`).toBe(true);
    }
  });

  test(`${group}: no text of a picture is cut off, too small, or on top of another`, async ({ page }) => {
    expect(await pictureFaults(page, 'YC_PSLAB', Object.keys(experiments))).toEqual([]);
  });
}

test('one number of weights gives no stiffness', async ({ page }) => {
  await page.getByRole('button', { name: '探究弹簧弹力与形变量的关系' }).click();
  await page.getByRole('button', { name: '测量一次' }).click();
  await expect(page.locator('.pl-ctext')).toContainText('至少要挂两种个数的钩码');
});
