/**
 * Offline cache: the network is asked first, the caches answer when it fails. All files of the program are
 * fetched together and replaced together: offline, a page never meets the scripts of another version.
 */

export {}; // a module: its names are its own, not the pages'

/** Every file that the build has made for the pages, as a path below this one. */
declare const PROGRAM_FILES: readonly string[];

const VERSION = 'yc-mobile-v1';
/** the pages and what they need to start */
const SHELL_CACHE = `${VERSION}-shell`;
/** the program's other files, and what else the pages have fetched, such as exam material */
const RUNTIME_CACHE = `${VERSION}-runtime`;
/** the next version, until it is complete */
const NEXT_CACHE = `${VERSION}-next`;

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
].map(fileAddress);
const PROGRAM = new Set([...SHELL, ...PROGRAM_FILES.map(fileAddress)]);

interface LifecycleEvent {
  waitUntil(work: Promise<unknown>): void;
}
interface FetchEvent extends LifecycleEvent {
  request: Request;
  respondWith(response: Promise<Response>): void;
}

/** The few things of a worker that this file uses; the compiler knows only the pages' own `self`. */
declare const self: {
  location: Location;
  clients: { claim(): Promise<void> };
  skipWaiting(): Promise<void>;
  addEventListener(type: 'install' | 'activate', listener: (event: LifecycleEvent) => void): void;
  addEventListener(type: 'fetch', listener: (event: FetchEvent) => void): void;
};

/** One address for each file: queries don't choose a file. */
function fileAddress(address: string): string {
  const { origin, pathname } = new URL(address, self.location.href);
  return origin + pathname;
}

async function fetchProgram(): Promise<void> {
  await caches.delete(NEXT_CACHE); // left by an install that was interrupted
  const next = await caches.open(NEXT_CACHE);
  const store = async (file: string) => {
    const response = await fetch(new Request(file, { cache: 'reload' }));
    if (response.ok) return next.put(file, response);
    await response.body?.cancel(); // an unread answer would keep its connection busy
    // a host may hide a file for good, but one in trouble will have it later
    if (response.status >= 500) throw new Error(`${file}: ${response.status}`);
  };
  const outcomes = await Promise.allSettled([...PROGRAM].map(store));
  const failed = outcomes.find(outcome => outcome.status === 'rejected');
  // the first version takes what it can get; a later one comes whole, or the browser tries again at the next visit
  if (failed && (await caches.has(SHELL_CACHE))) throw failed.reason;
}

async function takeOver(): Promise<void> {
  const [next, shell, used] = await Promise.all(
    [NEXT_CACHE, SHELL_CACHE, RUNTIME_CACHE].map(name => caches.open(name)),
  );
  for (const file of PROGRAM) {
    const fetched = await next.match(file);
    if (!fetched) continue;
    const [place, other] = SHELL.includes(file) ? [shell, used] : [used, shell];
    await place.put(file, fetched);
    await other.delete(file);
  }
  const names = await caches.keys();
  const old = names.filter(name => name !== SHELL_CACHE && name !== RUNTIME_CACHE);
  await Promise.all(old.map(name => caches.delete(name)));
  await self.clients.claim();
}

/** Whether a request is none of the cache's business. */
function isBypassed(request: Request): boolean {
  try {
    const url = new URL(request.url);
    return (
      request.method !== 'GET' || url.origin !== self.location.origin || url.pathname.startsWith('/api/')
    );
  } catch {
    return true; // an address that can't be read is left to the browser
  }
}

/** What is being fetched for the next version doesn't count yet. */
async function stored(address: string): Promise<Response | undefined> {
  const [shell, used] = await Promise.all([SHELL_CACHE, RUNTIME_CACHE].map(name => caches.open(name)));
  return (await shell.match(fileAddress(address))) ?? used.match(fileAddress(address));
}

async function keepCopy({ url }: Request, copy: Response): Promise<void> {
  const file = fileAddress(url);
  if (PROGRAM.has(file) && (await stored(file))) {
    await copy.body?.cancel(); // perhaps of a newer version, which comes as a whole
    return;
  }
  await (await caches.open(RUNTIME_CACHE)).put(file, copy);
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

self.addEventListener('install', event => event.waitUntil(fetchProgram().then(() => self.skipWaiting())));
self.addEventListener('activate', event => event.waitUntil(takeOver()));
self.addEventListener('fetch', event => {
  if (!isBypassed(event.request)) event.respondWith(answer(event));
});
