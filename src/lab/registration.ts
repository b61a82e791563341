/** Takes a plug-in into a bench's list, or says what is wrong with its record. */
import type { PlugIn } from './contract';
import { auditParams, type ParamRules } from './params';
import type { Registry } from './registry';
import { type Finding, type ScanRules, scan } from './scan';
import type { AnyPlugIn } from './session';

export interface RecordRules<Spec> {
  /** the function that measures */
  measure: 'measure' | 'react';
  needsColumns: boolean;
  /** said when the columns are no list, or an empty one where they are needed */
  columnsFault: string;
  params: ParamRules;
  scan: ScanRules;
  /** further faults of a record */
  faults(spec: Spec): string[];
  /** begins the warning of a record's faults */
  faultsFound: string;
  /** the warning of variables that are called */
  callsFound(calls: (Finding & { kind: 'var-called' })[]): string;
}

/** Why a plug-in can't be registered; empty when it can. */
function refusal<Spec>(id: unknown, spec: unknown, rules: RecordRules<Spec>): string {
  if (typeof id !== 'string' || !id) return 'register: id 必须是非空字符串';
  const because = (text: string) => `register(${id}): ${text}`;
  if (typeof spec !== 'object' || !spec) return because('spec 必须是对象');
  const { columns, [rules.measure]: measure } = spec as Partial<PlugIn<never, never>> &
    Record<string, unknown>;
  if (typeof measure !== 'function') return because(`缺少 ${rules.measure}(p, ctx) 函数`);
  if (!Array.isArray(columns) || (rules.needsColumns && !columns.length)) return because(rules.columnsFault);
  const unnamed = columns.findIndex(column => typeof column?.key !== 'string' || !column.key);
  return unnamed < 0 ? '' : because(`columns[${unnamed}] 缺少 key`);
}

export function register<Spec extends AnyPlugIn<never>>(
  registry: Registry<Spec>,
  id: string,
  spec: Spec,
  rules: RecordRules<Spec>,
  warn: (text: string) => void,
): boolean {
  const reason = refusal(id, spec, rules);
  if (reason) {
    warn(reason);
    return false;
  }
  try {
    spec.id ||= id;
    spec.name ||= id;
  } catch {
    // a frozen record: whoever reads its name falls back to the id
  }
  const audit = auditParams(spec.params, rules.params);
  audit.warnings.push(...rules.faults(spec));
  if (audit.warnings.length) warn(`register(${id}) ${rules.faultsFound}：${audit.warnings.join('；')}`);
  const findings = scan(spec, rules.scan);
  const calls = findings.filter(finding => finding.kind === 'var-called');
  if (calls.length) warn(`register(${id}) ${rules.callsFound(calls)}`);
  registry.add({ id, spec, audit, findings });
  return true;
}
