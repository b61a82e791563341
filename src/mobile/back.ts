import { isNarrow } from '../kit/narrow-screen';
import { isSheetOpen, sheet } from './sheet';

const press = (id: string) => document.getElementById(id)?.click();

/** On a phone the back gesture closes what lies over the cloud; only then does it leave the page. */
export function closeByBack(): void {
  const panel = document.getElementById('xiwang')!;
  const drawer = document.getElementById('leftPanel')!;
  const closeTop = [
    () => !panel.hidden && (press(document.getElementById('xwLabBack') ? 'xwLabBack' : 'xwClose'), true),
    () => drawer.classList.contains('open') && (window.__ycDrawer?.close(), true),
    () => isSheetOpen() && (press('detailClose'), true),
  ];
  const isCovered = () => !panel.hidden || drawer.classList.contains('open') || isSheetOpen();
  let guarded = false;
  const guard = () => {
    if (!isNarrow() || guarded === isCovered()) return;
    guarded = !guarded;
    if (guarded) window.history.pushState('covered', '');
    else if (window.history.state === 'covered') window.history.back(); // closed by its own button
  };
  window.addEventListener('popstate', () => {
    if (!guarded) return;
    guarded = false;
    closeTop.some(close => close());
    guard(); // something else may still lie there
  });
  const watch = new MutationObserver(guard);
  for (const layer of [panel, drawer, sheet()!])
    watch.observe(layer, { attributeFilter: ['class', 'hidden'] });
}
