import { expect, test } from '@playwright/test';
import type { Entry } from '../state';
import { type Label, type Picture, type Place, placeLabels } from './label';
import { Room } from './room';

const place = (x: number, y: number): Place => ({ lines: ['P'], x, y, width: 20, height: 16 });

const labelled = (...places: Place[]): Label => ({
  entry: { id: 'P', _fe: 0, _ok: true, _kind: 'pt', _moves: true } as Entry,
  style: { color: 'white', size: 12 },
  places,
});

/** Where the label stands in a picture with these things in it. */
function standing(label: Label, picture: Picture, ...things: ((room: Room) => void)[]): [number, number] {
  const room = new Room();
  room.clear(400, 300);
  for (const add of things) add(room);
  const { x, y } = placeLabels([label], room, picture).get(label)!;
  return [x, y];
}

const word = (room: Room) => room.take(place(110, 100));
const line = (room: Room) => room.addLine(112, 0, 112, 300);

test('words take the wanted place unless something is there, the canvas ends or a line passes', () => {
  const places = [place(100, 100), place(200, 100), place(200, 200)];
  expect(standing(labelled(...places), 'new')).toEqual([100, 100]);
  expect(standing(labelled(...places), 'new', word)).toEqual([200, 100]);
  expect(standing(labelled(...places), 'new', line)).toEqual([200, 100]);
  expect(standing(labelled(place(390, 100), ...places), 'new')).toEqual([100, 100]);
  // with nothing better they stay
  expect(standing(labelled(place(100, 100)), 'new', word)).toEqual([100, 100]);
});

test('in a moving picture words let a line pass, glide out of a word’s way, and rest when the picture does', () => {
  const label = labelled(place(100, 100), place(200, 100));
  expect(standing(label, 'moving')).toEqual([100, 100]);
  expect(standing(label, 'moving', line)).toEqual([100, 100]);
  const [first] = standing(label, 'moving', word);
  const [second] = standing(label, 'moving', word);
  expect(first).toBeGreaterThan(100);
  expect(first).toBeLessThan(130);
  expect(second).toBeGreaterThan(first);
  // they don't hurry back, and zooming doesn't stir them
  expect(standing(label, 'moving')[0]).toBeGreaterThan(second);
  expect(standing(label, 'moved')).toEqual([200, 100]);
  expect(standing(label, 'new')).toEqual([100, 100]);
});
