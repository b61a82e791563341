/** The pieces of Markdown and HTML that models like to use, as markup. */
import { CHARGE } from './charge';
import { type Rules, rewritten } from './rewritten';

const TAGS: Rules = [
  [/&lt;br *\/?&gt;|&amp;(?:nb|en|em)sp;/g, ' '],
  [/&lt;(\/?(?:details|summary))&gt;\s*/g, '<$1>'],
  [/&lt;(su[bp]|u)&gt;([^\n]*?)&lt;\/\1&gt;/g, '<$1>$2</$1>'],
  [/&amp;([lg]t|amp);/g, '&$1;'], // the AI has escaped it itself
];

/** What a line's first signs say. */
const LINES: Rules = [
  [/^#{1,6} +(.+)$/gm, (_, title) => `<b>${title.replaceAll('**', '')}</b>`],
  [/^ *&gt; ?/gm, ''], // a quotation
  [/^( *)[-*+] +(?=\S)/gm, '$1• '],
];

/** `---` */
const RULER = /^ *(?:-{3,}|\*{3,}) *$/gm;

/** A power, a charge or a gene outside a formula: 10^-6, SO4^2-, X^B, a^(n+1) */
const RAISED = new RegExp(
  `([\\w)\\]]|</sub>)\\^(?:\\(([^()\\n]{1,30})\\)|\\{([^{}\\n]{1,30})\\}|([-−+]?\\d+(?:\\.\\d+)?(?:${CHARGE.source})?|-?(?!l[ng]|log|sin|cos|tan)[A-Za-z]|[+-]))`,
  'gm',
);

const WORDS: Rules = [
  [/([A-Za-z\d]|[a-z][^(\n]{0,20}\))\*\*(?=\d)/g, '$1^'], // x**2, (x-1)**2, not (1)**3**
  [/\*\*([^\n]+?)\*\*/g, '<b>$1</b>'],
  [/(^|[^\w*)\]α-ω])\*([^\s*](?:[^*\n]*[^\s*])?)\*(?![\w*])/gm, '$1<i>$2</i>'],
  [/(^|[^\w\u3400-\u9fff~])~~(\S[^~\n]*)~~/gm, '$1<s>$2</s>'],
  [/\\\|/g, '&#124;'], // it ends no cell of a table
  [/\\([_*#~])/g, '$1'], // these mean themselves
  [/([A-Za-z)\]])_\{([^{}\n]{1,12})\}/g, '$1<sub>$2</sub>'], // a_{n+1}; A_B_ is a genotype
  [/([A-Za-zα-ω)\]])_(\d+)(?![\d_]|[nk](?!_)|[.@]\w)/g, '$1<sub>$2</sub>'], // H_2O, not a_2n
  [/(\d[spdf]\^)(1[0-4]|\d)(?=\d[spdf])/g, '$1{$2}'], // 1s^22s^22p^6
  [/(^|[^A-Z])([a-z](?:<sub>\d+<\/sub>)?)\^(\d+)(?=[-+])/gm, '$1$2<sup>$3</sup>'], // v^2+常数 has no charge
  [RAISED, (_, base, round, curly, sign) => `${base}<sup>${round ?? curly ?? sign}</sup>`],
];

const GAP_BELOW_HEADING = /^(<b>[^<\n]*<\/b>[:：]?)\n{2,}/gm;

/** `| a | b |` over `|---|---|`, and any rows below */
const TABLE = /^ *\|.*\| *\n *\|[ :|-]+\| *(?:\n *\|.*\| *$)*/gm;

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

/** `escaped` comes with its line breaks, and keeps them; `block` takes the markup of what stands between lines. */
export function renderMarkdown(escaped: string, block: (markup: string) => string): string {
  const lines = rewritten(escaped, [...TAGS, ...LINES]).replace(RULER, () => block('<hr>'));
  return rewritten(lines, WORDS)
    .replace(GAP_BELOW_HEADING, '$1\n')
    .replace(TABLE, source => block(table(source)));
}
