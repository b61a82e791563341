/** Both metals in one beaker of acid, or each in its own solution with a salt bridge between them. */
import { electrode, flow, meter, route, wire } from '../../../apparatus/circuit';
import { bubbles, grains } from '../../../apparatus/contents';
import { beaker, liquid, tubing } from '../../../apparatus/glassware';
import { BLUE, COPPER, RED, ZINC } from '../../../picture/palette';
import type { Pen } from '../../../picture/pen';
import type { Sheet } from '../../../picture/sheet';
import { COPPER_GRAINS } from '../../colours';
import { recordNote } from '../../record';
import { type MeteredLook, measureOf, readingOf } from '../process';
import { dischargedCell } from './model';

const [MIDDLE, WIRE, SURFACE, BOTTOM] = [200, 24, 152, 246];
const PLATE = { y: 80, w: 16, h: 150 };
const GLASS = { y: 118, h: BOTTOM - 118 };

function paint(pen: Pen, m: ReturnType<typeof dischargedCell>, strength: number, clock: number): void {
  const [zinc, copper] = m.hasBridge ? [100, 300] : [142, 258];
  const solution = (x: number, w: number, color?: string) => {
    const glass = { x, w, ...GLASS };
    beaker(pen, glass, () => liquid(pen, glass, SURFACE, color));
  };
  if (m.hasBridge) {
    solution(zinc, 130);
    solution(copper, 130, `rgba(58,132,205,${0.3 + 0.17 * m.c})`);
    tubing(pen, route(148, 190, 148, 102, 252, 190), '#EFE6CF', 14);
  } else solution(MIDDLE, 250);

  const circuit = route(zinc, PLATE.y, zinc, WIRE, copper, PLATE.y);
  wire(pen, circuit);
  flow(pen, circuit, clock);
  meter(pen, MIDDLE, WIRE, 'G', 0.5 + 0.5 * strength);
  electrode(pen, { x: zinc, ...PLATE }, m.isSanded ? ZINC : '#8E8E86');
  electrode(pen, { x: copper, ...PLATE }, COPPER);
  const wet = { x: copper - 12, y: SURFACE + 4, w: 24, h: 74 };
  if (m.hasBridge) grains(pen, wet, 120 * strength, COPPER_GRAINS);
  else bubbles(pen, { ...wet, x: copper - 20, w: 40 }, 4 + 18 * strength, clock);

  const [bold, centred] = [{ bold: true }, { align: 'center' } as const];
  pen.text(['Zn（负极）', 'Zn －'], zinc - 14, 96, { bold: true, align: 'right' });
  pen.text(['Cu（正极）', 'Cu ＋'], copper + 14, 96, bold);
  pen.text('e- →', (zinc + MIDDLE) / 2 - 8, WIRE - 13, { ...centred, color: RED });
  const [cation, anion, height] = m.hasBridge ? ['K+ →', '← Cl-', 120] : ['H+ →', '← SO42-', 176];
  pen.text(cation, MIDDLE, height, { ...centred, color: RED });
  pen.text(anion, MIDDLE, height + 22, { ...centred, color: BLUE });
  if (m.hasBridge) {
    pen.text('Cu 析出', copper + 72, SURFACE + 16, { bold: true, color: COPPER });
    pen.text(['盐桥（饱和 KCl 琼胶）', '盐桥'], MIDDLE, 84, centred);
    pen.text('ZnSO4', zinc, BOTTOM + 16, centred);
    pen.text('CuSO4', copper, BOTTOM + 16, centred);
  } else {
    pen.text('H2↑', copper + 24, SURFACE + 16, bold);
    pen.text('稀硫酸', MIDDLE, BOTTOM - 12, centred);
  }
}

export function picture({ p, rows, t, ionic, measured }: MeteredLook): Sheet {
  const m = dischargedCell(p);
  /** of full scale: nearly in proportion up to 25 mA, softer beyond */
  const swing = 1 - Math.exp(-measureOf(measured, 'current', m.current) / 25);
  return {
    title: `Cu-Zn 原电池（${m.hasBridge ? '盐桥双液' : '稀硫酸单液'}）`,
    lines: [
      ionic,
      `电子：锌 →（导线）→ 铜　·　${m.hasBridge ? '盐桥中 K+ 移向 CuSO4 一侧' : '溶液中 H+ 移向正极（铜）'}`,
    ],
    apparatus: { x: 20, y: 0, w: 360, h: 274, paint: pen => paint(pen, m, swing, t) },
    readings: [
      readingOf(measured, 'emf', '电动势 E', 'V', 2),
      readingOf(measured, 'current', '电流 I', 'mA', 1, RED),
      readingOf(measured, 'q', '电量 Q', 'C', 1),
      readingOf(measured, 'znLoss', '溶解的锌', 'mg', 2),
      m.hasBridge
        ? readingOf(measured, 'cuGain', '析出的铜', 'mg', 2, COPPER)
        : readingOf(measured, 'h2', '氢气', 'mL', 2),
    ],
    notes: [
      recordNote(rows, [
        ['q', 'Q/C'],
        ['znLoss', 'm(Zn)/mg'],
      ]),
    ],
  };
}
