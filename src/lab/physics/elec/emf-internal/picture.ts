/** Cell, switch, ammeter and rheostat in one loop; the voltmeter across the cell (甲) or across the rheostat (乙). */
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
import { differ } from '../../../fits';
import { SETTINGS } from '../../../hidden';
import { deviation, fixed } from '../../../numbers';
import { BLUE, GREY, PAPER, RED } from '../../../picture/palette';
import type { Pen } from '../../../picture/pen';
import { plot } from '../../../picture/plot';
import type { Sheet } from '../../../picture/sheet';
import type { Reading } from '../../../picture/words';
import type { Look } from '../../lesson';
import { AMMETER, UNRECORDED, VOLTMETER } from '../instruments';
import { isAcrossCell, lineOf, type PARAMS, type Row, type Setup } from './model';

const [LEFT, RIGHT, TOP, BOTTOM] = [16, 286, 34, 128];
/** Ω, the whole winding */
const RHEOSTAT = 20;

function paint(pen: Pen, p: Setup, { U, I, Rext }: Row, t: number): void {
  const slider = Math.max(0.05, Rext / RHEOSTAT);
  const slide = { x: 186, y: TOP, length: 70, slider, used: 'left' } as const;
  const loop = [
    ...route(LEFT, BOTTOM, LEFT, TOP),
    ...throughRheostat(slide),
    ...route(RIGHT, TOP, RIGHT, BOTTOM, LEFT),
  ];
  wire(pen, loop);
  flow(pen, loop, t);
  battery(pen, 68, BOTTOM, 'left');
  pen.box(86, BOTTOM - 4, 22, 8, { fill: PAPER });
  pen.box(54, BOTTOM - 13, 62, 26, { stroke: BLUE, width: 0.9, dash: [3, 3] }, 3);
  closedSwitch(pen, 138, BOTTOM);
  meter(pen, 70, TOP, 'A', I / AMMETER.range);
  rheostat(pen, slide);

  // 甲 takes in the switch: it parts the voltmeter from the cell too
  const [from, to, end, height] = isAcrossCell(p) ? [48, 166, BOTTOM, 82] : [172, 272, TOP, 78];
  lead(pen, route(from, end, from, height, to, end));
  node(pen, from, end, BLUE);
  node(pen, to, end, BLUE);
  meter(pen, (from + to) / 2, height, 'V', U / VOLTMETER.range);

  const caption = { size: 11, color: GREY };
  pen.text(`${fixed(I, 2)} A`, 92, TOP - 10, { color: RED });
  if (isAcrossCell(p)) pen.text(`${fixed(U, 2)} V`, to + 6, height, { color: BLUE });
  else pen.text(`${fixed(U, 2)} V`, from - 6, height, { align: 'right', color: BLUE });
  pen.text('S', 138, BOTTOM + 14, { ...caption, align: 'center' });
  pen.text('滑动变阻器 R', 221, 8, { ...caption, align: 'center' });
  pen.text(`干电池 E = ${fixed(p.E, 2)} V，r = ${fixed(p.r, 2)} Ω`, 14, BOTTOM + 30, caption);
}

/** Nothing while the rows make no line, or a level one; no numbers from two cells or two circuits. */
function resultOf(rows: Look<typeof PARAMS, Row>['rows'], isMixed: boolean): Reading[] {
  const line = lineOf(rows);
  if (!line || line.b > 0 || !differ(rows, 'U')) return [];
  const { E, r } = rows.at(-1)![SETTINGS];
  if (isMixed)
    return [
      ['测得 E', '—'],
      ['测得 r', '—'],
    ];
  const [measuredE, measuredR] = [line.a, -line.b];
  return [
    ['测得 E', `${fixed(measuredE, 3)} V（${deviation((measuredE / E - 1) * 100, 2)}）`, RED],
    ['测得 r', `${fixed(measuredR, 3)} Ω（${deviation((measuredR / r - 1) * 100)}）`, RED],
    ['相关系数 r²', `${fixed(line.r2, 4)}（${rows.length} 组）`],
  ];
}

export function picture({ p, rows, now, mixture, t }: Look<typeof PARAMS, Row>): Sheet {
  const last = rows.at(-1);
  const warning = mixture();
  const result = resultOf(rows, Boolean(warning));
  return {
    lines: [
      'U = E − Ir：U–I 图线的纵轴截距是 E，斜率的绝对值是 r',
      isAcrossCell(p) ? '甲图：电压表并在电池两端' : '乙图：电压表并在变阻器两端',
    ],
    apparatus: { x: 0, y: 0, w: 300, h: 166, paint: pen => paint(pen, p, now, t) },
    aside: plot({ x: 'I / A', y: 'U / V', measured: rows.map(({ I, U }) => [I, U]), reach: [0.6, 1.6] }),
    readings: [...result, last && ['最近一组', `${fixed(last.I, 2)} A，${fixed(last.U, 2)} V`]],
    notes: [
      warning ? ['warning', warning] : !last && UNRECORDED,
      !result.length &&
        (lineOf(rows) ? 'U–I 图线不是下降的，求不出 E、r' : '至少记录 2 组不同电流的数据才能作图求 E、r'),
      [
        'faint',
        `甲图误差 ≈ r/R_v = ${fixed((p.r / VOLTMETER.resistance) * 100, 3)}%，乙图误差 ≈ R_a/r = ${fixed((AMMETER.resistance / p.r) * 100, 1)}%`,
      ],
    ],
  };
}
