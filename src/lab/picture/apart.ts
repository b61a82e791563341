/** Leaves the surface as it was, also when `paint` fails. */
export function apart(c: CanvasRenderingContext2D, paint: () => void): void {
  c.save();
  try {
    paint();
  } finally {
    c.restore();
  }
}
