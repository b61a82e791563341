import type { Board } from '../../kit/knowledge';
import type { CloudLink, CloudNode } from '../network/network';
import { type Cloth, relax } from './relaxation';
import { separate } from './separation';

/** How far the farthest point stands from the cloud's axis. */
const CLOUD_RADIUS = 50;

const LEAST_DISTANCE = 1.3;
const PASSES = 160;

const between = (from: number, to: number, random: () => number) => from + (to - from) * random();

/** Every board starts spread about the middle of a sector of its own. */
export function scatter(nodes: readonly CloudNode[], boards: readonly Board[], random: () => number): void {
  const sectors = new Map(boards.map((board, i) => [board.id, i]));
  for (const node of nodes) {
    const radius = between(10, CLOUD_RADIUS, random);
    const sector = ((sectors.get(node.point.board) ?? 0) + 0.5) / boards.length;
    const angle = sector * 2 * Math.PI + between(-0.45, 0.45, random);
    node.x = radius * Math.cos(angle);
    node.z = radius * Math.sin(angle);
  }
}

export const clothOf = (nodes: readonly CloudNode[], links: readonly CloudLink[]): Cloth => ({
  x: Float64Array.from(nodes, node => node.x),
  z: Float64Array.from(nodes, node => node.z),
  vx: new Float64Array(nodes.length),
  vz: new Float64Array(nodes.length),
  from: Int32Array.from(links, link => link.a.index),
  to: Int32Array.from(links, link => link.b.index),
});

/** Stretches or shrinks the cloud, seen from above, to its radius. */
export function fillRadius(nodes: readonly CloudNode[]): void {
  const farthest = nodes.reduce((most, node) => Math.max(most, Math.hypot(node.x, node.z)), 0);
  if (farthest <= 0.5) return;
  for (const node of nodes) {
    node.x *= CLOUD_RADIUS / farthest;
    node.z *= CLOUD_RADIUS / farthest;
  }
}

/** Linked points end up near each other, and no glow hides another; every load gives another cloud. */
export function layOutSmallCloud(
  nodes: readonly CloudNode[],
  links: readonly CloudLink[],
  boards: readonly Board[],
  random = Math.random,
): void {
  scatter(nodes, boards, random);
  const cloth = clothOf(nodes, links);
  relax(cloth);
  for (const node of nodes) {
    node.x = cloth.x[node.index];
    node.z = cloth.z[node.index];
  }
  fillRadius(nodes);
  separate(nodes, LEAST_DISTANCE, PASSES);
}
