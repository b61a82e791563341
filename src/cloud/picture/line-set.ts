import * as THREE from 'three';
import { AttributeTable } from './attribute-table';
import { DRAWN } from './glows';

type Point = readonly [x: number, y: number, z: number];

/** Thin straight lines, each with a colour and an opacity of its own, all in one draw call. */
export class LineSet {
  private readonly geometry = new THREE.BufferGeometry();
  private readonly table = new AttributeTable(this.geometry, { position: 3, color: 4 }, 2);

  constructor(scene: THREE.Scene) {
    const material = new THREE.LineBasicMaterial({
      vertexColors: true,
      transparent: true,
      depthWrite: false,
    });
    const lines = new THREE.LineSegments(this.geometry, material);
    lines.frustumCulled = false; // the ends may move
    lines.renderOrder = DRAWN.lines;
    scene.add(lines);
  }

  reserve(count: number): void {
    this.table.reserve(count);
    this.geometry.setDrawRange(0, 2 * count);
  }

  place(line: number, from: Point, to: Point): void {
    this.table.values.position.set(from, 6 * line);
    this.table.values.position.set(to, 6 * line + 3);
    this.table.changed('position');
  }

  paint(line: number, color: number, alpha: number): void {
    const values = this.table.values.color;
    for (const start of [8 * line, 8 * line + 4]) {
      values[start] = (color >> 16) / 255;
      values[start + 1] = ((color >> 8) & 255) / 255;
      values[start + 2] = (color & 255) / 255;
      values[start + 3] = alpha;
    }
    this.table.changed('color');
  }
}
