import type * as THREE from 'three';
import type { CloudNode } from '../network/network';
import { driftOf, phaseOf } from './breathing';
import { discardLabel, makeLabel } from './label';

/** Names further from the camera than this are hidden, scene units. */
const READABLE = 170;

/** A large cloud holds no more labels than this: they are by far its largest textures. */
const HEAVY_LABEL_MAX = 96;

interface Name {
  node: CloudNode;
  phase: number;
  /** whether the name should show when the camera is near */
  on: boolean;
  opacity: number;
  label: THREE.Sprite | null;
}

/** The points' names, floating above them. */
export interface Names {
  add(node: CloudNode): void;
  /** says how strongly a name shows; 0 hides it, and so does the board filter */
  set(node: CloudNode, opacity: number): void;
  /** makes the name's label at once, if it has none */
  make(node: CloudNode): void;
  isOn(node: CloudNode): boolean;
  isVisible(node: CloudNode): boolean;
  /** keeps the names above their points and hides those far away; `now` in seconds */
  follow(now: number): void;
}

interface NameOptions {
  scene: THREE.Scene;
  camera: THREE.Camera;
  isLarge: boolean;
  /** whether a point's label is made together with the point */
  isEager(node: CloudNode): boolean;
  /** whether the point's label may not make room for another one */
  isInUse(node: CloudNode): boolean;
}

export function createNames({ scene, camera, isLarge, isEager, isInUse }: NameOptions): Names {
  const names: Name[] = [];
  /** in a large cloud those with a label, the oldest first */
  const labelled: Name[] = [];

  function makeRoom(): void {
    while (labelled.length >= HEAVY_LABEL_MAX) {
      const free = labelled.filter(name => !isInUse(name.node));
      const victim = free.find(name => !name.label!.visible) ?? free[0];
      if (!victim) return; // better one label too many than one in use lost
      labelled.splice(labelled.indexOf(victim), 1);
      discardLabel(victim.label!);
      victim.label = null;
    }
  }

  function labelOf(name: Name): THREE.Sprite {
    if (name.label) return name.label;
    if (isLarge) makeRoom();
    name.label = makeLabel(name.node.point.name);
    name.label.material.opacity = name.opacity;
    place(name, name.label, 0);
    scene.add(name.label);
    labelled.push(name);
    return name.label;
  }

  function place({ node }: Name, label: THREE.Sprite, drift: number): void {
    label.position.set(node.x, node.y + 1.6 + 0.55 * node.glowRadius + drift, node.z);
  }

  const isNear = ({ node }: Name) => {
    const { x, y, z } = camera.position;
    return (node.x - x) ** 2 + (node.y - y) ** 2 + (node.z - z) ** 2 < READABLE ** 2;
  };

  return {
    add(node) {
      const on = node.shown && isEager(node);
      const name: Name = { node, phase: phaseOf(node.point.id), on, opacity: 1, label: null };
      names.push(name);
      if (isEager(node)) labelOf(name).visible = on;
    },
    set(node, opacity) {
      const name = names[node.index];
      name.on = opacity > 0 && node.shown;
      name.opacity = opacity;
      if (!name.label) return;
      name.label.visible = name.on;
      name.label.material.opacity = opacity;
    },
    make(node) {
      const name = names[node.index];
      labelOf(name).visible = name.on;
    },
    isOn: node => names[node.index].on,
    isVisible: node => names[node.index].label?.visible ?? false,
    follow(now) {
      // a large cloud makes labels only when asked; a small one makes each when it first comes near
      for (const name of isLarge ? labelled : names) {
        const visible = name.on && isNear(name);
        if (name.label) name.label.visible = visible;
        if (visible) place(name, labelOf(name), driftOf(now, name.phase));
      }
    },
  };
}
