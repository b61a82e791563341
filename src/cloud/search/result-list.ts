import type { ShownPoint } from '../custom-points/record';

const LONGEST_LIST = 40;

export interface Boards {
  boardName(id: string): string;
  /** `#rrggbb` */
  boardColor(id: string): string;
}

function part(className: string, text: string): HTMLElement {
  const element = document.createElement('div');
  element.className = className;
  element.textContent = text;
  return element;
}

function row(point: ShownPoint, boards: Boards): HTMLElement {
  const element = document.createElement('div');
  element.className = 'r-item';
  element.dataset.id = point.id;
  const dot = part('r-dot', '');
  dot.style.background = boards.boardColor(point.board);
  const meta = `${boards.boardName(point.board)} · ★${point.importance} · 相关度${point.core}`;
  element.append(dot, part('r-name', point.name), part('r-meta', meta));
  return element;
}

/** The list under the search box. Rows of points carry `data-id`, and nothing else does. */
export function resultRows(ranked: readonly ShownPoint[], query: string, boards: Boards): HTMLElement[] {
  if (!ranked.length) return [part('r-count', `未找到匹配「${query}」的知识点`)];
  const rows = ranked.slice(0, LONGEST_LIST).map(point => row(point, boards));
  if (ranked.length > LONGEST_LIST) {
    rows.push(part('r-count', `仅显示前 40 条,共 ${ranked.length} 条`));
  }
  return rows;
}
