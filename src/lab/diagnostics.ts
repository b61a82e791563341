/** What authors of experiments ask either bench when something is wrong. */
import type { AnyBench } from './bench';
import type { Mounting } from './mounting';
import type { Params } from './params';

export interface BenchState {
  /** an experiment is open, or the bench is shown */
  open: boolean;
  id: string | null;
  running: boolean;
  t: number;
  rows: number;
  canvas: { w: number; h: number };
  warnings: string[];
}

export interface BenchReport {
  registered: number;
  groups: string[];
  session: {
    id: string;
    params: Params;
    rows: number;
    t: number;
    phase: number;
    lastError: string;
    steps: Record<string, number>;
    warnings: string[];
  } | null;
  mounted: boolean;
}

export function stateOf({ session }: AnyBench, shown: Mounting): BenchState {
  const open = session();
  return {
    open: shown.view !== null || open !== null,
    id: open?.id ?? null,
    running: Boolean(open?.st.running),
    t: open?.st.t ?? 0,
    rows: open?.rows.length ?? 0,
    canvas: { w: 0, h: 0, ...shown.view?.size },
    warnings: [...(open?.warnings.values() ?? [])],
  };
}

export function reportOf({ registry, session }: AnyBench, shown: Mounting): BenchReport {
  const open = session();
  return {
    registered: registry.inOrder().length,
    groups: registry.groups(),
    session: open && {
      id: open.id,
      params: { ...open.params },
      rows: open.rows.length,
      t: open.st.t,
      phase: open.st.phase,
      lastError: open.lastError,
      steps: { ...open.steps },
      warnings: [...open.warnings.values()],
    },
    mounted: shown.view !== null,
  };
}
