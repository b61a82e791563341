import { expect, test } from '@playwright/test';
import { liveStateOf } from './live-state';

test('a damaged heartbeat loses its damaged fields alone', () => {
  const damaged = { subject: 'math', keyword: { toString: 1 }, t: '5', title: '砚川' };
  expect(liveStateOf(damaged as never)).toEqual({
    t: 0,
    subject: 'math',
    subjectName: '',
    selName: '',
    keyword: '',
    title: '砚川',
  });
  for (const record of [null, undefined, 7, 'text']) expect(liveStateOf(record as never).subject).toBe('');
});
