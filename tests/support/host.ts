import type { Page } from '@playwright/test';

/** Opens the main page with an empty element over it, in which a laboratory can be mounted. */
export async function openHost(page: Page): Promise<void> {
  await page.goto('/index.html?skip=1');
  await page.evaluate(() => {
    const host = document.createElement('div');
    host.id = 'host';
    host.style.cssText = 'position:fixed;inset:0;z-index:999';
    document.body.append(host);
  });
}
