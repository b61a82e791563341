/** The study content as it ships: sound, and with all that the rest of the system names. */
import { expect, test } from '@playwright/test';
import type { KnowledgeBase, SubjectCode } from '../kit/knowledge';
import { SUBJECTS } from '../kit/subjects';
import { compile } from './compile';
import { faultText } from './compiler/fault';
import { baseScript } from './write';

/**
 * `points` may be missing, and the test then takes it as an empty list.
 */
interface ReliedOn {
  /** the points that users have added name their board, and are seen only while it exists */
  boards: string[];
  /** suggested by the search boxes */
  searches: string[];
  /** named by other parts of the program */
  points?: string[];
}

/**
 * The Record type asks for an entry for each subject code, so a new subject does not compile until
 * its names are listed here.
 */
const RELIED_ON: Readonly<Record<SubjectCode, ReliedOn>> = {
  math: {
    boards: [
      'calculus',
      'solid',
      'analytic',
      'stats',
      'trig_seq',
      'sets',
      'vector',
      'inequality',
      'complex',
      'counting',
    ],
    searches: ['导数', '椭圆', '方差', '正弦定理', '二面角'],
    points: ['ana-parabola', 'ana-focus-chord', 'ana-ellipse'],
  },
  physics: {
    boards: ['motion', 'newton', 'curve', 'energy', 'elect', 'magnet', 'wave', 'light', 'thermo', 'atom'],
    searches: ['牛顿第二定律', '动能定理', '电磁感应', '平抛', '光电效应'],
  },
  chem: {
    boards: ['foundation', 'structure', 'principle', 'organic', 'lab', 'notation', 'life', 'avogadro'],
    searches: ['氧化还原', '阿伏伽德罗常数', '盐类水解', '官能团', '晶胞'],
  },
  bio: {
    boards: ['bio-cell', 'bio-genetics', 'bio-homeostasis', 'bio-eco', 'bio-tech'],
    searches: ['细胞膜', '光合作用', '分离定律', '神经调节', '种群数量', 'PCR'],
  },
  eng: {
    boards: [
      'eng-bx1',
      'eng-bx2',
      'eng-bx3',
      'eng-xx1',
      'eng-xx2',
      'eng-xx3',
      'eng-xx4',
      'eng-roots',
      'eng-sentence',
      'eng-grammar',
    ],
    searches: ['词根 ject', '定语从句', '虚拟语气', '句型 so...that', 'take off'],
  },
};

/** All words of the query in the point's name or keywords, as the best hits have them. */
const isAbout = (query: string) => (point: KnowledgeBase['points'][number]) => {
  // Words are found as parts of longer text and without regard to case. The query '句型 so...that'
  // needs both 句型 and so...that, but they may come from different keywords.
  const text = [point.name, ...point.keywords].join(' ').toLowerCase();
  return query
    .toLowerCase()
    .split(' ')
    .every(word => text.includes(word));
};

/**
 * Gives the second and later occurrences: [a, b, a] gives [a], and a value that stands three times
 * is given twice.
 */
const repeated = (values: readonly string[]) => values.filter((value, i) => values.indexOf(value) < i);

/** What every reader of a base takes for granted, checked on the finished base itself. */
function brokenRules({ boards, points }: KnowledgeBase): string[] {
  const byId = new Map(points.map(point => [point.id, point]));
  const ofPoint = (point: KnowledgeBase['points'][number]): string[] => {
    const { id, links, importance, core, keywords } = point;
    const texts = [point.name, point.content, point.book, point.ch, ...keywords];
    // A link to an id that does not exist has no way back either. Outside the grammar board it
    // therefore breaks two rules, the one on one-way links and the one on links to nothing.
    const oneWay = links.filter(other => !byId.get(other)?.links.includes(id));
    // Each pair holds a condition that is true when the rule is kept, and the label shown when it
    // is not. The levels are compared with the whole numbers themselves, so 2.5 fails as well as
    // 6.
    const rules: [boolean, string][] = [
      [[importance, core].every(level => [1, 2, 3, 4, 5].includes(level)), 'levels'],
      [keywords.length > 0 && texts.every(text => text.trim() !== ''), 'empty text'],
      [boards.some(board => board.id === point.board), 'board'],
      [!links.includes(id) && new Set(links).size === links.length, 'own or repeated link'],
      [oneWay.length === 0 || point.board === 'eng-grammar', `one-way links ${oneWay}`],
      [links.every(other => byId.has(other)), 'link to nothing'],
    ];
    return rules.filter(([kept]) => !kept).map(([, rule]) => `${id}: ${rule}`);
  };
  // The first four lines give just the repeated value, with no label.
  return [
    ...repeated(boards.map(board => board.id)),
    ...repeated(boards.map(board => board.color)),
    ...repeated(points.map(point => point.id)),
    ...repeated(points.map(point => point.name)),
    ...points.flatMap(ofPoint),
  ];
}

for (const subject of SUBJECTS) {
  test.describe(subject.longName, () => {
    test('is written without a fault, as its readers take for granted', () => {
      const { base, faults } = compile(subject.code);
      // Comparing the texts with an empty list makes a failure print the faults with their places.
      expect(faults.map(faultText)).toEqual([]);
      expect(brokenRules(base)).toEqual([]);
    });

    test('holds the boards, words and points that others name', () => {
      // Only the base is looked at here; faults are left to the test above.
      const { boards, points } = compile(subject.code).base;
      const reliedOn = RELIED_ON[subject.code];
      // Further boards are allowed, and the order does not matter.
      expect(boards.map(board => board.id)).toEqual(expect.arrayContaining(reliedOn.boards));
      // Keeps the queries that no point answers, so a failure names the words that lead nowhere.
      expect(reliedOn.searches.filter(query => !points.some(isAbout(query)))).toEqual([]);
      expect(points.map(point => point.id)).toEqual(expect.arrayContaining(reliedOn.points ?? []));
    });
  });
}

test('a base is written as one comment and one assignment of strict JSON', () => {
  const [subject] = SUBJECTS;
  const { base } = compile(subject.code);
  // The comment may hold no asterisk inside. The s flag lets the JSON run over several lines, and
  // without the m flag the closing $ allows nothing after the last line break. If the form
  // differs, match is null and the next line throws, which also fails the test.
  const match = /^\/\*[^*]*\*\/\nwindow\.MATH_DB = (\{.*\});\n$/s.exec(baseScript(subject, base));
  expect(JSON.parse(match![1])).toEqual(base);
});
