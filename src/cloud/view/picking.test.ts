import { expect, test } from '@playwright/test';
import { createNetwork } from '../network/network';
import { pointOn } from './picking';

test('the pointer finds the nearest shown point, seen along the camera’s ray', () => {
  const point = (id: string) => ({
    id,
    name: id,
    board: 'a',
    importance: 3,
    core: 3,
    keywords: [],
    content: '',
    links: [],
  });
  const { points } = createNetwork(['near', 'far', 'behind'].map(point));
  [10, 30, -10].forEach((x, i) => {
    points[i].x = x;
  });
  const height = points[0].y;
  const pick = (y: number, lift = 0) =>
    pointOn(points, { origin: { x: 0, y, z: 0 }, direction: { x: 1, y: 0, z: 0 } }, () => lift)?.entry.id;
  expect(pick(height)).toBe('near');
  expect(pick(height + 1.73)).toBe('near');
  expect(pick(height + 1.75)).toBeUndefined();
  expect(pick(height + 1.9, 0.2)).toBe('near');
  points[0].shown = false;
  expect(pick(height)).toBe('far');

  points[0].shown = true;
  points[0].z = 1.5; // its reach covers the light behind it
  expect(pick(height)).toBe('far');
  expect(pick(height + 0.8)).toBe('near');
});
