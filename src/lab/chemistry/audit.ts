/** Faults in a reaction's record beyond those of its conditions, found when it is registered. */
import { hasGraph } from '../graph';
import type { ReactionSpec } from './contract';

export function recordFaults({ columns, graph, conclude, draw }: ReactionSpec): string[] {
  const keys = columns.map(column => column.key);
  const hasNo = (key: string | undefined) => Boolean(key) && !keys.includes(key!);
  const faults: [boolean, string][] = [
    ...keys.map((key, i): [boolean, string] => [keys.indexOf(key) < i, `columns 里 key 重复：${key}`]),
    [
      columns.length > 0 && !graph,
      `给了 ${columns.length} 个定量列却没有 graph —— 契约要求"有定量列就必须能作图"（纯定性请写 columns: [] + graph: null）`,
    ],
    [Boolean(graph) && !hasGraph(graph), 'graph 必须同时给 x 与 y（列的 key）'],
    [hasNo(graph?.x), `graph.x（${graph?.x}）不在 columns 里`],
    [hasNo(graph?.y), `graph.y（${graph?.y}）不在 columns 里`],
    [!conclude, '缺少 conclude(rows, p, ctx) 函数'],
    [!draw, '缺少 draw(g, p, state) 函数（中栏实验台会画不出东西）'],
  ];
  return faults.filter(([found]) => found).map(([, text]) => text);
}
