/**
 * Sets TeX formulas as SVG, without a further request and without anything that a formula could use to
 * change the page: formulas also come from an AI.
 */
import { browserAdaptor } from '@mathjax/src/js/adaptors/browserAdaptor.js';
import type { MmlNode } from '@mathjax/src/js/core/MmlTree/MmlNode.js';
import type { HTMLDocument } from '@mathjax/src/js/handlers/html/HTMLDocument.js';
import { RegisterHTMLHandler } from '@mathjax/src/js/handlers/html.js';
import { TeX } from '@mathjax/src/js/input/tex.js';
import '@mathjax/src/js/input/tex/ams/AmsConfiguration.js';
import '@mathjax/src/js/input/tex/base/BaseConfiguration.js';
import '@mathjax/src/js/input/tex/configmacros/ConfigMacrosConfiguration.js';
import { MhchemReplacements } from '@mathjax/src/js/input/tex/mhchem/MhchemConfiguration.js';
import { mathjax } from '@mathjax/src/js/mathjax.js';
import { SVG } from '@mathjax/src/js/output/svg.js';
import type { TypesetterConfig } from '../page';
import { copySources } from './copied-formulas';
import { letSpeak, SPOKEN_STYLES } from './spoken-formulas';

const DEFAULTS: TypesetterConfig = {
  tex: { inlineMath: [['$', '$']], displayMath: [['$$', '$$']], macros: {} },
  typesetAtStart: false,
};

const HARMFUL = /^(id|class|style|href|src|data-.*|on.*)$/i;
const COLOR = /^(math)?(color|background)$/i;

/** A token command may carry attributes of its own; none of them may reach the page's names, styles or links. */
function dropHarmfulAttributes(root: MmlNode): void {
  root.walkTree((node: MmlNode) => {
    const own = node.attributes?.getAllAttributes();
    for (const [name, value] of Object.entries(own ?? {})) {
      const asksForFile = COLOR.test(name) && String(value).includes('('); // url(…) counts as a colour
      if (HARMFUL.test(name) || asksForFile) node.attributes.unset(name);
    }
  });
}

/** The typesetter marks what it could not read with an error node; such a formula keeps its source text. */
function isReadable(root: MmlNode): boolean {
  let readable = true;
  root.walkTree((node: MmlNode) => {
    if (node.isKind('merror')) readable = false;
  });
  return readable;
}

/** In running text a formula breaks only when it takes up much of a line; a short one stays whole. */
const LONG_FORMULA = 0.5;

function allowBreaks(formula: HTMLElement, allowed: boolean): void {
  for (const place of formula.querySelectorAll<HTMLElement>('mjx-break')) {
    place.style.whiteSpace = allowed ? '' : 'nowrap';
  }
}

/** Scrolls by itself. The others stay in line with their text, whose baseline a scrolling box would leave. */
const TOO_WIDE = 'mjx-too-wide';
const TOO_WIDE_STYLES = {
  [`.${TOO_WIDE}`]: {
    display: 'inline-block',
    'max-width': '100%',
    overflow: 'auto hidden',
    'vertical-align': 'middle',
  },
};

function isWiderThanLine(formula: HTMLElement): boolean {
  let block = formula.parentElement!;
  while (getComputedStyle(block).display === 'inline') block = block.parentElement!;
  const end = block.getBoundingClientRect().right - Number.parseFloat(getComputedStyle(block).paddingRight);
  return formula.getBoundingClientRect().right > end + 1;
}

function keepShortFormulasWhole(formulas: HTMLElement[], lineWidth: number): void {
  for (const formula of formulas) allowBreaks(formula, false);
  const long = formulas.filter(formula => formula.getBoundingClientRect().width > LONG_FORMULA * lineWidth);
  for (const formula of long) allowBreaks(formula, true);
  for (const formula of long) if (isWiderThanLine(formula)) formula.classList.add(TOO_WIDE);
}

/**
 * A line may begin or end with a picture, which a formula is for the browser; with one exception: as between
 * characters, no line begins with the punctuation after it or ends with the bracket before it.
 */
function keepPunctuation(formula: HTMLElement): void {
  const [before, after] = [formula.previousSibling, formula.nextSibling];
  const opening = before instanceof Text ? /[（“‘《【]$/.exec(before.data) : null;
  const closing = after instanceof Text ? /^[，。、；：！？）”’》】]+/.exec(after.data) : null;
  if (!opening && !closing) return;
  const whole = document.createElement('span');
  whole.style.whiteSpace = 'nowrap';
  formula.replaceWith(whole);
  whole.append(opening?.[0] ?? '', formula, closing?.[0] ?? '');
  if (opening) (before as Text).deleteData(opening.index, 1);
  if (closing) (after as Text).deleteData(0, closing[0].length);
}

/** By default letters side by side in upright type are read as one word, and C_nH gets "nH" as its index. */
const ONE_LETTER = /^[a-zA-Z]/;

/** A formula that is one upright group, as chemical equations are; a group in braces could not break. */
const ALL_UPRIGHT = /^\s*\\mathrm\{((?:[^{}]|\{(?:[^{}]|\{[^{}]*\})*\})*)\}\s*$/;

/**
 * What `\\ce` makes is one group, too. Its members take its place, so that a long equation can break: before + or =,
 * but not between a number and what it counts.
 */
function openOnlyGroup(root: MmlNode): void {
  const [line] = root.childNodes;
  while (line?.childNodes.length === 1 && line.childNodes[0].isKind('TeXAtom')) {
    line.setChildren(line.childNodes[0].childNodes[0].childNodes);
    for (const member of line.childNodes) {
      if (member.isKind('mspace')) member.attributes.set('linebreak', 'nobreak');
    }
  }
}

/** The arrows of `\\ce` itself need a further font. */
MhchemReplacements.clear();

function start(config: TypesetterConfig) {
  RegisterHTMLHandler(browserAdaptor());
  const input = new TeX({
    packages: ['base', 'ams', 'configmacros', 'mhchem'],
    inlineMath: config.tex.inlineMath,
    displayMath: config.tex.displayMath,
    macros: config.tex.macros,
    tags: 'none',
    identifierPattern: ONE_LETTER,
  });
  input.preFilters.add(args => {
    const { math: formula } = args as { math: { math: string } };
    formula.math = formula.math.replace(ALL_UPRIGHT, '\\rm $1');
  });
  input.postFilters.add(args => {
    const { root } = (args as { data: { root: MmlNode } }).data;
    dropHarmfulAttributes(root);
    openOnlyGroup(root);
  });
  const page = mathjax.document(document, {
    InputJax: input,
    OutputJax: new SVG({ fontCache: 'local', displayOverflow: 'linebreak' }),
    skipHtmlTags: ['script', 'noscript', 'style', 'textarea', 'input', 'select', 'button', 'code'],
  }) as HTMLDocument<HTMLElement, Text, Document>;
  page.addStyles({ ...SPOKEN_STYLES, ...TOO_WIDE_STYLES });

  return async (elements: Element[]): Promise<void> => {
    page.clear();
    page.options.elements = elements;
    page.findMath({});
    for (const { inputData, start, math, end } of page.math)
      inputData.source = start.delim + math + end.delim;
    page.compile();
    for (const formula of [...page.math]) if (!isReadable(formula.root)) page.math.remove(formula);
    page.getMetrics().typeset();
    for (const { typesetRoot, root, inputData } of page.math) {
      typesetRoot.dataset.source = inputData.source;
      letSpeak(typesetRoot, root);
    }
    page.updateDocument();
    const inline = [...page.math].filter(formula => !formula.display).map(f => f.typesetRoot as HTMLElement);
    keepShortFormulasWhole(inline, Math.max(0, ...elements.map(element => element.clientWidth)));
    for (const formula of inline) keepPunctuation(formula);
    page.clear();
  };
}

document.addEventListener('copy', copySources);

const config = window.FormulaTypesetterConfig ?? DEFAULTS;
const typeset = start(config);
window.FormulaTypesetter = { ready: Promise.resolve(), typeset };
if (config.typesetAtStart) void typeset([document.body]);
