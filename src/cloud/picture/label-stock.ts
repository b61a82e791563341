import type * as THREE from 'three';
import { discardLabel, makeLabel } from './label';
import type { PlacedName } from './name-placing';

/** The labels that have been drawn. */
interface LabelStock {
  /** those with a label, the oldest first */
  readonly names: readonly PlacedName[];
  /** gives the name a label, if it has none */
  draw(name: PlacedName): void;
}

/** Holds no more than `most` labels, or little more: those in use are kept. */
export function createLabelStock(
  scene: THREE.Scene,
  most: number,
  isInUse: (name: PlacedName) => boolean,
): LabelStock {
  const names: PlacedName[] = [];

  function makeRoom(): void {
    while (names.length >= most) {
      const free = names.filter(name => !isInUse(name));
      const victim = free.find(name => !name.visible) ?? free[0];
      if (!victim) return; // better one label too many than one in use lost
      names.splice(names.indexOf(victim), 1);
      discardLabel(victim.label!);
      victim.label = null;
      victim.visible = false;
    }
  }

  return {
    names,
    draw(name) {
      if (name.label) return;
      makeRoom();
      name.label = makeLabel(name.point.entry.name);
      scene.add(name.label);
      names.push(name);
    },
  };
}
