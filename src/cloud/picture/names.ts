import type * as THREE from 'three';
import type { CloudNode } from '../network/network';
import type { Stage } from '../view/stage';
import { phaseOf } from './breathing';
import { discardLabel, makeLabel } from './label';
import { createNamePlacing, type PlacedName } from './name-placing';

/** Names further from the camera than this are hidden, scene units. */
const REACH = 170;

/** A large cloud holds no more labels than this: they are by far its largest textures. */
const HEAVY_LABEL_MAX = 96;

/** Each label takes a millisecond or more to draw: names come over several frames, each with this much time, ms. */
const LABEL_TIME = 4;

interface Name extends PlacedName {
  /** whether the name should show when the camera is near */
  on: boolean;
}

/** The points' names, floating above them. */
export interface Names {
  add(node: CloudNode): void;
  /** says how strongly a name shows; 0 hides it, and so does the board filter */
  set(node: CloudNode, opacity: number): void;
  /** makes the name's label at once, if it has none */
  make(node: CloudNode): void;
  /** makes these names' labels in the next frames, in this order, and forgets those asked for before */
  makeSoon(nodes: readonly CloudNode[]): void;
  isOn(node: CloudNode): boolean;
  isVisible(node: CloudNode): boolean;
  /** hides names far away and keeps the others in place; `now` in seconds */
  follow(now: number): void;
}

interface NameOptions {
  stage: Stage;
  isLarge: boolean;
  /** whether a point at rest shows its name */
  isNamed(node: CloudNode): boolean;
  /** the selected and the hovered point keep their names whatever else needs room */
  isInUse(node: CloudNode): boolean;
}

export function createNames({ stage, isLarge, isNamed, isInUse }: NameOptions): Names {
  const { scene, camera } = stage;
  const names: Name[] = [];
  /** those with a label, the oldest first */
  const labelled: Name[] = [];
  const placing = createNamePlacing(stage, isInUse);
  let awaited: Name[] = [];

  function makeRoom(): void {
    while (labelled.length >= HEAVY_LABEL_MAX) {
      const free = labelled.filter(name => !isInUse(name.node));
      const victim = free.find(name => !name.visible) ?? free[0];
      if (!victim) return; // better one label too many than one in use lost
      labelled.splice(labelled.indexOf(victim), 1);
      discardLabel(victim.label!);
      victim.label = null;
      victim.visible = false;
    }
  }

  function labelOf(name: Name): THREE.Sprite {
    if (name.label) return name.label;
    if (isLarge) makeRoom();
    name.label = makeLabel(name.node.point.name);
    scene.add(name.label);
    labelled.push(name);
    return name.label;
  }

  const isNear = ({ node }: Name) => {
    const { x, y, z } = camera.position;
    return (node.x - x) ** 2 + (node.y - y) ** 2 + (node.z - z) ** 2 < REACH ** 2;
  };

  return {
    add(node) {
      const on = node.shown && isNamed(node);
      const box = { x: 0, y: 0, width: 0, height: 0, weight: 0, hasRoom: false };
      const phase = phaseOf(node.point.id);
      names.push({ node, phase, on, opacity: 1, visible: false, label: null, box, presence: 0 });
    },
    set(node, opacity) {
      const name = names[node.index];
      name.on = opacity > 0 && node.shown;
      name.opacity = opacity;
      name.visible = name.on && name.label !== null;
    },
    make(node) {
      const name = names[node.index];
      labelOf(name);
      name.visible = name.on;
    },
    makeSoon(nodes) {
      awaited = nodes.map(node => names[node.index]).filter(name => !name.label);
    },
    isOn: node => names[node.index].on,
    isVisible: node => names[node.index].visible,
    follow(now) {
      const end = performance.now() + LABEL_TIME;
      while (awaited.length && performance.now() < end) {
        const name = awaited.shift()!;
        if (name.on) labelOf(name);
      }
      // a large cloud makes labels only when asked; a small one makes each when it first comes near
      for (const name of isLarge ? labelled : names) {
        const isWanted = name.on && isNear(name);
        if (isWanted && !name.label && performance.now() < end) labelOf(name);
        name.visible = isWanted && name.label !== null;
      }
      placing.placeAll(labelled, now);
    },
  };
}
