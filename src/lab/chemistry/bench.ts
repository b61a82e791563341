import { createBench, type Laboratory } from '../bench';
import { hasGraph } from '../graph';
import { createMounting } from '../mounting';
import { groupOf, nameOf } from '../registry';
import { serviceOf } from '../service';
import { timesFor } from '../session';
import { recordFaults } from './audit';
import { balance } from './balance/balance';
import { createConclusion } from './cards/conclusion';
import { createObservations } from './cards/observations';
import { CARDS_STYLE } from './cards/style';
import { createWarnings } from './cards/warnings';
import type { ObservationRow, ReactionSpec } from './contract';
import { diagnosticsOf } from './diagnostics';
import { copyOf } from './observation';
import { createObserving } from './observing';
import { chemistryPen } from './pen';
import type { ChemistryBench, Observations } from './service';
import { isChemSubject } from './subject';
import { TEXTS } from './texts';

const LABORATORY: Laboratory<ReactionSpec> = {
  name: 'YC_CLAB',
  style: { prefix: 'cl', left: 236, own: CARDS_STYLE },
  texts: TEXTS,
  groups: [
    '离子反应与溶液平衡',
    '金属与非金属单质',
    '有机反应',
    '电化学',
    '反应速率与化学平衡',
    '物质检验·分离·定量',
  ],
  rules: {
    measure: 'react',
    needsColumns: false,
    columnsFault: 'columns 必须是数组（纯定性反应写 columns: []）',
    params: { word: '条件', typesWithoutRange: true },
    scan: { functions: ['draw', 'react', 'conclude', 'step', 'onPointer'], everyCall: true },
    faults: recordFaults,
    faultsFound: '体检',
    callsFound: calls =>
      `静态体检：局部变量被当函数调用（draw 里会静默缺画面）：${calls
        .map(({ fn, line, name }) => `${fn}() 第 ${line} 行 ${name}()`)
        .join('；')}`,
  },
  thrown: (id, kind, message) => `[${id}] ${kind}() 抛异常（核心已吞掉，不冒给调用方）：${message}`,
  warnsAgain: false,
  pointer: 'pointer',
};

export function createChemistryBench(): ChemistryBench {
  const bench = createBench<ReactionSpec, ObservationRow>(LABORATORY);
  const { session } = bench;
  const observing = createObserving(bench);
  const shown = createMounting(bench, () => ({
    measure: () => void observing.once(),
    graph: observing.graph,
    graphMessage() {
      if (!hasGraph(session()?.spec.graph)) return null;
      const isFew = session()!.rows.length < 2;
      return isFew ? '观察满 2 次后自动作图' : '这些数据在这张图上没有有效点（该条件下无测量值）';
    },
    pen: chemistryPen,
    records: createObservations(session),
    // the warnings come last: a conclusion may add some
    conclusions: [createConclusion(session, observing.conclude), createWarnings(session)],
  }));

  const { version, register, spec, groups, ...shared } = serviceOf(bench, shown);
  const { params, setParam, clear, run, play, pause, running, resize, ...opening } = shared;
  const { state, ...diagnostics } = diagnosticsOf(bench, shown);
  // in the order in which a console lists them
  return {
    version,
    register,
    spec,
    groups,
    isChemSubject,
    ...opening,
    current() {
      const open = session();
      if (!open) return null;
      const { id, spec, params, rows, warnings } = open;
      return {
        id,
        name: nameOf(spec, id),
        group: groupOf(spec),
        params: { ...params },
        rows: rows.map(copyOf),
        conclusion: observing.conclude(), // may add warnings
        warnings: [...warnings.values()],
      };
    },
    params,
    columns: () =>
      (session()?.spec.columns ?? []).map(({ key, label, unit }) => ({
        key,
        label: label || key,
        unit: unit ?? '',
      })),
    setParam,
    react(times) {
      if (!session()) return [];
      const made = Array.from({ length: timesFor(times) }, observing.once).filter(row => row !== null);
      shown.view?.syncRows();
      return Object.assign(made as Observations, made.at(-1));
    },
    clear,
    table: () => (session()?.rows ?? []).map(copyOf),
    graph() {
      if (!hasGraph(session()?.spec.graph)) return null;
      const { points, fit, xLabel, yLabel, title, note, skipped, fitNote } = observing.graph();
      return {
        points: points.map(point => ({ ...point })),
        fit: fit && { ...fit },
        xLabel,
        yLabel,
        title,
        note,
        valid: points.length,
        skipped,
        degenerate: fitNote !== '',
        fitNote,
      };
    },
    conclude: observing.conclude,
    run,
    play,
    pause,
    running,
    resize,
    state,
    balance,
    ...diagnostics,
  };
}
