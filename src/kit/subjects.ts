import type { SubjectCode } from './knowledge';

/** Everything that hangs on a subject's code. Chinese stands in the menu, but has no knowledge base yet. */
export interface Subject {
  code: SubjectCode;
  menuValue: string;
  shortName: string;
  longName: string;
  /** script of its knowledge base, without folder and ending */
  file: string;
  global: 'MATH_DB' | 'PHYSICS_DB' | 'CHEM_DB' | 'BIO_DB' | 'ENG_DB';
}

/** In the order in which the question page loads their knowledge bases. */
export const SUBJECTS: readonly Subject[] = [
  {
    code: 'math',
    menuValue: 'math',
    shortName: '数学',
    longName: '高中数学',
    file: 'data',
    global: 'MATH_DB',
  },
  {
    code: 'chem',
    menuValue: 'chemistry',
    shortName: '化学',
    longName: '高中化学',
    file: 'data_chem',
    global: 'CHEM_DB',
  },
  {
    code: 'physics',
    menuValue: 'physics',
    shortName: '物理',
    longName: '高中物理',
    file: 'data-physics',
    global: 'PHYSICS_DB',
  },
  {
    code: 'eng',
    menuValue: 'english',
    shortName: '英语',
    longName: '高中英语',
    file: 'data_eng',
    global: 'ENG_DB',
  },
  {
    code: 'bio',
    menuValue: 'biology',
    shortName: '生物',
    longName: '高中生物',
    file: 'data_bio',
    global: 'BIO_DB',
  },
];

export const subjectOf = (code: string): Subject | undefined => SUBJECTS.find(s => s.code === code);
