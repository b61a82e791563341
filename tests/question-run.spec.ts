import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import type { Page } from '@playwright/test';
import { type AiService, answer, startAiService } from './support/ai-service';
import { type CompanionServer, startCompanion } from './support/companion-server';
import { installHost } from './support/shells';
import { SMALL_BASE } from './support/small-base';
import { expect, test as pageTest } from './support/test';

/** The pages on a server of their own, whose AI service is a stand-in. */
const test = pageTest.extend<object, { service: AiService; server: CompanionServer }>({
  service: [
    // biome-ignore lint/correctness/noEmptyPattern: the runner reads the needed fixtures from this pattern
    async ({}, use) => {
      const service = await startAiService();
      await use(service);
      await service.stop();
    },
    { scope: 'worker' },
  ],
  server: [
    async ({ service }, use) => {
      const server = await startCompanion({ service: service.address });
      await use(server);
      await server.stop();
    },
    { scope: 'worker' },
  ],
  baseURL: async ({ server }, use) => use(server.origin),
});
test.use({ serviceWorkers: 'block' });

const STEM = '曲线 $y=x^2$ 在点 $(1,1)$ 处的切线的斜率为( )';
const OPTIONS = ['A. $1$', 'B. $2$', 'C. $3$', 'D. $4$'];
const CORPUS = `###SRC:yl/练习/切线.txt\n1. ${STEM}\n${OPTIONS.join('\n')}\n答案:B\n考点:导数\n`;

const question = (n: number, more: object = {}) => ({
  type: '单选',
  difficulty: 3,
  stem: `第 ${n} 题:$${n}+${n}$ 等于多少?`,
  options: OPTIONS,
  answer: 'A',
  analysis: `$${n}+${n}=${2 * n}$`,
  source: 'AI 生成',
  sourceId: '',
  ...more,
});
const BATCH = [
  question(1, { stem: STEM, answer: 'b', source: '真题·2024', sourceId: 'local-1' }),
  question(2, { source: '2024 全国卷 <b>第 3 题</b>' }),
  question(3, { options: ['$6$', '$7$', '$8$', '$9$'] }),
  question(4),
];
const reply = (questions: object[]) => JSON.stringify({ questions });

async function open(page: Page, query = `subject=math&point=${encodeURIComponent('导数')}`): Promise<void> {
  await page.addInitScript(() => localStorage.setItem('yc_ds_key', 'sk-1'));
  await page.route('**/js/data.js', route =>
    route.fulfill({
      contentType: 'text/javascript',
      body: `window.MATH_DB = ${JSON.stringify(SMALL_BASE)};`,
    }),
  );
  await page.route('**/yc_corpus.txt', route => route.fulfill({ body: CORPUS }));
  await page.goto(`/train.html?${query}`);
}

const generate = (page: Page) => page.locator('#genBtn').click();
const status = (page: Page) => page.locator('#status');

test('a batch: asked for again after a fault, its sources checked, and kept when the next run fails', async ({
  page,
  service,
}) => {
  const asked = service.requests.length;
  const messages = () =>
    service.requests.slice(asked).map(({ body }) => JSON.parse(body).messages[1].content as string);
  service.behave(async (request, response) => {
    const isFirst = messages().length === 1;
    // the subject changes in another tab
    if (isFirst) await page.evaluate(() => window.__trainTest!.setLive({ subject: 'physics' } as never));
    answer(isFirst ? reply(BATCH.slice(1)) : `好的:\n${reply(BATCH)}`)(request, response);
  });
  await open(page);
  await generate(page);
  await expect(status(page)).toHaveText(
    /^完成 — \d+ 秒,共4题;本地原文匹配 1 道,联网原文匹配 0 道,来源待核实 1 道。素材匹配未达目标,其余题不作为已核实真题。$/,
  );
  await expect(status(page)).toHaveClass('warn');
  await expect(page.locator('#steps')).toHaveText('题目格式检查通过 ✓');

  const [first, second] = messages();
  expect(first).toContain('知识点:导数');
  expect(first).toContain('— sourceId=local-1 [yl/练习/切线.txt] —');
  expect(first).toContain('— 知识点档案1 —\n知识点:导数的运算 ');
  expect(first).toMatch(/请输出恰好4道单选题,难度均为3。$/);
  expect(second).toContain('科目:高中数学');
  expect(second).toMatch(/上次格式未通过检查,请修正:必须恰好返回 4 道题$/);
  expect(messages()).toHaveLength(2);

  const cards = page.locator('.qcard');
  await expect(cards.locator('.q-gk, .q-web, .q-mem')).toHaveText(['本地原文匹配', '待核实']);
  await expect(cards.first().locator('.q-src')).toHaveText('本地原文匹配·yl/练习/切线.txt');
  await expect(cards.first().locator('.q-stem mjx-container')).toHaveCount(2);
  const lettersOf = (options: Element[]) => options.map(o => getComputedStyle(o, '::before').content);
  expect(await cards.nth(0).locator('li').evaluateAll(lettersOf)).toEqual(Array(4).fill('none'));
  expect(await cards.nth(2).locator('li').evaluateAll(lettersOf)).toEqual([
    '"A. "',
    '"B. "',
    '"C. "',
    '"D. "',
  ]);
  const solution = cards.first().locator('.sol');
  await expect(solution).toBeHidden();
  await cards.first().getByRole('button', { name: '显示答案与解析' }).click();
  await expect(solution).toContainText('答案:B');

  await page.evaluate(() => window.__trainTest!.setLive({ subject: 'math' } as never));
  service.behave(answer(reply(BATCH), 'length'));
  await generate(page);
  await expect(status(page)).toHaveText(/被输出长度上限截断了.* 请重试;原有题目未清空。$/);
  await expect(status(page)).toHaveClass('err');
  expect(messages()).toHaveLength(3);
  await expect(solution).toBeVisible();
  await expect(page.locator('#genBtn')).toBeEnabled();
  await expect(page.locator('#genBtn')).toBeFocused();

  await page.keyboard.press('Escape');
  await page.waitForURL(/index\.html/);
  await page.goBack();
  await expect(cards).toHaveCount(4);
  await page.reload();
  await expect(cards.first().locator('.q-stem mjx-container')).toHaveCount(2);
  await expect(page.locator('#steps')).toHaveText('上一批题目:高中数学 · 按知识点 导数 出题(你没写关键词)');
  await page.locator('#clearKey').click();
  await page.reload();
  await expect(page.locator('#genBtn')).toBeEnabled();
  await expect(cards).toHaveCount(0);
});

test('three faulty answers end the run; a second press meanwhile changes nothing, and leaving asks first', async ({
  page,
  service,
}) => {
  const asked = service.requests.length;
  service.behave((request, response) => void setTimeout(() => answer('没有题目')(request, response), 100));
  await open(page);
  await page.locator('#qSource').selectOption('0');
  await page.locator('#qType').selectOption('essay');
  const questions: string[] = [];
  page.on('dialog', dialog => {
    questions.push(dialog.type());
    void dialog.dismiss();
  });
  await generate(page);
  await expect(page.locator('#genBtn')).toBeDisabled();
  await page.keyboard.press('Escape');
  expect(questions).toEqual(['beforeunload']);
  await page.evaluate(() => document.querySelector<HTMLButtonElement>('#genBtn')!.click());
  await expect(status(page)).toHaveText(
    '题目未通过检查:输出格式无效,请返回完整 JSON 题目数组。 请重试;原有题目未清空。',
  );
  await expect(page.locator('#advice')).toHaveText(/再试一次/);
  await page.locator('#locateBtn').click();
  await expect(page.locator('#advice')).toBeEmpty();
  const requests = service.requests.slice(asked);
  expect(requests.map(({ body }) => JSON.parse(body).max_tokens)).toEqual([8000, 8000, 8000]);
});

test('a year that the archive doesn’t hold: the batch is made, and the user hears it', async ({
  page,
  service,
}) => {
  service.behave(answer(reply(BATCH.slice(1).concat(question(5)))));
  await open(page);
  await page.locator('#askInput').fill('2026高考题');
  await generate(page);
  await expect(status(page)).toHaveText(
    /^完成 .* 识别到你要 2026 年真题:本机档案里没有 2026 年的题\(档案年份未知\)。.*已把素材题数提到 4 题。素材匹配未达目标/,
  );
  await expect(status(page)).toHaveClass('warn');

  await page.locator('#askInput').fill('2026 切线');
  await generate(page);
  await expect(status(page)).toContainText(/^完成.*没有 2026 年的题\(档案年份未知\)/);
  await expect(status(page)).not.toContainText('已把素材题数提到');
  expect(await page.evaluate(() => window.__trainTest!.lastYear())).toMatchObject({
    year: 2026,
    available: false,
    fallback: true,
    reason: '本机档案里没有 2026 年的题',
  });
});

test('without the material’s files the run goes on and says so', async ({ page, service, expectFault }) => {
  expectFault(/Failed to load resource/);
  service.behave(answer(reply([question(1), question(2), question(3), question(4)])));
  await page.route('**/js/corpus.js', route => route.abort());
  await open(page);
  await generate(page);
  await expect(status(page)).toHaveText(/\(⚠ js\/corpus\.js 载入失败\(文件缺失或被 CSP 拦下\)\)$/);
  await page.unroute('**/js/corpus.js');
  await page.route('**/yc_corpus.txt', route => route.fulfill({ status: 404 }));
  await generate(page);
  await expect(status(page)).toHaveText(/\(⚠ 内置语料读取失败\(数据库\/yc_corpus\.txt,HTTP 404\)\)$/);
  await page.unroute('**/yc_corpus.txt');
  await generate(page);
  await expect(status(page)).toHaveText(/^完成 [^⚠]*$/);
});

test('in the desktop host: its archive, its web search and its way to the AI service', async ({ page }) => {
  const paper = { src: 'zt/2026 北京卷.txt', text: `${STEM}${OPTIONS.join('')}` };
  const web = {
    title: '某校练习',
    url: 'https://example.org',
    text: `${question(2).stem}${OPTIONS.join('')}`,
  };
  const questions = [
    question(1, { stem: STEM, sourceId: 'local-1' }),
    question(2, { sourceId: 'web-1' }),
    question(3),
    question(4),
  ];
  await installHost(page, {
    mats: { ok: true, hits: [paper], year: 2026, strict: 5, filtered: 9, matched: 3, otherYears: 4 },
    webq: { ok: true, hits: [web] },
    ds: { ok: true, content: reply(questions), finish_reason: 'stop' },
  });
  await open(page);
  await page.locator('#askInput').fill('2026高考题');
  await generate(page);
  await expect(status(page)).toContainText('本地原文匹配 1 道,联网原文匹配 1 道');
  await expect(status(page)).toContainText('本机档案 2026 年命中 3 段,已取 1 段作为素材(如 2026 北京卷.txt)');
  const [mats, webq, ds] = await page.evaluate(() => window.hostMessages);
  expect(mats).toEqual({
    kind: 'mats',
    src: 'zt',
    loose: true,
    query: '2026 高考',
    year: 2026,
    _seq: 1,
    paperFirst: true,
    yearOnly: true,
  });
  expect(webq).toMatchObject({ kind: 'webq', query: '高中数学 2026 年高考真题', terms: ['2026', '高考'] });
  expect(ds).toMatchObject({ kind: 'ds', json: true, max_tokens: 4000, temperature: 0.25 });
  await expect(page.locator('#targetInfo')).toContainText('素材来源:2026 北京卷.txt');
});

/** Answers of language models to the window's own prompts, as they came. */
const ANSWERS = {
  'single-backslashes': ['blank', '3'],
  equations: ['blank', '3'],
  'pedigree-table': ['multi', '4'],
  'quotation-marks': ['essay', '3'],
  'open-line-breaks': ['essay', '3'],
} as const;

test('what language models really answer becomes cards with nothing raw in them', async ({
  page,
  service,
}) => {
  const asked = service.requests.length;
  await open(page);
  for (const [name, [type, difficulty]] of Object.entries(ANSWERS)) {
    service.behave(answer(readFileSync(join(__dirname, 'ai-answers', `${name}.txt`), 'utf8')));
    await page.locator('#qType').selectOption(type);
    await page.locator('#qDiff').selectOption(difficulty);
    await generate(page);
    await expect(status(page), name).toHaveText(/^完成/);
    for (const button of await page.locator('.sol-btn').all()) await button.click();
    await expect(page.locator('.qcard mjx-container:not(:has(svg))'), name).toHaveCount(0);
    const texts = await page.locator('.qcard').evaluateAll(cards =>
      cards.map(card => {
        const copy = card.cloneNode(true) as HTMLElement;
        for (const formula of copy.querySelectorAll('mjx-container')) formula.remove();
        return copy.textContent;
      }),
    );
    expect(texts, name).toHaveLength(4);
    for (const text of texts) expect(text, name).not.toMatch(/[$\\^{}]|\*\*|\|/);
  }
  expect(service.requests.length - asked).toBe(5);
});
