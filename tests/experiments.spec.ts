/** Every experiment of the physics bench: in its place, measured, concluded and drawn on stages of all sizes. */
import type { Page } from '@playwright/test';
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
  电学基础: { resistivity: 'L', multimeter: 'E', 'emf-internal': 'I', 'va-characteristic': 'U' },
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

/** What stands on the stage. */
function stageTexts(page: Page): Promise<string[]> {
  return page.evaluate(() => {
    const texts: string[] = [];
    const write = CanvasRenderingContext2D.prototype.fillText;
    CanvasRenderingContext2D.prototype.fillText = (text: string) => void texts.push(text);
    window.YC_PSLAB!.resize(); // draws once
    CanvasRenderingContext2D.prototype.fillText = write;
    return texts;
  });
}

test('the meters on the stage show what was recorded, until a condition changes', async ({ page }) => {
  for (const [id, varied] of Object.entries({
    resistivity: 'L',
    'emf-internal': 'I',
    'va-characteristic': 'U',
  })) {
    await page.evaluate(id => window.YC_PSLAB!.open(id), id);
    const read = async () => {
      const [row] = await page.evaluate(() => window.YC_PSLAB!.measure());
      return [`${Number(row!.U).toFixed(2)} V`, `${Number(row!.I).toFixed(2)} A`];
    };
    // readings scatter: the picture follows every one of them
    for (let i = 0; i < 12; i++) {
      const recorded = await read();
      expect(await stageTexts(page), id).toEqual(expect.arrayContaining(recorded));
    }
    const before = await read();
    await page.evaluate(varied => window.YC_PSLAB!.setParam(varied, 0.5), varied);
    expect(await stageTexts(page), id).not.toEqual(expect.arrayContaining(before));
  }
});

test('after clearing, the picture shows the measurement that comes next', async ({ page }) => {
  await page.evaluate(() => {
    window.YC_PSLAB!.open('hooke-law');
    window.YC_PSLAB!.measure(3);
    window.YC_PSLAB!.clear();
  });
  expect(await stageTexts(page)).toContain('4 个钩码');
  expect(await page.evaluate(() => window.YC_PSLAB!.measure()[0]!.n)).toBe(4);
});

test('one number of weights gives no stiffness', async ({ page }) => {
  await page.getByRole('button', { name: '探究弹簧弹力与形变量的关系' }).click();
  await page.getByRole('button', { name: '测量一次' }).click();
  await expect(page.locator('.pl-ctext')).toContainText('至少要挂两种个数的钩码');
});
