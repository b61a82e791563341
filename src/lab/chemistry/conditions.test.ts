import { expect, test } from '@playwright/test';
import { choiceOf, numberOf, numberWithin } from './conditions';

test('conditions that are no numbers take the standard value, a real 0 stays', () => {
  for (const none of [null, undefined, '', true, 'abc', Number.NaN])
    expect(numberOf({ temp: none }, 'temp', 5)).toBe(5);
  expect([numberOf({ temp: '0.2' }, 'temp', 5), numberOf({ temp: 0 }, 'temp', 5)]).toEqual([0.2, 0]);
  expect([numberWithin({ temp: 900 }, 'temp', 25, 0, 100), choiceOf({}, 'metal', 'fe')]).toEqual([100, 'fe']);
});
