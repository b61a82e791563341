/** What both benches publish alike. */
import type { MountOptions } from './contract';
import type { Params } from './params';
import type { ListedExperiment } from './registry';

export interface BenchService<Spec> {
  readonly version: string;
  /** false, with a warning, when the record lacks what the bench needs */
  register(id: string, spec: Spec): boolean;
  spec(id: string): Spec | null;
  groups(): string[];
  mount(container: Element, options?: MountOptions): boolean;
  unmount(): boolean;
  isMounted(): boolean;
  list(): ListedExperiment[];
  /** afresh, also when it is open */
  open(id: string): boolean;
  close(): boolean;
  params(): Params | null;
  setParam(key: string, value: unknown): boolean;
  clear(): boolean;
  /** advances the clock by fixed steps */
  run(seconds: number): { steps: number; t: number };
  play(): boolean;
  pause(): boolean;
  running(): boolean;
  resize(): { w: number; h: number } | null;
}

/** What authors ask for when something is wrong. */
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
