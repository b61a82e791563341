/** Test tubes side by side, each with what it shows. */
import type { ChemistryPen } from '../contract';
import { inside, tube, tubeCavity } from './apparatus';
import type { Caption } from './captions';

export interface Sample {
  label: string;
  /** what is seen in it */
  result: string;
  liquid: string;
  /** a solid at the bottom */
  solid?: string;
}

const TUBE = { w: 54, h: 190 };
const SURFACE = 84;
/** from one tube to the next */
export const PITCH = 128;

/** The first tube stands about the axis x; each takes a column of `PITCH`. */
export function tubeRow(
  g: ChemistryPen,
  caption: Caption,
  x: number,
  y: number,
  samples: readonly Sample[],
): void {
  samples.forEach(({ label, result, liquid, solid }, i) => {
    const cx = x + i * PITCH;
    inside(g, tubeCavity(cx, y, TUBE.w, TUBE.h), () => {
      g.liquid(cx - TUBE.w / 2, y + SURFACE, TUBE.w, TUBE.h, liquid);
      if (solid) g.rect(cx - TUBE.w / 2, y + TUBE.h - 44, TUBE.w, 44, solid, true);
    });
    tube(g, cx, y, TUBE.w, TUBE.h);
    caption(label, cx, y - 14, { align: 'center' });
    caption(result, cx, y + TUBE.h + 24, { align: 'center', bold: true });
  });
}
