import { messageOf } from '../../kit/message-of';
import { createBench, type Laboratory } from '../bench';
import type { DataRow, ExperimentSpec } from '../contract';
import { drawContext } from '../drawing';
import { createMounting } from '../mounting';
import { groupOf, nameOf } from '../registry';
import { serviceOf } from '../service';
import { setRows, timesFor } from '../session';
import { CONCLUSION_STYLE, createConclusionCard } from './conclusion';
import { diagnosticsOf } from './diagnostics';
import { createMeasuring } from './measuring';
import { createTable, TABLE_STYLE } from './records';
import type { PhysicsBench } from './service';
import { TEXTS } from './texts';

const LABORATORY: Laboratory<ExperimentSpec> = {
  name: 'YC_PSLAB',
  style: { prefix: 'pl', left: 224, own: TABLE_STYLE + CONCLUSION_STYLE },
  texts: TEXTS,
  groups: ['力学', '电学基础', '磁场与电磁感应', '光学', '热学与分子', '近代物理'],
  rules: {
    measure: 'measure',
    needsColumns: true,
    columnsFault: 'columns 必须是非空数组',
    params: { word: '参数', typesWithoutRange: false },
    scan: { functions: ['draw', 'measure', 'step', 'conclude', 'onPointer'], everyCall: false },
    faults: () => [],
    faultsFound: '参数体检',
    callsFound: calls =>
      `疑似变量遮蔽：${calls
        .map(
          ({ fn, line, name, decl }) => `${fn} 第 ${line} 行把局部变量 ${name} 当函数调用（声明：${decl}）`,
        )
        .join('；')}`,
  },
  thrown: (id, kind, message) => `${kind} failed: ${id} — ${message}（同一错误只报一次，之后只累加计数）`,
  warnsAgain: true,
  pointer: 'onPointer',
};

export function createPhysicsBench(): PhysicsBench {
  const bench = createBench<ExperimentSpec, DataRow>(LABORATORY);
  const { session } = bench;
  const measuring = createMeasuring(bench);
  const shown = createMounting(bench, () => ({
    measure() {
      try {
        measuring.once();
      } catch (fault) {
        session()!.lastError = messageOf(fault);
      }
    },
    graph: measuring.graph,
    graphMessage() {
      if (!session()) return '先选一个实验';
      if (!session()!.spec.graph) return '该实验未定义图线';
      return session()!.rows.length < 2
        ? '数据满 2 行后自动作图'
        : '这些数据在这张图上没有有效点（该条件下无测量值）';
    },
    pen: drawContext,
    records: createTable(session, row => {
      setRows(
        session()!,
        session()!.rows.filter((_, i) => i !== row),
      );
      shown.view?.syncRows();
    }),
    conclusions: [createConclusionCard(session, measuring.conclude)],
  }));

  const { params, setParam, clear, run, play, pause, running, resize, ...shared } = serviceOf(bench, shown);
  // in the order in which a console lists them
  return {
    ...shared,
    current() {
      const open = session();
      if (!open) return null;
      const { id, spec, params, rows } = open;
      return {
        id,
        name: nameOf(spec, id),
        group: groupOf(spec),
        params: { ...params },
        rows: rows.map(row => ({ ...row })),
        conclusion: measuring.conclude(),
      };
    },
    params,
    setParam,
    measure(times) {
      if (!session()) return [];
      try {
        return Array.from({ length: timesFor(times) }, measuring.once);
      } finally {
        shown.view?.syncRows();
      }
    },
    clear,
    graph() {
      const { points, fit, xLabel, yLabel } = measuring.graph();
      return { points: points.map(point => ({ ...point })), fit: fit && { ...fit }, xLabel, yLabel };
    },
    conclude: measuring.conclude,
    run,
    play,
    pause,
    running,
    resize,
    ...diagnosticsOf(bench, shown),
  };
}
