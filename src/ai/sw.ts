/**
 * Offline cache: the network is asked first, the caches answer when it fails. Of the two caches, the one
 * filled by use is asked first, and an install clears from it what it has just fetched anew: the copy fetched
 * last always wins, so old and new modules don't mix.
 */
import { SUBJECTS } from '../kit/subjects';

const VERSION = 'yc-mobile-v1';
const SHELL_CACHE = `${VERSION}-shell`;
const RUNTIME_CACHE = `${VERSION}-runtime`;

const MAIN_PAGE = './index.html';

const SHELL = [
  './',
  MAIN_PAGE,
  './train.html',
  './xiwang.html',
  './manifest.webmanifest',
  './favicon.ico',
  './css/style.css',
  './js/ainet.js',
  './js/app.js',
  './js/mainbridge.js',
  './js/mobile.js',
  './js/train.js',
  './js/demo.js',
  './js/xwcanvas.js',
  './js/xwtemplates.js',
  './lib/three.js',
  './lib/orbit.js',
  './lib/typesetter.js',
  './icons/icon-192.png',
  './icons/icon-512.png',
];

/** Warmed up at install, so that every subject works offline, also one that was never opened. */
const DATA = SUBJECTS.map(({ file }) => `./js/${file}.js`);

/** The few things of a worker that this file uses. */
interface Worker {
  location: Location;
  clients: { claim(): Promise<void> };
  skipWaiting(): Promise<void>;
  addEventListener(type: 'install' | 'activate', listener: (event: LifecycleEvent) => void): void;
  addEventListener(type: 'fetch', listener: (event: FetchEvent) => void): void;
}
interface LifecycleEvent {
  waitUntil(work: Promise<unknown>): void;
}
interface FetchEvent extends LifecycleEvent {
  request: Request;
  respondWith(response: Promise<Response>): void;
}

const worker = globalThis as unknown as Worker;

/** One address for each file: queries don't choose a file, and the folder shows its main page. */
function fileAddress(address: string): string {
  const url = new URL(address, worker.location.href);
  const folder = new URL('./', worker.location.href).pathname;
  return (
    url.origin + (url.pathname === folder ? new URL(MAIN_PAGE, worker.location.href).pathname : url.pathname)
  );
}

async function storeFresh(cacheName: string, entries: readonly string[]): Promise<void> {
  const [cache, used] = await Promise.all([caches.open(cacheName), caches.open(RUNTIME_CACHE)]);
  const store = async (entry: string) => {
    const response = await fetch(new Request(entry, { cache: 'reload' }));
    if (!response.ok) {
      await response.body?.cancel(); // an unread answer would keep its connection busy
      return;
    }
    const address = fileAddress(entry);
    await used.delete(address);
    await cache.put(address, response);
  };
  await Promise.allSettled(entries.map(store)); // what can't be fetched now comes with its first use
}

async function removeOldVersions(): Promise<void> {
  const names = await caches.keys();
  const old = names.filter(name => name !== SHELL_CACHE && name !== RUNTIME_CACHE);
  await Promise.all(old.map(name => caches.delete(name)));
  await worker.clients.claim();
}

/** Whether a request is none of the cache's business. */
function isBypassed(request: Request): boolean {
  try {
    const url = new URL(request.url);
    return (
      request.method !== 'GET' || url.origin !== worker.location.origin || url.pathname.startsWith('/api/')
    );
  } catch {
    return true; // an address that can't be read is left to the browser
  }
}

async function keepCopy(request: Request, copy: Response): Promise<void> {
  const cache = await caches.open(RUNTIME_CACHE);
  await cache.put(fileAddress(request.url), copy);
}

async function stored(address: string): Promise<Response | undefined> {
  for (const name of [RUNTIME_CACHE, SHELL_CACHE]) {
    const hit = await (await caches.open(name)).match(fileAddress(address));
    if (hit) return hit;
  }
  return undefined;
}

const unavailable = (text: string): Response =>
  new Response(text, { status: 503, headers: { 'Content-Type': 'text/plain; charset=utf-8' } });

async function answerOffline(request: Request): Promise<Response> {
  const hit = await stored(request.url);
  if (hit) return hit;
  if (request.mode !== 'navigate') return unavailable('离线:该资源尚未被缓存。');
  return (await stored(MAIN_PAGE)) ?? unavailable('离线:该页面尚未被缓存。请先在联网状态下打开一次。');
}

async function answer(event: FetchEvent): Promise<Response> {
  const { request } = event;
  let response: Response;
  try {
    response = await fetch(request);
  } catch {
    return answerOffline(request);
  }
  if (response.status === 200 && response.type === 'basic') {
    // a full disk must not spoil the answer
    event.waitUntil(keepCopy(request, response.clone()).catch(() => undefined));
  }
  return response;
}

worker.addEventListener('install', event => {
  const stores = [storeFresh(SHELL_CACHE, SHELL), storeFresh(RUNTIME_CACHE, DATA)];
  event.waitUntil(Promise.all(stores).then(() => worker.skipWaiting()));
});
worker.addEventListener('activate', event => event.waitUntil(removeOldVersions()));
worker.addEventListener('fetch', event => {
  if (!isBypassed(event.request)) event.respondWith(answer(event));
});
