import { expect, test } from '@playwright/test';
import type { ConversationEntry } from '../conversation';
import { subjectOf } from './messages';

const asked = (content: string): ConversationEntry => ({ role: 'user', content });
const answered = (content: string): ConversationEntry => ({ role: 'assistant', content });

const SUBJECTS: readonly [what: string, entries: ConversationEntry[], typed: string, subject: string[]][] = [
  [
    'the latest answer',
    [asked('圆'), answered('一'), asked('椭圆'), answered('二')],
    '双曲线',
    ['椭圆', '二'],
  ],
  ['not a question that got no answer', [asked('圆'), answered('一'), asked('椭圆')], '', ['圆', '一']],
  ['what is being typed, before any answer', [asked('圆')], '双曲线', ['双曲线', '']],
  ['else the latest question', [asked('圆')], '', ['圆', '']],
  ['nothing', [], '', ['', '']],
];

for (const [what, entries, typed, [question, answer]] of SUBJECTS) {
  test(`a demonstration is about ${what}`, () =>
    expect(subjectOf(entries, typed)).toEqual({ question, answer }));
}
