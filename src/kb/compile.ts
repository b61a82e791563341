/** The one way from a subject's code to its knowledge base. */
import type { SubjectCode } from '../kit/knowledge';
import { compileEnglish } from './compiler/english/english';
import { type Compiled, compileSubject, type Unfinished } from './compiler/subject';
import { contentFiles } from './sources';

/** Subjects whose texts are still being written. The others must be complete and without a fault. */
export const IN_PROGRESS: ReadonlySet<SubjectCode> = new Set(['math', 'physics', 'chem', 'bio']);

export function compile(
  subject: SubjectCode,
  unfinished: Unfinished = IN_PROGRESS.has(subject) ? 'leave out' : 'refuse',
): Compiled {
  const files = contentFiles(subject);
  return subject === 'eng' ? compileEnglish(files, unfinished) : compileSubject(subject, files, unfinished);
}
