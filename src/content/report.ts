/** `npm run kb [subject]`: what is wrong in the content files, and how far the content is from its figures. */
import type { KnowledgeBase, SubjectCode } from '../kit/knowledge';
import { SUBJECTS, type Subject } from '../kit/subjects';
import { compile } from './compile';
import { faultText } from './compiler/fault';
import { differences, type PointFigure } from './figures/compare';
import { EXPECTED, measured } from './figures/figures';
import { median, pointFigures } from './figures/measure';

/** A rough figure may be off by this part of itself. */
const TOLERANCE = 0.2;

function printList(title: string, lines: readonly string[]): void {
  if (lines.length) console.log(`\n  ${title}\n${lines.map(line => `    ${line}`).join('\n')}`);
}

const boardLines = ({ boards, points }: KnowledgeBase): string[] =>
  boards.map(board => {
    const lengths = points.filter(point => point.board === board.id).map(point => point.content.length);
    return `${board.id}: ${lengths.length} 个知识点，正文中位 ${lengths.length ? median(lengths) : 0} 字`;
  });

const pointsOutOfRange = (code: SubjectCode, { points }: KnowledgeBase): string[] =>
  points.flatMap(point => {
    const figures = pointFigures(point);
    const ranges = EXPECTED[code].eachPoint.find(({ ids }) => ids.test(point.id))?.ranges ?? {};
    return (Object.entries(ranges) as [PointFigure, readonly [number, number]][])
      .filter(([name, [lowest, highest]]) => figures[name] < lowest || figures[name] > highest)
      .map(([name, range]) => `${point.id} ${name}: ${figures[name]}（应在 ${range.join(' 到 ')} 之间）`);
  });

/** Prints one subject and returns the number of its faults. */
function report(subject: Subject): number {
  const { base, faults } = compile(subject.code);
  const figures = measured(base);
  const { exact, about } = EXPECTED[subject.code];

  console.log(`\n${subject.longName}（${subject.code}）：${faults.length} 处错误`);
  printList('错误', faults.map(faultText));
  printList('板块', boardLines(base));
  printList('必须一致的数字', differences(exact, figures, 0));
  printList('大致相符的数字', differences(about, figures, TOLERANCE));
  printList('超出范围的知识点', pointsOutOfRange(subject.code, base));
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
