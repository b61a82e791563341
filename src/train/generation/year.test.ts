import { expect, test } from '@playwright/test';
import type { YearIntent, YearReport } from '../contract';
import { resolveRealN } from './material-count';
import { yearStatusText } from './year-sentence';
import { yearAskMode } from './year-tier';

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
  ['1895年, 2100', 'none', '', '', ''],
]) {
  test(`「${text}」 asks for ${mode}`, () => {
    expect(yearAskMode(text)).toMatchObject({ mode, query, topic, word });
  });
}

const intent = (more: Partial<YearIntent> = {}): YearIntent => ({
  ...{ hit: true, year: 2026, mode: 'yearOnly', query: '2026', topic: '' },
  ...more,
});
const report = (more: Partial<YearReport> = {}): YearReport => ({
  ...{ year: 2026, candidates: 0, strict: 0, pool: 0, otherYears: 0, papers: 0, matched: 0 },
  ...{ fallback: false, archiveYear: 0, range: { from: 0, to: 0 }, names: [] },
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

test('the year sentence tells what was found, with the search’s own numbers', () => {
  const found = report({ pool: 5, strict: 5, matched: 3 });
  const ignoring = intent({ ignoredPoint: true, available: true });
  const extras = { names: ['甲卷.txt'], total: 3 };
  expect(yearStatusText(ignoring, found, 4, 3, '', extras)).toBe(
    '识别到你要 2026 年真题:本机档案 2026 年命中 3 段,已取 3 段作为素材(如 甲卷.txt 等 3 段),已按年份检索,本次忽略当前知识点;因指定年份,已把素材题数提到 4 题。',
  );
  const mixed = report({ ...found, candidates: 9, otherYears: 4, papers: 2 });
  expect(yearStatusText(intent({ mode: 'yearScope', available: true }), mixed, 2, 3, '')).toBe(
    '识别到你要 2026 年真题:本机档案 2026 年命中 3 段,已取 2 段作为素材(头部含"2026"的候选 9 段,其中自身就是 2026 年原卷的 5 段(2 份);已只用这 5 段)。',
  );
  expect(yearStatusText(intent(), report({ pool: 5 }), 2, 1, '')).toContain(
    '命中 0 段(该年份素材与检索式对不上)',
  );
});

test('without material of that year the sentence names the archive’s span', () => {
  const physics = { name: '物理', blocks: 9, from: 2010, to: 2024 };
  expect(yearStatusText(intent(), report({ fallback: true }), 4, 2, '', { subj: physics })).toBe(
    '识别到你要 2026 年真题:本机档案里没有 2026 年的题(物理档案 2010-2024)。请换年份,或去掉年份按知识点出题。已退回普通检索,下面取到的素材不是 2026 年真题;因指定年份,已把素材题数提到 4 题。',
  );
  const spanned = report({ range: { from: 1952, to: 2025 }, candidates: 3, archiveYear: 2 });
  expect(yearStatusText(intent(), spanned, 2, 0, '')).toMatch(
    /\(档案年份 1952-2025\).*头部含"2026"的 3 段.*另有 2 段提到 2026 年/,
  );
  expect(yearStatusText(intent(), null, 2, 0, '')).toContain('(档案年份未知)');
  expect(yearStatusText(intent(), null, 2, 0, '超时')).toContain('本机资料库检索失败(超时)');
  expect(yearStatusText(intent(), spanned, 0, 0, '')).toContain('素材偏好=AI 原创');
  expect(yearStatusText(null, spanned, 2, 0, '')).toBe('');
});
