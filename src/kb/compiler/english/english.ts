import type { SourceFile } from '../fault';
import type { Compiled } from '../subject';

export function compileEnglish(_files: readonly SourceFile[]): Compiled {
  return {
    base: { version: '2.0', subject: 'eng', subjectName: '高中英语', boards: [], points: [] },
    faults: [],
    unfinished: [],
  };
}
