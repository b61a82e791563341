/** Core sentence patterns. */
import type { KnowledgePoint } from '../../../kit/knowledge';
import type { Fault } from '../fault';
import { type Item, labelled, numbered } from './items';

const LABELS = ['公式', '例句', '译文', '提示'];
const MAX_FORMULA_WORDS = 7;

/** The distinct English words of a formula that are long enough to search for. */
function formulaWords(formula: string): string[] {
  const words = new Map<string, string>();
  for (const [word] of formula.matchAll(/[A-Za-z]{3,}/g)) {
    if (!words.has(word.toLowerCase())) words.set(word.toLowerCase(), word);
  }
  return [...words.values()];
}

export function patternFaults({ file, line, lines }: Item): Fault[] {
  const faults: Fault[] = [];
  const labels = lines.map(one => LABELS.find(label => labelled(label, one.text)));
  const complete = LABELS.slice(0, Math.max(3, lines.length));
  if (labels.join() !== complete.join()) {
    faults.push({ file, line, reason: `要依次写 ${LABELS.join('、')}（提示可省），每项一行` });
  }
  const words = formulaWords(lines[0]?.text ?? '');
  if (words.length > MAX_FORMULA_WORDS) {
    const reason = `公式里的英文词最多 ${MAX_FORMULA_WORDS} 个，现在 ${words.length} 个`;
    faults.push({ file, line, reason });
  }
  return faults;
}

export const patternId = (index: number): string => `S${numbered(index + 1, 3)}`;

export const patternPoint = ({ title, lines }: Item, index: number): KnowledgePoint => ({
  id: patternId(index),
  name: `句型·${title}`,
  board: 'eng-sentence',
  importance: 4,
  core: 3,
  keywords: [title, ...formulaWords(lines[0]?.text ?? '')],
  content: [
    `**句型 ${patternId(index)} ${title}**`,
    ...lines.map(({ text }) => text.replace(/^([^:：]+)[:：]\s*/, '$1: ')),
    '',
  ].join('\r\n'),
  links: [],
  book: '工具',
  ch: '核心句型',
});
