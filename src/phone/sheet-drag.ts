import { capture } from '../kit/input/capture';
import { takeFlicks } from '../kit/input/flicks';
import { isSheetOpen, setSheetLevel, sheet } from './sheet';
import { DEFAULT_LEVEL, followed, levelOfShare, released } from './sheet-levels';

const CONTROLS = 'button, a, input, select';

function closeCard(card: HTMLElement): void {
  const button = document.getElementById('detailClose');
  if (button) button.click();
  else card.classList.remove('open');
  setSheetLevel(DEFAULT_LEVEL);
}

/** The card's head is the handle: up and down through three heights, far down closes. */
export function dragSheet(): void {
  const card = sheet();
  const head = card?.querySelector<HTMLElement>('.detail-head');
  if (!card || !head) return;
  let drag: { pointer: number; startY: number; dy: number } | undefined;

  const settle = () => {
    drag = undefined;
    card.classList.remove('sheet-drag');
    card.style.removeProperty('transform');
  };

  takeFlicks(head);
  head.addEventListener('pointerdown', event => {
    if ((drag && !event.isPrimary) || !isSheetOpen()) return;
    if ((event.target as Element).closest(CONTROLS)) return;
    drag = { pointer: event.pointerId, startY: event.clientY, dy: 0 };
    card.classList.add('sheet-drag');
    capture(head, event);
  });
  head.addEventListener('pointermove', event => {
    if (event.pointerId !== drag?.pointer) return;
    drag.dy = event.clientY - drag.startY;
    card.style.transform = `translateY(${followed(drag.dy)}px)`;
    event.preventDefault();
  });
  head.addEventListener('pointerup', event => {
    if (event.pointerId !== drag?.pointer) return;
    const { dy } = drag;
    const height = card.offsetHeight;
    const level = levelOfShare(height / window.innerHeight);
    settle();
    const result = released(dy, level, height);
    if (result === 'closed') closeCard(card);
    else if (result !== level) setSheetLevel(result);
  });
  head.addEventListener('pointercancel', event => {
    if (event.pointerId === drag?.pointer) settle();
  });
}
