/**
 * Two mixtures cloud over side by side, each with the cross below it as seen from above. Time runs faster
 * than in the laboratory, equally for both.
 */
import { grains } from '../../apparatus/contents';
import { tubeHolder } from '../../apparatus/fittings';
import { beaker, liquid, surfaceOf, testTube } from '../../apparatus/glassware';
import { spiritLamp } from '../../apparatus/heating';
import { clamp, fixed } from '../../numbers';
import { WHITE } from '../../picture/palette';
import type { Pen } from '../../picture/pen';
import type { Scene } from '../../picture/sheet';
import type { Note } from '../../picture/words';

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

/** s of the picture's clock from one start to the next */
const CYCLE = 10;
const TUBE = { y: 26, w: 56, h: 150 };
const CROSS = { y: 226, r: 30, arm: 14 };

function clouding(pen: Pen, x: number, { label, t, bath, isHeated }: Mixture, elapsed: number): void {
  const clouded = clamp(elapsed / t, 0, 1);
  // over a flame it is held, and holds less
  const tube = { x, ...TUBE, h: isHeated ? 100 : TUBE.h };
  const basin = { x, y: 78, w: 118, h: 108 };
  if (bath) beaker(pen, basin, () => liquid(pen, basin, basin.y + 16, bath));
  testTube(pen, tube, () => {
    const surface = surfaceOf(tube, isHeated ? 0.34 : 0.6);
    const within = { x: x - TUBE.w / 2, y: surface, w: TUBE.w, h: tube.y + tube.h - surface };
    liquid(pen, tube, surface, '#E4ECF0');
    pen.box(within.x, within.y, within.w, within.h, {
      fill: `rgba(233,222,150,${0.9 * clouded})`,
      stroke: null,
    });
    grains(pen, within, 90 * clouded, '#BEAC54');
  });
  if (isHeated) {
    tubeHolder(pen, x, TUBE.y + 24, TUBE.w, -1);
    spiritLamp(pen, x, TUBE.y + 122, 18);
  }
  const { y, r, arm } = CROSS;
  pen.circle(x, y, r, { fill: WHITE, stroke: null });
  for (const d of [-arm, arm]) pen.line(x - arm, y - d, x + arm, y + d, { width: 5 });
  pen.circle(x, y, r, { fill: `rgba(233,222,150,${clouded})` });
  pen.text(label, x, 10, { align: 'center', bold: true });
  pen.text(clouded < 1 ? '十字还看得见' : '十字看不见了', x, y + r + 16, { align: 'center' });
}

/** `clock` 0: it stands at the moment when the faster one hides its cross. */
export function cloudingPair(mixtures: readonly [Mixture, Mixture], clock: number): Scene {
  const times = mixtures.map(mixture => mixture.t);
  const elapsed = clock ? ((clock % CYCLE) / CYCLE) * 1.1 * Math.max(...times) : Math.min(...times);
  const margin = mixtures.some(({ isHeated }) => isHeated) ? 46 : 0; // for the holder's grip
  return {
    x: -margin,
    y: 0,
    w: 300 + margin,
    h: 306,
    paint(pen) {
      mixtures.forEach((mixture, i) => {
        clouding(pen, 76 + 148 * i, mixture, elapsed);
      });
      pen.text(`混合后 ${fixed(elapsed, 1)} s`, 150, 296, { align: 'center', bold: true });
    },
  };
}
