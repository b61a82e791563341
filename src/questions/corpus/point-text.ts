import type { KnowledgePoint } from '../../kit/knowledge';
import { uploadPoint } from '../bridge/upload-point';

/** A knowledge point in the form in which the desktop host keeps the uploaded knowledge bases. */
export function pointText(point: KnowledgePoint): string {
  const { name, board, keywords, content } = uploadPoint(point);
  return `知识点:${name} | 板块:${board} | 关键词:${keywords}\n${content}`;
}
