import { expect, test } from '@playwright/test';
import type { KnowledgePoint } from '../../kit/knowledge';
import { findPoints, rankHits } from './matching';

const point = (
  name: string,
  importance = 3,
  core = 3,
  more: Partial<KnowledgePoint> = {},
): KnowledgePoint => ({
  id: name,
  name,
  board: 'fn',
  importance,
  core,
  keywords: [],
  content: '',
  links: [],
  book: '',
  ch: '',
  ...more,
});
const POINTS = [
  point('导数与单调性', 4, 4, { keywords: ['f′(x)>0', 'Monotonic'] }),
  point('导数', 3, 5, { content: '**定义**:瞬时变化率,见单调区间' }),
  point('椭圆', 5, 5, { board: 'conic' }),
  point('导数的运算', 4, 4),
  point('导数的几何意义', 5, 2),
];
const boardName = (id: string) => (id === 'fn' ? '函数' : id);
const names = (query: string) => findPoints(POINTS, query, boardName).map(p => p.name);

test('every word must occur, whatever separates the words', () => {
  for (const query of ['导数 单调', '单调，导数', '导数、单调', '导数;单调', '导数 / 单调', ' 导数　单调 ']) {
    expect(names(query), query).toEqual(['导数与单调性', '导数']);
  }
  expect(names('monoTONIC')).toEqual(['导数与单调性']);
  expect(names('函数')).toHaveLength(4);
  expect(names('CONIC')).toEqual(['椭圆']);
  expect(names('/')).toHaveLength(POINTS.length);
  expect(names('没有')).toEqual([]);
});

test('importance, then relevance, then the list’s own order decide', () => {
  const ranked = rankHits(findPoints(POINTS, '导数', boardName)).map(p => p.name);
  expect(ranked).toEqual(['导数的几何意义', '导数与单调性', '导数的运算', '导数']);
});
