export interface Box {
  x: number;
  y: number;
  w: number;
  h: number;
}

export const areApart = (a: Box, b: Box): boolean =>
  a.x + a.w <= b.x || b.x + b.w <= a.x || a.y + a.h <= b.y || b.y + b.h <= a.y;
