/** A textbook unit: its words, its phrases, the hub that joins them, and its grammar. */
import type { KnowledgePoint } from '../../../kit/knowledge';
import type { Fault } from '../fault';
import { type Item, labelled, numbered } from './items';
import { type Entry, type Unit, unitLabel } from './volumes';

/** The rules of one unit's grammar, written for this unit. */
export interface UnitGrammar {
  /** title of the grammar topic that treats it in full */
  topic: string;
  rules: string[];
  examples: string[];
}

export const unitCode = (unit: Unit): string => `${unit.volume.code}-${unit.number}`;
const hubId = (unit: Unit): string => `eng-u-${unitCode(unit)}`;
const grammarId = (unit: Unit): string => `eng-g-${unitCode(unit)}`;
const place = (unit: Unit): string => `${unitLabel(unit)} ${unit.title}`;
const placeLine = (unit: Unit): string => `人教版(2019)${unit.volume.name} · ${place(unit)}`;

const boardAndPlace = (unit: Unit) => ({ board: `eng-${unit.volume.code}` });
const bookAndChapter = (unit: Unit) => ({ book: unit.volume.name, ch: place(unit) });

/** Sections of a volume entry: a heading on its own line, then its text. */
const sections = (parts: readonly (readonly [string, string])[]): string =>
  parts.map(([heading, text]) => `**${heading}**\n${text}`).join('\n');

export function readUnitGrammar(item: Item): { grammar: UnitGrammar; faults: Fault[] } {
  const grammar: UnitGrammar = { topic: '', rules: [], examples: [] };
  const faults: Fault[] = [];
  for (const { line, text } of item.lines) {
    const topic = labelled('语法点', text);
    const example = labelled('例', text);
    if (topic) grammar.topic = topic;
    else if (example) grammar.examples.push(example);
    else if (text.startsWith('· ')) grammar.rules.push(text);
    else faults.push({ file: item.file, line, reason: '行首只能是「语法点: 」「· 」「例: 」' });
  }
  if (!grammar.topic || !grammar.rules.length || !grammar.examples.length) {
    faults.push({ file: item.file, line: item.line, reason: '语法点、要点和例句都要写' });
  }
  return { grammar, faults };
}

/** The first third of a unit's words is the most important one, the last third the least. */
const wordImportance = (index: number, count: number): number => 3 - Math.floor((index * 3) / count);
const phraseImportance = (index: number, count: number): number => (index < Math.floor(count / 2) ? 3 : 2);

function wordPoint(unit: Unit, entry: Entry, index: number, number: number): KnowledgePoint {
  const importance = wordImportance(index, unit.words.length);
  return {
    id: `eng-w-${numbered(number, 4)}`,
    name: entry.headword,
    ...boardAndPlace(unit),
    importance,
    core: importance + 1,
    keywords: [entry.headword, unitLabel(unit), unit.title, entry.pos].filter(Boolean),
    content: sections([
      ['词条', [entry.headword, entry.ipa].filter(Boolean).join('  ')],
      ['释义', [entry.pos, entry.meaning].filter(Boolean).join(' ')],
      ['教材位置', `${placeLine(unit)}(本单元语法:${unit.grammar})`],
    ]),
    links: [hubId(unit)],
    ...bookAndChapter(unit),
    note: entry.properNoun ? '专有名词' : '',
  };
}

function phrasePoint(unit: Unit, entry: Entry, index: number, number: number): KnowledgePoint {
  const importance = phraseImportance(index, unit.phrases.length);
  return {
    id: `eng-p-${numbered(number, 4)}`,
    name: entry.headword,
    ...boardAndPlace(unit),
    importance,
    core: importance + 1,
    keywords: [entry.headword, unitLabel(unit), '短语', unit.title],
    content: sections([
      ['短语', entry.headword],
      ['释义', entry.meaning],
      ['教材位置', placeLine(unit)],
    ]),
    links: [hubId(unit)],
    ...bookAndChapter(unit),
  };
}

/** By the first part of speech; a word of none of these kinds is one of the others. */
const WORD_CLASSES: readonly [name: string, pos: RegExp][] = [
  ['名词', /^n\./],
  ['动词', /^(v|vt|vi|aux|modal v)\./],
  ['形容词', /^adj\./],
  ['副词', /^adv\./],
];

const classOf = ({ properNoun, pos }: Entry): string =>
  properNoun ? '专有名词' : (WORD_CLASSES.find(([, form]) => form.test(pos))?.[0] ?? '其他');

/** "名词 21 个、动词 12 个" */
const wordClasses = (words: readonly Entry[]): string =>
  [...WORD_CLASSES.map(([name]) => name), '其他', '专有名词']
    .map(name => ({ name, count: words.filter(word => classOf(word) === name).length }))
    .filter(({ count }) => count)
    .map(({ name, count }) => `${name} ${count} 个`)
    .join('、');

/**
 * The hub names none of its words in the text: a search for a word must find the word, not the more important
 * hub.
 */
const hubPoint = (unit: Unit, entries: readonly KnowledgePoint[]): KnowledgePoint => ({
  id: hubId(unit),
  name: `单元·${unit.title}`,
  ...boardAndPlace(unit),
  importance: 4,
  core: 5,
  keywords: [unit.title, unitLabel(unit), unit.volume.name, '单元词汇'],
  content: sections([
    ['单元', placeLine(unit)],
    ['单词', `${unit.words.length} 个：${wordClasses(unit.words)}`],
    ['短语', `${unit.phrases.length} 个`],
    ['语法', unit.grammar],
    [
      '复习方法',
      '「相关知识」按课本次序列出本单元的单词和短语。看着词回想读音和意思，想不起来的再点开核对。',
    ],
  ]),
  links: [grammarId(unit), ...entries.map(entry => entry.id)],
  ...bookAndChapter(unit),
});

function grammarPoint(
  unit: Unit,
  grammar: UnitGrammar | undefined,
  sameTopic: readonly Unit[],
): KnowledgePoint {
  const others = sameTopic.map(other => `${other.volume.name} ${unitLabel(other)}（${other.grammar}）`);
  const written: [string, string][] = grammar
    ? [
        ['要点', grammar.rules.join('\n')],
        ['例句', grammar.examples.join('\n')],
        ['系统复习', `语法知识板块的「语法·${grammar.topic}」`],
      ]
    : [];
  return {
    id: grammarId(unit),
    name: `单元语法·${unit.grammar}`,
    ...boardAndPlace(unit),
    importance: 4,
    core: 4,
    keywords: [unit.grammar, unitLabel(unit), unit.title, '单元语法'],
    content: sections([
      ['本单元语法', unit.grammar],
      ...written,
      ...(others.length ? ([['同类语法', others.join('；')]] as const) : []),
      ['教材位置', placeLine(unit)],
    ]),
    links: [hubId(unit)],
    ...bookAndChapter(unit),
  };
}

/** Numbers of words and phrases run on from unit to unit. */
interface Counters {
  words: number;
  phrases: number;
}

export function unitPoints(
  unit: Unit,
  counters: Counters,
  grammar: UnitGrammar | undefined,
  sameTopic: readonly Unit[],
): KnowledgePoint[] {
  const entries = [
    ...unit.words.map((entry, index) => wordPoint(unit, entry, index, ++counters.words)),
    ...unit.phrases.map((entry, index) => phrasePoint(unit, entry, index, ++counters.phrases)),
  ];
  return [hubPoint(unit, entries), grammarPoint(unit, grammar, sameTopic), ...entries];
}
