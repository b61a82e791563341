/** What both benches publish alike. */
import type { Bench } from './bench';
import type { MountOptions } from './contract';
import type { Mounting } from './mounting';
import type { Params } from './params';
import { register } from './registration';
import type { ListedExperiment } from './registry';
import { type AnyPlugIn, clearRows, STEP, stepsFor } from './session';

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

export function serviceOf<Spec extends AnyPlugIn<Row>, Row>(
  bench: Bench<Spec, Row>,
  shown: Mounting,
): BenchService<Spec> {
  const { laboratory, warn, registry, sessions, session, advance, writeParam } = bench;
  return {
    version: '1.0.0',
    register(id, spec) {
      const isTaken = register(registry, id, spec, laboratory.rules, warn);
      if (isTaken) shown.view?.sync();
      return isTaken;
    },
    spec: id => registry.get(id)?.spec ?? null,
    groups: registry.groups,
    mount: shown.mount,
    unmount: shown.unmount,
    isMounted: () => shown.view !== null,
    list: registry.list,
    open(id) {
      const isOpen = sessions.open(id);
      if (isOpen) shown.view?.sync();
      return isOpen;
    },
    close() {
      const wasOpen = shown.view !== null || session() !== null;
      shown.unmount();
      sessions.close();
      return wasOpen;
    },
    params: () => session() && { ...session()!.params },
    setParam(key, value) {
      const isWritten = writeParam(key, value);
      if (isWritten) shown.view?.light();
      return isWritten;
    },
    clear() {
      if (!session()) return false;
      clearRows(session()!);
      shown.view?.syncRows();
      return true;
    },
    run(seconds) {
      const steps = stepsFor(seconds);
      for (let i = 0; i < steps && session(); i++) advance(STEP);
      shown.view?.syncRows();
      return { steps, t: session()?.st.t ?? 0 };
    },
    play: () => shown.view?.play() ?? false,
    pause: () => shown.view?.pause() ?? false,
    running: () => Boolean(session()?.st.running),
    resize() {
      shown.view?.resize();
      return shown.view && { ...shown.view.size };
    },
  };
}
