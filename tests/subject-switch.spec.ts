import { chromium, type Page } from '@playwright/test';
import { browserPath } from './support/browser';
import { openSmallCloud, SMALL_BASE } from './support/small-base';
import { expect, test } from './support/test';

// pages under test get their knowledge base from the test, not from the offline cache
test.use({ serviceWorkers: 'block' });

const BIOLOGY = { ...SMALL_BASE, subject: 'bio', subjectName: '高中生物' };

const serveBiology = (page: Page) =>
  page.route('**/js/data_bio.js', route =>
    route.fulfill({ contentType: 'text/javascript', body: `window.BIO_DB = ${JSON.stringify(BIOLOGY)};` }),
  );

async function choose(page: Page, subject: string): Promise<void> {
  await page.locator('#subjectBtn').click();
  await page.locator('#subjectMenu').getByText(subject).click();
}

test('a press leaves the intro, and neither it nor the impatient ones after it press anything behind it', async ({
  page,
}) => {
  await openSmallCloud(page, '');
  await expect(page.locator('#intro')).toBeVisible();
  await page.waitForTimeout(1500); // the cloud has its size
  const { x, y } = await page.evaluate(() => window.__yc3D!.screenOf('ana-ellipse')!);
  const button = (await page.locator('#subjectBtn').boundingBox())!;
  await page.mouse.click(button.x + 20, button.y + 20);
  await expect(page.locator('#subjectMenu')).toBeHidden();
  for (let press = 0; press < 3; press++) {
    await page.waitForTimeout(300);
    await page.mouse.click(x, y);
  }
  await expect(page.locator('#intro')).toHaveCount(0);
  await expect(page.locator('#app')).toHaveCSS('opacity', '1');
  await expect(page.locator('#detailPanel')).not.toHaveClass(/open/);
});

test('a press leaves the intro even when it comes before the scripts', async ({ page }) => {
  await page.route('**/js/app.js', async route => {
    await page.mouse.click(200, 300);
    await page.waitForTimeout(300); // a slow connection
    await route.continue();
  });
  await openSmallCloud(page, '');
  await expect(page.locator('#intro')).toHaveCount(0);
});

test('the menu leads to another subject and back', async ({ page }) => {
  await serveBiology(page);
  await openSmallCloud(page);
  await choose(page, '语文');
  await expect(page.locator('#toast')).toHaveText(
    '「语文」知识云建设中,当前开放:数学 / 化学 / 物理 / 英语 / 生物',
  );
  await expect(page.locator('#subjectMenu')).toBeHidden();

  await choose(page, '生物');
  await page.waitForURL('**/index.html?subject=bio');
  await expect(page).toHaveTitle('砚川 V2.5.2 · 高中生物知识网络');
  await expect(page.locator('#subjectLabel')).toHaveText('生物');
  await expect(page.locator('#searchInput')).toHaveAttribute('placeholder', /光合作用/);
  await expect(page.locator('#xmask')).toHaveCSS('opacity', '0');
  expect(await page.evaluate(() => localStorage.getItem('yc_subject'))).toBe('bio'); // for the next visit

  await page.goBack();
  await expect(page.locator('#subjectLabel')).toHaveText('数学');
  await page.goForward();
  await expect(page.locator('#subjectLabel')).toHaveText('生物');

  await choose(page, '数学');
  await page.waitForURL(/index\.html$/);
  await expect(page.locator('#intro')).toBeHidden(); // a switch arrives without the intro
  await expect(page.locator('#subjectLabel')).toHaveText('数学');
  await page.reload();
  await expect(page.locator('#intro')).toBeVisible();
});

test('with two tabs, the questions are asked about the point and subject of their own, and lead back there', async ({
  page,
  context,
}) => {
  await openSmallCloud(page);
  const other = await context.newPage();
  await serveBiology(other);
  await openSmallCloud(other);
  await choose(other, '生物');
  await expect(other.locator('#subjectLabel')).toHaveText('生物');

  await page.evaluate(() => window.__yc3D!.select('ana-ellipse'));
  await other.locator('#searchInput').fill('抛物线');
  await other.waitForTimeout(1500); // its latest state is written
  await page.locator('#dTrain').click();
  await expect(page.locator('#pSubject')).toHaveText('科目:数学');
  await expect(page.locator('#pPoint')).toContainText('椭圆');
  await page.locator('#ycBack').click();
  await expect(page.locator('#subjectLabel')).toHaveText('数学');
});

test('a page that the browser brings back from its history is neither dark nor dead', async ({ baseURL }) => {
  const browser = await chromium.launch({
    executablePath: browserPath(),
    ignoreDefaultArgs: ['--disable-back-forward-cache'],
  });
  const page = await browser.newPage({ baseURL, serviceWorkers: 'block' });
  await serveBiology(page);
  await openSmallCloud(page);
  await page.evaluate(() => {
    window.addEventListener('pageshow', event => {
      document.title = event.persisted ? 'brought back' : 'loaded anew';
    });
  });
  await choose(page, '生物');
  await expect(page.locator('#subjectLabel')).toHaveText('生物');
  await page.evaluate(() => window.history.back());
  await expect(page).toHaveTitle('brought back');
  await expect(page.locator('#xmask')).toHaveCSS('opacity', '0');
  await choose(page, '生物');
  await page.waitForURL('**/index.html?subject=bio');
  await browser.close();
});
