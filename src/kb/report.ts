/** `npm run kb [subject]`: what is wrong in the content files, and how far the content is from its figures. */
import type { SubjectCode } from '../kit/knowledge';
import { SUBJECTS, type Subject } from '../kit/subjects';
import { compile } from './compile';
import { faultText } from './compiler/fault';
import type { Compiled } from './compiler/subject';
import { differences, type PointFigure } from './figures/compare';
import { EXPECTED, measured } from './figures/figures';
import { median, pointFigures } from './figures/measure';

/** A rough figure may be off by this part of itself. */
const TOLERANCE = 0.2;

function printList(title: string, lines: readonly string[]): void {
  if (lines.length) console.log(`\n  ${title}\n${lines.map(line => `    ${line}`).join('\n')}`);
}

/** One line a board: how many texts are written, and their usual length. */
function progress({ base, unfinished }: Compiled): string[] {
  const missing = new Set(unfinished.map(point => point.id));
  return base.boards.map(board => {
    const points = base.points.filter(point => point.board === board.id);
    const lengths = points.filter(point => !missing.has(point.id)).map(point => point.content.length);
    const usual = lengths.length ? `，正文中位 ${median(lengths)} 字` : '';
    return `${board.id}: ${points.length} 个知识点，写完 ${lengths.length} 个${usual}`;
  });
}

function pointsOutOfRange(code: SubjectCode, { base, unfinished }: Compiled): string[] {
  const missing = new Set(unfinished.map(point => point.id));
  return base.points.flatMap(point => {
    const figures = pointFigures(point);
    const ranges = EXPECTED[code].eachPoint.find(({ ids }) => ids.test(point.id))?.ranges ?? {};
    return (Object.entries(ranges) as [PointFigure, readonly [number, number]][])
      .filter(([name]) => !(missing.has(point.id) && (name === '正文字数' || name === '公式数')))
      .filter(([name, [lowest, highest]]) => figures[name] < lowest || figures[name] > highest)
      .map(([name, range]) => `${point.id} ${name}: ${figures[name]}（应在 ${range.join(' 到 ')} 之间）`);
  });
}

/** Prints one subject and returns the number of its faults. */
function report(subject: Subject): number {
  const compiled = compile(subject.code, 'keep');
  const { faults, unfinished } = compiled;
  const figures = measured(compiled.base, unfinished.length === 0);
  const { exact, about } = EXPECTED[subject.code];
  const known = (table: typeof exact) =>
    Object.fromEntries(Object.entries(table).filter(([name]) => name in figures));

  console.log(
    `\n${subject.longName}（${subject.code}）：${faults.length} 处错误，${unfinished.length} 处未写`,
  );
  printList('错误', faults.map(faultText));
  if (subject.code === 'eng')
    printList(
      '还没写',
      unfinished.map(item => item.file),
    );
  else printList('进度', progress(compiled));
  printList('必须一致的数字', differences(known(exact), figures, 0));
  printList('大致相符的数字', differences(known(about), figures, TOLERANCE));
  printList('超出范围的知识点', pointsOutOfRange(subject.code, compiled));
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
