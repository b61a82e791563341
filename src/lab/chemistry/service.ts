/** What the chemistry bench publishes as `YC_CLAB`. */
import type { Cell, ColumnSpec, FitResult, GraphPoint, GraphSpec } from '../contract';
import type { BenchReport, BenchState } from '../diagnostics';
import type { FaultCounts } from '../faults';
import type { Params } from '../params';
import type { ListedExperiment } from '../registry';
import type { BenchService } from '../service';
import type { BalanceResult, BalanceSummary } from './balance/result';
import type { ObservationRow, ReactionSpec } from './contract';
import type { OVER, SHOWN } from './hidden';

interface ChemistryGraph {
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
  [OVER]?: string;
  [SHOWN]?: string;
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

interface Suspect {
  /** the function that was read */
  cb: string;
  name: string;
  line: number;
}

interface EmptyCatch {
  cb: string;
  line: number;
}

/** What registration found in a reaction's record. */
export interface ReactionAudit {
  id: string;
  name: string;
  group: string;
  warnings: string[];
  steps: Record<string, number>;
  params: number;
  columns: number;
  qualitative: boolean;
  graph: Required<Pick<GraphSpec, 'x' | 'y' | 'fit'>> | null;
  suspects: Suspect[];
  emptyCatch: EmptyCatch[];
  has: Record<'react' | 'conclude' | 'draw' | 'step' | 'onPointer', boolean>;
}

export interface ChemistryDiagnostics {
  state(): BenchState & {
    name: string;
    group: string;
    columns: number;
    qualitative: boolean;
    params: Params | null;
    lastError: string;
    drawErrors: number;
    drawErrorsTotal: number;
    reactErrors: number;
    reactErrorsTotal: number;
    errorCounts: ByKind<number>;
  };
  drawErrorCount(id?: string): number;
  reactErrorCount(id?: string): number;
  errorCounts(id?: string): ByKind<FaultCounts>;
  debug(): BenchReport;
  audit(): ReactionAudit[];
  /** functions that may fail in silence; with a mode, only the reactions that have such findings */
  shadowAudit(
    mode?: 'var-called' | 'empty-catch',
  ): { id: string; suspects?: Suspect[]; emptyCatch?: EmptyCatch[] }[];
}

// biome-ignore lint/suspicious/noExplicitAny: each reaction names its own conditions
export interface ChemistryBench extends BenchService<ReactionSpec<any>>, ChemistryDiagnostics {
  /** whether the page shows chemistry */
  isChemSubject(): boolean;
  current():
    | (ListedExperiment & {
        params: Params;
        rows: ObservationRow[];
        conclusion: ChemistryConclusion | null;
        warnings: string[];
      })
    | null;
  columns(): Required<Pick<ColumnSpec, 'key' | 'label' | 'unit'>>[];
  /** independent observations at the present conditions; never throws */
  react(times?: number): Observations;
  table(): ObservationRow[];
  graph(): ChemistryGraph | null;
  conclude(): ChemistryConclusion | null;
  balance(equation: unknown): BalanceResult;
}
