import { expect, test } from '@playwright/test';
import { faultText } from '../fault';
import { compileEnglish } from './english';

const VOLUME = `## 0	Welcome Unit	基本句型
reject	/rɪˈdʒekt/	vt.	拒绝；否决
project	/ˈprɒdʒekt/	n.	项目 vt. 投射
subject	/ˈsʌbdʒɪkt/	n.	学科
Paris	/ˈpærɪs/		巴黎	专有名词
at last			终于
sign up (for sth)			报名
## 1	Teenage Life	名词短语
analyse (NAmE also analyze)	/ˈænəlaɪz/	vt.	分析
`;

const FILES: Readonly<Record<string, string>> = {
  'bx1.tsv': VOLUME,
  'bx2.tsv': '## 1	Music	省略\nsong	/sɒŋ/	n.	歌曲\n',
  'words.txt': 'subject\nreject\nobject\nproject\nanalyse\nload\n',
  'roots.md': `# ly｜分解
analyse
# ject/jet｜投掷
subject reject
object	/ˈɒbdʒɪkt/	n.	物体
reject → object
# act｜行动
project
易混提醒: load 与本族无关。
`,
  'patterns.md': `# so...that... 如此……以至于……
公式: 主语 + So + 形容词 + that + 从句 + so that
例句: It was so heavy that nobody could lift it.
译文: 它太重，谁也抬不动。
# 倒装
公式: Only + 状语 + 助动词
例句: Only then did he know.
译文: 直到那时他才知道。
提示: 主语前置时不倒装。
`,
  'grammar.md': `# 倒装
· {一} {二} {三}
· {四} {五} {六}
· {七} {八} {九}
· {十} {甲}
· {乙} {丙}
例: Here he comes.
例: Away he went.
句型: 倒装
`,
  'units.md': `# bx1-0
语法点: 倒装
· 主语在前。
例: He came.
# bx2-1
语法点: 倒装
· 主语在前。
例: He came.
`,
};

const compileFiles = (files: Readonly<Record<string, string>>) =>
  compileEnglish(Object.entries(files).map(([name, text]) => ({ name: `english/${name}`, text })));

const { base, faults } = compileFiles(FILES);
const point = (id: string) => base.points.find(one => one.id === id)!;

test('the fixture has no fault but what it leaves out', () => {
  const written = faults.filter(({ reason }) => !reason.includes('还没有'));
  expect(written.map(faultText)).toEqual([]);
});

test('kinds stand in their order and numbers run on across units and volumes', () => {
  expect(base.points.map(one => one.id)).toEqual([
    'root-001',
    'root-002',
    'root-003',
    'S001',
    'S002',
    'G001',
    'eng-u-bx1-0',
    'eng-g-bx1-0',
    'eng-w-0001',
    'eng-w-0002',
    'eng-w-0003',
    'eng-w-0004',
    'eng-p-0001',
    'eng-p-0002',
    'eng-u-bx1-1',
    'eng-g-bx1-1',
    'eng-w-0005',
    'eng-u-bx2-1',
    'eng-g-bx2-1',
    'eng-w-0006',
  ]);
});

test('a word carries its transcription, meaning, place and hub', () => {
  expect(point('eng-w-0002')).toEqual({
    id: 'eng-w-0002',
    name: 'project',
    board: 'eng-bx1',
    importance: 3,
    core: 4,
    keywords: ['project', 'Welcome Unit', 'Welcome Unit', 'n.'],
    content:
      '**词条**\nproject  /ˈprɒdʒekt/\n**释义**\nn. 项目 vt. 投射\n**教材位置**\n' +
      '人教版(2019)必修第一册 · Welcome Unit Welcome Unit(本单元语法:基本句型)',
    links: ['eng-u-bx1-0'],
    book: '必修第一册',
    ch: 'Welcome Unit Welcome Unit',
    note: '',
  });
  expect(point('eng-w-0004')).toMatchObject({
    note: '专有名词',
    keywords: ['Paris', 'Welcome Unit', 'Welcome Unit'],
  });
});

test('importance falls along the list of a unit', () => {
  const levels = (start: string) =>
    base.points
      .filter(one => one.id.startsWith(start) && one.ch.startsWith('Welcome'))
      .map(p => p.importance);
  expect(levels('eng-w')).toEqual([3, 3, 2, 1]);
  expect(levels('eng-p')).toEqual([3, 2]);
});

test('the hub lists its unit; its text names no word, so that a search finds the word itself', () => {
  const hub = point('eng-u-bx1-0');
  expect(hub.links).toEqual(
    ['eng-g-bx1-0', 'eng-w-0001', 'eng-w-0002', 'eng-w-0003', 'eng-w-0004', 'eng-p-0001', 'eng-p-0002'], //
  );
  expect(hub.content).toContain('4 个：名词 2 个、动词 1 个、专有名词 1 个');
  expect(hub.content).not.toContain('project');
});

test('families take numbers from the master list and texts from the volumes', () => {
  expect(point('root-002')).toMatchObject({
    name: '词根 ject/jet',
    importance: 2,
    core: 3,
    keywords: ['ject', 'jet', '投掷', 'object', 'reject', 'subject'],
  });
  expect(point('root-002').content.split('\r\n')).toEqual([
    '**词根: ject/jet｜投掷**',
    '词族成员 3 词:',
    '0003 object /ˈɒbdʒɪkt/ n. 物体',
    '0005 reject /rɪˈdʒekt/ vt. 拒绝；否决',
    '0006 subject /ˈsʌbdʒɪkt/ n. 学科',
    '候选派生链:',
    '  reject → object',
    expect.stringMatching(/待人工校对$/),
    '',
  ]);
});

test('the revised family has its own levels and form', () => {
  const revised = point('root-001');
  expect(revised).toMatchObject({ importance: 4, core: 3 });
  expect(revised.content).toMatch(
    /^\*\*词根: act｜行动\*\*\nproject .*\n\*\*易混提醒\*\*\nload 与本族无关。\n.+$/,
  );
  expect(revised.content).not.toContain('待人工校对');
});

test('grammar topics name patterns without a link back', () => {
  expect(point('G001')).toMatchObject({
    links: ['S002'],
    keywords: ['倒装', ...'一二三四五六七八九十甲乙丙'],
  });
  expect(point('G001').content).toMatch(/^\*\*语法点 G001 倒装\*\*\r\n· 一 二 三\r\n/);
  expect(point('S002').links).toEqual([]);
  expect(point('S001').keywords).toEqual(['so...that... 如此……以至于……', 'that']);
});

test("a unit's grammar tells the rules and the other units that treat the same topic", () => {
  const { content, links } = point('eng-g-bx1-0');
  expect(content).toContain('**同类语法**\n必修第二册 Unit 1（省略）');
  expect(links).toEqual(['eng-u-bx1-0']);
});

const MISTAKES: readonly [file: string, change: string, to: string, fault: string][] = [
  ['bx1.tsv', 'vt.	拒绝', 'verb	拒绝', 'bx1.tsv:2 不认识的词性：verb'],
  ['bx1.tsv', '/rɪˈdʒekt/', 'rɪˈdʒekt', 'bx1.tsv:2 音标要写在两条斜线之间'],
  ['bx1.tsv', '	终于', '', 'bx1.tsv:6 「at last」没有释义'],
  ['bx1.tsv', '	Teenage Life', '', 'bx1.tsv:8 单元行要写'],
  ['bx2.tsv', 'song	', 'Project	', 'bx2.tsv:2 「Project」已经写在 english/bx1.tsv:3'],
  ['roots.md', 'subject reject', 'subject inject', 'roots.md:4 「inject」不在七册词表里'],
  ['roots.md', 'subject reject', 'subject reject project', 'roots.md:7 「project」已经属于词族 ject/jet'],
  ['roots.md', 'object	/', 'song	/', 'roots.md:5 「song」在 english/bx2.tsv:2 已有释义'],
  ['words.txt', 'reject\n', '', 'roots.md:4 「reject」不在 words.txt 里'],
  ['roots.md', 'reject → object', 'reject → load', 'roots.md:3 派生链上的「load」不是本族成员'],
  ['patterns.md', '译文: 它', '翻译: 它', 'patterns.md:1 要依次写'],
  ['grammar.md', '{乙}', '乙', 'grammar.md:1 花括号里的词语应有 13 个，现在 12 个'],
  ['grammar.md', '句型: 倒装', '句型: 强调', 'grammar.md:1 patterns.md 里没有句型「强调」'],
  ['units.md', 'bx2-1', 'bx2-9', 'units.md:5 没有单元 bx2-9'],
];

for (const [file, change, to, fault] of MISTAKES) {
  test(`reports ${fault}`, () => {
    const changed = compileFiles({ ...FILES, [file]: FILES[file]!.replace(change, to) });
    expect(changed.faults.map(faultText).join('\n')).toContain(fault);
  });
}
