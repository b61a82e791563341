/** In what the screens of the benches differ. */
import type { DrawContext } from '../contract';
import type { GraphData } from '../graph';

export interface ButtonText {
  text: string;
  tip: string;
}

export interface BenchTexts {
  title: string;
  /** the bench's name on an empty stage */
  name: string;
  list: string;
  listEmpty: string;
  infoEmpty: string;
  pick: string;
  principle: string;
  params: string;
  noParams: string;
  stageHint: string;
  noDrawing: string;
  /** counted rows in the status line */
  rows: string;
  hintFirst: string;
  hintMore: string;
  runTip: string;
  measure: ButtonText;
  resetTip: string;
  clear: ButtonText;
}

/** A card of the right column: its element and what fills it. */
export interface Card {
  card: HTMLElement;
  render(): void;
}

/** What each bench does in its own way. */
export interface OwnParts {
  /** once, at the press of the button; a fault becomes the session's last error */
  measure(): void;
  graph(): GraphData;
  /** what the graph card says while there is nothing to draw; null hides the card */
  graphMessage(): string | null;
  pen(c: CanvasRenderingContext2D, w: number, h: number, dpr: number): DrawContext;
  /** cards before and after the graph */
  records: Card;
  conclusions: readonly Card[];
}
