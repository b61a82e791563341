import * as THREE from 'three';
import type { CloudPoint } from '../network/network';
import { AttributeTable } from './attribute-table';
import { BREATHING_SHADER, phaseOf, type Rhythm } from './breathing';
import { DRAWN } from './draw-order';

const VERTEX_SHADER = `
uniform float now;
uniform float strength;
uniform float lead;
attribute vec3 place;
attribute float phase;
attribute vec2 shape; // size, pulse
attribute vec4 paint;
varying vec4 tint;
varying vec2 spot;
${BREATHING_SHADER}
void main() {
  tint = paint;
  spot = vec2(gl_VertexID & 1, (gl_VertexID >> 1) & 1);
  vec4 corner = modelViewMatrix * vec4(place + vec3(0.0, driftOf(now, phase), 0.0), 1.0);
  corner.xy += (spot - 0.5) * shape.x * swellOf(now, phase, shape.y, strength, lead);
  gl_Position = projectionMatrix * corner;
}`;

const FRAGMENT_SHADER = `
uniform sampler2D dot;
varying vec4 tint;
varying vec2 spot;
void main() {
  gl_FragColor = tint * texture2D(dot, spot);
}`;

/** Corners of the two triangles that make a square. */
const TRIANGLES = [0, 1, 2, 2, 1, 3];

const squares = (count: number) =>
  new THREE.BufferAttribute(
    Uint32Array.from({ length: 6 * count }, (_, i) => 4 * Math.floor(i / 6) + TRIANGLES[i % 6]),
    1,
  );

/**
 * One glowing square for every point, all in one draw call. They are plain squares and not instances of one:
 * without a graphics card every instance costs as much as a draw call of its own.
 */
export class GlowLayer {
  private readonly geometry = new THREE.BufferGeometry();
  private readonly table = new AttributeTable(this.geometry, 4, {
    place: 3,
    phase: 1,
    paint: 4,
    shape: 2,
  });
  private readonly now = { value: 0 };

  constructor(scene: THREE.Scene, dot: THREE.Texture, { strength, lead }: Rhythm) {
    const material = new THREE.ShaderMaterial({
      uniforms: { now: this.now, strength: { value: strength }, lead: { value: lead }, dot: { value: dot } },
      vertexShader: VERTEX_SHADER,
      fragmentShader: FRAGMENT_SHADER,
      transparent: true,
      depthWrite: false,
    });
    const mesh = new THREE.Mesh(this.geometry, material);
    mesh.frustumCulled = false; // the geometry alone doesn't tell where the squares are
    mesh.renderOrder = DRAWN.glows;
    scene.add(mesh);
  }

  add(point: CloudPoint): void {
    const count = point.index + 1;
    if (this.table.reserve(count)) this.geometry.setIndex(squares(this.table.room));
    this.geometry.setDrawRange(0, 6 * count);
    this.table.write('phase', point.index, phaseOf(point.entry.id));
    this.move(point);
  }
  move({ index, x, y, z }: CloudPoint): void {
    this.table.write('place', index, x, y, z);
  }
  /** a square without size costs no pixels */
  paint(index: number, color: number, opacity: number, size: number, pulse: number): void {
    const red = (color >> 16) / 255;
    const green = ((color >> 8) & 255) / 255;
    this.table.write('paint', index, red, green, (color & 255) / 255, opacity);
    this.table.write('shape', index, size, pulse);
  }
  setTime(now: number): void {
    this.now.value = now;
  }
}
