/** The sandbox's symbols wait below the stage of a narrow screen; a handle brings them up. */
import { element } from '../../kit/element';
import { capture } from '../../kit/input/capture';
import { takeFlicks } from '../../kit/input/flicks';

/** px that a finger pulls before the dock follows */
const PULL = 34;

export function addDock(stage: HTMLElement): { remove(): void } {
  const handle = element('div', '', '', 'ymDockHandle');
  const text = element('span', 'ym-txt');
  const collapse = element('button', 'ym-collapse', '▾ 收起');
  let isOpen = false;
  let from: number | undefined;
  let wasPulled = false;
  /** the finger has left the handle, and its click is still to come */
  let isLeft = false;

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
  collapse.addEventListener('click', event => {
    event.stopPropagation();
    show(false);
  });
  takeFlicks(handle);
  handle.addEventListener('pointerdown', () => (isLeft = false), true);
  handle.addEventListener('pointerdown', event => {
    from = event.clientY;
    wasPulled = false;
    capture(handle, event);
  });
  handle.addEventListener('pointermove', event => {
    const pulled = from === undefined ? 0 : from - event.clientY;
    if (Math.abs(pulled) <= PULL) return;
    wasPulled = true;
    show(pulled > 0);
  });
  handle.addEventListener('pointerup', () => {
    if (from === undefined) return;
    if (!wasPulled) show(!isOpen);
    from = undefined;
    isLeft = true;
  });
  handle.addEventListener('pointercancel', () => {
    from = undefined;
  });
  handle.addEventListener(
    'click',
    event => {
      // it belongs to the press, also where it finds the button that has come up under the finger
      if (isLeft && (event.isTrusted || event.target !== collapse)) event.stopPropagation();
      isLeft = false;
    },
    true,
  );
  handle.addEventListener('click', () => show(!isOpen)); // of a screen reader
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
