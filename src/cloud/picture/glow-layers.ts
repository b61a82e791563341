import * as THREE from 'three';
import type { CloudNode } from '../network/network';
import { AttributeTable } from './attribute-table';
import { BREATHING_SHADER, CORE_RHYTHM, GLOW_RHYTHM, phaseOf, type Rhythm } from './breathing';
import { coreSize, DRAWN, type Glows } from './glows';
import { STILL } from './looks';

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
  spot = uv;
  vec4 center = modelViewMatrix * vec4(place + vec3(0.0, driftOf(now, phase), 0.0), 1.0);
  center.xy += position.xy * size * emphasis.x * swellOf(now, phase, emphasis.y, strength, lead);
  gl_Position = projectionMatrix * center;
}`;

const FRAGMENT_SHADER = `
uniform sampler2D dot;
varying vec4 tint;
varying vec2 spot;
void main() {
  gl_FragColor = tint * texture2D(dot, spot);
}`;

const WHITE = 0xffffff;

/** One glowing square for every point, all in one draw call. */
function createLayer(scene: THREE.Scene, dot: THREE.Texture, { strength, lead }: Rhythm) {
  const square = new THREE.PlaneGeometry(1, 1);
  const geometry = new THREE.InstancedBufferGeometry();
  geometry.index = square.index;
  geometry.setAttribute('position', square.getAttribute('position'));
  geometry.setAttribute('uv', square.getAttribute('uv'));
  geometry.instanceCount = 0;
  const sizes = { place: 3, phase: 1, emphasis: 2, paint: 4, size: 1 };
  const table = new AttributeTable(geometry, sizes, 0);
  const uniforms = {
    now: { value: 0 },
    strength: { value: strength },
    lead: { value: lead },
    dot: { value: dot },
  };
  const material = new THREE.ShaderMaterial({
    ...{ uniforms, vertexShader: VERTEX_SHADER, fragmentShader: FRAGMENT_SHADER },
    ...{ transparent: true, depthWrite: false },
  });
  const mesh = new THREE.Mesh(geometry, material);
  mesh.frustumCulled = false; // the points lie far outside the square itself
  mesh.renderOrder = DRAWN.glows;
  scene.add(mesh);

  return {
    add(node: CloudNode, phase: number) {
      const i = node.index;
      table.reserve(i + 1);
      geometry.instanceCount = i + 1;
      table.values.phase[i] = phase;
      table.changed('phase');
      this.move(node);
      this.emphasise(i, STILL.size, STILL.pulse);
    },
    move({ index, x, y, z }: CloudNode) {
      table.values.place.set([x, y, z], 3 * index);
      table.changed('place');
    },
    emphasise(i: number, size: number, pulse: number) {
      table.values.emphasis[2 * i] = size;
      table.values.emphasis[2 * i + 1] = pulse;
      table.changed('emphasis');
    },
    paint(i: number, color: number, opacity: number) {
      const { paint } = table.values;
      paint[4 * i] = (color >> 16) / 255;
      paint[4 * i + 1] = ((color >> 8) & 255) / 255;
      paint[4 * i + 2] = (color & 255) / 255;
      paint[4 * i + 3] = opacity;
      table.changed('paint');
    },
    /** a square without size costs no pixels */
    resize(i: number, size: number) {
      table.values.size[i] = size;
      table.changed('size');
    },
    setTime(now: number) {
      uniforms.now.value = now;
    },
  };
}

/** Two instanced layers, which breathe in their shader: for large clouds. */
export function createGlowLayers(scene: THREE.Scene, texture: THREE.Texture): Glows {
  const nodes: CloudNode[] = [];
  const glows = createLayer(scene, texture, GLOW_RHYTHM);
  const cores = createLayer(scene, texture, CORE_RHYTHM);
  return {
    add(node) {
      nodes.push(node);
      const phase = phaseOf(node.point.id);
      glows.add(node, phase);
      cores.add(node, phase);
      this.show(node);
    },
    paint({ index }, look) {
      glows.paint(index, look.color, look.glow);
      cores.paint(index, WHITE, look.core);
    },
    emphasise({ index }, { size, pulse }) {
      glows.emphasise(index, size, pulse);
      cores.emphasise(index, size, pulse);
    },
    show(node) {
      glows.resize(node.index, node.shown ? node.glowRadius : 0);
      cores.resize(node.index, node.shown ? coreSize(node) : 0);
    },
    follow() {
      for (const node of nodes) {
        glows.move(node);
        cores.move(node);
      }
    },
    breathe(now) {
      glows.setTime(now);
      cores.setTime(now);
    },
  };
}
