/** The box over the canvas that holds the user's expressions. */
import { element } from '../../kit/element';
import { STACKED } from '../../kit/narrow-screen';
import { createFolding, type Folding } from './folding';

/** The panel's stacked form, and a stage too low for the box. */
const LITTLE_ROOM = `${STACKED}, (max-height: 500px)`;

interface ExpressionBox {
  box: HTMLElement;
  fold: Folding['fold'];
}

export function createBox(rows: HTMLElement, theta: HTMLElement, add: () => void): ExpressionBox {
  const box = element('div', 'xw-exprbox', '', 'xwExprBox');
  const { button, fold } = createFolding(box, {
    name: '表达式面板',
    title: '折叠 / 展开表达式面板',
    signs: ['▴', '▾'],
  });
  const head = element('div', 'xw-exprbox-head', '表达式');
  head.append(element('span', 'xw-exprbox-sub', 'y=x^2 · r=2cos(3θ) · a=2 · (x-1)^2+(y-1)^2=4'), button);

  const addButton = element('button', '', '+ 添加', 'xwExprAdd');
  addButton.type = 'button';
  addButton.title = '新增一条表达式';
  addButton.addEventListener('click', add);
  const foot = element('div', 'xw-exprbox-foot');
  foot.append(addButton, element('span', 'xw-exprbox-tip', '回车立即生效'));

  box.append(head, rows, foot, theta);
  fold(window.matchMedia(LITTLE_ROOM).matches);
  return { box, fold };
}
