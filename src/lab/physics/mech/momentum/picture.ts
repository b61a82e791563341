/** Two sliders collide on an air track; photogates take their speeds. */
import { fixed } from '../../../numbers';
import { BLUE, faded, GREY, INK, IRON, STEEL, WHITE, WOOD } from '../../../picture/palette';
import type { Pen } from '../../../picture/pen';
import type { Sheet } from '../../../picture/sheet';
import { type SeriesLook, upNext } from '../series';
import { afterwards, kindOf, type PARAMS, type Row, SERIES } from './model';

/** units per metre */
const PER_METRE = 150;
const TRACK = { x: 10, end: 470, y: 140 };
const SLIDER = { length: 54, height: 20 };
const TOP = TRACK.y - 2 - SLIDER.height;
const START = 16;
/** where slider 2 waits, and slider 1 touches it */
const WAITING = 262;
const TOUCH = WAITING - SLIDER.length;
const GATES = [134, 338];
/** shown after the collision, s */
const AFTER = 1.8;

const KIND = {
  elastic: { name: '弹性碰撞（弹簧圈）', end: '碰后分离，动能几乎不变' },
  together: { name: '完全非弹性碰撞（尼龙搭扣）', end: '碰后两滑块粘在一起' },
  general: { name: '一般碰撞', end: '碰后分离，有动能损失' },
};

interface Moment {
  collided: boolean;
  left1: number;
  left2: number;
}

/** Until one slider reaches an end of the track; then both rest for the remaining time. */
function momentAt(v1: number, v1a: number, v2a: number, t: number): Moment {
  const collision = (TOUCH - START) / (PER_METRE * v1);
  const now = t % (collision + AFTER);
  if (now < collision) return { collided: false, left1: START + PER_METRE * v1 * now, left2: WAITING };
  const toEnd = (TRACK.end - SLIDER.length - WAITING) / (PER_METRE * v2a);
  const back = v1a < 0 ? (TOUCH - TRACK.x) / (PER_METRE * -v1a) : Infinity;
  const since = Math.min(now - collision, toEnd, back);
  return { collided: true, left1: TOUCH + PER_METRE * v1a * since, left2: WAITING + PER_METRE * v2a * since };
}

function paintTrack(pen: Pen): void {
  const { x, end, y } = TRACK;
  pen.box(x, y, end - x, 13, { fill: STEEL });
  for (let hole = x + 8; hole < end; hole += 12.4) pen.circle(hole, y + 4, 1, { fill: IRON, stroke: null });
  for (const leg of [70, 400]) pen.box(leg, y + 13, 9, 26, { fill: IRON });
  pen.box(x + 30, y + 39, end - x - 60, 5, { fill: IRON });
  pen.path(
    [
      [34, y + 62],
      [20, y + 50],
      [16, y + 30],
      [20, y + 13],
    ],
    { width: 4, stroke: IRON },
  );
  pen.box(22, y + 52, 46, 24, { fill: WOOD });
  pen.text('气泵', 45, y + 64, { align: 'center' });
}

/** Both gates are joined to the timer. */
function paintGates(pen: Pen, { dt1 }: Row): void {
  const top = TRACK.y - 62;
  GATES.forEach((x, i) => {
    pen.path(
      [
        [x, top],
        [x, 32],
        [236, 32],
      ],
      { width: 1, stroke: faded(0.5) },
    );
    for (const post of [-9, 9])
      pen.line(x + post, top + 8, x + post, TRACK.y + 13, { width: 2.2, stroke: IRON });
    pen.box(x - 13, top, 26, 10, { fill: IRON });
    pen.text(`光电门${i + 1}`, x, TRACK.y + 25, { align: 'center' });
  });
  pen.box(166, 2, 140, 44, { fill: WHITE });
  pen.text(`Δt₁ = ${fixed(dt1, 2)} ms`, 236, 32, { align: 'center', size: 13, bold: true });
  pen.text('数字计时器', 236, 13, { align: 'center', color: GREY });
}

function paintSlider(pen: Pen, left: number, name: string, color: string): void {
  pen.box(left, TOP, SLIDER.length, SLIDER.height, { fill: color });
  pen.box(left + SLIDER.length / 2 - 3, TOP - 14, 6, 14, { fill: INK });
  pen.text(name, left + 14, TOP + SLIDER.height / 2, { align: 'center', italic: true });
}

function paint(pen: Pen, now: Row, t: number): void {
  const { v1a, v2a } = afterwards(now, now.v1);
  const { collided, left1, left2 } = momentAt(now.v1, v1a, v2a, t);
  const kind = kindOf(now.e);
  paintTrack(pen);
  paintGates(pen, now);
  paintSlider(pen, left1, 'm₁', '#E3B9A8');
  paintSlider(pen, left2, 'm₂', '#B5CBD8');
  const front = left1 + SLIDER.length;
  if (kind === 'elastic') for (const y of [4, 10, 16]) pen.circle(front - 3.5, TOP + y, 2.6, { width: 1 });
  if (kind === 'together')
    for (const edge of [front - 2, left2 + 2])
      pen.line(edge, TOP + 3, edge, TOP + 17, { width: 3, stroke: IRON });

  const speeds = collided
    ? [
        { left: left1, v: v1a, name: 'v₁′' },
        { left: left2, v: v2a, name: 'v₂′' },
      ]
    : [{ left: left1, v: now.v1, name: 'v₁' }];
  for (const { left, v, name } of speeds) {
    const [x, y] = [left + SLIDER.length / 2, TOP - 22];
    pen.arrow(x, y, x + 60 * v, y, BLUE, 2.4);
    if (Math.abs(v) < 0.005) continue;
    pen.text(name, x - Math.sign(v) * 5, y, { align: v > 0 ? 'right' : 'left', italic: true, color: BLUE });
  }
  pen.text(KIND[kind].end, 270, TRACK.y + 62, { align: 'center' });
}

export function picture({ now, next, t }: SeriesLook<typeof PARAMS, Row>): Sheet {
  return {
    title: '验证动量守恒定律（气垫导轨 + 光电门）',
    lines: [
      upNext(` v₁ ≈ ${fixed(next.v1, 2)} m/s`, '自动增大', SERIES),
      `${KIND[kindOf(now.e)].name}，e = ${fixed(now.e, 2)}；m₁v₁ = m₁v₁′ + m₂v₂′，v = d/Δt，遮光片 d = 1.000 cm`,
    ],
    apparatus: { x: 4, y: 0, w: 470, h: 218, paint: pen => paint(pen, now, t) },
    readings: [
      ['碰前总动量 p', `${fixed(now.p1, 4)} kg·m/s`],
      ['碰后总动量 p′', `${fixed(now.p2, 4)} kg·m/s`],
      ['相对偏差', `${fixed(now.dev, 2)}%`],
      ['碰前 v₁', `${fixed(now.v1, 4)} m/s`, BLUE],
      ['碰后 v₁′', `${fixed(now.v1a, 4)} m/s`, BLUE],
      ['碰后 v₂′', `${fixed(now.v2a, 4)} m/s`, BLUE],
      ['滑块1质量 m₁', `${fixed(now.m1, 3)} kg`],
      ['滑块2质量 m₂', `${fixed(now.m2, 3)} kg`],
    ],
  };
}
