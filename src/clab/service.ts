/** What the chemistry bench publishes as `YC_CLAB`. */
import type { Cell, ColumnSpec, FitResult, GraphPoint, MountOptions } from '../bench/contract';
import type { FaultCounts } from '../bench/faults';
import type { Params } from '../bench/params';
import type { ListedExperiment } from '../bench/registry';
import type { BalanceResult, BalanceSummary } from './balance/result';
import type { ObservationRow, ReactionSpec } from './contract';

export interface ChemistryGraph {
  points: GraphPoint[];
  fit: FitResult | null;
  xLabel: string;
  yLabel: string;
  title: string;
  note: string;
  /** rows with and without a point */
  valid: number;
  skipped: number;
  /** points are there, but determine no line; `fitNote` says why */
  degenerate: boolean;
  fitNote: string;
}

export interface ChemistryConclusion {
  text: string;
  equation: string;
  over: string;
  ionic: string;
  errors: string[];
  balance: { equation: BalanceSummary; ionic: BalanceSummary };
  value?: Cell;
  unit?: string;
  note?: string;
}

/** The rows of one call, with the last one's fields attached. */
export type Observations = ObservationRow[] & Partial<ObservationRow>;

export const FAULT_KINDS = ['draw', 'react', 'step', 'pointer', 'conclude'] as const;
type ByKind<T> = Record<(typeof FAULT_KINDS)[number], T>;

export interface ChemistryBench {
  readonly version: string;
  // biome-ignore lint/suspicious/noExplicitAny: each reaction names its own conditions
  register(id: string, spec: ReactionSpec<any>): boolean;
  spec(id: string): ReactionSpec | null;
  groups(): string[];
  /** whether the page shows chemistry */
  isChemSubject(): boolean;
  mount(container: Element, options?: MountOptions): boolean;
  unmount(): boolean;
  isMounted(): boolean;
  list(): ListedExperiment[];
  open(id: string): boolean;
  close(): boolean;
  current():
    | (ListedExperiment & {
        params: Params;
        rows: ObservationRow[];
        conclusion: ChemistryConclusion | null;
        warnings: string[];
      })
    | null;
  params(): Params | null;
  columns(): Required<Omit<ColumnSpec, 'decimals'>>[];
  setParam(key: string, value: unknown): boolean;
  /** independent observations at the present conditions; never throws */
  react(times?: number): Observations;
  clear(): boolean;
  table(): ObservationRow[];
  graph(): ChemistryGraph | null;
  conclude(): ChemistryConclusion | null;
  run(seconds: number): { steps: number; t: number };
  play(): boolean;
  pause(): boolean;
  running(): boolean;
  resize(): { w: number; h: number } | null;
  state(): {
    open: boolean;
    id: string | null;
    name: string;
    group: string;
    running: boolean;
    t: number;
    rows: number;
    canvas: { w: number; h: number };
    columns: number;
    qualitative: boolean;
    params: Params | null;
    warnings: string[];
    lastError: string;
    drawErrors: number;
    drawErrorsTotal: number;
    reactErrors: number;
    reactErrorsTotal: number;
    errorCounts: ByKind<number>;
  };
  balance(equation: unknown): BalanceResult;
  drawErrorCount(id?: string): number;
  reactErrorCount(id?: string): number;
  errorCounts(id?: string): ByKind<FaultCounts>;
  audit(): {
    id: string;
    name: string;
    group: string;
    warnings: string[];
    steps: Record<string, number>;
    params: number;
    columns: number;
    qualitative: boolean;
  }[];
}
