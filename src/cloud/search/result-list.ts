import { element } from '../../kit/element';
import type { ShownPoint } from '../custom-points/record';

const LONGEST_LIST = 40;

interface Boards {
  boardName(id: string): string;
  /** `#rrggbb` */
  boardColor(id: string): string;
}

function row(point: ShownPoint, boards: Boards): HTMLElement {
  const line = element('button', 'r-item');
  line.type = 'button';
  line.dataset.id = point.id;
  const dot = element('span', 'r-dot');
  dot.style.background = boards.boardColor(point.board);
  const meta = `${boards.boardName(point.board)} · ★${point.importance} · 相关度${point.core}`;
  line.append(dot, element('span', 'r-name', point.name), element('span', 'r-meta', meta));
  return line;
}

/** The list under the search box. Rows of points carry `data-id`, and nothing else does. */
export function resultRows(ranked: readonly ShownPoint[], query: string, boards: Boards): HTMLElement[] {
  if (!ranked.length) return [element('div', 'r-count', `未找到匹配「${query}」的知识点`)];
  const rows = ranked.slice(0, LONGEST_LIST).map(point => row(point, boards));
  if (ranked.length > LONGEST_LIST) {
    rows.push(element('div', 'r-count', `仅显示前 ${LONGEST_LIST} 条,共 ${ranked.length} 条`));
  }
  return rows;
}
