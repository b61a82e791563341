/** An entry's geometry field by field, as checks read it. */
import type { Evaluator } from './language/evaluator';
import type { Entry, Line, Point } from './state';

type Shape = Partial<Line> & { r?: number; fn?: Evaluator; from?: number; to?: number };

export function fieldsOf({ type }: Entry, shape: unknown): Record<string, unknown> {
  if (Array.isArray(shape)) {
    const corners: Point[] = shape;
    return { _px: corners.map(({ x }) => x), _py: corners.map(({ y }) => y), _n: corners.length };
  }
  const { x = 0, y = 0, dx, dy = 0, r, fn, from, to } = shape as Shape;
  if (fn) return type === 'polar' ? { _fn: fn, _ta: from, _tb: to } : { _fn: fn, _xa: from, _xb: to };
  if (dx !== undefined) return { _ax: x, _ay: y, _bx: x + dx, _by: y + dy, _dx: dx, _dy: dy };
  return { _x: x, _y: y, ...(r !== undefined && { _r: r }) };
}
