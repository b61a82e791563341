/** A wire stretched on a metre rule, the current led in and out by two clips; the voltmeter joined outside or inside. */
import {
  battery,
  closedSwitch,
  flow,
  lead,
  meter,
  node,
  rheostat,
  route,
  throughRheostat,
  wire,
} from '../../../apparatus/circuit';
import { ruler } from '../../../apparatus/fittings';
import { micrometer } from '../../../apparatus/micrometer';
import { fixed, powerText } from '../../../numbers';
import { AMBER, BLUE, GREEN, GREY, IRON, RED } from '../../../picture/palette';
import type { Pen, Point } from '../../../picture/pen';
import type { Sheet } from '../../../picture/sheet';
import type { Look } from '../../lesson';
import { AMMETER, isBeyond, UNRECORDED, VOLTMETER } from '../instruments';
import { circuitOf, type PARAMS, type Row, type Setup, sectionOf } from './model';

const [LEFT, RIGHT, TOP, BOTTOM] = [14, 290, 66, 156];
/** the rule begins at the fixed clip */
const METRE = { x: 84, length: 172 };
/** where the wire from the movable clip runs, and the voltmeter stands */
const [RAIL, ABOVE] = [TOP - 17, 18];

function paint(pen: Pen, p: Setup, { U, I }: Row, t: number): void {
  const { L } = p;
  const { material, inside } = circuitOf(p);
  const clip = METRE.x + L * METRE.length;
  // the slider moves to the right for a larger current: less of the winding is left in the circuit
  const slide = { x: 196, y: BOTTOM, length: 62, slider: I / AMMETER.range, used: 'right' } as const;
  const loop: Point[] = [
    ...route(LEFT, BOTTOM, LEFT, TOP, clip, RAIL, RIGHT, BOTTOM),
    ...throughRheostat(slide).reverse(),
    [LEFT, BOTTOM],
  ];
  ruler(pen, { x: METRE.x, y: TOP + 4, length: METRE.length, cm: 100, isLevel: true });
  wire(pen, loop);
  pen.line(METRE.x, TOP, METRE.x + METRE.length, TOP, { stroke: AMBER, width: 2.4 });
  flow(pen, loop, t);

  const from = inside ? 21 : METRE.x;
  lead(pen, route(from, TOP, from, ABOVE, clip, RAIL));
  node(pen, from, TOP, BLUE);
  node(pen, clip, RAIL, BLUE);
  meter(pen, (METRE.x + clip) / 2, ABOVE, 'V', U / VOLTMETER.range);
  meter(pen, 46, TOP, 'A', I / AMMETER.range);
  for (const x of [METRE.x, clip]) pen.box(x - 2.5, TOP - 5, 5, 10, { fill: IRON, width: 1 }, 1);
  const under = TOP + 37;
  pen.line(METRE.x, under, clip, under, { stroke: GREEN });
  for (const x of [METRE.x, clip]) pen.line(x, under - 3, x, under + 3, { stroke: GREEN });
  battery(pen, 66, BOTTOM, 'left', 2);
  closedSwitch(pen, 134, BOTTOM);
  rheostat(pen, slide);

  pen.text(`${fixed(U, 2)} V`, clip + 6, ABOVE, { color: isBeyond(U, VOLTMETER) ? RED : BLUE });
  pen.text(`${fixed(I, 2)} A`, 46, TOP + 25, { align: 'center', color: RED });
  pen.text(`${material.name}丝接入长度 L = ${fixed(L, 3)} m`, METRE.x, under + 12, { color: GREEN });
  pen.text('cm', METRE.x + METRE.length + 13, TOP + 20);
  const caption = { align: 'center', color: GREY } as const;
  pen.text('学生电源', 66, BOTTOM + 18, caption);
  pen.text('S', 134, BOTTOM + 18, caption);
  pen.text('滑动变阻器（限流）', 228, BOTTOM + 18, caption);
}

export function picture({ p, now, isRecorded, t }: Look<typeof PARAMS, Row>): Sheet {
  const { material, inside, warming } = circuitOf(p);
  return {
    lines: [
      'ρ = RS/L = πd²U/(4LI)',
      `材料：${material.name}，电流表${inside ? '内接' : '外接'}，电压表 R_v ≈ ${VOLTMETER.resistance / 1000} kΩ`,
    ],
    apparatus: { x: 6, y: 0, w: 292, h: 182, paint: pen => paint(pen, p, now, t) },
    aside: micrometer(now.d),
    readings: [
      ['R = U/I', `${fixed(now.R, 3)} Ω`, RED],
      ['ρ = RS/L', `${powerText(now.rho, 3)} Ω·m`, GREEN],
      ['直径 d', `${fixed(now.d, 3)} mm`],
      ['截面积 S', `${powerText(sectionOf(now.d), 2)} m²`],
      ['金属丝升温 ΔT', `${fixed(warming, 1)} K`],
    ],
    notes: [
      isBeyond(now.U, VOLTMETER) && ['warning', '电压表已超过量程 3 V，请减小电流'],
      ['faint', isRecorded ? '示数是最近一组记录' : UNRECORDED],
    ],
  };
}
