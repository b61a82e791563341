import type { ShownPoint } from '../custom-points/record';
import { glowRadius, heightOf } from './levels';

/** A knowledge point and its place, in scene units; y points up. */
export interface CloudNode {
  readonly point: ShownPoint;
  /** its number in the point list */
  readonly index: number;
  readonly importance: number;
  readonly glowRadius: number;
  x: number;
  readonly y: number;
  z: number;
  /** where it stands while no point is selected */
  home: { x: number; z: number };
  readonly neighbours: CloudNode[];
  /** false while the board filter hides its board */
  shown: boolean;
}

export interface CloudLink {
  readonly a: CloudNode;
  readonly b: CloudNode;
}

/** The points of the shown knowledge base and their links, each pair of linked points once. */
export interface Network {
  readonly nodes: readonly CloudNode[];
  readonly links: readonly CloudLink[];
  find(id: string | null): CloudNode | undefined;
  /** adds a point without its links */
  add(point: ShownPoint): CloudNode;
  /** adds the links that this point names; links to unknown points are left out */
  connect(node: CloudNode): CloudLink[];
}

function nodeOf(point: ShownPoint, index: number): CloudNode {
  const importance = point.importance || 1;
  return {
    ...{ point, index, importance, glowRadius: glowRadius(importance) },
    ...{ x: 0, y: heightOf(importance), z: 0, home: { x: 0, z: 0 } },
    ...{ neighbours: [], shown: true },
  };
}

export function createNetwork(points: readonly ShownPoint[]): Network {
  const nodes: CloudNode[] = [];
  const links: CloudLink[] = [];
  const byId = new Map<string, CloudNode>();
  const linkedPairs = new Set<string>();

  const network: Network = {
    nodes,
    links,
    find: id => (id === null ? undefined : byId.get(id)),
    add(point) {
      const node = nodeOf(point, nodes.length);
      nodes.push(node);
      byId.set(point.id, node);
      return node;
    },
    connect(node) {
      const made: CloudLink[] = [];
      for (const id of node.point.links ?? []) {
        const other = byId.get(id);
        const pair = node.point.id < id ? `${node.point.id}|${id}` : `${id}|${node.point.id}`;
        if (!other || linkedPairs.has(pair)) continue;
        linkedPairs.add(pair);
        node.neighbours.push(other);
        other.neighbours.push(node);
        made.push({ a: node, b: other });
      }
      links.push(...made);
      return made;
    },
  };
  points.forEach(network.add);
  nodes.forEach(network.connect);
  return network;
}
