/** Where the bench would be, if its own script is missing: experiments are left there; nobody can mount it. */
import type { ExperimentSpec } from '../contract';
import type { Params } from '../params';
import type { Experiment } from './lesson';

interface VacantBench {
  register?(id: string, spec: ExperimentSpec<Params>): void;
  __pendingModules?: Experiment[];
  _specs?: Record<string, ExperimentSpec<Params>>;
}

/** Nothing when there is a bench that takes experiments. */
export function vacantBench(): VacantBench | null {
  const page = window as { YC_PSLAB?: VacantBench };
  page.YC_PSLAB ??= {};
  return page.YC_PSLAB.register ? null : page.YC_PSLAB;
}
