import type { DrawContext } from '../../../bench/contract';
import { AMMETER, VOLTMETER } from '../kit/instruments';
import { fitLine, fx, pct } from '../kit/numbers';
import { BLUE, CAPTION, GREEN, PAPER, type Pen, RED, route } from '../kit/pen';
import { type Reading, showPicture } from '../kit/picture';
import { drawPlot } from '../kit/plot';
import {
  battery,
  closedSwitch,
  meter,
  type Rheostat,
  rheostat,
  sideWire,
  throughRheostat,
  wire,
} from '../kit/symbols';
import type { CellCircuit, CellRow } from './model';

const [LEFT, RIGHT, TOP, BOTTOM] = [16, 286, 34, 128];
/** Ω, the whole winding */
const RHEOSTAT = 20;

function paintCell(pen: Pen, E: number, r: number): void {
  battery(pen, 72, BOTTOM, 1);
  pen.box(90, BOTTOM - 4, 22, 8, { fill: PAPER });
  pen.box(58, BOTTOM - 13, 62, 26, { stroke: BLUE, width: 0.9, dash: [3, 3] }, 3);
  pen.text(`干电池 E = ${fx(E, 2)} V，r = ${fx(r, 2)} Ω`, 14, BOTTOM + 22, { color: CAPTION });
}

function paintCircuit(pen: Pen, { E, r, I, U, R, conn }: CellCircuit, t: number): void {
  const slide: Rheostat = { x: 186, y: TOP, length: 70, slider: Math.max(0.05, R / RHEOSTAT), used: 'left' };
  const loop = [
    ...route(LEFT, BOTTOM, LEFT, TOP),
    ...throughRheostat(slide),
    ...route(RIGHT, TOP, RIGHT, BOTTOM, LEFT),
  ];
  wire(pen, loop);
  pen.flow(loop, t);
  paintCell(pen, E, r);
  closedSwitch(pen, 228, BOTTOM);
  pen.text('S', 228, BOTTOM + 16, { align: 'center', color: CAPTION });
  meter(pen, 70, TOP, 'A', I / AMMETER.range);
  pen.text(`${fx(I, 2)} A`, 90, TOP - 10);
  rheostat(pen, slide);
  pen.text('滑动变阻器 R', 221, 8, { align: 'center', color: CAPTION });

  const [from, to, end, height, align] =
    conn === 0 ? ([50, 128, BOTTOM, 82, 'left'] as const) : ([176, 272, TOP, 78, 'right'] as const);
  const middle = (from + to) / 2;
  sideWire(pen, route(from, end, from, height, to, end));
  pen.node(from, end, BLUE);
  pen.node(to, end, BLUE);
  meter(pen, middle, height, 'V', U / VOLTMETER.range);
  const beside = conn === 0 ? to + 6 : from - 6;
  pen.text(`${fx(U, 2)} V`, beside, height - 8, { align });
  pen.text(conn === 0 ? '甲：电压表直接并在电池两端' : '乙：电压表并在变阻器两端', beside, height + 8, {
    align,
    color: BLUE,
  });
}

function readingsOf({ E, r }: CellCircuit, rows: readonly CellRow[]): Reading[] {
  const row = rows.at(-1);
  const line = fitLine(rows.map(one => ({ x: one.I, y: one.U })));
  const result: Reading[] =
    line && line.r2 !== null
      ? [
          {
            text: `E测 = ${fx(line.intercept, 3)} V（真值 ${fx(E, 2)} V，${pct(((line.intercept - E) / E) * 100, 2)}）`,
            color: RED,
          },
          {
            text: `r测 = ${fx(-line.slope, 3)} Ω（真值 ${fx(r, 2)} Ω，${pct(((-line.slope - r) / r) * 100, 1)}）`,
            color: RED,
          },
          { text: `相关系数 r² = ${fx(line.r2, 4)}（${rows.length} 组数据）`, color: GREEN },
        ]
      : [{ text: '至少记录 2 组不同电流的数据才能作图求 E、r', color: CAPTION }];
  return [
    {
      text: row
        ? `最近一组：I = ${fx(row.I, 2)} A, U = ${fx(row.U, 2)} V`
        : '尚未记录数据（点「📏 测量一次」）',
    },
    ...result,
    {
      text: `甲图误差 ≈ r/Rv = ${fx((r / VOLTMETER.resistance) * 100, 3)}%，乙图误差 ≈ Ra/r = ${fx((AMMETER.resistance / r) * 100, 1)}%`,
      color: CAPTION,
    },
  ];
}

export function drawEmf(g: DrawContext, circuit: CellCircuit, rows: readonly CellRow[], t: number): void {
  showPicture(g, {
    title: '测量电池的电动势和内阻',
    remark: 'U = E − I r    U–I 图线：纵轴截距 = E，斜率绝对值 = r',
    readings: readingsOf(circuit, rows),
    circuit: { width: 300, height: 158, paint: pen => paintCircuit(pen, circuit, t) },
    aside: {
      ...{ width: 170, height: 105 },
      paint: box =>
        drawPlot(g, box, {
          points: rows.map(row => ({ x: row.I, y: row.U })),
          x: { label: 'I / A', least: 0.6 },
          y: { label: 'U / V', least: 1.6 },
          withLine: true,
        }),
    },
  });
}
