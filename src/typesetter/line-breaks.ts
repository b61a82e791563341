/** Where a line of text may break at a formula, and inside one. */

/** In running text a formula breaks only when it takes up much of a line; a short one stays whole. */
const LONG_FORMULA = 0.5;

function allowBreaks(formula: HTMLElement, allowed: boolean): void {
  for (const place of formula.querySelectorAll<HTMLElement>('mjx-break')) {
    place.style.whiteSpace = allowed ? '' : 'nowrap';
  }
}

/** Scrolls by itself. The others stay in line with their text, whose baseline a scrolling box would leave. */
const TOO_WIDE = 'mjx-too-wide';
export const TOO_WIDE_STYLES = {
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

/**
 * A line may begin or end with a picture, which a formula is for the browser; with one exception: as between
 * characters, no line begins with the punctuation after it or ends with the bracket before it.
 */
function keepPunctuation(formula: HTMLElement): void {
  const [before, after] = [formula.previousSibling, formula.nextSibling];
  const opening = before instanceof Text ? /[（“‘《【]+$/.exec(before.data) : null;
  const closing = after instanceof Text ? /^[，。、；：！？）”’》】]+/.exec(after.data) : null;
  if (!opening && !closing) return;
  const whole = document.createElement('span');
  whole.style.whiteSpace = 'nowrap';
  // wider than a line by the punctuation, it would leave an empty one above
  if (formula.classList.contains(TOO_WIDE))
    Object.assign(whole.style, { display: 'inline-block', maxWidth: '100%' });
  // WBR: beside such a span Safari 16 and Firefox break no line of their own accord
  formula.replaceWith(document.createElement('wbr'), whole);
  whole.append(opening?.[0] ?? '', formula, closing?.[0] ?? '');
  if (opening) (before as Text).deleteData(opening.index, opening[0].length);
  if (closing) (after as Text).deleteData(0, closing[0].length);
}

export function setLineBreaks(formulas: HTMLElement[], lineWidth: number): void {
  for (const formula of formulas) allowBreaks(formula, false);
  const long = formulas.filter(formula => formula.getBoundingClientRect().width > LONG_FORMULA * lineWidth);
  for (const formula of long) allowBreaks(formula, true);
  for (const formula of long) if (isWiderThanLine(formula)) formula.classList.add(TOO_WIDE);
  for (const formula of formulas) keepPunctuation(formula);
  // in such a span Firefox breaks a formula only once, unless it is told again
  for (const formula of long) if (isWiderThanLine(formula)) formula.style.whiteSpace = 'normal';
}
