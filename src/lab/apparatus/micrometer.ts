/** The part of a micrometer that is read, enlarged: half millimetres on the sleeve, hundredths on the thimble. */
import { fixed } from '../numbers';
import { GREY, PAPER, RED, STEEL } from '../picture/palette';
import type { Pen } from '../picture/pen';
import type { Scene } from '../picture/sheet';

const ZERO = 16;
const PER_MM = 62;
const MIDDLE = 30;
const THIMBLE = { w: 46, half: 27 };
/** from one mark of the thimble to the next */
const PITCH = 4;

function paint(pen: Pen, mm: number): void {
  const edge = ZERO + PER_MM * mm;
  const onSleeve = Math.floor(2 * mm + 1e-6) / 2;
  const turn = (mm - onSleeve) * 100;
  pen.box(2, MIDDLE - 17, edge, 34, { fill: STEEL, width: 1 });
  pen.line(ZERO - 8, MIDDLE, edge, MIDDLE, { width: 1 });
  for (let half = 0; half / 2 <= mm + 1e-6; half++) {
    const x = ZERO + (PER_MM * half) / 2;
    const isWhole = half % 2 === 0;
    pen.line(x, MIDDLE, x, MIDDLE + (isWhole ? -7 : 7), { width: 1 });
    if (isWhole && edge - x > 10) pen.text(String(half / 2), x + 2, MIDDLE - 11, { size: 8 });
  }
  const { w, half } = THIMBLE;
  pen.box(edge, MIDDLE - half, w, 2 * half, { fill: PAPER, width: 1 });
  for (let mark = Math.ceil(turn - 6.5); mark <= turn + 6.5; mark++) {
    const y = MIDDLE - (mark - turn) * PITCH;
    const isFifth = mark % 5 === 0;
    pen.line(edge, y, edge + (isFifth ? 11 : 7), y, { width: 0.8 });
    if (isFifth && Math.abs(y - MIDDLE) < half - 5)
      pen.text(String((mark + 50) % 50), edge + 14, y, { size: 8 });
  }
  const beside = edge + w + 8;
  pen.text(`${fixed(onSleeve, 1)} mm + ${fixed(turn, 1)} × 0.01 mm`, beside, MIDDLE - 9, { color: GREY });
  pen.text(`= ${fixed(mm, 3)} mm`, beside, MIDDLE + 9, { color: RED });
  pen.text(['螺旋测微器测直径（三个位置各测一次，取平均）', '螺旋测微器测直径'], 2, 68, { color: GREY });
}

/** It shows up to 1.2 mm. */
export const micrometer = (mm: number): Scene => ({
  x: 0,
  y: 0,
  w: 286,
  h: 76,
  paint: pen => paint(pen, mm),
});
