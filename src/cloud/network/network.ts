import type { ShownPoint } from '../custom-points/record';
import { glowRadius, heightOf } from './levels';

/** A point of the cloud: its entry in the knowledge base and its place, scene units, y up; `entry._pos` is the same. */
export interface CloudPoint {
  readonly entry: ShownPoint;
  /** its number in the point list */
  readonly index: number;
  readonly importance: number;
  readonly glowRadius: number;
  x: number;
  readonly y: number;
  z: number;
  /** where it stands while no point is selected */
  home: { x: number; z: number };
  readonly neighbours: CloudPoint[];
  /** false while the board filter hides its board */
  shown: boolean;
}

export interface CloudLink {
  readonly a: CloudPoint;
  readonly b: CloudPoint;
}

/** The points of the shown knowledge base and their links, each pair of linked points once. */
export interface Network {
  readonly points: readonly CloudPoint[];
  readonly links: readonly CloudLink[];
  find(id: string | null): CloudPoint | undefined;
  /** adds a point without its links */
  add(entry: ShownPoint): CloudPoint;
  /** adds the links that this point names; links to unknown points are left out */
  connect(point: CloudPoint): CloudLink[];
}

function pointOf(entry: ShownPoint, index: number): CloudPoint {
  const importance = entry.importance || 1;
  const place = { x: 0, y: heightOf(importance), z: 0 };
  entry._pos = place;
  return {
    entry,
    index,
    importance,
    glowRadius: glowRadius(importance),
    get x() {
      return place.x;
    },
    set x(x) {
      place.x = x;
    },
    y: place.y,
    get z() {
      return place.z;
    },
    set z(z) {
      place.z = z;
    },
    home: { x: 0, z: 0 },
    neighbours: [],
    shown: true,
  };
}

/** Puts the point where it stands while no point is selected. */
export function settle(point: CloudPoint, { x, z }: { x: number; z: number }): void {
  Object.assign(point, { x, z, home: { x, z } });
  Object.assign(point.entry, { _defX: x, _defZ: z });
}

export function createNetwork(entries: readonly ShownPoint[]): Network {
  const points: CloudPoint[] = [];
  const links: CloudLink[] = [];
  const byId = new Map<string, CloudPoint>();
  const linkedPairs = new Set<string>();

  const network: Network = {
    points,
    links,
    find: id => (id === null ? undefined : byId.get(id)),
    add(entry) {
      const point = pointOf(entry, points.length);
      points.push(point);
      byId.set(entry.id, point);
      return point;
    },
    connect(point) {
      const made: CloudLink[] = [];
      const { id: ownId, links: linkedIds = [] } = point.entry;
      for (const id of linkedIds) {
        const other = byId.get(id);
        const pair = ownId < id ? `${ownId}|${id}` : `${id}|${ownId}`;
        if (!other || linkedPairs.has(pair)) continue;
        linkedPairs.add(pair);
        point.neighbours.push(other);
        other.neighbours.push(point);
        made.push({ a: point, b: other });
      }
      links.push(...made);
      return made;
    },
  };
  entries.forEach(network.add);
  points.forEach(network.connect);
  return network;
}
