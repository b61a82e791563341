/** The elements of the stage. */
import { element } from '../kit/element';
import css from '../pages/style/sandbox.css' with { type: 'text' };
import { EQUATIONS } from './formulas/table';
import { SYMBOLS } from './glyphs/symbols';

const CSS_ID = 'psCSS';

const HINT = `拖到一起就能拼出课本公式：F+m+a 牛顿第二定律、U+I+R 欧姆定律、F+k+x 胡克定律、F+B+I+L 安培力；等号右→左收缩、箭头输出链接公式的量；共 ${EQUATIONS.length} 条，悬停看符号含义`;

const TURN = '<svg viewBox="0 0 24 24"><path d="M19 12a7 7 0 1 1-2.2-5.1M17 2.5v4.6h-4.6"/></svg>';
const BIN = '<svg viewBox="0 0 24 24"><path d="M4 7h16M9 7V4h6v3M6 7l1 13h10l1-13M10 11v5M14 11v5"/></svg>';

export type StageElements = ReturnType<typeof buildStage>;

/** A page's first stage brings the style sheet, which stays for the others. */
function putStyle(): void {
  if (document.getElementById(CSS_ID)) return;
  document.head.append(element('style', '', css, CSS_ID));
}

function button(id: string, text: string, title: string): HTMLButtonElement {
  const made = element('button', '', text, id);
  made.type = 'button';
  made.title = title;
  return made;
}

export function buildStage(host: Element, options: { hint?: string; toolbar?: boolean }) {
  putStyle();
  const overlay = element('div', 'ps-overlay');
  const table = element('div', 'ps-table');
  const canvas = element('canvas', 'ps-cv');
  const shadow = element('div', 'ps-shadow');
  const panel = element('div', 'ps-panel');
  const handle = element('button', 'ps-handle');
  const menu = element('div', 'ps-menu', '复制');
  const trash = element('div', 'ps-trash');
  const ring = element('div', 'ps-ring');
  const bar = element('div', 'ps-bar');
  const toast = element('div', 'ps-log');
  const buttons = {
    empty: button('psEmpty', '清空', `清空场上一切，面板恢复 ${SYMBOLS.length} 个字形`),
    collect: button('psCollect', '全部收进面板', '把场上所有实体拆回字形归还面板'),
    reset: button('psReset', '重置', '清空并回到本页初始状态'),
  };
  handle.type = 'button';
  handle.title = '拖动旋转';
  handle.innerHTML = TURN;
  trash.innerHTML = BIN;
  const hint = element('span', 'ps-hint', options.hint || HINT);
  hint.title = hint.textContent; // the line may be cut
  shadow.hidden = true;
  bar.hidden = options.toolbar === false;
  bar.append(...Object.values(buttons), element('span', 'ps-sep'), hint);
  table.append(element('div', 'ps-ground'), canvas, shadow, panel, handle, menu, trash, ring, bar, toast);
  overlay.append(table);
  host.append(overlay);
  return { overlay, table, canvas, shadow, panel, handle, menu, trash, ring, bar, toast, buttons };
}
