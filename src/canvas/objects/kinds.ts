import type { SceneObject } from '../scene';
import { circle } from './circle';
import { polygon, polyline } from './corners';
import { curve } from './curve';
import { dot } from './dot';
import type { ObjectKind } from './kind';
import { polar } from './polar';
import { arrow, line, ray, segment } from './straight';
import { text } from './text';

const KINDS: Record<SceneObject['type'], ObjectKind<unknown>> = {
  dot,
  segment,
  arrow,
  line,
  ray,
  circle,
  polyline,
  polygon,
  curve,
  polar,
  text,
};

/** By an entry's `type`, whatever that holds. */
export const OBJECT_KINDS: ReadonlyMap<unknown, ObjectKind<unknown>> = new Map(Object.entries(KINDS));
