import type { Page } from '@playwright/test';
import { nextDrawing } from './support/cloud-frame';
import { openSmallCloud, SMALL_BASE } from './support/small-base';
import { expect, test } from './support/test';

// pages under test get their knowledge base from the test, not from the offline cache
test.use({ serviceWorkers: 'block' });

const place = (page: Page, id: string) => page.evaluate(point => window.__yc3D!.screenOf(point)!, id);
const record = (page: Page, id: string) => page.evaluate(point => window.__yc3D!.recOf(point)!, id);
const card = (page: Page) => page.locator('#detailPanel');
const panel = (page: Page) => page.locator('#glError');
const GOLD = '#ffe27a';

/** Four linked points and a fifth one apart, so that nothing covers anything. */
const CHAIN = {
  ...SMALL_BASE,
  points: ['cal-derivative', 'ana-ellipse', 'ana-parabola', 'cal-rules', 'set-1'].map((id, i, ids) => ({
    ...SMALL_BASE.points.find(point => point.id === id)!,
    links: i < 3 ? [ids[i + 1]] : [],
  })),
};
const openChain = async (page: Page, query?: string) => {
  await openSmallCloud(page, query, CHAIN);
  await page.waitForTimeout(1200); // the last framing flight has begun
  await expect
    .poll(async () => {
      const { x } = await place(page, 'set-1');
      await page.waitForTimeout(150);
      return Math.abs((await place(page, 'set-1')).x - x);
    })
    .toBeLessThan(0.1);
};

/** A place of the canvas without a point. */
const EMPTY = { x: 700, y: 870 };

test.describe('with the mouse', () => {
  test('a click selects, colours follow the links, a click beside it lets go', async ({ page }) => {
    await openChain(page);
    const { x, y } = await place(page, 'cal-derivative');
    await page.mouse.click(x, y);
    await expect(card(page)).toHaveClass(/open/);
    await expect(page.locator('#dName')).toHaveText('导数');
    const opacities: Record<string, number> = {
      'cal-derivative': 1,
      'ana-ellipse': 0.95,
      'ana-parabola': 0.42,
      'cal-rules': 0.2,
      'set-1': 0.05,
    };
    for (const [id, opacity] of Object.entries(opacities)) {
      expect((await record(page, id)).outerOpacity, id).toBe(opacity);
    }
    expect((await record(page, 'cal-derivative')).outerColor).toBe(GOLD);
    expect((await record(page, 'set-1')).labelOn).toBe(false);

    // the selected point slides to the cloud's axis, in the middle of what the card leaves of the window
    const middle = (await card(page).evaluate((panel: HTMLElement) => panel.offsetLeft)) / 2;
    await expect.poll(async () => Math.abs((await place(page, 'cal-derivative')).x - middle)).toBeLessThan(3);
    await page.locator('#detailClose').click();
    await expect(card(page)).not.toHaveClass(/open/);
    expect((await record(page, 'set-1')).outerOpacity).toBe(0.75);
    await page.evaluate(() => window.__yc3D!.select('set-1'));
    await page.mouse.click(EMPTY.x, EMPTY.y);
    await expect(card(page)).not.toHaveClass(/open/);
  });

  test('a drag turns the cloud and selects nothing', async ({ page }) => {
    await openChain(page);
    const before = await place(page, 'cal-derivative');
    await page.mouse.move(before.x, before.y);
    await page.mouse.down();
    await page.mouse.move(before.x + 80, before.y, { steps: 4 });
    await page.mouse.up();
    await expect(card(page)).not.toHaveClass(/open/);
    await expect
      .poll(async () => Math.abs((await place(page, 'cal-derivative')).x - before.x))
      .toBeGreaterThan(5);
  });

  test('a double click flies to the point; the reset button brings the first view back', async ({ page }) => {
    await openChain(page);
    const { x, y } = await place(page, 'cal-rules');
    await page.mouse.dblclick(x, y, { delay: 120 }); // meanwhile the point has left for the middle
    const canvas = (await page.locator('#scene').boundingBox())!;
    const fromMiddle = async () =>
      Math.abs((await place(page, 'cal-rules')).y - (canvas.y + canvas.height / 2));
    await expect.poll(fromMiddle, { timeout: 15000 }).toBeLessThan(1);
    await page.waitForTimeout(500);
    const near = await place(page, 'set-1');
    await page.locator('#resetViewBtn').click();
    const far = await place(page, 'set-1');
    const middle = await place(page, 'cal-rules');
    expect(Math.abs(far.x - middle.x)).toBeLessThan(0.5 * Math.abs(near.x - middle.x));
  });

  test('who takes hold of the cloud stops a flight', async ({ page }) => {
    await openChain(page);
    const width = async () =>
      Math.abs((await place(page, 'set-1')).x - (await place(page, 'cal-derivative')).x);
    const whole = await width();
    await page.evaluate(() => window.__yc3D!.select('cal-derivative'));
    await page.locator('.d-link').first().click();
    await page.waitForTimeout(2500); // the camera is near
    await page.locator('#detailClose').click();
    await page.mouse.move(400, 600);
    await page.mouse.down();
    await page.waitForTimeout(2500); // the points are home, and the camera would be
    expect(await width()).toBeGreaterThan(1.1 * whole);
    await page.mouse.up();
  });

  test('hovering names and lights a point, unless the pointer has left before', async ({ page }) => {
    await openChain(page);
    await page.mouse.click(EMPTY.x, EMPTY.y); // the cloud comes to rest, and the point stays lit
    const { x, y } = await place(page, 'set-1');
    await page.mouse.move(x, y);
    await expect.poll(async () => (await record(page, 'set-1')).outerColor).toBe('#cfeaff');
    await page.waitForTimeout(1500);
    expect((await record(page, 'set-1')).outerColor).toBe('#cfeaff');
    await expect(page.locator('#scene')).toHaveCSS('cursor', 'pointer');
    await page.mouse.move(600, 20);
    await expect.poll(async () => (await record(page, 'set-1')).outerColor).toBe('#4db6ac');

    // back to the point and away again within the 40 ms that a hover takes
    await page.evaluate(
      at => {
        const canvas = document.querySelector('#scene')!;
        const { x: clientX, y: clientY } = at;
        canvas.dispatchEvent(new PointerEvent('pointermove', { pointerType: 'mouse', clientX, clientY }));
        canvas.dispatchEvent(new MouseEvent('mouseleave'));
      },
      await place(page, 'set-1'),
    );
    await page.waitForTimeout(300);
    expect((await record(page, 'set-1')).outerColor).toBe('#4db6ac');
  });
});

test.describe('with fingers', () => {
  test.use({ viewport: { width: 390, height: 844 }, hasTouch: true, isMobile: true });

  test('a tap selects; two fingers never do', async ({ page }) => {
    await openChain(page);
    const someId = () => page.evaluate(() => window.__yc3D!.anyVisibleId());
    await expect.poll(someId).not.toBeNull();
    const id = (await someId())!;
    const { x, y } = await place(page, id);
    const touch = await page.context().newCDPSession(page);
    const send = (type: 'touchStart' | 'touchEnd', touchPoints: { x: number; y: number; id: number }[]) =>
      touch.send('Input.dispatchTouchEvent', { type, touchPoints });
    await send('touchStart', [{ x, y, id: 1 }]);
    await send('touchStart', [
      { x, y, id: 1 },
      { x: x < 195 ? x + 60 : x - 60, y, id: 2 },
    ]);
    await send('touchEnd', [{ x, y, id: 1 }]);
    await send('touchEnd', []);
    await page.waitForTimeout(200);
    await expect(card(page)).not.toHaveClass(/open/);

    const now = await place(page, id);
    await page.touchscreen.tap(now.x, now.y);
    await expect(card(page)).toHaveClass(/open/);
  });
});

test('the address can name a point; links to missing points are reported, not drawn', async ({ page }) => {
  const messages: string[] = [];
  page.on('console', message => messages.push(message.text()));
  const [first, ...others] = CHAIN.points;
  const base = { ...CHAIN, points: [{ ...first, links: [...first.links, 'gone'] }, ...others] };
  await openSmallCloud(page, 'skip=1&focus=ana-ellipse', base);
  await expect(page.locator('#dName')).toHaveText('椭圆');
  await expect(page.locator('#statBar')).toHaveText('节点 5 · 关联 3');
  expect(messages.join('\n')).toMatch(/存在无效关联的节点:.*导数/);
  expect(messages).toContain('[知识库] 高中数学 5 个知识点 / 3 条关联,3 个板块');
});

test.describe('a large cloud', () => {
  test.use({ viewport: { width: 800, height: 500 } }); // drawn without a graphics card here

  test('names only what is asked for', async ({ page }) => {
    await page.goto('/index.html?skip=1&subject=eng');
    const named = () =>
      page.evaluate(() => Object.values(window.__yc3D!.allRecs()).filter(point => point.lv).length);
    expect(await named()).toBe(0);
    await page.locator('#searchInput').fill('take');
    await page.keyboard.press('Enter');
    await expect.poll(named).toBeGreaterThan(5);
    for (const letter of 'aeiou') {
      await page.locator('#searchInput').fill(letter);
      await page.keyboard.press('Enter');
    }
    await expect.poll(named).toBeGreaterThanOrEqual(48);
    expect(await named()).toBeLessThanOrEqual(96);
    await page.evaluate(() => window.__yc3D!.select('eng-w-0722'));
    const unit = () => record(page, 'eng-u-bx3-2');
    await expect.poll(async () => (await unit()).labelVisible).toBe(true);
  });
});

test.describe('what can’t be shown is said', () => {
  const NO_DATA = '知识库数据加载失败:未找到任何科目数据(js/data* 缺失或存在语法错误)。';
  const serveBase = (page: Page, body: string) =>
    page.route('**/js/data*.js', route => route.fulfill({ contentType: 'text/javascript', body }));

  test('no knowledge base, a broken one, another subject’s', async ({ page, expectFault }) => {
    expectFault(/\[知识库\] 知识库数据加载失败/);
    expectFault(/\[知识库\] 「chem」科目/);
    expectFault(/SyntaxError|Unexpected/);
    await serveBase(page, 'window.MATH_DB = {"boards": [');
    await page.goto('/index.html');
    await expect(panel(page)).toHaveText(NO_DATA);
    await expect(page.locator('#intro')).toBeHidden();
    await expect(page.locator('#app')).toHaveCSS('opacity', '1');
    await serveBase(page, 'window.MATH_DB = {};');
    await page.reload();
    await expect(panel(page)).toHaveText(NO_DATA);
    await serveBase(page, `window.MATH_DB = ${JSON.stringify(SMALL_BASE)};`);
    await page.goto('/index.html?subject=chem');
    await expect(panel(page)).toHaveText(
      /^「chem」科目的知识库数据加载失败:实际载入的是「高中数学」的数据。/,
    );
  });

  test('a browser without WebGL, or with refused storage', async ({ page, expectFault }) => {
    expectFault(/WebGL/);
    await page.addInitScript(() => {
      Object.defineProperty(window, 'localStorage', {
        get: () => {
          throw new Error('refused');
        },
      });
      Object.defineProperty(window, 'sessionStorage', {
        get: () => {
          throw new Error('refused');
        },
      });
    });
    await openChain(page);
    await expect(page.locator('#statBar')).toHaveText('节点 5 · 关联 3');
    await page.addInitScript(() => {
      HTMLCanvasElement.prototype.getContext = () => null;
    });
    await page.reload();
    await expect(panel(page)).toHaveText(/^3D 渲染初始化失败:当前环境不支持 WebGL/);
  });

  test('a network that loses the 3D library', async ({ page, expectFault }) => {
    expectFault(/Failed to load resource/);
    expectFault(/启动失败/);
    expectFault(/is not a constructor/);
    await page.route('**/lib/three.js', route => route.abort());
    await page.goto('/index.html');
    await expect(panel(page)).toHaveText(/^启动失败:3D 组件没有载入/);
    await expect(page.locator('#intro')).toBeHidden();
  });

  /** Takes the graphics memory away, and gives it back once the page has said so. */
  const loseContext = async (page: Page) => {
    const context = await page.evaluateHandle(() => {
      const gl = document.querySelector<HTMLCanvasElement>('#scene')!.getContext('webgl2')!;
      return gl.getExtension('WEBGL_lose_context')!;
    });
    await context.evaluate(lost => lost.loseContext());
    await expect(panel(page)).toHaveText(/^显示上下文被系统回收/);
    await context.evaluate(lost => lost.restoreContext());
  };

  test('a lost context comes back by itself, twice at most', async ({ page, expectFault }) => {
    expectFault(/显示上下文被系统回收/);
    expectFault(/3D 显示被系统反复回收/);
    await openChain(page);
    const reloaded = page.waitForEvent('load');
    await loseContext(page);
    await reloaded;
    await expect(panel(page)).toBeHidden();
    expect(await page.evaluate(() => sessionStorage.getItem('yc_gl_restore'))).toBeNull();

    await page.evaluate(() => sessionStorage.setItem('yc_gl_restore', '2'));
    await loseContext(page);
    await expect(panel(page)).toHaveText(/^3D 显示被系统反复回收,已停止自动恢复。/);
  });

  test('behind the tutor a lost context comes back without a reload', async ({ page, expectFault }) => {
    expectFault(/显示上下文被系统回收/);
    await openChain(page);
    await page.evaluate(() => window.__xiwangTest!.open());
    await page.locator('#xwAsk').fill('半句话');
    for (let loss = 0; loss < 2; loss++) {
      await loseContext(page);
      await expect(panel(page)).toHaveAttribute('hidden');
    }
    await expect(page.locator('#xwAsk')).toHaveValue('半句话');
    await page.locator('#xwClose').click();
    expect(await nextDrawing(page)).toBe(0);
  });

  test('frames that keep failing end in words, and a click starts anew', async ({ page, expectFault }) => {
    expectFault(/\[知识云\] 渲染循环异常:broken/);
    expectFault(/3D 渲染反复出错/);
    await openChain(page);
    await page.evaluate(() => {
      const gl = document.querySelector<HTMLCanvasElement>('#scene')!.getContext('webgl2')!;
      gl.drawArrays = () => {
        throw new Error('broken');
      };
    });
    await expect(panel(page)).toHaveText('3D 渲染反复出错,画面已停止刷新。\nbroken\n点此重试。', {
      timeout: 20000,
    });
    const reloaded = page.waitForEvent('load');
    await panel(page).click();
    await reloaded;
    await expect(panel(page)).toBeHidden();
  });
});
