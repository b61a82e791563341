/** Word roots and affixes, each with the family of textbook words built on it. */
import type { KnowledgePoint } from '../../../kit/knowledge';
import { type Fault, linesOf, type SourceFile } from '../fault';
import { type Item, labelled, numbered, readItems } from './items';
import { type Entry, plainWord, readEntry } from './volumes';

const MAX_CHAINS = 5;

/** Both by the words' plain lower-case form. */
interface Vocabulary {
  /** from the master list, which the base itself doesn't hold */
  numbers: ReadonlyMap<string, number>;
  /** of the textbook volumes */
  entries: ReadonlyMap<string, Entry>;
}

const keyOf = (word: string): string => plainWord(word).toLowerCase();
const byCode = (a: string, b: string): number => (a < b ? -1 : a > b ? 1 : 0);

export function readMasterList(file: SourceFile): { numbers: Map<string, number>; faults: Fault[] } {
  const faults: Fault[] = [];
  const words = new Set<string>();
  linesOf(file.text).forEach((text, index) => {
    const word = text.trim().toLowerCase();
    if (words.has(word)) faults.push({ file: file.name, line: index + 1, reason: `「${word}」写了两次` });
    else if (word) words.add(word);
  });
  return { numbers: new Map([...words].sort(byCode).map((word, index) => [word, index + 1])), faults };
}

export const volumeEntries = (entries: readonly Entry[]): Map<string, Entry> =>
  new Map(entries.map(entry => [keyOf(entry.headword), entry]));

interface Member {
  entry: Entry;
  number: number;
}

interface Family {
  file: string;
  line: number;
  forms: string[];
  meaning: string;
  /** in the order of their numbers */
  members: Member[];
  chains: string[][];
  /** look-alikes that don't belong to the family; only a family revised by a person has this text */
  lookAlikes?: string;
}

function readFamily(item: Item, words: Vocabulary): { family: Family; faults: Fault[] } {
  const faults: Fault[] = [];
  const fault = (line: number, reason: string) => faults.push({ file: item.file, line, reason });
  const [forms = '', meaning = '', ...rest] = item.title.split('｜').map(part => part.trim());
  if (!forms || !meaning || rest.length) fault(item.line, '词族的标题要写成「形式｜意思」');

  const family: Family = {
    file: item.file,
    line: item.line,
    forms: forms.split('/').map(form => form.trim()),
    meaning,
    members: [],
    chains: [],
  };
  const add = (entry: Entry) => {
    const number = words.numbers.get(keyOf(entry.headword));
    if (!number && words.numbers.size > 0) fault(entry.line, `「${entry.headword}」不在 words.txt 里`);
    family.members.push({ entry, number: number ?? 0 });
  };
  for (const { line, text } of item.lines) {
    const lookAlikes = labelled('易混提醒', text);
    if (lookAlikes) family.lookAlikes = lookAlikes;
    else if (text.includes('\t')) {
      const { entry, faults: found } = readEntry(item.file, line, text);
      const listed = words.entries.get(keyOf(entry.headword));
      faults.push(...found);
      if (listed) fault(line, `「${entry.headword}」在 ${listed.file}:${listed.line} 已有释义，这里只写词`);
      add(listed ?? entry);
    } else if (text.includes('→')) {
      family.chains.push(text.split('→').map(word => word.trim()));
    } else {
      for (const word of text.trim().split(/\s+/)) {
        const listed = words.entries.get(keyOf(word));
        if (!listed) fault(line, `「${word}」不在七册词表里，要写上音标、词性和释义`);
        add(
          listed ?? {
            headword: word,
            ipa: '',
            pos: '',
            meaning: '',
            properNoun: false,
            file: item.file,
            line,
          },
        );
      }
    }
  }
  family.members.sort((a, b) => a.number - b.number);

  const members = new Set(family.members.map(member => keyOf(member.entry.headword)));
  if (!members.size) fault(item.line, '词族没有成员');
  if (members.size < family.members.length) fault(item.line, '有成员写了两次');
  if (family.chains.length > MAX_CHAINS) fault(item.line, `派生链最多 ${MAX_CHAINS} 条`);
  for (const word of family.chains.flat()) {
    if (!members.has(keyOf(word))) fault(item.line, `派生链上的「${word}」不是本族成员`);
  }
  return { family, faults };
}

export function readFamilies(file: SourceFile, words: Vocabulary): { families: Family[]; faults: Fault[] } {
  const { items, faults } = readItems(file);
  const read = items.map(item => readFamily(item, words));
  const families = read.map(({ family }) => family);
  const familyOf = new Map<string, Family>();
  for (const family of families) {
    for (const { entry } of family.members) {
      const word = keyOf(entry.headword);
      const earlier = familyOf.get(word);
      if (earlier && earlier !== family) {
        const reason = `「${word}」已经属于词族 ${earlier.forms.join('/')}（第 ${earlier.line} 行）`;
        faults.push({ file: file.name, line: family.line, reason });
      } else familyOf.set(word, family);
    }
  }
  const letters = (family: Family) => family.forms[0].replace(/[^a-z]/gi, '').toLowerCase();
  families.sort((a, b) => byCode(letters(a), letters(b)));
  return { families, faults: [...faults, ...read.flatMap(one => one.faults)] };
}

/** Families of at least so many members have this importance. */
const IMPORTANCE_BY_SIZE: readonly [number, number][] = [
  [21, 5],
  [12, 4],
  [6, 3],
  [3, 2],
  [0, 1],
];

function levels({ members, lookAlikes }: Family): { importance: number; core: number } {
  if (lookAlikes) return { importance: 4, core: 3 };
  const importance = IMPORTANCE_BY_SIZE.find(([size]) => members.length >= size)![1];
  return { importance, core: members.length >= 20 ? 4 : 3 };
}

const entryText = ({ headword, ipa, pos, meaning }: Entry): string =>
  [plainWord(headword), ipa, pos, meaning].filter(Boolean).join(' ');

function familyText({ forms, meaning, members, chains, lookAlikes }: Family): string {
  const heading = `**词根: ${forms.join('/')}｜${meaning}**`;
  const chainLines = chains.length ? ['候选派生链:', ...chains.map(chain => `  ${chain.join(' → ')}`)] : [];
  if (lookAlikes) {
    const closing = '这个词族经过人工修订，原先归错的词已经移出。';
    const lines = members.map(member => entryText(member.entry));
    return [heading, ...lines, ...chainLines, '**易混提醒**', lookAlikes, closing].join('\n');
  }
  return [
    heading,
    `词族成员 ${members.length} 词:`,
    ...members.map(({ number, entry }) => `${numbered(number, 4)} ${entryText(entry)}`),
    ...chainLines,
    '本词族是初版，由派生规则和种子词对自动整理，待人工校对',
    '',
  ].join('\r\n');
}

export const familyPoint = (family: Family, index: number): KnowledgePoint => ({
  id: `root-${numbered(index + 1, 3)}`,
  name: `词根 ${family.forms.join('/')}`,
  board: 'eng-roots',
  ...levels(family),
  keywords: [
    ...family.forms,
    family.meaning,
    ...family.members.slice(0, 4).map(member => plainWord(member.entry.headword)),
  ],
  content: familyText(family),
  links: [],
  book: '工具',
  ch: '词根词缀',
});
