/** Makes the English knowledge base from the word tables and the lists of roots, patterns and grammar topics. */
import type { Board, KnowledgePoint } from '../../../kit/knowledge';
import type { Fault, SourceFile } from '../fault';
import type { Compiled } from '../subject';
import { topicFaults, topicPoint } from './grammar';
import { type Item, readItems } from './items';
import { patternFaults, patternPoint } from './patterns';
import { familyPoint, readFamilies, readMasterList, volumeEntries } from './roots';
import { readUnitGrammar, type UnitGrammar, unitCode, unitPoints } from './units';
import { readVolume, type Unit, VOLUMES } from './volumes';

const BOARDS: readonly Board[] = [
  ...VOLUMES.map(({ code, name, color }): Board => ({ id: `eng-${code}`, name, kind: 'major', color })),
  { id: 'eng-roots', name: '词根词缀', kind: 'minor', color: '#26a69a' },
  { id: 'eng-sentence', name: '核心句型', kind: 'minor', color: '#ffb74d' },
  { id: 'eng-grammar', name: '语法知识', kind: 'minor', color: '#90a4ae' },
];

const TOOL_FILES = ['words.txt', 'roots.md', 'patterns.md', 'grammar.md', 'units.md'];
const FILES = [...VOLUMES.map(volume => `${volume.code}.tsv`), ...TOOL_FILES];

/** Two points may not share a name, and the searches don't tell letter cases apart. */
function sameNames(places: readonly { name: string; file: string; line: number }[]): Fault[] {
  const first = new Map<string, { file: string; line: number }>();
  return places.flatMap(({ name, file, line }) => {
    const earlier = first.get(name.toLowerCase());
    if (!earlier) first.set(name.toLowerCase(), { file, line });
    return earlier ? [{ file, line, reason: `「${name}」已经写在 ${earlier.file}:${earlier.line}` }] : [];
  });
}

function readUnitGrammars(items: readonly Item[], units: readonly Unit[], topics: readonly string[]) {
  const grammars = new Map<string, UnitGrammar>();
  const faults: Fault[] = [];
  for (const item of items) {
    const { grammar, faults: found } = readUnitGrammar(item);
    const fault = (reason: string) => faults.push({ file: item.file, line: item.line, reason });
    faults.push(...found);
    if (!units.some(unit => unitCode(unit) === item.title)) fault(`没有单元 ${item.title}`);
    if (topics.length && !topics.includes(grammar.topic))
      fault(`grammar.md 里没有语法点「${grammar.topic}」`);
    grammars.set(item.title, grammar);
  }
  return { grammars, faults };
}

export function compileEnglish(files: readonly SourceFile[]): Compiled {
  const fileOf = (name: string): SourceFile =>
    files.find(file => file.name.endsWith(`/${name}`)) ?? { name, text: '' };
  const missing = FILES.filter(name => !fileOf(name).text.trim());

  const volumes = VOLUMES.map(volume => readVolume(volume, fileOf(`${volume.code}.tsv`)));
  const units = volumes.flatMap(volume => volume.units);
  const entries = units.flatMap(unit => [...unit.words, ...unit.phrases]);
  const master = readMasterList(fileOf('words.txt'));
  const vocabulary = { numbers: master.numbers, entries: volumeEntries(entries) };
  const roots = readFamilies(fileOf('roots.md'), vocabulary);
  const patterns = readItems(fileOf('patterns.md'));
  const topics = readItems(fileOf('grammar.md'));
  const unitTexts = readItems(fileOf('units.md'));
  const patternTitles = patterns.items.map(item => item.title);
  const topicTitles = topics.items.map(item => item.title);
  const { grammars, faults: grammarFaults } = readUnitGrammars(unitTexts.items, units, topicTitles);

  const topicOf = (unit: Unit) => grammars.get(unitCode(unit))?.topic;
  const sameTopic = (unit: Unit) =>
    units.filter(other => other !== unit && topicOf(unit) && topicOf(other) === topicOf(unit));
  const counters = { words: 0, phrases: 0 };
  const points: KnowledgePoint[] = [
    ...roots.families.map(familyPoint),
    ...patterns.items.map(patternPoint),
    ...topics.items.map((item, index) => topicPoint(item, index, patternTitles)),
    ...units.flatMap(unit => unitPoints(unit, counters, grammars.get(unitCode(unit)), sameTopic(unit))),
  ];

  const titles = (items: readonly Item[]) =>
    items.map(({ title, file, line }) => ({ name: title, file, line }));
  const unwritten: Fault[] = [
    ...missing.map(file => ({ file, line: 1, reason: '还没有内容' })),
    ...units
      .filter(unit => !grammars.has(unitCode(unit)))
      .map(({ file, line }) => ({ file, line, reason: 'units.md 里还没有本单元的语法' })),
  ];
  return {
    base: { version: '2.0', subject: 'eng', subjectName: '高中英语', boards: [...BOARDS], points },
    faults: [
      ...[...volumes, master, roots, patterns, topics, unitTexts].flatMap(part => part.faults),
      ...sameNames(entries.map(({ headword, file, line }) => ({ name: headword, file, line }))),
      ...sameNames(titles(patterns.items)),
      ...sameNames(titles(topics.items)),
      ...patterns.items.flatMap(patternFaults),
      ...topics.items.flatMap(item => topicFaults(item, patternTitles)),
      ...grammarFaults,
      ...unwritten,
    ],
  };
}
