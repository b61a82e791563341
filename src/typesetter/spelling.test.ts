import { expect, test } from '@playwright/test';
import { respelt } from './spelling';

test('a percent sign hides nothing, and circled numbers are signs', () => {
  expect(respelt('5%\\times 20\\%=1\\%')).toBe('5\\%\\times 20\\%=1\\%');
  expect(respelt('\\textcircled{1}+\\ding{173}=\\textcircled 3')).toBe('①+②=③');
});
