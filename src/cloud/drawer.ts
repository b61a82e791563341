import { foldByHead } from '../kit/drawer-section';
import { isFromKey } from '../kit/input/from-key';
import { isForInputMethod } from '../kit/input/input-method';
import type { DrawerControl } from '../page';

/** The drawer's control; other modules close the drawer through it. */
function drawerControl(el: HTMLElement | null, toggle: HTMLElement | null): DrawerControl {
  const isOpen = () => Boolean(el?.classList.contains('open'));
  const sync = () => {
    document.documentElement.classList.toggle('drawer-open', isOpen());
    if (toggle) toggle.ariaExpanded = String(isOpen());
  };
  const show = (open: boolean) => {
    if (!el) return;
    if (!open && el.contains(document.activeElement)) toggle?.focus();
    el.classList.toggle('open', open);
    sync();
  };
  return { el, isOpen, open: () => show(true), close: () => show(false), sync };
}

export function wireDrawer(): void {
  const panel = document.getElementById('leftPanel');
  const toggle = document.getElementById('sideToggle');
  const drawer = drawerControl(panel, toggle);
  window.__ycDrawer = drawer;
  toggle?.addEventListener('click', event => {
    if (drawer.isOpen()) return drawer.close();
    drawer.open();
    if (isFromKey(event)) panel?.focus(); // the next stop is the drawer's first control
  });
  window.addEventListener('keydown', event => {
    const isTaken = event.defaultPrevented || isForInputMethod(event); // by the search box or an input method
    if (event.key === 'Escape' && !isTaken) drawer.close();
  });
  document.querySelectorAll('.side-sec > .sec-head').forEach(foldByHead);
}
