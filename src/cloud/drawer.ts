import type { DrawerControl } from '../kit/page';

/** The drawer's control; other modules close the drawer through it. */
function drawerControl(el: HTMLElement | null): DrawerControl {
  const isOpen = () => Boolean(el?.classList.contains('open'));
  const sync = () => {
    document.documentElement.classList.toggle('drawer-open', isOpen());
  };
  const show = (open: boolean) => {
    if (!el) return;
    el.classList.toggle('open', open);
    sync();
  };
  return { el, isOpen, open: () => show(true), close: () => show(false), sync };
}

function foldSections(): void {
  for (const section of document.querySelectorAll('.side-sec')) {
    const head = section.querySelector('.sec-head');
    head?.addEventListener('click', () => section.classList.toggle('collapsed'));
  }
}

export function wireDrawer(): void {
  const drawer = drawerControl(document.getElementById('leftPanel'));
  window.__ycDrawer = drawer;
  const toggle = document.getElementById('sideToggle');
  toggle?.addEventListener('click', () => (drawer.isOpen() ? drawer.close() : drawer.open()));
  foldSections();
}
