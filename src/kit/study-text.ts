const ENTITIES: Record<string, string> = {
  '&': '&amp;',
  '<': '&lt;',
  '>': '&gt;',
  '"': '&quot;',
  "'": '&#39;',
};

/** Every text from data, from storage or from the user passes here before it goes into markup. */
export const escapeHtml = (value: unknown): string =>
  String(value).replace(/[&<>"']/g, sign => ENTITIES[sign]);

/** Study text as markup: `**bold**` runs within a line, and line breaks. Formulas are typeset afterwards. */
export const renderStudyText = (text: string): string =>
  escapeHtml(text)
    .replace(/\*\*([^\r\n]+?)\*\*/g, '<b>$1</b>')
    .replace(/\r?\n/g, '<br>');

/** A numbered item begins after a sentence or a set-off formula; elsewhere a number only refers to one. */
const BEFORE_ITEM = /([。；：:]|\$\$) *(?=[①-⑳])/g;

/** A bold run that stands alone before a colon, an item or the line's end. */
const HEAD = /^<b>([^<]+)<\/b>(?:[:：] *| *$| +(?=[①-⑳]))/;

/** A short title may open the text, before its first heading. */
const LEAD_IN = /^([^<:：]+)[:：](?=<b>[^<]+<\/b>[:：])/;

const ENDS_SENTENCE = /[。.]$/;

const part = (kind: string, text: string): string => text && `<span class="c-${kind}">${text}</span>`;

function partOf(text: string, goesOn: boolean): string {
  if (text.startsWith('· ')) return part('point', text.slice(2)); // the dot stands in the style sheet
  if (/^[①-⑳]/.test(text)) return part('item', text);
  return part(goesOn ? 'more' : 'line', text);
}

/** Whether each formula that begins in this line ends in it. */
const isWhole = (line: string): boolean =>
  line.split('$$').length % 2 === 1 && line.split('$').length % 2 === 1;

/**
 * A knowledge point's text: its headings and items are set off, so that it can be scanned. An item often goes on in
 * the lines after it, with a formula that stands alone between them.
 */
export function renderPointText(text: string): string {
  const plain = renderStudyText(text);
  const [opening = '', leadIn = ''] = LEAD_IN.exec(plain) ?? [];
  const lines = plain.slice(opening.length).split('<br>');
  if (!lines.every(isWhole)) return plain;
  let inItem = false;
  let before = '';
  const setOff = (line: string): string => {
    if (!line.trim()) inItem = false;
    const head = HEAD.exec(line);
    const parts = line
      .slice(head?.[0].length ?? 0)
      .replace(BEFORE_ITEM, '$1\n')
      .split('\n');
    const isNewParagraph = ENDS_SENTENCE.test(before) && ENDS_SENTENCE.test(line);
    const goesOn = inItem && !head && !isNewParagraph;
    inItem = goesOn || /^[①-⑳]/.test(parts.at(-1)!);
    before = line;
    return (head ? `<b class="c-head">${head[1]}</b>` : '') + parts.map(one => partOf(one, goesOn)).join('');
  };
  return part('line', leadIn) + lines.map(setOff).join('');
}
