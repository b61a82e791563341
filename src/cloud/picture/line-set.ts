import * as THREE from 'three';
import { BACKGROUND } from '../view/stage';
import { AttributeTable } from './attribute-table';
import { DRAWN } from './draw-order';

type Point = readonly [x: number, y: number, z: number];

/**
 * Thin straight lines, each with a colour and an opacity of its own, all in one draw call. Where lines cross,
 * the brighter one shows: thousands of faint lines stay faint instead of adding up to a glaring surface.
 */
export class LineSet {
  private readonly geometry = new THREE.BufferGeometry();
  private readonly table = new AttributeTable(this.geometry, 2, { position: 3, color: 3 });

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
    this.table.writeVertex('position', line, 0, ...from);
    this.table.writeVertex('position', line, 1, ...to);
  }

  paint(line: number, color: number, alpha: number): void {
    const mix = (shift: number) => {
      const behind = (BACKGROUND >> shift) & 255;
      return (behind + alpha * (((color >> shift) & 255) - behind)) / 255;
    };
    this.table.write('color', line, mix(16), mix(8), mix(0));
  }
}
