/** Test tubes side by side: what was put into each, and what is seen. */
import { faded } from '../picture/palette';
import type { Box, Pen } from '../picture/pen';
import { testTube } from './glassware';

export interface Sample {
  /** above the tube */
  name: string | readonly string[];
  /** below it */
  seen: string | readonly string[];
  /** paints what is in it */
  fill(tube: Box): void;
  /** framed, among samples that are there to compare */
  isChosen?: boolean;
}

/** `first` is the box of the first tube, `pitch` the way from one to the next. */
export function tubeRow(pen: Pen, first: Box, pitch: number, samples: readonly Sample[]): void {
  samples.forEach(({ name, seen, fill, isChosen }, i) => {
    const tube = { ...first, x: first.x + i * pitch };
    const { x, y, w, h } = tube;
    testTube(pen, tube, () => fill(tube));
    if (isChosen) pen.box(x - w / 2 - 11, y - 9, w + 22, h + 18, { stroke: faded(0.55), dash: [5, 4] }, 6);
    pen.text(name, x, y - 20, { align: 'center', bold: isChosen });
    pen.text(seen, x, y + h + 20, { align: 'center', bold: true });
  });
}
