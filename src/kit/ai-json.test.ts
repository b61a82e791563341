import { expect, test } from '@playwright/test';
import { readAiJson } from './ai-json';

const cases: [reply: string, value: unknown][] = [
  ['好的:\n```json\n{"a":1}\n```', { a: 1 }],
  ['[{"a":"]"}] 完', [{ a: ']' }]],
  ['{"a":"$\\frac{1}{2}\\neq\\sqrt{2}\\times\\theta$"}', { a: '$\\frac{1}{2}\\neq\\sqrt{2}\\times\\theta$' }],
  ['{"a":"\\(\\frac12\\)"}', { a: '\\(\\frac12\\)' }],
  ['{"a":"$\\\\frac12\\\\neq x$ \\(y\\)"}', { a: '$\\frac12\\neq x$ \\(y\\)' }],
  [
    '{"a":"$\\begin{cases}x\\\\\\frac12\\\\yz\\end{cases}$"}',
    { a: '$\\begin{cases}x\\\\\\frac12\\\\yz\\end{cases}$' },
  ],
  ['{"a":"$\\\\begin{cases}5\\\\%\\\\2\\\\end{cases}$"}', { a: '$\\begin{cases}5\\%\\\\2\\end{cases}$' }],
  ['{"a":"如下。\\\\n(1) $x\\\\neq 1$"}', { a: '如下。\n(1) $x\\neq 1$' }],
  ['{"a":["(1,]","2,",],}', { a: ['(1,]', '2,'] }],
  [
    '{"a":"开设了"Dear Editor"专栏,"读者,来信"多","b":["他说"是""],"c":1}',
    { a: '开设了"Dear Editor"专栏,"读者,来信"多', b: ['他说"是"'], c: 1 },
  ],
  ['{"a":"Dear Peter,\n\n\t好","b":\n2}', { a: 'Dear Peter,\n\n\t好', b: 2 }],
  ['{"a":"一\\n二\\tc \\u4e00 \\"$x$\\nnote\\""}', { a: '一\n二\tc 一 "$x$\nnote"' }],
];

test('the JSON of an AI is read, TeX with single backslashes too', () => {
  for (const [reply, value] of cases) expect(readAiJson(reply)).toEqual(value);
  for (const [reply, reason] of [
    ['没有', '未返回'],
    ['{"a":[1', '未返回'],
    ['{"a":[1}', '不完整'],
  ]) {
    expect(() => readAiJson(reply)).toThrow(reason);
  }
});
