/** The main page without a mouse. */
import type { Page } from '@playwright/test';
import { openSmallCloud } from './support/small-base';
import { expect, test } from './support/test';

// pages under test get their knowledge base from the test, not from the offline cache
test.use({ serviceWorkers: 'block' });

const name = (page: Page) => page.locator('#dName');

async function tabTo(page: Page, selector: string): Promise<void> {
  for (let stops = 0; stops < 40; stops++) {
    await page.keyboard.press('Tab');
    if (await page.evaluate(wanted => document.activeElement!.matches(wanted), selector)) return;
  }
  throw new Error(`the Tab key never reaches ${selector}`);
}

test('a point is found, its relations are followed, and an own one is added', async ({ page }) => {
  await openSmallCloud(page);
  await tabTo(page, '#searchInput');
  await page.keyboard.type('定义');
  await page.keyboard.press('Enter');
  const second = page.locator('#searchResults [data-id]').nth(1);
  await expect(second).toContainText('椭圆');
  for (const key of ['ArrowDown', 'ArrowDown', 'ArrowDown', 'ArrowUp']) await page.keyboard.press(key);
  await expect(second).toBeFocused();
  await page.keyboard.press('Enter');
  await expect(name(page)).toHaveText('椭圆');
  await expect(page.locator('#detailPanel')).toBeFocused();

  await tabTo(page, '.d-link');
  await page.keyboard.press('Enter');
  await expect(name(page)).toHaveText('导数');
  await tabTo(page, '#detailClose');
  await page.keyboard.press('Enter');
  await expect(page.locator('#detailPanel')).toBeHidden();
  await expect(page.locator('#searchInput')).toBeFocused();

  await page.keyboard.press('Shift+Tab');
  await page.keyboard.press('Shift+Tab');
  await expect(page.locator('#sideToggle')).toBeFocused();
  await page.keyboard.press('Space');
  await tabTo(page, '#newNodeSec > .sec-head');
  await page.keyboard.press('Enter');
  await tabTo(page, '#nnName');
  await page.keyboard.type('我的切线笔记');
  await tabTo(page, '#nnLinkInput');
  await page.keyboard.type('椭');
  await tabTo(page, '.link-cand');
  await page.keyboard.press('Enter');
  await expect(page.locator('#nnLinkInput')).toBeFocused();
  await tabTo(page, '#nnSubmit');
  await page.keyboard.press('Enter');
  await expect(name(page)).toHaveText('我的切线笔记');
  await expect(page.locator('#dLinks')).toHaveText('椭圆 · 解析几何');
});

test('Escape closes what lies on top, and only that', async ({ page }) => {
  await openSmallCloud(page);
  const drawer = page.locator('#leftPanel');
  const menu = page.locator('#subjectMenu');
  await tabTo(page, '#sideToggle');
  await page.keyboard.press('Enter');
  await expect(drawer).toBeFocused();
  await page.locator('#searchInput').fill('椭圆');
  await page.keyboard.press('Escape');
  await expect(page.locator('#searchInput')).toHaveValue('');
  await expect(drawer).toHaveClass(/open/);
  await page.locator('#subjectBtn').focus();
  await page.keyboard.press('Enter');
  await page.keyboard.press('Tab');
  await page.keyboard.press('Escape');
  await expect(menu).toBeHidden();
  await expect(page.locator('#subjectBtn')).toBeFocused();
  await expect(drawer).toHaveClass(/open/);
  await page.keyboard.press('Escape');
  await expect(drawer).toBeHidden();

  await page.keyboard.press('Enter');
  await tabTo(page, '#searchInput');
  await expect(menu).toBeHidden();
});

test('every control has a name, and says whether it is open', async ({ page }) => {
  await openSmallCloud(page);
  await page.locator('#sideToggle').click();
  await expect(page.locator('#leftPanel')).toMatchAriaSnapshot(`
    - button "板块筛选"
    - button "坐标解读"
    - button "定义新知识点"
  `);
  await page.getByRole('button', { name: '板块筛选' }).click();
  await expect(page.getByRole('button', { name: '板块筛选', expanded: true })).toBeVisible();
  const nameless = await page.evaluate(() =>
    [...document.querySelectorAll<HTMLElement>('#app button, #leftPanel button, #detailPanel button')]
      .filter(button => !/[\p{Script=Han}]/u.test(button.ariaLabel ?? button.textContent ?? ''))
      .map(button => button.id || button.className),
  );
  expect(nameless.filter(button => button !== 'swatch' && button !== 'swatch sel')).toEqual([]);
});
