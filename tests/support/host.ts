import type { Page } from '@playwright/test';
import { MODULES } from '../../scripts/modules';

/**
 * Opens a page with an empty element over it, in which a laboratory or the sandbox can be mounted. It is the tutor's
 * page with their scripts added: the main page would draw its cloud meanwhile, which is slow without a graphics card.
 */
export async function openHost(page: Page): Promise<void> {
  await page.goto('/xiwang.html');
  for (const { name, entry } of MODULES) {
    if (/src\/(lab|sandbox)\//.test(entry)) await page.addScriptTag({ url: `/js/${name}.js` });
  }
  await page.evaluate(() => {
    document.getElementById('xiwang')!.hidden = true;
    const host = document.createElement('div');
    host.id = 'host';
    host.style.cssText = 'position:fixed;inset:0;z-index:999';
    document.body.append(host);
  });
}
