/** The list of the user's expressions: one coloured row each, with the reason when it can't be read. */
import type { RowSnapshot } from '../../canvas/rows/rows';
import { element } from '../../kit/element';

interface ExpressionRow {
  id: string;
  row: HTMLElement;
  input: HTMLInputElement;
  error: HTMLElement;
  dot: HTMLElement;
  color: string;
  /** its text when it was last submitted */
  submitted?: string;
}

interface ExpressionRows {
  list: HTMLElement;
  all(): readonly ExpressionRow[];
  add(src: string, color: string): ExpressionRow;
  clear(): void;
  show(row: ExpressionRow, snapshot: RowSnapshot | undefined): void;
}

export function createRows(changed: () => void, submit: () => void): ExpressionRows {
  const list = element('div', 'xw-exprs');
  let rows: ExpressionRow[] = [];
  let number = 0;

  function remove(gone: ExpressionRow): void {
    rows = rows.filter(row => row !== gone);
    gone.row.remove();
    submit();
  }

  return {
    list,
    all: () => rows,
    add(src, color) {
      const made: ExpressionRow = {
        id: `ue${++number}`,
        row: element('div', 'xw-expr'),
        input: element('input'),
        error: element('div', 'xw-expr-err'),
        dot: element('span', 'xw-expr-dot'),
        color,
      };
      const { row, input, error, dot } = made;
      const button = element('button', 'xw-expr-del', '✕');
      button.type = 'button';
      button.title = '删除这条表达式';
      button.ariaLabel = button.title;
      button.addEventListener('click', () => remove(made));
      input.placeholder = '例如 y = x^2 - 2x + 1';
      input.maxLength = 400;
      input.spellcheck = false;
      input.autocomplete = 'off';
      input.value = src;
      input.addEventListener('input', changed);
      input.addEventListener('keydown', event => {
        if (event.key === 'Enter' && !event.isComposing) submit();
      });
      dot.style.background = color;
      row.append(dot, input, button, error);
      rows.push(made);
      list.append(row);
      return made;
    },
    clear() {
      rows = [];
      list.replaceChildren();
    },
    show(row, snapshot) {
      if (snapshot) {
        row.color = snapshot.color;
        row.dot.style.background = snapshot.color;
      }
      const fault = snapshot && !snapshot.ok ? `⚠ ${snapshot.err || '无法解析'}` : '';
      row.row.classList.toggle('bad', Boolean(fault));
      row.error.textContent = fault;
    },
  };
}
