import { fmt, pointsOf } from '../../kit/numbers';
import { DARK, FAINT, INK, LENGTH, METAL, type Pen, SPEED, WHITE } from '../../kit/pen';
import type { Picture } from '../../kit/picture';
import { stand, TICK } from '../kit/apparatus';
import type { Look } from '../kit/experiment';
import { acceleration, DOTS, fall, type PARAMS, type Row, type Setup } from './model';

/** the fall is shown this many times slower, and the weight rests a while below, s */
const SLOWER = 10;
const REST = 0.8;
const TAPE = { x: 118, width: 12 };
const NIB = 62;
const PER_METRE = 900;

function paintFall(pen: Pen, p: Setup, t: number): void {
  const whole = (DOTS - 1) * TICK;
  const since = Math.min((t % (whole * SLOWER + REST)) / SLOWER, whole);
  const way = 0.5 * acceleration(p) * since ** 2;
  const weight = NIB + 26 + way * PER_METRE;
  const { x, width } = TAPE;
  stand(pen, 22, 318, 300, { y: NIB, reach: x - 22 });
  pen.box(x - width / 2, 6, width, weight - 6, { fill: WHITE, stroke: FAINT, width: 1 });
  // what is printed under the nib moves down with the tape: the first dot is the lowest
  for (let k = 0; k * TICK <= since + 1e-9; k++) {
    const printed = 0.5 * acceleration(p) * (k * TICK) ** 2;
    pen.circle(x, NIB + 15 + (way - printed) * PER_METRE, 1.5, { fill: INK, stroke: null });
  }
  pen.box(x - 24, NIB - 15, 48, 28, { fill: METAL });
  pen.box(x - 11, weight, 22, 26, { fill: DARK });
  pen.text('打点计时器', x + 30, NIB - 8, { aside: true });
  pen.text('约 8 V 交流', x + 30, NIB + 9, { color: FAINT, aside: true });
  pen.text('纸带', x + 12, 16);
  pen.text('重物', x - 16, weight + 13, { align: 'right' });
  if (since > 0 && since < whole) {
    pen.arrow(x + 18, weight, x + 18, weight + 8 + 14 * acceleration(p) * since, SPEED);
    pen.text('v', x + 25, weight + 10, { color: SPEED, size: 12 });
  }
}

/** the tape taken off and laid beside a scale */
const STRIP = { x: 262, width: 22, top: 44, length: 262 };

function paintStrip(pen: Pen, p: Setup, now: Row, rows: readonly Row[]): void {
  const { x, width, top, length } = STRIP;
  const longest = Math.max(fall(p, DOTS), ...rows.map(row => row.h));
  const at = (h: number) => top + (h / longest) * length;
  pen.text('取下的纸带', x + width / 2, 10, { align: 'center' });
  pen.box(x, top - 10, width, length + 20, { fill: WHITE, stroke: FAINT, width: 1 });
  let lastNumber = Number.NEGATIVE_INFINITY;
  for (let k = 1; k <= DOTS; k++) {
    const y = at(fall(p, k));
    pen.circle(x + width / 2, y, k === 1 ? 1.4 : 2, { fill: INK, stroke: null });
    if (y - lastNumber < 12 * Math.max(1, pen.px)) continue;
    lastNumber = y;
    pen.text(String(k), x - 6, y, { align: 'right' });
  }
  pen.line(x - 4, top, x + width + 40, top, { dash: [4, 3], width: 1, stroke: FAINT });
  pen.text('起点（v = 0，重物端）', x + width / 2, top - 19, { align: 'center', color: FAINT, aside: true });
  for (const row of rows)
    pen.line(x + width, at(row.h), x + width + 7, at(row.h), { stroke: LENGTH, width: 1.8 });
  const end = at(now.h);
  pen.arrow(x + width + 16, top, x + width + 16, end, LENGTH, 1.6);
  pen.line(x + width + 7, end, x + width + 20, end, { stroke: LENGTH, width: 1 });
  pen.text(`h = ${fmt(100 * now.h, 2)} cm`, x + width + 24, Math.max(end, top + 13), { color: LENGTH });
}

export function picture({ p, now, rows, t }: Look<typeof PARAMS, Row>): Picture {
  return {
    title: '验证机械能守恒定律（重物自由下落 + 纸带）',
    lines: [
      `m = ${fmt(p.m, 2)} kg（两边都有 m，实验其实不需要测质量）   阻力 f = ${fmt(p.fd, 3)} N → a = g − f/m = ${fmt(acceleration(p), 3)} m/s²`,
      `打点计时器 T = 0.02 s：vₙ = (hₙ₊₁ − hₙ₋₁)/(2T)    第 1、2 点间距 ${fmt(now.d12, 2)} mm（应接近 2 mm）`,
      `第 ${now.n} 点：h = ${fmt(now.h, 4)} m    v = ${fmt(now.v, 3)} m/s    mgh = ${fmt(now.Ep, 4)} J    ½mv² = ${fmt(now.Ek, 4)} J`,
    ],
    width: 390,
    height: 322,
    paint(pen) {
      paintFall(pen, p, t);
      paintStrip(pen, p, now, rows);
    },
    plot: {
      points: pointsOf(rows, 'h', 'v2'),
      ...{ x: 'h / m', y: 'v² / (m²·s⁻²)' },
      notes: ['v²–h 图线：斜率 = 2a ≈ 2g', 'mgh = ½mv²', 'ΔEp 略大于 ΔEk：阻力的结果'],
    },
  };
}
