import type { DataRow, GraphPoint } from '../contract';
import { EPS, ySpreadOf } from '../fits';
import { type GraphData, graphData } from '../graph';
import type { ReactionSpec } from './contract';

const spreads = (values: readonly number[]) => values.some(value => Math.abs(value - values[0]) > EPS);

/** Why points that are there determine no line. */
function whyNoLine(points: readonly GraphPoint[]): string {
  const wide = spreads(points.map(point => point.x));
  const high = spreads(points.map(point => point.y));
  if (wide && high) return '';
  if (high) return 'x 没有分布（点都在同一条竖直线上），不做拟合';
  return wide
    ? 'y 几乎不变（数据无分布），r² 不可用，不做拟合'
    : 'x 与 y 都没有分布（所有点几乎重合），不做拟合';
}

/** A quantity that didn't change tells nothing, so it gets no line. */
export function reactionGraph(spec: ReactionSpec | undefined, rows: readonly DataRow[]): GraphData {
  const data = graphData(spec?.graph, spec?.columns ?? [], rows);
  const wanted = spec?.graph?.fit !== 'none' && spec?.graph?.fit !== false;
  const fit = ySpreadOf(data.points) < EPS ? null : data.fit;
  return { ...data, fit, fitNote: wanted && !fit && data.points.length > 1 ? whyNoLine(data.points) : '' };
}
