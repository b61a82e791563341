/** Grammar topics. Terms in braces become keywords. */
import type { KnowledgePoint } from '../../../kit/knowledge';
import type { Fault } from '../fault';
import { type Item, labelled, numbered } from './items';
import { patternId } from './patterns';

const TERMS = 13;
const BULLETS: readonly [number, number] = [5, 11];
const EXAMPLES = 2;
const MAX_PATTERNS = 7;

interface Topic {
  bullets: string[];
  examples: string[];
  terms: string[];
  /** titles of the patterns that practise the topic */
  patterns: string[];
}

function readTopic({ lines }: Item): Topic {
  const bullets = lines.map(({ text }) => text).filter(text => text.startsWith('· '));
  return {
    bullets: bullets.map(text => text.replace(/[{}]/g, '')),
    examples: lines.flatMap(({ text }) => labelled('例', text) ?? []),
    terms: bullets.flatMap(text => [...text.matchAll(/{([^{}]+)}/g)].map(match => match[1])),
    patterns: lines
      .flatMap(({ text }) => labelled('句型', text)?.split('｜') ?? [])
      .map(title => title.trim()),
  };
}

export function topicFaults(item: Item, patternTitles: readonly string[]): Fault[] {
  const faults: Fault[] = [];
  const fault = (line: number, reason: string) => faults.push({ file: item.file, line, reason });
  const { bullets, examples, terms, patterns } = readTopic(item);
  for (const { line, text } of item.lines) {
    if (!/^(· |例[:：]|句型[:：])/.test(text)) fault(line, '行首只能是「· 」「例: 」「句型: 」');
    if (text.replace(/{[^{}]+}/g, '').match(/[{}]/)) fault(line, '花括号不成对');
  }
  const order = item.lines.map(({ text }) => '·例句'.indexOf(text[0]));
  if (order.some((place, index) => place < (order[index - 1] ?? 0))) {
    fault(item.line, '次序应为要点、例、句型');
  }
  if (bullets.length < BULLETS[0] || bullets.length > BULLETS[1]) {
    fault(item.line, `要点应有 ${BULLETS.join(' 到 ')} 行，现在 ${bullets.length} 行`);
  }
  if (examples.length !== EXAMPLES) fault(item.line, `例句应有 ${EXAMPLES} 行，现在 ${examples.length} 行`);
  if (terms.length !== TERMS) fault(item.line, `花括号里的词语应有 ${TERMS} 个，现在 ${terms.length} 个`);
  const repeated = terms.find((term, index) => terms.indexOf(term) < index || term === item.title);
  if (repeated) fault(item.line, `词语「${repeated}」标了两次，或者就是标题`);
  if (patterns.length > MAX_PATTERNS) fault(item.line, `句型最多 ${MAX_PATTERNS} 个`);
  if (new Set(patterns).size < patterns.length) fault(item.line, '有句型写了两次');
  for (const title of patterns) {
    if (!patternTitles.includes(title)) fault(item.line, `patterns.md 里没有句型「${title}」`);
  }
  return faults;
}

export function topicPoint(item: Item, index: number, patternTitles: readonly string[]): KnowledgePoint {
  const { bullets, examples, terms, patterns } = readTopic(item);
  const id = `G${numbered(index + 1, 3)}`;
  return {
    id,
    name: `语法·${item.title}`,
    board: 'eng-grammar',
    importance: 5,
    core: 4,
    keywords: [item.title, ...terms],
    content: [`**语法点 ${id} ${item.title}**`, ...bullets, ...examples.map(text => `例: ${text}`), ''].join(
      '\r\n',
    ),
    links: patterns
      .filter(title => patternTitles.includes(title))
      .map(t => patternId(patternTitles.indexOf(t))),
    book: '工具',
    ch: '语法知识',
  };
}
