/** An open experiment: its parameters, rows and clock. It lives on while no view shows it. */
import type { BenchLiveState, PlugIn } from './contract';
import { acceptedValue, defaultParams, type ParamRules, type Params, paramsOf } from './params';
import type { Entry } from './registry';

export interface Session<Spec, Row> {
  readonly id: string;
  readonly spec: Spec;
  params: Params;
  rows: Row[];
  /** successful measurements since the start or the last clearing */
  seq: number;
  readonly st: BenchLiveState<Row>;
  lastError: string;
  readonly steps: Record<string, number>;
  /** faults of the experiment's record, one text a key */
  readonly warnings: Map<string, string>;
}

/** s */
export const STEP = 1 / 60;
const MOST_STEPS = 1800;
const DEFAULT_CYCLE = 4;
const MOST_MEASUREMENTS = 500;

export type AnyPlugIn<Row> = PlugIn<Params, Row, never>;

export function newSession<Spec extends AnyPlugIn<Row>, Row>({
  id,
  spec,
  audit,
}: Entry<Spec>): Session<Spec, Row> {
  const rows: Row[] = [];
  return {
    id,
    spec,
    params: defaultParams(spec.params),
    rows,
    seq: 0,
    st: { rows, running: false, t: 0, phase: 0, hover: null },
    lastError: '',
    steps: { ...audit.steps },
    warnings: new Map(audit.warnings.map((text, i) => [`audit:${i}`, text])),
  };
}

export function setRows<Row>(session: Session<unknown, Row>, rows: Row[]): void {
  session.rows = rows;
  session.st.rows = rows;
}

export function clearRows<Row>(session: Session<unknown, Row>): void {
  setRows(session, []);
  session.seq = 0;
}

/** The settings and the clock as they were at the start; the rows stay. */
export function reset<Row>(session: Session<AnyPlugIn<Row>, Row>): void {
  session.params = defaultParams(session.spec.params);
  Object.assign(session.st, { t: 0, phase: 0, hover: null, running: false });
  session.lastError = '';
}

/** One clock step of `dt` seconds; `step` may keep a clock of its own. */
export function advance<Row>(
  session: Session<AnyPlugIn<Row>, Row>,
  dt: number,
  onFault: (fault: unknown) => void,
): void {
  const { spec, st } = session;
  const { t, phase } = st;
  try {
    spec.step?.({ ...session.params }, st, dt);
  } catch (fault) {
    onFault(fault);
  }
  if (st.t === t) st.t = t + dt;
  if (st.phase !== phase) return;
  const cycle =
    Number(spec.cycle) > 0 && Number.isFinite(Number(spec.cycle)) ? Number(spec.cycle) : DEFAULT_CYCLE;
  st.phase = (((st.t % cycle) + cycle) % cycle) / cycle;
}

/** How many fixed steps a run of this length takes. */
export function stepsFor(seconds: unknown): number {
  const length = Number(seconds);
  return length > 0 && Number.isFinite(length) ? Math.min(MOST_STEPS, Math.round(length / STEP)) : 0;
}

export function timesFor(count: unknown): number {
  const times = count == null ? 1 : Math.floor(Number(count));
  return times > 0 ? Math.min(MOST_MEASUREMENTS, times) : 1;
}

/** Writes one parameter; false when the value isn't one it can take. */
export function writeParam<Row>(
  session: Session<AnyPlugIn<Row>, Row> | null,
  key: string,
  value: unknown,
  rules: ParamRules,
): boolean {
  const param = paramsOf(session?.spec.params).find(one => one.key === key);
  const accepted = param && acceptedValue(param, value, session!.steps[key], rules);
  if (accepted === undefined) return false;
  session!.params[key] = accepted;
  return true;
}
