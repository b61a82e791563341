/*
 * Holds the expected figures of the English base and takes the matching ones from a finished base.
 * measureEnglish sorts the points by the start of their ids and counts links, levels and set
 * phrases in their texts. Its result is merged with that of outline, which supplies rows such as
 * 知识点 and 板块. Expected and measured rows meet by name, so a row must be renamed in both places.
 */
import type { KnowledgeBase, KnowledgePoint } from '../../kit/knowledge';
import type { ExpectedFigures, Figures } from './compare';
import { tally } from './measure';

/**
 * The kinds add up to all points: 2638 + 36 + 36 + 203 + 100 + 40 = 3053. The levels of the roots
 * likewise add up to 203.
 */
export const ENG: ExpectedFigures = {
  exact: {
    知识点: 3053,
    关联: 2756,
    跨板块的关联: 82,
    板块: {
      'eng-bx1': '第 1 必修第一册 major #42a5f5',
      'eng-bx2': '第 2 必修第二册 major #26c6da',
      'eng-bx3': '第 3 必修第三册 major #66bb6a',
      'eng-xx1': '第 4 选择性必修第一册 major #9ccc65',
      'eng-xx2': '第 5 选择性必修第二册 major #ffa726',
      'eng-xx3': '第 6 选择性必修第三册 major #ef5350',
      'eng-xx4': '第 7 选择性必修第四册 major #ab47bc',
      'eng-roots': '第 8 词根词缀 minor #26a69a',
      'eng-sentence': '第 9 核心句型 minor #ffb74d',
      'eng-grammar': '第 10 语法知识 minor #90a4ae',
    },
    单词和短语: 2638,
    单元总览: 36,
    单元语法: 36,
    词根: 203,
    句型: 100,
    语法点: 40,
    必修第一册的单词: 300,
    必修第一册的短语: 66,
    必修第一册每单元的单词: '44 到 64',
    必修第一册每单元的短语: '6 到 16',
    词根的重要度: { 1: 60, 2: 63, 3: 63, 4: 15, 5: 2 },
    词根的核心度: { 3: 199, 4: 4 },
    词族成员: 1101,
    有派生链的词族: 112,
    '21 到 27 个成员的词族': 0,
    待校对的词族: 202,
    有提示的句型: 89,
    语法点和句型的关联: 82,
    带句型的语法点: 28,
    练语法的句型: 65,
  },
  about: { 专有名词: 128 },
  eachPoint: [
    { ids: /^eng-w-/, ranges: { 名称字数: [1, 34], 关键词数: [3, 4], 正文字数: [70, 240] } },
    { ids: /^eng-p-/, ranges: { 名称字数: [3, 40], 关键词数: [4, 4], 正文字数: [60, 140] } },
    { ids: /^root-/, ranges: { 名称字数: [6, 21], 关键词数: [3, 9], 正文字数: [81, 1355] } },
    { ids: /^S/, ranges: { 名称字数: [5, 36], 关键词数: [1, 8], 正文字数: [89, 215] } },
    { ids: /^G/, ranges: { 名称字数: [5, 25], 关键词数: [14, 14], 关联数: [0, 7], 正文字数: [371, 1002] } },
  ],
};

/** The member lines of a root's text: those with a number, or in the revised family all up to its remark. */
function familySize(root: KnowledgePoint): number {
  // A number stated in the text wins, and the lines are then not counted.
  const counted = /词族成员 (\d+) 词/.exec(root.content);
  if (counted) return Number(counted[1]);
  // Takes the text up to the first of the two markers, or all of it if neither occurs. The first
  // line is not a member: four lines before the marker make a family of 3.
  const [members = ''] = root.content.split(/\n(?:候选派生链|\*\*易混提醒)/);
  return members.split('\n').length - 1;
}

export function measureEnglish({ points }: KnowledgeBase): Figures {
  // The match minds the case, so 'S' and 'G' do not catch the ids that start with small letters.
  const kind = (start: string) => points.filter(point => point.id.startsWith(start));
  const [roots, patterns, topics] = [kind('root-'), kind('S'), kind('G')];
  const [words, phrases] = [kind('eng-w-'), kind('eng-p-')];
  const firstVolume = (list: readonly KnowledgePoint[]) => list.filter(point => point.board === 'eng-bx1');
  const span = (list: readonly KnowledgePoint[]) => {
    // Counts per chapter in the first volume and gives the extremes as one text, such as '44 到
    // 64'. A chapter with no such point is absent and does not count as 0; with no points at all
    // the text would read 'Infinity 到 -Infinity'.
    const counts = Object.values(tally(firstVolume(list).map(point => point.ch)));
    return `${Math.min(...counts)} 到 ${Math.max(...counts)}`;
  };
  // Keeps repeats: the expected table has 82 links but only 65 different patterns, because some
  // patterns serve more than one topic.
  const practised = topics.flatMap(topic => topic.links);
  const sizes = roots.map(familySize);
  return {
    单词和短语: words.length + phrases.length,
    单元总览: kind('eng-u-').length,
    单元语法: kind('eng-g-').length,
    词根: roots.length,
    句型: patterns.length,
    语法点: topics.length,
    必修第一册的单词: firstVolume(words).length,
    必修第一册的短语: firstVolume(phrases).length,
    必修第一册每单元的单词: span(words),
    必修第一册每单元的短语: span(phrases),
    词根的重要度: tally(roots.map(root => root.importance)),
    词根的核心度: tally(roots.map(root => root.core)),
    词族成员: sizes.reduce((total, size) => total + size, 0),
    有派生链的词族: roots.filter(root => root.content.includes('候选派生链')).length,
    '21 到 27 个成员的词族': sizes.filter(size => size > 20 && size < 28).length,
    待校对的词族: roots.filter(root => root.content.includes('待人工校对')).length,
    有提示的句型: patterns.filter(pattern => pattern.content.includes('\n提示: ')).length,
    语法点和句型的关联: practised.length,
    带句型的语法点: topics.filter(topic => topic.links.length).length,
    练语法的句型: new Set(practised).size,
    专有名词: words.filter(word => word.note).length,
  };
}
