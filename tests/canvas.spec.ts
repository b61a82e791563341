import type { Page } from '@playwright/test';
import type { DrawingCanvas } from '../src/canvas/contract';
import { randomScene, seeded } from './support/random-scene';
import { expect, test } from './support/test';

declare global {
  interface Window {
    canvas: DrawingCanvas;
    events: string[];
  }
}

/** A stage of 600 × 400 px in the page's corner; the default view has 42 px a unit and the origin at (300, 200). */
async function openStage(page: Page, size = 'width:600px;height:400px'): Promise<void> {
  await page.goto('/xiwang.html');
  await page.evaluate(style => {
    const stage = document.createElement('div');
    stage.id = 'stage';
    stage.style.cssText = `position:fixed;left:0;top:0;z-index:1000;background:#0b1220;overflow:hidden;${style}`;
    stage.innerHTML =
      '<canvas style="width:100%;height:100%"></canvas><div style="width:100%;height:100%"></div>';
    document.body.append(stage);
    const [canvas, labels] = stage.children as unknown as [HTMLCanvasElement, HTMLElement];
    window.canvas = window.XW!(canvas, labels) as DrawingCanvas;
    window.events = [];
    window.canvas.onViewChange = kind => window.events.push(kind);
    window.canvas.onPick = (entry, { x, y }) => window.events.push(`${entry.id} ${x} ${y}`);
  }, size);
  // the first report of the canvas's size places the view
  await expect.poll(() => page.evaluate(() => window.canvas.getView().cx)).toBe(0);
}

/** Whether anything brighter than an axis is drawn within 3 px of a point of the default view. */
const isDrawnAt = (page: Page, x: number, y: number): Promise<boolean> =>
  page.evaluate(
    ([left, top]) => {
      const pen = document.querySelector<HTMLCanvasElement>('#stage canvas')!.getContext('2d')!;
      const { data } = pen.getImageData(left - 3, top - 3, 7, 7);
      for (let i = 0; i < data.length; i += 4) if (data[i + 3] > 215) return true;
      return false;
    },
    [Math.round(300 + 42 * x), Math.round(200 - 42 * y)],
  );

const place = (page: Page, id: string) =>
  page.evaluate(name => {
    const shape = window.canvas.__xw.objects.find(entry => entry.id === name)!._shape as {
      x: number;
      y: number;
    };
    return [shape.x, shape.y].map(value => Number(value.toFixed(2)));
  }, id);

const drag = async (page: Page, from: [number, number], to: [number, number]) => {
  await page.mouse.move(...from);
  await page.mouse.down();
  await page.mouse.move(from[0] + 6, from[1]);
  await page.mouse.move(...to, { steps: 3 });
  await page.mouse.up();
};

const POINT_ON_LINE = {
  camera: { scale: 42 },
  anim: { mode: 'loop', dur: 2 } as const,
  defs: [
    { id: 'l', op: 'line', a: [0, 1], b: [1, 1] },
    { id: 'p', op: 'onLine', line: 'l', t: '2u' },
  ],
  objects: [
    { id: 'P', type: 'dot', pt: 'p', drag: 'free' },
    { id: 'M', type: 'dot', pt: [-3, -2], label: 'M' },
    { id: 'Q', type: 'segment', a: 'P', b: 'M' },
  ],
};

test('a point keeps to its line under the pointer and returns when the scene plays', async ({ page }) => {
  await openStage(page);
  await page.evaluate(scene => window.canvas.update(scene as never), POINT_ON_LINE);
  await drag(page, [300, 158], [510, 300]);
  expect(await place(page, 'P')).toEqual([5, 1]);
  expect(await isDrawnAt(page, 1, -0.5)).toBe(true); // the segment has followed
  await page.evaluate(() => {
    window.canvas.play();
    window.canvas.pause();
  });
  expect(await place(page, 'P')).toEqual([0, 1]);

  await page.mouse.click(174, 284);
  expect(await page.evaluate(() => window.events)).toEqual(['M -3 -2']);
  await drag(page, [174, 284], [174, 200]); // M isn't free: the view moves
  expect(await place(page, 'M')).toEqual([-3, -2]);
  expect(await page.evaluate(() => window.canvas.getView().cy)).toBeCloseTo(-2, 6);
});

test('a point that rests stays where it was put, while the moving ones go on', async ({ page }) => {
  await openStage(page);
  await page.evaluate(() => {
    window.canvas.update({
      camera: { scale: 42 },
      anim: { mode: 'loop', dur: 1e6 },
      defs: [
        { id: 'a', op: 'fixed', x: 2, y: 1 },
        { id: 'm', op: 'fixed', x: '-4 + u', y: 1 },
      ],
      objects: [
        { id: 'A', type: 'dot', pt: 'a', drag: 'free' },
        { id: 'M', type: 'dot', pt: 'm', drag: 'free' },
      ],
    });
    window.canvas.play();
  });
  await drag(page, [384, 158], [426, 242]);
  await drag(page, [132, 158], [132, 242]);
  expect(await place(page, 'A')).toEqual([3, -1]);
  expect(await place(page, 'M')).toEqual([-4, 1]);
  expect(await page.evaluate(() => window.canvas.getState().playing)).toBe(true);

  // a drag that is broken off undoes itself alone
  await page.mouse.move(426, 242);
  await page.mouse.down();
  await page.mouse.move(440, 242);
  await page.mouse.move(468, 242);
  await page.evaluate(() => window.dispatchEvent(new Event('blur')));
  await page.mouse.up();
  expect(await place(page, 'A')).toEqual([3, -1]);
  await page.evaluate(() => window.canvas.reset());
  expect(await place(page, 'A')).toEqual([2, 1]);
});

test('a drag that loses its pointer puts the point back and lets the scene go on', async ({ page }) => {
  await openStage(page);
  await page.evaluate(scene => {
    // so slow that the point stays where it can be caught
    window.canvas.update({ ...scene, anim: { mode: 'loop', dur: 1e6 } } as never);
    window.canvas.play();
  }, POINT_ON_LINE);
  await page.mouse.move(300, 158);
  await page.mouse.down();
  await page.mouse.move(330, 158);
  await page.mouse.move(400, 158);
  const state = () =>
    page.evaluate(() => [window.canvas.isDragging(), window.canvas.getState().playing] as const);
  expect(await place(page, 'P')).toEqual([2.38, 1]);
  expect(await state()).toEqual([true, false]);
  await page.evaluate(() => window.dispatchEvent(new Event('blur')));
  await page.mouse.move(500, 158);
  expect(await place(page, 'P')).toEqual([0, 1]);
  expect(await state()).toEqual([false, true]);
  await page.mouse.up();
});

test('the wheel zooms about the pointer, a double click shows everything again', async ({ page }) => {
  await openStage(page);
  await page.mouse.move(510, 200); // the point (5, 0)
  await page.mouse.wheel(0, -1000);
  const factor = Math.exp(1.2);
  await expect.poll(() => page.evaluate(() => window.canvas.getView().scale)).toBeCloseTo(42 * factor, 6);
  const view = await page.evaluate(() => window.canvas.getView());
  expect(view.cx).toBeCloseTo(5 - 5 / factor, 6);
  await page.mouse.dblclick(200, 100);
  expect(await page.evaluate(() => window.canvas.getView())).toEqual({ scale: 42, cx: 0, cy: 0 });
  expect(await page.evaluate(() => window.events)).toEqual(['wheel', 'reset']);
});

test.describe('on a touch screen', () => {
  test.use({ hasTouch: true, viewport: { width: 390, height: 844 } });

  test('a finger moves a point or the picture, two fingers stretch it', async ({ page }) => {
    await openStage(page);
    await page.evaluate(scene => window.canvas.update(scene as never), POINT_ON_LINE);
    const input = await page.context().newCDPSession(page);
    type Finger = [number, number];
    const touch = async (...steps: Finger[][]) => {
      for (const [i, fingers] of steps.entries()) {
        const type = i === 0 ? 'touchStart' : 'touchMove';
        await input.send('Input.dispatchTouchEvent', {
          type,
          touchPoints: fingers.map(([x, y]) => ({ x, y })),
        });
      }
      await input.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
    };
    // it lands a little beside the point
    await touch([[312, 172]], [[290, 158]], [[258, 170]]);
    expect(await place(page, 'P')).toEqual([-1, 1]);
    await touch([[100, 100]], [[120, 100]], [[142, 100]]);
    expect(await page.evaluate(() => window.canvas.getView().cx)).toBeCloseTo(-1, 6);

    // two fingers hold the points under them
    await page.evaluate(() => window.canvas.setView({ scale: 42, cx: 0, cy: 0 }));
    await touch(
      [
        [90, 200],
        [174, 200],
      ],
      [
        [90, 200],
        [216, 200],
      ],
      [
        [90, 200],
        [258, 200],
      ],
    );
    const view = await page.evaluate(() => window.canvas.getView());
    expect(view.scale).toBeCloseTo(84, 6);
    expect(view.cx).toBeCloseTo(-5 + 210 / 84, 6);
  });
});

test('frames run while the scene plays, and not one while it rests', async ({ page }) => {
  await openStage(page);
  const framesIn = (milliseconds: number) =>
    page.evaluate(async wait => {
      const request = window.requestAnimationFrame;
      let frames = 0;
      window.requestAnimationFrame = callback => {
        frames++;
        return request(callback);
      };
      await new Promise(resolve => setTimeout(resolve, wait));
      window.requestAnimationFrame = request;
      return frames;
    }, milliseconds);

  await page.evaluate(scene => {
    window.canvas.update(scene as never);
    window.canvas.ueSet(['x^2+y^2=4', 'y=sin(x)']);
    window.canvas.play();
  }, POINT_ON_LINE);
  await expect.poll(() => framesIn(400)).toBeGreaterThan(1);
  await expect.poll(() => page.evaluate(() => window.canvas.getState().u)).toBeGreaterThan(0.02);
  await page.evaluate(() => window.canvas.pause());
  await expect.poll(() => framesIn(400)).toBe(0);

  await page.evaluate(() => {
    window.canvas.update({ anim: { mode: 'once', dur: 0.1 }, objects: [] });
    window.canvas.play();
  });
  await expect
    .poll(() => page.evaluate(() => window.canvas.getState()))
    .toMatchObject({ playing: false, u: 1 });
  await expect.poll(() => framesIn(300)).toBe(0);

  const halfway = await page.evaluate(() => {
    const frames: FrameRequestCallback[] = [];
    window.requestAnimationFrame = callback => frames.push(callback);
    return (['pingpong', 'loop', 'once'] as const).map(mode => {
      window.canvas.update({ anim: { mode, dur: 1 }, objects: [] });
      window.canvas.play();
      for (let now = 0; now <= 500; now += 50) frames.shift()!(now);
      return Math.round(100 * window.canvas.getState().u);
    });
  });
  expect(halfway).toEqual([100, 50, 50]); // there and back within one `dur`
});

test('curves are where they belong, and nowhere else', async ({ page }) => {
  await openStage(page);
  // row; points on its curve; points that a false line would cross
  const cases = [
    ['tan(x) = y', '1,1.557 4,1.158 1.326,4', '1.571,0.5 1.571,-3 -1.571,3'],
    ['tan(x) = 2y', '1,0.779 1.445,4', '1.571,0.5 1.571,-3'],
    ['y^2 = 1/x', '1,1 0.0625,4 0.0625,-4', '0,0 -1,1'],
    ['y = tan(x)', '1,1.557 1.326,4', '1.571,0.5 -1.571,1'],
    ['x = tan(y)', '1.557,1 4,1.326', '0.5,1.571 -3,1.571'],
    ['1/x = y', '1,1 -2,-0.5 0.25,4', '0,2 0,-1'],
    ['y = 0.05/(x-1)', '1.02,2.5 0.98,-2.5', '0,1 2,1'],
    ['y = sqrt(4-x^2)', '-2,0.1 2,0.1 0,2', '0,-2'],
    ['floor(x) = y - 0.5', '0.5,0.5 1.5,1.5', '1,1 2,2'],
    ['y = 1000x', '0,1 0,-3', '1,1'],
    ['x^2 + y^2 = 4', '0,2 -2,0.3 1.4,-1.428', '1,1'],
    ['r = 2cos(3θ)', '2,0 -1,1.732', '-2,0.3'],
    ['r = 2sin(θ)', '0,2 1,1', '0,-2 1,-1'],
    ['r = 1/(1-1.5cos(θ))', '-0.4,0 -2,0', '3,0.5 5,1'],
  ];
  const drawnAmong = async (points: string): Promise<string> => {
    const drawn: string[] = [];
    for (const point of points.split(' ')) {
      const [x, y] = point.split(',').map(Number);
      if (await isDrawnAt(page, x, y)) drawn.push(point);
    }
    return drawn.join(' ');
  };
  for (const [row, on, off] of cases) {
    const [{ err }] = await page.evaluate(text => window.canvas.ueSet([text]), row);
    expect([err, await drawnAmong(on), await drawnAmong(off)], row).toEqual(['', on, '']);
  }
});

test('an implicit curve is traced again only when it changes', async ({ page }) => {
  await openStage(page);
  const traces = await page.evaluate(() => {
    const { Path2D } = window;
    let count = 0;
    window.Path2D = class extends Path2D {
      constructor() {
        super();
        count++;
      }
    };
    const { canvas } = window;
    const tracesOf = (change: () => void) => {
      const before = count;
      change();
      return count - before;
    };
    const counts = {
      first: tracesOf(() => canvas.ueSet(['a x^2 + y^2 = 4', 'y = b x'])),
      redrawn: tracesOf(() => canvas.redraw()),
      played: tracesOf(() => canvas.step(3)),
      otherParameter: tracesOf(() => canvas.ueSetParam('b', 2)),
      otherRow: tracesOf(() => canvas.ueSet(['a x^2 + y^2 = 4', 'y = b x + 1'])),
      parameter: tracesOf(() => canvas.ueSetParam('a', 2)),
      view: tracesOf(() => canvas.panByPx(10, 0)),
    };
    window.Path2D = Path2D;
    return counts;
  });
  expect(traces).toEqual({
    first: 1,
    redrawn: 0,
    played: 0,
    otherParameter: 0,
    otherRow: 0,
    parameter: 1,
    view: 1,
  });
});

test('TeX labels follow their points, and are typeset once the typesetter is there', async ({ page }) => {
  const library = '**/lib/typesetter.js';
  await page.route(library, route => route.fulfill({ contentType: 'text/javascript', body: '' }));
  await openStage(page);
  await page.evaluate(() =>
    window.canvas.update({
      camera: { scale: 42 },
      objects: [{ id: 'T', type: 'text', at: ['2u', 1], tex: '$\\frac{x^2}{4}$' }],
    }),
  );
  const label = page.locator('#stage span').first();
  await expect(label).toHaveText('$\\frac{x^2}{4}$');
  await page.unroute(library);
  await page.addScriptTag({ url: '/lib/typesetter.js?late' });
  await expect(label.locator('svg').first()).toBeVisible();
  const edge = async () => {
    const box = (await label.boundingBox())!;
    return [box.x + box.width / 2, box.y + box.height].map(Math.round);
  };
  expect(await edge()).toEqual([300, 158]);
  await page.evaluate(() => window.canvas.step(24));
  expect(await edge()).toEqual([342, 158]);
  expect(await page.evaluate(() => window.canvas.getState().labels)).toBe(1);
  await page.evaluate(() => window.canvas.update({ objects: [] }));
  await expect(label).toHaveCount(0);
});

test('TeX labels that stand close to each other don’t cover each other', async ({ page }) => {
  await openStage(page);
  await page.evaluate(() => {
    const text = (id: string, x: number) => ({ id, type: 'text', at: [x, 0], tex: '$P(AB)=\\frac{8}{50}$' });
    window.canvas.update({ camera: { scale: 20 }, objects: [text('S', 0), text('T', 1), text('U', 2)] });
  });
  const labels = page.locator('#stage div > span');
  await expect(labels).toHaveCount(3);
  const gaps = () =>
    labels.evaluateAll(spans => {
      const boxes = spans.map(span => span.getBoundingClientRect()).sort((a, b) => a.top - b.top);
      return boxes.slice(1).map(({ top }, i) => Math.round(top - boxes[i].bottom) >= 0);
    });
  await expect.poll(gaps).toEqual([true, true]);
});

test('a dot’s name keeps clear of a TeX label beside the dot', async ({ page }) => {
  await openStage(page);
  const dot = { id: 'A', type: 'dot', pt: [0, 0], label: 'A(2,2)' };
  const formula = { id: 'T', type: 'text', at: [0, 0], tex: '$x_0=2$', offset: { x: 10, y: -10 } };
  const placeIn = (objects: object[]) =>
    page.evaluate(list => {
      window.canvas.update({ objects: list });
      return window.canvas.__xw.objects[0]._words?.place;
    }, objects);
  expect(await placeIn([dot])).toBe(0);
  await expect.poll(() => placeIn([dot, formula])).toBeGreaterThan(0);
});

test('a scene keeps clear of what the page lays over the canvas, until the student moves the view', async ({
  page,
}) => {
  await openStage(page);
  const corner = () =>
    page.evaluate(() => {
      const { scale, cx, cy } = window.canvas.getView();
      return { x: 300 + (-4 - cx) * scale, y: 200 - (4 - cy) * scale };
    });
  await page.evaluate(() => {
    const ends: [number, number][] = [
      [-4, 4],
      [4, -4],
    ];
    window.canvas.update({ objects: ends.map((pt, i) => ({ id: `P${i}`, type: 'dot', pt })) });
    window.canvas.setCovered([{ x: 0, y: 0, width: 250, height: 150 }]);
  });
  const clear = await corner();
  expect(clear.x > 250 || clear.y > 150).toBe(true);
  await page.evaluate(() => {
    window.canvas.autoFitOnUpdate = false;
    window.canvas.setCovered([]);
  });
  expect(await corner()).toEqual(clear);
});

test('a TeX label stays in sight above what lies at the canvas’s lower edge', async ({ page }) => {
  await openStage(page);
  await page.evaluate(() =>
    window.canvas.update({
      camera: { scale: 20 },
      objects: [{ id: 'T', type: 'text', at: [0, 0], tex: '$v_0$' }],
    }),
  );
  const label = page.locator('#stage div > span');
  await expect(label.locator('svg').first()).toBeVisible();
  for (const y of [190, 300]) {
    await page.evaluate(
      top => window.canvas.setCovered([{ x: 0, y: top, width: 600, height: 400 - top }]),
      y,
    );
    const { y: top, height } = (await label.boundingBox())!;
    expect(top + height).toBeCloseTo(Math.min(y, 200), 0);
  }
});

test('a scene that is loaded while the canvas is hidden is fitted when it shows', async ({ page }) => {
  await page.goto('/xiwang.html');
  const result = await page.evaluate(async () => {
    const stage = document.createElement('div');
    stage.style.cssText = 'position:fixed;left:0;top:0;width:470px;height:300px;display:none';
    const element = document.createElement('canvas');
    element.style.cssText = 'width:100%;height:100%';
    stage.append(element);
    document.body.append(stage);
    const canvas = window.XW!(element) as DrawingCanvas;
    canvas.update({ objects: [{ id: 'A', type: 'dot', pt: [3, 0] }] });
    const hidden = canvas.__xw.objects[0]._ok;
    stage.style.display = '';
    await new Promise(resolve => setTimeout(resolve, 200));
    return {
      hidden,
      shown: canvas.__xw.objects[0]._ok,
      view: canvas.getView(),
      same: window.XW!(element) === canvas,
    };
  });
  expect(result).toEqual({ hidden: false, shown: true, view: { scale: 100, cx: 1.5, cy: 0 }, same: true });
});

test('without a drawing context the canvas is idle', async ({ page }) => {
  await page.goto('/xiwang.html');
  const idle = await page.evaluate(() => {
    const element = document.createElement('canvas');
    element.getContext('webgl');
    const canvas = window.XW!(element);
    canvas.play();
    return [canvas.update({ objects: [] }), canvas.getState(), typeof canvas.ueSet, window.XW!(null).__xw];
  });
  expect(idle).toEqual([
    { ok: false, n: 0 },
    { playing: false, u: 0, objects: 0, labels: 0 },
    'undefined',
    null,
  ]);
});

test('no scene and no row throws or keeps the student waiting', async ({ page }) => {
  await openStage(page);
  const random = seeded(20260701);
  let drawable = 0;
  let slowest = 0;
  for (let batch = 0; batch < 4; batch++) {
    const scenes = Array.from({ length: 100 }, () => randomScene(random));
    const result = await page.evaluate(async list => {
      const { canvas } = window;
      const found = { drawable: 0, slowest: 0, refused: 0 };
      for (const scene of list as { objects?: { fn?: string; r?: string }[] }[]) {
        const started = performance.now();
        if (!canvas.update(scene as never).ok) found.refused++;
        canvas.ueSet([
          `y=${scene.objects?.[0]?.fn}`,
          `r=${scene.objects?.[0]?.r}`,
          `${scene.objects?.[1]?.fn}=y`,
        ]);
        canvas.step(7);
        canvas.zoomAt(20, 310, 190);
        canvas.ueFit();
        found.slowest = Math.max(found.slowest, performance.now() - started);
        found.drawable += canvas.__xw.objects.filter(entry => entry._ok).length;
      }
      return found;
    }, scenes);
    expect(result.refused).toBe(0);
    drawable += result.drawable;
    slowest = Math.max(slowest, result.slowest);
  }
  expect(drawable).toBeGreaterThan(400);
  expect(slowest).toBeLessThan(2000);
  // and it still works
  await page.evaluate(() => {
    window.canvas.update({
      camera: { scale: 42 },
      objects: [{ id: 'A', type: 'arrow', a: [-1, 1], b: [1, 1], width: 3 }],
    });
    window.canvas.ueClear();
  });
  expect(await isDrawnAt(page, 0.5, 1)).toBe(true);
  expect(await isDrawnAt(page, 1.15, 1)).toBe(false); // its head ends at its tip
});
