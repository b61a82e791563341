/** `npm run kb [subject]`: what is wrong in the content files, and how much each board holds. */
import type { KnowledgeBase } from '../kit/knowledge';
import { SUBJECTS, type Subject } from '../kit/subjects';
import { compile } from './compile';
import { faultText } from './compiler/fault';
import { outOfRange } from './point-ranges';

function printList(title: string, lines: readonly string[]): void {
  if (lines.length) console.log(`\n  ${title}\n${lines.map(line => `    ${line}`).join('\n')}`);
}

function median(values: readonly number[]): number {
  const sorted = [...values].sort((a, b) => a - b);
  return sorted[Math.floor(sorted.length / 2)] ?? 0;
}

const boardLines = ({ boards, points }: KnowledgeBase): string[] =>
  boards.map(board => {
    const lengths = points.filter(point => point.board === board.id).map(point => point.content.length);
    return `${board.id}: ${lengths.length} 个知识点，正文中位 ${median(lengths)} 字`;
  });

/** Prints one subject and returns the number of its faults. */
function report({ code, longName }: Subject): number {
  const { base, faults } = compile(code);
  console.log(`\n${longName}（${code}）：${faults.length} 处错误`);
  printList('错误', faults.map(faultText));
  printList('板块', boardLines(base));
  const unusual = base.points.flatMap(point => outOfRange(code, point));
  printList('超出范围的知识点', unusual);
  return faults.length;
}

const wanted = process.argv.slice(2);
const unknown = wanted.filter(code => !SUBJECTS.some(subject => subject.code === code));
if (unknown.length) {
  console.error(`没有这个科目：${unknown.join(' ')}。可以写 ${SUBJECTS.map(s => s.code).join(' ')}`);
  process.exitCode = 1;
} else {
  const subjects = SUBJECTS.filter(subject => !wanted.length || wanted.includes(subject.code));
  const faults = subjects.map(report).reduce((total, count) => total + count, 0);
  if (faults) process.exitCode = 1;
}
