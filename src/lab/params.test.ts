import { expect, test } from '@playwright/test';
import { acceptedValue } from './params';

test('a value outside its range is brought back into it', () => {
  const param = { key: 'L', label: '', min: 0.2, max: 1.2 };
  const accepted = [-3, 0.5, 7].map(value =>
    acceptedValue(param, value, undefined, { word: '参数', typesWithoutRange: false }),
  );
  expect(accepted).toEqual([0.2, 0.5, 1.2]);
});
