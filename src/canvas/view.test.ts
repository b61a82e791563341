import { expect, test } from '@playwright/test';
import type { Engine } from './state';
import { zoomAt } from './view';

test('the point under the pointer stays there, on stretched axes too', () => {
  const cam = { scale: 40, stretch: 3, ox: 300, oy: 200 };
  zoomAt({ cam, playing: true, frameRequested: true } as Engine, 2, 100, 80);
  expect(cam).toMatchObject({ scale: 80, ox: 500, oy: 320 });
});
