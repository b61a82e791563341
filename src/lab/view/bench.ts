/** What a bench offers to the view that shows it. */
import type { DrawContext, PlugIn } from '../contract';
import type { FaultKind } from '../faults';
import type { GraphData } from '../graph';
import type { Params } from '../params';
import type { ListedExperiment } from '../registry';
import type { Session } from '../session';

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

// biome-ignore lint/suspicious/noExplicitAny: the view shows sessions of every kind of row
export type ShownSession = Session<PlugIn<Params, any, any>, any>;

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

export interface ViewedBench extends OwnParts {
  /** of its classes and ids: `pl` or `cl` */
  prefix: string;
  /** ends the class and the id of the button that measures */
  measuring: 'measure' | 'react';
  texts: BenchTexts;
  /** number boxes for quantities without a range */
  typesWithoutRange: boolean;
  session(): ShownSession | null;
  list(): ListedExperiment[];
  /** opens an experiment as it was left */
  lookAt(id: string): void;
  writeParam(key: string, value: unknown): boolean;
  advance(dt: number): void;
  reset(): void;
  clear(): void;
  /** counts a fault and makes it the session's last error */
  noteFault(kind: FaultKind, fault: unknown): string;
}
