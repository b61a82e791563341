/** Adds a rectangle with round corners to the path. `roundRect` does the same, but iOS 15 doesn't have it. */
export function roundedRectangle(
  c: CanvasRenderingContext2D,
  x: number,
  y: number,
  w: number,
  h: number,
  corner: number,
): void {
  const radius = Math.min(corner, Math.abs(w) / 2, Math.abs(h) / 2);
  c.moveTo(x + Math.sign(w) * radius, y);
  c.arcTo(x + w, y, x + w, y + h, radius);
  c.arcTo(x + w, y + h, x, y + h, radius);
  c.arcTo(x, y + h, x, y, radius);
  c.arcTo(x, y, x + w, y, radius);
  c.closePath();
}
