import { expect, test } from '@playwright/test';
import { EXPERIMENTS } from '../../../tests/support/registered';
import { defaultParams } from '../params';
import { createContext } from '../random';

/** so that what is measured next in this process begins with the first of its series again */
const WHOLE_SERIES = 24;

test('a caller needs no bench: neither for a measurement, nor for rows that it has written down', () => {
  for (const { id, params, measure, conclude } of EXPERIMENTS) {
    const set = defaultParams(params);
    const rows = Array.from({ length: WHOLE_SERIES }, () => measure(set, undefined as never));
    const written = JSON.parse(JSON.stringify(rows));
    expect(conclude!(written, set, undefined as never), id).toEqual(conclude!(rows, set, undefined as never));
    expect(conclude!([], set, undefined as never)!.text, `${id} without rows`).toBeTruthy();
    expect(Object.keys(rows[0]), id).not.toContain('settings');
  }
});

test('a conclusion speaks of the rows, wherever the controls stand by then', () => {
  const context = createContext(1);
  for (const { id, params, measure, conclude } of EXPERIMENTS) {
    const set = defaultParams(params);
    const rows = Array.from({ length: WHOLE_SERIES }, () => measure(set, context));
    const found = conclude!(rows, set, context);
    const copied = JSON.parse(JSON.stringify(rows)); // knows its values alone
    expect(conclude!(copied, set, context), `${id}, rows from elsewhere`).toEqual(found);
    for (const param of params!) {
      const values = 'options' in param ? param.options.map(({ value }) => value) : [param.min!, param.max!];
      for (const value of values)
        expect(conclude!(rows, { ...set, [param.key]: value }, context), `${id} ${param.key}`).toEqual(found);
    }
  }
});

const WEAK = { B: 0.05, I: 0.5, L: 0.02 };
/** settings of each row, and what the conclusion has to add to its usual words */
const LIMITS: [id: string, rows: object[], says: string][] = [
  ['resistivity', [{ mat: 0 }], '结果不可靠'],
  ['multimeter', [{ range: 0 }, { range: 1 }], '用 ×1、×10 挡测 2 组'],
  ['multimeter', [{ zero: 0 }, {}], '有 1 组未做欧姆调零'],
  ['lenz-law', [{ act: 0 }, { act: 0 }], '拔出还没有测过'],
  ['lenz-law', [{ act: 0 }, { act: 1 }, { dir: 1, act: 0 }, { dir: 1, act: 1 }], '互相抵消'],
  ['lenz-law', [{ v: 0.2 }, { v: 0.2, act: 1 }], '指针看不出偏转'],
  ['ampere-force', [WEAK, WEAK], '还作不出图线'],
  ['transformer', [{}, {}], '横坐标相差不大'],
  ['refraction', [{}, {}], '横坐标相差不大'],
  ['isothermal', [{ V: 20 }, { V: 2, dead: 0.8 }], 'pV 不是常量'],
  ['photoelectric', [{}, {}, {}], '换不同波长的光'],
];

test('no conclusion claims more than its rows show', () => {
  const context = createContext(1e9);
  for (const [id, settings, says] of LIMITS) {
    const { params, measure, conclude } = EXPERIMENTS.find(one => one.id === id)!;
    const rows = settings.map(own => measure({ ...defaultParams(params), ...own }, context));
    expect(conclude!(rows, defaultParams(params), context)!.text, id).toContain(says);
  }
});
