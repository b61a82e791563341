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
const BEFORE_ITEM = /(?<=[。；：:]|\$\$) *(?=[①-⑳])/;

/** A bold run that stands alone before a colon, an item or the line's end. */
const HEAD = /^<b>([^<]+)<\/b>(?:[:：] *| *$| +(?=[①-⑳]))/;

const part = (text: string): string =>
  text && `<span class="${/^[①-⑳]/.test(text) ? 'c-item' : 'c-line'}">${text}</span>`;

function setOff(line: string): string {
  const head = HEAD.exec(line);
  const rest = line.slice(head?.[0].length ?? 0);
  return (head ? `<b class="c-head">${head[1]}</b>` : '') + rest.split(BEFORE_ITEM).map(part).join('');
}

/** Whether each formula that begins in this line ends in it. */
const isWhole = (line: string): boolean =>
  line.split('$$').length % 2 === 1 && line.split('$').length % 2 === 1;

/** A knowledge point's text: its headings and numbered items are set off, so that it can be scanned. */
export function renderPointText(text: string): string {
  const plain = renderStudyText(text);
  const lines = plain.split('<br>');
  return lines.every(isWhole) ? lines.map(setOff).join('<br>') : plain;
}
