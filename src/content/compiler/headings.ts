/**
 * The section headings of the four subjects whose texts stand in sections: which sequences exist, and on how
 * many points of which board.
 */
import type { SubjectCode } from '../../kit/knowledge';

export type SectionedSubject = Exclude<SubjectCode, 'eng'>;

interface HeadingSequence {
  headings: readonly string[];
  /** number of points by board */
  points: Readonly<Record<string, number>>;
}

const exam = ['常考题型与考法', '易错提示'];

export const HEADING_SEQUENCES: Readonly<Record<SectionedSubject, readonly HeadingSequence[]>> = {
  math: [
    {
      headings: ['定义/概念', '核心公式', '方法/思路', ...exam],
      points: { analytic: 20, stats: 15, trig_seq: 10, calculus: 8, inequality: 8, counting: 6, complex: 5 },
    },
    { headings: ['定义', '核心公式与性质', '方法/思路', ...exam], points: { calculus: 18, sets: 6 } },
    { headings: ['定义', '核心定理与公式', '方法/思路', ...exam], points: { solid: 14, vector: 9 } },
    { headings: ['定义/概念', '核心公式/性质', '方法/思路', ...exam], points: { trig_seq: 7 } },
    { headings: ['定义/概念', '方法/思路', ...exam], points: { analytic: 2, trig_seq: 1, inequality: 1 } },
    { headings: ['定义', '核心公式与性质', ...exam], points: { calculus: 1 } },
    { headings: ['定义/概念', '核心方法要点', ...exam], points: { counting: 1 } },
  ],
  physics: [
    {
      headings: ['定义', '核心公式', '方法/思路', ...exam],
      points: {
        motion: 9,
        newton: 9,
        curve: 11,
        energy: 10,
        elect: 11,
        magnet: 12,
        wave: 7,
        light: 7,
        thermo: 7,
        atom: 9,
      },
    },
  ],
  chem: [
    ['核心公式/规律', { foundation: 24 }],
    ['核心结构与反应', { organic: 19 }],
    ['核心规律与结论', { structure: 15 }],
    ['核心公式与规律', { principle: 15 }],
    ['核心规律与方法', { lab: 4, notation: 3, life: 3, avogadro: 3 }],
  ].map(([second, points]) => ({
    headings: ['定义与核心概念', second as string, '方法与思路', ...exam],
    points: points as Record<string, number>,
  })),
  bio: [
    {
      headings: ['定义/概念', '核心过程/关键内容', '方法/思路', ...exam],
      points: { 'bio-cell': 27, 'bio-genetics': 30, 'bio-homeostasis': 26, 'bio-eco': 26, 'bio-tech': 28 },
    },
  ],
};

export const sequencesOf = (subject: SectionedSubject, board: string): (readonly string[])[] =>
  HEADING_SEQUENCES[subject].filter(sequence => board in sequence.points).map(sequence => sequence.headings);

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
