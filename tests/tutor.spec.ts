/** The tutor panel as a student uses it, with the AI service's double. */
import type { Locator, Page } from '@playwright/test';
import { nextDrawing } from './support/cloud-frame';
import { installHost } from './support/shells';
import { openSmallCloud } from './support/small-base';
import { expect, test } from './support/test';

test.use({ serviceWorkers: 'block' });

/** Answers every AI request with the next of these texts, and records what was asked. */
async function answering(page: Page, ...answers: string[]) {
  const asked: { model: string; messages: { role: string; content: unknown }[] }[] = [];
  await page.route('**/api/ds', route => {
    asked.push(route.request().postDataJSON());
    const content = answers[Math.min(asked.length, answers.length) - 1];
    return route.fulfill({ json: { choices: [{ message: { content }, finish_reason: 'stop' }] } });
  });
  return asked;
}

async function openPanel(page: Page, query = 'skip=1'): Promise<void> {
  await page.addInitScript(() => window.localStorage.setItem('yc_ds_key', 'key-for-tests'));
  await page.goto(`/index.html?${query}`);
  await page.evaluate(() => window.__xiwangTest!.open());
}

const bubbles = (page: Page) => page.locator('#xwMsgs .xw-msg');

async function ask(page: Page, question: string): Promise<void> {
  await page.locator('#xwAsk').fill(question);
  await page.keyboard.press('Enter');
}

test('a question is answered with set formulas, and becomes a demonstration', async ({ page }) => {
  const template = {
    mode: 'template',
    template: 'conic-ellipse',
    params: { a: 4 },
    caption: '到两焦点距离之和不变',
  };
  const asked = await answering(
    page,
    '### **定义**\n椭圆满足 $|PF_1|+|PF_2|=2a$。',
    `好的:${JSON.stringify(template)}`,
  );
  await openPanel(page);
  await ask(page, '什么是椭圆?');
  await expect(bubbles(page)).toHaveCount(2);
  await expect(bubbles(page).last().locator('mjx-container')).toHaveCount(1);
  await expect(bubbles(page).last().locator('b')).toHaveText('定义');
  expect(asked[0].messages.at(-1)).toEqual({ role: 'user', content: '什么是椭圆?' });
  expect(asked[0].messages[1].content).toBe('当前科目:高中数学;当前知识点:未选中。');

  await page.getByRole('button', { name: '动态演示' }).click();
  await expect(bubbles(page).last()).toHaveText(/》\n到两焦点距离之和不变\n\(右栏画布:/);
  await expect(page.locator('#xwDemoState')).toContainText('播放中');
  expect(await page.evaluate(() => window.__xiwangTest!.engine()!.getState().playing)).toBe(true);

  await ask(page, '慢一点');
  await expect.poll(() => asked.length).toBe(3);
  expect(asked[2].messages[1].content).toContain('「到两焦点距离之和不变」');

  const questions: string[] = [];
  page.on('dialog', dialog => {
    questions.push(dialog.message());
    void dialog.dismiss();
  });
  await page.locator('#xwClearCanvasBtn').click();
  expect(questions).toEqual([expect.stringContaining('AI 演示的图元')]);
  expect(await page.evaluate(() => window.__xiwangTest!.engine()!.getState().objects)).toBeGreaterThan(0);
});

test('a conversation handed over goes on with both voices; one from a link is only shown', async ({
  page,
  context,
}) => {
  const asked = await answering(page, '好的');
  const said = {
    conv: [
      { role: 'user', content: '求导数' },
      { role: 'assistant', content: '思路' },
      { role: 'user', content: {} },
    ],
  };
  const link = `/xiwang.html?conv=${encodeURIComponent(JSON.stringify(said))}`;
  await page.goto('/train.html');
  await page.evaluate(record => {
    localStorage.setItem('yc_ds_key', 'key-for-tests');
    localStorage.setItem('yc_xiwang_conv', record);
  }, JSON.stringify(said));
  await page.goto('/xiwang.html');
  await expect(bubbles(page)).toHaveText(['求导数', '思路']);
  await ask(page, '继续');
  await expect(bubbles(page)).toHaveCount(4);
  expect(asked[0].messages.slice(2)).toEqual([...said.conv.slice(0, 2), { role: 'user', content: '继续' }]);

  const other = await context.newPage();
  const askedThere = await answering(other, '好的');
  await other.goto(link);
  await expect(bubbles(other)).toHaveText(['以下对话来自链接,不是 AI 在本机的回答', '求导数', '思路']);
  await ask(other, '在吗?');
  await expect.poll(() => askedThere.length).toBe(1);
  expect(askedThere[0].messages.slice(2)).toEqual([{ role: 'user', content: '在吗?' }]);
});

test('a reload keeps the conversation and the half-typed question; another tab starts afresh', async ({
  page,
  context,
}) => {
  await answering(page, '椭圆满足 $|PF_1|+|PF_2|=2a$。');
  await openPanel(page);
  await ask(page, '什么是椭圆?');
  await expect(bubbles(page)).toHaveCount(2);
  await page.locator('#xwAsk').fill('那双曲线');
  await page.reload();
  await openPanel(page);
  await expect(bubbles(page).first()).toHaveText('什么是椭圆?');
  await expect(bubbles(page).last().locator('mjx-container')).toHaveCount(1);
  await expect(page.locator('#xwAsk')).toHaveValue('那双曲线');
  const other = await context.newPage();
  await other.goto('/xiwang.html');
  await expect(other.locator('#xwAsk')).toHaveValue('');
  await expect(bubbles(other)).toHaveCount(0);
});

test('a scene that can’t be drawn is refused with a reason and leaves an empty canvas', async ({ page }) => {
  const sine = { id: 'c', type: 'curve', fn: 'sin(x)', x0: 0, x1: 1 };
  const growing = { id: 'g', type: 'circle', c: [0, 0], r: 'u' };
  const wrong = { id: 'w', type: 'curve', fn: 'oops(x)', x0: 0, x1: 1 };
  const answers = [{ objects: [sine, growing, growing, wrong] }, { objects: [wrong] }].map(scene =>
    JSON.stringify({ mode: 'scene', scene }),
  );
  const asked = await answering(page, ...answers);
  await openPanel(page);
  const demonstrate = page.getByRole('button', { name: '动态演示' });
  const play = page.locator('#xwPlayBtn');
  await demonstrate.click();
  await expect(play).toBeEnabled();
  await expect(bubbles(page).last()).toContainText('有 1 个图元没能画出');
  await demonstrate.click();
  await expect(bubbles(page).last().locator('.txt')).toHaveText(
    '动态演示生成失败:图形无法绘制(有效图元 0/1,多为表达式或引用错误)',
  );
  await expect(bubbles(page).last()).toContainText('再点一次');
  await expect(page.locator('#xwDemoState')).toHaveText('画布:生成失败');
  await expect(play).toBeDisabled();
  await demonstrate.click();
  await expect.poll(() => asked[2]?.messages[1].content).toContain('没能画出来:图形无法绘制');
});

test('a picture may come while the panel is closed', async ({ page }) => {
  const scene = { objects: [1, 'lost'].map(r => ({ type: 'circle', c: [0, 0], r })) };
  await answering(page, JSON.stringify({ mode: 'scene', scene }));
  await openPanel(page);
  await page.evaluate(() => {
    for (const id of ['xwDemoBtn', 'xwClose']) document.getElementById(id)!.click();
  });
  await expect(bubbles(page).last()).toContainText('(1 个图元)');
});

test('a scene that the AI could not finish is shown as far as it goes, and the student is told', async ({
  page,
}) => {
  const circles = [1, 2].map(r => `{id: 'k${r}', type: 'circle', center: [0, 0], radius: ${r}}, // 圆`);
  await answering(
    page,
    `{"mode": "scene", "objects": [\n${circles.join('\n')}\n{"id": "t", "text": "$\\frac{1}`,
  );
  await openPanel(page);
  await page.locator('#xwDemoBtn').click();
  await expect(bubbles(page).last()).toContainText('(2 个图元)');
  await expect(bubbles(page).last()).toContainText('⚠ 图不完整:AI 没能把图写完。');
});

test('an answer that reached its limit ends with a whole paragraph and says so', async ({ page }) => {
  const content = '先求导。\n\n$$\\begin{aligned}\nf(1)&=';
  await page.route('**/api/ds', route =>
    route.fulfill({ json: { choices: [{ message: { content }, finish_reason: 'length' }] } }),
  );
  await openPanel(page);
  await ask(page, '怎样求极值?');
  await expect(bubbles(page).last()).toHaveText(/^先求导。\s*\(回答太长/);
});

test('a browser without a drawing context still answers questions', async ({ page }) => {
  await page.addInitScript(() => {
    HTMLCanvasElement.prototype.getContext = () => null;
    window.localStorage.setItem('yc_ds_key', 'key-for-tests');
  });
  await answering(page, '先求导。');
  await page.goto('/xiwang.html');
  await expect(page.locator('#xwToolbar')).toBeHidden();
  await ask(page, '怎样求极值?');
  await expect(bubbles(page)).toHaveText(['怎样求极值?', '先求导。']);
});

test('an answer that arrives leaves the keyboard to the expression that is being typed', async ({ page }) => {
  let answer = () => {};
  const isWanted = new Promise<void>(resolve => {
    answer = resolve;
  });
  await page.route('**/api/ds', async route => {
    await isWanted;
    await route.fulfill({ json: { choices: [{ message: { content: '先求导。' } }] } });
  });
  await openPanel(page);
  await ask(page, '怎样求极值?');
  const expression = page.getByPlaceholder('例如 y = x^2 - 2x + 1').first();
  await expression.click();
  await page.keyboard.type('y=x');
  answer();
  await expect(bubbles(page).last()).toHaveText('先求导。');
  await page.keyboard.type('^2');
  await expect(expression).toHaveValue('y=x^2');
});

test('without a key the panel asks for one and keeps the question', async ({ page }) => {
  await page.goto('/xiwang.html');
  await ask(page, '导数是什么?');
  await page.keyboard.press('Enter'); // by a hand that presses everything twice
  await expect(bubbles(page)).toContainText(['尚未设置 DeepSeek API Key']);
  await page.locator('#xwKeyInput').fill('key-for-tests');
  await page.keyboard.press('Enter');
  await expect(bubbles(page)).toHaveCount(0);
  await expect(page.locator('#xwKeyRow')).toBeHidden();
  await expect(page.locator('#xwAsk')).toHaveValue('导数是什么?');
});

test('a fault of the service is told together with what to do', async ({ page, expectFault }) => {
  expectFault(/402/);
  await page.route('**/api/ds', route =>
    route.fulfill({ status: 402, json: { error: { message: 'Insufficient Balance' } } }),
  );
  await openPanel(page);
  await ask(page, '导数是什么?');
  await expect(bubbles(page).last()).toContainText('充值后再试');
});

test('a refused key can be replaced', async ({ page }) => {
  await page.route('**/api/ds', route =>
    route.fulfill({ json: { error: { message: 'Authentication Fails, Your api key is invalid' } } }),
  );
  await openPanel(page);
  await ask(page, '导数是什么?');
  await expect(bubbles(page).last()).toContainText('api key');
  await expect(page.locator('#xwAsk')).toHaveValue('导数是什么?');
  const key = page.locator('#xwKeyInput');
  await key.fill('another-key');
  await page.keyboard.press('Enter');
  await expect(key).toBeHidden();
  await page.locator('#xwDemoBtn').click();
  await expect(key).toBeVisible();
});

test('a large picture is made smaller, sent once, and left out later', async ({ page }) => {
  const asked = await answering(page, '这是一道几何题。');
  await openPanel(page);
  const dataUrl = await page.evaluate(() => {
    const canvas = document.createElement('canvas');
    canvas.width = 2600;
    canvas.height = 1300;
    return canvas.toDataURL('image/png');
  });
  const buffer = Buffer.from(dataUrl.split(',')[1], 'base64');
  const choosing = page.waitForEvent('filechooser');
  await page.getByRole('button', { name: '附图' }).click();
  await (await choosing).setFiles({ name: 'exercise.png', mimeType: 'image/png', buffer });
  await expect(page.locator('#xwImgInfo')).toContainText('图片 1300×650');
  await page.locator('#xwSend').click();
  await expect(bubbles(page).first()).toContainText('[已附图 1300×650]');
  await expect(page.locator('#xwImgBar')).toBeHidden();
  expect(JSON.stringify(asked[0].messages.at(-1))).toContain('data:image/png;base64');
});

test('a picture chosen while an answer is on its way waits for the next question', async ({ page }) => {
  await page.addInitScript(() => {
    // large photos take their time
    window.Image = class extends Image {
      override set src(url: string) {
        setTimeout(() => this.setAttribute('src', url), 400);
      }
    };
  });
  let answer = () => {};
  await page.route('**/api/ds', async route => {
    await new Promise<void>(resolve => {
      answer = resolve;
    });
    await route.fulfill({ json: { choices: [{ message: { content: '选 A。' }, finish_reason: 'stop' }] } });
  });
  await openPanel(page);
  const attach = (width: number) =>
    page.evaluate(side => {
      const canvas = document.createElement('canvas');
      canvas.width = side;
      window.__xiwangTest!.attachImage(canvas.toDataURL('image/png'));
    }, width);
  const info = page.locator('#xwImgInfo');
  await attach(20);
  await expect(info).toContainText('图片 20×');
  await page.locator('#xwSend').click();
  await expect(bubbles(page)).toHaveCount(1);
  await attach(30);
  answer();
  await expect(bubbles(page)).toHaveCount(2);
  await expect(info).toBeVisible();
  await expect(info).toContainText('图片 30×');

  await attach(40);
  await page.getByRole('button', { name: '移除图片' }).click();
  await page.waitForTimeout(500);
  expect(await page.evaluate(() => window.__xiwangTest!.imgState())).toBeNull();
});

test('expressions are drawn, explained when wrong, follow their sliders and come back', async ({ page }) => {
  await openPanel(page);
  const rows = page.locator('.xw-expr input');
  await rows.first().fill('y = a*sin(x)');
  await page.keyboard.press('Enter');
  await page.locator('#xwExprAdd').click();
  await rows.last().fill('y = +');
  await page.keyboard.press('Enter');
  await expect(page.locator('.xw-expr-err').last()).toContainText('⚠');
  const slider = page.locator('.xw-param input[type="range"]');
  await rows.last().fill('a = 12');
  await page.keyboard.press('Enter');
  await expect(slider).toHaveValue('12');
  await expect(page.locator('#xwDemoState')).toContainText('已输入 2 条表达式');
  await rows.last().fill('a = 2');
  await page.keyboard.press('Enter');
  await slider.fill('3.5');
  await expect(page.locator('.xw-param-value input')).toHaveValue('3.5');
  await page.locator('#xwAsk').focus();
  await slider.fill('3');
  await expect(rows.last()).toHaveValue('a = 3');
  await page.reload(); // at once
  await page.evaluate(() => window.__xiwangTest!.open());
  await expect(rows.last()).toHaveValue('a = 3');
});

test('a slider reaches as far as its definition, and back with the next one to where it was', async ({
  page,
}) => {
  await page.goto('/xiwang.html');
  await page.evaluate(() => window.__xiwangTest!.expr.set(['y = ax', 'a = 1000']));
  const end = page.getByTitle('最大值');
  const define = async (text: string) => {
    await page.locator('.xw-expr input').last().fill(text);
    await page.keyboard.press('Enter');
  };
  await expect(end).toHaveValue('1000');
  await page.reload();
  await define('a = 1');
  await expect(end).toHaveValue('5');
  await end.fill('20');
  await page.keyboard.press('Enter');
  await define('a = 30');
  await expect(end).toHaveValue('30');
  await define('a = 1');
  await expect(end).toHaveValue('20');
});

test('checks can set and read all of the user’s expressions', async ({ page }) => {
  await page.goto('/xiwang.html');
  const state = await page.evaluate(() => {
    const { expr } = window.__xiwangTest!;
    expr.set(['y = kx', 'y = (']);
    expr.setParam('k', 3);
    expr.setTheta(0, 3);
    expr.setCoordGrid(true);
    return expr.state();
  });
  expect(state).toMatchObject({
    count: 2,
    rows: ['y = kx', 'y = ('],
    errTexts: ['', expect.stringContaining('⚠')],
    params: [{ name: 'k', value: 3 }],
    theta: { a: 0, b: 3 },
    grid: true,
  });
  await expect(page.locator('.xw-param-value input')).toHaveValue('3');
});

test('the narrowest phone shows the panel’s buttons whole', async ({ page }) => {
  await page.setViewportSize({ width: 320, height: 568 });
  await openPanel(page);
  for (const id of ['xwClose', 'xwSend']) await expect(page.locator(`#${id}`)).toBeInViewport({ ratio: 1 });
});

test('on a phone the parameters stay open while the keyboard rises', async ({ page }) => {
  await page.setViewportSize({ width: 390, height: 844 });
  await openPanel(page);
  await page.locator('.xw-params .xw-fold').click();
  await page.locator('.xw-exprbox .xw-fold').click();
  await page.locator('.xw-expr input').fill('y = a*x');
  await page.keyboard.press('Enter');
  const value = page.locator('.xw-param-value input');
  await value.focus();
  await page.setViewportSize({ width: 390, height: 500 });
  await page.waitForTimeout(100);
  await expect(value).toBeVisible();
});

test.describe('under a finger', () => {
  test.use({ viewport: { width: 390, height: 844 }, hasTouch: true, isMobile: true });

  test('a parameter’s definition follows its slider and its range', async ({ page }) => {
    await page.goto('/xiwang.html');
    await page.evaluate(() => window.__xiwangTest!.expr.set(['y = ax', 'a = 2']));
    for (const box of ['.xw-exprbox', '.xw-params']) await page.locator(`${box} .xw-fold`).tap();
    const definition = page.locator('.xw-expr input').last();
    const tap = async (control: Locator) => {
      await page.waitForTimeout(700); // an earlier press is over
      await control.tap();
    };
    await tap(definition);
    await tap(page.locator('.xw-param input[type="range"]'));
    await expect(definition).toHaveValue('a = 0');
    await tap(page.locator('.xw-param-value input'));
    await tap(page.getByTitle('最大值'));
    await page.keyboard.press('ControlOrMeta+A');
    await page.keyboard.type('-3');
    await page.keyboard.press('Enter');
    await expect(definition).toHaveValue('a = -3');
  });
});

test('on a phone the canvas is large for a demonstration, and leaves its room to the chat while it is empty', async ({
  page,
}) => {
  await page.setViewportSize({ width: 390, height: 844 });
  await answering(
    page,
    JSON.stringify({ mode: 'template', template: 'conic-ellipse', params: {} }),
    '画不出来',
  );
  await openPanel(page);
  const height = async () => (await page.locator('#xwStage').boundingBox())!.height;
  const state = page.locator('#xwDemoState');
  const empty = await height();
  await page.locator('#xwDemoBtn').click();
  await expect(state).toContainText('播放中');
  expect(await height()).toBeGreaterThan(empty + 100);
  page.once('dialog', dialog => dialog.accept());
  await page.locator('#xwClearCanvasBtn').click();
  await expect.poll(height).toBe(empty);
  await page.locator('#xwDemoBtn').click();
  await expect(state).toHaveText('画布:生成失败');
  await expect.poll(height).toBe(empty);
});

test('a laboratory fills the panel and gives it back', async ({ page }) => {
  await page.goto('/index.html?skip=1&subject=physics');
  await page.locator('#sideToggle').click();
  await page.locator('#ylabSec > .sec-head').click();
  await page.locator('#xwPlBtn').click();
  await expect(page.locator('#plRoot')).toBeVisible();
  await expect(page.locator('.xw-chat')).toBeHidden();
  await page.getByRole('button', { name: '返回演示' }).click();
  await expect(page.locator('#plRoot')).toHaveCount(0);
  await expect(page.locator('.xw-chat')).toBeVisible();
});

test('a floating panel is dragged by its head and hands its conversation over to a window of its own', async ({
  page,
}) => {
  await answering(page, '先求导。', '再看符号。');
  await openSmallCloud(page); // it is drawn behind the panel, which is slow without a graphics card
  await page.evaluate(() => {
    window.localStorage.setItem('yc_ds_key', 'key-for-tests');
    document.documentElement.removeAttribute('data-shell');
    window.__xiwangTest!.open();
  });
  expect(await nextDrawing(page)).toBe(0);
  const panel = page.locator('#xiwang');
  const size = page.viewportSize()!;
  const box = async () => (await panel.boundingBox())!;
  const drag = async (dx: number, dy: number) => {
    const title = (await page.locator('.xw-title').boundingBox())!;
    await page.mouse.move(title.x + 20, title.y + 10);
    await page.mouse.down();
    await page.mouse.move(title.x + 20 + dx, title.y + 10 + dy, { steps: 5 });
    await page.mouse.up();
  };
  await page.waitForTimeout(300); // it has grown to its size
  const start = await box();
  expect(start.x + start.width / 2).toBeCloseTo(size.width / 2, 0);
  await drag(-15, 10);
  expect(await box()).toEqual({ ...start, x: start.x - 15, y: start.y + 10 });
  await drag(900, 600);
  const corner = await box();
  expect(corner.x + corner.width).toBeCloseTo(size.width, 0);
  expect(corner.y + corner.height).toBeCloseTo(size.height, 0);

  await ask(page, '怎样求极值?');
  await expect(bubbles(page)).toHaveText(['怎样求极值?', '先求导。']);
  const detach = page.getByRole('button', { name: '独立窗口' });
  const record = () => page.evaluate(() => window.localStorage.getItem('yc_xiwang_conv'));
  await page.evaluate(() => {
    const { open } = window;
    window.open = () => {
      window.open = open;
      return null;
    };
  });
  await detach.click();
  await expect(bubbles(page).last()).toContainText('无法打开独立窗口');
  await expect(bubbles(page)).toHaveCount(3);
  expect(await record()).toBeNull();

  const opening = page.waitForEvent('popup');
  await detach.click();
  const own = await opening;
  await expect(bubbles(own)).toHaveText(['怎样求极值?', '先求导。']);
  await expect(own.locator('#xwCtx')).toHaveText('高中数学 · 当前知识点:未选中');
  expect(await record()).toBeNull();

  // a second time the same window goes on where it was
  await ask(page, '然后呢?');
  await expect(bubbles(page).last()).toHaveText('再看符号。');
  await detach.click();
  await expect(bubbles(own)).toHaveText(['怎样求极值?', '先求导。', '然后呢?', '再看符号。']);
  const closing = own.waitForEvent('close');
  void own
    .locator('#xwClose')
    .click()
    .catch(() => {}); // the window may be gone before the click is answered
  await closing;
});

test('in the desktop host a double click on the panel’s head maximises the main window', async ({ page }) => {
  await installHost(page);
  await openPanel(page);
  await page.locator('.xw-title').dblclick();
  await expect
    .poll(() => page.evaluate(() => window.hostMessages.filter(({ kind }) => kind === 'wnd')))
    .toEqual([{ kind: 'wnd', op: 'max' }]);
});
