import type { Page } from '@playwright/test';
import { installHost } from './support/shells';
import { openSmallCloud, SMALL_BASE } from './support/small-base';
import { expect, test } from './support/test';

// pages under test get their knowledge base from the test, not from the offline cache
test.use({ serviceWorkers: 'block' });

const stored = (page: Page, key: string) =>
  page.evaluate(k => JSON.parse(localStorage.getItem(k) ?? 'null'), key);
const select = async (page: Page, name: string) => {
  await page.locator('#searchInput').fill(name);
  await page.locator('#searchResults [data-id]').first().click();
};

test('the heartbeat tells subject, selected point and search words, and only when they change', async ({
  page,
}) => {
  await openSmallCloud(page);
  const live = () => stored(page, 'yc_live_state');
  await expect.poll(live).toMatchObject({ subject: 'math', subjectName: '数学', selName: '', keyword: '' });
  expect(Object.keys(await live())).toEqual(['t', 'subject', 'subjectName', 'selName', 'keyword', 'title']);
  await select(page, '椭圆');
  await expect.poll(live).toMatchObject({ selName: '椭圆' });
  const { t } = await live();
  await page.waitForTimeout(1000);
  expect((await live()).t).toBe(t);
  await page.locator('#detailClose').click();
  await expect.poll(live).toMatchObject({ selName: '' });
});

test('a command from the question window selects its point, once, and is answered', async ({ page }) => {
  await openSmallCloud(page);
  const command = (kw: string, seq: unknown, age = 0) =>
    page.evaluate(
      ([name, number, ms]) => {
        const record = { type: 'locate', kw: name, seq: number, t: Date.now() - ms };
        localStorage.setItem('yc_live_cmd', JSON.stringify(record));
      },
      [kw, seq, age] as const,
    );
  const ack = () => stored(page, 'yc_live_ack');
  const consumed = () =>
    expect.poll(() => page.evaluate(() => localStorage.getItem('yc_live_cmd'))).toBeNull();

  await command('椭圆', 7);
  await expect(page.locator('#dName')).toHaveText('椭圆');
  await expect.poll(ack).toMatchObject({ kw: '椭圆', ok: true });

  for (const seq of [7, 3, 0, undefined]) {
    await command('抛物线', seq);
    await consumed();
  }
  await command('抛物线', 8, 3600000); // meant for an earlier page
  await consumed();
  await page.waitForTimeout(500);
  await expect(page.locator('#dName')).toHaveText('椭圆');

  await page.evaluate(() => localStorage.setItem('yc_live_cmd', '{"type":'));
  await page.waitForTimeout(600);
  expect(await page.evaluate(() => localStorage.getItem('yc_live_cmd'))).toBe('{"type":');

  await command('没有这个点', 9);
  await expect.poll(ack, { timeout: 6000 }).toMatchObject({ kw: '没有这个点', ok: false });
});

test('the card’s button opens the question page for its point; ⟳ keeps nothing but the subject', async ({
  page,
}) => {
  await openSmallCloud(page, 'skip=1&subject=math&focus=x');
  await page.locator('#reloadBtn').click();
  await page.waitForURL(/\/index\.html\?skip=1&subject=math$/);
  await select(page, '椭圆');
  await page.locator('#dTrain').click();
  await page.waitForURL(url => url.pathname === '/train.html');
  const query = new URL(page.url()).searchParams;
  expect(Object.fromEntries(query)).toEqual({ point: '椭圆', subject: 'math' });
});

test('the address can locate a point, open the question page and the tutor’s window', async ({ page }) => {
  const asked = `skip=1&ask=${encodeURIComponent('导数')}`;
  await openSmallCloud(page, asked);
  await expect(page.locator('#dName')).toHaveText('导数'); // though 导数的运算 is more important
  const tutor = page.waitForEvent('popup');
  await openSmallCloud(page, `${asked}&open=1&gopen=1`);
  expect((await tutor).url()).toContain('/xiwang.html');
  await page.waitForURL(url => url.pathname === '/train.html');
  expect(Object.fromEntries(new URL(page.url()).searchParams)).toEqual({ auto: '1', ask: '导数' });
  await openSmallCloud(page, 'skip=1&open=1&wipe=1&ask=x');
  await page.waitForURL(/\/train\.html\?wipe=1$/);
});

test('a blocked tutor window is told in a notice', async ({ page }) => {
  await page.addInitScript(() => {
    window.open = () => null;
  });
  await openSmallCloud(page, 'skip=1&gopen=1');
  await expect(page.getByRole('alert')).toHaveText('浏览器拦截了新窗口,请允许本站弹出窗口后重试');
  await expect(page.getByRole('alert')).toBeHidden({ timeout: 7000 });
});

test.describe('in the desktop host', () => {
  const sent = (page: Page, kind: string) =>
    page.evaluate(k => window.hostMessages.filter(message => message.kind === k), kind);

  test('the page moves and closes its window; what is clicked in the bar doesn’t move it', async ({
    page,
  }) => {
    await installHost(page);
    await openSmallCloud(page);
    const bar = (await page.locator('#topbar').boundingBox())!;
    const free = { x: bar.x + bar.width / 2, y: bar.y + 8 };
    const moves = () => sent(page, 'wnd').then(all => all.filter(message => message.op === 'move'));

    await page.mouse.move(free.x, free.y);
    await page.mouse.down();
    await page.mouse.move(free.x + 30, free.y + 5, { steps: 6 });
    await page.mouse.up();
    const total = (await moves()).reduce<[number, number]>(
      ([x, y], message) => [x + Number(message.dx), y + Number(message.dy)],
      [0, 0],
    );
    expect(total).toEqual([30, 5]);
    const before = (await moves()).length;
    await page.mouse.move(free.x, free.y);
    await select(page, '椭圆');
    await expect(page.locator('#dName')).toHaveText('椭圆');
    expect(await moves()).toHaveLength(before);

    await page.locator('#winMin').click();
    await page.locator('#winMax').click();
    await page.mouse.dblclick(free.x, free.y);
    await page.locator('#winClose').click();
    const operations = (await sent(page, 'wnd')).filter(message => message.op !== 'move');
    expect(operations).toEqual(['min', 'max', 'max', 'close'].map(op => ({ kind: 'wnd', op })));
    await expect(page.locator('.winedge')).toHaveCount(1);
  });

  test('the materials library receives the subject once, and again when it changes', async ({ page }) => {
    await installHost(page, {
      dbStat: { ok: true, baseBlocks: 12345, subjects: [{ name: '高中<物理>', key: 'physics', points: 7 }] },
      dbAdd: { ok: true, updated: true },
    });
    await openSmallCloud(page);
    const state = page.locator('#dbState');
    await expect(state).toHaveText('已自动上传:高中数学 49 个知识点已纳入本机资料库。');
    await expect(state).toHaveClass('db-good');
    await expect(page.locator('.db-row')).toHaveText([
      '📚 内置四份资料12,345 块',
      '☁️ 高中<物理>(physics)7 点',
    ]);
    const uploads = await sent(page, 'dbAdd');
    expect(uploads).toHaveLength(1);
    expect(uploads[0]).toMatchObject({ subjectKey: 'math', subjectName: '高中数学' });
    expect((uploads[0].points as unknown[])[1]).toEqual({
      id: 'cal-derivative',
      name: '导数',
      board: 'calculus',
      keywords: '瞬时变化率、切线',
      content: SMALL_BASE.points[1].content,
    });

    await page.reload();
    await page.waitForTimeout(1500);
    expect(await sent(page, 'dbAdd')).toHaveLength(0);
    await page.evaluate(() => {
      window.MATH_DB!.points[0].name = '新名字';
      return window.__dbAuto!.doUpload();
    });
    expect(await sent(page, 'dbAdd')).toHaveLength(1);
  });

  test('the tutor’s and the library’s requests share one count, and each gets its own answer', async ({
    page,
  }) => {
    await installHost(page, {
      dbStat: { ok: true },
      dbAdd: { ok: true },
      ds: { ok: true, content: '答', finish_reason: 'stop' },
    });
    await openSmallCloud(page);
    const answers = await page.evaluate(() => {
      const ask = () => window.YCAi!.request({ key: 'sk-1', messages: [{ role: 'user', content: '问' }] });
      return Promise.all([ask(), window.__dbAuto!.doUpload(true), ask()]);
    });
    expect(answers[0]).toEqual({ ok: true, content: '答', finish_reason: 'stop' });
    expect(answers[2]).toEqual(answers[0]);
    const numbers = await page.evaluate(() => window.hostMessages.map(m => m._seq).filter(Boolean));
    expect(numbers).toEqual(numbers.map((_, i) => i + 1));
    await expect(page.locator('#dbState')).toHaveClass('db-good');
  });

  test('a refused upload is told and tried again', async ({ page }) => {
    await installHost(page, { dbAdd: { ok: false, err: '磁盘已满' } });
    await openSmallCloud(page);
    await expect(page.locator('#dbState')).toHaveText('上传失败:磁盘已满');
    expect(await page.evaluate(() => localStorage.getItem('yc_db_digest_math'))).toBeNull();
    await page.evaluate(() => window.__dbAuto!.doUpload());
    expect(await sent(page, 'dbAdd')).toHaveLength(2);
  });
});

test('without a host the library’s section explains itself', async ({ page }) => {
  await openSmallCloud(page);
  await page.locator('#sideToggle').click();
  await page.locator('#dbSec .sec-head').click();
  await expect(page.locator('#dbState')).toContainText('手机版不支持「本机资料库」');
  await expect(page.locator('#winCtrl')).toBeHidden();
  await expect(page.locator('.winedge')).toHaveCount(0);
});
