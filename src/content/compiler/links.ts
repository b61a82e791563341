/** Related points: written once, on either side, and made mutual here. */
import type { PointSource } from './board-file';
import type { Fault } from './fault';

type Linked = Pick<PointSource, 'id' | 'links'> & { board: string };

/**
 * The links of every point: those it names itself in written order, then those of the points that name it in
 * list order, and those within its own board before all others. Links to absent points are dropped.
 */
export function mutualLinks(points: readonly Linked[]): Map<string, string[]> {
  const boardOf = new Map(points.map(point => [point.id, point.board]));
  const links = new Map(
    points.map(point => [point.id, new Set(point.links.filter(id => boardOf.has(id) && id !== point.id))]),
  );
  const written = points.map(point => [point.id, [...links.get(point.id)!]] as const);
  for (const [from, targets] of written) for (const to of targets) links.get(to)!.add(from);

  const ordered = ({ id, board }: Linked): string[] => {
    const all = [...links.get(id)!];
    const near = (other: string) => boardOf.get(other) === board;
    return [...all.filter(near), ...all.filter(other => !near(other))];
  };
  return new Map(points.map(point => [point.id, ordered(point)]));
}

export function linkFaults(points: readonly PointSource[]): Fault[] {
  const known = new Set(points.map(point => point.id));
  const written = new Map<string, PointSource>();
  const faults: Fault[] = [];
  for (const point of points) {
    const fault = (reason: string) => faults.push({ file: point.file, line: point.linksLine, reason });
    for (const target of point.links) {
      const pair = [point.id, target].sort().join(' ');
      const earlier = written.get(pair);
      if (target === point.id) fault('「关联」里有它自己');
      else if (!known.has(target)) fault(`「关联」里的 ${target} 不存在`);
      else if (earlier === point) fault(`「关联」里的 ${target} 写了两次`);
      else if (earlier) fault(`和 ${target} 的关联已经写在 ${earlier.file}:${earlier.linksLine}`);
      else written.set(pair, point);
    }
  }
  return faults;
}
