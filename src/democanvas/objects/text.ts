import { onScreen } from '../camera';
import { PAL } from '../drawing/palette';
import { write } from '../drawing/pen';
import type { Point } from '../state';
import { isNum, isStr } from '../values';
import { pixelOffset } from './dot';
import type { ObjectKind } from './kind';

/** Its TeX form is an element of the page over the canvas. */
export const text: ObjectKind<Point> = {
  yields: 'pt',
  evaluate: (entry, scene) => scene.point(entry.at),
  extent: (point, box) => box.include(point.x, point.y),
  paint(engine, entry, point) {
    if (!isStr(entry.text) || !entry.text) return;
    const { x, y } = onScreen(engine, point);
    const offset = pixelOffset(entry.offset, 0, -14);
    write(engine.pen, entry.text, x + offset.x, y + offset.y, {
      color: isStr(entry.color) ? entry.color : PAL.white,
      size: isNum(entry.size) ? entry.size : 12,
      align: isStr(entry.align) ? (entry.align as CanvasTextAlign) : 'center',
      baseline: isStr(entry.baseline) ? (entry.baseline as CanvasTextBaseline) : 'middle',
    });
  },
};
