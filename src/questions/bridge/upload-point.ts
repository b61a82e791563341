import type { KnowledgePoint } from '../../kit/knowledge';

/** A knowledge point as the desktop host's materials library takes it in. */
interface UploadPoint {
  id: string;
  name: string;
  board: string;
  keywords: string;
  content: string;
}

const CONTENT_LIMIT = 2500;

export const uploadPoint = (point: Partial<KnowledgePoint>): UploadPoint => ({
  id: point.id ?? '',
  name: point.name ?? '',
  board: point.board ?? '',
  keywords: (point.keywords ?? []).join('、'),
  content: String(point.content ?? '').slice(0, CONTENT_LIMIT),
});

/** Changes with everything that an upload sends, and with the points' importance and number. */
export function digest(points: readonly Partial<KnowledgePoint>[]): string {
  let hash = 7;
  const add = (value: number) => {
    hash = (Math.imul(hash, 31) + value) >>> 0;
  };
  for (const point of points) {
    const { id, name, board, keywords, content } = uploadPoint(point);
    const text = [id, name, board, point.importance ?? 0, keywords, content].join('|');
    for (let i = 0; i < text.length; i++) add(text.charCodeAt(i));
  }
  add(points.length);
  return hash.toString(36);
}
