import { expect, test } from '@playwright/test';
import { subjFilterOf } from './search-query';

test('the archive is searched in the subject’s own part', () => {
  expect(['高中物理', '高中数学'].map(subjFilterOf)).toEqual(['物理', '']);
});
