/** Which parts of the canvas are free for words: a fine grid notes what lies where. */
import { clipParamLine } from '../drawing/clip';

/** Left upper corner and size, px. */
export interface Box {
  x: number;
  y: number;
  width: number;
  height: number;
}

/** Side of the grid's squares, px. */
const CELL = 4;
/** A dot or a word weighs as much as so many lines. */
const SOLID = 100;

export class Room {
  private width = 0;
  private height = 0;
  private columns = 0;
  private rows = 0;
  /** for each square the lines that pass it, and `SOLID` for what must not be covered */
  private weights = new Uint16Array(0);
  /** 1 where a line passes that doesn't move */
  private resting = new Uint8Array(0);
  /** whether the lines that are added move */
  moving = false;

  /** Empties it, for a canvas of this size. */
  clear(width: number, height: number): void {
    this.width = width;
    this.height = height;
    // a square that the edge cuts in two isn't part of it
    this.columns = Math.max(1, Math.floor(width / CELL));
    this.rows = Math.max(1, Math.floor(height / CELL));
    const size = this.columns * this.rows;
    if (this.weights.length === size) {
      this.weights.fill(0);
      this.resting.fill(0);
    } else {
      this.weights = new Uint16Array(size);
      this.resting = new Uint8Array(size);
    }
  }

  /** Notes a straight line; its ends may lie off the canvas. */
  addLine(x0: number, y0: number, x1: number, y1: number): void {
    if (this.holds(x0, y0) && this.holds(x1, y1)) {
      this.addVisible(x0, y0, x1 - x0, y1 - y0);
      return;
    }
    const canvas = { xmin: 0, xmax: this.width, ymin: 0, ymax: this.height };
    const seen = clipParamLine({ x: x0, y: y0, dx: x1 - x0, dy: y1 - y0 }, 0, 1, canvas);
    if (seen) this.addVisible(seen.x0, seen.y0, seen.x1 - seen.x0, seen.y1 - seen.y0);
  }

  private holds(x: number, y: number): boolean {
    return x >= 0 && x <= this.width && y >= 0 && y <= this.height;
  }

  private addVisible(x: number, y: number, dx: number, dy: number): void {
    const steps = Math.max(1, Math.ceil(Math.max(Math.abs(dx), Math.abs(dy)) / CELL));
    let last = -1;
    for (let i = 0; i <= steps; i++) {
      const column = Math.min(this.columns - 1, Math.floor((x + (dx * i) / steps) / CELL));
      const row = Math.min(this.rows - 1, Math.floor((y + (dy * i) / steps) / CELL));
      const cell = row * this.columns + column;
      if (cell === last) continue;
      last = cell;
      this.weights[cell]++;
      if (!this.moving) this.resting[cell] = 1;
    }
  }

  /** Notes something that must not be covered. */
  take(box: Box): void {
    this.visit(box, cell => {
      this.weights[cell] += SOLID;
    });
  }

  /** How badly words would stand there: 0 for a free place, from 100 on where they would hide or be hidden. */
  crowding(box: Box): number {
    let sum = 0;
    const outside = this.visit(box, cell => {
      sum += this.weights[cell];
    });
    return sum + SOLID * outside;
  }

  /** Whether the canvas holds the whole box, and nothing but lines lies there. */
  isFree(box: Box): boolean {
    let isFree = this.holds(box.x, box.y) && this.holds(box.x + box.width, box.y + box.height);
    this.visit(box, cell => {
      isFree &&= this.weights[cell] < SOLID;
    });
    return isFree;
  }

  /** Whether a line passes there that doesn't move. */
  isCrossed(box: Box): boolean {
    let isCrossed = false;
    this.visit(box, cell => {
      isCrossed ||= this.resting[cell] === 1;
    });
    return isCrossed;
  }

  /** Calls `look` for the squares under a box, but for its outermost pixels; returns how many lie off the canvas. */
  private visit({ x, y, width, height }: Box, look: (cell: number) => void): number {
    const left = Math.floor((x + 1) / CELL);
    const right = Math.floor((x + width - 1) / CELL);
    const top = Math.floor((y + 1) / CELL);
    const bottom = Math.floor((y + height - 1) / CELL);
    const columns = [Math.max(0, left), Math.min(this.columns - 1, right)];
    const rows = [Math.max(0, top), Math.min(this.rows - 1, bottom)];
    for (let row = rows[0]; row <= rows[1]; row++)
      for (let column = columns[0]; column <= columns[1]; column++) look(row * this.columns + column);
    const seen = Math.max(0, columns[1] - columns[0] + 1) * Math.max(0, rows[1] - rows[0] + 1);
    return Math.max(0, (right - left + 1) * (bottom - top + 1) - seen);
  }
}
