import { expect, test } from '@playwright/test';
import { EXPERIMENTS } from '../../../tests/support/registered';
import { defaultParams } from '../params';
import { createContext } from '../random';

test('a conclusion speaks of the rows, wherever the controls stand by then', () => {
  const context = createContext(1);
  for (const { id, params, measure, conclude } of EXPERIMENTS) {
    const set = defaultParams(params);
    // whole series: what is measured next in this process begins with the first of its series again
    const rows = Array.from({ length: 24 }, () => measure(set, context));
    const found = conclude!(rows, set, context);
    for (const param of params!) {
      const values = 'options' in param ? param.options.map(({ value }) => value) : [param.min!, param.max!];
      for (const value of values)
        expect(conclude!(rows, { ...set, [param.key]: value }, context), `${id} ${param.key}`).toEqual(found);
    }
  }
});
