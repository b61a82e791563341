import { expect, test } from '@playwright/test';
import { type Box, freePart } from './free-part';

const box = (left: number, top: number, right: number, bottom: number): Box => ({ left, top, right, bottom });

test('the cloud gets what card and drawer leave of the canvas', () => {
  const phone = box(0, 0, 390, 738);
  const laptop = box(0, 0, 1440, 842);
  const drawer = box(0, -58, 460, 842);
  const card = box(960, 0, 1440, 842);
  const cases: [screen: string, canvas: Box, panels: Box[], free: Box][] = [
    ['nothing open', laptop, [], laptop],
    ['sheet', phone, [box(0, 215, 390, 738)], box(0, 0, 390, 215)],
    ['drawer over everything', phone, [box(0, -106, 390, 738)], phone],
    ['card', laptop, [card], box(0, 0, 960, 842)],
    ['drawer', laptop, [drawer], box(460, 0, 1440, 842)],
    ['both', laptop, [drawer, card], box(460, 0, 960, 842)],
  ];
  for (const [screen, canvas, panels, free] of cases) expect(freePart(canvas, panels), screen).toEqual(free);
});
