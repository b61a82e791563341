import type { KnowledgeBase, KnowledgePoint, SubjectCode } from '../../kit/knowledge';
import { clamp } from '../../kit/numbers';

/** A point of the user's own, as it stands among the points of the shown knowledge base. */
export interface CustomPoint extends Omit<KnowledgePoint, 'book' | 'ch'> {
  user: true;
  subject: SubjectCode;
  /** `#` and six hexadecimal digits; null takes the board's colour */
  customColor: string | null;
}

/** Where a point stands in the cloud, scene units; never stored. */
interface Placed {
  _pos: { x: number; y: number; z: number };
  /** its place from above while no point is selected */
  _defX: number;
  _defZ: number;
}

/** A point as the cloud shows it: one of the knowledge base's or one of the user's own. */
export type ShownPoint = Omit<KnowledgePoint, 'book' | 'ch'> &
  Partial<Pick<KnowledgePoint, 'book' | 'ch'> & Pick<CustomPoint, 'user' | 'customColor'> & Placed>;

export interface ShownBase extends Omit<KnowledgeBase, 'points'> {
  points: ShownPoint[];
}

/** What storage holds may come from an older version or be damaged: nothing about its fields is certain. */
export type StoredRecord = Record<string, unknown>;

const asText = (value: unknown): string => (typeof value === 'string' ? value : JSON.stringify(value));
const asTexts = (value: unknown): string[] => (Array.isArray(value) ? value.map(asText) : []);
const isText = (value: unknown): value is string => typeof value === 'string' && value !== '';

/** 1 to 5; 3 where there is no number */
export const levelOf = (value: unknown): number =>
  clamp(Math.round((typeof value !== 'object' && Number(value)) || 3), 1, 5);

export const colorOf = (value: unknown): string | null =>
  typeof value === 'string' && /^#[0-9a-f]{6}$/i.test(value) ? value : null;

function readPoint(record: StoredRecord, base: ShownBase): CustomPoint | undefined {
  const { id, name, board, subject, content } = record;
  if (!isText(id) || !isText(name)) return undefined;
  if (subject && subject !== base.subject) return undefined;
  if (!isText(board) || !base.boards.some(b => b.id === board)) return undefined;
  return {
    id,
    name,
    board,
    user: true,
    subject: base.subject,
    importance: levelOf(record.importance),
    core: levelOf(record.core),
    keywords: asTexts(record.keywords),
    content: content == null ? '' : asText(content).trim(),
    links: asTexts(record.links),
    customColor: colorOf(record.customColor),
  };
}

/**
 * The stored points that belong to this knowledge base. Others stay in storage as they are. Of two records
 * with one id, the one that names its subject was written later, and counts.
 */
export function pointsFor(base: ShownBase, records: readonly StoredRecord[]): CustomPoint[] {
  const shipped = new Set(base.points.map(point => point.id));
  const accepted = new Map<string, CustomPoint>();
  for (const record of records) {
    const point = readPoint(record, base);
    if (!point || shipped.has(point.id)) continue;
    if (!accepted.has(point.id) || record.subject) accepted.set(point.id, point);
  }
  for (const point of accepted.values()) {
    point.links = point.links.filter(id => shipped.has(id) || accepted.has(id));
  }
  return [...accepted.values()];
}
