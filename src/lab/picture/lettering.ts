/** Writes a line of text with its formulas printed. Letters keep a readable size on every stage. */
import type { DrawContext } from '../contract';
import { type Run, runsOf, type Sign } from '../formula';
import { clamp } from '../numbers';
import { INK } from './palette';

export interface TextStyle {
  /** 12 when absent */
  size?: number;
  bold?: boolean;
  /** for the symbol of a quantity */
  italic?: boolean;
  color?: string;
  /** light letters on something dark: they need no rim */
  isOnDark?: boolean;
  align?: CanvasTextAlign;
}

/** CSS pixels */
const SMALLEST_TEXT = 11;
/** beside the text that they belong to */
const INDEX_SIZE = 0.72;
const INDEX_GAP = 0.05;
const CONDITION_SIZE = 0.84;
/** keeps letters legible over lines */
const RIM = 'rgba(250,248,243,.7)';

/** Words are laid out anew in every frame, and reading and measuring them takes most of its time. */
const widths = new Map<string, number>();
const read = new Map<string, readonly Run[]>();

function kept<T>(store: Map<string, T>, key: string, make: () => T): T {
  const known = store.get(key);
  if (known !== undefined) return known;
  if (store.size > 5000) store.clear(); // readings change with every frame
  const made = make();
  store.set(key, made);
  return made;
}

const runs = (text: string): readonly Run[] => kept(read, text, () => runsOf(text));
const isSign = (run: Run): run is Sign => typeof run === 'object' && 'kind' in run;

/** Two lines for an equals sign, one with a head for an arrow, and half a head on each for an equilibrium. */
function traceSign(
  c: CanvasRenderingContext2D,
  kind: Sign['kind'],
  from: number,
  to: number,
  y: number,
  size: number,
): void {
  const [head, gap] = [0.3 * size, kind === '→' ? 0 : 0.12 * size];
  for (const level of new Set([y - gap, y + gap])) {
    c.moveTo(from, level);
    c.lineTo(to, level);
  }
  if (kind === '=') return;
  c.moveTo(to, y - gap);
  c.lineTo(to - head, y - gap - 0.7 * head);
  const [tip, back] = kind === '→' ? [to, -head] : [from, head];
  c.moveTo(tip, y + gap);
  c.lineTo(tip + back, y + gap + 0.7 * head);
}

/** `scale` CSS pixels make one unit; no text gets larger than `largest` CSS pixels. */
export function createLettering({ c, font }: DrawContext, scale: number, largest: number) {
  const sizeOf = ({ size = 12 }: TextStyle) => clamp(size * scale, SMALLEST_TEXT, largest) / scale;
  const conditionSize = (size: number) => Math.max(CONDITION_SIZE * size, SMALLEST_TEXT / scale);
  const fontAt = (size: number, { italic, bold }: TextStyle) => font(size, Boolean(italic), bold);

  const measured = (text: string, css: string): number =>
    kept(widths, `${css} ${text}`, () => {
      c.font = css;
      return c.measureText(text).width;
    });

  function runWidth(run: Run, style: TextStyle): number {
    const size = sizeOf(style);
    if (typeof run === 'string') return measured(run, fontAt(size, style));
    if (!isSign(run)) return INDEX_GAP * size + measured(run.index, fontAt(INDEX_SIZE * size, style));
    const css = fontAt(conditionSize(size), style);
    return Math.max(1.6 * size, measured(run.over, css), measured(run.under, css)) + size;
  }

  function put(text: string, x: number, y: number, { color = INK, isOnDark }: TextStyle): void {
    c.strokeStyle = RIM;
    c.lineWidth = 3 / scale;
    if (!isOnDark) c.strokeText(text, x, y);
    c.fillStyle = color;
    c.fillText(text, x, y);
  }

  /** As long as its conditions, with a blank on both sides. */
  function putSign({ kind, over, under }: Sign, x: number, y: number, style: TextStyle, width: number): void {
    const size = sizeOf(style);
    const [from, to] = [x + 0.35 * size, x + width - 0.35 * size];
    c.beginPath();
    traceSign(c, kind, from, to, y, size);
    c.strokeStyle = style.color ?? INK;
    c.lineWidth = Math.max(0.08 * size, 0.8 / scale);
    c.stroke();
    const small = conditionSize(size);
    const rise = 0.5 * small + 0.3 * size;
    c.font = fontAt(small, style);
    c.textAlign = 'center';
    put(over, (from + to) / 2, y - rise, style);
    put(under, (from + to) / 2, y + rise, style);
  }

  return {
    widthOf: (text: string, style: TextStyle = {}): number =>
      runs(text).reduce((sum, run) => sum + runWidth(run, style), 0),
    /** How far a line reaches from its middle: farther where a reaction sign has its conditions. */
    reachOf(text: string, style: TextStyle = {}): { above: number; below: number } {
      const size = sizeOf(style);
      const signs = runs(text).filter(isSign);
      const far = conditionSize(size) + 0.3 * size;
      return {
        above: signs.some(({ over }) => over) ? far : size / 2,
        below: signs.some(({ under }) => under) ? far : size / 2,
      };
    },
    /** From `left` on, with its middle at the height `y`. */
    write(text: string, left: number, y: number, style: TextStyle): void {
      const size = sizeOf(style);
      let x = left;
      c.setLineDash([]);
      c.textBaseline = 'middle';
      for (const run of runs(text)) {
        const width = runWidth(run, style);
        if (isSign(run)) putSign(run, x, y, style, width);
        else {
          c.textAlign = 'left';
          const isText = typeof run === 'string';
          c.font = fontAt(isText ? size : INDEX_SIZE * size, style);
          if (isText) put(run, x, y, style);
          else put(run.index, x + INDEX_GAP * size, y + (run.isRaised ? -0.32 : 0.26) * size, style);
        }
        x += width;
      }
    },
  };
}

export type Lettering = ReturnType<typeof createLettering>;
