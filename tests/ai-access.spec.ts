import type { Page } from '@playwright/test';
import type { AiRequestOptions, HostChatReply } from '../src/ai/access/contract';
import { answer, refuse, stall, startAiService, stream } from './support/ai-service';
import { startCompanion } from './support/companion-server';
import { installHost, installPhoneShell } from './support/shells';
import { expect, test } from './support/test';

const QUESTION: AiRequestOptions = { key: 'sk-1', messages: [{ role: 'user', content: '你好' }] };

const askIn = (page: Page, options: AiRequestOptions = QUESTION) =>
  page.evaluate(asked => window.YCAi!.request(asked), options);

test('through the companion server: body, answer and readable refusals', async ({ page, expectFault }) => {
  const service = await startAiService();
  const server = await startCompanion({ service: service.address });
  await page.goto(`${server.origin}/train.html`);
  expect(await page.evaluate(() => [window.YCAi!.mode, window.YCAi!.describe()])).toEqual([
    'proxy',
    '模式C·本地代理 POST /api/ds',
  ]);

  service.behave(answer('<think>先想一想</think>\n\n答案', 'length'));
  const asked = { ...QUESTION, temperature: 0, max_tokens: 0, json: true };
  expect(await askIn(page, asked)).toEqual({ ok: true, content: '答案', finish_reason: 'length' });
  expect(service.requests[0].body).toBe(
    JSON.stringify({
      model: 'deepseek-chat',
      messages: QUESTION.messages,
      max_tokens: 2400,
      temperature: 0,
      response_format: { type: 'json_object' },
    }),
  );

  expectFault(/Failed to load resource/);
  const refusals: [Parameters<typeof service.behave>[0], string][] = [
    [refuse(401, 'wrong key'), 'wrong key'],
    [refuse(402, 'no money'), '本地代理返回 HTTP 402:no money'],
    [
      refuse(404, 'x'),
      '本地代理 /api/ds 不可用(404)。请用「启动手机版」或 node server.js 启动后再访问本页。',
    ],
    [answer(''), 'AI 未返回可用内容'],
    [
      stream(['<html>'], 0),
      '本地代理 /api/ds 未就绪(返回了非 JSON 内容)。请用「启动手机版」启动,而不是直接打开 html 文件。',
    ],
  ];
  for (const [behaviour, err] of refusals) {
    service.behave(behaviour);
    expect(await askIn(page)).toEqual({ ok: false, err });
  }

  service.behave(stall);
  expect(await askIn(page, { ...QUESTION, timeout: 600 })).toEqual({
    ok: false,
    err: 'AI 请求超时(1 秒无响应),请检查网络后重试',
  });
  // an answer that has begun in time may take longer than the time-out
  const long = JSON.stringify({ choices: [{ message: { content: '慢' } }] });
  service.behave(stream([long.slice(0, 10), long.slice(10, 20), long.slice(20)], 300));
  expect(await askIn(page, { ...QUESTION, timeout: 500 })).toMatchObject({ ok: true, content: '慢' });

  expect(await askIn(page, { key: 'sk-1', messages: [] })).toMatchObject({
    err: '内部错误:请求缺少 messages',
  });
  expect(await askIn(page, { ...QUESTION, key: '' })).toMatchObject({
    err: '未设置 DeepSeek API Key(请在页面里填入后保存)',
  });
  expect(await askIn(page, { ...QUESTION, key: 'sk-1，' })).toMatchObject({
    err: 'API Key 含有多余的字符(如中文标点),请重新粘贴后保存',
  });
  await server.stop();
  expect(await askIn(page)).toMatchObject({ ok: false, err: expect.stringMatching(/^网络请求失败:/) });
  await service.stop();
});

test('in the phone shell: calls the service itself and reads the shell’s own replies', async ({ page }) => {
  await installPhoneShell(page, { platform: 'android' });
  await page.goto('/train.html');
  expect(await page.evaluate(() => window.YCAi!.mode)).toBe('native');

  const replyWith = (reply: unknown) =>
    page.evaluate(parsed => {
      window.fetch = async (address, options) => {
        Object.assign(window, {
          sent: [String(address), new Headers(options?.headers).get('authorization')],
        });
        return parsed as Response;
      };
    }, reply);
  const choices = [{ message: { content: '直连' }, finish_reason: 'stop' }];
  const cases: [reply: unknown, result: unknown][] = [
    [
      { statusCode: 200, data: { choices } },
      { ok: true, content: '直连', finish_reason: 'stop' },
    ],
    [
      { status: 200, choices },
      { ok: true, content: '直连', finish_reason: 'stop' },
    ],
    [
      { statusCode: 401, data: { error: { message: 'x' } } },
      { ok: false, err: 'API Key 无效或已过期(401):x' },
    ],
    [
      { statusCode: 402, data: {} },
      { ok: false, err: 'DeepSeek 账户余额不足(402)' },
    ],
    [
      { statusCode: 429, data: { message: 'x' } },
      { ok: false, err: '请求过于频繁(429),请稍后重试' },
    ],
    [
      { statusCode: 503, data: 'down' },
      { ok: false, err: 'AI 接口返回 HTTP 503:down' },
    ],
    [
      { ok: true, data: {} },
      { ok: false, err: 'AI 未返回可用内容' },
    ],
  ];
  for (const [reply, result] of cases) {
    await replyWith(reply);
    expect(await askIn(page)).toEqual(result);
  }
  expect(await page.evaluate(() => (window as unknown as { sent: string[] }).sent)).toEqual([
    'https://api.deepseek.com/chat/completions',
    'Bearer sk-1',
  ]);
});

test('in the desktop host: one message, every kind of reply', async ({ page }) => {
  await installHost(page);
  await installPhoneShell(page); // the host comes first
  // the question window would register its own way to ask the host
  await page.route('**/js/train.js', route => route.fulfill({ contentType: 'text/javascript', body: '' }));
  await page.goto('/train.html');
  expect(await askIn(page)).toEqual({ ok: false, err: '桌面宿主通道未注册(页面脚本加载顺序异常)' });

  const result = (reply: unknown, thrown?: string) =>
    page.evaluate(
      async ([answered, fault, question]) => {
        const sent: unknown[] = [];
        window.YCAi!.setHostSender(async message => {
          sent.push(message);
          if (fault) throw new Error(fault);
          return answered as HostChatReply;
        });
        window.YCAi!.setHostSender(undefined as never); // not a sender: the one before stays
        return [await window.YCAi!.request(question), sent] as const;
      },
      [reply, thrown, QUESTION] as const,
    );
  const [answered, sent] = await result({ ok: true, content: '' });
  expect(answered).toEqual({ ok: true, content: '', finish_reason: '' });
  expect(sent).toEqual([
    {
      kind: 'ds',
      key: 'sk-1',
      json: false,
      model: 'deepseek-chat',
      messages: QUESTION.messages,
      max_tokens: 2400,
      temperature: 0.3,
    },
  ]);
  const faults: [unknown, string | undefined, string][] = [
    [null, undefined, '宿主无响应'],
    [{ _timeout: true }, undefined, 'AI 请求超时(请稍后重试或检查网络)'],
    [{ ok: true }, undefined, '宿主返回内容为空'],
    [{ ok: false, err: '余额不足' }, undefined, '余额不足'],
    [{ ok: false }, undefined, 'AI 请求失败'],
    [null, '断开', '宿主通道异常:断开'],
  ];
  for (const [reply, thrown, err] of faults) {
    expect((await result(reply, thrown))[0]).toEqual({ ok: false, err });
  }
});
