/** Formulas in the text of the page, printed as on the stage. */
import { element } from '../../kit/element';
import { type Run, runsOf, type Sign } from '../formula';

export const FORMULA_STYLE = `
.lab-index { font-size: .75em; line-height: 0; }
.lab-sign { display: inline-grid; justify-items: center; min-width: 2em; margin: 0 .4em; vertical-align: middle; font-size: .84em; line-height: 1.25; }
.lab-sign > span { min-height: 1.25em; padding: 0 7px; }
.lab-sign > i { position: relative; justify-self: stretch; height: 3px; border: solid currentColor; border-width: 1px 0; font-size: 0; }
.lab-sign > .lab-arrow { height: 0; border-bottom: 0; }
.lab-sign > .lab-arrow::after, .lab-sign > .lab-both::before, .lab-sign > .lab-both::after { content: ''; position: absolute; border: solid currentColor; border-width: 0; }
.lab-sign > .lab-arrow::after { right: 0; top: -3.5px; width: 5px; height: 5px; border-width: 1px 1px 0 0; transform: rotate(45deg); }
.lab-sign > .lab-both::before { right: 0; top: -5px; height: 5px; border-right-width: 1px; transform: rotate(-45deg); transform-origin: bottom; }
.lab-sign > .lab-both::after { left: 0; bottom: -5px; height: 5px; border-left-width: 1px; transform: rotate(-45deg); transform-origin: top; }
`;

const STROKES = { '=': '', '→': 'lab-arrow', '⇌': 'lab-both' } as const;

function signElement({ kind, over, under }: Sign): HTMLElement {
  const sign = element('span', 'lab-sign');
  // the sign itself is read and copied as text, and drawn as a stroke, whose heads reach beyond its conditions
  sign.append(element('span', '', over), element('i', STROKES[kind], kind), element('span', '', under));
  return sign;
}

function nodeOf(run: Run): string | HTMLElement {
  if (typeof run === 'string') return run;
  return 'kind' in run ? signElement(run) : element(run.isRaised ? 'sup' : 'sub', 'lab-index', run.index);
}

/** What to append for a text with formulas in it; words between double asterisks stand without them. */
export const formulaNodes = (text: string): (string | HTMLElement)[] =>
  runsOf(text.replace(/\*\*(.+?)\*\*/g, '$1')).map(nodeOf);

/** An element with a text whose formulas are printed. */
export function formulaElement<Tag extends keyof HTMLElementTagNameMap>(
  tag: Tag,
  className: string,
  text: string,
): HTMLElementTagNameMap[Tag] {
  const made = element(tag, className);
  made.append(...formulaNodes(text));
  return made;
}
