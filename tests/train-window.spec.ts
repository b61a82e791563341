import type { Page } from '@playwright/test';
import { pressTwice } from './support/hands';
import { installHost } from './support/shells';
import { openSmallCloud, SMALL_BASE } from './support/small-base';
import { expect, test } from './support/test';

// pages under test get their knowledge base from the test, not from the offline cache
test.use({ serviceWorkers: 'block' });

async function open(page: Page, query = ''): Promise<void> {
  await page.route('**/js/data.js', route =>
    route.fulfill({
      contentType: 'text/javascript',
      body: `window.MATH_DB = ${JSON.stringify(SMALL_BASE)};`,
    }),
  );
  await page.goto(`/train.html${query && `?${query}`}`);
}

const status = (page: Page) => page.locator('#status');
const heartbeat = (page: Page, live: object) =>
  page.evaluate(record => localStorage.setItem('yc_live_state', JSON.stringify(record)), live);

test('a board is located, a point picked, and the main window asked for it', async ({ page }) => {
  await open(page, 'subject=math');
  await page.locator('#locateBtn').click();
  await expect(status(page)).toHaveText('请先输入板块或知识点名称');
  await expect(status(page)).toHaveClass('warn');
  await page.locator('#askInput').fill('导数');
  await page.keyboard.press('Enter');
  await expect(status(page)).toHaveText('板块定位完成:显示「函数与导数」下 2 个知识点,点击任一点即可拓题');
  await expect(page.locator('.br-item')).toHaveText(['导数★3', '导数的运算★5']);
  await expect(page.locator('#targetInfo')).toContainText('偏向知识点:导数该点');

  await page.evaluate(() => localStorage.setItem('yc_live_cmd_seq', '41'));
  await page.locator('.br-item').nth(1).click();
  await expect(page.locator('.br-item.sel')).toHaveText('导数的运算★5');
  await expect(status(page)).toHaveText('已选中「导数的运算」,点击「出题训练」开始拓题');
  await expect(page.locator('#targetInfo')).toContainText('偏向知识点:导数的运算');
  const command = await page.evaluate(() => JSON.parse(localStorage.getItem('yc_live_cmd')!));
  expect(command).toEqual({ type: 'locate', kw: '导数的运算', seq: 42, t: expect.any(Number) });
  await page.evaluate(() => localStorage.setItem('yc_live_ack', '{"kw":"导数的运算","ok":false,"t":1}'));
  await expect(status(page)).toHaveText('已选中「导数的运算」;主系统未能在知识云中定位到该词(可手动搜索)');

  await page.locator('#askInput').fill('没有');
  await page.locator('#locateBtn').click();
  await expect(status(page)).toHaveText('未命中:「没有」在当前科目没有对应板块');
  await expect(page.locator('#boardRes')).toBeHidden();
});

test('the page scrolls from a short list of points too', async ({ page }) => {
  await page.setViewportSize({ width: 390, height: 560 });
  await open(page, 'subject=math');
  await page.locator('#askInput').fill('导数');
  await page.keyboard.press('Enter');
  const hidden = () =>
    page.locator('#boardRes').evaluate(({ scrollHeight, clientHeight }) => scrollHeight - clientHeight);
  await expect.poll(hidden).toBe(0); // all of the list is in sight: there is nothing in it to scroll
  await page.locator('.br-item').first().hover();
  await page.evaluate(() => document.body.scrollTo(0, 0));
  await page.mouse.wheel(0, 100);
  await expect.poll(() => page.evaluate(() => document.body.scrollTop)).toBeGreaterThan(50);
});

test('the window opens for the address’s point, then follows the main window', async ({ page }) => {
  await open(page, `point=${encodeURIComponent(' 椭\n圆')}&subject=math`);
  await expect(page.locator('#pPoint')).toHaveText('拓题目标:椭 圆');
  await open(page, `subject=math&point=${encodeURIComponent('椭圆')}`);
  await expect(page.locator('#targetInfo')).toContainText('按知识点 椭圆 出题(你没写关键词)');

  await page.locator('#askInput').fill('导数');
  await page.locator('#locateBtn').click();
  await expect(page.locator('#boardRes')).toBeVisible();
  await heartbeat(page, { subject: 'math', subjectName: '数学', selName: '抛物线', keyword: '焦点' });
  await expect(page.locator('#pPoint')).toHaveText('主系统当前:抛物线');
  await expect(page.locator('#pSubject')).toHaveText('科目:数学');
  await expect(page.locator('#pKw')).toHaveText('搜索词:焦点');
  await page.locator('.br-item').first().click();

  await heartbeat(page, { subject: 'physics', subjectName: '物理', selName: '', keyword: '' });
  await expect(page.locator('#pPoint')).toHaveText('拓题目标:椭圆');
  await expect(page.locator('#boardRes')).toBeHidden();
  await expect(page.locator('#askInput')).toHaveValue('导数');
  expect(await page.evaluate(() => window.__trainTest!.db()!.subjectName)).toBe('高中物理');
  expect(await page.evaluate(() => window.__trainTest!.currentTarget())).toBeNull();
  await heartbeat(page, { subject: 'math', subjectName: '数学', selName: { toString: 1 } });
  await expect(page.locator('#pSubject')).toHaveText('科目:数学');
});

test('a point picked here is selected in a main window beside it', async ({ page, context }) => {
  const main = await context.newPage();
  await openSmallCloud(main);
  await open(page);
  await expect(page.locator('#pSubject')).toHaveText('科目:数学');
  await page.locator('#askInput').fill('椭圆');
  await page.locator('#locateBtn').click();
  await page.locator('.br-item').first().click();
  await expect(main.locator('#dName')).toHaveText('椭圆');
  await expect(page.locator('#pPoint')).toHaveText('主系统当前:椭圆');
});

test('an address that can’t be read names neither point nor subject', async ({ page }) => {
  await open(page, 'subject=chem&point=%E0%A4%A');
  await expect(page.locator('#pPoint')).toHaveText('主系统当前:未选中');
  expect(await page.evaluate(() => window.__trainTest!.db()!.subject)).toBe('math');
});

test('the key is stored, never shown, and wiped', async ({ page }) => {
  await open(page);
  const field = page.locator('#keyInput');
  const state = page.locator('#keyState');
  const key = () => page.evaluate(() => localStorage.getItem('yc_ds_key'));
  await expect(state).toHaveText('未设置 — AI 出题需 Key');
  await field.fill('  sk-geheim ');
  await field.press('Enter');
  expect(await key()).toBe('sk-geheim');
  await expect(state).toHaveText('已保存 ✓');
  await expect(status(page)).toHaveText('Key 已保存于本机。');
  await expect(field).toHaveAttribute('placeholder', '(已保存,输入新值可替换)');
  expect(await page.locator('html').innerHTML()).not.toContain('geheim');
  await expect(field).toHaveValue('');

  const save = page.locator('#saveKey');
  await save.click();
  expect(await key()).toBe('');
  await expect(status(page)).toHaveText('已清除本机保存的 Key。');

  await field.fill('sk-1');
  await field.press('Enter');
  await field.press('Enter');
  expect(await key()).toBe('sk-1');
  await field.fill('sk-2');
  const { x, y } = (await save.boundingBox())!;
  await pressTwice(page, { x: x + 10, y: y + 10 });
  await expect(status(page)).toHaveText('Key 已保存于本机。');
  expect(await key()).toBe('sk-2');
  await page.locator('#clearKey').click();
  await expect(status(page)).toHaveText(/不留记录。\(网页版无法清理宿主日志\)$/);
  expect(await key()).toBeNull();
  await expect(page).toHaveTitle('砚川·拓题 wiped');
  await expect(page).toHaveTitle('砚川 · 拓题');
});

test('a key that can’t be stored stays in its field; a host that is gone is reported', async ({ page }) => {
  await page.addInitScript(() => {
    Storage.prototype.setItem = () => {
      throw new Error('full');
    };
    window.HostChannel = {
      postMessage() {
        throw new Error('gone');
      },
      addEventListener() {},
    };
  });
  await open(page);
  await page.locator('#keyInput').fill('sk-1');
  await page.locator('#saveKey').click();
  await expect(status(page)).toHaveText('保存失败:浏览器不允许本页存储数据');
  await expect(page.locator('#keyInput')).toHaveValue('sk-1');
  await page.locator('#clearKey').click();
  await expect(status(page)).toHaveText('清除失败:无法连接桌面宿主');
});

test('the way back: ✕ and Escape, but not while typing', async ({ page }) => {
  await open(page);
  await page.locator('#askInput').press('Escape');
  await page.waitForTimeout(300);
  expect(page.url()).toContain('train.html');
  await page.locator('#status').click();
  await page.keyboard.press('Escape');
  await page.waitForURL(/\/index\.html\?skip=1$/);
  await open(page);
  await page.locator('#winClose').click();
  await page.waitForURL(/\/index\.html\?skip=1$/);
});

test('the address can start a run, and a wipe before it', async ({ page }) => {
  await page.addInitScript(() => localStorage.setItem('yc_ds_key', 'sk-1'));
  await page.clock.install({ time: 0 });
  await page.clock.pauseAt(1000); // each status stands until the test has read it
  await open(page, `wipe=1&auto=1&ask=${encodeURIComponent('没有 这个')}`);
  await expect(page.locator('#askInput')).toHaveValue('没有 这个');
  await page.clock.runFor(800);
  await expect(status(page)).toContainText('API 已一键清除');
  await page.clock.runFor(800);
  await expect(status(page)).toHaveText('缺少 DeepSeek API Key:请在顶部填写并保存后重试');
  await open(page, 'auto=1&subject=math');
  await page.clock.runFor(1600);
  await expect(status(page)).toHaveText(/^自动测试:请输入要搜的题/);
});

test('in the desktop host: the wipe reaches its logs, the buttons its window', async ({ page }) => {
  await installHost(page, { wipe: { ok: false } });
  await open(page);
  await expect(page.locator('.footnote')).toContainText('桌面版还可联网检索');
  const wiped = await page.evaluate(() => window.__apiClear!());
  expect(wiped).toBe(false);
  await expect(status(page)).toHaveText('清除失败:未知错误');
  await expect(status(page)).toHaveClass('err');
  for (const id of ['winMin', 'winMax', 'winClose']) await page.locator(`#${id}`).click();
  await page.mouse.move(700, 4);
  await page.mouse.down();
  await page.mouse.move(720, 14);
  await page.mouse.up();
  expect(await page.evaluate(() => window.hostMessages)).toEqual([
    { kind: 'wipe', hadKey: false, _seq: 1 },
    { kind: 'wnd', op: 'min' },
    { kind: 'wnd', op: 'max' },
    { kind: 'wnd', op: 'close' },
    { kind: 'wnd', op: 'move', dx: 20, dy: 10 },
  ]);
});

test('a host that never answers ends the wipe after three minutes', async ({ page }) => {
  await installHost(page);
  await page.clock.install();
  await open(page);
  await page.locator('#clearKey').click();
  await page.clock.fastForward(179000);
  await expect(status(page)).toHaveText(/^就绪/);
  await page.clock.fastForward(2000);
  await expect(status(page)).toHaveText('清除失败:超时');
});

for (const [width, height] of [
  [320, 640],
  [390, 844],
  [720, 560],
  [844, 390],
  [1440, 900],
]) {
  test(`at ${width} × ${height} every control lies on the page and is large enough`, async ({ page }) => {
    await page.setViewportSize({ width, height });
    await open(page, `subject=math&point=${encodeURIComponent('椭圆')}`);
    const faults = await page.evaluate(phone => {
      const controls = '#top :is(a, button, input, select), #statusRow :is(button, select)';
      return [...document.querySelectorAll<HTMLElement>(controls)]
        .filter(control => control.offsetParent)
        .filter(control => {
          const box = control.getBoundingClientRect();
          const isSmall = phone && box.height < 43.9;
          return box.left < 0 || box.right > innerWidth || box.width < 30 || isSmall;
        })
        .map(control => control.id || control.textContent);
    }, width <= 768);
    expect(faults).toEqual([]);
    expect(await page.evaluate(() => document.documentElement.scrollHeight <= innerHeight)).toBe(true);
  });
}
