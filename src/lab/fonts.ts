const FAMILY = 'Georgia,"Times New Roman",serif';
const SENTINEL = '37px monospace';

let probe: CanvasRenderingContext2D | null | undefined;

/** An invalid font text is ignored without an error, and the text would appear in another size. */
function isValid(font: string): boolean {
  probe ??= document.createElement('canvas').getContext('2d');
  if (!probe) return false;
  probe.font = SENTINEL;
  probe.font = font;
  return probe.font !== SENTINEL;
}

const made = new Map<string, string>();

/** A size alone is italic; flags choose italic and bold; a text names the style. */
export function fontCss(size: number, style: boolean | string = true, bold = false): string {
  const px = Math.round((size > 0 && Number.isFinite(size) ? size : 14) * 100) / 100;
  const key = `${px} ${style} ${bold}`;
  const known = made.get(key);
  if (known) return known;
  const named = typeof style === 'string' ? style.trim() : `${style ? 'italic ' : ''}${bold ? 'bold' : ''}`;
  const plain = `${px}px ${FAMILY}`;
  const styled = `${named} ${plain}`.trim();
  const font = isValid(styled) ? styled : plain;
  if (made.size > 256) made.clear(); // sizes may follow the stage
  made.set(key, font);
  return font;
}
