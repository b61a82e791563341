import { expect, test } from '@playwright/test';
import type { Question } from '../contract';
import { summary } from './progress';

test('an exercise of our own doesn’t pass for a past paper in the closing line', () => {
  const closing = (file: string) => {
    const question = { _sourceKind: 'local', source: `本地原文匹配·${file}` } as Question;
    const outcome = { seconds: 1, realN: 2, yearNote: '', hasYear: false, failure: '' };
    return summary({ questions: [question], ...outcome }).text;
  };
  expect(closing('砚川自编·力学.txt')).toMatch(/,其余题未与素材匹配。$/);
  expect(closing('zt/2024 甲卷.txt')).toMatch(/,其余题不作为已核实真题。$/);
});
