import type { Page } from '@playwright/test';
import { openSmallCloud } from './support/small-base';
import { expect, test } from './support/test';

// pages under test get their knowledge base from the test, not from the offline cache
test.use({ serviceWorkers: 'block' });

const rows = (page: Page) => page.locator('#searchResults [data-id]');
const card = (page: Page) => page.locator('#detailPanel');
const name = (page: Page) => page.locator('#dName');
const status = (page: Page) => page.locator('#statBar');

test.describe('search', () => {
  test('typing finds points, the important ones first; a pick opens its card', async ({ page }) => {
    await openSmallCloud(page);
    await expect(status(page)).toHaveText('节点 49 · 关联 2');
    await page.locator('#searchInput').pressSequentially('导数');
    await expect(rows(page).first()).toContainText('导数的运算函数与导数 · ★5 · 相关度3');
    await expect(rows(page)).toHaveCount(2);
    await expect(status(page)).toHaveText('节点 49 · 关联 2 · 命中 2');

    // a word still being typed must not close the card that the click opens
    await page.evaluate(() => {
      const input = document.querySelector<HTMLInputElement>('#searchInput')!;
      input.value += '的';
      input.dispatchEvent(new InputEvent('input', { bubbles: true }));
      document.querySelector<HTMLElement>('#searchResults [data-id]')!.click();
    });
    await page.waitForTimeout(400);
    await expect(card(page)).toHaveClass(/open/);
    await expect(name(page)).toHaveText('导数的运算');
    await expect(page.locator('#searchInput')).toHaveValue('');
    await expect(page.locator('#searchInput')).toBeFocused();
    await expect(page.locator('#searchResults')).toBeHidden();
    await expect(status(page)).toHaveText('节点 49 · 关联 2');
  });

  test('long lists are cut off; a word without a hit is named', async ({ page }) => {
    await openSmallCloud(page);
    await page.locator('#searchInput').fill('集合');
    await page.keyboard.press('Enter');
    await expect(rows(page)).toHaveCount(40);
    await expect(page.locator('#searchResults .r-count')).toHaveText('仅显示前 40 条,共 45 条');
    await page.locator('#searchInput').fill(' <b>Nichts ');
    await expect(page.locator('#searchResults')).toHaveText('未找到匹配「<b>Nichts」的知识点');
    await page.keyboard.press('Escape');
    await expect(page.locator('#searchResults')).toBeHidden();
    await expect(page.locator('#searchInput')).not.toBeFocused();
  });

  test('half-typed pinyin is never searched', async ({ page }) => {
    await openSmallCloud(page);
    await page.locator('#searchInput').click();
    const keyboard = await page.context().newCDPSession(page);
    await keyboard.send('Input.imeSetComposition', { text: 'tuo yuan', selectionStart: 8, selectionEnd: 8 });
    await page.waitForTimeout(400);
    await expect(page.locator('#searchResults')).toBeHidden();
    await keyboard.send('Input.insertText', { text: '椭圆' });
    await expect(rows(page)).toHaveCount(1);

    await keyboard.send('Input.imeSetComposition', { text: 'huan', selectionStart: 4, selectionEnd: 4 });
    await page.keyboard.press('Escape'); // leaves the pinyin, not the search
    await expect(rows(page)).toBeVisible();
  });

  test('a keyword of the card is looked up beside the open card', async ({ page }) => {
    await openSmallCloud(page);
    await page.locator('#searchInput').fill('瞬时变化率');
    await rows(page).first().click();
    await page.locator('.kw', { hasText: '切线' }).click();
    await expect(rows(page)).toHaveCount(1);
    await expect(card(page)).toHaveClass(/open/);
    await expect(page.locator('#searchInput')).toBeFocused();
    await page.locator('#searchClear').click();
    await expect(card(page)).not.toHaveClass(/open/);
  });
});

test('the card shows tags, set formulas and the related points, which lead on', async ({ page }) => {
  await openSmallCloud(page);
  await page.locator('#searchInput').fill('瞬时变化率');
  await rows(page).first().click();
  await expect(page.locator('#dMeta .tag')).toHaveText([
    '函数与导数',
    '大板块',
    '★ 重要度 3/5',
    '● 相关度 3/5',
    '📖 必修第一册 · 第一章',
  ]);
  await expect(page.locator('#dContent mjx-container')).toHaveCount(3);
  await expect(page.locator('#dContent b').first()).toHaveText('定义');
  await expect(page.locator('#dContent')).toContainText('当 x<0 时');
  await page.locator('#dLinks').getByText('椭圆 · 解析几何').click();
  await expect(name(page)).toHaveText('椭圆');
  await page.locator('#detailClose').click();
  await expect(card(page)).toBeHidden();
});

test('boards hide and come back; picking a hidden point brings its board back', async ({ page }) => {
  await openSmallCloud(page);
  await page.locator('#sideToggle').click();
  const section = page.locator('.side-sec').first();
  await section.locator('.sec-head').click();
  await section.getByText('集合与逻辑').click();
  await expect(status(page)).toHaveText('节点 4/49 · 关联 2/2 · 已隐藏 45 点');
  await section.getByRole('button', { name: '全不选' }).click();
  await expect(status(page)).toHaveText('节点 0/49 · 关联 0/2 · 已隐藏 49 点');
  await page.locator('#drawerMask').click();
  await page.locator('#searchInput').fill('椭圆');
  await expect(rows(page)).not.toHaveCount(0);
  // picked before a new search has begun
  await page.locator('#searchInput').evaluate(box => {
    box.dispatchEvent(new Event('input'));
    document.querySelector<HTMLElement>('#searchResults [data-id]')!.click();
  });
  await expect(name(page)).toHaveText('椭圆');
  await expect(status(page)).toHaveText('节点 2/49 · 关联 0/2 · 已隐藏 47 点');
  await page.waitForTimeout(500);
  await expect(card(page)).toHaveClass(/open/);
  await page.locator('#sideToggle').click();
  await section.getByRole('button', { name: '全不选' }).click();
  await expect(card(page)).toBeHidden();
});

test('what has slid out can’t be reached with the Tab key', async ({ page }) => {
  await openSmallCloud(page);
  const reached = new Set<string>();
  for (let i = 0; i < 12; i++) {
    await page.keyboard.press('Tab');
    reached.add(await page.evaluate(() => document.activeElement!.id));
  }
  expect([...reached].filter(Boolean).sort()).toEqual(
    [
      'reloadBtn',
      'resetViewBtn',
      'searchBtn',
      'searchClear',
      'searchInput',
      'sideToggle',
      'subjectBtn',
    ].sort(),
  );
});

test.describe('on a phone', () => {
  test.use({ viewport: { width: 390, height: 844 }, hasTouch: true, isMobile: true });

  test('the tutor can be asked about the chosen point', async ({ page }) => {
    await openSmallCloud(page);
    await page.evaluate(() => window.__yc3D!.select('ana-ellipse'));
    await page.locator('#sideToggle').tap();
    await page.locator('#xiwangSec .sec-head').tap(); // the open card covers the drawer's lower half
    await page.locator('#xiwangOpen').tap();
    await expect(page.locator('#xwCtx')).toContainText('椭圆');
  });
});
