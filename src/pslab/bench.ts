import type { DataRow, ExperimentSpec } from '../bench/contract';
import { createControls } from '../bench/controls';
import { drawContext } from '../bench/drawing';
import { createFaults, messageOf } from '../bench/faults';
import { graphData } from '../bench/graph';
import { createMounting } from '../bench/mounting';
import { auditParams, type ParamRules } from '../bench/params';
import { createContext } from '../bench/random';
import { createRegistry, groupOf, nameOf } from '../bench/registry';
import { advance, newSession, type Session, setRows, timesFor, writeParam } from '../bench/session';
import type { ViewedBench } from '../bench/view/bench';
import { createConclusionCard, normalised } from './conclusion';
import { createTable, TABLE_STYLE } from './records';
import type { Conclusion, PhysicsBench } from './service';

const GROUP_ORDER = ['力学', '电学基础', '磁场与电磁感应', '光学', '热学与分子', '近代物理'];
const RULES: ParamRules = { word: '参数', typesWithoutRange: false };
const STYLE = { prefix: 'pl', left: 224, right: 308, tableHeight: 236 };

const TEXTS: ViewedBench['texts'] = {
  title: '🧪 物理实验台',
  name: '物理实验台',
  listEmpty: '还没有登记实验（实验由各分组文件登记）',
  infoEmpty: '左栏点一个实验，这里显示目的 / 原理 / 器材 / 步骤。',
  pick: '从左侧选择一个实验开始',
  principle: '实验原理',
  params: '可调参数',
  noParams: '该实验没有可调参数',
  stageHint: '从左侧选一个实验：调参数 → 看现象 → 记录数据 → 作图 → 得结论',
  noDrawing: ' · 该实验没有提供画面（draw）',
  rows: ' 组数据',
  hintFirst: '点「📏 测量一次」记录第一组数据',
  hintMore: '点「📏 测量一次」继续记录；改参数后数据会落在同一张图上',
  runTip: '开始 / 暂停仿真',
};

const warn = (text: string) => console.warn(`[YC_PSLAB] ${text}`);

/** Why an experiment can't be registered. */
function refusal(id: unknown, spec: Partial<ExperimentSpec> | null): string {
  if (typeof id !== 'string' || !id) return 'register: id 必须是非空字符串';
  const because = (text: string) => `register(${id}): ${text}`;
  if (typeof spec !== 'object' || !spec) return because('spec 必须是对象');
  if (typeof spec.measure !== 'function') return because('缺少 measure(p, ctx) 函数');
  if (!Array.isArray(spec.columns) || !spec.columns.length) return because('columns 必须是非空数组');
  const unnamed = spec.columns.findIndex(column => typeof column?.key !== 'string' || !column.key);
  return unnamed < 0 ? '' : because(`columns[${unnamed}] 缺少 key`);
}

export function createPhysicsBench(): PhysicsBench {
  const registry = createRegistry<ExperimentSpec>(GROUP_ORDER);
  const context = createContext();
  const faults = createFaults((id, kind, message) =>
    warn(`${kind} failed: ${id} — ${message}（同一错误只报一次，之后只累加计数）`),
  );
  let session: Session<ExperimentSpec, DataRow> | null = null;

  /** the list leads back to what was measured before */
  const left = new Map<string, Session<ExperimentSpec, DataRow>>();

  const stepFault = (fault: unknown) => {
    session!.lastError = `step: ${faults.note(session!.id, 'step', fault)}`;
  };

  function measureOnce(): DataRow {
    const { spec, params, st } = session!;
    context.t = st.t;
    context.index = session!.seq;
    const row = spec.measure({ ...params }, context);
    if (typeof row !== 'object' || !row) throw new Error('measure() 未返回对象');
    const missing = spec.columns.filter(({ key }) => !(key in row)).map(({ key }) => key);
    if (missing.length) throw new Error(`measure() 返回值缺少列: ${missing.join(', ')}`);
    session!.rows.push({ ...row });
    session!.seq++;
    return { ...row };
  }

  function conclude(): Conclusion | null {
    if (!session?.rows.length || !session.spec.conclude) return null;
    try {
      const given = session.spec.conclude([...session.rows], { ...session.params }, context);
      return typeof given === 'object' && given ? normalised(given) : null;
    } catch (fault) {
      session.lastError = `conclude: ${messageOf(fault)}`;
      return null;
    }
  }

  const graph = () => graphData(session?.spec.graph, session?.spec.columns ?? [], session?.rows ?? []);

  const controls = createControls<ExperimentSpec, DataRow>({
    session: () => session,
    shown: () => shown,
    rules: RULES,
    stepFault,
  });

  const viewed = (): ViewedBench => ({
    ...{ prefix: 'pl', texts: TEXTS, typesWithoutRange: false },
    widths: { left: 224, right: 308, graph: 260, graphHeight: 162, plotLeft: 44 },
    session: () => session,
    list: registry.list,
    open(id) {
      if (session) left.set(session.id, session);
      const kept = left.get(id);
      if (!kept) return void bench.open(id);
      shown.view?.pause();
      session = kept;
      shown.view?.sync();
    },
    writeParam: (key, value) => writeParam(session, key, value, RULES),
    stepOf: key => session?.steps[key] || 0.01,
    advance: dt => advance(session!, dt, stepFault),
    graph,
    graphMessage() {
      if (!session) return '先选一个实验';
      if (!session.spec.graph) return '该实验未定义图线';
      return session.rows.length < 2
        ? '数据满 2 行后自动作图'
        : '这些数据在这张图上没有有效点（该条件下无测量值）';
    },
    pen: drawContext,
    noteFault(kind, fault) {
      const message = faults.note(session!.id, kind, fault);
      session!.lastError = `${kind === 'pointer' ? 'onPointer' : kind}: ${message}`;
      return message;
    },
    buttons: [
      {
        ...{ name: 'measure', text: '📏 测量一次', tip: '按当前参数做一次测量，追加一行数据' },
        press() {
          try {
            measureOnce();
          } catch (fault) {
            session!.lastError = messageOf(fault);
          }
          shown.view?.sync();
        },
      },
      {
        ...{ name: 'reset', text: '↺ 重置', tip: '参数回默认值、时间归零（保留数据表）' },
        press: () => controls.pressReset(registry.get(session!.id)!),
      },
      {
        ...{ name: 'clear', text: '清空数据', tip: '清空数据表与图像' },
        press: controls.pressClear,
      },
    ],
    records: createTable(
      () => session,
      row => {
        setRows(
          session!,
          session!.rows.filter((_, i) => i !== row),
        );
        shown.view?.sync();
      },
    ),
    conclusions: [createConclusionCard(() => session, conclude)],
  });

  const shown = createMounting({ style: STYLE, ownStyle: TABLE_STYLE, viewed, warn });

  const bench: PhysicsBench = {
    version: '1.0.0',
    register(id, spec) {
      const reason = refusal(id, spec);
      if (reason) {
        warn(reason);
        return false;
      }
      const audit = auditParams(spec.params, RULES);
      if (audit.warnings.length) warn(`register(${id}) 参数体检：${audit.warnings.join('；')}`);
      registry.add({ id, spec, audit });
      shown.view?.sync();
      return true;
    },
    spec: id => registry.get(id)?.spec ?? null,
    groups: registry.groups,
    mount(container, options) {
      faults.restart(true);
      return shown.mount(container, options);
    },
    unmount: shown.unmount,
    isMounted: shown.isMounted,
    list: registry.list,
    open(id) {
      const entry = registry.get(id);
      if (!entry) return false;
      shown.view?.pause();
      session = newSession<ExperimentSpec, DataRow>(entry);
      shown.view?.sync();
      return true;
    },
    close() {
      const wasOpen = shown.isMounted() || session !== null;
      bench.unmount();
      session = null;
      return wasOpen;
    },
    current: () =>
      session && {
        ...{ id: session.id, name: nameOf(session.spec, session.id), group: groupOf(session.spec) },
        params: { ...session.params },
        rows: session.rows.map(row => ({ ...row })),
        conclusion: conclude(),
      },
    ...controls.published,
    measure(times) {
      if (!session) return [];
      try {
        return Array.from({ length: timesFor(times) }, measureOnce);
      } finally {
        shown.view?.syncRows();
      }
    },
    graph() {
      const { points, fit, xLabel, yLabel } = graph();
      return { points: points.map(point => ({ ...point })), fit: fit && { ...fit }, xLabel, yLabel };
    },
    conclude,
    state: () => ({
      open: shown.isMounted() || session !== null,
      id: session?.id ?? null,
      running: bench.running(),
      t: session?.st.t ?? 0,
      rows: session?.rows.length ?? 0,
      canvas: { w: shown.view?.W ?? 0, h: shown.view?.H ?? 0 },
      warnings: session ? [...(registry.get(session.id)?.audit.warnings ?? [])] : [],
      drawErrors: session ? faults.count('draw', session.id).since : 0,
      drawErrorsTotal: faults.count('draw').since,
    }),
    drawErrorCount(id) {
      if (id) return faults.count('draw', id).since;
      const byId = Object.fromEntries(
        registry
          .inOrder()
          .map(entry => [entry.id, faults.count('draw', entry.id).since] as const)
          .filter(([, count]) => count),
      );
      const total = faults.count('draw').since;
      return { total, byId, allZero: total === 0 };
    },
    audit: () =>
      registry.inOrder().map(({ id, audit }) => ({
        ...{ id, warnings: [...audit.warnings], steps: { ...audit.steps } },
        drawErrors: faults.count('draw', id).since,
      })),
  };
  return bench;
}
