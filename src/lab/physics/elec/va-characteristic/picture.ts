/** The rheostat divides the supply's voltage: the lamp gets the part between the slider P and the end B. */
import {
  battery,
  closedSwitch,
  flow,
  lamp,
  lead,
  meter,
  node,
  rheostat,
  route,
  wire,
} from '../../../apparatus/circuit';
import { fixed } from '../../../numbers';
import { BLUE, GREY, RED } from '../../../picture/palette';
import type { Pen } from '../../../picture/pen';
import { plot } from '../../../picture/plot';
import type { Sheet } from '../../../picture/sheet';
import type { Look } from '../../lesson';
import { AMMETER, isBeyond, UNRECORDED, VOLTMETER } from '../instruments';
import { circuitOf, type PARAMS, type Row, type Setup } from './model';

const [LEFT, RIGHT] = [14, 288];
/** heights of the lamp's loop, the slider's lead, the rheostat and the supply */
const [LOAD, LEAD, DIVIDER, SUPPLY] = [40, 107, 122, 158];
const [AMMETER_X, LAMP_X, BATTERY_X] = [78, 186, 104];
/** where the lamp's return joins the wire from B */
const JOINT = 264;
const [A, B] = [62, 240];

function paint(pen: Pen, p: Setup, { U, I }: Row, t: number): void {
  const { bulb, inside, brightness } = circuitOf(p);
  const slider = 1 - p.U / VOLTMETER.range;
  const P = A + (B - A) * slider;
  const supply = route(BATTERY_X, SUPPLY, 36, DIVIDER, JOINT, SUPPLY, BATTERY_X);
  const load = route(P, DIVIDER, P, LEAD, LEFT, LOAD, RIGHT, DIVIDER, JOINT);
  wire(pen, supply);
  wire(pen, load);
  flow(pen, supply, t);
  if (I > 0) flow(pen, load, t);
  node(pen, JOINT, DIVIDER);
  battery(pen, BATTERY_X, SUPPLY, 'left', 2);
  closedSwitch(pen, 200, SUPPLY);
  rheostat(pen, { x: A, y: DIVIDER, length: B - A, slider, used: 'right' });

  const [from, to, below] = [inside ? 48 : 156, 216, 78];
  lamp(pen, LAMP_X, LOAD, brightness);
  lead(pen, route(from, LOAD, from, below, to, LOAD));
  node(pen, from, LOAD, BLUE);
  node(pen, to, LOAD, BLUE);
  meter(pen, LAMP_X, below, 'V', U / VOLTMETER.range);
  meter(pen, AMMETER_X, LOAD, 'A', I / AMMETER.range);

  const caption = { align: 'center', color: GREY } as const;
  pen.text(`${fixed(U, 2)} V`, to + 6, below, { color: BLUE });
  pen.text(`${fixed(I, 2)} A`, AMMETER_X, 14, { align: 'center', color: RED });
  pen.text('P', P + 7, DIVIDER - 11, { color: RED });
  pen.text('A', A, DIVIDER + 14, caption);
  pen.text('B', B, DIVIDER + 14, caption);
  pen.text(`灯泡 ${bulb.name}`, LAMP_X, 12, caption);
  pen.text('S', 200, SUPPLY + 16, caption);
  pen.text('学生电源 E', BATTERY_X, SUPPLY + 18, caption);
  pen.text('滑动变阻器（分压）', 151, DIVIDER + 14, caption);
}

export function picture({ p, rows, now, isRecorded, t }: Look<typeof PARAMS, Row>): Sheet {
  const { bulb, T, R, inside } = circuitOf(p);
  return {
    lines: [
      '灯丝电阻随温度升高而增大：I–U 图线是曲线',
      `分压接法：滑片 P 与 B 之间输出 0~E 连续可调的电压；电流表${inside ? '内接（电压表读数含电流表分压）' : '外接（灯泡电阻小，采用外接）'}`,
    ],
    apparatus: { x: 6, y: 0, w: 290, h: 182, paint: pen => paint(pen, p, now, t) },
    // no line fits these points
    aside: plot({
      x: 'U / V',
      y: 'I / A',
      measured: rows.map(({ U, I }) => [U, I]),
      reach: [3, 0.6],
      hasLine: false,
    }),
    readings: [
      ['R = U/I', now.R ? `${fixed(now.R, 2)} Ω` : '—', RED],
      ['P = UI', `${fixed(now.P, 3)} W`],
      ['冷态电阻', `${fixed(bulb.R0, 2)} Ω`],
      ['灯丝电阻', `${fixed(R, 2)} Ω`],
      ['灯丝温度 T', `${fixed(T, 0)} K（${fixed(T - 273, 0)} ℃）`],
    ],
    notes: [
      isBeyond(now.I, AMMETER) && ['warning', '电流表已超过量程 0.6 A'],
      ['faint', isRecorded ? '示数是最近一组记录' : UNRECORDED],
    ],
  };
}
