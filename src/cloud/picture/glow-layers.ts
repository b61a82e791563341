import * as THREE from 'three';
import type { CloudNode } from '../network/network';
import { AttributeTable } from './attribute-table';
import { BREATHING_SHADER, CORE_RHYTHM, GLOW_RHYTHM, phaseOf, type Rhythm } from './breathing';
import { coreSize, DRAWN, type Glows } from './glows';
import { type Emphasis, STILL } from './looks';

const VERTEX_SHADER = `
uniform float now;
uniform float strength;
uniform float lead;
attribute vec3 place;
attribute float phase;
attribute vec2 emphasis; // size, pulse
attribute vec4 paint;
attribute float size;
varying vec4 tint;
varying vec2 spot;
${BREATHING_SHADER}
void main() {
  tint = paint;
  spot = vec2(gl_VertexID & 1, (gl_VertexID >> 1) & 1);
  vec4 corner = modelViewMatrix * vec4(place + vec3(0.0, driftOf(now, phase), 0.0), 1.0);
  corner.xy += (spot - 0.5) * size * emphasis.x * swellOf(now, phase, emphasis.y, strength, lead);
  gl_Position = projectionMatrix * corner;
}`;

const FRAGMENT_SHADER = `
uniform sampler2D dot;
varying vec4 tint;
varying vec2 spot;
void main() {
  gl_FragColor = tint * texture2D(dot, spot);
}`;

const WHITE = 0xffffff;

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
class Layer {
  private readonly geometry = new THREE.BufferGeometry();
  private readonly table = new AttributeTable(this.geometry, 4, {
    ...{ place: 3, phase: 1, emphasis: 2, paint: 4, size: 1 },
  });
  private readonly now = { value: 0 };

  constructor(scene: THREE.Scene, dot: THREE.Texture, { strength, lead }: Rhythm) {
    const material = new THREE.ShaderMaterial({
      uniforms: { now: this.now, strength: { value: strength }, lead: { value: lead }, dot: { value: dot } },
      ...{ vertexShader: VERTEX_SHADER, fragmentShader: FRAGMENT_SHADER },
      ...{ transparent: true, depthWrite: false },
    });
    const mesh = new THREE.Mesh(this.geometry, material);
    mesh.frustumCulled = false; // the geometry alone doesn't tell where the squares are
    mesh.renderOrder = DRAWN.glows;
    scene.add(mesh);
  }

  add(node: CloudNode): void {
    const count = node.index + 1;
    if (this.table.reserve(count)) this.geometry.setIndex(squares(this.table.room));
    this.geometry.setDrawRange(0, 6 * count);
    this.table.write('phase', node.index, [phaseOf(node.point.id)]);
    this.move(node);
    this.emphasise(node, STILL);
  }
  move({ index, x, y, z }: CloudNode): void {
    this.table.write('place', index, [x, y, z]);
  }
  emphasise({ index }: CloudNode, { size, pulse }: Emphasis): void {
    this.table.write('emphasis', index, [size, pulse]);
  }
  paint({ index }: CloudNode, color: number, opacity: number): void {
    const rgb = [color >> 16, (color >> 8) & 255, color & 255].map(part => part / 255);
    this.table.write('paint', index, [...rgb, opacity]);
  }
  /** a square without size costs no pixels */
  resize({ index }: CloudNode, size: number): void {
    this.table.write('size', index, [size]);
  }
  setTime(now: number): void {
    this.now.value = now;
  }
}

/** Two layers, one of glows and one of cores, which breathe in their shader: for large clouds. */
export function createGlowLayers(scene: THREE.Scene, texture: THREE.Texture): Glows {
  const nodes: CloudNode[] = [];
  const glows = new Layer(scene, texture, GLOW_RHYTHM);
  const cores = new Layer(scene, texture, CORE_RHYTHM);
  const both = [glows, cores];
  return {
    add(node) {
      nodes.push(node);
      for (const layer of both) layer.add(node);
      this.show(node);
    },
    paint(node, look) {
      glows.paint(node, look.color, look.glow);
      cores.paint(node, WHITE, look.core);
    },
    emphasise(node, emphasis) {
      for (const layer of both) layer.emphasise(node, emphasis);
    },
    show(node) {
      glows.resize(node, node.shown ? node.glowRadius : 0);
      cores.resize(node, node.shown ? coreSize(node) : 0);
    },
    follow() {
      for (const node of nodes) {
        for (const layer of both) layer.move(node);
      }
    },
    breathe(now) {
      for (const layer of both) layer.setTime(now);
    },
  };
}
