/** Shows a batch. */
import { renderAiText } from '../../kit/ai-text';
import { element } from '../../kit/element';
import { typesetFormulas } from '../../kit/typeset';
import type { Question } from '../contract';
import { OPTION_LETTERS } from './question-types';
import { AI_MADE } from './source-check';

/** An element with a text of the AI's. */
function written(tag: 'div' | 'li', className: string, text = ''): HTMLElement {
  const made = element(tag, className);
  made.innerHTML = renderAiText(text);
  return made;
}

const SHOW = '显示答案与解析';
const HIDE = '收起答案与解析';

/** Only the source check decides about this mark. */
function badge({ _sourceKind, source }: Question, noLocal: boolean): HTMLElement | '' {
  if (_sourceKind === 'web') return element('span', 'q-web', '🌐 联网原文匹配');
  if (_sourceKind === 'local' && !noLocal) return element('span', 'q-gk', '本地原文匹配');
  return source === AI_MADE ? '' : element('span', 'q-mem', '待核实');
}

function head(question: Question, position: number, noLocal: boolean): HTMLElement {
  const { type, difficulty, source, _sourceKind } = question;
  const made = element('div', 'q-head');
  made.append(
    element('span', 'q-n', `第 ${position} 题`),
    element('span', 'q-type', type),
    element('span', 'q-diff', `难度 ★${difficulty}/5`),
    badge(question, noLocal),
  );
  if (source) {
    const label = element('span', _sourceKind === 'local' ? 'q-src gk' : 'q-src', source);
    label.title = source;
    made.append(label);
  }
  return made;
}

/** `A. 2`, `(A) 2` */
const OWN_LETTER = /^[\s(（[【]*([A-E])(?![A-Za-z])/;

/** The answer names the options by their letters: where the AI has left these out, the style sheet sets them. */
function optionList(options: readonly string[]): HTMLElement {
  const haveLetters = options.every((option, i) => option.match(OWN_LETTER)?.[1] === OPTION_LETTERS[i]);
  const items = options.map((option, i) => {
    const item = written('li', '', option);
    if (!haveLetters) item.dataset.letter = OPTION_LETTERS[i];
    return item;
  });
  const list = element('ul', 'q-opts');
  list.append(...items);
  return list;
}

function body({ stem, options }: Question): HTMLElement {
  const made = element('div', 'q-body');
  made.append(written('div', 'q-stem', stem));
  if (options?.length) made.append(optionList(options));
  return made;
}

function solution({ answer, analysis }: Question): HTMLElement {
  const made = element('div', 'sol');
  made.append(
    element('div', 'an', '答案与解析由 AI 提供,请结合教材核对。'),
    written('div', 'a', `答案:${answer ?? ''}`),
  );
  if (analysis) made.append(written('div', 'an', `解析:${analysis}`));
  return made;
}

function card(question: Question, position: number, noLocal: boolean): HTMLElement {
  const made = element('div', 'qcard');
  const actions = element('div', 'q-actions');
  const button = element('button', 'sol-btn', SHOW);
  const hidden = solution(question);
  button.type = 'button';
  button.setAttribute('aria-expanded', 'false');
  button.addEventListener('click', () => {
    const shows = hidden.classList.toggle('show');
    button.textContent = shows ? HIDE : SHOW;
    button.setAttribute('aria-expanded', String(shows));
  });
  // a long formula breaks only where its width is known: after the solution has opened
  button.addEventListener('click', () => void typesetFormulas([hidden]), { once: true });
  actions.append(button);
  made.append(head(question, position, noLocal), body(question), actions, hidden);
  return made;
}

/** noLocal  matches with packaged material aren't marked */
export function renderQuestions(area: HTMLElement, questions: readonly Question[], noLocal = false): void {
  area.replaceChildren();
  for (const [i, question] of questions.entries()) {
    const made = card(question, i + 1, noLocal);
    area.append(made);
    void typesetFormulas([...made.querySelectorAll('.q-body')]);
  }
}
