import { isNarrow, usesFingers } from '../kit/narrow-screen';

const COVERED = 'covered';
const byId = (id: string) => document.getElementById(id);

const isShown = (id: string): boolean => byId(id)?.hidden === false;
const hasSlidIn = (id: string): boolean => Boolean(byId(id)?.classList.contains('open'));

/** What can lie over the cloud, the topmost first. */
const LAYERS = [
  { id: 'xiwang', isOpen: isShown, close: () => (byId('xwLabBack') ?? byId('xwClose'))?.click() },
  { id: 'subjectMenu', isOpen: isShown, close: () => byId('subjectBtn')?.click() },
  { id: 'leftPanel', isOpen: hasSlidIn, close: () => window.__ycDrawer?.close() },
  { id: 'detailPanel', isOpen: hasSlidIn, close: () => byId('detailClose')?.click() },
  {
    id: 'searchResults',
    isOpen: isShown,
    close: () => byId('searchInput')?.dispatchEvent(new KeyboardEvent('keydown', { key: 'Escape' })),
  },
];

/**
 * The back gesture closes what lies over the cloud; only then does it leave the page. For that an entry of its
 * own stands in the browser's history while anything is open.
 */
export function closeByBack(): void {
  const openLayer = () => LAYERS.find(({ id, isOpen }) => isOpen(id));
  const isCovered = () => openLayer() !== undefined;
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
    if (!isRemoving && !hasEntry()) openLayer()?.close();
    isRemoving = false;
    keepEntry();
  });

  const watch = new MutationObserver(keepEntry);
  for (const { id } of LAYERS) {
    const layer = byId(id);
    if (layer) watch.observe(layer, { attributeFilter: ['class', 'hidden'] });
  }
  keepEntry(); // the page may have been loaded again with a card open
}
