/** What an AI writes, as markup. Formulas and code are kept as they are, the rest is plain text or Markdown. */
import { renderMarkdown } from './markdown';
import { escapeHtml } from './study-text';

/** Lines of a formula that an AI has left without dollar signs, or a formula with them. */
const ALIGNED =
  /(\$\$[\s\S]+?\$\$|\$[^$]+\$)|(?:\\left\\?[^\s$]\s*)?\\begin\{(\w+\*?)\}[\s\S]+?\\end\{\2\}(?:\s*\\right\\?.)?/g;

/** Code between ``` lines, set-off formulas, formulas and code within a line. "$5 or $10" is no formula. */
const KEPT =
  /```[^\n]*\n([\s\S]*?)```|(\$\$[\s\S]+?\$\$)|(\$(?!\d[^$\n]*\$\d)(?:\\begin\{(?:[^$\\]|\\(?!end\{))+\\end\{|(?!\\begin\{)[^$\n])+\$)|`([^`\n]+)`/g;

const GROUPS = /(?:\[[^\]\n]*\](?=\{))?(?:\{(?:[^{}\n]|\{(?:[^{}\n]|\{[^{}\n]*\})*\})*\})*/.source;
const POWERS = /(?:[\^_](?:\{[^{}\n]*\}|\w))*/.source;
const COMMANDS = [
  /\\left(?![A-Za-z])[^$\n]*?\\right(?:\\[A-Za-z]+|\\?[^A-Za-z\s\\])/.source,
  /\\[dt]?frac\d\d/.source,
  /\\(?:sqrt|vec|bar|hat|overline) ?[\dA-Za-z]/.source,
  `\\\\[A-Za-z]{2,}${GROUPS}`,
];

/** TeX without dollar signs: \frac{1}{2}, 2\pi\sqrt{2}, \left(…\right); or a path such as C:\Users, which is none. */
const BARE_TEX = new RegExp(
  `[C-F]:\\\\\\S*|(^|[^\\\\^_])((?:[\\^_]?(?:${COMMANDS.join('|')})${POWERS})+)`,
  'gm',
);

/** `[name](address)`, or a picture with a ! before it */
const LINK = /!?\[([^\]\n]+)\]\((https?:[^)\s]+)\)/g;

/** Safe to put into the page: everything is escaped. Formulas are typeset afterwards. */
export function renderAiText(text: string): string {
  const kept: string[] = [];
  // private characters stand for what is finished: the first for blocks, the second for pieces of a line
  const block = (markup: string) => `\uE000${kept.push(markup) - 1};`;
  const piece = (markup: string) => `\uE001${kept.push(markup) - 1};`;
  const putBack = (markup: string) => markup.replace(/[\uE000\uE001](\d+);/g, (_, i) => kept[Number(i)]);

  const plain = text
    .replace(/[\uE000\uE001\r]/g, '')
    .replace(/\\\\|\\\[([\s\S]+?)\\\]/g, (found, formula) => (formula ? `$$${formula}$$` : found)) // not \\[4pt]
    .replace(/\\\(([^\n]+?)\\\)/g, (_, formula) => `$${formula.trim()}$`)
    .replace(ALIGNED, (found, formula) => formula ?? `$$${found}$$`)
    .replace(KEPT, (_, code, setOff, formula, shortCode) => {
      if (code !== undefined) return block(`<pre>${escapeHtml(code.trimEnd())}</pre>`);
      if (setOff) return block(escapeHtml(setOff));
      return piece(formula ? escapeHtml(formula) : `<code>${escapeHtml(shortCode)}</code>`);
    })
    .replace(BARE_TEX, (found, before, tex) => (tex ? before + piece(`$${escapeHtml(tex)}$`) : found))
    .replace(LINK, (_, name, address) => `${name}(${piece(escapeHtml(address))})`)
    .replaceAll('$', () => piece('<span>$</span>')); // the typesetter would pair what is left
  const markup = renderMarkdown(escapeHtml(plain), block)
    .replace(/\n* *(\uE000\d+;)\s*/g, '$1')
    .replaceAll('\n', '<br>');
  return putBack(putBack(markup)); // twice, for what stands in a table
}
