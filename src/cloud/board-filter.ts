import { element } from '../kit/element';
import { BOARD_KINDS, type Board } from '../kit/knowledge';
import type { Cloud } from './operations';
import { writeStatus } from './status-line';

export interface BoardFilter {
  /** a board without a check box counts as shown */
  isShown(boardId: string): boolean;
  /** checks the board's box, so that its points appear */
  showBoard(boardId: string): void;
  /** brings the cloud into step with the boxes; the caller restyles */
  applyBoardFilter(): void;
  /** writes what the status line says outside a search */
  updateFilterStat(): void;
}

function boardRow(board: Board, color: string): { row: HTMLElement; box: HTMLInputElement } {
  const row = element('label', 'board-item');
  const box = element('input');
  box.type = 'checkbox';
  box.value = board.id;
  const dot = element('span', 'b-dot');
  dot.style.background = color;
  const kind = element('span', `b-kind ${board.kind}`, BOARD_KINDS[board.kind]);
  row.append(box, dot, element('span', 'b-name', board.name), kind);
  return { row, box };
}

export function createBoardFilter(cloud: Cloud): BoardFilter {
  const list = document.getElementById('boardList')!;
  const boxes = new Map<string, HTMLInputElement>();
  let shown = { points: 0, links: 0 };

  const isShown = (boardId: string) => boxes.get(boardId)?.checked ?? true;

  function updateFilterStat(): void {
    const points = cloud.base.points.length;
    const links = cloud.linkCount();
    const hidden = points - shown.points;
    writeStatus(
      hidden
        ? [`节点 ${shown.points}/${points}`, `关联 ${shown.links}/${links}`, `已隐藏 ${hidden} 点`]
        : [`节点 ${points}`, `关联 ${links}`],
    );
  }

  function applyBoardFilter(): void {
    shown = cloud.showBoards(isShown);
    updateFilterStat();
    const selected = cloud.state.selectedId && cloud.pointById(cloud.state.selectedId);
    if (selected && !isShown(selected.board)) cloud.deselect(); // no card for a point that can't be seen
  }

  function refresh(): void {
    applyBoardFilter();
    cloud.applyVisualState();
  }

  function bulkButton(text: string, checked: boolean): HTMLElement {
    const button = element('button', '', text);
    button.type = 'button';
    button.addEventListener('click', () => {
      for (const box of boxes.values()) box.checked = checked;
      refresh();
    });
    return button;
  }

  const bulk = element('div', 'board-bulk');
  bulk.append(bulkButton('全选', true), bulkButton('全不选', false));
  list.before(bulk);
  for (const board of cloud.base.boards) {
    const { row, box } = boardRow(board, cloud.boardColor(board.id));
    box.checked = board.id !== cloud.layerBoardId;
    box.addEventListener('change', refresh);
    boxes.set(board.id, box);
    list.append(row);
  }

  return {
    isShown,
    showBoard(boardId) {
      const box = boxes.get(boardId);
      if (!box) return;
      box.checked = true;
      applyBoardFilter();
    },
    applyBoardFilter,
    updateFilterStat,
  };
}
