import { cpSync, mkdtempSync, readFileSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { DIST, startCompanion } from './support/companion-server';
import { expect, test } from './support/test';

test('once opened, the main page starts without the server, with the newest copies', async ({
  page,
  expectFault,
}) => {
  const folder = mkdtempSync(join(tmpdir(), 'offline-'));
  cpSync(DIST, folder, { recursive: true });
  const server = await startCompanion({ folder });

  await page.goto(`${server.origin}/`);
  await page.waitForFunction(() => window.__ycSW === 'registered');
  await page.evaluate(() => navigator.serviceWorker.ready);
  await page.waitForFunction(() => navigator.serviceWorker.controller !== null);

  // an update of the folder: what is fetched now must win over what the install has stored
  const module = join(folder, 'js', 'ainet.js');
  writeFileSync(module, `${readFileSync(module, 'utf8')}\nwindow.updated = true;`);
  await page.goto(`${server.origin}/?skip=1`);
  await page.waitForFunction(async () => {
    const copies = await Promise.all(
      (await caches.keys()).map(async name => (await caches.open(name)).match('js/ainet.js')),
    );
    const texts = await Promise.all(copies.map(copy => copy?.text()));
    return texts.some(text => text?.includes('window.updated'));
  });
  await server.stop();

  expectFault(/503/); // what was never fetched is answered as absent
  await page.goto(`${server.origin}/index.html?skip=1&again=1`);
  expect(await page.evaluate(() => [typeof window.YCAi, 'updated' in window])).toEqual(['object', true]);
  await expect(page.locator('#scene')).toBeVisible();

  // a page that was never opened here shows the main page, another file says that it is missing
  await page.goto(`${server.origin}/never-opened.html`);
  await expect(page.locator('#scene')).toBeVisible();
  const missing = await page.evaluate(async () => {
    const response = await fetch('never-fetched.txt');
    return [response.status, await response.text()];
  });
  expect(missing).toEqual([503, '离线:该资源尚未被缓存。']);
});
