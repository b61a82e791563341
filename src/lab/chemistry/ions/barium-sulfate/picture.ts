/** A tube in a water bath: how much precipitates, and that acid doesn't dissolve it. */
import { grains, precipitate } from '../../../apparatus/contents';
import { beaker, liquid, surfaceOf, testTube } from '../../../apparatus/glassware';
import { figures, percent, short } from '../../../numbers';
import { BROWN, GREEN, GREY, RED } from '../../../picture/palette';
import type { Pen } from '../../../picture/pen';
import type { Sheet } from '../../../picture/sheet';
import type { Look } from '../../lesson';
import { recordNote } from '../../record';
import { ACIDS, type BariumModel, bariumModel } from './model';

const TUBE = { x: 120, y: 14, w: 62, h: 220 };
const BATH = { x: 120, y: 96, w: 172, h: 152 };
const BOTTOM = TUBE.y + TUBE.h;
/** mL that fill this tube: both solutions together are 20 at most */
const BRIM = 24;

function paint(pen: Pen, m: BariumModel): void {
  const surface = surfaceOf(TUBE, m.volume / BRIM);
  const depth = BOTTOM - surface;
  // the bottom is round; even the thickest leaves some liquid above it
  const heap = 2 * Math.sqrt(m.mPre);
  beaker(pen, BATH, () => liquid(pen, BATH, BATH.y + 20));
  testTube(pen, TUBE, () => {
    liquid(pen, TUBE, surface, 'rgba(206,220,228,.9)');
    grains(pen, { x: TUBE.x - TUBE.w / 2, y: surface, w: TUBE.w, h: depth }, 2 * m.turbidity, '#FFFFFF');
    precipitate(pen, TUBE, heap);
  });
  const besides = BATH.x + BATH.w / 2 + 10;
  pen.text('白色 BaSO4', besides, BOTTOM - heap / 2, { bold: true });
  if (m.acid !== 'none')
    pen.text('酸洗后仍不溶解', besides, BOTTOM - heap / 2 - 20, { bold: true, color: GREEN });
  pen.text(`水浴 ${m.temperature} ℃`, besides, BATH.y + 30, { color: GREY });
}

export function picture({ p, rows, ionic }: Look): Sheet {
  const m = bariumModel(p);
  return {
    title: '硫酸根离子的检验：BaCl2 + Na2SO4',
    lines: [ionic, m.acid === 'none' ? '未酸化' : `已加${ACIDS[m.acid]}`],
    apparatus: { x: 30, y: 0, w: 300, h: 256, paint: pen => paint(pen, m) },
    readings: [
      ['沉淀完全度', percent(m.complete), m.isComplete ? GREEN : RED],
      ['m(BaSO4)', `${figures(m.mPre, 3)} mg`, BROWN],
      ['n(BaSO4)', `${figures(m.nPre, 3)} mmol`, BROWN],
      ['n(Ba2+)', `${figures(m.nBa, 3)} mmol`],
      ['n(SO42-)', `${figures(m.nSO4, 3)} mmol`],
      ['c(Ba2+)', `${figures(m.cBaLeft, 2)} mol/L`],
      ['沉降（变清）', `约 ${short(m.settling, 0)} s`],
    ],
    notes: [
      recordNote(rows, [
        ['nPre', 'n/mmol'],
        ['mPre', 'm/mg'],
        ['complete', '完全度/%'],
        ['settle', '变清/s'],
      ]),
    ],
  };
}
