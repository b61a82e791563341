/** Words beside the things of a scene: where they stand, and how they stay there while those things move. */
import { fillLines, type Lettering, widthOf } from '../drawing/pen';
import type { Engine, Entry } from '../state';
import type { Box, Room } from './room';

/** A box that words may fill, and the lines in which they do. */
export interface Place extends Box {
  lines: string[];
}

export interface Label {
  entry: Entry;
  style: Lettering;
  /** the best one first; the first is taken unless it is worse than the others by far */
  places: Place[];
}

const LINE_HEIGHT = 1.3;

/** The room that lines of text need, with its upper left corner at the origin. */
export function sizeOf(pen: CanvasRenderingContext2D, lines: string[], style: Lettering) {
  const width = Math.max(...lines.map(line => widthOf(pen, line, style)));
  return { width, height: lines.length * style.size * LINE_HEIGHT };
}

/** What a place loses by not being the first, in squares crossed by a line, and for each one before it. */
const SECOND = 0.5;
const LATER = 0.1;
const rankCost = (i: number): number => (i === 0 ? 0 : SECOND + LATER * i);
/**
 * While the picture moves, words stay where they are until another place is better by this: a line that passes
 * them for a moment is less of a nuisance than words that hop.
 */
const LOYALTY = 14;

/** `new`: the best place for each. `moved`: the same picture elsewhere. `moving`: the next one comes at once. */
export type Picture = 'new' | 'moved' | 'moving';

/** Between words that stand side by side, px: they mustn't read as one. */
const APART = 6;

/** Gives every label its place; each takes up its own. Things at rest choose first. */
export function placeLabels(labels: Label[], room: Room, picture: Picture): Map<Label, Place> {
  const placed = new Map<Label, Place>();
  const moving = labels.filter(({ entry }) => entry._moves);
  for (const label of [...labels.filter(({ entry }) => !entry._moves), ...moving]) {
    const place = settle(label, bestPlace(label, room, picture), picture);
    placed.set(label, place);
    const { x, y, width, height } = place;
    room.take({ x: x - APART, y: y - 1, width: width + 2 * APART, height: height + 2 });
  }
  return placed;
}

function bestPlace({ entry, places }: Label, room: Room, picture: Picture): number {
  const standing = picture === 'new' ? undefined : entry._words;
  const last = Math.min(standing?.place ?? 0, places.length - 1);
  let best = last;
  let least = room.crowding(places[last]);
  if (least === 0) return last;
  if (standing) least += rankCost(last) - LOYALTY;
  places.forEach((place, i) => {
    if (i === last || rankCost(i) >= least) return;
    const cost = room.crowding(place) + rankCost(i);
    if (cost >= least) return;
    best = i;
    least = cost;
  });
  return best;
}

/** Of the way to their new place words leave this share in every frame. */
const SLIP = 0.8;

/** Takes the place; words glide there if they have the time. */
function settle({ entry, places }: Label, chosen: number, picture: Picture): Place {
  const { place: last = chosen, slipX = 0, slipY = 0 } = entry._words ?? {};
  const place = places[chosen];
  const from = places[Math.min(last, places.length - 1)];
  const share = picture === 'moving' ? SLIP : 0;
  const words = {
    place: chosen,
    slipX: share * (slipX + from.x - place.x),
    slipY: share * (slipY + from.y - place.y),
  };
  entry._words = words;
  return { ...place, x: place.x + words.slipX, y: place.y + words.slipY };
}

export function paintLabels({ pen }: Engine, placed: Map<Label, Place>): void {
  for (const [{ style }, place] of placed) fillLines(pen, place, style, LINE_HEIGHT);
}
