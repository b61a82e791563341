/** The figures of every subject, expected and measured. */
import type { KnowledgeBase, SubjectCode } from '../../kit/knowledge';
import { BIO } from './bio';
import { CHEM } from './chem';
import type { ExpectedFigures, Figures } from './compare';
import { ENG, measureEnglish } from './eng';
import { MATH } from './math';
import { outline, texts } from './measure';
import { PHYSICS } from './physics';

export const EXPECTED: Readonly<Record<SubjectCode, ExpectedFigures>> = {
  math: MATH,
  physics: PHYSICS,
  chem: CHEM,
  bio: BIO,
  eng: ENG,
};

/** Without finished texts, only what the heads of the points tell. */
export function measured(base: KnowledgeBase): Figures {
  if (base.subject === 'eng') return { ...outline(base), ...measureEnglish(base) };
  return { ...outline(base), ...texts(base) };
}
