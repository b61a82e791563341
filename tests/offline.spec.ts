import { appendFileSync, cpSync, mkdtempSync, readFileSync } from 'node:fs';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import type { Page } from '@playwright/test';
import { serveStatic } from '../src/server/static-files';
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
  const kept = await page.evaluate(async () => {
    const [shell, others] = await Promise.all(
      ['yc-mobile-v1-shell', 'yc-mobile-v1-runtime'].map(name => caches.open(name)),
    );
    return [(await shell.keys()).length, Boolean(await others.match('js/data_bio.js'))];
  });
  expect(kept).toEqual([20, true]);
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

test('a new version waits while a file of it fails to come, but not for one that the host hides', async ({
  page,
}) => {
  let status = 200;
  let version = 0;
  const server = createServer((request, response) => {
    const path = request.url!.replace(/\?.*/, '');
    if (path === '/sw.js') response.setHeader('Content-Type', 'text/javascript');
    if (path === '/js/demo.js' && status !== 200) response.writeHead(status).end();
    else if (path === '/sw.js') response.end(`${readFileSync(join(DIST, 'sw.js'))}// ${version}`);
    else void serveStatic(DIST, path, request, response);
  });
  await new Promise<void>(resolve => server.listen(0, '127.0.0.1', resolve));
  await openAndKeep(page, `http://127.0.0.1:${(server.address() as AddressInfo).port}/train.html`);
  /** what becomes of the worker that brings the next version */
  const renew = () =>
    page.evaluate(async () => {
      const registration = await (await navigator.serviceWorker.ready).update();
      const worker = registration.installing!;
      return new Promise(resolve => {
        worker.onstatechange = () => worker.state !== 'installed' && resolve(worker.state);
      });
    });
  for (const [answered, outcome] of [
    [503, 'redundant'],
    [404, 'activating'],
  ] as const) {
    status = answered;
    version++;
    expect(await renew(), `${answered}`).toBe(outcome);
  }
  server.close();
});
