/** Turns what a reaction returns into the bench's records, and notes where it breaks its contract. */
import type { Cell, ColumnSpec } from '../contract';
import { SETTINGS } from '../hidden';
import type { Session } from '../session';
import { balance } from './balance/balance';
import type { BalanceResult, BalanceSummary } from './balance/result';
import type { ObservationRow, ReactionConclusion, ReactionSpec, ReactResult } from './contract';
import { NEEDED, OVER, SHOWN } from './hidden';
import type { ChemistryConclusion } from './service';

/** Records a fault once per key. */
type Note = (key: string, text: string) => void;

const textOf = (value: unknown): string => (value == null ? '' : String(value));
const textsOf = (value: unknown): string[] =>
  (Array.isArray(value) ? value : [value]).map(textOf).filter(text => text.trim());

function summary(result: BalanceResult): BalanceSummary {
  const { ok, status, bad, reason, parsed, minimal, note, error } = result;
  return { ok, status, bad: [...bad], reason, parsed, minimal, note, error };
}

export const copyOf = (row: ObservationRow): ObservationRow => ({
  ...row,
  phenomena: [...row.phenomena],
  measures: { ...row.measures },
  balanced: { ...row.balanced, bad: [...row.balanced.bad] },
});

function measuresOf(given: unknown, columns: readonly ColumnSpec[], note: Note): Record<string, Cell> {
  const isRecord = typeof given === 'object' && !Array.isArray(given);
  if (given != null && !isRecord) note('mm', 'react() 的 measures 必须是对象（没有量化量就给 {}）');
  const measures: Record<string, Cell> = isRecord ? { ...(given as Record<string, Cell>) } : {};
  const missing = columns.map(column => column.key).filter(key => !(key in measures));
  for (const key of missing) measures[key] = null;
  if (missing.length) {
    const keys = missing.join('、');
    const text = `react() 的 measures 缺少列：${keys}（按 null 处理：不进图、现象表里显示「—」）`;
    note(`miss:${missing.join(',')}`, text);
  }
  return measures;
}

export function observation(
  given: ReactResult,
  { spec, params, seq }: Pick<Session<ReactionSpec, ObservationRow>, 'spec' | 'params' | 'seq'>,
  note: Note,
): ObservationRow {
  const phenomena = textsOf(given.phenomena);
  if (phenomena.length < 2) {
    note(
      'phen',
      `react() 返回的 phenomena 少于 2 条（契约 §4.2 要求 ≥2 条，现在只有 ${phenomena.length} 条）`,
    );
  }
  const balanced = summary(balance(given.equation));
  if (balanced.status === 'unbalanced') {
    note(`bal:${balanced.bad.join(',')}`, `react() 的方程式没通过配平校验：${balanced.reason}`);
  } else if (balanced.status === 'unparsed') {
    note(`balu:${balanced.error}`, `react() 的方程式解析不了（写法可能不规范）：${balanced.reason}`);
  }
  const [type, conditions] = [textOf(given.type), textOf(given.conditions)];
  if (!conditions) note('cond', 'react() 返回的 conditions 为空（契约 §4.2 要求非空）');
  if (!type) note('type', 'react() 返回的 type 为空（契约 §4.2 要求非空）');
  return {
    n: seq + 1,
    phenomena,
    equation: textOf(given.equation),
    ionic: textOf(given.ionic),
    type,
    conditions,
    measures: measuresOf(given.measures, spec.columns, note),
    balanced,
    [OVER]: given[OVER],
    [SHOWN]: given[SHOWN],
    [NEEDED]: given[NEEDED],
    [SETTINGS]: { ...params },
  };
}

export function conclusion(given: ReactionConclusion, note: Note): ChemistryConclusion {
  const errors = textsOf(given.errors ?? given.errorSources ?? []);
  if (errors.length < 2) note('cerr', 'conclude() 的 errors 少于 2 条（契约 §4.4 要求 ≥2 条）');
  const [equation, ionic] = [textOf(given.equation), textOf(given.ionic)];
  const checked = { equation: summary(balance(equation)), ionic: summary(balance(ionic)) };
  if (equation && checked.equation.status === 'unbalanced') {
    note('cbal', `conclude() 的方程式没通过配平校验：${checked.equation.reason}`);
  }
  return {
    text: textOf(given.text),
    equation,
    ionic,
    errors,
    balance: checked,
    [OVER]: given[OVER],
    [SHOWN]: given[SHOWN],
    ...(given.value !== undefined && { value: given.value }),
    ...(given.unit !== undefined && { unit: textOf(given.unit) }),
    ...(given.note !== undefined && { note: textOf(given.note) }),
  };
}
