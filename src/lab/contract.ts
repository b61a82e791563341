/** What an experiment or a reaction hands to its bench, and what it gets back. Times in seconds. */

import type { MIXTURE } from './hidden';

export type ParamValue = number | string | null;

/** What single numbers stand for, where they mean kinds or directions: shown beside a slider and in a table. */
export type Labels = Readonly<Record<string, string>>;

interface ParamBase {
  key: string;
  label?: string;
  unit?: string;
}

/** One adjustable quantity. */
export interface NumberParam extends ParamBase {
  type?: undefined;
  min?: number;
  max?: number;
  step?: number;
  value?: number | string;
  labels?: Labels;
}

/** A choice among fixed values. */
export interface SelectParam extends ParamBase {
  type: 'select';
  options: readonly { value: number | string; label?: string }[];
  value?: number | string;
}

export type ParamSpec = NumberParam | SelectParam;

export interface ColumnSpec {
  key: string;
  label?: string;
  unit?: string;
  /** of a reading that an instrument gives so, such as 20.00 mL; else the table leaves needless zeros out */
  decimals?: number;
  /** of a computed value, such as 7.50×10⁻⁶: its significant figures */
  figures?: number;
  labels?: Labels;
  /** counts the rows, which the table numbers anyway: it keeps the column out of sight */
  isCount?: boolean;
}

export interface GraphSpec {
  /** the fields on the axes */
  x: string;
  y: string;
  /** `linear` when absent; `none` or false leaves the points without a line */
  fit?: 'linear' | 'origin' | 'none' | false;
  title?: string;
  /** how to read the line */
  note?: string;
  xLabel?: string;
  yLabel?: string;
}

/** null means that the row has no value there: it is shown as a dash and never plotted; a list is the plug-in's own. */
export type Cell = number | string | boolean | readonly number[] | null | undefined;
export type DataRow = Record<string, Cell>;

/** Shared by every measurement and conclusion of a bench. */
export interface BenchContext {
  /** the session's clock when the measurement is taken */
  t: number;
  /** how many measurements have succeeded since the session began or was cleared */
  index: number;
  /** in [0, 1): the next number of the bench's stream, or the one that belongs to the seed */
  rnd(seed?: string | number | null): number;
  /** normally distributed about 0 */
  noise(sigma?: number | null): number;
}

/** The open session as a drawing sees it; an experiment may keep fields of its own in it. */
export interface BenchLiveState<Row = DataRow> {
  rows: Row[];
  running: boolean;
  t: number;
  /** in [0, 1), once a `cycle` */
  phase: number;
  hover: unknown;
  [own: string]: unknown;
}

export interface BenchPointerEvent {
  type: 'down' | 'move' | 'up';
  /** CSS pixels from the stage's top left corner */
  x: number;
  y: number;
}

/** What draws on the stage; one unit is one CSS pixel. */
export interface DrawContext {
  c: CanvasRenderingContext2D;
  w: number;
  h: number;
  dpr: number;
  /** of a sheet of 760 × 470 on this stage, 0.5 to 2 */
  scale: number;
  paper: string;
  ink: string;
  /** a size alone is italic; else upright or italic by the flag, or in the named style */
  font(size: number, style?: boolean | string, bold?: boolean): string;
  text(value: unknown, x: number, y: number, size?: number, align?: CanvasTextAlign, color?: string): void;
  line(
    x1: number,
    y1: number,
    x2: number,
    y2: number,
    color?: string,
    width?: number,
    dash?: readonly number[],
  ): void;
  arrow(x1: number, y1: number, x2: number, y2: number, color?: string, width?: number): void;
}

/** y = a + b·x */
export interface FitResult {
  a: number;
  b: number;
  r2: number;
}

export interface GraphPoint {
  x: number;
  y: number;
}

/** What both benches read of a plug-in. */
export interface PlugIn<P, Row, Pen extends DrawContext = DrawContext> {
  id?: string;
  name?: string;
  group?: string;
  aim?: string;
  principle?: string;
  apparatus?: readonly string[];
  steps?: readonly string[];
  params?: readonly ParamSpec[];
  columns: readonly ColumnSpec[];
  graph?: GraphSpec | null;
  /** period of the live state's phase, 4 s when absent */
  cycle?: number;
  draw?(g: Pen, p: P, state: BenchLiveState<Row>): void;
  /** one clock step; a step that changes `t` or `phase` itself keeps that value */
  step?(p: P, state: BenchLiveState<Row>, dt: number): void;
  onPointer?(event: BenchPointerEvent, p: P, state: BenchLiveState<Row>): void;
}

export interface ExperimentConclusion {
  value?: number | string | null;
  unit?: string;
  text?: string;
  errors?: readonly string[] | string;
  errorSources?: readonly string[] | string;
  note?: string | null;
  [MIXTURE]?: string;
}

/** `P` lists the parameters by key. */
export interface ExperimentSpec<P = Record<string, ParamValue>> extends PlugIn<P, DataRow> {
  measure(p: P, ctx: BenchContext): DataRow;
  conclude?(rows: readonly DataRow[], p: P, ctx: BenchContext): ExperimentConclusion | null;
}

export interface MountOptions {
  /** called at the end of every teardown */
  onUnmount?: () => void;
}
