/** What the cloud's picture shows while a card is open, and afterwards. */
import type { Page } from '@playwright/test';
import { pressTwice } from './support/hands';
import { seedRandom } from './support/small-base';
import { expect, test } from './support/test';

// without motion every picture is final
test.use({ serviceWorkers: 'block', contextOptions: { reducedMotion: 'reduce' } });

const PHONE = { viewport: { width: 390, height: 844 }, hasTouch: true, isMobile: true };

async function openMathematics(page: Page): Promise<void> {
  await seedRandom(page);
  // unset formulas do here, and spare each card a second
  await page.route('**/lib/typesetter.js', route =>
    route.fulfill({ contentType: 'text/javascript', body: '' }),
  );
  await page.goto('/index.html?skip=1&subject=math');
  await page.waitForTimeout(1300); // the last framing is done
}

/** Waits for the picture that follows the latest change. */
const nextPicture = (page: Page) =>
  page.evaluate(
    () => new Promise(resolve => requestAnimationFrame(() => requestAnimationFrame(() => resolve(0)))),
  );

interface Place {
  id: string;
  name: string;
  importance: number;
  neighbours: string[];
  x: number;
  y: number;
  /** on the canvas, beside or above an open card */
  isSeen: boolean;
}

async function places(page: Page): Promise<Place[]> {
  await nextPicture(page);
  return page.evaluate(() => {
    const { points } = window.MATH_DB!;
    const canvas = document.querySelector('#scene')!.getBoundingClientRect();
    const card = document.querySelector<HTMLElement>('#detailPanel.open');
    const isSheet = card && card.offsetWidth === window.innerWidth;
    const right = card && !isSheet ? card.offsetLeft : canvas.right;
    const bottom = isSheet ? card.offsetTop : canvas.bottom;
    return points.map(({ id, name, importance, links }) => {
      const { x, y } = window.__yc3D!.screenOf(id)!;
      const isSeen = x > canvas.left && x < right && y > canvas.top && y < bottom;
      const linking = points.filter(other => other.links.includes(id)).map(other => other.id);
      return { id, name, importance, neighbours: [...links, ...linking], x, y, isSeen };
    });
  });
}

const close = (page: Page) => page.locator('#detailClose').click();

test.describe('on a phone', () => {
  test.use(PHONE);

  test('a chosen point of any importance stands above its card, among its neighbours', async ({ page }) => {
    await openMathematics(page);
    const all = await places(page);
    for (const importance of [1, 2, 3, 4, 5]) {
      const linked = all.filter(point => point.importance === importance);
      const { id } = linked.sort((a, b) => b.neighbours.length - a.neighbours.length)[0];
      await page.evaluate(chosen => window.__yc3D!.select(chosen), id);
      const now = new Map((await places(page)).map(point => [point.id, point]));
      const hidden = [id, ...now.get(id)!.neighbours].filter(other => !now.get(other)!.isSeen);
      expect(hidden, `importance ${importance}`).toEqual([]);
    }
  });
});

for (const [device, options] of [
  ['a phone', PHONE],
  ['a laptop', { viewport: { width: 1280, height: 720 } }],
] as const) {
  test.describe(`on ${device}`, () => {
    test.use(options);

    test('a double click flies to the point, all over the cloud; ✕ gives the cloud back', async ({
      page,
    }) => {
      await openMathematics(page);
      const before = (await places(page)).filter(({ isSeen }) => isSeen);
      const canvas = (await page.locator('#scene').boundingBox())!;
      const clear = before.filter(({ x }) => x > 20 && x < canvas.width - 20);
      for (let i = 0; i < 20; i++) {
        const target = clear[Math.floor((i * clear.length) / 20)];
        await pressTwice(page, target);
        await expect(page.locator('#detailPanel')).toHaveClass(/open/);
        const name = await page.locator('#dName').textContent();
        const card = await page.locator('#detailPanel').evaluate((panel: HTMLElement) => ({
          x: panel.offsetLeft || window.innerWidth,
          y: panel.offsetLeft ? window.innerHeight : panel.offsetTop,
        }));
        const fromMiddle = async () => {
          const { x, y } = (await places(page)).find(point => point.name === name)!;
          return Math.hypot(x - card.x / 2, y - (canvas.y + card.y) / 2);
        };
        await expect.poll(fromMiddle, name!).toBeLessThan(2);
        if (i % 5 === 0) {
          await page.locator('.d-link').first().click();
          await nextPicture(page);
        }
        await close(page);
        const after = (await places(page)).filter(({ isSeen }) => isSeen);
        expect(after.length).toBe(before.length);
      }
    });
  });
}

test('with less motion asked for, a related point is in its place in the next picture', async ({ page }) => {
  await openMathematics(page);
  await page.evaluate(() => window.__yc3D!.select('calc-rule'));
  const related = page.locator('.d-link').first();
  const name = (await related.textContent())!.split(' · ')[0];
  await related.click();
  const { x } = (await places(page)).find(point => point.name === name)!;
  const free = await page.locator('#detailPanel').evaluate((card: HTMLElement) => card.offsetLeft);
  expect(x).toBeCloseTo(free / 2, 0);
});

test('a distance that the user has chosen stays', async ({ page }) => {
  await openMathematics(page);
  const width = async () => {
    const x = (await places(page)).map(place => place.x);
    return Math.max(...x) - Math.min(...x);
  };
  const whole = await width();
  await page.evaluate(() => window.__yc3D!.select('calc-rule'));
  await page.locator('.d-link').first().click();
  await page.mouse.move(300, 500);
  for (let i = 0; i < 12; i++) await page.mouse.wheel(0, 100);
  await close(page);
  expect(await width()).toBeGreaterThan(1.5 * whole);
});
