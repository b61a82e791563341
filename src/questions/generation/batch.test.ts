import { expect, test } from '@playwright/test';
import type { Question } from '../contract';
import { checkBatch } from './batch-check';
import { parseAI } from './reply';
import { withCheckedSource } from './source-check';

/** Empty when the batch passes. */
const faultOf = (...args: Parameters<typeof checkBatch>) => checkBatch(...args).fault ?? '';

const question = (n: number, more: object = {}): Question => ({
  type: '单选',
  difficulty: 3,
  stem: `第 ${n} 道题的题干是什么内容?`,
  answer: 'B',
  analysis: '略',
  options: ['A. 1', 'B. 2', 'C. 3', 'D. 4'],
  ...more,
});
/** A batch whose second question differs. */
const batch = (more: object = {}) => [question(1), question(2, more), question(3), question(4)];

test('the JSON object is found in a reply with other text around it', () => {
  expect(parseAI('好的:\n```json\n{"questions":[{"difficulty":6}]}\n```')).toEqual([{ difficulty: 6 }]);
  for (const text of ['', '没有题目', '}{', '{"questions":[', '{"questions":{}}', null]) {
    expect(() => parseAI(text)).toThrow();
  }
});

for (const [fault, more, jsonType = '单选'] of [
  ['', {}],
  ['题型或难度与选择不一致', { difficulty: '3' }],
  ['题型或难度与选择不一致', { type: '多选' }],
  ['answer为空或格式无效', { answer: ' ' }],
  ['analysis为空或格式无效', { analysis: 'x'.repeat(12001) }],
  ['题干重复', { stem: '第1道题的 题干是\n什么内容?' }],
  ['选项数量错误', { options: ['1', '2', '3', '4', '5'] }],
  ['选项数量错误', { options: null }],
  ['选项格式错误', { options: ['1', '2', 3, '4'] }],
  ['选项标号或顺序错误', { options: ['B. 2', 'A. 1', 'C. 3', 'D. 4'] }],
  ['选项为空或重复', { options: ['A. 1', 'B.1', 'C. 3', 'D. 4'] }],
  ['选项为空或重复', { options: ['A. 1', 'B. ', 'C. 3', 'D. 4'] }],
  ['选项为空或重复', { options: ['A. $x = 1$', 'B. $x=1$', 'C. 3', 'D. 4'] }],
  ['', { options: ['A. sometime', 'B. some time', 'C. sometimes', 'D. some times'] }],
  ['', { options: ['1', '2', '3', '4'] }],
  ['公式里的反斜杠没有双写(JSON 里应写成 \\\\frac)', { analysis: '得 $\frac12$' }],
  ['公式里的反斜杠没有双写(JSON 里应写成 \\\\frac)', { options: ['$1\times2$', '2', '3', '4'] }],
  ['', { analysis: '$$x\n=1$$ 一支笔 $5,\n另一支 $10。' }],
  ['答案必须为正确选项字母', { answer: '选 B' }],
  ['答案必须为正确选项字母', { answer: 'AB' }],
  ['答案选项越界或重复', { answer: 'E' }],
] as [string, object, string?][]) {
  test(`a batch with ${JSON.stringify(more).slice(0, 60)}: ${fault || 'passes'}`, () => {
    expect(faultOf(batch(more), jsonType, 3, 4)).toBe(fault && `第 2 题:${fault}`);
  });
}

test('multiple choice: the answer is written in capitals; other types have no options', () => {
  const multi = batch().map((q, i) => ({ ...q, type: '多选', answer: i ? 'BD' : 'a, c' }));
  expect((checkBatch(multi, '多选', 3, 4) as { questions: Question[] }).questions[0].answer).toBe('AC');
  multi[3].answer = 'A';
  expect(faultOf(multi, '多选', 3, 4)).toBe('第 4 题:答案必须为正确选项字母');
  multi[3].answer = 'AA';
  expect(faultOf(multi, '多选', 3, 4)).toBe('第 4 题:答案选项越界或重复');

  const blank = (options: unknown) => batch().map(q => ({ ...q, type: '填空', options }));
  for (const none of [null, undefined, []]) expect(faultOf(blank(none), '填空', 3, 4)).toBe('');
  expect(faultOf(blank(['A']), '填空', 3, 4)).toBe('第 1 题:此题型不应有选项');
  expect(faultOf(batch().slice(1), '单选', 3, 4)).toBe('必须恰好返回 4 道题');
  expect(faultOf([1, 2, 3, 4], '单选', 3, 4)).toBe('第 1 题:格式无效');
});

const STEM = '函数 $f(x)=x^2$ 的最小值为( )';
const OPTIONS = ['A. $0$', 'B. $1$', 'C. $2$', 'D. $3$'];
const ARCHIVE = [
  { src: 'zt/甲卷.txt', text: `1. ${STEM}\n${OPTIONS.join('\n')}\n答案:A` },
  { src: 'zt/乙卷.txt', text: `${'长'.repeat(1000)}${STEM}${OPTIONS.join('')}` },
  { src: 'zt/五科真题/物理/砚川自编·函数.txt', text: `${STEM}${OPTIONS.join('')}` },
  { src: 'yl/砚川自编练习/砚川自编·函数.txt', text: `${STEM}${OPTIONS.join('')}` },
];
const WEB = [{ title: '某校练习', url: 'https://example.org', snippet: `${STEM}${OPTIONS.join(' ')}` }];
const UNPROVEN = '来源待核实(未匹配到本次素材原文)';

for (const [what, claim, kind, source] of [
  ['a verbatim question', {}, 'local', '本地原文匹配·zt/甲卷.txt'],
  ['an exercise beside past papers', { sourceId: 'local-3' }, 'local', '本地原文匹配·砚川自编·函数.txt'],
  ['an exercise', { sourceId: 'local-4' }, 'local', '本地原文匹配·yl/砚川自编练习/砚川自编·函数.txt'],
  ['a verbatim question from the web', { sourceId: 'web-1' }, 'web', '联网原文匹配·某校练习'],
  ['options in another order', { options: [...OPTIONS].reverse() }, 'unverified', UNPROVEN],
  ['a changed number', { stem: STEM.replace('2', '3') }, 'unverified', UNPROVEN],
  ['a short stem', { stem: '的最小值为( )', options: null }, 'unverified', UNPROVEN],
  ['text that the AI service never saw', { sourceId: 'local-2' }, 'unverified', UNPROVEN],
  ['a material that doesn’t exist', { sourceId: 'local-9' }, 'unverified', UNPROVEN],
  ['a badly written number', { sourceId: 'local-01' }, 'unverified', UNPROVEN],
  ['the AI’s own question', { sourceId: '', source: ' AI 生成 ' }, 'unverified', 'AI 生成'],
  ['a claimed paper', { sourceId: '', source: '2024 全国卷', _sourceKind: 'local' }, 'unverified', UNPROVEN],
] as [string, Partial<Question>, string, string][]) {
  test(`the source of ${what}: ${source}`, () => {
    const claimed = question(1, { stem: STEM, options: OPTIONS, sourceId: 'local-1', ...claim });
    const checked = withCheckedSource(claimed, ARCHIVE, WEB);
    expect([checked._sourceKind, checked.source]).toEqual([kind, source]);
  });
}
