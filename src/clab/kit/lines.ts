/** Lines of text on the stage, in pixels. */
import type { DrawContext } from '../../bench/contract';

/** The ink's colour, lighter. */
export const faded = (opacity: number): string => `rgba(38,34,28,${opacity})`;

/** Smaller Chinese characters can't be read. */
export const SMALLEST = 11;
/** from one line to the next, in letter sizes */
const LEADING = 1.6;
const BELOW_RULE = 0.3;

export interface LineStyle {
  size: number;
  bold: boolean;
  color: string;
  /** underlined over the whole width */
  ruled?: boolean;
}
export interface Line extends LineStyle {
  text: string;
}

/** Formulas stay whole, numbers keep their unit; closing punctuation never begins a line. */
const WORDS = /[（「]?(?:[\w()[\]₀-₉⁰-⁹¹²³⁺⁻↑.:%/]+(?: [℃g价])?|.)[，。；：、）」！]*/gu;

export function wrap({ c, font }: DrawContext, text: string, width: number, style: LineStyle): Line[] {
  c.font = font(style.size, false, style.bold);
  const texts = [''];
  for (const word of text.match(WORDS) ?? []) {
    const longer = texts.at(-1) + word;
    if (texts.at(-1) && c.measureText(longer).width > width) texts.push(word.trimStart());
    else texts[texts.length - 1] = longer;
  }
  return texts.map((line, i) => ({ ...style, text: line, ruled: style.ruled && i === texts.length - 1 }));
}

export const heightOf = (lines: readonly Line[]): number =>
  lines.reduce((sum, { size, ruled }) => sum + size * (ruled ? LEADING + BELOW_RULE : LEADING), 0);

/** Returns the bottom. */
export function write(g: DrawContext, lines: readonly Line[], x: number, top: number, width: number): number {
  let y = top;
  for (const line of lines) {
    const baseline = y + line.size * (LEADING - 0.35);
    g.c.font = g.font(line.size, false, line.bold);
    g.c.fillStyle = line.color;
    g.c.fillText(line.text, x, baseline);
    if (line.ruled)
      g.line(x, baseline + line.size * 0.35, x + width, baseline + line.size * 0.35, faded(0.35));
    y += heightOf([line]);
  }
  return y;
}
