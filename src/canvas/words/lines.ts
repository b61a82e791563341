/** Breaks a text into lines where a reader would: between clauses, before a parenthesis, never within a formula. */

/**
 * What holds together: a Chinese character, or a word or a formula's part such as `f(x)`, with the marks that
 * belong to it.
 */
const PIECE =
  /[((「]*(?:[\u3400-\u9fff]|(?:\([^\s()]*\)|[^\s\u3400-\u9fff((「,;:,;:])+)(?:[,.;:!?)、。,;:!?)」”]|\([^\s()]*\))*\s*|\S\s*/g;

/** What a break costs after a piece. */
const CLAUSE = 0;
const COMMA = 20;
const BRACKET = 40;
const LIST = 420;
const CHINESE = 160;
const FORMULA = 900;
/** What every line costs, and an empty one on top. */
const LINE = 400;
const EMPTY = 500;

export function breakLines(text: string, width: number, widthOf: (text: string) => number): string[] {
  const pieces = text.match(PIECE) ?? [];
  if (pieces.length < 2 || widthOf(text) <= width) return [text];
  const sizes = pieces.map(widthOf);
  const costs = pieces.map((piece, i) => breakCost(piece, pieces[i + 1] ?? ''));

  // the cheapest way to set the pieces before each place, and where its last line begins
  const cheapest = [0];
  const lineStart = [0];
  for (let end = 1; end <= pieces.length; end++) {
    cheapest[end] = Number.POSITIVE_INFINITY;
    let used = 0;
    for (let start = end - 1; start >= 0; start--) {
      used += sizes[start];
      if (used > width && start < end - 1) break;
      const slack = Math.max(0, 1 - used / width);
      const cost = cheapest[start] + LINE + EMPTY * slack ** 2 + (end < pieces.length ? costs[end - 1] : 0);
      if (cost < cheapest[end]) {
        cheapest[end] = cost;
        lineStart[end] = start;
      }
    }
  }
  const lines: string[] = [];
  for (let end = pieces.length; end > 0; end = lineStart[end])
    lines.unshift(pieces.slice(lineStart[end], end).join('').trim());
  return lines;
}

function breakCost(piece: string, next: string): number {
  if (/[;:;:。]\s*$/.test(piece)) return CLAUSE;
  if (/[,,、]$/.test(piece)) return COMMA;
  // with a blank after it, a comma stands between the numbers of a list or a point
  if (/[,,]\s+$/.test(piece)) return LIST;
  // a point stays with its name
  if (/^[((][-−\d]/.test(next)) return LIST;
  if (/^[((][\u3400-\u9fff]/.test(next) || (/^[((]/.test(next) && /[\d)\u3400-\u9fff]$/.test(piece)))
    return BRACKET;
  return /[\u3400-\u9fff]$/.test(piece) && /^[\u3400-\u9fff]/.test(next) ? CHINESE : FORMULA;
}
