/**
 * Writes the two files of packaged material: the exercises, which the pages search where no desktop host does it, and
 * the knowledge bases as the host reads them.
 */
import { mkdirSync, readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import type { KnowledgeBase } from '../../kit/knowledge';
import { digest } from '../bridge/upload-point';
import { packFile } from './pack';
import { pointText } from './point-text';

const SOURCES = join(__dirname, '..', 'corpus-files');

export function corpusText(): string {
  const paths = readdirSync(SOURCES, { recursive: true, encoding: 'utf8' })
    .filter(path => path.endsWith('.txt'))
    .map(path => path.replaceAll('\\', '/'))
    .sort();
  const readSource = (path: string) => readFileSync(join(SOURCES, path), 'utf8').replaceAll('\r\n', '\n');
  return paths.map(path => packFile(path, readSource(path))).join('');
}

export function subjectText({ subject, subjectName, points }: KnowledgeBase): string {
  const head = `###SUBJ:${subject}|${digest(points)}|${points.length}|${subjectName}`;
  return [head, ...points.map(pointText), ''].join('\n');
}

export function writeMaterials(folder: string, bases: readonly KnowledgeBase[]): void {
  mkdirSync(folder, { recursive: true });
  writeFileSync(join(folder, 'yc_corpus.txt'), corpusText());
  writeFileSync(join(folder, 'yc_subjects.txt'), `\uFEFF${bases.map(subjectText).join('')}`);
}
