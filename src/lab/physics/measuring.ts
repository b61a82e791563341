/** Measures in the open experiment, and asks it what the rows show. */
import { messageOf } from '../../kit/message-of';
import type { Bench } from '../bench';
import type { DataRow, ExperimentConclusion, ExperimentSpec } from '../contract';
import { type GraphData, graphData } from '../graph';
import { MIXTURE } from '../hidden';
import type { Conclusion } from './service';

const listOf = (errors: ExperimentConclusion['errors']): string[] => {
  if (Array.isArray(errors)) return [...errors];
  return errors == null || errors === '' ? [] : [String(errors)];
};

const normalised = (given: ExperimentConclusion): Conclusion => ({
  value: given.value ?? null,
  unit: String(given.unit ?? ''),
  text: String(given.text ?? ''),
  errors: listOf(given.errors ?? given.errorSources),
  ...(given[MIXTURE] && { [MIXTURE]: given[MIXTURE] }),
  ...(given.note !== undefined && { note: String(given.note ?? '') }),
});

export function createMeasuring({ session, context }: Bench<ExperimentSpec, DataRow>) {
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
      return graphData(open?.spec.graph, open?.spec.columns ?? [], open?.rows ?? []);
    },
    /** nothing without rows, or when the experiment fails */
    conclude(): Conclusion | null {
      const open = session();
      if (!open?.rows.length || !open.spec.conclude) return null;
      try {
        const given = open.spec.conclude([...open.rows], { ...open.params }, context);
        return given && typeof given === 'object' ? normalised(given) : null;
      } catch (fault) {
        open.lastError = `conclude: ${messageOf(fault)}`;
        return null;
      }
    },
  };
}
