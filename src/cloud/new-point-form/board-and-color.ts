import { byId, element } from '../../kit/element';
import { BOARD_KINDS, type Board } from '../../kit/knowledge';
import type { Cloud } from '../cloud';

function optionGroup(label: string, boards: Board[]): HTMLElement {
  const group = document.createElement('optgroup');
  group.label = label;
  group.append(...boards.map(board => new Option(board.name, board.id)));
  return group;
}

function swatch(board: Board, color: string): HTMLButtonElement {
  const button = element('button', 'swatch');
  button.type = 'button';
  button.dataset.board = board.id;
  button.title = `${board.name}(板块固有颜色)`;
  button.style.background = color;
  return button;
}

/** The choice of a board and of the point's colour, which follows the board until the user sets it by hand. */
export function wireBoardAndColor(cloud: Cloud): void {
  const { boards } = cloud.base;
  const major = boards.filter(board => board.kind === 'major');
  const minor = boards.filter(board => board.kind !== 'major');
  const select = byId<HTMLSelectElement>('nnBoard');
  const color = byId<HTMLInputElement>('nnColor');
  const colorText = byId('nnColorText');
  const swatches = byId('nnSwatches');
  let byHand = false;

  byId('nnBoardTip').textContent = `底层分类始终为该科目固定的 ${boards.length} 个板块`;
  byId('nnColorTip').textContent = '也可点下方色块直接选用该科目各板块的固有颜色';
  if (major.length) select.append(optionGroup(BOARD_KINDS.major, major));
  if (minor.length) select.append(optionGroup(BOARD_KINDS.minor, minor));
  swatches.append(...[...major, ...minor].map(board => swatch(board, cloud.boardColor(board.id))));

  const showColor = (value: string, boardId?: string) => {
    color.value = value;
    colorText.textContent = value;
    for (const button of swatches.children) {
      button.classList.toggle('sel', (button as HTMLElement).dataset.board === boardId);
    }
  };
  const pickBoardColor = (boardId: string) => showColor(cloud.boardColor(boardId), boardId);
  window.__pickBoardColor = pickBoardColor;
  pickBoardColor(select.value);

  select.addEventListener('change', () => {
    if (!byHand) pickBoardColor(select.value);
  });
  color.addEventListener('input', () => {
    byHand = true;
    showColor(color.value);
  });
  swatches.addEventListener('click', event => {
    const boardId = (event.target as HTMLElement).dataset.board;
    if (!boardId) return;
    byHand = false;
    select.value = boardId;
    pickBoardColor(boardId);
  });
}
