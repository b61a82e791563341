import { appendFileSync, cpSync, mkdtempSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import type { Page } from '@playwright/test';
import { DIST, startCompanion } from './support/companion-server';
import { expect, test } from './support/test';

test.use({ viewport: { width: 480, height: 320 } }); // the cloud is drawn by the processor here

const serveCopy = async () => {
  const folder = mkdtempSync(join(tmpdir(), 'offline-'));
  cpSync(DIST, folder, { recursive: true });
  return { folder, server: await startCompanion({ folder }) };
};

const openAndKeep = async (page: Page, address: string) => {
  await page.goto(address);
  await page.waitForFunction(() => window.__ycSW === 'registered');
  await page.waitForFunction(() => navigator.serviceWorker.controller !== null);
};

test('once opened, the main page starts without the server', async ({ page, expectFault }) => {
  const { server } = await serveCopy();
  await openAndKeep(page, `${server.origin}/`);
  await server.stop();

  expectFault(/503/); // what was never fetched is answered as absent
  await page.goto(`${server.origin}/index.html?skip=1&again=1`);
  await expect(page.locator('#scene')).toBeVisible();
  expect(await page.evaluate(() => typeof window.YC_PSLAB)).toBe('object');

  // a page that doesn't exist shows the main page, another file says that it is missing
  await page.goto(`${server.origin}/never-opened.html`);
  await expect(page.locator('#scene')).toBeVisible();
  const missing = await page.evaluate(async () => {
    const response = await fetch('never-fetched.txt');
    return [response.status, await response.text()];
  });
  expect(missing).toEqual([503, '离线:该资源尚未被缓存。']);
});

test('offline, pages and scripts are of one version, whichever page was opened since', async ({ page }) => {
  const { folder, server } = await serveCopy();
  await openAndKeep(page, `${server.origin}/train.html`);
  /** which files of the tutor are new when the server can't be reached */
  const newOffline = () =>
    page.evaluate(async () => {
      const files = ['xiwang.html', 'js/demo.js'].map(async file => (await fetch(file)).text());
      return (await Promise.all(files)).map(text => text.includes('second version'));
    });

  // the new version is there, but this visit ends before the browser has noticed
  appendFileSync(join(folder, 'xiwang.html'), '<!-- second version -->');
  appendFileSync(join(folder, 'js', 'demo.js'), '// second version');
  await page.goto(`${server.origin}/?skip=1`);
  await server.stop();
  expect(await newOffline()).toEqual([false, false]);

  const restarted = await startCompanion({ folder, port: server.port });
  appendFileSync(join(folder, 'sw.js'), '// second version');
  await page.goto(`${server.origin}/train.html`);
  const renewed = () =>
    page.evaluate(async () => {
      const tutor = await (await caches.open('yc-mobile-v1-shell')).match('xiwang.html');
      return (await tutor!.text()).includes('second version');
    });
  await expect.poll(renewed, { timeout: 60000 }).toBe(true);
  await restarted.stop();
  expect(await newOffline()).toEqual([true, true]);
});
