import { expect, test } from '@playwright/test';
import type { KnowledgeBase } from '../../kit/knowledge';
import { levelOf, pointsFor, type StoredRecord } from './record';

const BASE = {
  subject: 'math',
  boards: [{ id: 'fn' }],
  points: [{ id: 'fn-1' }, { id: 'fn-2' }],
} as KnowledgeBase;

const record = (more: StoredRecord): StoredRecord => ({
  id: 'u1',
  name: '点',
  board: 'fn',
  subject: 'math',
  ...more,
});
const read = (...records: StoredRecord[]) => pointsFor(BASE, records);

test('records of other subjects, unknown boards and taken ids are left out', () => {
  const kept = read(
    record({ id: 'u1' }),
    record({ id: 'u2', subject: undefined }),
    record({ id: 'u3', subject: 'bio' }),
    record({ id: 'u4', board: 'gone' }),
    record({ id: 'u5', name: '' }),
    record({ id: 'fn-1' }),
  );
  expect(kept.map(point => [point.id, point.subject])).toEqual([
    ['u1', 'math'],
    ['u2', 'math'],
  ]);
});

test('levels are whole numbers from 1 to 5', () => {
  const cases: [stored: unknown, level: number][] = [
    [4.5, 5],
    ['4.5', 5],
    [2.5, 3],
    [9, 5],
    [-2, 1],
    [0, 3],
    [undefined, 3],
    ['很多', 3],
    [{ valueOf: 1 }, 3],
  ];
  for (const [stored, level] of cases) expect(levelOf(stored), String(JSON.stringify(stored))).toBe(level);
});

test('damaged fields take their defaults, links to points that are not shown disappear', () => {
  const [point] = read(
    record({
      keywords: '一个词',
      links: ['fn-2', 'u9', { toString: 1 }],
      content: ' 文 ',
      customColor: '#FFF',
    }),
  );
  expect(point).toMatchObject({ keywords: [], links: ['fn-2'], content: '文', customColor: null });
  expect(read(record({ customColor: '#FFaa00' }))[0].customColor).toBe('#FFaa00');
});

test('an id stands once: the record that names its subject counts', () => {
  const old = record({ subject: '', name: '旧' });
  expect(read(old, record({ name: '新' })).map(point => point.name)).toEqual(['新']);
});
