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
import { dropHarmfulAttributes, isReadable, openOnlyGroup } from './formula-tree';
import { setLineBreaks, TOO_WIDE_STYLES } from './line-breaks';
import { respelt } from './spelling';
import { letSpeak, SPOKEN_STYLES } from './spoken-formulas';

const DEFAULTS: TypesetterConfig = {
  tex: { inlineMath: [['$', '$']], displayMath: [['$$', '$$']], macros: {} },
  typesetAtStart: false,
};

/** By default letters side by side in upright type are read as one word, and C_nH gets "nH" as its index. */
const ONE_LETTER = /^[a-zA-Z]/;

/** A formula that is one upright group, as chemical equations are; a group in braces could not break. */
const ALL_UPRIGHT = /^\s*\\mathrm\{((?:[^{}]|\{(?:[^{}]|\{[^{}]*\})*\})*)\}\s*$/;

/** The arrows of `\ce` itself need a further font. */
MhchemReplacements.clear();

type Typesetter = HTMLDocument<HTMLElement, Text, Document>;

function createTypesetter(config: TypesetterConfig): Typesetter {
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
    formula.math = respelt(formula.math).replace(ALL_UPRIGHT, '\\rm $1');
  });
  input.postFilters.add(args => {
    const { root } = (args as { data: { root: MmlNode } }).data;
    dropHarmfulAttributes(root);
    openOnlyGroup(root);
  });
  const typesetter = mathjax.document(document, {
    InputJax: input,
    OutputJax: new SVG({
      fontCache: 'local',
      displayOverflow: 'linebreak',
      linebreaks: { lineleading: 0.5 }, // em; with less, fractions below each other read as one
    }),
    skipHtmlTags: ['script', 'noscript', 'style', 'textarea', 'input', 'select', 'button', 'code'],
  }) as Typesetter;
  typesetter.addStyles({ ...SPOKEN_STYLES, ...TOO_WIDE_STYLES });
  return typesetter;
}

function typeset(typesetter: Typesetter, elements: Element[]): void {
  typesetter.clear();
  typesetter.options.elements = elements;
  typesetter.findMath({});
  for (const { inputData, start, math, end } of typesetter.math) {
    inputData.source = start.delim + math + end.delim;
  }
  typesetter.compile();
  for (const formula of [...typesetter.math]) if (!isReadable(formula.root)) typesetter.math.remove(formula);
  typesetter.getMetrics().typeset();
  for (const { typesetRoot, root, inputData } of typesetter.math) {
    typesetRoot.dataset.source = inputData.source;
    letSpeak(typesetRoot, root);
  }
  typesetter.updateDocument();
  const inline = [...typesetter.math]
    .filter(formula => !formula.display)
    .map(f => f.typesetRoot as HTMLElement);
  setLineBreaks(inline, Math.max(0, ...elements.map(element => element.clientWidth)));
  typesetter.clear();
}

document.addEventListener('copy', copySources);

const config = window.FormulaTypesetterConfig ?? DEFAULTS;
const typesetter = createTypesetter(config);
window.FormulaTypesetter = {
  ready: Promise.resolve(),
  typeset: async elements => typeset(typesetter, elements),
};
if (config.typesetAtStart) typeset(typesetter, [document.body]);
