/** The section headings of the four subjects whose texts stand in sections, and what a text may hold. */
import type { SubjectCode } from '../../kit/knowledge';

export type SectionedSubject = Exclude<SubjectCode, 'eng'>;

/** Headings in their order, and the boards whose points may have them. */
interface HeadingSequence {
  headings: readonly string[];
  boards: readonly string[];
}

const exam = ['常考题型与考法', '易错提示'];

const HEADING_SEQUENCES: Readonly<Record<SectionedSubject, readonly HeadingSequence[]>> = {
  math: [
    {
      headings: ['定义/概念', '核心公式', '方法/思路', ...exam],
      boards: ['analytic', 'stats', 'trig_seq', 'calculus', 'inequality', 'counting', 'complex'],
    },
    { headings: ['定义', '核心公式与性质', '方法/思路', ...exam], boards: ['calculus', 'sets'] },
    { headings: ['定义', '核心定理与公式', '方法/思路', ...exam], boards: ['solid', 'vector'] },
    { headings: ['定义/概念', '核心公式/性质', '方法/思路', ...exam], boards: ['trig_seq'] },
    { headings: ['定义/概念', '方法/思路', ...exam], boards: ['analytic', 'trig_seq', 'inequality'] },
    { headings: ['定义', '核心公式与性质', ...exam], boards: ['calculus'] },
    { headings: ['定义/概念', '核心方法要点', ...exam], boards: ['counting'] },
  ],
  physics: [
    {
      headings: ['定义', '核心公式', '方法/思路', ...exam],
      boards: ['motion', 'newton', 'curve', 'energy', 'elect', 'magnet', 'wave', 'light', 'thermo', 'atom'],
    },
  ],
  chem: [
    { headings: ['定义与核心概念', '核心公式/规律', '方法与思路', ...exam], boards: ['foundation'] },
    { headings: ['定义与核心概念', '核心结构与反应', '方法与思路', ...exam], boards: ['organic'] },
    { headings: ['定义与核心概念', '核心规律与结论', '方法与思路', ...exam], boards: ['structure'] },
    { headings: ['定义与核心概念', '核心公式与规律', '方法与思路', ...exam], boards: ['principle'] },
    {
      headings: ['定义与核心概念', '核心规律与方法', '方法与思路', ...exam],
      boards: ['lab', 'notation', 'life', 'avogadro'],
    },
  ],
  bio: [
    {
      headings: ['定义/概念', '核心过程/关键内容', '方法/思路', ...exam],
      boards: ['bio-cell', 'bio-genetics', 'bio-homeostasis', 'bio-eco', 'bio-tech'],
    },
  ],
};

/** A new board may have any of its subject's. */
export function sequencesOf(subject: SectionedSubject, board: string): (readonly string[])[] {
  const all = HEADING_SEQUENCES[subject];
  const own = all.filter(({ boards }) => boards.includes(board));
  return (own.length ? own : all).map(({ headings }) => headings);
}

/** What a subject's texts may hold besides plain text, and how many lines a section may have. */
interface TextRules {
  bold: boolean;
  formulas: 'none' | 'inline' | 'all';
  linesPerSection: number;
  /** sections that may be longer */
  longSections?: Readonly<Record<string, number>>;
}

export const TEXT_RULES: Readonly<Record<SectionedSubject, TextRules>> = {
  math: { bold: true, formulas: 'all', linesPerSection: Number.POSITIVE_INFINITY },
  physics: { bold: false, formulas: 'inline', linesPerSection: 1 },
  chem: { bold: false, formulas: 'inline', linesPerSection: 1 },
  bio: {
    bold: false,
    formulas: 'none',
    linesPerSection: 1,
    longSections: { '核心过程/关键内容': 5 },
  },
};
