import { expect, test } from '@playwright/test';
import { readLooseJson } from './loose-json';

const WHOLE: readonly [written: string, value: unknown][] = [
  [
    `{
      // 焦点
      id: 'F', "x": -2*PI/3, 'y': atan2(1, 2), /* 虚线 */ "dash": True,
      "pts": [[0, .5], [1, 2e1],],
    }`,
    {
      id: 'F',
      x: '-2*PI/3',
      y: 'atan2(1, 2)',
      dash: true,
      pts: [
        [0, 0.5],
        [1, 20],
      ],
    },
  ],
  [
    `{'a': 'It\\'s "$\\\\frac12$"\n好', "b": "//", "c": None} 完`,
    { a: 'It\'s "$\\frac12$"\n好', b: '//', c: null },
  ],
];

test('JSON that was written by hand is read', () => {
  for (const [written, value] of WHOLE) expect(readLooseJson(written)).toEqual({ value, isWhole: true });
  for (const wrong of ['{"a":[1}', '{"a" 1}', '{"a":他说"是"}', '[,]'])
    expect(() => readLooseJson(wrong), wrong).toThrow('unexpected');
});

test('what ended in the middle holds its finished items', () => {
  const whole = '{"scene":{"defs":[],"objects":[{"id":"a","pts":[[0,0],[1,1]]},{"id":"b","pts":[[2,2]]}]}}';
  const a = {
    id: 'a',
    pts: [
      [0, 0],
      [1, 1],
    ],
  };
  const cuts: [upTo: string, objects: unknown][] = [
    ['"b"', [a]],
    ['[[2,2]', [a]],
    [':"b', [a]],
    ['[1,1]]}', [a]],
    ['[1,1', []],
  ];
  for (const [upTo, objects] of cuts) {
    const json = whole.slice(0, whole.indexOf(upTo) + upTo.length);
    expect(readLooseJson(json), json).toEqual({ value: { scene: { defs: [], objects } }, isWhole: false });
  }
});
