import { isFromKey } from '../../kit/from-key';
import { usesFingers } from '../../kit/narrow-screen';
import type { BoardFilter } from '../board-filter';
import type { Cloud } from '../operations';
import { writeStatus } from '../status-line';
import { findPoints, prepareSearch, rankHits } from './matching';
import { resultRows } from './result-list';

/** ms after the last key */
const TYPING_PAUSE = 250;

interface Search {
  /** ends the search without restyling the cloud */
  leaveSearchMode(): void;
  /** searches for this text and leaves the selected point's card open */
  searchBesideCard(text: string): void;
}

export function createSearch(cloud: Cloud, filter: BoardFilter): Search {
  const input = document.getElementById('searchInput') as HTMLInputElement;
  const results = document.getElementById('searchResults')!;
  const { state } = cloud;
  let pending: ReturnType<typeof setTimeout> | undefined;
  let composing = false;

  const cancelPending = () => clearTimeout(pending);
  const schedule = () => {
    cancelPending();
    pending = setTimeout(doSearch, TYPING_PAUSE);
  };

  function forget(): void {
    cancelPending(); // or it would close the card of a point that was picked meanwhile
    state.searchMode = false;
    state.searchSet = new Set();
    input.value = '';
    results.scrollTop = 0;
    results.hidden = true;
  }

  function leaveSearchMode(): void {
    cancelPending();
    if (!state.searchMode) return;
    forget();
    filter.updateFilterStat();
  }

  function clearSearch(): void {
    forget();
    cloud.applyVisualState();
    filter.updateFilterStat();
    if (state.selectedId) cloud.deselect();
  }

  /** `keepPanel` keeps the selected point and its card */
  function doSearch(keepPanel = false): void {
    cancelPending();
    const query = input.value.trim();
    if (!query) {
      clearSearch();
      return;
    }
    const { points } = cloud.base;
    const hits = findPoints(points, query, cloud.boardName);
    state.searchMode = true;
    state.searchSet = new Set(hits.map(point => point.id));
    results.scrollTop = 0; // before the rows change: afterwards the page would have to be laid out for it
    results.replaceChildren(...resultRows(rankHits(hits, query), query, cloud));
    results.hidden = false;
    if (state.selectedId && !keepPanel) cloud.deselect();
    cloud.applyVisualState();
    writeStatus([`节点 ${points.length}`, `关联 ${cloud.linkCount()}`, `命中 ${hits.length}`]);
  }

  function searchBesideCard(text: string): void {
    input.value = text;
    doSearch(true);
    if (!usesFingers()) input.focus();
  }

  input.addEventListener('focus', () => prepareSearch(cloud.base.points, cloud.boardName));
  input.addEventListener('input', event => {
    if (!composing && !(event as InputEvent).isComposing) schedule();
  });
  input.addEventListener('compositionstart', () => {
    composing = true;
    cancelPending();
  });
  input.addEventListener('compositionend', () => {
    composing = false;
    schedule();
  });
  results.addEventListener('keydown', event => {
    if (event.key !== 'Escape') return;
    event.preventDefault();
    input.focus();
  });
  input.addEventListener('keydown', event => {
    if (event.key === 'Escape') {
      event.preventDefault(); // it closes nothing else
      clearSearch();
      input.blur();
    } else if (event.key === 'Enter' && !event.isComposing && !composing) {
      doSearch();
    }
  });
  document.getElementById('searchBtn')?.addEventListener('click', () => {
    doSearch();
    input.focus();
  });
  document.getElementById('searchClear')?.addEventListener('click', () => {
    clearSearch();
    input.focus();
  });

  const pointOf = (event: Event) => (event.target as Element).closest<HTMLElement>('[data-id]')?.dataset.id;
  results.addEventListener('mousedown', event => {
    if (pointOf(event)) event.preventDefault(); // the caret stays in the box
  });
  results.addEventListener('click', event => {
    const id = pointOf(event);
    if (!id) return;
    if (isFromKey(event))
      input.focus(); // it gets the focus back when the card closes
    else if (usesFingers()) input.blur(); // or the keyboard would cover the card
    cloud.selectPoint(id, isFromKey(event));
  });

  document.getElementById('searchBox')?.addEventListener('keydown', event => {
    const { key, isComposing, target } = event;
    const step = key === 'ArrowDown' ? 1 : key === 'ArrowUp' ? -1 : 0;
    const stops = [input, ...results.querySelectorAll<HTMLElement>('[data-id]')];
    const next = stops[stops.indexOf(target as HTMLElement) + step];
    if (!step || isComposing || results.hidden || !next) return;
    event.preventDefault();
    next.focus();
  });

  return { leaveSearchMode, searchBesideCard };
}
