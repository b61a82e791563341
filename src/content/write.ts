/** Writes the five knowledge bases as the scripts that the pages load. */
import { writeFileSync } from 'node:fs';
import { join } from 'node:path';
import type { KnowledgeBase } from '../kit/knowledge';
import { SUBJECTS, type Subject } from '../kit/subjects';
import { compile } from './compile';
import { faultText } from './compiler/fault';

/** One comment and one assignment; the object is strict JSON, so that other programs can read it too. */
export const baseScript = (subject: Subject, base: KnowledgeBase): string =>
  `/* ${subject.longName}知识库。由内容文件生成，请不要在这里修改。 */
window.${subject.global} = ${JSON.stringify(base, null, 2)};
`;

/** Returns what it has written. */
export function writeKnowledgeBases(folder: string): KnowledgeBase[] {
  return SUBJECTS.map(subject => {
    const { base, faults } = compile(subject.code);
    if (faults.length) {
      throw new Error(`${subject.longName}知识库有错：\n${faults.map(faultText).join('\n')}`);
    }
    writeFileSync(join(folder, `${subject.file}.js`), baseScript(subject, base));
    return base;
  });
}
