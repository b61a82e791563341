/** Writes the two files of packaged material that the pages search where no desktop host does it. */
import { mkdirSync, readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import type { KnowledgeBase } from '../../kit/knowledge';
import { digest, uploadPoint } from '../bridge/upload-point';
import { packFile } from './pack';

const SOURCES = join(__dirname, '..', 'corpus-files');

export function corpusText(): string {
  const paths = readdirSync(SOURCES, { recursive: true, encoding: 'utf8' })
    .filter(path => path.endsWith('.txt'))
    .map(path => path.replaceAll('\\', '/'))
    .sort();
  const textOf = (path: string) => readFileSync(join(SOURCES, path), 'utf8').replaceAll('\r\n', '\n');
  return paths.map(path => packFile(path, textOf(path))).join('');
}

/** The same form in which the desktop host keeps the uploaded knowledge bases. */
export function subjectText({ subject, subjectName, points }: KnowledgeBase): string {
  const head = `###SUBJ:${subject}|${digest(points)}|${points.length}|${subjectName}`;
  const texts = points.map(uploadPoint).map(({ name, board, keywords, content }) => {
    return `知识点:${name} | 板块:${board} | 关键词:${keywords}\n${content}`;
  });
  return [head, ...texts, ''].join('\n');
}

export function writeMaterials(folder: string, bases: readonly KnowledgeBase[]): void {
  mkdirSync(folder, { recursive: true });
  writeFileSync(join(folder, 'yc_corpus.txt'), corpusText());
  writeFileSync(join(folder, 'yc_subjects.txt'), `\uFEFF${bases.map(subjectText).join('')}`);
}
