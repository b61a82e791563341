import { expect, test } from '@playwright/test';
import type { YearIntent, YearReport } from '../contract';
import { yearAskMode } from '../year-tier';
import { resolveRealN } from './material-count';
import { yearStatusText } from './year-sentence';

for (const [text, mode, query, topic, word] of [
  ['2026', 'yearOnly', '2026', '2026 年高考真题', ''],
  ['2026年', 'yearOnly', '2026', '2026 年高考真题', ''],
  ['2026高考题', 'yearOnly', '2026 高考', '2026 年高考真题', '高考'],
  ['2026年高考真题', 'yearOnly', '2026 高考 真题', '2026 年高考真题', '高考'],
  ['2026全卷解析', 'yearOnly', '2026 全卷解析 解析', '2026 年高考真题', '全卷解析'],
  ['2026, 3', 'yearOnly', '2026', '2026 年高考真题', ''],
  ['2026年函数单调性', 'yearScope', '函数单调性', '2026 年 函数单调性', ''],
  ['2026 一模 数学', 'yearScope', '数学', '2026 年 数学', '一模'],
  ['函数 2019, 导数', 'yearScope', '函数 导数', '2019 年 函数 导数', ''],
  ['12026', 'yearOnly', '2026', '2026 年高考真题', ''],
  ['2025.6月考', 'yearOnly', '2025 月考', '2025 年高考真题', '月考'],
  ['1.2024年全国甲卷 数列', 'yearScope', '全国甲 数列', '2024 年 全国甲 数列', ''],
  ['2025 v-t图像', 'yearScope', 'v t图像', '2025 年 v t图像', ''],
  ['3.2024全国甲卷', 'yearScope', '全国甲', '2024 年 全国甲', ''],
  ['1895年, 2100', 'none', '', '', ''],
  ...['质量为 2000 kg 的汽车', '0.2000mol/L的NaOH溶液', '2000个碱基对', 'a1=1,则a2024=', 'i^2025'].map(
    text => [text, 'none', '', '', ''],
  ),
]) {
  test(`「${text}」 asks for ${mode}`, () => {
    expect(yearAskMode(text)).toMatchObject({ mode, query, topic, word });
  });
}

const intent = (more: object = {}): YearIntent & { available?: boolean } => ({
  hit: true,
  year: 2026,
  mode: 'yearOnly',
  query: '2026',
  topic: '',
  ...more,
});
const report = (more: Partial<YearReport> = {}): YearReport => ({
  year: 2026,
  candidates: 0,
  strict: 0,
  pool: 0,
  otherYears: 0,
  papers: 0,
  matched: 0,
  fallback: false,
  archiveYear: 0,
  range: { from: 0, to: 0 },
  names: [],
  ...more,
});

test('a year’s papers raise the number of material questions, but never an explicit 0', () => {
  const counts = [0, 2, 4, 3, Number.NaN].map(requested => resolveRealN(requested, intent()));
  expect(counts.map(({ realN, raised }) => [realN, raised])).toEqual([
    [0, false],
    [4, true],
    [4, false],
    [4, true],
    [4, true],
  ]);
  expect(resolveRealN(2, intent({ mode: 'yearScope' }))).toEqual({ realN: 2, byYear: false, raised: false });
  expect(resolveRealN(7, null).realN).toBe(2);
});

const FOUND = report({ pool: 5, strict: 5, matched: 3 });
const SPANNED = report({ range: { from: 1952, to: 2025 }, candidates: 8, archiveYear: 7 });
const PHYSICS = { name: '物理', blocks: 9, from: 2010, to: 2024 };

/** The sentence must hold each of these facts, and none of the others. */
for (const [what, args, facts, others = /$^/] of [
  ['what was found', [intent(), FOUND, 4, 3, ''], [/2026/, /命中 3 段/, /已取 3 段/]],
  ['no more than were asked for', [intent(), FOUND, 2, 3, ''], [/已取 2 段/]],
  ['a raised number', [intent(), FOUND, 4, 3, '', { raised: true }], [/提到 4 题/]],
  ['no raise where 4 were chosen', [intent(), FOUND, 4, 3, '', { raised: false }], [], /提到/],
  ['the files', [intent(), FOUND, 4, 3, '', { names: ['甲卷.txt'], total: 3 }], [/甲卷\.txt 等 3 段/]],
  [
    'an ignored point',
    [intent({ ignoredPoint: true, available: true }), FOUND, 4, 3, ''],
    [/忽略当前知识点/],
  ],
  [
    'papers of other years',
    [intent(), { ...FOUND, candidates: 9, otherYears: 4 }, 4, 3, ''],
    [/候选 9 段/, /5 段/],
  ],
  ['words without a match', [intent(), report({ pool: 5 }), 2, 1, ''], [/命中 0 段/, /不是 2026 年真题/]],
  ['the archive’s years', [intent(), SPANNED, 2, 0, ''], [/没有 2026 年/, /1952-2025/, /8 段/, /7 段/]],
  [
    'the subject’s years first',
    [intent(), SPANNED, 4, 2, '', { subj: PHYSICS }],
    [/物理档案 2010-2024/],
    /1952/,
  ],
  ['no years at all', [intent(), null, 2, 0, ''], [/没有 2026 年/, /年份未知/]],
  ['a failed search', [intent(), null, 2, 0, '超时'], [/超时/], /没有 2026 年/],
  ['that nothing was searched', [intent(), SPANNED, 0, 0, ''], [/AI 原创/], /1952/],
] as [string, Parameters<typeof yearStatusText>, RegExp[], RegExp?][]) {
  test(`the year sentence tells ${what}`, () => {
    const sentence = yearStatusText(...args);
    for (const fact of facts) expect(sentence).toMatch(fact);
    expect(sentence).not.toMatch(others);
    expect(sentence).toMatch(/。$/);
  });
}
