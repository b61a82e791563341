import type { CloudPoint } from '../network/network';
import type { Stage } from '../view/stage';
import { phaseOf } from './breathing';
import { createLabelStock } from './label-stock';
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
  add(point: CloudPoint): void;
  /** says how strongly a name shows; 0 hides it, and so does the board filter */
  set(point: CloudPoint, opacity: number): void;
  /** makes the name's label at once, if it has none */
  make(point: CloudPoint): void;
  /** makes these names' labels in the next frames, in this order, and forgets those asked for before */
  makeSoon(points: readonly CloudPoint[]): void;
  isOn(point: CloudPoint): boolean;
  /** also while the label is still being drawn */
  isVisible(point: CloudPoint): boolean;
  /** hides names far away and keeps the others in place; `now` in seconds */
  follow(now: number): void;
}

interface NameOptions {
  stage: Stage;
  isLarge: boolean;
  /** whether a point at rest shows its name */
  isNamed(point: CloudPoint): boolean;
  /** the selected and the hovered point keep their names whatever else needs room */
  isInUse(point: CloudPoint): boolean;
}

export function createNames({ stage, isLarge, isNamed, isInUse }: NameOptions): Names {
  const { scene, camera } = stage;
  const names: Name[] = [];
  const most = isLarge ? HEAVY_LABEL_MAX : Number.POSITIVE_INFINITY;
  const labels = createLabelStock(scene, most, ({ point }) => isInUse(point));
  const placing = createNamePlacing(stage, isInUse);
  let awaited: Name[] = [];

  const isNear = ({ point }: Name) => {
    const { x, y, z } = camera.position;
    return (point.x - x) ** 2 + (point.y - y) ** 2 + (point.z - z) ** 2 < REACH ** 2;
  };

  return {
    add(point) {
      const on = point.shown && isNamed(point);
      const box = { x: 0, y: 0, width: 0, height: 0, weight: 0, hasRoom: false };
      const phase = phaseOf(point.entry.id);
      names.push({ point, phase, on, opacity: 1, visible: false, label: null, box, presence: 0 });
    },
    set(point, opacity) {
      const name = names[point.index];
      name.on = opacity > 0 && point.shown;
      name.opacity = opacity;
      name.visible = name.on && name.label !== null;
    },
    make(point) {
      const name = names[point.index];
      labels.draw(name);
      name.visible = name.on;
    },
    makeSoon(points) {
      awaited = points.map(point => names[point.index]).filter(name => !name.label);
    },
    isOn: point => names[point.index].on,
    isVisible(point) {
      const name = names[point.index];
      const hasLabel = !isLarge || name.label !== null || awaited.includes(name);
      return hasLabel && name.on && isNear(name);
    },
    follow(now) {
      const end = performance.now() + LABEL_TIME;
      while (awaited.length && performance.now() < end) {
        const name = awaited.shift()!;
        if (name.on) labels.draw(name);
      }
      for (const name of names) {
        const isWanted = name.on && isNear(name);
        // a large cloud draws labels only when asked; a small one draws each when it first comes near
        if (isWanted && !isLarge && !name.label && performance.now() < end) labels.draw(name);
        name.visible = isWanted && name.label !== null;
      }
      placing.placeAll(labels.names, now);
    },
  };
}
