import { expect, test } from '@playwright/test';
import { SMALL_BASE } from '../../../tests/support/small-base';
import type { MatsRequest, YearReport } from '../contract';
import { searchArchive } from './archive-search';
import { readCorpus } from './blocks';
import { searchExplanations } from './explanations';
import { cutIntoBlocks, packFile } from './pack';
import { corpusText, subjectText } from './write';
import { yearIntent } from './year-words';

const ARCHIVE = readCorpus(
  [
    ['yl/一轮讲义/第3讲 函数单调性.txt', '本讲选自 2026 年备考资料。函数的单调性'],
    ['zt/全卷解析/2008-2026/2025 全国一卷.txt', '函数单调性与最值'],
    ['zt/全卷解析/2008-2026/2026 专题汇编.txt', '2026 数列'],
    ['zt/全卷解析/2008-2026/2026 北京卷.txt', '第 1 题 集合'],
    ['zt/全卷解析/2008-2026/2026 北京卷.txt', '第 2 题 复数'],
    ['zt/五科真题/物理/2024 全国卷.txt', '一个单摆的周期'],
    ['zt/五科真题/英语/2010 全国卷.txt', 'It is known that attention matters.'],
  ]
    .map(([src, text]) => `###SRC:${src}\r\n${text}\r\n`)
    .join(''),
);

function search(request: Partial<MatsRequest>) {
  const reply = searchArchive(ARCHIVE, request);
  return { ...reply, texts: reply.hits!.map(hit => hit.text), year: reply.year as YearReport | undefined };
}

test('subjects don’t mix: mathematics is what lies outside the five subjects', () => {
  expect(search({ query: '单摆' }).texts).toEqual([]);
  const physics = search({ query: '单摆', subj: '物理' });
  expect(physics.texts).toEqual(['一个单摆的周期']);
  expect(physics.subj).toEqual({ name: '物理', blocks: 1, from: 2024, to: 2024 });
  expect(search({ query: '集合' }).subj).toEqual({ name: '', blocks: 5, from: 2025, to: 2026 });
  expect(search({ query: 'att', subj: '英语' }).texts).toEqual([]);
  expect(search({ query: '2024', year: 2024 }).year).toMatchObject({ pool: 0 }); // only physics has it
});

test('a year means the papers’ own year, whole papers first', () => {
  const { texts, year } = search({ query: '2026', year: 2026, paperFirst: true, yearOnly: true });
  expect(texts).toEqual(['第 1 题 集合', '第 2 题 复数', '2026 数列']);
  expect(year).toMatchObject({
    candidates: 4,
    strict: 3,
    pool: 3,
    otherYears: 1,
    papers: 2,
    matched: 3,
    fallback: false,
    archiveYear: 1,
    range: { from: 2010, to: 2026 },
  });
});

test('without papers of that year, or without a match in them, everything is searched', () => {
  const missing = search({ query: '函数单调性', year: 2019 });
  expect(missing.texts).toHaveLength(2);
  expect(missing.year).toMatchObject({ pool: 0, matched: 0, fallback: true });
  const unmatched = search({ query: '函数单调性', year: 2026 });
  expect(unmatched.texts).toHaveLength(2);
  expect(unmatched.year).toMatchObject({ pool: 3, matched: 0, fallback: false });
});

test('explanations of other points that speak of this one, but not its own, which the prompt holds already', () => {
  const other = {
    ...SMALL_BASE,
    subjectName: '高中物理',
    points: [{ ...SMALL_BASE.points[0], name: '导数与速度' }],
  };
  const found = searchExplanations([other, SMALL_BASE], '导数').hits!;
  expect(found.map(({ src }) => src)).toEqual(['高中数学/导数的运算']);
  expect(found[0].text).toMatch(/^知识点:导数的运算 \| 板块:calculus \| 关键词:导数的运算\n\*\*定义\*\*/);
  expect(searchExplanations([SMALL_BASE], '没有这个').hits).toEqual([]);
});

test('the host finds each subject with its number of points', () => {
  expect(subjectText(SMALL_BASE)).toMatch(/^###SUBJ:math\|\w+\|49\|高中数学\n知识点:导数的运算 /);
});

for (const [text, expected] of [
  ['2026 函数单调性', { year: 2026, mode: 'yearScope', query: '函数单调性' }],
  ['26年高考题 26年高考题', { year: 2026, mode: 'yearOnly' }],
  ['99高考 数列', { year: 1999, mode: 'yearScope', query: '数列' }],
  ['二〇二四年高考', { year: 2024, mode: 'yearOnly' }],
  ['第12题 真题', null],
  ['导数的几何意义 切线 calculus', null],
] as [string, object | null][]) {
  test(`the module reads 「${text}」`, () => {
    if (expected) expect(yearIntent(text)).toMatchObject({ hit: true, ...expected });
    else expect(yearIntent(text)).toBeNull();
  });
}

test('source files are cut between exercises, and inside one only when it is too long', () => {
  const exercises = ['甲', '乙', '丙'].map(sign => sign.repeat(300));
  expect(cutIntoBlocks(exercises.join('\n\n'))).toEqual([exercises.slice(0, 2).join('\n\n'), exercises[2]]);
  expect(cutIntoBlocks(exercises.join('\n')).map(block => block.length)).toEqual([601, 300]);
  expect(packFile('yl/a.txt', '甲\n\n乙\n')).toBe('###SRC:yl/a.txt\n甲\n\n乙\n');
});

for (const [query, subj, topic] of [
  ['高一必修一 集合', '', '集合'],
  ['新 一 数学 圆锥曲线', '', '圆锥曲线'],
  ['函数单调性', '', '单调性'],
  ['向量', '', '向量'],
  ['遗传大题', '生物', '遗传'],
  ['力学', '物理', '匀变速直线运动'],
  ['自由落体运动 实验', '物理', '自由落体'],
  ['电化学', '化学', '原电池'],
]) {
  test(`「${query}」 finds packaged exercises about ${topic} first`, () => {
    const [best] = searchArchive(readCorpus(corpusText()), { query, subj }).hits!;
    expect(best.text).toMatch(new RegExp(`^考点：.*${topic}`, 'm'));
  });
}

test('a past paper without stated topics stands beside exercises that state theirs', () => {
  const archive = '###SRC:zt/2024 甲卷.txt\n用导数求切线\n###SRC:zt/自编.txt\n用导数求切线\n考点：导数\n';
  expect(searchArchive(readCorpus(archive), { query: '导数' }).hits![0].year).toBe(2024);
});

test('every packaged exercise of our own is whole: type, options, answer, solution and points', () => {
  const blocks = readCorpus(corpusText()).filter(({ src }) => src.includes('/砚川自编·'));
  const exercises = blocks.flatMap(({ text }) => text.split('\n\n')).filter(text => text.startsWith('【'));
  expect(exercises.length).toBeGreaterThan(60);
  const faulty = exercises.filter(text => {
    const [, type] = text.match(/^【(单选|多选|填空|解答) 难度[1-5]】/) ?? [];
    const options = text.match(/^[A-D]\. .+$/gm) ?? [];
    const [, answer] = text.match(/^答案：(.+)$/m) ?? [];
    const isChoice = type === '单选' || type === '多选';
    const hasLetters = type === '单选' ? /^[A-D]$/.test(answer) : /^[A-D]{2,4}$/.test(answer);
    const isWhole = /^解析：.+\n考点：.+$/m.test(text) && (text.match(/\$/g) ?? []).length % 2 === 0;
    // the question window takes no shorter stem as proof that a question comes from here
    const [stem] = text.replace(/^【.*?】/, '').split(/\n(?:A\. |答案：)/);
    const isProvable = stem.replace(/\s/g, '').length >= 12;
    return (
      !type ||
      !answer ||
      !isWhole ||
      !isProvable ||
      (isChoice ? options.length !== 4 || !hasLetters : options.length > 0)
    );
  });
  expect(faulty).toEqual([]);
});
