/**
 * Two mixtures cloud over side by side, each with the cross below it as seen from above. Time runs faster
 * than in the laboratory, equally for both.
 */
import type { BenchLiveState } from '../../../bench/contract';
import type { ChemistryPen } from '../../contract';
import { beaker, inside, tube, tubeCavity } from '../../kit/apparatus';
import type { Caption } from '../../kit/captions';
import { clamp } from '../../kit/conditions';
import { flame, particles } from '../../kit/effects';
import { faded } from '../../kit/lines';
import type { Note } from '../../kit/notes';
import { fixed } from '../kit/numbers';

export const CLOUDING_NOTE: Note = ['faint', '圆圈是从管口向下看到的十字；画面比实际快'];

interface Mixture {
  label: string;
  /** until the cross is hidden, s */
  t: number;
  /** colour of the water that the tube stands in */
  bath?: string;
  /** over a flame */
  isHeated?: boolean;
}

const TOP = 46;
const TUBE = { w: 52, h: 150 };
const SURFACE = TOP + 58;
const BATH = { w: 118, h: 118, top: TOP + 44 };
const CROSS = { y: TOP + 206, r: 30, arm: 14 };
const SULFUR = '233,222,150';

export function cloudingPair(
  g: ChemistryPen,
  caption: Caption,
  { t, phase }: BenchLiveState<unknown>,
  mixtures: readonly [Mixture, Mixture],
): void {
  const times = mixtures.map(mixture => mixture.t);
  // until the clock runs: the moment when the faster one hides its cross
  const elapsed = t ? phase * 1.1 * Math.max(...times) : Math.min(...times);
  mixtures.forEach((mixture, i) => {
    clouding(g, caption, 90 + 150 * i, mixture, elapsed);
  });
  caption(`混合后 ${fixed(elapsed, 1)} s`, 165, CROSS.y + CROSS.r + 44, { align: 'center', bold: true });
}

function clouding(g: ChemistryPen, caption: Caption, cx: number, mixture: Mixture, elapsed: number): void {
  const { label, t, bath, isHeated } = mixture;
  const clouded = clamp(elapsed / t, 0, 1);
  const left = cx - TUBE.w / 2;
  if (bath) {
    const { w, h, top } = BATH;
    inside(g, beaker(g, cx - w / 2, top, w, h), () => g.liquid(cx - w / 2, top + 18, w, h, bath));
  }
  if (isHeated) flame(g, cx, TOP + TUBE.h + 21, 18, 14);
  inside(g, tubeCavity(cx, TOP, TUBE.w, TUBE.h), () => {
    g.rect(left, TOP, TUBE.w, TUBE.h, g.paper, true); // the bath's colour stays outside
    g.liquid(left, SURFACE, TUBE.w, TUBE.h, 'rgba(222,234,240,.7)');
    g.rect(left, SURFACE, TUBE.w, TUBE.h, `rgba(${SULFUR},${0.9 * clouded})`, true);
    const middle = [cx, (SURFACE + TOP + TUBE.h) / 2] as const;
    particles(g, 3, middle, [TUBE.w / 2, 44], Math.round(90 * clouded), 'rgba(190,172,84,.7)');
  });
  tube(g, cx, TOP, TUBE.w, TUBE.h);

  const { y, r, arm } = CROSS;
  g.circle(cx, y, r, 'rgba(255,255,255,1)', true);
  for (const d of [-arm, arm]) g.line(cx - arm, y - d, cx + arm, y + d, faded(0.9), 5);
  g.circle(cx, y, r, `rgba(${SULFUR},${clouded})`, true);
  g.circle(cx, y, r, faded(0.7), false, 1.6);
  caption(label, cx, TOP - 12, { align: 'center', bold: true });
  caption(clouded < 1 ? '十字还看得见' : '十字看不见了', cx, y + r + 20, { align: 'center' });
}
