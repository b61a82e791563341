/** Faults in a reaction's record, found when it is registered. */
import { hasGraph } from '../bench/graph';
import { auditParams, type ParamAudit, type ParamRules } from '../bench/params';
import type { ReactionSpec } from './contract';

export const RULES: ParamRules = { word: '条件', typesWithoutRange: true };

/** Why a reaction can't be registered at all. */
export function refusal(id: unknown, spec: Partial<ReactionSpec> | null): string {
  if (typeof id !== 'string' || !id) return 'register: id 必须是非空字符串';
  const because = (text: string) => `register(${id}): ${text}`;
  if (typeof spec !== 'object' || !spec) return because('spec 必须是对象');
  if (typeof spec.react !== 'function') return because('缺少 react(p, ctx) 函数');
  if (!Array.isArray(spec.columns)) return because('columns 必须是数组（纯定性反应写 columns: []）');
  const unnamed = spec.columns.findIndex(column => typeof column?.key !== 'string' || !column.key);
  return unnamed < 0 ? '' : because(`columns[${unnamed}] 缺少 key`);
}

export function audit(spec: ReactionSpec): ParamAudit {
  const params = auditParams(spec.params, RULES);
  const { columns, graph } = spec;
  const keys = columns.map(column => column.key);
  const hasNo = (key: string) => Boolean(key) && !keys.includes(key);
  const faults: [boolean, string][] = [
    ...keys.map((key, i): [boolean, string] => [keys.indexOf(key) < i, `columns 里 key 重复：${key}`]),
    [
      columns.length > 0 && !graph,
      `给了 ${columns.length} 个定量列却没有 graph —— 契约要求"有定量列就必须能作图"（纯定性请写 columns: [] + graph: null）`,
    ],
    [Boolean(graph) && !hasGraph(graph), 'graph 必须同时给 x 与 y（列的 key）'],
    [hasNo(graph?.x ?? ''), `graph.x（${graph?.x}）不在 columns 里`],
    [hasNo(graph?.y ?? ''), `graph.y（${graph?.y}）不在 columns 里`],
    [!spec.conclude, '缺少 conclude(rows, p, ctx) 函数'],
    [!spec.draw, '缺少 draw(g, p, state) 函数（中栏实验台会画不出东西）'],
  ];
  return {
    ...params,
    warnings: [...params.warnings, ...faults.filter(([found]) => found).map(([, text]) => text)],
  };
}
