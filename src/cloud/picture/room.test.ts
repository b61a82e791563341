import { expect, test } from '@playwright/test';
import { giveRoom } from './room';

test('of two names that overlap only the weightier stays', () => {
  const name = (x: number, weight: number) => ({ x, y: 0, width: 40, height: 12, weight, hasRoom: false });
  const [light, heavy, apart] = [name(0, 1), name(20, 9), name(90, 1)];
  giveRoom([light, heavy, apart]);
  expect([light, heavy, apart].map(({ hasRoom }) => hasRoom)).toEqual([false, true, true]);
});
