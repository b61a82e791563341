import { expect, test } from '@playwright/test';
import { createNetwork } from '../network/network';
import { AROUND, aimedPoint } from './picking';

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

/** Points ahead of a camera that looks along the x axis, at this distance and this far aside. */
function pointsAt(places: Record<string, [ahead: number, aside: number]>) {
  const { points } = createNetwork(Object.keys(places).map(point));
  points.forEach((made, i) => {
    [made.x, made.z] = Object.values(places)[i];
  });
  const pick = (above: number, lift = 0) => {
    const ray = { origin: { x: 0, y: points[0].y + above, z: 0 }, direction: { x: 1, y: 0, z: 0 } };
    return aimedPoint(points, ray, AROUND, () => lift)?.entry.id;
  };
  return { points, pick };
}

test('a shown point is hit within its reach, the front one first', () => {
  const { points, pick } = pointsAt({ near: [10, 0], far: [30, 0], behind: [-10, 0] });
  expect(pick(0)).toBe('near');
  points[1].shown = false;
  expect(pick(1.73)).toBe('near');
  expect(pick(1.75)).toBeUndefined();
  expect(pick(1.9, 0.2)).toBe('near');
  points[0].shown = false;
  points[1].shown = true;
  expect(pick(0)).toBe('far');
});

test('who aims at a point hits it, also where the reach of one in front of it covers it', () => {
  const { pick } = pointsAt({ 'in front': [10, 1.5], 'aimed at': [30, 0.1] });
  expect(pick(0)).toBe('aimed at');
});
