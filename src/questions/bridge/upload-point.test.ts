import { expect, test } from '@playwright/test';
import { digest, uploadPoint } from './upload-point';

const POINT = { id: 'a', name: 'b', board: 'c', importance: 3, keywords: ['x', 'y'], content: 'z' };

test('the digest follows what is uploaded', () => {
  expect(digest([])).toBe('61');
  expect(digest([{}])).toBe('mizujq');
  expect(digest([POINT])).toBe('1cgof01');

  const long = { ...POINT, content: 'z'.repeat(2500) };
  expect(uploadPoint({ ...long, content: `${long.content}!` }).content).toBe(long.content);
  expect(digest([{ ...long, content: `${long.content}!` }])).toBe(digest([long]));
  expect(digest([{ ...POINT, core: 5, links: ['q'] }])).toBe(digest([POINT]));
  for (const change of [
    { name: 'B' },
    { board: 'C' },
    { importance: 4 },
    { keywords: ['x'] },
    { content: '' },
  ]) {
    expect(digest([{ ...POINT, ...change }]), JSON.stringify(change)).not.toBe(digest([POINT]));
  }
});
