import { runInNewContext } from 'node:vm';
import { expect, test } from '@playwright/test';
import { Room } from './room';

test('the steepest curve is noted at once, and only where it passes', () => {
  const room = new Room();
  room.clear(400, 300);
  const note = () => {
    room.addLine(40, 200, 48, -4e21);
    room.addLine(48, -4e21, 56, -1e65);
    room.addLine(200, -1.2e50, 208, 3.7e50);
  };
  // ends a loop that would go on for hours
  runInNewContext('note()', { note }, { timeout: 1000 });
  const isCrossed = (x: number, y: number) => room.isCrossed({ x, y, width: 8, height: 8 });
  expect([isCrossed(36, 190), isCrossed(36, 100), isCrossed(48, 0)]).toEqual([true, true, false]);
});
