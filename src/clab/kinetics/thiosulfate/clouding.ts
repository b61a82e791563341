/**
 * A tube that clouds over, and the cross below it as seen from above. Time runs faster than in the
 * laboratory, equally for the tubes that are compared.
 */
import type { BenchLiveState } from '../../../bench/contract';
import type { ChemistryPen } from '../../contract';
import { beaker, inside, tube, tubeCavity } from '../../metals/kit/apparatus';
import type { Caption } from '../../metals/kit/captions';
import { clamp } from '../../metals/kit/conditions';
import { particles } from '../../metals/kit/effects';
import { faded } from '../../metals/kit/lines';

const TUBE = { w: 52, h: 150 };
const SURFACE = 58;
const PAPER = { below: 206, radius: 30 };
const SULFUR = '233,222,150';

export interface Mixture {
  label: string;
  /** until the cross is hidden, s */
  t: number;
  /** colour of the water that the tube stands in */
  bath?: string;
}

/** Seconds since mixing: the moment when the faster tube hides its cross, until the clock runs. */
export function elapsedOf({ t, phase }: BenchLiveState<unknown>, mixtures: readonly Mixture[]): number {
  const times = mixtures.map(mixture => mixture.t);
  return t ? phase * 1.1 * Math.max(...times) : Math.min(...times);
}

export function clouding(
  g: ChemistryPen,
  caption: Caption,
  [cx, y]: readonly [number, number],
  { label, t, bath }: Mixture,
  elapsed: number,
): void {
  const progress = elapsed / t;
  const clouded = clamp(progress, 0, 1);
  if (bath) {
    const { w, h } = { w: 118, h: 118 };
    inside(g, beaker(g, cx - w / 2, y + 44, w, h), () => g.liquid(cx - w / 2, y + 62, w, h, bath));
  }
  inside(g, tubeCavity(cx, y, TUBE.w, TUBE.h), () => {
    g.liquid(cx - TUBE.w / 2, y + SURFACE, TUBE.w, TUBE.h, 'rgba(222,234,240,.7)');
    g.rect(cx - TUBE.w / 2, y + SURFACE, TUBE.w, TUBE.h, `rgba(${SULFUR},${0.9 * clouded})`, true);
    const middle = [cx, y + (SURFACE + TUBE.h) / 2] as const;
    particles(g, 3, middle, [TUBE.w / 2, 44], Math.round(90 * clouded), 'rgba(190,172,84,.7)');
  });
  tube(g, cx, y, TUBE.w, TUBE.h);

  const [py, r] = [y + PAPER.below, PAPER.radius];
  g.circle(cx, py, r, 'rgba(255,255,255,1)', true);
  g.line(cx - 14, py - 14, cx + 14, py + 14, faded(0.9), 5);
  g.line(cx - 14, py + 14, cx + 14, py - 14, faded(0.9), 5);
  g.circle(cx, py, r, `rgba(${SULFUR},${clouded})`, true);
  g.circle(cx, py, r, faded(0.7), false, 1.6);
  caption(label, cx, y - 12, { align: 'center', bold: true });
  caption(progress >= 1 ? '十字看不见了' : '十字还看得见', cx, py + r + 20, { align: 'center' });
}
