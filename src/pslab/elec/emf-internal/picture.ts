/** Cell, ammeter and rheostat in one loop; the voltmeter across the cell (甲) or across the rheostat (乙). */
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
} from '../../../bench/apparatus/circuit';
import { fixed } from '../../../bench/numbers';
import { BLUE, GREY, PAPER, RED } from '../../../bench/picture/palette';
import type { Pen } from '../../../bench/picture/pen';
import { plot } from '../../../bench/picture/plot';
import type { Sheet } from '../../../bench/picture/sheet';
import type { Reading } from '../../../bench/picture/words';
import { AMMETER, VOLTMETER } from '../kit/instruments';
import { fitLine, pct } from '../kit/numbers';
import type { CellCircuit, CellRow } from './model';

const [LEFT, RIGHT, TOP, BOTTOM] = [16, 286, 34, 128];
/** Ω, the whole winding */
const RHEOSTAT = 20;

function paint(pen: Pen, { E, r, I, U, R, conn }: CellCircuit, t: number): void {
  const slide = { x: 186, y: TOP, length: 70, slider: Math.max(0.05, R / RHEOSTAT), used: 'left' } as const;
  const loop = [
    ...route(LEFT, BOTTOM, LEFT, TOP),
    ...throughRheostat(slide),
    ...route(RIGHT, TOP, RIGHT, BOTTOM, LEFT),
  ];
  wire(pen, loop);
  flow(pen, loop, t);
  battery(pen, 72, BOTTOM, 'left');
  pen.box(90, BOTTOM - 4, 22, 8, { fill: PAPER });
  pen.box(58, BOTTOM - 13, 62, 26, { stroke: BLUE, width: 0.9, dash: [3, 3] }, 3);
  closedSwitch(pen, 228, BOTTOM);
  meter(pen, 70, TOP, 'A', I / AMMETER.range);
  rheostat(pen, slide);

  const isAcrossCell = conn === 0;
  const [from, to, end, height] = isAcrossCell ? [50, 128, BOTTOM, 82] : [176, 272, TOP, 78];
  lead(pen, route(from, end, from, height, to, end));
  node(pen, from, end, BLUE);
  node(pen, to, end, BLUE);
  meter(pen, (from + to) / 2, height, 'V', U / VOLTMETER.range);

  const beside = { x: isAcrossCell ? to + 6 : from - 6, align: isAcrossCell ? 'left' : 'right' } as const;
  const caption = { size: 11, color: GREY };
  pen.text(`${fixed(I, 2)} A`, 92, TOP - 10, { size: 11 });
  pen.text(`${fixed(U, 2)} V`, beside.x, height - 8, { size: 11, align: beside.align });
  pen.text(isAcrossCell ? '甲：电压表并在电池两端' : '乙：电压表并在变阻器两端', beside.x, height + 8, {
    ...{ size: 11, align: beside.align, color: BLUE },
  });
  pen.text(`干电池 E = ${fixed(E, 2)} V，r = ${fixed(r, 2)} Ω`, 14, BOTTOM + 22, caption);
  pen.text('滑动变阻器 R', 221, 8, { ...caption, align: 'center' });
  pen.text('S', 228, BOTTOM + 16, { ...caption, align: 'center' });
}

function resultOf({ E, r }: CellCircuit, rows: readonly CellRow[]): Reading[] {
  const line = fitLine(rows.map(one => ({ x: one.I, y: one.U })));
  if (!line || line.r2 === null) return [];
  const [measuredE, measuredR] = [line.intercept, -line.slope];
  return [
    ['测得 E', `${fixed(measuredE, 3)} V（${pct((measuredE / E - 1) * 100, 2)}）`, RED],
    ['测得 r', `${fixed(measuredR, 3)} Ω（${pct((measuredR / r - 1) * 100)}）`, RED],
    ['相关系数 r²', `${fixed(line.r2, 4)}（${rows.length} 组）`],
  ];
}

export function picture(circuit: CellCircuit, rows: readonly CellRow[], t: number): Sheet {
  const { r } = circuit;
  const last = rows.at(-1);
  const result = resultOf(circuit, rows);
  return {
    title: '测量电池的电动势和内阻',
    lines: ['U = E − Ir：U–I 图线的纵轴截距是 E，斜率的绝对值是 r'],
    apparatus: { x: 0, y: 0, w: 300, h: 158, paint: pen => paint(pen, circuit, t) },
    aside: plot({ x: 'I / A', y: 'U / V', measured: rows.map(({ I, U }) => [I, U]) }),
    readings: [...result, ['最近一组', last ? `${fixed(last.I, 2)} A，${fixed(last.U, 2)} V` : '—']],
    notes: [
      ...(result.length ? [] : ['至少记录 2 组不同电流的数据才能作图求 E、r']),
      [
        'faint',
        `甲图误差 ≈ r/Rv = ${fixed((r / VOLTMETER.resistance) * 100, 3)}%，乙图误差 ≈ Ra/r = ${fixed((AMMETER.resistance / r) * 100, 1)}%`,
      ],
    ],
  };
}
