/** Finds passages that two points share: a student who reads both learns nothing from the second. */
import type { PointSource } from './board-file';
import type { Fault } from './fault';
import { withoutFormulas } from './markup';

/** Shorter ones are common turns of phrase. */
const LONGEST_SHARED_RUN = 39;

interface Passage {
  point: PointSource;
  line: number;
  text: string;
}

/** The passages between two formulas or line ends that are long enough to hold a shared run. */
const passagesOf = (point: PointSource): Passage[] =>
  point.sections
    .flatMap(section => section.text)
    .flatMap(({ line, text }) =>
      withoutFormulas(text)
        .split('$')
        .filter(passage => passage.length > LONGEST_SHARED_RUN)
        .map(passage => ({ point, line, text: passage })),
    );

/** Length of the run that two texts share from the given places on. */
function sharedLength(a: string, fromA: number, b: string, fromB: number): number {
  let length = 0;
  while (fromA + length < a.length && a[fromA + length] === b[fromB + length]) length++;
  return length;
}

export function repeatFaults(points: readonly PointSource[]): Fault[] {
  const size = LONGEST_SHARED_RUN + 1;
  const seen = new Map<string, { passage: Passage; at: number }>();
  const faults: Fault[] = [];
  for (const passage of points.flatMap(passagesOf)) {
    const { point, line, text } = passage;
    for (let at = 0; at + size <= text.length; at++) {
      const window = text.slice(at, at + size);
      const earlier = seen.get(window);
      if (!earlier) seen.set(window, { passage, at });
      else if (earlier.passage.point !== point) {
        const length = sharedLength(text, at, earlier.passage.text, earlier.at);
        const where = `${earlier.passage.point.file}:${earlier.passage.line}`;
        const reason = `有 ${length} 个字和 ${where} 一样：${text.slice(at, at + 20)}…`;
        faults.push({ file: point.file, line, reason });
        at += length - 1;
      }
    }
  }
  return faults;
}
