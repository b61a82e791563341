/** Finds the content files of a subject. */
import { existsSync, readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import type { SubjectCode } from '../kit/knowledge';
import type { SourceFile } from './compiler/fault';

const FOLDERS: Readonly<Record<SubjectCode, string>> = {
  math: 'math',
  physics: 'physics',
  chem: 'chem',
  bio: 'bio',
  eng: 'english',
};

/** Files in the order of their names; their names in messages start at `src/`. */
export function contentFiles(subject: SubjectCode): SourceFile[] {
  const folder = join(__dirname, FOLDERS[subject]);
  if (!existsSync(folder)) return [];
  return readdirSync(folder)
    .filter(name => /\.(md|tsv|txt)$/.test(name) && name !== 'FORMAT.md')
    .sort()
    .map(name => ({
      name: `src/content/${FOLDERS[subject]}/${name}`,
      text: readFileSync(join(folder, name), 'utf8'),
    }));
}
