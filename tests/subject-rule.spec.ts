import { expect, test } from './support/test';

// pages under test get their knowledge base from the test, not from the offline cache
test.use({ serviceWorkers: 'block' });

test('the address, then the last choice, then mathematics decide the subject', async ({ page }) => {
  const requested: string[] = [];
  await page.route('**/js/data*.js', route => {
    requested.push(/data[\w-]*/.exec(route.request().url())![0]);
    return route.fulfill({ contentType: 'text/javascript', body: '' });
  });
  await page.route('**/js/app.js', route => route.fulfill({ contentType: 'text/javascript', body: '' }));
  await page.goto('/index.html');
  const cases: [query: string, stored: string, file: string][] = [
    ['', '', 'data'],
    ['?subject=chem', 'physics', 'data_chem'],
    ['', 'eng', 'data_eng'],
    ['?subject=Chem', 'bio', 'data_bio'],
    ['?subject=chemistry&subject=bio', 'physics', 'data-physics'],
    ['?skip=1&subject=bio2', '', 'data_bio'],
    ['?subject=', 'chemistry', 'data'],
  ];
  for (const [query, stored, file] of cases) {
    await page.evaluate(value => localStorage.setItem('yc_subject', value), stored);
    requested.length = 0;
    await page.goto(`/index.html${query}`);
    expect(requested, `${query} with ${stored} stored`).toEqual([file]);
  }
});
