/** The pieces of Markdown and HTML that models like to use, as markup. */
import { type Rules, rewritten } from './rewritten';

const TAGS: Rules = [
  [/&lt;br *\/?&gt;|&amp;(?:nb|en|em)sp;/g, ' '],
  [/&lt;(\/?(?:details|summary))&gt;\s*/g, '<$1>'],
  [/&lt;(su[bp]|u)&gt;([^\n]*?)&lt;\/\1&gt;/g, '<$1>$2</$1>'],
  [/&lt;\/?(?:center|div|font|p|span|strong|b|em|i)(?: [a-z]+=.*?)?&gt;/g, ''], // they only change the look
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

const WORDS: Rules = [
  [/\*\*([^\n]+?)\*\*/g, '<b>$1</b>'],
  [/(^|[^\w*])\*([^\s*](?:[^*\n]*[^\s*])?)\*(?![\w*])/gm, '$1<i>$2</i>'],
  [/(^|[^\w\u3400-\u9fff~])~~(\S[^~\n]*)~~/gm, '$1<s>$2</s>'],
  [/\\([_*#|~])/g, '$1'], // these mean themselves
  // a power, a charge or a gene outside a formula: 10^-6, SO4^2-, X^B, a^(n+1)
  [
    /([\w)\]])\^(?:\(([^()\n]{1,12})\)|\{([^{}\n]{1,12})\}|([-−+]?\d+(?:[-+](?!\w))?|[A-Za-z+-]))/g,
    (_, base, round, curly, sign) => `${base}<sup>${round ?? curly ?? sign}</sup>`,
  ],
  // the same below the line: H_2O, a_n, a_{n+1}; longer names such as user_id stay
  [
    /([A-Za-z)\]])_(?:\{([^{}\n]{1,12})\}|(\d+|(?:max|min|[A-Za-z])(?![A-Za-z\d_])|[\u4e00-\u9fff]))/g,
    (_, base, curly, sign) => `${base}<sub>${curly ?? sign}</sub>`,
  ],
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
