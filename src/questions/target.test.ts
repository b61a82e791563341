import { expect, test } from '@playwright/test';
import { SMALL_BASE } from '../../tests/support/small-base';
import type { QuestionTarget } from './contract';
import { locateBoard, rankPoints, tokenize } from './ranking';
import { srcNames } from './source-names';
import { gateRun, resolveTarget, type TargetFacts, targetLabel } from './target';
import { targetLineHtml } from './target-line';

const LIVE = { t: 0, subject: 'math', subjectName: '数学', selName: '', keyword: '' };
const facts = (more: Partial<TargetFacts> = {}): TargetFacts => ({
  base: SMALL_BASE,
  location: null,
  live: LIVE,
  urlPoint: '',
  ...more,
});
const pointOf = (name: string) => SMALL_BASE.points.find(p => p.name === name)!;

test('search words: separators of both scripts, single characters count', () => {
  expect(tokenize('函数，导数 · 单调性')).toEqual(['函数', '导数', '单调性']);
  expect(tokenize('圆。Sin')).toEqual(['圆', 'sin']);
  expect(tokenize(' ,;、 ')).toEqual([]);
});

test('points rank by words, importance, relevance and their own order', () => {
  const points = [
    { name: 'a 圆', importance: 3, core: 1 },
    { name: 'b 圆', importance: 3, core: 4 },
    { name: 'c 圆', importance: 3, core: 4 },
    { name: 'd 圆 力', importance: 1, core: 1 },
    { name: 'e 圆', importance: 5, core: 1 },
    { name: 'f', importance: 5, core: 5 },
  ].map(p => ({ ...SMALL_BASE.points[0], content: '', keywords: [], ...p }));
  const ranked = rankPoints({ ...SMALL_BASE, points }, ['圆', '力']).map(hit => hit.p.name[0]);
  expect(ranked.join('')).toBe('debca');
  const named = [...points, { ...points[0], name: '圆 力', importance: 1 }];
  expect(rankPoints({ ...SMALL_BASE, points: named }, ['圆', '力'])[0].p.name).toBe('圆 力');
  const mentions = { ...points[0], name: 'g', content: '圆 力', importance: 5 };
  expect(rankPoints({ ...SMALL_BASE, points: [mentions, points[3]] }, ['圆', '力'])[0].p).toBe(points[3]);
});

test('a board that is named beats one with more hits; without hits it shows all its points', () => {
  const found = (kw: string) => {
    const at = locateBoard(SMALL_BASE, kw);
    return at && [at.b.name, at.pts.length];
  };
  expect(found('集合')).toEqual(['集合与逻辑', 45]);
  expect(found('导数')).toEqual(['函数与导数', 2]);
  expect(found('集合 7')).toEqual(['集合与逻辑', 45]);
  expect(found('解析 集合1')).toEqual(['解析几何', 2]);
  expect(found('没有')).toBeNull();
  expect(found('、')).toBeNull();
  const named = { ...pointOf('抛物线'), name: '函数' }; // its board beats the one called 函数与导数
  expect(locateBoard({ ...SMALL_BASE, points: [...SMALL_BASE.points, named] }, '函数')?.b.name).toBe(
    '解析几何',
  );
  const books = ['选择性必修第一册', '必修第一册'].map((name, i) => ({ ...SMALL_BASE.boards[i], name }));
  expect(locateBoard({ ...SMALL_BASE, boards: books }, '必修第一册')?.b).toBe(books[1]);
  const topics = ['函数与导数', '运算'].map((name, i) => ({ ...SMALL_BASE.boards[i], name }));
  expect(locateBoard({ ...SMALL_BASE, boards: topics }, '导数 运算')?.b).toBe(topics[0]);
  expect(locateBoard(undefined, '集合')).toBeNull();
  const withYear = { ...pointOf('抛物线'), content: 'i^2026' };
  expect(locateBoard({ ...SMALL_BASE, points: [withYear] }, '2026 求值')).toBeNull();
});

test('the target: a pick, the located board’s best point, the words, then the selection', () => {
  const location = locateBoard(SMALL_BASE, '导数')!;
  const picked = { ...location, picked: pointOf('导数') };
  const live = { ...LIVE, selName: '椭圆' };
  const withYear = { ...SMALL_BASE, points: [{ ...pointOf('抛物线'), content: 'i^2026' }] };
  const cases: [Partial<TargetFacts>, kw: string, via: string | undefined, point: string | undefined][] = [
    [{ location: picked, live }, '导数', 'picked', '导数'],
    [{ location, live }, '导数', 'board', '导数'],
    [{ location: locateBoard(SMALL_BASE, '数'), live }, '数', 'board', '导数的运算'],
    [{ location: picked, live }, '抛物线', 'ask', '抛物线'],
    [{ location: picked, live }, '没有', 'sel', '椭圆'],
    [{ location: picked, live }, '', 'sel', '椭圆'],
    [{ urlPoint: '抛物线' }, '', 'sel', '抛物线'],
    [{ urlPoint: '抛物线 ' }, '', undefined, undefined],
    [{ base: withYear }, '2026 立体几何', undefined, undefined],
    [{ base: undefined, live }, '导数', undefined, undefined],
  ];
  for (const [more, kw, via, point] of cases) {
    const target = resolveTarget(facts(more), kw);
    expect([target?.via, target?.p?.name], `${via} ${kw}`).toEqual([via, point]);
  }
});

test('only a chosen point colours the batch; words alone may start one', () => {
  const p = pointOf('导数');
  const cases: [QuestionTarget | null, kw: string, label: string][] = [
    [{ p, via: 'picked', kw: '切线' }, '切线', '按你说的「切线」出题,偏向知识点:导数'],
    [{ p, via: 'ask', kw: '切线' }, '切线', '按你说的「切线」出题(未选知识点)'],
    [{ p, via: 'sel', kw: '' }, '', '按知识点 导数 出题(你没写关键词)'],
    [null, ' ', '未指定知识点'],
  ];
  for (const [target, kw, label] of cases) expect(targetLabel(target, kw)).toBe(label);

  const byWords = { p: null, via: 'ask', kw: '2026高考题', matched: 0 };
  expect(gateRun(true, null, ' 2026高考题 ')).toEqual({ ok: true, t: byWords, byAsk: true, msg: '' });
  expect(gateRun(true, null, ' ')).toMatchObject({
    ok: false,
    msg: expect.stringContaining('请输入要搜的题'),
  });
  expect(gateRun(false, null, '导数')).toMatchObject({ ok: false, msg: expect.stringContaining('先选目标') });
});

test('the target line says what decides the batch, and escapes what it quotes', () => {
  const p = { ...pointOf('导数'), name: '导<数>' };
  const line = (target: QuestionTarget | null, searchText: string, year?: [mode: string, year: number]) =>
    targetLineHtml({
      target,
      searchText,
      tier: { mode: year?.[0] ?? 'none', year: year?.[1] ?? null } as never,
      boards: SMALL_BASE.boards,
      lastSrc: { kw: '<b>', names: ['a&b.txt', 'c.txt'], total: 5 },
    }).replace(/<\/?(b|div|br|span)( class="[\w-]+")?>/g, '');

  expect(line(null, '')).toBe('');
  const byWords = line({ p, via: 'ask', kw: '<b>' }, '<b>');
  expect(byWords).toMatch(/「&lt;b&gt;」出题.*未选知识点.*「导&lt;数&gt;」不作为命题范围/);
  expect(byWords).toContain('a&amp;b.txt、c.txt 等 5 段');
  expect(line({ p, via: 'sel', kw: '切线' }, '切线')).toMatch(
    /「切线」.*偏向知识点:导&lt;数&gt;.*不是命题范围/,
  );
  expect(line({ p, via: 'sel', kw: '' }, '')).toMatch(
    /知识点 导&lt;数&gt; 出题.*函数与导数.*★3\/5.*瞬时变化率/,
  );
  expect(line(null, '2026', ['yearOnly', 2026])).toMatch(/年份主导:2026 年/);
  expect(line({ p, via: 'sel', kw: '' }, '2026 数列', ['yearScope', 2026])).toMatch(
    /2026 年素材.*未拼入当前知识点/,
  );
});

test('source names: each file once, the rest counted', () => {
  const hits = [{ src: 'zt/a/b.txt' }, { src: 'zt\\c\\b.txt' }, {}, { src: 'x/' }];
  expect(srcNames(hits.slice(0, 3))).toEqual({ names: ['b.txt', '(来源未知)'], more: 0, total: 3 });
  expect(srcNames(hits, 1)).toEqual({ names: ['b.txt'], more: 2, total: 4 });
});
