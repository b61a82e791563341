import { expect, test } from '@playwright/test';
import { respelt } from './spelling';

test('a percent sign hides nothing, powers are whole, and circled numbers are signs', () => {
  expect(respelt('5%\\times 20\\%=1\\%')).toBe('5\\%\\times 20\\%=1\\%');
  expect(respelt('ax^10+10^-3,\\sin^22x,\\int_0^12x,\\int_{-1}^12x,3d^104s^2,\\text{m^10}')).toBe(
    'ax^{10}+10^{-3},\\sin^22x,\\int_0^12x,\\int_{-1}^12x,3d^{10}4s^2,\\text{m^10}',
  );
  expect(respelt('\\textcircled{1}+\\ding{173}=\\textcircled 3')).toBe('①+②=③');
});
