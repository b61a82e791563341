/*
 * Compiles small physics boards made from template strings and checks both the finished base and
 * the faults with their line numbers. The helpers build up a file: `physics` writes a point,
 * `SECTIONS` its text, `board` the head, and `compileText` compiles the result under the name
 * 01-motion.md. `BOTH` is the sound file with two points, and many tests alter it by replacing a
 * piece of text. The expected line numbers therefore depend on every line break in these
 * templates.
 */
import { expect, test } from '@playwright/test';
import { faultText } from './fault';
import { compileSubject } from './subject';

const physics = (id: string, rest = '') => `
## 知识点 ${id}
标识: mo-${id}
重要度: 4
核心度: 3
关键词: 位移、v-t图
教材: 必修一 · 第一章 运动的描述
${rest}`;

const SECTIONS = `
### 定义
位移 $x$ 是矢量。
### 核心公式
$v=\\frac{x}{t}$
### 方法/思路
① 画图。
### 常考题型与考法
① 图像题。
### 易错提示
路程不是位移。
`;

const board = (points: string, head = '') => `# 直线运动与相互作用
标识: motion
类别: 主
颜色: #ff8a65
标题: 冒号
${head}${points}`;

const compileText = (text: string) => compileSubject('physics', [{ name: '01-motion.md', text }]);

const BOTH = board(physics('a', `关联: mo-b\n${SECTIONS}`) + physics('b', SECTIONS));

test('a board file becomes a base with mutual links and sectioned texts', () => {
  const { base, faults } = compileText(BOTH);
  expect(faults).toEqual([]);
  expect(base).toMatchObject({ version: '1.0', subject: 'physics', subjectName: '高中物理' });
  expect(base.boards).toEqual([
    { id: 'motion', name: '直线运动与相互作用', kind: 'major', color: '#ff8a65' },
  ]);
  // The second point has no link of its own in the file; mo-a is there because the compiler made
  // the link mutual.
  expect(base.points.map(point => point.links)).toEqual([['mo-b'], ['mo-a']]);
  const [first] = base.points;
  // Compares the order of the keys as well. There is no `note` key, since it is added only for a
  // point that has one.
  expect(Object.keys(first)).toEqual(
    ['id', 'name', 'board', 'importance', 'core', 'keywords', 'content', 'links', 'book', 'ch'], //
  );
  expect(first).toMatchObject({ book: '必修一', ch: '第一章 运动的描述', keywords: ['位移', 'v-t图'] });
  expect(first.content.split('\n')).toEqual([
    '**定义**:位移 $x$ 是矢量。',
    '**核心公式**:$v=\\frac{x}{t}$',
    '**方法/思路**:① 画图。',
    '**常考题型与考法**:① 图像题。',
    '**易错提示**:路程不是位移。',
  ]);
});

test('headings follow the style of the board, the point and the one heading that stands alone', () => {
  const styled = (fields: string, head = '') =>
    compileText(board(physics('a', fields + SECTIONS), head)).base.points[0].content;
  expect(styled('标题: 独行\n')).toMatch(/^\*\*定义\*\*\n位移/);
  expect(styled('标题: 空格\n独行标题: 核心公式\n')).toMatch(/^\*\*定义\*\* 位移.*\n\*\*核心公式\*\*\n\$v/);
  expect(styled('引题: 位移\n')).toMatch(/^位移:\*\*定义\*\*:位移/);
  expect(styled('标题: 全角冒号\n', '空行: 有\n')).toMatch(/\*\*：位移 \$x\$ 是矢量。\n\n\*\*核心公式/);
});

test('later rounds follow the first round of every board', () => {
  // The second board needs ids of its own, because a point with an id already taken is left out of
  // the base.
  const other = BOTH.replaceAll('mo-', 'nt-')
    .replaceAll('## 知识点', '## 定律')
    .replace('标识: motion', '标识: newton')
    .replace('#ff8a65', '#ffb74d')
    .replaceAll('位移 ', '加速度 ');
  const files = [
    { name: '01.md', text: BOTH.replace('标识: mo-a', '标识: mo-a\n轮次: 2') },
    { name: '02.md', text: other },
  ];
  const { base } = compileSubject('physics', files);
  // mo-a is in round 2, so it comes after the first rounds of both boards, although it stands
  // first in its file.
  expect(base.points.map(point => point.id)).toEqual(['mo-b', 'nt-a', 'nt-b', 'mo-a']);
});

test('links stand in written order, then as made mutual, those of the own board first', () => {
  // The columns are board, colour, id and link line. The colour stands only in the first row of a
  // board, which is how `text` finds it.
  const files = [
    ['motion', '#ff8a65', 'mo-a', '关联: nt-d mo-c'],
    ['motion', '', 'mo-b', '关联: mo-a'],
    ['motion', '', 'mo-c', ''],
    ['newton', '#ffb74d', 'nt-d', ''],
    ['newton', '', 'nt-e', '关联: mo-a'],
  ];
  const text = (name: string) =>
    `# ${name}\n标识: ${name}\n类别: 主\n标题: 冒号\n颜色: ${files.find(([b, c]) => b === name && c)![1]}\n` +
    files
      .filter(([boardId]) => boardId === name)
      .map(([, , id, links]) => physics(id, `${links}\n`).replace(`mo-${id}`, id))
      .join('');
  const { base, faults } = compileSubject(
    'physics',
    ['motion', 'newton'].map(name => ({ name, text: text(name) })),
  );
  // These points have no sections, so the fault for a missing text is expected and any other would
  // fail the test.
  expect(faults.every(({ reason }) => reason.endsWith('还没有正文'))).toBe(true);
  // mo-a names nt-d and mo-c itself, while mo-b and nt-e name mo-a. Its own board gives mo-c
  // (written) and mo-b (made mutual), then the other board gives nt-d and nt-e in the same manner.
  expect(base.points[0].links).toEqual(['mo-c', 'mo-b', 'nt-d', 'nt-e']);
});

test('a point without text is a fault', () => {
  const text = board(physics('a', `关联: mo-b\n${SECTIONS}`) + physics('b'));
  expect(compileText(text).faults.map(faultText)).toEqual(['01-motion.md:26 「知识点 b」还没有正文']);
});

/** One change to the sound file, and the fault that it must bring, with its line. */
const MISTAKES: readonly [change: string, to: string, fault: string][] = [
  ['颜色: #ff8a65', '颜色: #FF8A65', ':4 「颜色」要写成 # 加六位小写十六进制：#FF8A65'],
  ['重要度: 4', '重要: 4', ':9 没有「重要」这个字段'],
  ['重要度: 4\n', '', ':7 缺「重要度」'],
  ['重要度: 4', '重要度: 6', ':9 「重要度」要写成 1 到 5 的整数：6'],
  ['核心度: 3', '核心度: 3\n核心度: 3', ':11 「核心度」写了两次'],
  ['位移、v-t图', '位移、、v-t图', ':11 「关键词」里有空的一项'],
  ['必修一 · 第一章', '必修一 第一章', ':12 「教材」要写成「册名 · 章名」'],
  ['标识: mo-b', '标识: mo-a', ':26 标识「mo-a」已经用在 01-motion.md:7'],
  ['## 知识点 b', '## 知识点 a', ':26 名称「知识点 a」已经用在 01-motion.md:7'],
  ['关联: mo-b', '关联: mo-x', ':13 「关联」里的 mo-x 不存在'],
  ['关联: mo-b', '关联: mo-b mo-b', ':13 「关联」里的 mo-b 写了两次'],
  ['标识: mo-b', '标识: mo-b\n关联: mo-a', ':28 和 mo-a 的关联已经写在 01-motion.md:13'],
  ['### 核心公式\n', '### 公式\n', ':17 没有「公式」这个小节'],
  ['### 方法/思路\n① 画图。\n', '', ':15 小节不齐或次序不对'],
  ['① 画图。\n', '', ':19 小节「方法/思路」是空的'],
  ['① 画图。', '① 画图。\n② 计算。', ':19 小节「方法/思路」最多 1 行，现在 2 行'],
  ['① 画图。', '① **画图**。', ':20 本科目的正文不用加粗'],
  ['① 画图。', '$$x=vt$$', ':20 本科目只用行内公式'],
  ['$x$', '$x', ':16 公式没有在本行结束'],
];

for (const [change, to, fault] of MISTAKES) {
  test(`reports ${fault}`, () => {
    // Only the first occurrence is replaced, which for text found in both points is the one in
    // point a. The replacement is given as a function because a plain string would turn `$$x=vt$$`
    // into `$x=vt$`.
    const { faults } = compileText(BOTH.replace(change, () => to));
    // Other faults may come along with the expected one, and the reason may go on after the quoted
    // part.
    expect(faults.map(faultText).join('\n')).toContain(`01-motion.md${fault}`);
  });
}

test('a long run of text that stands in two points is reported once, with both places', () => {
  const run =
    '物体的位移等于速度图线与时间轴所围的面积，时间轴下方的面积取负值，路程则要把各段面积的大小相加。';
  // The first call changes the sentence in point a, so the second call finds the one in point b.
  // The words added before one run and after the other keep the shared piece to exactly `run`.
  const text = BOTH.replace('路程不是位移。', `注意：${run}`).replace(
    '路程不是位移。',
    `${run}另外要看清坐标轴。`,
  );
  expect(compileText(text).faults.map(faultText)).toEqual([
    `01-motion.md:42 有 ${run.length} 个字和 01-motion.md:24 一样：${run.slice(0, 20)}…`,
  ]);
});
