/** A gas chamber, a porous electrode, the electrolyte, and the same mirrored. */
import { electrode, flow, lamp, meter, route, wire } from '../../../apparatus/circuit';
import { grains } from '../../../apparatus/contents';
import { clamp } from '../../../numbers';
import { BLUE, RED, WHITE } from '../../../picture/palette';
import type { Pen } from '../../../picture/pen';
import type { Sheet } from '../../../picture/sheet';
import { ACID } from '../../colours';
import { recordNote } from '../../record';
import { type MeteredLook, measureOf, readingOf } from '../process';
import { fuelledCell } from './model';

const MIDDLE = 200;
const TANK = { x: 72, y: 92, w: 256, h: 130 };
const PLATE = { w: 14, y: 78, h: 144 };
const [NEGATIVE, POSITIVE] = [142, 258];
const WIRE = 28;
const [HYDROGEN, OXYGEN] = ['#3F74B5', '#B23A2A'];

/** Molecules drift from the inlet into the electrode, where they are used up. `way` 1 to the right, −1 to the left */
function paintGas(pen: Pen, from: number, way: 1 | -1, clock: number, color: string): void {
  for (let i = 0; i < 8; i++) {
    const share = (i / 8 + 0.14 * clock) % 1;
    const [x, y] = [from + way * 50 * share, TANK.y + 44 + 66 * ((0.37 * i) % 1)];
    for (const side of [-2, 2]) pen.circle(x + side, y, 2.3, { fill: color, stroke: null });
  }
}

function paintIons(pen: Pen, isAlkaline: boolean, clock: number): void {
  const [from, to] = isAlkaline ? [POSITIVE - 14, NEGATIVE + 14] : [NEGATIVE + 14, POSITIVE - 14];
  for (let i = 0; i < 8; i++) {
    const share = (i / 8 + 0.12 * clock) % 1;
    const y = TANK.y + 52 + 40 * ((0.61 * i) % 1);
    pen.circle(from + (to - from) * share, y, 2.6, { fill: isAlkaline ? BLUE : RED, stroke: null });
  }
}

function paint(pen: Pen, isAlkaline: boolean, strength: number, clock: number): void {
  pen.box(TANK.x, TANK.y, TANK.w, TANK.h, { fill: WHITE }, 2);
  pen.box(NEGATIVE, TANK.y + 14, POSITIVE - NEGATIVE, TANK.h - 15, {
    fill: isAlkaline ? '#DDE2F2' : ACID,
    stroke: null,
  });
  paintGas(pen, TANK.x + 8, 1, clock, HYDROGEN);
  paintGas(pen, TANK.x + TANK.w - 8, -1, clock, OXYGEN);
  paintIons(pen, isAlkaline, clock);
  const circuit = route(NEGATIVE, PLATE.y, NEGATIVE, WIRE, POSITIVE, PLATE.y);
  wire(pen, circuit);
  flow(pen, circuit, clock);
  lamp(pen, MIDDLE - 24, WIRE, strength);
  meter(pen, MIDDLE + 24, WIRE, 'A', strength);
  for (const x of [NEGATIVE, POSITIVE]) {
    electrode(pen, { x, ...PLATE }, '#77776F');
    grains(pen, { ...PLATE, x: x - PLATE.w / 2 }, 70, '#3A3A36');
  }
  const wet = isAlkaline ? NEGATIVE - 12 : POSITIVE + 12;
  for (let i = 0; i < 4; i++)
    pen.circle(wet, TANK.y + 46 + ((24 * i + 10 * clock) % 74), 2.8, {
      fill: '#78B4E1',
      stroke: HYDROGEN,
      width: 0.7,
    });

  const middle = { align: 'center', bold: true } as const;
  pen.text(['负极（－）H2', '负极'], NEGATIVE - 12, 68, { bold: true, align: 'right' });
  pen.text(['正极（＋）O2', '正极'], POSITIVE + 12, 68, { bold: true });
  pen.text('H2 →', TANK.x - 6, TANK.y + 76, { bold: true, align: 'right', color: HYDROGEN });
  pen.text('← O2', TANK.x + TANK.w + 6, TANK.y + 76, { bold: true, color: OXYGEN });
  pen.text('e-', NEGATIVE - 10, WIRE + 14, { align: 'right', color: RED });
  pen.text('e-', POSITIVE + 10, WIRE + 14, { color: RED });
  pen.text(isAlkaline ? ['← OH-（移向负极）', '← OH-'] : ['H+ →（移向正极）', 'H+ →'], MIDDLE, TANK.y + 32, {
    ...middle,
    color: isAlkaline ? BLUE : RED,
  });
  pen.text(
    isAlkaline ? ['KOH 溶液（碱性电解质）', 'KOH 溶液'] : ['稀 H2SO4（酸性电解质）', '稀硫酸'],
    MIDDLE,
    TANK.y + 114,
    { align: 'center' },
  );
  const side = isAlkaline ? TANK.x + 30 : TANK.x + TANK.w - 30;
  pen.text(isAlkaline ? '负极生成水' : '正极生成水', side, TANK.y + TANK.h + 14, {
    align: 'center',
    color: HYDROGEN,
  });
}

export function picture({ p, rows, t, equation, measured }: MeteredLook): Sheet {
  const { isAlkaline } = fuelledCell(p);
  const strength = clamp(measureOf(measured, 'current', 90) / 300, 0.1, 1);
  return {
    title: `氢氧燃料电池（${isAlkaline ? '碱性电解质 KOH' : '酸性电解质 稀 H2SO4'}）`,
    lines: [`总反应：${equation}`, isAlkaline ? 'OH- 移向负极，pH 减小' : 'H+ 移向正极，pH 增大'],
    apparatus: { x: 24, y: 4, w: 352, h: 240, paint: pen => paint(pen, isAlkaline, strength, t) },
    readings: [
      readingOf(measured, 'emf', '工作电压 U', 'V', 2),
      readingOf(measured, 'current', '电流 I', 'mA', 1, RED),
      readingOf(measured, 'q', '电量 Q', 'C', 1),
      readingOf(measured, 'h2Used', '消耗 V(H2)', 'mL', 1, HYDROGEN),
      readingOf(measured, 'o2Used', '消耗 V(O2)', 'mL', 1, OXYGEN),
      readingOf(measured, 'ph', '电解质 pH', '', 2),
    ],
    notes: [
      recordNote(rows, [
        ['q', 'Q/C'],
        ['h2Used', 'V(H2)/mL'],
      ]),
    ],
  };
}
