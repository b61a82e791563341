/** Many students double-click everything: afterwards all must stand as after one click. */
import type { Locator, Page } from '@playwright/test';
import { pressTwice } from './support/hands';
import { installHost } from './support/shells';
import { openSmallCloud } from './support/small-base';
import { expect, test } from './support/test';

// pages under test get their knowledge base from the test, not from the offline cache
test.use({ serviceWorkers: 'block' });

async function doublePress(page: Page, control: Locator): Promise<void> {
  await control.scrollIntoViewIfNeeded();
  await page.waitForTimeout(700); // an earlier press is over, and nothing slides any more
  const { x, y, width, height } = (await control.boundingBox())!;
  await pressTwice(page, { x: x + width / 2, y: y + height / 2 });
}

for (const [device, options] of [
  ['a phone', { viewport: { width: 390, height: 844 }, hasTouch: true, isMobile: true }],
  ['a laptop', {}],
] as const) {
  test.describe(`on ${device}`, () => {
    test.use(options);

    test('a second press undoes nothing and hits nothing else', async ({ page }) => {
      await openSmallCloud(page);
      const card = page.locator('#detailPanel');
      await page.locator('#searchInput').fill('椭圆');
      await doublePress(page, page.locator('#searchResults [data-id]').first());
      await expect(page.locator('#dName')).toHaveText('椭圆');
      await doublePress(page, page.locator('.d-link').first());
      await expect(page.locator('#dName')).toHaveText('导数');
      await doublePress(page, page.locator('#detailClose'));
      await expect(card).toBeHidden();

      await doublePress(page, page.locator('#subjectBtn'));
      await expect(page.locator('#subjectMenu')).toBeVisible();
      await page.keyboard.press('Escape');
      await doublePress(page, page.locator('#sideToggle'));
      await expect(page.locator('#leftPanel')).toBeVisible();
      const legend = page.getByRole('button', { name: '坐标解读' });
      await doublePress(page, legend);
      await expect(legend).toHaveAttribute('aria-expanded', 'true');
      const boards = page.getByRole('button', { name: '板块筛选' });
      if ((await boards.getAttribute('aria-expanded')) === 'false') await boards.click();
      await doublePress(page, page.locator('.board-item').last());
      await expect(page.locator('#statBar')).toContainText('已隐藏 45 点');
      await doublePress(page, page.locator('.board-item input').nth(1));
      await expect(page.locator('#statBar')).toContainText('已隐藏 47 点');

      await page.getByRole('button', { name: '定义新知识点' }).click();
      await page.locator('#nnName').fill('我的笔记');
      for (const text of ['椭', '抛']) {
        await page.locator('#nnLinkInput').fill(text);
        await page.locator('.link-cand').first().click();
        await page.waitForTimeout(600); // nobody types and picks again as fast as this test
      }
      await expect(page.locator('.link-chip')).toHaveCount(2);
      await doublePress(page, page.locator('.link-chip button').first());
      await expect(page.locator('.link-chip')).toHaveCount(1);
      await doublePress(page, page.locator('#nnSubmit'));
      await expect(page.locator('#nnMsg')).toHaveText('✓ 已加入知识云(点 ✕ 退出聚焦回到全网)');
      await expect(card).toHaveClass(/open/);
    });

    test('in a laboratory neither a second row nor the conversation is lost', async ({ page }) => {
      await page.addInitScript(() => {
        const conv = [{ role: 'user', content: '什么是弹力?' }];
        sessionStorage.setItem('yc_xiwang_conv', JSON.stringify({ conv }));
      });
      await page.goto('/index.html?skip=1&subject=physics');
      await page.evaluate(() => window.__ycLabTest!.enter('plab'));
      await doublePress(page, page.locator('.pl-item').first());
      await page.evaluate(() => window.YC_PSLAB!.measure(3));
      await doublePress(page, page.locator('.pl-del').first());
      await expect(page.locator('#plTable tbody tr')).toHaveCount(2);
      await doublePress(page, page.locator('#xwLabBack'));
      await expect(page.locator('#xwMsgs')).toContainText('什么是弹力?');
    });
  });
}

test('with a mouse, neighbours chosen one after the other both count', async ({ page }) => {
  await openSmallCloud(page);
  await page.locator('#sideToggle').click();
  await page.getByRole('button', { name: '板块筛选' }).click();
  const [upper, lower] = [page.locator('.board-item').nth(0), page.locator('.board-item').nth(1)];
  await page.waitForTimeout(700); // the drawer has opened
  const { x, y } = (await lower.boundingBox())!;
  for (const beside of [-6, 6]) await page.mouse.click(x + 60, y + beside);
  for (const row of [upper, lower]) await expect(row.locator('input')).not.toBeChecked();
});

test('what a script presses counts each time, however soon', async ({ page }) => {
  await page.goto('/xiwang.html');
  await page.evaluate(() => window.__xiwangTest!.expr.set(['y=1', 'y=2', 'y=3']));
  const remove = page.locator('.xw-expr-del').first();
  for (let i = 0; i < 3; i++) await remove.click();
  await expect(remove).toHaveCount(0);
});

test('a double click on the window’s button maximises it, and doesn’t restore it', async ({ page }) => {
  await installHost(page);
  await openSmallCloud(page);
  await doublePress(page, page.locator('#winMax'));
  await page.locator('#winMin').click();
  expect(await page.evaluate(() => window.hostMessages.filter(({ kind }) => kind === 'wnd'))).toEqual([
    { kind: 'wnd', op: 'max' },
    { kind: 'wnd', op: 'min' },
  ]);
});
