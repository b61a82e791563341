/** A U-tube with an electrode in each arm, on a direct-current source: the electrolysis of the textbook. */
import { electrode } from '../../apparatus/circuit';
import { bubbles } from '../../apparatus/contents';
import { armsOf, liquid, uTube } from '../../apparatus/glassware';
import { BLUE, GRAPHITE, RED, WHITE } from '../../picture/palette';
import type { Box, Pen } from '../../picture/pen';
import { nameSource, source } from './source';

const TUBE = { x: 200, y: 92, w: 168, h: 160 };
export const [CATHODE, ANODE] = armsOf(TUBE);
export const SURFACE = 120;
const ROD = { y: 66, w: 12, h: 128 };

/** of chlorine as a caption; its bubbles are paler */
export const CHLORINE = '#66720F';

/** the wet part of an electrode, and the water in which its gas rises */
export const wetPart = (x: number): Box => ({
  x,
  y: SURFACE,
  w: ROD.w + 4,
  h: ROD.y + ROD.h - SURFACE + 2,
});
export const gasFrom = (pen: Pen, x: number, strength: number, clock: number): void =>
  bubbles(pen, { x: x - 18, y: SURFACE + 3, w: 36, h: 70 }, 5 + 10 * strength, clock);

interface Electrolysis {
  /** of the solution */
  color?: string;
  anode?: string;
  names: { cathode: string; anode: string; cation: string; anion: string };
  /** null while next to nothing flows */
  clock: number | null;
  /** paints what colours the liquid */
  fill?(): void;
}

export function electrolysis(pen: Pen, own: Electrolysis): void {
  const { color, anode = GRAPHITE, names, clock, fill } = own;
  uTube(pen, TUBE, () => {
    liquid(pen, TUBE, SURFACE, color);
    fill?.();
  });
  source(pen, CATHODE, ANODE, ROD.y, clock);
  electrode(pen, { x: CATHODE, ...ROD }, GRAPHITE);
  electrode(pen, { x: ANODE, ...ROD }, anode);

  const middle = { align: 'center' } as const;
  pen.text([`阴极 ${names.cathode}（－）`, '阴极 －'], CATHODE - 30, 102, { bold: true, align: 'right' });
  pen.text([`阳极 ${names.anode}（＋）`, '阳极 ＋'], ANODE + 30, 102, { bold: true });
  nameSource(pen, CATHODE, ANODE);
  pen.text(`← ${names.cation}`, TUBE.x, TUBE.y + TUBE.h - 30, { ...middle, color: RED });
  pen.text(`${names.anion} →`, TUBE.x, TUBE.y + TUBE.h - 12, { ...middle, color: BLUE });
}

/** Moist starch-iodide paper at the mouth of the anode's arm: chlorine turns it blue. */
export function testPaper(pen: Pen, isBlue: boolean): void {
  pen.box(ANODE + 14, TUBE.y - 18, 32, 12, { fill: isBlue ? '#3F5FA8' : WHITE, width: 1 }, 1);
  if (isBlue) pen.text(['KI 淀粉试纸变蓝', '试纸变蓝', '变蓝'], ANODE + 52, TUBE.y - 12, { color: BLUE });
}
