/** The word tables of the seven textbook volumes. */
import { type Fault, linesOf, type SourceFile } from '../fault';

export interface Volume {
  code: string;
  name: string;
  color: string;
}

export const VOLUMES: readonly Volume[] = [
  { code: 'bx1', name: '必修第一册', color: '#42a5f5' },
  { code: 'bx2', name: '必修第二册', color: '#26c6da' },
  { code: 'bx3', name: '必修第三册', color: '#66bb6a' },
  { code: 'xx1', name: '选择性必修第一册', color: '#9ccc65' },
  { code: 'xx2', name: '选择性必修第二册', color: '#ffa726' },
  { code: 'xx3', name: '选择性必修第三册', color: '#ef5350' },
  { code: 'xx4', name: '选择性必修第四册', color: '#ab47bc' },
];

export interface Entry {
  headword: string;
  /** transcription between slashes, or empty */
  ipa: string;
  /** part of speech as written before the meaning, or empty */
  pos: string;
  meaning: string;
  properNoun: boolean;
  file: string;
  line: number;
}

export interface Unit {
  volume: Volume;
  number: number;
  title: string;
  grammar: string;
  /** both in textbook order */
  words: Entry[];
  phrases: Entry[];
  file: string;
  line: number;
}

/** "Welcome Unit" or "Unit 3". */
export const unitLabel = (unit: Unit): string => (unit.number === 0 ? 'Welcome Unit' : `Unit ${unit.number}`);

/** The headword without its remarks in parentheses: "analyse (NAmE also analyze)" is "analyse". */
export const plainWord = (headword: string): string => headword.replace(/\s*\([^)]*\)\s*/g, ' ').trim();

/** A compound with a part of speech of its own ("track and field", a noun) is a word. */
const isPhrase = ({ headword, pos }: Entry): boolean => plainWord(headword).includes(' ') && !pos;

const POS = '(?:n|v|vt|vi|adj|adv|prep|conj|pron|num|int|det|art|aux|abbr|modal v)\\.';
const POS_FORM = new RegExp(`^${POS}(?: & ${POS})*$`);

/** Reads headword, transcription, part of speech, meaning and the mark of proper nouns; a tab between two. */
export function readEntry(file: string, line: number, text: string): { entry: Entry; faults: Fault[] } {
  const columns = text.split('\t').map(column => column.trim());
  const [headword = '', ipa = '', pos = '', meaning = '', mark = ''] = columns;
  const faults: Fault[] = [];
  const fault = (reason: string) => faults.push({ file, line, reason });
  if (columns.length > 5) fault(`一行最多五栏，现在 ${columns.length} 栏`);
  if (!headword) fault('没有词条');
  if (ipa && !/^\/[^/]+\/$/.test(ipa)) fault(`音标要写在两条斜线之间：${ipa}`);
  if (pos && !POS_FORM.test(pos)) fault(`不认识的词性：${pos}`);
  if (!meaning) fault(`「${headword}」没有释义`);
  if (mark && mark !== '专有名词') fault(`第 5 栏只能写「专有名词」：${mark}`);
  if (mark && pos) fault('专有名词不写词性');
  if (/\$|\*\*/.test(text)) fault('不能有 $ 或 **');
  return { entry: { headword, ipa, pos, meaning, properNoun: mark !== '', file, line }, faults };
}

function readUnitHead(volume: Volume, file: string, line: number, text: string): { unit: Unit; ok: boolean } {
  const [number = '', title = '', grammar = '', ...rest] = text.slice(3).split('\t');
  const ok = /^\d+$/.test(number.trim()) && title.trim() !== '' && grammar.trim() !== '' && rest.length === 0;
  const head = { number: Number(number), title: title.trim(), grammar: grammar.trim() };
  return { unit: { volume, ...head, words: [], phrases: [], file, line }, ok };
}

export function readVolume(volume: Volume, file: SourceFile): { units: Unit[]; faults: Fault[] } {
  const units: Unit[] = [];
  const faults: Fault[] = [];
  linesOf(file.text).forEach((text, index) => {
    const line = index + 1;
    if (!text.trim()) return;
    if (text.startsWith('## ')) {
      const { unit, ok } = readUnitHead(volume, file.name, line, text);
      if (!ok)
        faults.push({ file: file.name, line, reason: '单元行要写：## 单元号、标题、语法，中间用制表符' });
      units.push(unit);
      return;
    }
    const { entry, faults: found } = readEntry(file.name, line, text);
    faults.push(...found);
    const unit = units.at(-1);
    if (!unit) faults.push({ file: file.name, line, reason: '词条前面还没有单元（## ）' });
    else (isPhrase(entry) ? unit.phrases : unit.words).push(entry);
  });
  return { units, faults };
}
