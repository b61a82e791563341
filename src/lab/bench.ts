/** What both benches do alike: they list experiments, open one, set it, let its clock run, and show it. */
import { createFaults, type FaultKind } from './faults';
import { createMounting } from './mounting';
import { createContext } from './random';
import { type RecordRules, register } from './registration';
import { createRegistry } from './registry';
import type { BenchReport, BenchService } from './service';
import { type AnyPlugIn, advance, clearRows, reset, STEP, stepsFor, writeParam } from './session';
import { createSessions } from './sessions';
import type { BenchTexts, OwnParts, ViewedBench } from './view/bench';
import type { BenchStyle } from './view/style';

/** In what the benches differ. */
export interface Laboratory<Spec> {
  /** as the page knows it; begins every warning */
  name: 'YC_PSLAB' | 'YC_CLAB';
  style: BenchStyle;
  texts: BenchTexts;
  /** in the order of the list */
  groups: readonly string[];
  rules: RecordRules<Spec>;
  /** the warning of a fault that a plug-in threw */
  thrown(id: string, kind: FaultKind, message: string): string;
  /** a mount forgets what was warned of */
  warnsAgain: boolean;
  /** what the last error calls a failing `onPointer` */
  pointer: string;
}

export function createBench<Spec extends AnyPlugIn<Row>, Row>(
  laboratory: Laboratory<Spec>,
  ownParts: () => OwnParts,
) {
  const { name, style, texts, groups, rules } = laboratory;
  const warn = (text: string) => console.warn(`[${name}] ${text}`);
  const registry = createRegistry<Spec>(groups);
  const sessions = createSessions<Spec, Row>(registry);
  const session = sessions.current;
  const faults = createFaults((...fault) => warn(laboratory.thrown(...fault)));

  function noteFault(kind: FaultKind, fault: unknown): string {
    const message = faults.note(session()!.id, kind, fault);
    session()!.lastError = `${kind === 'pointer' ? laboratory.pointer : kind}: ${message}`;
    return message;
  }

  const step = (dt: number) => advance(session()!, dt, fault => noteFault('step', fault));
  const write = (key: string, value: unknown) => writeParam(session(), key, value, rules.params);

  const viewed = (): ViewedBench => ({
    ...ownParts(),
    prefix: style.prefix,
    measuring: rules.measure,
    texts,
    typesWithoutRange: rules.params.typesWithoutRange,
    session,
    list: registry.list,
    lookAt: sessions.lookAt,
    writeParam: write,
    advance: step,
    reset: () => reset(session()!),
    clear: () => clearRows(session()!),
    noteFault,
  });
  const shown = createMounting({ style, viewed, warn });

  const published: BenchService<Spec> = {
    version: '1.0.0',
    register(id, spec) {
      const isTaken = register(registry, id, spec, rules, warn);
      if (isTaken) shown.view?.sync();
      return isTaken;
    },
    spec: id => registry.get(id)?.spec ?? null,
    groups: registry.groups,
    list: registry.list,
    mount(container, options) {
      faults.restart(laboratory.warnsAgain);
      return shown.mount(container, options);
    },
    unmount: shown.unmount,
    isMounted: () => shown.view !== null,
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
      const isWritten = write(key, value);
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
      for (let i = 0; i < steps && session(); i++) step(STEP);
      shown.view?.syncRows();
      return { steps, t: session()?.st.t ?? 0 };
    },
    play: () => shown.view?.play() ?? false,
    pause: () => shown.view?.pause() ?? false,
    running: () => Boolean(session()?.st.running),
    resize() {
      shown.view?.resize();
      return shown.view && { w: shown.view.W, h: shown.view.H };
    },
  };

  return { registry, session, faults, noteFault, context: createContext(), shown, published };
}

export type Bench<Spec extends AnyPlugIn<Row>, Row> = ReturnType<typeof createBench<Spec, Row>>;

export function reportOf<Spec extends AnyPlugIn<Row>, Row>(bench: Bench<Spec, Row>): BenchReport {
  const session = bench.session();
  return {
    registered: bench.registry.inOrder().length,
    groups: bench.registry.groups(),
    session: session && {
      id: session.id,
      params: { ...session.params },
      rows: session.rows.length,
      t: session.st.t,
      phase: session.st.phase,
      lastError: session.lastError,
      steps: { ...session.steps },
      warnings: [...session.warnings.values()],
    },
    mounted: bench.shown.view !== null,
  };
}
