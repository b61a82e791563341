/** Reads a board file: the board's head, its points with their fields, and the sections of each text. */
import type { Board } from '../../kit/knowledge';
import { type Fault, linesOf, type SourceFile } from './fault';
import { Fields } from './fields';

/** What stands between a section's heading and its text. */
const HEADING_STYLES = { 冒号: ':', 全角冒号: '：', 独行: '\n', 空格: ' ' } as const;
type HeadingStyle = (typeof HEADING_STYLES)[keyof typeof HEADING_STYLES];

export interface Section {
  heading: string;
  line: number;
  /** the lines of its text, without empty ones at both ends */
  text: { line: number; text: string }[];
}

export interface PointSource {
  file: string;
  line: number;
  id: string;
  name: string;
  importance: number;
  core: number;
  keywords: string[];
  /** only those written here; the other side is added later */
  links: string[];
  linksLine: number;
  book: string;
  ch: string;
  note?: string;
  headingStyle: HeadingStyle;
  /** the one heading that stands alone on its line, whatever the style of the others */
  headingAlone?: string;
  /** short title before the first heading */
  lead?: string;
  round: number;
  sections: Section[];
  faults: Fault[];
}

export interface BoardSource {
  file: string;
  line: number;
  board: Board;
  /** an empty line between two sections */
  spaced: boolean;
  points: PointSource[];
  faults: Fault[];
}

const BOARD_FIELDS = ['标识', '类别', '颜色', '标题', '空行'];
const POINT_FIELDS = [
  '标识',
  '重要度',
  '核心度',
  '关键词',
  '关联',
  '教材',
  '编注',
  '标题',
  '独行标题',
  '引题',
  '轮次',
];

interface Block {
  title: string;
  line: number;
  head: { line: number; text: string }[];
}
interface PointBlock extends Block {
  sections: Section[];
}

/** Cuts the file at its headings. */
function blocksOf(file: SourceFile): { board: Block; points: PointBlock[]; faults: Fault[] } {
  const board: Block = { title: '', line: 1, head: [] };
  const points: PointBlock[] = [];
  const faults: Fault[] = [];
  let block: Block = board;
  let section: Section | undefined;
  linesOf(file.text).forEach((raw, index) => {
    const line = index + 1;
    const text = raw.trimEnd();
    const fault = (reason: string) => faults.push({ file: file.name, line, reason });
    const heading = /^(#+)\s*(.*)$/.exec(text);
    if (!heading) {
      if (section) section.text.push({ line, text });
      else if (text) block.head.push({ line, text });
      return;
    }
    const [, signs, title] = heading;
    if (!title) fault('标题是空的');
    if (signs === '#') {
      if (board.title) fault('一个文件只写一个板块（#）');
      else Object.assign(board, { title, line });
    } else if (signs === '##') {
      const point: PointBlock = { title, line, head: [], sections: [] };
      points.push(point);
      block = point;
      section = undefined;
    } else if (signs === '###') {
      const point = points.at(-1);
      section = { heading: title, line, text: [] };
      if (point) point.sections.push(section);
      else fault('小节前面还没有知识点（##）');
    } else fault('标题最多三级（###）');
  });
  if (!board.title) faults.push({ file: file.name, line: 1, reason: '缺板块标题（# 板块名）' });
  return { board, points, faults };
}

function trimmed(section: Section): Section {
  const written = (line: { text: string }) => line.text !== '';
  const first = section.text.findIndex(written);
  const text = first < 0 ? [] : section.text.slice(first, section.text.findLastIndex(written) + 1);
  return { ...section, text };
}

function readPoint(file: string, block: PointBlock, boardStyle: HeadingStyle): PointSource {
  const fields = new Fields(file, block.line, POINT_FIELDS);
  for (const { line, text } of block.head) fields.read(text, line);

  const id = fields.matching('标识', /^[A-Za-z0-9]+(-[A-Za-z0-9]+)+$/, '用 - 连接的英文词');
  const importance = fields.level('重要度');
  const core = fields.level('核心度');
  fields.required('关键词');
  const keywords = fields.list('关键词', /、/);
  if (fields.optional('关键词') && keywords.includes('')) {
    fields.fault(fields.lineOf('关键词'), '「关键词」里有空的一项');
  }
  const repeated = keywords.find((word, index) => word && keywords.indexOf(word) < index);
  if (repeated) fields.fault(fields.lineOf('关键词'), `关键词「${repeated}」写了两次`);
  const place = fields.matching('教材', /^\S+ · \S.*$/, '「册名 · 章名」');
  const [book = '', ...chapter] = place.split(' · ');
  const note = fields.optional('编注');
  const headingAlone = fields.optional('独行标题');
  if (headingAlone && block.sections.length && !block.sections.some(s => s.heading === headingAlone)) {
    fields.fault(fields.lineOf('独行标题'), `没有「${headingAlone}」这个小节`);
  }
  const lead = fields.optional('引题');
  return {
    file,
    line: block.line,
    id,
    name: block.title,
    importance,
    core,
    keywords,
    links: fields.list('关联', /\s+/).filter(Boolean),
    linksLine: fields.lineOf('关联'),
    book,
    ch: chapter.join(' · '),
    ...(note && { note }),
    headingStyle: fields.choice<HeadingStyle>('标题', HEADING_STYLES, boardStyle),
    ...(headingAlone && { headingAlone }),
    ...(lead && { lead }),
    round: fields.optional('轮次') ? Number(fields.matching('轮次', /^[1-9]$/, ' 1 到 9 的整数')) : 1,
    sections: block.sections.map(trimmed),
    faults: fields.faults,
  };
}

export function readBoard(file: SourceFile): BoardSource {
  const { board, points, faults } = blocksOf(file);
  const fields = new Fields(file.name, board.line, BOARD_FIELDS);
  for (const { line, text } of board.head) fields.read(text, line);
  const headingStyle = fields.choice<HeadingStyle>('标题', HEADING_STYLES);
  return {
    file: file.name,
    line: board.line,
    board: {
      id: fields.matching('标识', /^[a-z0-9_-]+$/, '小写字母、数字、- 和 _'),
      name: board.title,
      kind: fields.choice('类别', { 主: 'major', 小: 'minor' } as const),
      color: fields.matching('颜色', /^#[0-9a-f]{6}$/, ' # 加六位小写十六进制'),
    },
    spaced: fields.choice('空行', { 有: true, 无: false }, false),
    points: points.map(point => readPoint(file.name, point, headingStyle)),
    faults: [...faults, ...fields.faults],
  };
}
