/** How fast the knowledge cloud is, beside the same work done the plain way. All times in ms. */
import type { Page } from '@playwright/test';
import { compile } from '../content/compile';
import type { Board, SubjectCode } from '../kit/knowledge';
import type { ShownPoint } from './custom-points/record';
import { pushByTestingAllPairs } from './layout/all-pairs';
import { focusTargets, type Target } from './layout/focus-layout';
import { relax } from './layout/relaxation';
import { clothOf, scatter } from './layout/small-cloud';
import { HEAVY_LIMIT } from './layout/special-boards';
import { FAR, hopsFrom } from './network/hops';
import { type CloudPoint, createNetwork, type Network } from './network/network';

const timed = (work: () => void): number => {
  const start = performance.now();
  work();
  return performance.now() - start;
};

/** The points of four subjects, repeated until the cloud is as large as a small one can be. */
function largestSmallCloud(): Network {
  const boards: Board[] = [];
  const points: ShownPoint[] = [];
  const subjects: SubjectCode[] = ['math', 'physics', 'chem', 'bio'];
  for (let copy = 0; points.length < HEAVY_LIMIT; copy++) {
    const { base } = compile(subjects[copy % subjects.length]);
    const rename = (id: string) => `${copy}${id}`;
    boards.push(...base.boards.map(board => ({ ...board, id: rename(board.id) })));
    for (const point of base.points) {
      const place = { id: rename(point.id), board: rename(point.board) };
      points.push({ ...point, ...place, links: point.links.map(rename) });
    }
  }
  const network = createNetwork(points.slice(0, HEAVY_LIMIT));
  scatter(network.points, boards, Math.random);
  return network;
}

/** Relaxing the largest small cloud; the plain way tests all pairs of points. */
export async function relaxationFigure(): Promise<{ points: number; quick: number; plain: number }> {
  const { points, links } = largestSmallCloud();
  const best = { quick: Number.POSITIVE_INFINITY, plain: Number.POSITIVE_INFINITY };
  // in turns, so that a busy moment of the machine meets both ways
  for (let round = 0; round < 9; round++) {
    const quick = timed(() => relax(clothOf(points, links)));
    best.quick = Math.min(best.quick, quick);
    if (round % 3) continue;
    const plain = timed(() => relax(clothOf(points, links), undefined, pushByTestingAllPairs));
    best.plain = Math.min(best.plain, plain);
  }
  return { points: points.length, ...best };
}

declare global {
  interface Window {
    /** draws the cloud's next frame at once, while the display's frames are held back */
    nextFrame: () => void;
    /** when each script had run */
    scriptsDone: Record<string, number>;
  }
}

/** Opens the English cloud, the largest one, and takes its frames into the bench's own hands. */
async function openLargeCloud(page: Page): Promise<void> {
  await page.setViewportSize({ width: 480, height: 480 }); // so that drawing in software doesn't hold it up
  await page.goto(new URL('/index.html?skip=1&subject=eng', page.url()).href);
  await page.evaluate('window.__name = named => named'); // the compiler's own helper, used in what runs below
  await page.waitForTimeout(2000);
  await page.evaluate(
    () =>
      new Promise<void>(resolve => {
        window.requestAnimationFrame = draw => {
          window.nextFrame = () => draw(performance.now());
          resolve();
          return 0;
        };
      }),
  );
}

interface StillFrameFigure {
  points: number;
  /** the page's thread, for one frame */
  layers: number;
  /** two sprites a point, moved by script */
  sprites: number;
  /** draw calls for glows and links */
  drawCalls: number;
  uploads: number;
  /** allocated by the cloud's own code in a frame */
  bytes: number;
}

const FRAMES = 60;

/** A frame of the largest cloud in which nothing but the breathing moves. */
export async function stillFrameFigure(page: Page): Promise<StillFrameFigure> {
  await openLargeCloud(page);
  const counted = await page.evaluate(() => {
    const gl = document.querySelector<HTMLCanvasElement>('#scene')!.getContext('webgl2')!;
    const calls = { drawCalls: 0, uploads: 0 };
    const count = (names: string[], note: (...values: number[]) => void) => {
      for (const name of names) {
        const call = Reflect.get(gl, name) as (...values: number[]) => unknown;
        Reflect.set(gl, name, (...values: number[]) => {
          note(...values);
          return call.apply(gl, values);
        });
      }
    };
    const isCrowd = (shapes: number) => shapes > window.ENG_DB!.points.length / 2;
    count(['drawElements'], (_mode, corners) => {
      calls.drawCalls += Number(isCrowd(corners / 6));
    });
    count(['drawArrays'], (_mode, _first, ends) => {
      calls.drawCalls += Number(isCrowd(ends / 2));
    });
    count(['bufferData', 'bufferSubData', 'texImage2D', 'texSubImage2D'], () => {
      calls.uploads++;
    });
    window.nextFrame();
    for (const name of Object.keys(gl)) Reflect.deleteProperty(gl, name);
    return calls;
  });
  const frameTime = (frames: number) =>
    page.evaluate(count => {
      const start = performance.now();
      for (let frame = 0; frame < count; frame++) window.nextFrame();
      return (performance.now() - start) / count;
    }, frames);
  await frameTime(FRAMES);
  const layers = await frameTime(FRAMES);
  const bytes = (await allocatedByCloud(page, () => frameTime(FRAMES))) / FRAMES;
  const points = await page.evaluate(() => window.ENG_DB!.points.length);
  return { points, layers, sprites: await spriteFrameTime(page, points), ...counted, bytes };
}

interface Allocations {
  callFrame: { url: string };
  selfSize: number;
  children: Allocations[];
}

async function allocatedByCloud(page: Page, work: () => Promise<unknown>): Promise<number> {
  const session = await page.context().newCDPSession(page);
  await session.send('HeapProfiler.startSampling', {
    samplingInterval: 64,
    includeObjectsCollectedByMajorGC: true,
    includeObjectsCollectedByMinorGC: true,
  });
  await work();
  const { profile } = await session.send('HeapProfiler.stopSampling');
  await session.detach();
  const sum = ({ callFrame, selfSize, children }: Allocations): number =>
    (callFrame.url.endsWith('/app.js') ? selfSize : 0) + children.reduce((all, child) => all + sum(child), 0);
  return sum(profile.head);
}

/** The same number of points as sprites that a script moves in every frame. */
const spriteFrameTime = (page: Page, points: number): Promise<number> =>
  page.evaluate(count => {
    const THREE = Reflect.get(window, 'THREE') as typeof import('three');
    const renderer = new THREE.WebGLRenderer();
    renderer.setSize(480, 480);
    const camera = new THREE.PerspectiveCamera(55, 1, 0.1, 1200);
    camera.position.z = 100;
    const scene = new THREE.Scene();
    const sprites = Array.from({ length: 2 * count }, () => {
      const sprite = new THREE.Sprite(new THREE.SpriteMaterial({ transparent: true, depthWrite: false }));
      sprite.position.set(60 * Math.random() - 30, 0, 60 * Math.random() - 30);
      scene.add(sprite);
      return sprite;
    });
    const draw = () => {
      const now = performance.now() / 1000;
      sprites.forEach((sprite, i) => {
        sprite.position.y = 0.26 * Math.sin(0.8 * now + i);
        sprite.scale.setScalar(1.5 + 0.1 * Math.sin(2 * now + i));
      });
      renderer.render(scene, camera);
    };
    draw();
    const start = performance.now();
    for (let frame = 0; frame < 5; frame++) draw();
    return (performance.now() - start) / 5;
  }, points);

interface SelectionFigure {
  /** from the selection to the end of the first frame in which the cloud moves, card included */
  firstFrame: number;
  /** the part of it that finds the points' new places */
  places: number;
  /** the same places found without neighbour lists and cells */
  plainPlaces: number;
}

/** Selects the point of the largest cloud that has the most links. */
export async function selectionFigure(page: Page): Promise<SelectionFigure> {
  await openLargeCloud(page);
  const { points, links } = createNetwork(compile('eng').base.points);
  const busiest = points.reduce((most, point) =>
    point.neighbours.length > most.neighbours.length ? point : most,
  );
  const firstFrame = await page.evaluate(id => {
    const start = performance.now();
    window.__yc3D!.select(id);
    window.nextFrame();
    return performance.now() - start;
  }, busiest.entry.id);

  const best = { places: Number.POSITIVE_INFINITY, plainPlaces: Number.POSITIVE_INFINITY };
  for (let round = 0; round < 20; round++) {
    const places = timed(() => focusTargets(points, hopsFrom(busiest, points.length, MOST_HOPS), PASSES));
    const plainPlaces = timed(() => {
      const hops = hopsByScanningLinks(points, links, busiest);
      separateByTestingAll(focusTargets(points, hops, 0).filter((_, i) => hops[i] < MOST_HOPS));
    });
    best.places = Math.min(best.places, places);
    best.plainPlaces = Math.min(best.plainPlaces, plainPlaces);
  }
  return { firstFrame, ...best };
}

const MOST_HOPS = 4;
/** as many as a large cloud takes */
const PASSES = 4;
const LEAST_DISTANCE = 2.4;

function hopsByScanningLinks(points: readonly CloudPoint[], links: Network['links'], center: CloudPoint) {
  const hops = new Uint8Array(points.length).fill(FAR);
  hops[center.index] = 0;
  const queue = [center];
  for (const point of queue) {
    const next = hops[point.index] + 1;
    if (next > MOST_HOPS) continue;
    for (const { a, b } of links) {
      const other = a === point ? b : b === point ? a : undefined;
      if (other && hops[other.index] === FAR) {
        hops[other.index] = next;
        queue.push(other);
      }
    }
  }
  return hops;
}

function separateByTestingAll(places: Target[]): void {
  for (let pass = 0; pass < PASSES; pass++) {
    for (const a of places) {
      for (const b of places) {
        const distance = Math.hypot(a.x - b.x, a.z - b.z);
        if (distance >= LEAST_DISTANCE || distance === 0) continue;
        const part = (LEAST_DISTANCE - distance) / 4 / distance;
        a.x += part * (a.x - b.x);
        a.z += part * (a.z - b.z);
      }
    }
  }
}

/** From the moment that the mathematics base has loaded to the end of the cloud's first frame. */
export async function firstFrameFigure(page: Page): Promise<number> {
  await page.setViewportSize({ width: 1440, height: 900 });
  await page.addInitScript(() => {
    window.scriptsDone = {};
    document.addEventListener(
      'load',
      ({ target }) => {
        const { src } = target as HTMLScriptElement;
        if (src) window.scriptsDone[src.split('/').pop()!] = performance.now();
      },
      true,
    );
  });
  await page.goto(new URL('/index.html?skip=1&subject=math', page.url()).href);
  return page.evaluate(() => window.scriptsDone['app.js'] - window.scriptsDone['data.js']);
}
