/** What a bench offers to the view that shows it. */
import type { DrawContext, PlugIn } from '../contract';
import type { FaultKind } from '../faults';
import type { GraphData } from '../graph';
import type { Params } from '../params';
import type { ListedExperiment } from '../registry';
import type { Session } from '../session';

export interface BenchTexts {
  title: string;
  /** the bench's name on an empty stage */
  name: string;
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
}

export interface ToolbarButton {
  /** ends the button's class and names it */
  name: string;
  text: string;
  tip: string;
  press(): void;
}

/** A card of the right column: its element and what fills it. */
export interface Card {
  card: HTMLElement;
  render(): void;
}

// biome-ignore lint/suspicious/noExplicitAny: the view shows sessions of every kind of row
export type ShownSession = Session<PlugIn<Params, any, any>, any>;

export interface ViewedBench {
  /** of its classes and ids: `pl` or `cl` */
  prefix: string;
  texts: BenchTexts;
  widths: { left: number; right: number; graph: number; graphHeight: number; plotLeft: number };
  /** number boxes for quantities without a range */
  typesWithoutRange: boolean;
  session(): ShownSession | null;
  list(): ListedExperiment[];
  open(id: string): void;
  writeParam(key: string, value: unknown): boolean;
  stepOf(key: string): number;
  advance(dt: number): void;
  graph(): GraphData;
  /** what the graph card says while there is nothing to draw; null hides the card */
  graphMessage(graph: GraphData): string | null;
  pen(c: CanvasRenderingContext2D, w: number, h: number, dpr: number): DrawContext;
  /** counts a fault and makes it the session's last error */
  noteFault(kind: FaultKind, fault: unknown): string;
  buttons: readonly ToolbarButton[];
  /** cards before and after the graph */
  records: Card;
  conclusions: readonly Card[];
}
