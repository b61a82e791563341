/** What an AI writes, as markup: plain text with the pieces of Markdown that models like to use. */
import { escapeHtml } from './study-text';

/** Code between ``` lines, set-off formulas, formulas and code within a line. "$5 or $10" is no formula. */
const KEPT =
  /```[^\n]*\n([\s\S]*?)```|(\$\$[\s\S]+?\$\$)|(\$(?!\d[^$\n]*\$\d)(?:[^$\n]|\\begin\{[^$]+?\\end\{)+\$)|`([^`\n]+)`/g;

/** Lines of a formula that an AI has left without dollar signs, or a formula with them. */
const ALIGNED = /(\$\$[\s\S]+?\$\$|\$[^$]+\$)|\\begin\{(\w+\*?)\}[\s\S]+?\\end\{\2\}/g;

/** A command of TeX without dollar signs: \frac{1}{2}. A path such as C:\Users is none. */
const BARE_TEX = /(^|[^A-Za-z:\\])(\\[A-Za-z]{2,}(?:\{(?:[^{}\n]|\{(?:[^{}\n]|\{[^{}\n]*\})*\})*\})*)/gm;

/** Tags that change nothing but the look. */
const DECORATION = /&lt;\/?(?:center|div|font|p|span|strong|b|em|i)(?: [a-z]+=.*?)?&gt;/g;

/** `| a | b |` over `|---|---|`, and any rows below */
const TABLE = /^ *\|.*\| *\n *\|[ :|-]+\| *(?:\n *\|.*\| *$)*/gm;

/** A power, a charge or a gene outside a formula: 10^-6, SO4^2-, X^B, a^(n+1) */
const RAISED =
  /([\w)\]])\^(?:\(([^()\n]{1,12})\)|\{([^{}\n]{1,12})\}|([-−+]?\d+(?:[-+](?!\w))?|[A-Za-z+-]))/g;

/** The same below the line: H_2O, a_n, a_{n+1}. Longer names such as user_id stay. */
const LOWERED =
  /([A-Za-z)\]])_(?:\{([^{}\n]{1,12})\}|(\d+|(?:max|min|[A-Za-z])(?![A-Za-z\d_])|[\u4e00-\u9fff]))/g;

/** such a cell mustn't be squeezed to one letter a line */
const isLong = (text: string) => text.replace(/<[^>]*>/g, '').trim().length > 5;

function table(source: string): string {
  const [head, , ...rows] = source.split('\n');
  const row = (line: string, cell: 'th' | 'td') => {
    const cells = line.trim().slice(1, -1).split('|');
    return `<tr>${cells.map(text => `<${cell}${isLong(text) ? ' class="long"' : ''}>${text.trim()}</${cell}>`).join('')}</tr>`;
  };
  return `<table>${row(head, 'th')}${rows.map(line => row(line, 'td')).join('')}</table>`;
}

/** Safe to put into the page: everything is escaped. Formulas are typeset afterwards. */
export function renderAiText(text: string): string {
  const kept: string[] = [];
  // private characters stand for what is finished: the first for blocks, the second for pieces of a line
  const block = (markup: string) => `\uE000${kept.push(markup) - 1};`;
  const piece = (markup: string) => `\uE001${kept.push(markup) - 1};`;
  const putBack = (markup: string) => markup.replace(/[\uE000\uE001](\d+);/g, (_, i) => kept[Number(i)]);

  const plain = text
    .replace(/[\uE000\uE001\r]/g, '')
    .replace(/\\\[([\s\S]+?)\\\]/g, (_, formula) => `$$${formula}$$`)
    .replace(/\\\(([^\n]+?)\\\)/g, (_, formula) => `$${formula.trim()}$`)
    .replace(ALIGNED, (found, formula) => formula ?? `$$${found}$$`)
    .replace(KEPT, (_, code, setOff, formula, shortCode) => {
      if (code !== undefined) return block(`<pre>${escapeHtml(code.trimEnd())}</pre>`);
      if (setOff) return block(escapeHtml(setOff));
      return piece(formula ? escapeHtml(formula) : `<code>${escapeHtml(shortCode)}</code>`);
    })
    .replace(BARE_TEX, (_, before, tex) => before + piece(`$${escapeHtml(tex)}$`))
    .replace(
      /!?\[([^\]\n]+)\]\((https?:[^)\s]+)\)/g,
      (_, name, address) => `${name}(${piece(escapeHtml(address))})`,
    )
    .replaceAll('$', () => piece('<span>$</span>')); // the typesetter would pair what is left
  const markup = escapeHtml(plain)
    .replace(/&lt;br *\/?&gt;|&amp;(?:nb|en|em)sp;/g, ' ')
    .replace(/&lt;(\/?(?:details|summary))&gt;\s*/g, '<$1>')
    .replace(/&lt;(su[bp]|u)&gt;([^\n]*?)&lt;\/\1&gt;/g, '<$1>$2</$1>')
    .replace(DECORATION, '')
    .replace(/&amp;([lg]t|amp);/g, '&$1;')
    .replace(/^#{1,6} +(.+)$/gm, (_, title) => `<b>${title.replaceAll('**', '')}</b>`)
    .replace(/^ *&gt; ?/gm, '')
    .replace(/^ *(?:-{3,}|\*{3,}) *$/gm, () => block('<hr>'))
    .replace(/^( *)[-*+] +(?=\S)/gm, '$1• ')
    .replace(/\*\*([^\n]+?)\*\*/g, '<b>$1</b>')
    .replace(/(^|[^\w*])\*([^\s*](?:[^*\n]*[^\s*])?)\*(?![\w*])/gm, '$1<i>$2</i>')
    .replace(/(^|[^\w\u3400-\u9fff~])~~(\S[^~\n]*)~~/gm, '$1<s>$2</s>')
    .replace(/\\([_*#|~])/g, '$1')
    .replace(RAISED, (_, base, ...raised) => `${base}<sup>${raised.slice(0, 3).join('')}</sup>`)
    .replace(LOWERED, (_, base, group, sign) => `${base}<sub>${group ?? sign}</sub>`)
    .replace(/^(<b>[^<\n]*<\/b>[:：]?)\n{2,}/gm, '$1\n') // no gap below a heading
    .replace(TABLE, source => block(table(source)))
    .replace(/\n* *(\uE000\d+;)\s*/g, '$1')
    .replaceAll('\n', '<br>');
  return putBack(putBack(markup)); // twice, for what stands in a table
}
