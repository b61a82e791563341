/** Which parts of the canvas are free for words. */
import { clipParamLine } from '../drawing/clip';

/** Left upper corner and size, px. */
export interface Box {
  x: number;
  y: number;
  width: number;
  height: number;
}

/** Lines are noted by squares of this size, px. */
const CELL = 4;

export class Room {
  private readonly columns: number;
  private readonly rows: number;
  /** how often lines pass each square, all of them and those at rest */
  private readonly ink: Uint8Array;
  private readonly restingInk: Uint8Array;
  /** whether the lines that are added move */
  moving = false;
  private readonly taken: Box[] = [];

  constructor(
    readonly width: number,
    readonly height: number,
  ) {
    this.columns = Math.max(1, Math.ceil(width / CELL));
    this.rows = Math.max(1, Math.ceil(height / CELL));
    this.ink = new Uint8Array(this.columns * this.rows);
    this.restingInk = new Uint8Array(this.columns * this.rows);
  }

  take(box: Box): void {
    this.taken.push(box);
  }

  /** Notes a straight line; its ends may lie off the canvas. */
  addLine(x0: number, y0: number, x1: number, y1: number): void {
    const canvas = { xmin: 0, xmax: this.width, ymin: 0, ymax: this.height };
    const seen = clipParamLine({ x: x0, y: y0, dx: x1 - x0, dy: y1 - y0 }, 0, 1, canvas);
    if (!seen) return;
    const [dx, dy] = [seen.x1 - seen.x0, seen.y1 - seen.y0];
    const steps = Math.ceil(Math.max(Math.abs(dx), Math.abs(dy)) / CELL);
    let last = -1;
    for (let i = 0; i <= steps; i++) {
      const share = steps && i / steps;
      const column = Math.min(this.columns - 1, Math.floor((seen.x0 + dx * share) / CELL));
      const row = Math.min(this.rows - 1, Math.floor((seen.y0 + dy * share) / CELL));
      const cell = row * this.columns + column;
      if (cell === last) continue;
      last = cell;
      if (this.ink[cell] < 255) this.ink[cell]++;
      if (!this.moving) this.restingInk[cell] = 1;
    }
  }

  /** Whether nothing else stands there, lines apart, and the canvas doesn't end. */
  isFree(box: Box): boolean {
    return (
      box.width * box.height - this.inside(box) < 0.5 && !this.taken.some(other => overlap(box, other) > 0)
    );
  }

  /** Whether a line passes there that doesn't move. */
  isCrossed(box: Box): boolean {
    return this.passes(box, this.restingInk) > 0;
  }

  /** How badly words would stand there: 0 for a free place, from 100 on where they would hide or be hidden. */
  crowding(box: Box): number {
    const area = box.width * box.height;
    let hidden = area - this.inside(box);
    for (const other of this.taken) hidden += overlap(box, other);
    return (hidden > 0.5 ? 100 + (100 * hidden) / area : 0) + this.passes(box, this.ink);
  }

  private inside(box: Box): number {
    return overlap(box, { x: 0, y: 0, width: this.width, height: this.height });
  }

  private passes({ x, y, width, height }: Box, ink: Uint8Array): number {
    const right = Math.min(this.columns - 1, Math.floor((x + width - 1) / CELL));
    const bottom = Math.min(this.rows - 1, Math.floor((y + height - 1) / CELL));
    let count = 0;
    for (let row = Math.max(0, Math.floor((y + 1) / CELL)); row <= bottom; row++) {
      for (let column = Math.max(0, Math.floor((x + 1) / CELL)); column <= right; column++)
        count += ink[row * this.columns + column];
    }
    return count;
  }
}

/** px² */
function overlap(a: Box, b: Box): number {
  const width = Math.min(a.x + a.width, b.x + b.width) - Math.max(a.x, b.x);
  const height = Math.min(a.y + a.height, b.y + b.height) - Math.max(a.y, b.y);
  return width > 0 && height > 0 ? width * height : 0;
}
