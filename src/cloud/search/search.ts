import { isForInputMethod } from '../../kit/input/input-method';
import { usesFingers } from '../../kit/narrow-screen';
import type { Cloud } from '../cloud';
import { writeCounts, writeHits } from '../status-line';
import { findPoints, prepareSearch, rankHits } from './matching';
import { createResultList } from './result-list';
import { watchTyping } from './typing';

interface Search {
  /** ends the search that is shown, if there is one; what is selected stays */
  leave(): void;
  /** searches for this text and leaves the selected point's card open */
  searchBesideCard(text: string): void;
}

export function createSearch(cloud: Cloud): Search {
  const box = document.getElementById('searchInput') as HTMLInputElement;
  const results = createResultList(box, cloud);
  const typing = watchTyping(box, search);

  function leave(): void {
    typing.cancel(); // or it would close the card of a point that was picked meanwhile
    if (!results.isShown()) return;
    box.value = '';
    results.hide();
    cloud.showFound();
    writeCounts(cloud);
  }

  /** back to the whole cloud */
  function clear(): void {
    leave();
    box.value = '';
    if (cloud.selected()) cloud.deselect();
  }

  function showHits(query: string): void {
    typing.cancel();
    const hits = findPoints(cloud.base.points, query, cloud.boardName);
    cloud.showFound(hits);
    results.show(rankHits(hits), query);
    writeHits(cloud, hits.length);
  }

  function search(): void {
    const query = box.value.trim();
    if (!query) {
      clear();
      return;
    }
    showHits(query);
    if (cloud.selected()) cloud.deselect();
  }

  box.addEventListener('focus', () => prepareSearch(cloud.base.points, cloud.boardName));
  box.addEventListener('keydown', event => {
    if (isForInputMethod(event)) return;
    if (event.key === 'Escape') {
      event.preventDefault(); // it closes nothing else
      clear();
      box.blur();
    } else if (event.key === 'Enter') {
      search();
    }
  });
  for (const [id, act] of Object.entries({ searchBtn: search, searchClear: clear })) {
    document.getElementById(id)?.addEventListener('click', () => {
      act();
      box.focus();
    });
  }

  return {
    leave,
    searchBesideCard(text) {
      box.value = text;
      showHits(text);
      if (!usesFingers()) box.focus();
    },
  };
}
