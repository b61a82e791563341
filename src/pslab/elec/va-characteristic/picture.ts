/*
 * Draws a lamp fed through a sliding rheostat used as a voltage divider, with its meters, readings
 * and measured points. drawVA hands showPicture the texts, one callback that paints the circuit
 * and another that plots the rows. Meters and present readings come from the same LampCircuit, so
 * they agree; rows feeds the plot, and its newest row the recorded reading. No state is kept
 * between calls, and t goes only to pen.flow.
 */
import type { DrawContext } from '../../../bench/contract';
import { INK } from '../../kit/pen';
import { AMMETER, VOLTMETER } from '../kit/instruments';
import { fx } from '../kit/numbers';
import { BLUE, CAPTION, type Pen, RED, route } from '../kit/pen';
import { type Reading, showPicture } from '../kit/picture';
import { drawPlot } from '../kit/plot';
import {
  battery,
  closedSwitch,
  lamp,
  meter,
  type Rheostat,
  rheostat,
  sideWire,
  sliderOf,
  wire,
} from '../kit/symbols';
import type { LampCircuit, LampRow } from './model';

const [LEFT, RIGHT] = [14, 288];
/** heights of the load's loop, the slider's lead, the rheostat and the supply */
const [LOAD, LEAD, DIVIDER, SUPPLY] = [40, 103, 118, 152];
const [AMMETER_X, LAMP_X, BATTERY_X] = [78, 186, 104];
/** where the load's return joins the lead from B */
const NODE_X = 264;

function paintCircuit(pen: Pen, circuit: LampCircuit, t: number): void {
  const { bulb, set, inside, U, I, brightness } = circuit;
  // A on the left, B on the right: the lamp gets the voltage between P and B
  const divider: Rheostat = {
    x: 62,
    y: DIVIDER,
    length: 178,
    slider: 1 - set / VOLTMETER.range,
    used: 'right',
  };
  const [A, P, B] = [divider.x, sliderOf(divider), divider.x + divider.length];
  // Both routes give a start point, then x and y in turn. The supply loop runs from (104, 152) to
  // x = 36, up to y = 118, across to x = 264 and back. In the load's route the repeated P makes
  // the first sideways move zero, so the lead leaves the slider vertically.
  const supply = route(BATTERY_X, SUPPLY, 36, DIVIDER, NODE_X, SUPPLY, BATTERY_X);
  const load = route(P, DIVIDER, P, LEAD, LEFT, LOAD, RIGHT, DIVIDER, NODE_X);
  wire(pen, supply);
  wire(pen, load);
  pen.flow(supply, t);
  // At zero load current only the supply loop flows, because the rheostat stays connected across
  // the supply.
  if (I > 0) pen.flow(load, t);
  pen.node(NODE_X, DIVIDER);

  battery(pen, BATTERY_X, SUPPLY, 2);
  closedSwitch(pen, 200, SUPPLY);
  rheostat(pen, divider);
  const caption = { align: 'center', color: CAPTION } as const;
  pen.text('学生电源 E', BATTERY_X, SUPPLY + 17, caption);
  pen.text('S', 200, SUPPLY + 15, caption);
  pen.text('A', A, DIVIDER + 14, caption);
  pen.text('滑动变阻器（分压）', 151, DIVIDER + 14, caption);
  pen.text('B', B, DIVIDER + 14, caption);
  pen.text('P', P + 6, DIVIDER - 10, { color: RED });

  // Where the voltmeter taps the load: x = 48 lies left of the ammeter at 78, so both ammeter and
  // lamp are spanned; x = 156 lies between them, so the lamp alone is.
  const [from, to, height] = [inside ? 48 : 156, 216, 76];
  lamp(pen, LAMP_X, LOAD, brightness);
  sideWire(pen, route(from, LOAD, from, height, to, LOAD));
  pen.node(from, LOAD, BLUE);
  pen.node(to, LOAD, BLUE);
  meter(pen, LAMP_X, height, 'V', U / VOLTMETER.range);
  pen.text(`${fx(U, 2)} V`, to + 6, height);
  pen.text(`灯泡 ${bulb.name}`, LAMP_X, 11, caption);
  meter(pen, AMMETER_X, LOAD, 'A', I / AMMETER.range);
  pen.text(`${fx(I, 2)} A`, AMMETER_X, 13, { align: 'center', color: I > AMMETER.range ? RED : INK });
}

function readingsOf({ bulb, T, R, I, inside }: LampCircuit, row: LampRow | undefined): Reading[] {
  // A row without R passes NaN on, so that a missing resistance is not taken for 0 Ω.
  const record = (one: LampRow): Reading[] => [
    { text: `最近一组：U = ${fx(one.U, 2)} V, I = ${fx(one.I, 2)} A` },
    { text: `R记录 = U/I = ${fx(one.R ?? Number.NaN, 2)} Ω    P = UI = ${fx(one.P, 2)} W`, color: RED },
  ];
  return [
    ...(I > AMMETER.range ? [{ text: '电流表已超过量程 0.6 A', color: RED }] : []),
    ...(row ? record(row) : [{ text: '尚未记录数据（点「📏 测量一次」）' }]),
    { text: `灯丝电阻 R = ${fx(R, 2)} Ω（冷态约 ${fx(bulb.R0, 2)} Ω）` },
    { text: `灯丝温度 T ≈ ${fx(T, 0)} K（${fx(T - 273, 0)} ℃）`, color: CAPTION },
    {
      text: `接法：${inside ? '电流表内接（电压表读数含电流表分压）' : '电流表外接（灯泡电阻小，采用外接）'}`,
      color: CAPTION,
    },
  ];
}

/**
 * With no rows, at(-1) gives undefined and the readings show a hint instead of a record.
 */
export function drawVA(g: DrawContext, circuit: LampCircuit, rows: readonly LampRow[], t: number): void {
  showPicture(g, {
    title: '描绘小灯泡的伏安特性曲线',
    remark: '分压接法（电压从 0 起连续可调）；灯丝电阻随温度升高而增大 → I–U 为非线性曲线',
    readings: readingsOf(circuit, rows.at(-1)),
    circuit: { width: 302, height: 178, paint: pen => paintCircuit(pen, circuit, t) },
    aside: {
      ...{ width: 170, height: 105 },
      paint: box =>
        drawPlot(g, box, {
          points: rows.map(row => ({ x: row.U, y: row.I })),
          x: { label: 'U / V', least: VOLTMETER.range },
          y: { label: 'I / A', least: AMMETER.range },
          withLine: false,
        }),
    },
  });
}
