/** The optics and heat experiments on the physics bench, on a laptop's and a phone's stage. */
import { expect, test } from './support/test';

test.use({ serviceWorkers: 'block' });

const SWEPT = { refraction: 'theta1', 'double-slit': 'L', 'oil-film': 'conc', isothermal: 'V' };

for (const [stage, viewport] of Object.entries({
  laptop: { width: 1440, height: 900 },
  phone: { width: 390, height: 844 },
})) {
  test(`optics and heat experiments measure, conclude and move on a ${stage}`, async ({ page }) => {
    await page.setViewportSize(viewport);
    await page.goto('/index.html?skip=1');
    await page.evaluate(() => {
      const host = document.createElement('div');
      host.style.cssText = 'position:fixed;inset:0;z-index:999';
      document.body.append(host);
      window.YC_PSLAB!.mount(host);
    });
    const listed = await page.evaluate(() =>
      window.YC_PSLAB!.list().filter(({ group }) => ['光学', '热学与分子'].includes(group)),
    );
    expect(listed.map(({ id }) => id)).toEqual(Object.keys(SWEPT));

    for (const { id, name } of listed) {
      await page.getByRole('button', { name }).click();
      const seen = await page.evaluate(
        key => {
          const bench = window.YC_PSLAB!;
          const canvas = document.querySelector<HTMLCanvasElement>('#plCanvas')!;
          const { min, max } = bench.spec(bench.current()!.id)!.params!.find(param => param.key === key) as {
            min: number;
            max: number;
          };
          const pictures = [canvas.toDataURL()];
          for (let i = 1; i <= 6; i++) {
            bench.setParam(key, min + ((max - min) * i) / 6);
            bench.measure();
          }
          pictures.push(canvas.toDataURL());
          bench.run(1.5);
          pictures.push(canvas.toDataURL());
          return { pictures, value: bench.conclude()!.value, points: bench.graph().points.length };
        },
        SWEPT[id as keyof typeof SWEPT],
      );
      expect(new Set(seen.pictures).size, `${id} follows its settings and the clock`).toBe(3);
      expect(seen.points).toBe(6);
      expect(seen.value).toBeGreaterThan(0);
    }
    const faults = await page.evaluate(() => ({
      drawing: window.YC_PSLAB!.drawErrorCount(),
      params: window.YC_PSLAB!.audit().flatMap(({ warnings }) => warnings),
    }));
    expect(faults).toEqual({ drawing: { total: 0, byId: {}, allZero: true }, params: [] });
  });
}
