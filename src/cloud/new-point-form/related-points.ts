import { element } from '../../kit/element';
import { isFromKey } from '../../kit/input/from-key';
import type { Cloud } from '../cloud';
import type { ShownPoint } from '../custom-points/record';

const MOST_CANDIDATES = 8;

export interface RelatedPoints {
  /** the picked ids, in picking order */
  ids(): string[];
  /** an id that names no point is left out */
  pick(id: string): void;
  clear(): void;
}

function colorDot(point: ShownPoint, cloud: Cloud): HTMLElement {
  const dot = element('span', 'lc-dot');
  dot.style.background = point.customColor ?? cloud.boardColor(point.board);
  return dot;
}

/** A picked point, with a button that drops it. */
function pickedChip(point: ShownPoint, cloud: Cloud, drop: (event: MouseEvent) => void): HTMLElement {
  const chip = element('span', 'link-chip');
  const remove = element('button', '', '×');
  remove.type = 'button';
  remove.title = '移除';
  remove.ariaLabel = `移除${point.name}`;
  remove.addEventListener('click', event => {
    chip.remove();
    drop(event);
  });
  chip.append(colorDot(point, cloud), point.name, remove);
  return chip;
}

function candidateRow(point: ShownPoint, cloud: Cloud, pick: () => void): HTMLElement {
  const row = element('button', 'link-cand');
  row.type = 'button';
  row.append(
    colorDot(point, cloud),
    element('span', 'lc-name', point.name),
    element('span', 'lc-board', cloud.boardName(point.board)),
  );
  row.addEventListener('mousedown', event => {
    event.preventDefault(); // the caret stays in the field
    if (event.button === 0) pick();
  });
  row.addEventListener('click', pick); // of a key or a screen reader: a pressed row is gone by then
  return row;
}

/** Points whose name or one of whose keywords holds the text. */
function pointsAbout(text: string, points: readonly ShownPoint[]): ShownPoint[] {
  const wanted = text.trim().toLowerCase();
  if (!wanted) return [];
  const holdsText = (word: string) => word.toLowerCase().includes(wanted);
  return points.filter(({ name, keywords }) => [name, ...(keywords ?? [])].some(holdsText));
}

/** Finds points by name or keyword and keeps the picked ones as chips. */
export function wireRelatedPoints(cloud: Cloud): RelatedPoints {
  const input = document.getElementById('nnLinkInput') as HTMLInputElement;
  const candidates = document.getElementById('nnLinkHint')!;
  const chips = document.getElementById('nnLinkChips')!;
  const picked = new Set<string>();

  function pick(point: ShownPoint): void {
    if (picked.has(point.id)) return;
    picked.add(point.id);
    const drop = (event: MouseEvent) => {
      picked.delete(point.id);
      if (isFromKey(event)) input.focus();
    };
    chips.append(pickedChip(point, cloud, drop));
  }

  function endSearch(): void {
    input.value = '';
    candidates.replaceChildren();
  }

  input.addEventListener('input', () => {
    const found = pointsAbout(input.value, cloud.base.points).filter(({ id }) => !picked.has(id));
    const rows = found.slice(0, MOST_CANDIDATES).map(point =>
      candidateRow(point, cloud, () => {
        pick(point);
        endSearch();
        input.focus(); // the next search can be typed at once
      }),
    );
    candidates.replaceChildren(...rows);
  });

  return {
    ids: () => [...picked],
    pick(id) {
      const point = cloud.pointById(id);
      if (point) pick(point);
    },
    clear() {
      picked.clear();
      chips.replaceChildren();
      endSearch();
    },
  };
}
