/** px */
export interface Box {
  left: number;
  top: number;
  right: number;
  bottom: number;
}

const areaOf = ({ left, top, right, bottom }: Box) => Math.max(0, right - left) * Math.max(0, bottom - top);

/** The largest part of the canvas above the open panels or between them; the whole one where they cover it. */
export function freePart(canvas: Box, panels: readonly Box[]): Box {
  let free = canvas;
  for (const { left, top, right } of panels) {
    const above = { ...free, bottom: Math.min(free.bottom, top) };
    const leftOf = { ...free, right: Math.min(free.right, left) };
    const rightOf = { ...free, left: Math.max(free.left, right) };
    free = [above, leftOf, rightOf].reduce((best, part) => (areaOf(part) > areaOf(best) ? part : best));
  }
  return areaOf(free) ? free : canvas;
}
