/** The part of a bench's service that handles the open session, whatever is measured in it. */
import type { createMounting } from './mounting';
import type { ParamRules } from './params';
import type { Entry } from './registry';
import {
  type AnyPlugIn,
  advance,
  newSession,
  type Session,
  STEP,
  setRows,
  stepsFor,
  writeParam,
} from './session';

interface Handled<Spec, Row> {
  session(): Session<Spec, Row> | null;
  shown(): ReturnType<typeof createMounting>;
  rules: ParamRules;
  stepFault(fault: unknown): void;
}

export function createControls<Spec extends AnyPlugIn<Row>, Row>(bench: Handled<Spec, Row>) {
  const { session, shown, rules, stepFault } = bench;

  function empty(): void {
    setRows(session()!, []);
    session()!.seq = 0;
  }

  return {
    /** for the buttons of the view */
    pressReset(entry: Entry<Spec>): void {
      const open = session()!;
      open.params = newSession<Spec, Row>(entry).params;
      Object.assign(open.st, { t: 0, phase: 0, hover: null });
      open.lastError = '';
      shown().view?.pause();
      shown().view?.sync();
    },
    pressClear(): void {
      empty();
      shown().view?.sync();
    },
    /** for everyone */
    published: {
      params() {
        const open = session();
        return open && { ...open.params };
      },
      setParam(key: string, value: unknown): boolean {
        const written = writeParam(session(), key, value, rules);
        if (written) shown().view?.light();
        return written;
      },
      clear(): boolean {
        if (!session()) return false;
        empty();
        shown().view?.syncRows();
        return true;
      },
      run(seconds: number): { steps: number; t: number } {
        const steps = stepsFor(seconds);
        for (let i = 0; i < steps && session(); i++) advance(session()!, STEP, stepFault);
        shown().view?.syncRows();
        return { steps, t: session()?.st.t ?? 0 };
      },
      play: (): boolean => shown().play(),
      pause: (): boolean => shown().pause(),
      running: (): boolean => Boolean(session()?.st.running),
      resize: () => shown().resize(),
    },
  };
}
