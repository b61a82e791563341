/** What the drawing canvas offers to the page. No operation throws. */
import type { ParsedRow } from './rows/row';
import type { ParameterSnapshot, RowSnapshot } from './rows/rows';
import type { SceneDescriptor, UncheckedScene } from './scene';
import type { Entry, Hooks, View } from './state';
import type { UpdateResult } from './update';
import type { Box } from './words/room';

interface EngineState {
  playing: boolean;
  /** phase of the animation, 0 … 1 */
  u: number;
  /** objects of the scene; the student's rows aren't counted */
  objects: number;
  /** TeX labels */
  labels: number;
  /** the student's rows, and their parameters */
  exprs?: number;
  params?: number;
}

/** Read live by automated checks, and by the player, which counts what can be drawn. */
export interface CanvasChecks {
  readonly u: number;
  readonly playing: boolean;
  readonly objects: readonly Entry[];
  redraw(): void;
  readonly defs: readonly Entry[];
  readonly ue: readonly unknown[];
  readonly ueParams: readonly ParameterSnapshot[];
  readonly view: View;
}

/** What even a canvas offers that can't draw. */
export interface BasicCanvas {
  /** loads a scene, stopped at its start */
  update(scene: SceneDescriptor | UncheckedScene): UpdateResult;
  clear(): void;
  play(): void;
  pause(): void;
  /** by so many 48ths of a run; 1 by default */
  step(count?: number): void;
  reset(): void;
  setPlaying(playing: boolean): void;
  getState(): EngineState;
  fit(): void;
  redraw(): void;
  /** lays the TeX labels into another element over the canvas */
  setLabels(labels: HTMLElement): void;
  /** a new scene places the view */
  autoFitOnUpdate: boolean;
  onPick: Hooks['onPick'];
  readonly __xw: CanvasChecks | null;
}

export interface DrawingCanvas extends BasicCanvas, Hooks {
  readonly __xw: CanvasChecks;
  /** about a point of the canvas, CSS pixels */
  zoomAt(factor: number, x: number, y: number): void;
  panByPx(dx: number, dy: number): void;
  setView(view: Partial<View>): View;
  getView(): View;
  resetView(): void;
  /** what the page lays over the canvas, px from its upper left corner: scenes and words keep clear of it */
  setCovered(boxes: readonly Box[]): void;
  /** whether the student may move the view */
  setViewPan(allowed: boolean): void;
  isDragging(): boolean;
  setPolarGrid(on: boolean): boolean;
  polarGrid(): boolean;
  showGrid: boolean;

  /** the student's rows; `ueParse` reads one and keeps nothing */
  ueSet(rows: readonly (string | { id?: string; src?: string; color?: string })[]): RowSnapshot[];
  ueList(): RowSnapshot[];
  ueParse(text: string): ParsedRow;
  ueParams(): ParameterSnapshot[];
  ueSetParam(name: string, value: number | string): boolean;
  /** a bound that isn't a number stays as it is */
  ueSetParamRange(
    name: string,
    min?: number | string,
    max?: number | string,
    step?: number | string,
  ): boolean;
  ueSetTheta(a: number, b: number): { a: number; b: number };
  ueTheta(): { a: number; b: number };
  ueCount(): number;
  ueClear(): RowSnapshot[];
  ueFit(): void;
  ueNextColor(used: readonly string[]): string;
  /** NaN for a text without a value */
  calcConst(text: string): number;
}

/** One canvas element has one engine; without a drawing context it has an idle one, with the basic part alone. */
export type CanvasFactory = (
  canvas: HTMLCanvasElement | null,
  labels?: HTMLElement | null,
) => BasicCanvas & Partial<Omit<DrawingCanvas, keyof BasicCanvas>>;
