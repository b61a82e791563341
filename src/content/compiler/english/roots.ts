/** Word roots and affixes, each with the family of textbook words built on it. */
import type { KnowledgePoint } from '../../../kit/knowledge';
import { type Fault, linesOf, type SourceFile } from '../fault';
import { type Item, type Line, labelled, numbered, readItems } from './items';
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

/** A line of members: one written out like a line of the volumes, or words that the volumes explain. */
function readMembers(file: string, { line, text }: Line, words: Vocabulary) {
  const faults: Fault[] = [];
  const fault = (reason: string) => faults.push({ file, line, reason });
  if (text.includes('\t')) {
    const { entry, faults: found } = readEntry(file, line, text);
    const listed = words.entries.get(keyOf(entry.headword));
    faults.push(...found);
    if (listed) fault(`「${entry.headword}」在 ${listed.file}:${listed.line} 已有释义，这里只写词`);
    return { entries: [listed ?? entry], faults };
  }
  const entries = text
    .trim()
    .split(/\s+/)
    .map((headword): Entry => {
      const listed = words.entries.get(keyOf(headword));
      if (listed) return listed;
      fault(`「${headword}」不在七册词表里，要写上音标、词性和释义`);
      return { headword, ipa: '', pos: '', meaning: '', properNoun: false, file, line };
    });
  return { entries, faults };
}

function familyFaults({ file, line, members, chains }: Family): Fault[] {
  const faults: Fault[] = [];
  const fault = (reason: string) => faults.push({ file, line, reason });
  const words = new Set(members.map(member => keyOf(member.entry.headword)));
  if (!words.size) fault('词族没有成员');
  if (words.size < members.length) fault('有成员写了两次');
  if (chains.length > MAX_CHAINS) fault(`派生链最多 ${MAX_CHAINS} 条`);
  for (const word of chains.flat()) {
    if (!words.has(keyOf(word))) fault(`派生链上的「${word}」不是本族成员`);
  }
  return faults;
}

function readFamily(item: Item, words: Vocabulary): { family: Family; faults: Fault[] } {
  const { file, line, title } = item;
  const faults: Fault[] = [];
  const [forms = '', meaning = '', ...rest] = title.split('｜').map(part => part.trim());
  if (!forms || !meaning || rest.length)
    faults.push({ file, line, reason: '词族的标题要写成「形式｜意思」' });

  const family: Family = {
    file,
    line,
    forms: forms.split('/').map(form => form.trim()),
    meaning,
    members: [],
    chains: [],
  };
  for (const written of item.lines) {
    const lookAlikes = labelled('易混提醒', written.text);
    if (lookAlikes) {
      family.lookAlikes = lookAlikes;
    } else if (written.text.includes('→') && !written.text.includes('\t')) {
      family.chains.push(written.text.split('→').map(word => word.trim()));
    } else {
      const { entries, faults: found } = readMembers(file, written, words);
      faults.push(...found);
      for (const entry of entries) {
        const number = words.numbers.get(keyOf(entry.headword)) ?? 0;
        if (!number && words.numbers.size > 0) {
          faults.push({ file, line: written.line, reason: `「${entry.headword}」不在 words.txt 里` });
        }
        family.members.push({ entry, number });
      }
    }
  }
  family.members.sort((a, b) => a.number - b.number);
  return { family, faults: [...faults, ...familyFaults(family)] };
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
