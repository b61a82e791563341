/** The markup of study texts: bold runs between double asterisks, TeX between dollar signs, nothing else. */

export interface Formula {
  tex: string;
  /** stands between double dollar signs */
  display: boolean;
}

interface Piece {
  text: string;
  kind: 'text' | 'inline' | 'display' | 'unclosed';
}

/** A line cut into plain text and formulas; `unclosed` is the rest after a dollar sign without a partner. */
function pieces(line: string): Piece[] {
  const found: Piece[] = [];
  let rest = line;
  while (rest) {
    const start = rest.indexOf('$');
    if (start < 0) break;
    if (start > 0) found.push({ text: rest.slice(0, start), kind: 'text' });
    const sign = rest.startsWith('$$', start) ? '$$' : '$';
    const end = rest.indexOf(sign, start + sign.length);
    if (end < 0) return [...found, { text: rest.slice(start), kind: 'unclosed' }];
    found.push({ text: rest.slice(start + sign.length, end), kind: sign === '$' ? 'inline' : 'display' });
    rest = rest.slice(end + sign.length);
  }
  if (rest) found.push({ text: rest, kind: 'text' });
  return found;
}

export function formulasOf(content: string): Formula[] {
  return content
    .split('\n')
    .flatMap(pieces)
    .filter(piece => piece.kind === 'inline' || piece.kind === 'display')
    .map(piece => ({ tex: piece.text, display: piece.kind === 'display' }));
}

/** The text without its formulas; each leaves one mark, so that words on its two sides never join. */
export const withoutFormulas = (content: string): string =>
  content
    .split('\n')
    .map(line =>
      pieces(line)
        .map(piece => (piece.kind === 'text' ? piece.text : '$'))
        .join(''),
    )
    .join('\n');

/** Markup of other kinds of text, which would be shown to the student as it stands. */
const FOREIGN_MARKUP: readonly [RegExp, string][] = [
  [/<\/?(br|sub|sup|b|i|u|p|em|strong|div|span)\b[^>]*>/i, '不能用 HTML 标签'],
  [/^\s*([-*+>]|\d+\.)\s/, '不能用列表或引用记号，编号写成 ① ② ③'],
  [/`/, '不能用反引号'],
  [/^\s*\|.*\|\s*$/, '不能用表格'],
  [/\\[()[\]]/, '公式写在 $ 之间，不用 \\( \\) \\[ \\]'],
  [/\\[a-zA-Z]/, '公式外面有 TeX 命令'],
  [/\uFFFD/, '有乱码字符'],
  [/待人工校对/, '不能留下「待人工校对」'],
];

const count = (text: string, pattern: RegExp): number => text.match(pattern)?.length ?? 0;

function formulaFaults(tex: string): string[] {
  const faults: string[] = [];
  const shown = tex.length > 30 ? `${tex.slice(0, 30)}…` : tex;
  const fault = (reason: string) => faults.push(`公式 $${shown}$ ${reason}`);
  if (!tex.trim()) fault('是空的');
  if (tex.includes('\\begin')) fault('不能用 \\begin 环境');
  else if (tex.includes('\\\\')) fault('里的反斜杠要写一个，不换行');
  if (/\\(ce|pu|SI)\b/.test(tex)) fault('不能用化学或单位宏包的命令，用 \\mathrm');
  if (tex.includes('**')) fault('里不能有 **');
  const bare = tex.replace(/\\[{}]/g, '');
  if (count(bare, /{/g) !== count(bare, /}/g)) fault('的花括号不成对');
  if (count(tex, /\\left(?![a-z])/g) !== count(tex, /\\right(?![a-z])/g))
    fault('的 \\left 和 \\right 不成对');
  return faults;
}

/** What is wrong with the markup of one line of study text. */
export function markupFaults(line: string): string[] {
  const found = pieces(line);
  if (found.at(-1)?.kind === 'unclosed') return ['公式没有在本行结束（$ 不成对）'];
  const plain = found.map(piece => (piece.kind === 'text' ? piece.text : '$')).join('');
  const faults = found.filter(piece => piece.kind !== 'text').flatMap(piece => formulaFaults(piece.text));
  const marks = count(plain, /\*\*/g);
  if (marks % 2) faults.push('加粗没有在本行结束（** 不成对）');
  else if (plain.includes('****')) faults.push('有空的加粗');
  for (const [pattern, reason] of FOREIGN_MARKUP) if (pattern.test(plain)) faults.push(reason);
  return faults;
}
