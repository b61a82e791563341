/** Phones that end at iOS 15 lack `roundRect`, `toReversed` and its like, and look-behinds in regular expressions. */
import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { transform } from 'esbuild';
import { DIST } from './support/companion-server';
import { openHost } from './support/host';
import { openSmallCloud } from './support/small-base';
import { expect, test } from './support/test';

test.use({ serviceWorkers: 'block' });

test('no script of the pages holds a look-behind, which would stop all of it', async () => {
  const scripts = readdirSync(DIST, { recursive: true, encoding: 'utf8' }).filter(
    file => file.endsWith('.js') && file !== 'server.js',
  );
  const holding = [];
  for (const file of scripts) {
    const source = readFileSync(join(DIST, file), 'utf8');
    const { code } = await transform(source, { minifyWhitespace: true, legalComments: 'none' }); // no comments
    if (/\(\?<[=!]/.test(code)) holding.push(file);
  }
  expect(scripts).toContain(join('js', 'app.js'));
  expect(holding).toEqual([]);
});

test.describe('without what iOS 16 has brought', () => {
  test.beforeEach(({ page }) =>
    page.addInitScript(() => {
      Reflect.deleteProperty(CanvasRenderingContext2D.prototype, 'roundRect');
      Reflect.deleteProperty(Path2D.prototype, 'roundRect');
      for (const name of ['toReversed', 'toSorted', 'toSpliced', 'with'])
        Reflect.deleteProperty(Array.prototype, name);
    }),
  );

  test('the cloud shows its points', async ({ page }) => {
    await openSmallCloud(page);
    await expect.poll(() => page.evaluate(() => window.__yc3D?.screenOf('cal-derivative'))).toBeTruthy();
    await expect(page.locator('#glError')).toBeHidden();
  });

  test('the sandbox and every experiment of both benches are drawn', async ({ page }) => {
    await openHost(page);
    const faults = await page.evaluate(async () => {
      const host = document.getElementById('host')!;
      const found: string[] = [];
      for (const bench of [window.YC_PSLAB!, window.YC_CLAB!]) {
        bench.mount(host, {});
        for (const { id } of bench.list()) {
          bench.open(id);
          bench.run(1);
          if (bench.drawErrorCount(id)) found.push(id);
        }
        bench.close();
      }
      const sandbox = window.YC_PSANDBOX!;
      sandbox.mount(host, {});
      sandbox.addBody(['½', 'm', 'v', '²'], { x: 300, y: 250 }); // a known formula has a card
      for (let i = 0; i < 30; i++) sandbox.stepOnce();
      await new Promise(requestAnimationFrame);
      return found;
    });
    expect(faults).toEqual([]);
  });
});
