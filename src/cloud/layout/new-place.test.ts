import { expect, test } from '@playwright/test';
import { clearOf, startPlace } from './new-place';

const extremes = [() => 0, () => 0.5, () => 0.9999];

test('a new point starts near the middle of its related points, or on the rim', () => {
  for (const random of extremes) {
    const near = startPlace(
      [
        { x: 10, z: -20 },
        { x: 20, z: -10 },
      ],
      random,
    );
    expect(Math.abs(near.x - 15)).toBeLessThanOrEqual(8);
    expect(Math.abs(near.z + 15)).toBeLessThanOrEqual(8);
    const rim = startPlace([], random);
    const distance = Math.hypot(rim.x, rim.z);
    expect(distance).toBeGreaterThanOrEqual(32 - 1e-9);
    expect(distance).toBeLessThan(50);
  }
});

test('it moves away from the points that it would overlap, and no further', () => {
  const others = [
    { x: 0, z: 0, glowRadius: 2.15 },
    { x: 3, z: 0, glowRadius: 2.15 },
    { x: 30, z: 30, glowRadius: 2.15 },
  ];
  const place = clearOf(others, { x: 1, z: 0.5, glowRadius: 1.71 }, 160);
  for (const other of others) {
    expect(Math.hypot(place.x - other.x, place.z - other.z)).toBeGreaterThan(2.6 - 1e-3);
  }
  expect(Math.hypot(place.x, place.z)).toBeLessThan(8);
  expect(clearOf(others, { x: 10, z: 10, glowRadius: 1.71 }, 160)).toEqual({ x: 10, z: 10 });
});
