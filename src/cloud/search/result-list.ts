import { element } from '../../kit/element';
import { isFromKey } from '../../kit/input/from-key';
import { isForInputMethod } from '../../kit/input/input-method';
import { usesFingers } from '../../kit/narrow-screen';
import type { Cloud } from '../cloud';
import type { ShownPoint } from '../custom-points/record';

const LONGEST_LIST = 40;

/** The list under the search box. Rows of points carry `data-id`, and nothing else does. */
interface ResultList {
  isShown(): boolean;
  /** the best hit comes first */
  show(ranked: readonly ShownPoint[], query: string): void;
  hide(): void;
}

function resultRow(point: ShownPoint, cloud: Cloud): HTMLElement {
  const row = element('button', 'r-item');
  row.type = 'button';
  row.dataset.id = point.id;
  const dot = element('span', 'r-dot');
  dot.style.background = cloud.boardColor(point.board);
  const meta = `${cloud.boardName(point.board)} · ★${point.importance} · 相关度${point.core}`;
  row.append(dot, element('span', 'r-name', point.name), element('span', 'r-meta', meta));
  return row;
}

function resultRows(ranked: readonly ShownPoint[], query: string, cloud: Cloud): HTMLElement[] {
  if (!ranked.length) return [element('div', 'r-count', `未找到匹配「${query}」的知识点`)];
  const rows = ranked.slice(0, LONGEST_LIST).map(point => resultRow(point, cloud));
  if (ranked.length > LONGEST_LIST) {
    rows.push(element('div', 'r-count', `仅显示前 ${LONGEST_LIST} 条,共 ${ranked.length} 条`));
  }
  return rows;
}

/** A row that is picked selects its point. */
function pickByClick(list: HTMLElement, box: HTMLInputElement, cloud: Cloud): void {
  const pointOf = (event: Event) => (event.target as Element).closest<HTMLElement>('[data-id]')?.dataset.id;
  list.addEventListener('mousedown', event => {
    if (pointOf(event)) event.preventDefault(); // the caret stays in the box
  });
  list.addEventListener('click', event => {
    const id = pointOf(event);
    if (!id) return;
    if (isFromKey(event))
      box.focus(); // it gets the focus back when the card closes
    else if (usesFingers()) box.blur(); // or the keyboard would cover the card
    cloud.selectPoint(id, isFromKey(event));
  });
}

/** Up and down lead from the box through the rows and back, and so does Escape. */
function walkByKeys(list: HTMLElement, box: HTMLInputElement): void {
  document.getElementById('searchBox')?.addEventListener('keydown', event => {
    const { key, target } = event;
    const step = key === 'ArrowDown' ? 1 : key === 'ArrowUp' ? -1 : 0;
    const stops = [box, ...list.querySelectorAll<HTMLElement>('[data-id]')];
    const next = stops[stops.indexOf(target as HTMLElement) + step];
    if (!step || isForInputMethod(event) || list.hidden || !next) return;
    event.preventDefault();
    next.focus();
  });
  list.addEventListener('keydown', event => {
    if (event.key !== 'Escape') return;
    event.preventDefault(); // it closes nothing else
    box.focus();
  });
}

export function createResultList(box: HTMLInputElement, cloud: Cloud): ResultList {
  const list = document.getElementById('searchResults')!;
  pickByClick(list, box, cloud);
  walkByKeys(list, box);
  return {
    isShown: () => !list.hidden,
    show(ranked, query) {
      list.scrollTop = 0; // before the rows change: afterwards the page would have to be laid out for it
      list.replaceChildren(...resultRows(ranked, query, cloud));
      list.hidden = false;
    },
    hide() {
      list.scrollTop = 0;
      list.hidden = true;
    },
  };
}
