/** A weight falls and pulls the tape through the ticker timer; beside it the tape that was taken off. */
import { stand } from '../../../apparatus/fittings';
import { TICK } from '../../../apparatus/mechanics';
import { fixed } from '../../../numbers';
import { BLUE, faded, GREEN, GREY, INK, IRON, STEEL, WHITE } from '../../../picture/palette';
import type { Pen } from '../../../picture/pen';
import { plot } from '../../../picture/plot';
import type { Sheet } from '../../../picture/sheet';
import { type SeriesLook, upNext } from '../series';
import { takenTape } from '../tape';
import { acceleration, DOTS, fall, type PARAMS, type Row, SERIES, type Setup, timeOf } from './model';

/** the fall is shown this many times slower, and the weight rests a while below, s */
const SLOWER = 10;
const REST = 0.8;
const TAPE = { x: 118, width: 12 };
const TIMER = 48;
const PER_METRE = 900;

function paintFall(pen: Pen, p: Setup, t: number): void {
  const whole = timeOf(DOTS);
  const since = Math.min((t % (whole * SLOWER + REST)) / SLOWER, whole);
  const way = fall(p, since);
  const weight = TIMER + 26 + way * PER_METRE;
  const { x, width } = TAPE;
  stand(pen, 22, 302, 298, { y: TIMER, reach: x - 20 });
  pen.box(x - width / 2, 6, width, weight - 6, { fill: WHITE, stroke: faded(0.5), width: 1 });
  // what is printed under the nib moves down with the tape: the first dot is the lowest
  for (let k = 0; k * TICK <= since + 1e-9; k++) {
    pen.circle(x, TIMER + 15 + (way - fall(p, k * TICK)) * PER_METRE, 1.5, { fill: INK, stroke: null });
  }
  pen.box(x - 24, TIMER - 15, 48, 28, { fill: STEEL });
  pen.box(x - 11, weight, 22, 26, { fill: IRON });
  pen.text('打点计时器', x + 30, TIMER - 8);
  pen.text('重物', x - 16, weight + 13, { align: 'right' });
  pen.text('纸带', x + 12, 14);
  pen.text('4~6 V 交流', x + 30, TIMER + 9, { color: GREY });
  if (since > 0 && since < whole) {
    pen.arrow(x + 18, weight, x + 18, weight + 14 * acceleration(p) * since, BLUE);
    pen.text('v', x + 25, weight + 10, { color: BLUE, italic: true });
  }
}

const STRIP = { x: 273, y: 44, length: 246 };

function paintStrip(pen: Pen, p: Setup, now: Row, rows: readonly Row[]): void {
  const { x, y, length } = STRIP;
  const longest = Math.max(fall(p, timeOf(DOTS)), ...rows.map(row => row.h));
  const place = (h: number) => (h / longest) * length;
  const dots = Array.from({ length: DOTS }, (_, i) => ({
    at: place(fall(p, i * TICK)),
    name: String(i + 1),
  }));
  takenTape(pen, { x, y }, dots);
  const edge = x + 11;
  pen.line(x - 14, y, edge + 26, y, { dash: [4, 3], width: 1, stroke: faded(0.5) });
  for (const { h } of rows)
    pen.line(edge, y + place(h), edge + 7, y + place(h), { stroke: GREEN, width: 1.8 });
  const end = y + place(now.h);
  pen.arrow(edge + 16, y, edge + 16, end, GREEN, 1.6);
  pen.line(edge + 7, end, edge + 20, end, { stroke: GREEN, width: 1 });
  pen.text(`h = ${fixed(now.h, 4)} m`, edge + 24, Math.max(end, y + 13), { color: GREEN });
  pen.text('取下的纸带', x, 8, { align: 'center' });
  pen.text('起点（v = 0，重物端）', x, 24, { align: 'center', color: GREY });
}

export function picture({ p, now, next, rows, t }: SeriesLook<typeof PARAMS, Row>): Sheet {
  return {
    title: '验证机械能守恒定律（重物自由下落 + 纸带）',
    lines: [
      'mgh = ½mv²：v²–h 图线过原点，斜率是 2g',
      'vₙ = (hₙ₊₁ − hₙ₋₁)/(2T)，T = 0.02 s',
      upNext(`量第 ${next.n} 点`, '量下一点', SERIES),
    ],
    apparatus: {
      x: 4,
      y: 0,
      w: 386,
      h: 304,
      paint(pen) {
        paintFall(pen, p, t);
        paintStrip(pen, p, now, rows);
      },
    },
    aside: plot({ x: 'h / m', y: 'v² / (m²·s⁻²)', measured: rows.map(({ h, v2 }) => [h, v2]) }),
    readings: [
      [`第 ${now.n} 点 v`, `${fixed(now.v, 3)} m/s`, BLUE],
      ['mgh', `${fixed(now.Ep, 4)} J`, GREEN],
      ['½mv²', `${fixed(now.Ek, 4)} J`, BLUE],
      ['第 1、2 点间距', `${fixed(now.d12, 2)} mm`],
      ['重物质量 m', `${fixed(p.m, 2)} kg`],
      ['阻力 f', `${fixed(p.fd, 3)} N`],
      ['a = g − f/m', `${fixed(acceleration(p), 3)} m/s²`],
    ],
    notes: [
      ['faint', '要选第 1、2 点间距接近 2 mm 的纸带：它的第 1 点是在释放瞬间打下的'],
      ['faint', '两边都有 m，实验其实不需要测质量；有阻力时，势能的减少量大于动能的增加量'],
    ],
  };
}
