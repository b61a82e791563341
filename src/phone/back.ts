import { isNarrow, usesFingers } from '../kit/narrow-screen';
import { sheet } from './sheet';

const COVERED = 'covered';
const element = (id: string) => document.getElementById(id);

/** What can lie over the cloud, the topmost first. */
const LAYERS = [
  {
    isOpen: () => element('xiwang')?.hidden === false,
    close: () => (element('xwLabBack') ?? element('xwClose'))?.click(),
  },
  {
    isOpen: () => element('subjectMenu')?.hidden === false,
    close: () => element('subjectBtn')?.click(),
  },
  {
    isOpen: () => Boolean(window.__ycDrawer?.isOpen()),
    close: () => window.__ycDrawer?.close(),
  },
  {
    isOpen: () => Boolean(sheet()?.classList.contains('open')),
    close: () => element('detailClose')?.click(),
  },
  {
    isOpen: () => element('searchResults')?.hidden === false,
    close: () => element('searchInput')?.dispatchEvent(new KeyboardEvent('keydown', { key: 'Escape' })),
  },
];

/**
 * The back gesture closes what lies over the cloud; only then does it leave the page. For that an entry of its
 * own stands in the browser's history while anything is open.
 */
export function closeByBack(): void {
  const isCovered = () => LAYERS.some(layer => layer.isOpen());
  const hasEntry = () => window.history.state === COVERED;
  let isRemoving = false;

  function keepEntry(): void {
    if (isRemoving || hasEntry() === isCovered() || !(isNarrow() || usesFingers())) return;
    if (hasEntry()) {
      isRemoving = true; // until the browser has taken the step
      window.history.back();
    } else {
      window.history.pushState(COVERED, '');
    }
  }
  window.addEventListener('popstate', () => {
    if (!isRemoving && !hasEntry()) LAYERS.find(layer => layer.isOpen())?.close();
    isRemoving = false;
    keepEntry();
  });

  const watch = new MutationObserver(keepEntry);
  for (const id of ['xiwang', 'subjectMenu', 'leftPanel', 'detailPanel', 'searchResults']) {
    const layer = element(id);
    if (layer) watch.observe(layer, { attributeFilter: ['class', 'hidden'] });
  }
  keepEntry(); // the page may have been loaded again with a card open
}
