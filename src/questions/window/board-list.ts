import { element } from '../../kit/element';
import { type KnowledgePoint, kindOfBoard } from '../../kit/knowledge';
import type { BoardLocation } from '../ranking';
import { elements } from './elements';

export function hideBoardList(): void {
  elements.boardRes.hidden = true;
  elements.boardRes.replaceChildren();
}

function head({ b, pts }: BoardLocation): HTMLElement {
  const made = element('div', 'br-head');
  made.append('📋 ', element('b', '', b.name), element('span', 'br-kind', kindOfBoard(b)));
  made.append(element('span', 'br-count', `命中 ${pts.length} 个知识点`));
  return made;
}

/** The located board's points, best first; `pick` hears of the one that is clicked. */
export function renderBoardList(location: BoardLocation, pick: (point: KnowledgePoint) => void): void {
  if (!location.pts.length) {
    hideBoardList();
    return;
  }
  const rows = location.pts.map(({ p }, position) => {
    const row = element('button', 'br-item');
    row.type = 'button';
    row.dataset.i = String(position);
    row.append(element('span', 'br-name', p.name), element('span', 'br-imp', `★${p.importance}`));
    row.addEventListener('click', () => {
      for (const other of rows) {
        other.classList.toggle('sel', other === row);
        other.ariaCurrent = String(other === row);
      }
      pick(p);
    });
    return row;
  });
  elements.boardRes.replaceChildren(head(location), ...rows);
  elements.boardRes.scrollTop = 0;
  elements.boardRes.hidden = false;
}
