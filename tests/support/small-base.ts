/** A small mathematics knowledge base in place of the shipped one, so that tests know every point. */
import type { Page } from '@playwright/test';
import type { KnowledgeBase, KnowledgePoint } from '../../src/kit/knowledge';

const point = (id: string, name: string, board: string, more: Partial<KnowledgePoint> = {}) => ({
  id,
  name,
  board,
  importance: 3,
  core: 3,
  keywords: [name],
  content: `**定义**:${name}。`,
  links: [],
  book: '必修第一册',
  ch: '第一章',
  ...more,
});

/** 45 points for lists that are cut off, named 集合 1 to 45 */
const many = Array.from({ length: 45 }, (_, i) => point(`set-${i + 1}`, `集合 ${i + 1}`, 'sets'));

export const SMALL_BASE: KnowledgeBase = {
  version: '1.0',
  subject: 'math',
  subjectName: '高中数学',
  boards: [
    { id: 'calculus', name: '函数与导数', kind: 'major', color: '#4fc3f7' },
    { id: 'analytic', name: '解析几何', kind: 'major', color: '#aed581' },
    { id: 'sets', name: '集合与逻辑', kind: 'minor', color: '#4db6ac' },
  ],
  points: [
    point('cal-rules', '导数的运算', 'calculus', { importance: 5, links: ['cal-derivative'] }),
    point('cal-derivative', '导数', 'calculus', {
      keywords: ['瞬时变化率', '切线'],
      content:
        "**定义**:函数 $f(x)$ 在 $x_0$ 处的瞬时变化率。\n**核心公式**:$$f'(x_0)=\\lim_{\\Delta x\\to 0}\\frac{f(x_0+\\Delta x)-f(x_0)}{\\Delta x}$$\n**易错提示**:当 x<0 时注意定义域。",
      links: ['cal-rules', 'ana-ellipse'],
    }),
    point('ana-ellipse', '椭圆', 'analytic', { importance: 5, links: ['cal-derivative'] }),
    point('ana-parabola', '抛物线', 'analytic', { importance: 4 }),
    ...many,
  ],
};

/** The points, which are scattered at random, stand at the same places in every run. */
export const seedRandom = (page: Page): Promise<unknown> =>
  page.addInitScript(() => {
    let state = 1;
    Math.random = () => {
      state = (state * 16807) % 2147483647;
      return state / 2147483647;
    };
  });

/** Opens the main page on the small knowledge base, past the intro unless the query says otherwise. */
export async function openSmallCloud(page: Page, query = 'skip=1', base = SMALL_BASE): Promise<void> {
  await seedRandom(page);
  await page.route('**/js/data.js', route =>
    route.fulfill({ contentType: 'text/javascript', body: `window.MATH_DB = ${JSON.stringify(base)};` }),
  );
  await page.goto(`/index.html${query && `?${query}`}`);
}
