/** One expression of the user: its colour, its text, and the reason when it can't be read. */
import { element } from '../../kit/element';
import { isForInputMethod } from '../../kit/input/input-method';

export interface ExpressionRow {
  id: string;
  line: HTMLElement;
  input: HTMLInputElement;
  fault: HTMLElement;
  color: string;
  /** its text when the slider last agreed with it */
  submitted?: string;
  /** why the text can't be read, or how it was read where it could mean two things; both may be empty */
  explain(reason: string, reading: string): void;
}

interface Edits {
  typed(): void;
  /** the user wants to see it now */
  entered(): void;
  removed(): void;
}

export function createRow(id: string, text: string, color: string, edits: Edits): ExpressionRow {
  const dot = element('span', 'xw-expr-dot');
  dot.style.background = color;

  const input = element('input');
  input.placeholder = '例如 y = x^2 - 2x + 1';
  input.maxLength = 400;
  input.spellcheck = false;
  input.autocomplete = 'off';
  input.autocapitalize = 'off'; // else a phone's keyboard writes X^2 and Sinx
  input.setAttribute('autocorrect', 'off');
  input.value = text;
  input.addEventListener('input', edits.typed);
  input.addEventListener('keydown', event => {
    if (event.key === 'Enter' && !isForInputMethod(event)) edits.entered();
  });

  const button = element('button', 'xw-expr-del', '✕');
  button.type = 'button';
  button.title = '删除这条表达式';
  button.ariaLabel = button.title;
  button.addEventListener('click', edits.removed);

  const fault = element('div', 'xw-expr-err');
  const line = element('div', 'xw-expr');
  const note = element('div', 'xw-expr-note');
  line.append(dot, input, button, fault, note);

  return {
    id,
    line,
    input,
    fault,
    color,
    explain(reason, reading) {
      fault.textContent = reason && `⚠ ${reason}`;
      note.textContent = reading;
      line.classList.toggle('bad', reason !== '');
      // a phone shows a few rows at a time
      const said = reason ? fault : note;
      if (said.textContent && document.activeElement === input) said.scrollIntoView({ block: 'nearest' });
    },
  };
}
