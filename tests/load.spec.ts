import { expect, test } from '@playwright/test';
import { crowdOpensMainPage, longAnswerStreams } from './speed/server-load';

test('200 phones open the main page at once and get every file whole', async () => {
  test.setTimeout(120000);
  const { damaged, files } = await crowdOpensMainPage();
  expect(files).toBeGreaterThan(200);
  expect(damaged).toBe(0);
});

test('a long streamed answer passes through without filling the server’s memory', async () => {
  const { whole, growth } = await longAnswerStreams();
  expect(whole).toBe(true);
  expect(growth).toBeLessThan(30);
});
