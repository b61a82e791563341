/** What both benches do alike, before anything is shown: they list experiments, open one, set it and run its clock. */
import type { PlugIn } from './contract';
import { createFaults, type FaultKind } from './faults';
import type { Params } from './params';
import { createContext } from './random';
import type { RecordRules } from './registration';
import { createRegistry } from './registry';
import { type AnyPlugIn, advance, writeParam } from './session';
import { createSessions } from './sessions';
import type { BenchTexts } from './view/bench';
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

export function createBench<Spec extends AnyPlugIn<Row>, Row>(laboratory: Laboratory<Spec>) {
  const { name, groups, rules } = laboratory;
  const warn = (text: string) => console.warn(`[${name}] ${text}`);
  const registry = createRegistry<Spec>(groups);
  const sessions = createSessions<Spec, Row>(registry);
  const session = sessions.current;
  const faults = createFaults((...fault) => warn(laboratory.thrown(...fault)));

  /** counts a fault and makes it the session's last error */
  function noteFault(kind: FaultKind, fault: unknown): string {
    const message = faults.note(session()!.id, kind, fault);
    session()!.lastError = `${kind === 'pointer' ? laboratory.pointer : kind}: ${message}`;
    return message;
  }

  return {
    laboratory,
    /** begins its classes and ids: `pl` or `cl` */
    prefix: laboratory.style.prefix,
    texts: laboratory.texts,
    warn,
    registry,
    sessions,
    /** the open one */
    session,
    faults,
    noteFault,
    /** what every measurement gets */
    context: createContext(),
    /** moves the clock on by so many seconds */
    advance: (dt: number): void => advance(session()!, dt, fault => noteFault('step', fault)),
    writeParam: (key: string, value: unknown): boolean => writeParam(session(), key, value, rules.params),
  };
}

export type Bench<Spec extends AnyPlugIn<Row>, Row> = ReturnType<typeof createBench<Spec, Row>>;

// biome-ignore lint/suspicious/noExplicitAny: what shows a bench never asks for the kind of its rows
export type AnyBench = Bench<PlugIn<Params, any, any>, any>;
