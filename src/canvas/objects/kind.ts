import type { Extent } from '../camera';
import type { Rect } from '../drawing/clip';
import type { References } from '../references';
import type { Engine, Entry } from '../state';
import type { Label } from '../words/label';
import type { Room } from '../words/room';

/** One kind of object: how its geometry is computed, and how that is drawn. */
export interface ObjectKind<Shape> {
  /** what a reference to such an object finds: its point, its line, or nothing */
  yields: 'pt' | 'line' | 'none';
  /** the geometry in world units; nothing when there is none to draw */
  evaluate(entry: Entry, scene: References): Shape | undefined;
  /** what a view fitted to the scene has to show */
  extent(shape: Shape, box: Extent, u: number): void;
  /** notes where words would hide it */
  occupy?(engine: Engine, entry: Entry, shape: Shape, room: Room): void;
  /** the words beside it */
  label?(engine: Engine, entry: Entry, shape: Shape, clip: Rect): Label | undefined;
  /** without its words; `clip` is a good deal larger than what the canvas shows */
  paint(engine: Engine, entry: Entry, shape: Shape, clip: Rect): void;
}
