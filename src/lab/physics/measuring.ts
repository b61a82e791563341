/** Measures in the open experiment, and asks it what the rows show. */

import { messageOf } from '../../kit/message-of';
import type { Bench } from '../bench';
import type { DataRow, ExperimentConclusion, ExperimentSpec } from '../contract';
import { type GraphData, graphData } from '../graph';
import { normalised } from './conclusion';
import type { Conclusion } from './service';

const NO_LINE = '这些点不连成一条图线，原因见实验结论';

export function createMeasuring({ session, context }: Bench<ExperimentSpec, DataRow>) {
  /** What the experiment itself answers; nothing without rows, or when it fails. */
  function concluded(): ExperimentConclusion | null {
    const open = session();
    if (!open?.rows.length || !open.spec.conclude) return null;
    try {
      const given = open.spec.conclude([...open.rows], { ...open.params }, context);
      return typeof given === 'object' ? given : null;
    } catch (fault) {
      open.lastError = `conclude: ${messageOf(fault)}`;
      return null;
    }
  }

  return {
    /** throws what the experiment throws, and where its row lacks a column */
    once(): DataRow {
      const open = session()!;
      const { spec, params } = open;
      context.t = open.st.t;
      context.index = open.seq;
      const row = spec.measure({ ...params }, context);
      if (typeof row !== 'object' || !row) throw new Error('measure() 未返回对象');
      const missing = spec.columns.filter(({ key }) => !(key in row)).map(({ key }) => key);
      if (missing.length) throw new Error(`measure() 返回值缺少列: ${missing.join(', ')}`);
      open.rows.push({ ...row });
      open.seq++;
      return { ...row };
    },
    graph(): GraphData {
      const open = session();
      const data = graphData(open?.spec.graph, open?.spec.columns ?? [], open?.rows ?? []);
      return data.fit && concluded()?.noLine ? { ...data, fit: null, fitNote: NO_LINE } : data;
    },
    conclude(): Conclusion | null {
      const given = concluded();
      return given && normalised(given);
    },
  };
}
