import type { Page } from '@playwright/test';

const WORDS = ['take', 'ing', '虚拟 语气', 'a', '/'];

/** The longest search over the largest knowledge base, ms: as the page does it, and with every text read anew. */
export async function searchFigure(page: Page): Promise<{ points: number; page: number; plain: number }> {
  await page.goto(new URL('/index.html?skip=1&subject=eng', page.url()).href);
  await page.locator('#searchInput').click();
  const times = { page: 0, plain: 0 };
  for (const word of WORDS) {
    await page.waitForTimeout(300); // the last list has been drawn
    const time = await page.evaluate(query => {
      const input = document.querySelector<HTMLInputElement>('#searchInput')!;
      input.value = query;
      const start = performance.now();
      input.dispatchEvent(new KeyboardEvent('keydown', { key: 'Enter' }));
      const between = performance.now();
      const words = query.split(/[\s/]+/);
      window.ENG_DB!.points.filter(point => {
        const text = [point.name, ...point.keywords, point.content].join(' ').toLowerCase();
        return words.every(part => text.includes(part));
      });
      return { page: between - start, plain: performance.now() - between };
    }, word);
    times.page = Math.max(times.page, time.page);
    times.plain = Math.max(times.plain, time.plain);
  }
  return { points: await page.evaluate(() => window.ENG_DB!.points.length), ...times };
}
