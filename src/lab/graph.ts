/** The one graph of an experiment: which rows have a point on it, and the line through them. */
import type { ColumnSpec, DataRow, FitResult, GraphPoint, GraphSpec } from './contract';
import { fitLinear, fitOrigin, pointsOf } from './fits';

export interface GraphData {
  points: GraphPoint[];
  fit: FitResult | null;
  xLabel: string;
  yLabel: string;
  title: string;
  note: string;
  /** rows without a value on an axis */
  skipped: number;
  /** why there is no line through points that are there */
  fitNote: string;
}

const NO_GRAPH: GraphData = {
  points: [],
  fit: null,
  xLabel: '',
  yLabel: '',
  title: '',
  note: '',
  skipped: 0,
  fitNote: '',
};

export const hasGraph = (graph: GraphSpec | null | undefined): graph is GraphSpec =>
  Boolean(graph?.x && graph.y);

/** A column's heading with its unit; a key that no column has stands for itself. */
function columnLabel(columns: readonly ColumnSpec[], key: string): string {
  const column = columns.find(one => one.key === key);
  return column ? (column.label || key) + (column.unit ? ` / ${column.unit}` : '') : key;
}

export function graphData(
  graph: GraphSpec | null | undefined,
  columns: readonly ColumnSpec[],
  rows: readonly DataRow[],
): GraphData {
  if (!hasGraph(graph)) return NO_GRAPH;
  const points = pointsOf(rows, graph.x, graph.y);
  const withLine = graph.fit !== 'none' && graph.fit !== false;
  const fit = graph.fit === 'origin' ? fitOrigin(points) : fitLinear(points);
  return {
    points,
    fit: withLine ? fit : null,
    xLabel: graph.xLabel || columnLabel(columns, graph.x),
    yLabel: graph.yLabel || columnLabel(columns, graph.y),
    title: graph.title ?? '',
    note: graph.note ?? '',
    skipped: rows.length - points.length,
    fitNote: '',
  };
}
