import type { Board } from '../../kit/knowledge';
import type { CloudPoint } from '../network/network';
import { fillRadius } from './small-cloud';
import { layerBoard, rootBoard } from './special-boards';

/** A place as seen from the cloud's axis; angles in radians. */
interface Seat {
  radius: number;
  angle: number;
}

const FULL_TURN = 2 * Math.PI;
const GOLDEN_ANGLE = 2.39996;

/** Rows of seats around the axis. */
const FIRST_ROW = 4.4;
const ROW_STEP = 2.6;
const SEAT_WIDTH = 2.8;

/** Rings of words behind their root. */
const FIRST_RING = 2.1;
const RING_STEP = 2.7;
const WORD_WIDTH = 2.5;

const seatsOn = (radius: number, width: number) => Math.max(8, Math.floor((FULL_TURN * radius) / width));

function* seats(): Generator<Seat & { row: number }, never> {
  for (let row = 0; ; row++) {
    const radius = FIRST_ROW + ROW_STEP * row;
    const count = seatsOn(radius, SEAT_WIDTH);
    for (let seat = 0; seat < count; seat++) yield { row, radius, angle: (seat / count) * FULL_TURN };
  }
}

/** The words of one root: ring after ring around the axis, each filled from the side opposite the root. */
function* wordSeats(root: Seat): Generator<Seat, never> {
  for (let ring = 0; ; ring++) {
    const radius = root.radius + FIRST_RING + RING_STEP * ring;
    const count = seatsOn(radius, WORD_WIDTH);
    for (let seat = 0; seat < count; seat++) {
      yield { radius, angle: root.angle + ((seat - (count - 1) / 2) * WORD_WIDTH) / radius };
    }
  }
}

/** Words without a root lie in the middle, turned by the golden angle from one to the next. */
function* orphanSeats(): Generator<Seat, never> {
  for (let i = 0; ; i++) yield { radius: 7.5 + 2.1 * (i % 7), angle: GOLDEN_ANGLE * i };
}

/** Keeps the rows from looking like a grid; the same for the same point on every load. */
const jitter = (id: string, row: number) =>
  0.16 * Math.sin(91.7 * (id.charCodeAt(0) || 0) + 13.3 * id.length + row);

function sit(point: CloudPoint, { radius, angle }: Seat): void {
  point.x = radius * Math.cos(angle);
  point.z = radius * Math.sin(angle);
}

function byBoard(points: readonly CloudPoint[], boards: readonly Board[]): Map<string, CloudPoint[]> {
  const groups = new Map<string, CloudPoint[]>(boards.map(board => [board.id, []]));
  for (const point of points) {
    const group = groups.get(point.entry.board);
    if (group) group.push(point);
    else groups.set(point.entry.board, [point]); // an unlisted board sits after the others
  }
  return groups;
}

/** Seats every point in one pass, board after board; the same points give the same cloud on every load. */
export function layOutLargeCloud(points: readonly CloudPoint[], boards: readonly Board[]): void {
  const layer = layerBoard(boards, points)?.id;
  const root = rootBoard(boards)?.id;
  const groups = byBoard(points, boards);
  const free = seats();
  const wordsOf = new Map<string, Generator<Seat, never>>();
  for (const [board, members] of groups) {
    if (board === layer) continue;
    for (const point of members) {
      const seat = free.next().value;
      const shift = jitter(point.entry.id, seat.row);
      const radius = seat.radius + shift;
      const place = { radius, angle: seat.angle + shift / radius };
      sit(point, place);
      if (board === root) wordsOf.set(point.entry.id, wordSeats(place));
    }
  }
  const orphans = orphanSeats();
  const words = layer === undefined ? [] : groups.get(layer)!;
  for (const word of words) sit(word, (wordsOf.get(word.entry.links?.[0]) ?? orphans).next().value);
  fillRadius(points);
}
