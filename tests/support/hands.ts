/** Presses that take as long as a hand's: the page sees the given moments, however busy the machine is. */
import type { Page } from '@playwright/test';

export interface Spot {
  x: number;
  y: number;
}

/** ms */
const HELD = 60;

/** Two presses at the same place, `gap` ms apart; fingers where the page has a touch screen. */
export async function pressTwice(page: Page, { x, y }: Spot, gap = 280): Promise<void> {
  const hand = await page.context().newCDPSession(page);
  const hasTouch = await page.evaluate(() => navigator.maxTouchPoints > 0);
  const start = Date.now();
  for (const clickCount of [1, 2]) {
    const pressed = start + (clickCount - 1) * gap;
    await new Promise(resolve => setTimeout(resolve, pressed - Date.now()));
    for (const [isDown, moment] of [
      [true, pressed],
      [false, pressed + HELD],
    ] as const) {
      const timestamp = moment / 1000;
      const sent = hasTouch
        ? hand.send('Input.dispatchTouchEvent', {
            type: isDown ? 'touchStart' : 'touchEnd',
            touchPoints: isDown ? [{ x, y }] : [],
            timestamp,
          })
        : hand.send('Input.dispatchMouseEvent', {
            type: isDown ? 'mousePressed' : 'mouseReleased',
            button: 'left',
            x,
            y,
            clickCount,
            timestamp,
          });
      if (clickCount === 2 && !isDown) await sent; // a busy page may answer later than the next press comes
    }
  }
  await hand.detach();
}

/** One finger that leaves while it still moves, within a fifth of a second. */
export async function swipe(page: Page, from: Spot, to: Spot): Promise<void> {
  const touch = await page.context().newCDPSession(page);
  const steps = 12;
  const start = Date.now() / 1000 - 0.2;
  for (let step = 0; step <= steps; step++) {
    const part = Math.min(1, step / (steps - 1));
    const at = { x: from.x + (to.x - from.x) * part, y: from.y + (to.y - from.y) * part };
    const type = step === 0 ? 'touchStart' : step === steps ? 'touchEnd' : 'touchMove';
    const touchPoints = type === 'touchEnd' ? [] : [at];
    await touch.send('Input.dispatchTouchEvent', { type, touchPoints, timestamp: start + step * 0.016 });
  }
  await touch.detach();
}

/** Scrolls by `dy` without a fling, and taps within half a second where the finger had come down. */
export async function scrollAndTap(page: Page, { x, y }: Spot, dy: number): Promise<void> {
  const touch = await page.context().newCDPSession(page);
  const start = Date.now() / 1000 - 0.5;
  for (const [type, seconds, moved] of [
    ['touchStart', 0, 0],
    ['touchMove', 0.05, dy / 2],
    ['touchMove', 0.1, dy],
    ['touchMove', 0.2, dy],
    ['touchEnd', 0.25],
    ['touchStart', 0.4, 0],
    ['touchEnd', 0.45],
  ] as const) {
    const touchPoints = moved === undefined ? [] : [{ x, y: y + moved }];
    await touch.send('Input.dispatchTouchEvent', { type, touchPoints, timestamp: start + seconds });
  }
}
