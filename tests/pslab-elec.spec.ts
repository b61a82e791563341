/** The electricity experiments on the physics bench, on a laptop's and a phone's stage. */
import { expect, test } from './support/test';

test.use({ serviceWorkers: 'block' });

const SWEPT = { resistivity: 'L', multimeter: 'Rx', 'emf-internal': 'I', 'va-characteristic': 'U' };

for (const [stage, viewport] of Object.entries({
  laptop: { width: 1440, height: 900 },
  phone: { width: 390, height: 844 },
})) {
  test(`every electricity experiment measures, concludes and draws on a ${stage}`, async ({ page }) => {
    await page.setViewportSize(viewport);
    await page.goto('/index.html?skip=1');
    await page.evaluate(() => {
      const host = document.createElement('div');
      host.style.cssText = 'position:fixed;inset:0;z-index:999';
      document.body.append(host);
      window.YC_PSLAB!.mount(host);
    });
    const listed = await page.evaluate(() =>
      window.YC_PSLAB!.list().filter(({ group }) => group === '电学基础'),
    );
    expect(listed.map(({ id }) => id)).toEqual(Object.keys(SWEPT));

    for (const { id, name } of listed) {
      await page.getByRole('button', { name }).click();
      const before = await page.locator('#plCanvas').screenshot();
      const result = await page.evaluate(
        key => {
          const bench = window.YC_PSLAB!;
          const { min, max } = bench.spec(bench.current()!.id)!.params!.find(param => param.key === key) as {
            min: number;
            max: number;
          };
          for (let i = 1; i <= 6; i++) {
            bench.setParam(key, min + ((max - min) * i) / 6);
            bench.measure();
          }
          bench.run(1);
          return { conclusion: bench.conclude(), points: bench.graph().points.length };
        },
        SWEPT[id as keyof typeof SWEPT],
      );
      expect(result.points).toBe(6);
      expect(result.conclusion!.value).toBeGreaterThan(0);
      expect((await page.locator('#plCanvas').screenshot()).equals(before)).toBe(false);
    }
    const faults = await page.evaluate(() => ({
      drawing: window.YC_PSLAB!.drawErrorCount(),
      params: window.YC_PSLAB!.audit().flatMap(({ warnings }) => warnings),
    }));
    expect(faults).toEqual({ drawing: { total: 0, byId: {}, allZero: true }, params: [] });
  });
}
