/** What the physics bench publishes as `YC_PSLAB`. */
import type { DataRow, ExperimentSpec, FitResult, GraphPoint, MountOptions } from '../bench/contract';
import type { Params } from '../bench/params';
import type { ListedExperiment } from '../bench/registry';

export interface GraphResult {
  points: GraphPoint[];
  fit: FitResult | null;
  xLabel: string;
  yLabel: string;
}

export interface Conclusion {
  value: unknown;
  unit: string;
  text: string;
  errors: string[];
  note?: string;
}

export interface PhysicsBench {
  readonly version: string;
  // biome-ignore lint/suspicious/noExplicitAny: each experiment names its own parameters
  register(id: string, spec: ExperimentSpec<any>): boolean;
  spec(id: string): ExperimentSpec | null;
  groups(): string[];
  mount(container: Element, options?: MountOptions): boolean;
  unmount(): boolean;
  isMounted(): boolean;
  list(): ListedExperiment[];
  open(id: string): boolean;
  close(): boolean;
  current(): (ListedExperiment & { params: Params; rows: DataRow[]; conclusion: Conclusion | null }) | null;
  params(): Params | null;
  setParam(key: string, value: unknown): boolean;
  /** lets the experiment's own failure reach the caller */
  measure(times?: number): DataRow[];
  clear(): boolean;
  graph(): GraphResult;
  conclude(): Conclusion | null;
  /** advances the clock by fixed steps */
  run(seconds: number): { steps: number; t: number };
  play(): boolean;
  pause(): boolean;
  running(): boolean;
  resize(): { w: number; h: number } | null;
  state(): {
    open: boolean;
    id: string | null;
    running: boolean;
    t: number;
    rows: number;
    canvas: { w: number; h: number };
    warnings: string[];
    drawErrors: number;
    drawErrorsTotal: number;
  };
  /** faults of one experiment's drawing since the latest mount, or of all */
  drawErrorCount(id?: string): number | { total: number; byId: Record<string, number>; allZero: boolean };
  /** what registration found, and what has failed since the latest mount */
  audit(): { id: string; warnings: string[]; steps: Record<string, number>; drawErrors: number }[];
}
