import { expect, test } from '@playwright/test';
import type { Board } from '../../kit/knowledge';
import type { ShownPoint } from '../custom-points/record';
import { hopsFrom } from '../network/hops';
import { createNetwork } from '../network/network';
import { pushByTestingAllPairs } from './all-pairs';
import { focusTargets } from './focus-layout';
import { layOutLargeCloud } from './large-cloud';
import { relax } from './relaxation';
import { createRelayout } from './relayout';
import { clothOf, layOutSmallCloud } from './small-cloud';
import { layerBoard, rootBoard } from './special-boards';

const point = (id: string, board = 'a', links: string[] = [], importance = 3): ShownPoint => ({
  id,
  board,
  links,
  importance,
  name: id,
  core: 3,
  keywords: [],
  content: '',
});
const board = (id: string, name = id, layer?: boolean): Board => ({
  id,
  name,
  kind: 'major',
  color: '#ffffff',
  ...(layer && { layer }),
});
const distance = (a: { x: number; z: number }, b = { x: 0, z: 0 }) => Math.hypot(a.x - b.x, a.z - b.z);
const randomPoints = (count: number) =>
  Array.from({ length: count }, (_, i) =>
    point(`p${i}`, 'abc'[i % 3], [`p${(i * 7) % count}`, `p${(i + 3) % count}`], 1 + (i % 5)),
  );

test('the quick relaxation gives every point the same push as testing all pairs', () => {
  const { points, links } = createNetwork(randomPoints(300));
  for (const point of points) {
    point.x = 80 * Math.random() - 20;
    point.z = 60 * Math.random();
  }
  const quick = clothOf(points, links);
  const plain = clothOf(points, links);
  relax(quick, 3);
  relax(plain, 3, pushByTestingAllPairs);
  const differences = points.map(
    (_, i) => Math.abs(quick.vx[i] - plain.vx[i]) + Math.abs(quick.z[i] - plain.z[i]),
  );
  expect(Math.max(...differences)).toBeLessThan(1e-10);
});

test('a small cloud fills its radius, keeps linked points near and lets no glow hide another', () => {
  const { points, links } = createNetwork(randomPoints(132));
  layOutSmallCloud(points, links, [board('a'), board('b'), board('c')]);
  const farthest = Math.max(...points.map(point => distance(point)));
  expect(farthest).toBeGreaterThan(49);
  expect(farthest).toBeLessThan(52);
  const lacking = points.map(a =>
    Math.max(
      ...points
        .filter(b => b !== a)
        .map(b => Math.max(1.3, 0.62 * (a.glowRadius + b.glowRadius)) - distance(a, b)),
    ),
  );
  expect(Math.max(...lacking)).toBeLessThan(1e-6);
  const mean = (values: number[]) => values.reduce((sum, value) => sum + value, 0) / values.length;
  const linked = mean(links.map(({ a, b }) => distance(a, b)));
  expect(linked).toBeLessThan(0.8 * mean(points.map(point => distance(point, points[0]))));
});

test('a large cloud seats its boards in rows, and words behind their roots', () => {
  const boards = [board('words', '单词'), board('grammar', '语法'), board('eng-roots', '词根词缀')];
  const roots = Array.from({ length: 40 }, (_, i) => point(`root-${i}`, 'eng-roots'));
  const words = Array.from({ length: 900 }, (_, i) =>
    point(`w${i}`, 'words', i < 3 ? ['root-30'] : ['w0', 'root-30']),
  );
  const { points, find } = createNetwork([...words, point('g', 'grammar'), ...roots]);
  expect(rootBoard(boards)).toBe(boards[2]);
  expect(layerBoard(boards, points)).toBe(boards[0]);
  layOutLargeCloud(points, boards);

  // rows have 9, 15, 21 … seats; the grammar point takes the first
  const scale = 50 / Math.max(...points.map(point => distance(point)));
  expect(scale).toBe(1);
  const angle = (id: string) => Math.atan2(find(id)!.z, find(id)!.x);
  const unit = distance(find('w3')!) / 7.5; // the first word without a root
  expect(distance(find('g')!) / unit).toBeCloseTo(4.4, 0);
  expect(distance(find('root-7')!) / unit).toBeCloseTo(4.4, 0);
  expect(distance(find('root-8')!) / unit).toBeCloseTo(7, 0);
  const root = find('root-30')!;
  expect((distance(find('w0')!) - distance(root)) / unit).toBeCloseTo(2.1, 9);
  expect(distance(find('w0')!, find('w1')) / unit).toBeCloseTo(2.5, 1);
  expect(Math.cos(angle('w0') - angle('root-30'))).toBeLessThan(-0.9);

  const again = createNetwork(points.map(point => point.entry));
  layOutLargeCloud(again.points, boards);
  expect(again.points.map(point => point.x)).toEqual(points.map(point => point.x));
});

test('the word layer is the marked board, or one with more than 40 % of a large cloud', () => {
  const boards = [board('a'), board('b'), board('c', 'c', true)];
  const cloud = (sizes: Record<string, number>) =>
    createNetwork(
      Object.entries(sizes).flatMap(([id, size]) =>
        Array.from({ length: size }, (_, i) => point(`${id}${i}`, id)),
      ),
    ).points;
  expect(layerBoard(boards, cloud({ a: 900, c: 1 }))?.id).toBe('c');
  expect(layerBoard(boards, cloud({ a: 899, c: 1 }))).toBeUndefined();
  const unmarked = boards.slice(0, 2);
  expect(layerBoard(unmarked, cloud({ b: 1222, x: 1831 }))?.id).toBe('b');
  expect(layerBoard(unmarked, cloud({ b: 1221, x: 1832 }))).toBeUndefined();
  expect(layerBoard(unmarked, cloud({ b: 600, a: 600 }))?.id).toBe('a');
});

test('a selected point takes the middle and its relations gather around it, by number of links', () => {
  const { points, find } = createNetwork([
    point('center', 'a', ['n1', 'n2']),
    point('n1', 'solid', ['far']),
    point('n2', 'calculus'),
    point('far', 'a', ['farther']),
    point('farther', 'a', ['out']),
    point('out'),
    point('alone'),
  ]);
  for (const point of points) point.home = { x: 40 + 5 * point.index, z: 7 };
  const hops = hopsFrom(find('center')!, points.length, 4);
  expect([...hops]).toEqual([0, 1, 1, 2, 3, 4, 9]);
  const targets = focusTargets(points, hops, 140, () => 0.5);
  const radii = targets.slice(0, 5).map(target => Math.hypot(target.x, target.z));
  [0, 12, 12, 24, 36].forEach((radius, i) => {
    expect(radii[i]).toBeCloseTo(radius, 9);
  });
  // boards in the order of their ids, the first one a quarter turn from the start at half a turn
  expect(Math.atan2(targets[2].z, targets[2].x)).toBeCloseTo(-Math.PI / 2, 9);
  expect(Math.atan2(targets[1].z, targets[1].x)).toBeCloseTo(Math.PI / 2, 9);
  expect(targets.slice(5)).toMatchObject([points[5].home, points[6].home]);
});

test('all points go home when nothing is selected any more', () => {
  const network = createNetwork([point('a', 'a', ['b']), point('b'), point('c')]);
  const home = (i: number) => ({ x: 10 * i, z: 5 });
  for (const placed of network.points)
    Object.assign(placed, home(placed.index), { home: home(placed.index) });
  const relayout = createRelayout(network, false);
  for (const center of [network.points[1], undefined]) {
    relayout.begin(center, 1);
    relayout.advance(2);
  }
  expect(network.points.map(({ x, z }) => ({ x, z }))).toEqual([0, 1, 2].map(home));
});
