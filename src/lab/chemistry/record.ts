/** The latest observations, written into the picture: every further observation changes it. */
import { pointsOf } from '../fits';
import { figures, short } from '../numbers';
import type { Point } from '../picture/pen';
import type { Note } from '../picture/words';
import type { ObservationRow } from './contract';

/** The measures that are shown, each with its short label; `phenomena` is how many were seen. */
type RecordFields = readonly (readonly [key: string, label: string])[];

const LATEST = 4;
const NOTHING_YET = '（还没做过观察：点"🔬 观察一次"开始记录）';

/** Three figures as a rule, but a long time or a large charge in full. */
function numberText(value: number): string {
  const size = Math.abs(value);
  if (size < 0.1 && size > 0) return figures(value, 3);
  return short(value, size < 1 ? 3 : size < 10 ? 2 : 1);
}

function shown({ phenomena, measures }: ObservationRow, key: string): string {
  const value = key === 'phenomena' ? phenomena.length : measures[key];
  return typeof value === 'number' ? numberText(value) : String(value ?? '') || '—';
}

/** As high from the start as when it is full: the apparatus keeps its place. */
export function recordNote(
  rows: readonly ObservationRow[],
  fields: RecordFields = [['phenomena', '现象条数']],
): Note {
  const first = Math.max(0, rows.length - LATEST);
  const latest = first ? `，显示最近 ${LATEST} 次` : '';
  const heading = `实验记录（共 ${rows.length} 次观察${latest}）`;
  const lines = rows
    .slice(first)
    .map((row, i) => [String(first + i + 1), ...fields.map(([key]) => shown(row, key))]);
  const blanks = Array.from({ length: LATEST - lines.length }, () => ['']);
  if (!rows.length) return { heading: `${heading}\n${NOTHING_YET}`, columns: [], rows: blanks.slice(1) };
  return { heading, columns: ['#', ...fields.map(([, label]) => label)], rows: [...lines, ...blanks] };
}

/** The observations that have both measures, as points of a graph. */
export function measuredPoints(rows: readonly ObservationRow[], x: string, y: string): Point[] {
  const measures = rows.map(row => row.measures);
  return pointsOf(measures, x, y).map(point => [point.x, point.y]);
}
