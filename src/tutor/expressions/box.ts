/** The box over the canvas that holds the user's expressions. */
import { element } from '../../kit/element';
import { STACKED } from '../../kit/narrow-screen';

/** The panel's stacked form, and a stage too low for the box. */
const LITTLE_ROOM = `${STACKED}, (max-height: 500px)`;

export interface Box {
  box: HTMLElement;
  fold(folded: boolean): void;
}

export function createBox(rows: HTMLElement, theta: HTMLElement, add: () => void): Box {
  const box = element('div', 'xw-exprbox', '', 'xwExprBox');
  const head = element('div', 'xw-exprbox-head', '表达式');
  const toggle = element('button', 'xw-fold');
  const foot = element('div', 'xw-exprbox-foot');
  const addButton = element('button', '', '+ 添加', 'xwExprAdd');
  const fold = (folded: boolean) => {
    box.classList.toggle('folded', folded);
    toggle.textContent = folded ? '▾' : '▴';
    toggle.ariaExpanded = String(!folded);
  };
  toggle.type = 'button';
  toggle.title = '折叠 / 展开表达式面板';
  toggle.ariaLabel = '表达式面板';
  toggle.addEventListener('click', () => fold(!box.classList.contains('folded')));
  addButton.type = 'button';
  addButton.title = '新增一条表达式';
  addButton.addEventListener('click', add);
  head.append(element('span', 'xw-exprbox-sub', 'y=x^2 · r=2cos(3θ) · a=2 · (x-1)^2+(y-1)^2=4'), toggle);
  foot.append(addButton, element('span', 'xw-exprbox-tip', '回车立即生效'));
  box.append(head, rows, foot, theta);
  fold(window.matchMedia(LITTLE_ROOM).matches);
  return { box, fold };
}
