import { element } from '../../kit/element';
import { isFromKey } from '../../kit/from-key';
import type { ShownPoint } from '../custom-points/record';
import type { Cloud } from '../operations';

const MOST_CANDIDATES = 8;

export interface RelatedPoints {
  /** the picked ids, in picking order */
  ids(): string[];
  /** an id that names no point is left out */
  pick(id: string): void;
  clear(): void;
}

/** Finds points by name or keyword and keeps the picked ones as chips. */
export function wireRelatedPoints(cloud: Cloud): RelatedPoints {
  const input = document.getElementById('nnLinkInput') as HTMLInputElement;
  const candidates = document.getElementById('nnLinkHint')!;
  const chips = document.getElementById('nnLinkChips')!;
  const picked = new Set<string>();

  const colorDot = (point: ShownPoint) => {
    const dot = element('span', 'lc-dot');
    dot.style.background = point.customColor ?? cloud.boardColor(point.board);
    return dot;
  };

  function addLinkChip(point: ShownPoint): void {
    if (picked.has(point.id)) return;
    picked.add(point.id);
    const chip = element('span', 'link-chip');
    const remove = element('button', '', '×');
    remove.type = 'button';
    remove.title = '移除';
    remove.ariaLabel = `移除${point.name}`;
    remove.addEventListener('click', event => {
      picked.delete(point.id);
      chip.remove();
      if (isFromKey(event)) input.focus();
    });
    chip.append(colorDot(point), point.name, remove);
    chips.append(chip);
  }

  function candidateRow(point: ShownPoint): HTMLElement {
    const row = element('button', 'link-cand');
    row.type = 'button';
    row.append(
      colorDot(point),
      element('span', 'lc-name', point.name),
      element('span', 'lc-board', cloud.boardName(point.board)),
    );
    row.addEventListener('mousedown', event => event.preventDefault()); // the caret stays in the field
    row.addEventListener('click', () => {
      addLinkChip(point);
      input.value = '';
      candidates.replaceChildren();
      input.focus(); // the next search can be typed at once
    });
    return row;
  }

  input.addEventListener('input', () => {
    const text = input.value.trim().toLowerCase();
    const holdsText = (word: string) => word.toLowerCase().includes(text);
    const found = text
      ? cloud.base.points.filter(
          point => !picked.has(point.id) && [point.name, ...(point.keywords ?? [])].some(holdsText),
        )
      : [];
    candidates.replaceChildren(...found.slice(0, MOST_CANDIDATES).map(candidateRow));
  });

  return {
    ids: () => [...picked],
    pick(id) {
      const point = cloud.pointById(id);
      if (point) addLinkChip(point);
    },
    clear() {
      picked.clear();
      chips.replaceChildren();
      candidates.replaceChildren();
      input.value = '';
    },
  };
}
