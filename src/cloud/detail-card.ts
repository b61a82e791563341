import { element } from '../kit/element';
import { isFromKey } from '../kit/input/from-key';
import { kindOfBoard } from '../kit/knowledge';
import { escapeHtml, renderPointText } from '../kit/study-text';
import { typesetFormulas } from '../kit/typeset';
import type { Cloud } from './cloud';
import type { ShownPoint } from './custom-points/record';

const UNCHECKED = '待人工校对';

/** Formulas are set for this long without a pause, ms. */
const SLICE = 12;

function tags(point: ShownPoint, cloud: Cloud): string {
  const board = cloud.base.boards.find(b => b.id === point.board);
  const color = point.customColor ?? cloud.boardColor(point.board);
  const place = [point.book, point.unit || point.ch].filter(Boolean).map(escapeHtml).join(' · ');
  const tag = (kind: string, text: string, more = '') => `<span class="tag ${kind}"${more}>${text}</span>`;
  return [
    tag('board', escapeHtml(cloud.boardName(point.board)), ` style="color:${color}"`),
    tag('kind', kindOfBoard(board)),
    tag('imp', `★ 重要度 ${point.importance}/5`),
    tag('core', `● 相关度 ${point.core}/5`),
    place && tag('ch', `📖 ${place}`, ` title="人教版教材归属:${place}"`),
    point.content.includes(UNCHECKED) && tag('imp', '内容待校对 · 请对照教材或词典核实'),
  ]
    .filter(Boolean)
    .join('');
}

function chip(keyword: string, search: (text: string) => void): HTMLElement {
  const made = element('button', 'kw', keyword);
  made.type = 'button';
  made.addEventListener('mousedown', event => event.preventDefault()); // the search box keeps the focus
  made.addEventListener('click', () => search(keyword));
  return made;
}

function relatedRow(point: ShownPoint, cloud: Cloud): HTMLElement {
  const row = element('button', 'd-link');
  row.type = 'button';
  const dot = element('span', 'dot');
  dot.style.background = cloud.boardColor(point.board);
  row.append(dot, `${point.name} · ${cloud.boardName(point.board)}`);
  row.addEventListener('click', event => {
    cloud.selectPoint(point.id, isFromKey(event));
    cloud.focusPoint(point.id);
  });
  return row;
}

/** From the top, a few parts at a time, so that the page answers in between; stops when the card shows another text. */
async function typesetParts(content: HTMLElement): Promise<void> {
  const parts = content.querySelectorAll('span');
  let start = performance.now();
  for (const part of parts.length ? parts : [content]) {
    if (!part.isConnected) return;
    if (!part.textContent?.includes('$')) continue;
    await typesetFormulas([part]);
    if (performance.now() - start < SLICE) continue;
    await new Promise(resolve => setTimeout(resolve));
    start = performance.now();
  }
}

function fillCard(point: ShownPoint, cloud: Cloud, search: (text: string) => void): void {
  document.querySelector('#detailPanel .detail-scroll')?.scrollTo(0, 0); // first: later it would force a layout
  const slot = (id: string) => document.getElementById(id)!;
  slot('dName').textContent = point.name;
  slot('dMeta').innerHTML = tags(point, cloud);
  const content = slot('dContent');
  content.innerHTML = renderPointText(point.content);
  slot('dKeywords').replaceChildren(...(point.keywords ?? []).map(keyword => chip(keyword, search)));
  const related = (point.links ?? []).map(cloud.pointById).filter(linked => linked !== undefined);
  slot('dLinks').replaceChildren(...related.map(linked => relatedRow(linked, cloud)));
  slot('dLinksHead').hidden = related.length === 0;
  // the cloud answers first: a long text's formulas take longer than a frame
  requestAnimationFrame(() => setTimeout(() => typesetParts(content)));
}

interface DetailCard {
  open(point: ShownPoint, takesFocus: boolean): void;
  close(): void;
}

/** `search` looks a keyword up while the card stays open. */
export function createDetailCard(cloud: Cloud, search: (text: string) => void): DetailCard {
  const card = document.getElementById('detailPanel')!;
  /** had the focus before the card took it, and gets it back */
  let before: HTMLElement | undefined;
  document.getElementById('detailClose')?.addEventListener('click', cloud.deselect);
  return {
    open(point, takesFocus) {
      const focused = document.activeElement as HTMLElement;
      if (takesFocus && !card.contains(focused)) before = focused;
      fillCard(point, cloud, search);
      card.classList.add('open');
      if (takesFocus) card.focus();
    },
    close() {
      if (card.contains(document.activeElement)) before?.focus();
      before = undefined;
      card.classList.remove('open');
    },
  };
}
