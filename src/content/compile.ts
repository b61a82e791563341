/** The one way from a subject's code to its knowledge base. */
import type { SubjectCode } from '../kit/knowledge';
import { compileEnglish } from './compiler/english/english';
import { type Compiled, compileSubject } from './compiler/subject';
import { contentFiles } from './sources';

export function compile(subject: SubjectCode): Compiled {
  const files = contentFiles(subject);
  return subject === 'eng' ? compileEnglish(files) : compileSubject(subject, files);
}
