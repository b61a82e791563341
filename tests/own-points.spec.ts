import type { Page } from '@playwright/test';
import { openSmallCloud } from './support/small-base';
import { expect, test } from './support/test';

// pages under test get their knowledge base from the test, not from the offline cache
test.use({ serviceWorkers: 'block' });

const PREFIX = 'yc_custom_point_v2:';

const storedKeys = (page: Page) =>
  page.evaluate(prefix => Object.keys(localStorage).filter(key => key.startsWith(prefix)), PREFIX);

async function openForm(page: Page): Promise<void> {
  await page.locator('#sideToggle').click();
  await page.locator('#newNodeSec .sec-head').click();
}

async function fillForm(page: Page): Promise<void> {
  await page.locator('#nnName').fill('我的切线笔记');
  await page.locator('#nnKeys').fill('切线，公切线、 切点;;');
  await page.locator('#nnLinkInput').pressSequentially('椭');
  await page.locator('.link-cand').first().dispatchEvent('mousedown'); // the press picks, before any click
  await page.locator('#nnContent').fill("**要点**:斜率 $k=f'(x_0)$");
}

test('a new point is linked, opened, stored and found again', async ({ page }) => {
  await openSmallCloud(page);
  await openForm(page);
  await page.locator('#nnSubmit').click();
  await expect(page.locator('#nnMsg')).toHaveText('请填写知识点名称');
  await fillForm(page);
  await page.locator('.swatch[title^="解析几何"]').click();
  await page.locator('#nnImp').fill('5');
  await page.locator('#nnSubmit').click();
  await expect(page.locator('#dName')).toHaveText('我的切线笔记');
  await expect(page.locator('#dKeywords .kw')).toHaveText(['切线', '公切线', '切点']);
  await expect(page.locator('#dLinks')).toHaveText('椭圆 · 解析几何');
  await expect(page.locator('#statBar')).toHaveText('节点 50 · 关联 3');
  await expect(page.locator('#nnMsg')).toHaveText('✓ 已加入知识云(点 ✕ 退出聚焦回到全网)');
  expect(await storedKeys(page)).toHaveLength(1);

  await page.reload();
  await page.locator('#searchInput').fill('公切线');
  await page.locator('#searchResults [data-id]').first().click();
  await expect(page.locator('#dName')).toHaveText('我的切线笔记');
  await expect(page.locator('#dMeta')).toContainText('重要度 5/5');
});

test('a half-written point is still there after a reload, with its links, and in no other subject', async ({
  page,
}) => {
  await openSmallCloud(page);
  await openForm(page);
  await page.locator('.swatch[title^="解析几何"]').click();
  await fillForm(page);
  await page.goto('/index.html?skip=1&subject=bio');
  await expect(page.locator('#nnName')).toHaveValue('');
  await page.goto('/index.html?skip=1&subject=math');
  await expect(page.locator('#nnName')).toHaveValue('我的切线笔记');
  await expect(page.locator('#nnKeys')).toHaveValue('切线，公切线、 切点;;');
  await expect(page.locator('#nnBoard')).toHaveValue('analytic');
  await expect(page.locator('#nnColor')).toHaveValue('#aed581');
  await expect(page.locator('.link-chip')).toHaveText('椭圆×');
  await openForm(page);
  await page.locator('#nnSubmit').click();
  await expect(page.locator('#dLinks')).toHaveText('椭圆 · 解析几何');
  await page.reload();
  await expect(page.locator('#nnName')).toHaveValue('');
});

test('a refused storage keeps everything that was typed and shows no point', async ({ page }) => {
  await openSmallCloud(page);
  await openForm(page);
  await fillForm(page);
  await page.evaluate(() => {
    Storage.prototype.setItem = () => {
      throw new DOMException('full', 'QuotaExceededError');
    };
  });
  await page.locator('#nnSubmit').click();
  await expect(page.locator('#nnMsg')).toHaveText(
    '保存失败:本机存储不可用或空间不足。输入内容已保留,请先复制备份再重试。',
  );
  await expect(page.locator('#nnName')).toHaveValue('我的切线笔记');
  await expect(page.locator('.link-chip')).toHaveCount(1);
  await expect(page.locator('#statBar')).toHaveText('节点 49 · 关联 2');
});

test('a point for an unchecked board is added without being shown', async ({ page }) => {
  await openSmallCloud(page);
  await page.locator('#sideToggle').click();
  await page.locator('.side-sec').first().locator('.sec-head').click();
  await page.locator('.board-item', { hasText: '函数与导数' }).click();
  await page.locator('#newNodeSec .sec-head').click();
  await fillForm(page);
  await page.locator('#nnSubmit').click();
  await expect(page.locator('#nnMsg')).toHaveText('✓ 已加入,但「函数与导数」当前未勾选,勾选该板块后即可看到');
  await expect(page.locator('#detailPanel')).not.toHaveClass(/open/);
  await expect(page.locator('#statBar')).toHaveText('节点 47/50 · 关联 0/3 · 已隐藏 3 点');
});

test('damaged records hide no other point and stay as they are', async ({ page }) => {
  const stored = {
    [`${PREFIX}math:u1`]: '{"id":"u1","name":"好的点","board":"sets","subject":"math"',
    [`${PREFIX}math:u2`]:
      '{"id":"u2","name":"另一个点","board":"sets","subject":"math","links":[{}],"core":"x"}',
    [`${PREFIX}bio:u3`]: '{"id":"u3","name":"生物点","board":"sets","subject":"bio"}',
    yc_custom_points_v1:
      '[null,{"id":"u4","name":"旧点","board":"sets"},{"id":"u2","subject":"math","name":"旧版"}]',
  };
  await page.addInitScript(records => {
    for (const [key, text] of Object.entries(records)) localStorage.setItem(key, text);
  }, stored);
  await openSmallCloud(page);
  await expect(page.locator('#statBar')).toHaveText('节点 51 · 关联 2');
  await page.locator('#searchInput').fill('点');
  await expect(page.locator('#searchResults [data-id] .r-name')).toHaveText(['旧点', '另一个点']);
  expect(await page.evaluate(() => ({ ...localStorage }))).toMatchObject(stored);
});

test('clearing happens once: the request leaves the address', async ({ page }) => {
  await openSmallCloud(page);
  await page.evaluate(prefix => {
    localStorage.setItem(`${prefix}bio:u1`, '{}');
    localStorage.setItem('yc_custom_points_v1', '[]');
    localStorage.setItem('other', '1');
  }, PREFIX);
  await page.goto('/index.html?yc_clear=1&skip=1');
  await expect(page.locator('#statBar')).toHaveText('节点 49 · 关联 2');
  expect(await storedKeys(page)).toEqual([]);
  expect(await page.evaluate(() => [localStorage.yc_custom_points_v1, localStorage.other])).toEqual([
    undefined,
    '1',
  ]);
  expect(new URL(page.url()).search).toBe('?skip=1');
});
