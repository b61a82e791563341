/** The sandbox's symbols wait below the stage of a narrow screen; a handle brings them up. */
import { element } from '../../kit/element';

/** px that a finger pulls before the dock follows */
const PULL = 34;

export function addDock(stage: HTMLElement): { remove(): void } {
  const handle = element('div', '', '', 'ymDockHandle');
  const text = element('span', 'ym-txt');
  const collapse = element('button', 'ym-collapse', '▾ 收起');
  let isOpen = false;
  let start: { y: number; moved: boolean } | undefined;

  function show(open: boolean): void {
    isOpen = open;
    handle.ariaExpanded = String(open);
    stage.classList.toggle('ym-dock-open', open);
    collapse.hidden = !open;
    text.textContent = open ? '符号托盘' : '↑ 符号托盘 · 上拉展开';
  }

  const closeOutside = (event: Event) => {
    if (isOpen && !(event.target as Element).closest('.ps-panel, #ymDockHandle')) show(false);
  };
  handle.role = 'button';
  collapse.type = 'button';
  collapse.addEventListener('pointerdown', event => event.stopPropagation());
  collapse.addEventListener('click', () => show(false));
  handle.addEventListener('pointerdown', event => {
    start = { y: event.clientY, moved: false };
    handle.setPointerCapture(event.pointerId);
  });
  handle.addEventListener('pointermove', event => {
    const pulled = start ? start.y - event.clientY : 0;
    if (Math.abs(pulled) <= PULL) return;
    start!.moved = true;
    show(pulled > 0);
  });
  handle.addEventListener('pointerup', () => {
    if (start && !start.moved) show(!isOpen);
    start = undefined;
  });
  handle.addEventListener('pointercancel', () => {
    start = undefined;
  });
  handle.append(text, collapse);
  stage.append(handle);
  stage.addEventListener('pointerdown', closeOutside, true);
  show(false);
  return {
    remove() {
      handle.remove();
      stage.classList.remove('ym-dock-open');
      stage.removeEventListener('pointerdown', closeOutside, true);
    },
  };
}
