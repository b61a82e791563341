import type { Locator, Page } from '@playwright/test';
import { swipe } from './support/hands';
import { installHost } from './support/shells';
import { openSmallCloud, SMALL_BASE } from './support/small-base';
import { expect, test } from './support/test';

// pages under test get their knowledge base from the test, not from the offline cache
test.use({ serviceWorkers: 'block' });

const drawer = (page: Page) => page.locator('#leftPanel');
const strip = (page: Page) => page.locator('#drawerMask');

async function heightShare(card: Locator): Promise<number> {
  await card.page().waitForTimeout(400); // the slide and the change of height have ended
  const box = (await card.boundingBox())!;
  return Math.round((100 * box.height) / card.page().viewportSize()!.height);
}

test.describe('on a phone', () => {
  test.use({ viewport: { width: 390, height: 844 }, hasTouch: true, isMobile: true });

  test('the drawer closes by its strip and by a swipe', async ({ page }) => {
    await openSmallCloud(page);
    await page.locator('#sideToggle').tap();
    await expect(page.locator('#boardList')).toBeVisible(); // the one section that starts unfolded
    await expect(strip(page)).toBeVisible();
    await strip(page).tap();
    await expect(drawer(page)).toBeHidden();
    await expect(strip(page)).toBeHidden();

    await page.locator('#sideToggle').tap();
    await expect(drawer(page)).toBeInViewport();
    await swipe(page, { x: 100, y: 600 }, { x: 200, y: 700 });
    await expect(drawer(page)).toHaveClass(/open/);
    await page.getByRole('button', { name: '定义新知识点' }).tap();
    const name = page.locator('#nnName');
    await expect(name).toBeInViewport();
    await name.tap();
    const { x, y } = (await name.boundingBox())!;
    await swipe(page, { x: x + 100, y: y + 10 }, { x: x + 10, y: y + 10 }); // to another place in the text
    await expect(drawer(page)).toHaveClass(/open/);
    await swipe(page, { x: 100, y: 600 }, { x: 200, y: 620 });
    await expect(drawer(page)).toBeHidden();
  });

  test('the card is a sheet with three heights that closes by a long drag', async ({ page }) => {
    await openSmallCloud(page);
    await page.locator('#searchInput').fill('椭圆');
    await page.locator('#searchResults [data-id]').first().tap();
    const card = page.locator('#detailPanel');
    expect(await heightShare(card)).toBe(62);
    await expect(page.locator('#searchInput')).not.toBeFocused(); // a keyboard would cover the card
    const drag = async (dy: number) => {
      const box = (await page.locator('.detail-head').boundingBox())!;
      await swipe(page, { x: 120, y: box.y + 30 }, { x: 120, y: box.y + 30 + dy });
    };
    await drag(-200);
    expect(await heightShare(card)).toBe(70);
    await page.locator('#subjectBtn').tap();
    await page.locator('#subjectMenu').getByText('生物').tap({ trial: true }); // the menu lies over the card
    await page.locator('#subjectBtn').tap();
    await drag(60);
    expect(await heightShare(card)).toBe(62);
    await drag(60);
    expect(await heightShare(card)).toBe(55);
    for (const [type, clientY] of Object.entries({ pointerdown: 400, pointermove: 440, pointercancel: 440 }))
      await page.locator('.detail-head').dispatchEvent(type, { isPrimary: true, pointerId: 9, clientY });
    expect(await card.evaluate(sheet => sheet.style.transform)).toBe('');
    await drag(200);
    await expect(card).toBeHidden();
    await page.locator('#searchInput').fill('抛物线');
    await page.locator('#searchResults [data-id]').first().tap();
    expect(await heightShare(card)).toBe(62);
  });

  test('the back gesture closes what lies over the cloud, and only then leaves', async ({ page }) => {
    await openSmallCloud(page);
    const card = page.locator('#detailPanel');
    const openCard = () => page.evaluate(() => window.__yc3D!.select('ana-ellipse'));
    await openCard();
    await page.locator('#sideToggle').tap();
    await page.goBack();
    await expect(drawer(page)).toBeHidden();
    await expect(card).toHaveClass(/open/);
    await page.locator('#subjectBtn').tap();
    await page.goBack();
    await expect(page.locator('#subjectMenu')).toBeHidden();
    await expect(card).toHaveClass(/open/);
    await page.goBack();
    await expect(card).toBeHidden();

    await page.locator('#searchInput').fill('椭圆');
    await expect(page.locator('#searchResults')).toBeVisible();
    await page.goBack();
    await expect(page.locator('#searchResults')).toBeHidden();

    // closed by its own button, and another opened before the browser has taken the step back
    await openCard();
    await page.evaluate(() => {
      window.__yc3D!.deselect();
      setTimeout(() => window.__yc3D!.select('ana-parabola'));
    });
    await page.waitForTimeout(500);
    await expect(card).toHaveClass(/open/);
    await page.reload();
    await expect(card).toBeHidden();
    await page.waitForTimeout(500);
    await page.goBack();
    expect(page.url()).toBe('about:blank');
  });

  test('an own point is seen in the cloud right after it was added, with the message', async ({ page }) => {
    await openSmallCloud(page);
    await page.locator('#sideToggle').tap();
    await page.getByRole('button', { name: '定义新知识点' }).tap();
    await page.locator('#nnName').fill('我的笔记');
    await page.locator('#nnSubmit').tap();
    await expect(drawer(page)).toBeHidden();
    await expect(page.locator('#toast')).toHaveText('✓ 已加入知识云(点 ✕ 退出聚焦回到全网)');
    await expect(page.locator('#toast')).toBeInViewport();
    await expect(page.locator('#dName')).toHaveText('我的笔记');
    const card = (await page.locator('#detailPanel').boundingBox())!;
    const bar = (await page.locator('#topbar').boundingBox())!;
    const height = () =>
      page.evaluate(
        () => window.__yc3D!.screenOf(window.MATH_DB!.points.find(p => p.name === '我的笔记')!.id)!.y,
      );
    await expect.poll(height).toBeLessThan(card.y);
    expect(await height()).toBeGreaterThan(bar.height);
  });

  test('a formula without a place to break scrolls by itself, not the card', async ({ page }) => {
    const [first, ...others] = SMALL_BASE.points;
    const sum = Array.from({ length: 20 }, (_, i) => `a_{${i}}`).join('+');
    const wide = { ...first, content: `**定义**:设 $x=1$,则 $\\frac{${sum}}{2}$ 为所求。` };
    await openSmallCloud(page, 'skip=1', { ...SMALL_BASE, points: [wide, ...others] });
    await page.evaluate(() => window.__yc3D!.select('cal-rules'));
    const formulas = page.locator('#dContent mjx-container');
    await expect(formulas).toHaveCount(2);
    const overhang = (box: Locator) => box.evaluate(element => element.scrollWidth - element.clientWidth);
    await expect.poll(() => overhang(formulas.nth(1))).toBeGreaterThan(100);
    expect(await overhang(page.locator('.detail-scroll'))).toBe(0);
    await expect(formulas.nth(0)).not.toHaveCSS('display', 'inline-block');
  });

  test('every control is large enough for a finger', async ({ page }) => {
    await openSmallCloud(page);
    const small = await page.evaluate(() =>
      [...document.querySelectorAll<HTMLElement>('#topbar button, #topbar input')]
        .filter(element => element.offsetParent && element.offsetHeight < 44)
        .map(element => element.id),
    );
    expect(small).toEqual([]);
  });
});

test.describe('on a small phone held sideways', () => {
  test.use({ viewport: { width: 740, height: 360 }, hasTouch: true, isMobile: true });

  test('card and cloud stand side by side, and the card’s head is no handle', async ({ page }) => {
    await openSmallCloud(page);
    await page.evaluate(() => window.__yc3D!.select('ana-ellipse'));
    const card = page.locator('#detailPanel');
    await page.waitForTimeout(400);
    const { x, y, height } = (await card.boundingBox())!;
    const bar = (await page.locator('#topbar').boundingBox())!;
    expect(x).toBeGreaterThan(300);
    expect([y, y + height]).toEqual([bar.height, 360]);
    await swipe(page, { x: x + 100, y: y + 20 }, { x: x + 100, y: y + 250 });
    await page.waitForTimeout(400);
    expect(await card.boundingBox()).toEqual({ x, y, width: 740 - x, height });
  });
});

test('on a laptop the drawer stays while the cloud is turned, and closes by a click beside it', async ({
  page,
}) => {
  await openSmallCloud(page);
  await page.locator('#sideToggle').click();
  await page.mouse.move(900, 600);
  await page.mouse.down();
  await page.mouse.move(1000, 600, { steps: 3 });
  await page.mouse.up();
  await page.mouse.wheel(0, 200);
  await expect(drawer(page)).toHaveClass(/open/);
  await page.mouse.click(900, 880);
  await expect(drawer(page)).toBeHidden();
});

test('a wide screen keeps strip and drawer in step through a resize', async ({ page }) => {
  await openSmallCloud(page);
  await page.locator('#sideToggle').click();
  await expect(strip(page)).toBeVisible();
  await page.setViewportSize({ width: 1200, height: 700 });
  await page.waitForTimeout(300);
  await expect(strip(page)).toBeVisible();
  await strip(page).click();
  await expect(drawer(page)).toBeHidden();
});

test('the window’s buttons stay where a desktop host is present', async ({ page }) => {
  const shown = () =>
    page.locator('#winCtrl').evaluate((group: HTMLElement) => {
      group.hidden = false; // as the part that serves the buttons does
      return getComputedStyle(group).display !== 'none';
    });
  await openSmallCloud(page);
  expect(await shown()).toBe(false);
  await installHost(page);
  await page.reload();
  expect(await shown()).toBe(true);
  await page.setViewportSize({ width: 1000, height: 500 });
  expect(await shown()).toBe(true);
});
