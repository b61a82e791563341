/** The latest observations, written into the picture: every further observation changes it. */
import type { ObservationRow } from '../contract';
import { plainText, powerText, significant } from '../kit/figures';

/** The fields of a row, or else of its measures, that a line shows, each with its short label. */
export type RecordFields = readonly (readonly [key: string, label: string])[];

export interface RecordText {
  /** each line as its number and its values, so that it can be cut between two values */
  lines: string[][];
  /** of all observations */
  count: number;
}

const GAP = '　';
const NOTHING_YET = '（还没做过观察：点"🔬 观察一次"开始记录）';

/** Three decimals, or three figures where decimals would hide a small value. */
function numberText(value: number): string {
  const size = Math.abs(value);
  if (size === 0 || size >= 0.1) return plainText(value, 3);
  return size < 1e-3 ? powerText(value, 3) : String(significant(value, 3));
}

function shown(value: unknown): string {
  if (value == null || value === '') return '';
  if (typeof value === 'number') return numberText(value);
  return String(Array.isArray(value) ? value.length : value);
}

export function recordText(rows: readonly ObservationRow[], fields: RecordFields, most = 4): RecordText {
  if (!rows.length) return { lines: [[NOTHING_YET]], count: 0 };
  const first = Math.max(0, rows.length - most);
  const lines = rows.slice(first).map((row, i) => {
    const values = fields.flatMap(([key, label]) => {
      const value = shown((row as unknown as Record<string, unknown>)[key] ?? row.measures[key]);
      return value ? [`${label}=${value}`] : [];
    });
    return [`#${first + i + 1}  ${values[0] ?? ''}`, ...values.slice(1)];
  });
  return { lines, count: rows.length };
}

export function recordHeading({ lines, count }: RecordText, shownLines = lines.length): string {
  const latest = shownLines && count > shownLines ? `，显示最近 ${shownLines} 次` : '';
  return `实验记录（共 ${count} 次观察${latest}）`;
}

/** As many whole values as fit. */
export function fittingLine(line: readonly string[], fits: (text: string) => boolean): string {
  let text = line[0]!;
  for (const value of line.slice(1)) {
    if (!fits(text + GAP + value)) break;
    text += GAP + value;
  }
  return text;
}
