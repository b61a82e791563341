/** The laboratories on a phone: one at a time, one column at a time, the symbols in a dock. */
import { scrollAndTap, swipe } from './support/hands';
import { expect, test } from './support/test';

test.use({ viewport: { width: 390, height: 844 }, serviceWorkers: 'block' });

test('a laboratory shows one column at a time and makes room for the next', async ({ page }) => {
  await page.goto('/index.html?skip=1&subject=physics');
  const enter = (kind: string) => page.evaluate(k => window.__ycLabTest!.enter(k), kind);
  await enter('plab');
  const [list, data] = [page.locator('.pl-left'), page.locator('.pl-right')];
  await expect(list).toBeVisible();
  await expect(data).toBeHidden();
  await page.locator('.pl-item').first().click();
  await expect(data).toBeVisible();
  await expect(list).toBeHidden();

  await enter('psandbox');
  await expect(page.locator('#plRoot')).toHaveCount(0);
  const handle = page.locator('#ymDockHandle');
  const box = (await handle.boundingBox())!;
  await page.mouse.move(box.x + 80, box.y + 10);
  await page.mouse.down();
  await page.mouse.move(box.x + 80, box.y - 60, { steps: 4 });
  await page.mouse.up();
  await expect(handle.getByRole('button')).toBeVisible();
  await handle.getByRole('button').click();
  await handle.click(); // in its middle, where the button comes up
  await expect(handle.getByRole('button')).toBeVisible();
});

test('the newest observation is in sight: its number, its equation and what was seen first', async ({
  page,
}) => {
  await page.goto('/index.html?skip=1&subject=chem');
  await page.evaluate(() => window.__ycLabTest!.enter('clab'));
  const observe = page.getByRole('button', { name: '观察一次' });
  const newest = page.locator('#clTable tbody tr').last();
  const panel = page.locator('.cl-right');
  for (const { id } of await page.evaluate(() => window.YC_CLAB!.list())) {
    await page.evaluate(one => document.querySelector<HTMLElement>(`[data-id="${one}"]`)!.click(), id);
    await observe.click();
    await observe.click();
    await expect(newest.locator('.cl-tdn')).toHaveText('2');
    const { y, height } = (await panel.boundingBox())!;
    for (const part of ['.cl-tdn', '.cl-eq', '.cl-phen li']) {
      const box = (await newest.locator(part).first().boundingBox())!;
      expect(box.y, `${id} ${part}`).toBeGreaterThanOrEqual(y);
      expect(box.y + 16, `${id} ${part}`).toBeLessThan(y + height);
    }
  }
});

test.describe('with a finger', () => {
  test.use({ hasTouch: true, isMobile: true });

  test('what only scrolls the settings, or touches their text, sets nothing', async ({ page }) => {
    await page.goto('/index.html?skip=1&subject=physics');
    await page.evaluate(() => window.__ycLabTest!.enter('plab'));
    await page.locator('.pl-item').nth(1).tap();
    const slider = page.locator('.pl-prange').first();
    const value = await slider.inputValue();
    const { x, y, width, height } = (await slider.boundingBox())!;
    const finger = { x: x + 0.9 * width, y: y + height / 2 };
    await swipe(page, finger, { x: finger.x, y: finger.y - 150 });
    await expect.poll(() => page.locator('.pl-right').evaluate(panel => panel.scrollTop)).toBeGreaterThan(50);
    await expect(slider).toHaveValue(value);
    await page.waitForTimeout(300); // the panel has come to rest

    // the browser would take a tap on the number for one on the slider below
    await page.locator('.pl-pval').first().tap();
    await expect(slider).toHaveValue(value);

    // a finger that stops the moving page and happens to come down on the slider
    await slider.evaluate((input: HTMLInputElement) => {
      const finger = { bubbles: true, pointerType: 'touch', clientX: 100 };
      document.body.dispatchEvent(new PointerEvent('pointercancel', finger));
      input.closest('.pl-right')!.dispatchEvent(new Event('scroll'));
      input.dispatchEvent(new PointerEvent('pointerdown', finger));
      input.value = input.max;
      input.dispatchEvent(new PointerEvent('pointerup', finger));
    });
    await expect(slider).toHaveValue(value);
  });

  test('a tap right after scrolling the list chooses what has come there', async ({ page }) => {
    await page.goto('/index.html?skip=1&subject=physics');
    await page.evaluate(() => window.__ycLabTest!.enter('plab'));
    const { x, y } = (await page.locator('.pl-item').nth(4).boundingBox())!;
    await scrollAndTap(page, { x: x + 60, y: y + 20 }, -100);
    await expect(page.locator('.pl-right')).toBeVisible();
  });

  test('after a flick, on the cloud or in a laboratory, the next tap counts', async ({ page }) => {
    await page.goto('/index.html?skip=1&subject=physics');
    await page.evaluate(() => {
      window.addEventListener('click', () => document.body.toggleAttribute('data-tapped', true), true);
    });
    const flickAndTap = async (selector: string, dx: number, dy: number) => {
      const { x, y, width, height } = (await page.locator(selector).first().boundingBox())!;
      const finger = { x: x + width / 2, y: y + height / 2 };
      await page.evaluate(() => document.body.toggleAttribute('data-tapped', false));
      await swipe(page, finger, { x: finger.x + dx, y: finger.y + dy });
      await page.touchscreen.tap(190, 20);
      await expect(page.locator('[data-tapped]'), `after a flick on ${selector}`).toHaveCount(1);
    };
    const enter = (kind: string) => page.evaluate(k => window.__ycLabTest!.enter(k), kind);
    await flickAndTap('#scene', -120, -80);
    await enter('xiwang');
    await flickAndTap('.xw-stage > canvas', -100, 0);
    await enter('plab');
    await page.locator('.pl-item').first().tap();
    await flickAndTap('.pl-canvas', -100, 0);
    await enter('psandbox');
    await flickAndTap('#ymDockHandle', 0, -200);
    await flickAndTap('.ps-panel .ps-char', 0, -300);
    await flickAndTap('.ps-table', 0, -200);
  });

  test('the tremble of a tap is not claimed: Safari would press no button', async ({ page }) => {
    await page.goto('/index.html?skip=1');
    const claimed = await page.locator('#detailClose').evaluate(button => {
      const send = (type: string, clientX: number) => {
        const touches = [new Touch({ identifier: 1, target: button, clientX, clientY: 0 })];
        return !button.dispatchEvent(new TouchEvent(type, { bubbles: true, cancelable: true, touches }));
      };
      send('touchstart', 0);
      return [send('touchmove', 2), send('touchmove', 20)];
    });
    expect(claimed).toEqual([false, true]);
  });
});
