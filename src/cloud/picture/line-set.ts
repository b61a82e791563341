import * as THREE from 'three';
import { BACKGROUND } from '../view/stage';
import { AttributeTable } from './attribute-table';
import { DRAWN } from './glows';

type Point = readonly [x: number, y: number, z: number];

/**
 * Thin straight lines, each with a colour and an opacity of its own, all in one draw call. Where lines cross,
 * the brighter one shows: thousands of faint lines stay faint instead of adding up to a glaring surface.
 */
export class LineSet {
  private readonly geometry = new THREE.BufferGeometry();
  private readonly table = new AttributeTable(this.geometry, { position: 3, color: 3 }, 2);

  constructor(scene: THREE.Scene) {
    const brighterOne = { blending: THREE.CustomBlending, blendEquation: THREE.MaxEquation };
    const material = new THREE.LineBasicMaterial({ vertexColors: true, depthWrite: false, ...brighterOne });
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
    for (let part = 0; part < 3; part++) {
      const shift = 16 - 8 * part;
      const behind = (BACKGROUND >> shift) & 255;
      const mixed = (behind + alpha * (((color >> shift) & 255) - behind)) / 255;
      values[6 * line + part] = mixed;
      values[6 * line + 3 + part] = mixed;
    }
    this.table.changed('color');
  }
}
