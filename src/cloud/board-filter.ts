import { element } from '../kit/element';
import { type Board, kindOfBoard } from '../kit/knowledge';
import type { Cloud } from './cloud';
import { writeCounts } from './status-line';

export interface BoardFilter {
  /** checks the board's box, so that its points appear */
  showBoard(boardId: string): void;
  /** brings the cloud into step with the boxes */
  apply(): void;
}

function boardRow(board: Board, color: string): { row: HTMLElement; box: HTMLInputElement } {
  const row = element('label', 'board-item');
  const box = element('input');
  box.type = 'checkbox';
  box.value = board.id;
  const dot = element('span', 'b-dot');
  dot.style.background = color;
  const kind = element('span', `b-kind ${board.kind}`, kindOfBoard(board));
  row.append(box, dot, element('span', 'b-name', board.name), kind);
  return { row, box };
}

function bulkButton(text: string, act: () => void): HTMLElement {
  const button = element('button', '', text);
  button.type = 'button';
  button.addEventListener('click', act);
  return button;
}

export function createBoardFilter(cloud: Cloud): BoardFilter {
  const list = document.getElementById('boardList')!;
  const boxes: HTMLInputElement[] = [];

  function apply(): void {
    cloud.hideBoards(boxes.filter(box => !box.checked).map(box => box.value));
    writeCounts(cloud);
    const selected = cloud.selected();
    if (selected && !cloud.isBoardShown(selected.board)) cloud.deselect(); // no card for a point that can't be seen
  }

  const checkAll = (checked: boolean) => {
    for (const box of boxes) box.checked = checked;
    apply();
  };
  const bulk = element('div', 'board-bulk');
  bulk.append(
    bulkButton('全选', () => checkAll(true)),
    bulkButton('全不选', () => checkAll(false)),
  );
  list.before(bulk);

  for (const board of cloud.base.boards) {
    const { row, box } = boardRow(board, cloud.boardColor(board.id));
    box.checked = board.id !== cloud.layerBoardId;
    box.addEventListener('change', apply);
    boxes.push(box);
    list.append(row);
  }

  return {
    showBoard(boardId) {
      const box = boxes.find(({ value }) => value === boardId);
      if (!box) return;
      box.checked = true;
      apply();
    },
    apply,
  };
}
