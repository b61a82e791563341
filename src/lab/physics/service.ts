/** What the physics bench publishes as `YC_PSLAB`. */
import type { DataRow, ExperimentSpec, FitResult, GraphPoint } from '../contract';
import type { BenchReport, BenchState } from '../diagnostics';
import type { MIXTURE } from '../hidden';
import type { Params } from '../params';
import type { ListedExperiment } from '../registry';
import type { Finding } from '../scan';
import type { BenchService } from '../service';

interface GraphResult {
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
  [MIXTURE]?: string;
}

/** by experiment, since the latest mount */
type FaultsById = Record<string, { draw: number; step: number; pointer: number }>;

export interface PhysicsDiagnostics {
  state(): BenchState & { drawErrors: number; drawErrorsTotal: number };
  /** faults of one experiment's drawing since the latest mount, or of all */
  drawErrorCount(id?: string): number | { total: number; byId: Record<string, number>; allZero: boolean };
  errorCount(): FaultsById;
  debug(): BenchReport & {
    audit: { warnings: string[]; suspects: Finding[] } | null;
    errors: FaultsById;
  };
  /** what registration found, and what has failed since the latest mount */
  audit(): {
    id: string;
    warnings: string[];
    steps: Record<string, number>;
    suspects: Finding[];
    drawErrors: number;
  }[];
  /** experiments whose functions may fail in silence */
  shadowAudit(kind?: Finding['kind']): { id: string; suspects: Finding[] }[];
}

// biome-ignore lint/suspicious/noExplicitAny: each experiment names its own parameters
export interface PhysicsBench extends BenchService<ExperimentSpec<any>>, PhysicsDiagnostics {
  current(): (ListedExperiment & { params: Params; rows: DataRow[]; conclusion: Conclusion | null }) | null;
  /** lets the experiment's own failure reach the caller */
  measure(times?: number): DataRow[];
  graph(): GraphResult;
  conclude(): Conclusion | null;
}
