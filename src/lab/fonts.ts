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
export function fontCss(size?: number, style?: boolean | string, bold?: boolean): string {
  const given = Number(size);
  const px = Math.round((given > 0 && Number.isFinite(given) ? given : 14) * 100) / 100;
  const key = `${px} ${style} ${bold}`;
  const known = made.get(key);
  if (known) return known;
  const named =
    typeof style === 'string' ? style : `${(style ?? true) ? 'italic ' : ''}${bold ? 'bold' : ''}`;
  const plain = `${px}px ${FAMILY}`;
  const cleaned = named.replace(/[^\w%-]+/g, ' ');
  const font = [named, cleaned].map(one => `${one.trim()} ${plain}`.trim()).find(isValid) ?? plain;
  if (made.size > 256) made.clear(); // sizes may follow the stage
  made.set(key, font);
  return font;
}
