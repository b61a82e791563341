import { createControls } from '../bench/controls';
import { createFaults } from '../bench/faults';
import { hasGraph } from '../bench/graph';
import { createMounting } from '../bench/mounting';
import { createContext } from '../bench/random';
import { createRegistry, groupOf, nameOf } from '../bench/registry';
import { advance, newSession, type Session, timesFor, writeParam } from '../bench/session';
import type { ViewedBench } from '../bench/view/bench';
import { audit, RULES, refusal } from './audit';
import { balance } from './balance/balance';
import { CARDS_STYLE, createConclusion, createObservations, createWarnings } from './cards';
import type { ObservationRow, ReactionSpec } from './contract';
import { reactionGraph } from './graph';
import { conclusion, copyOf, observation } from './observation';
import { chemistryPen } from './pen';
import { type ChemistryBench, type ChemistryConclusion, FAULT_KINDS, type Observations } from './service';
import { isChemSubject } from './subject';

const GROUP_ORDER = [
  '离子反应与溶液平衡',
  '金属与非金属单质',
  '有机反应',
  '电化学',
  '反应速率与化学平衡',
  '物质检验·分离·定量',
];
const STYLE = { prefix: 'cl', left: 236, right: 420, tableHeight: 340 };

const TEXTS: ViewedBench['texts'] = {
  title: '🧪 化学实验台',
  name: '化学实验台',
  listEmpty: '还没有登记反应（反应由各分组文件登记）',
  infoEmpty: '左栏点一个反应，这里显示目的 / 原理 / 器材 / 步骤。',
  pick: '从左侧选择一个反应开始',
  principle: '反应原理',
  params: '反应条件',
  noParams: '该反应没有可调条件',
  stageHint: '从左侧选一个反应：调条件 → 看现象 → 写方程式 → 得结论',
  noDrawing: ' · 该反应没有提供画面（draw）',
  rows: ' 次观察',
  hintFirst: '点「🔬 观察一次」记录第一次观察',
  hintMore: '点「🔬 观察一次」继续记录；改条件后现象与量化量按化学规律变化',
  runTip: '开始 / 暂停动画',
};

const warn = (text: string) => console.warn(`[YC_CLAB] ${text}`);

export function createChemistryBench(): ChemistryBench {
  const registry = createRegistry<ReactionSpec>(GROUP_ORDER);
  const context = createContext();
  const faults = createFaults((id, kind, message) =>
    warn(`[${id || '?'}] ${kind}() 抛异常（核心已吞掉，不冒给调用方）：${message}`),
  );
  let session: Session<ReactionSpec, ObservationRow> | null = null;
  /** faults of the open reaction's records, one text a key */
  let warnings = new Map<string, string>();

  const note = (key: string, text: string) => {
    if (session && !warnings.has(key)) warnings.set(key, text);
  };
  const noteFault = (kind: (typeof FAULT_KINDS)[number], fault: unknown): string => {
    const message = faults.note(session!.id, kind, fault);
    session!.lastError = `${kind}: ${message}`;
    return message;
  };

  /** the list leads back to what was observed before */
  const left = new Map<string, Session<ReactionSpec, ObservationRow>>();

  function start(id: string): boolean {
    const entry = registry.get(id);
    if (!entry) return false;
    shown.view?.pause();
    session = newSession<ReactionSpec, ObservationRow>(entry);
    warnings = new Map(entry.audit.warnings.map((text, i) => [`audit:${i}`, text]));
    shown.view?.sync();
    return true;
  }

  /** null when the reaction failed; that observation takes no number */
  function observe(): ObservationRow | null {
    const { spec, params, st, rows } = session!;
    context.t = st.t;
    context.index = session!.seq;
    try {
      const result = spec.react({ ...params }, context);
      if (typeof result !== 'object' || !result) throw new Error('react() 未返回对象');
      const row = observation(result, spec.columns, session!.seq + 1, note);
      session!.seq++;
      rows.push(row);
      return copyOf(row);
    } catch (fault) {
      noteFault('react', fault);
      return null;
    }
  }

  function conclude(): ChemistryConclusion | null {
    if (!session?.spec.conclude) return null;
    try {
      const given = session.spec.conclude(session.rows.map(copyOf), { ...session.params }, context);
      return typeof given === 'object' && given ? conclusion(given, note) : null;
    } catch (fault) {
      noteFault('conclude', fault);
      return null;
    }
  }

  const graph = () => reactionGraph(session?.spec, session?.rows.map(row => row.measures) ?? []);
  const stepFault = (fault: unknown) => noteFault('step', fault);

  const controls = createControls<ReactionSpec, ObservationRow>({
    session: () => session,
    shown: () => shown,
    rules: RULES,
    stepFault,
  });

  const viewed = (): ViewedBench => ({
    ...{ prefix: 'cl', texts: TEXTS, typesWithoutRange: true },
    widths: { left: 236, right: 420, graph: 340, graphHeight: 168, plotLeft: 46 },
    session: () => session,
    list: registry.list,
    open(id) {
      if (session) left.set(session.id, session);
      const kept = left.get(id);
      if (!kept) return void start(id);
      shown.view?.pause();
      session = kept;
      shown.view?.sync();
    },
    writeParam: (key, value) => writeParam(session, key, value, RULES),
    stepOf: key => session?.steps[key] || 0.01,
    advance: dt => advance(session!, dt, stepFault),
    graph,
    graphMessage() {
      if (!hasGraph(session?.spec.graph)) return null;
      const few = session!.rows.length < 2;
      return few ? '观察满 2 次后自动作图' : '这些数据在这张图上没有有效点（该条件下无测量值）';
    },
    pen: chemistryPen,
    noteFault: (kind, fault) => noteFault(kind as (typeof FAULT_KINDS)[number], fault),
    buttons: [
      {
        ...{ name: 'react', text: '🔬 观察一次', tip: '按当前条件做一次反应，追加一行现象' },
        press() {
          observe();
          shown.view?.sync();
        },
      },
      {
        ...{ name: 'reset', text: '↺ 重置', tip: '条件回默认值、时间归零（保留现象表）' },
        press: () => controls.pressReset(registry.get(session!.id)!),
      },
      {
        ...{ name: 'clear', text: '清空', tip: '清空现象表与图像' },
        press: controls.pressClear,
      },
    ],
    records: createObservations(() => session),
    // the warnings come last: a conclusion may add some
    conclusions: [createConclusion(() => session, conclude), createWarnings(() => [...warnings.values()])],
  });

  const counted = (id?: string | null) =>
    Object.fromEntries(FAULT_KINDS.map(kind => [kind, faults.count(kind, id)])) as ReturnType<
      ChemistryBench['errorCounts']
    >;

  const shown = createMounting({ style: STYLE, ownStyle: CARDS_STYLE, viewed, warn });

  const bench: ChemistryBench = {
    version: '1.0.0',
    register(id, spec) {
      const reason = refusal(id, spec);
      if (reason) {
        warn(reason);
        return false;
      }
      const found = audit(spec);
      if (found.warnings.length) warn(`register(${id}) 体检：${found.warnings.join('；')}`);
      registry.add({ id, spec, audit: found });
      return true;
    },
    spec: id => registry.get(id)?.spec ?? null,
    groups: registry.groups,
    isChemSubject,
    mount(container, options) {
      faults.restart(false);
      return shown.mount(container, options);
    },
    unmount: shown.unmount,
    isMounted: shown.isMounted,
    list: registry.list,
    open: start,
    close() {
      const wasOpen = shown.isMounted() || session !== null;
      bench.unmount();
      session = null;
      warnings = new Map();
      return wasOpen;
    },
    current() {
      if (!session) return null;
      const found = conclude(); // may add warnings
      return {
        ...{ id: session.id, name: nameOf(session.spec, session.id), group: groupOf(session.spec) },
        ...{ params: { ...session.params }, rows: bench.table(), conclusion: found },
        warnings: [...warnings.values()],
      };
    },
    ...controls.published,
    columns: () =>
      (session?.spec.columns ?? []).map(({ key, label, unit }) => ({
        key,
        label: label || key,
        unit: unit ?? '',
      })),
    react(times) {
      if (!session) return [];
      const made = Array.from({ length: timesFor(times) }, observe).filter(
        row => row !== null,
      ) as Observations;
      shown.view?.syncRows();
      return Object.assign(made, made.at(-1));
    },
    table: () => (session?.rows ?? []).map(copyOf),
    graph() {
      if (!hasGraph(session?.spec.graph)) return null;
      const { points, fit, fitNote, ...labels } = graph();
      return {
        ...{ points: points.map(point => ({ ...point })), fit: fit && { ...fit }, ...labels },
        ...{ valid: points.length, degenerate: fitNote !== '', fitNote },
      };
    },
    conclude,
    state() {
      const counts = counted(session?.id);
      return {
        ...{ open: shown.isMounted() || session !== null, id: session?.id ?? null },
        name: session ? nameOf(session.spec, session.id) : '',
        group: session ? groupOf(session.spec) : '',
        ...{ running: bench.running(), t: session?.st.t ?? 0, rows: session?.rows.length ?? 0 },
        canvas: { w: shown.view?.W ?? 0, h: shown.view?.H ?? 0 },
        columns: session?.spec.columns.length ?? 0,
        qualitative: !hasGraph(session?.spec.graph),
        ...{ params: bench.params(), warnings: [...warnings.values()], lastError: session?.lastError ?? '' },
        ...{ drawErrors: counts.draw.since, drawErrorsTotal: faults.count('draw').total },
        ...{ reactErrors: counts.react.since, reactErrorsTotal: faults.count('react').total },
        errorCounts: Object.fromEntries(FAULT_KINDS.map(kind => [kind, counts[kind].since])) as ReturnType<
          ChemistryBench['state']
        >['errorCounts'],
      };
    },
    balance,
    drawErrorCount: id => faults.count('draw', id).since,
    reactErrorCount: id => faults.count('react', id).since,
    errorCounts: counted,
    audit: () =>
      registry.inOrder().map(({ id, spec, audit: found }) => ({
        ...{ id, name: nameOf(spec, id), group: groupOf(spec) },
        ...{ warnings: [...found.warnings], steps: { ...found.steps } },
        ...{
          params: spec.params?.length ?? 0,
          columns: spec.columns.length,
          qualitative: !hasGraph(spec.graph),
        },
      })),
  };
  return bench;
}
