/** The study content as every page reads it: one knowledge base a subject. */

export type SubjectCode = 'math' | 'physics' | 'chem' | 'bio' | 'eng';

export interface Board {
  id: string;
  name: string;
  kind: 'major' | 'minor';
  /** `#` and six hexadecimal digits */
  color: string;
  /** marks the word layer of a large cloud */
  layer?: boolean;
}

export const BOARD_KINDS = { major: '大板块', minor: '小板块' };

/** Whatever isn't a major board counts as a minor one, a missing board too. */
export const kindOfBoard = (board: Board | undefined): string =>
  board?.kind === 'major' ? BOARD_KINDS.major : BOARD_KINDS.minor;

export interface KnowledgePoint {
  id: string;
  name: string;
  board: string;
  /** 1 to 5; 5 marks the most important and most general points */
  importance: number;
  /** 1 to 5 */
  core: number;
  keywords: string[];
  /** text with `**bold**` runs, line breaks and TeX between dollar signs */
  content: string;
  links: string[];
  note?: string;
  book: string;
  ch: string;
  unit?: string;
}

export interface KnowledgeBase {
  version: string;
  subject: SubjectCode;
  subjectName: string;
  boards: Board[];
  points: KnowledgePoint[];
}
