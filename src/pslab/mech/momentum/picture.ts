/*
 * Turns one row of readings and the clock into a looping drawing of two sliders that collide on an
 * air track. The exported function fills the text lines from the row and leaves the drawing to a
 * closure over that row and time. For a frame, the model supplies the velocities after the impact,
 * momentAt turns them and t into slider positions, and the parts are laid down from back to front.
 * No position is stored between frames, so each one follows from the row and t alone.
 */
import { fmt } from '../../kit/numbers';
import { DARK, FAINT, INK, METAL, type Pen, SPEED, WHITE, WOOD } from '../../kit/pen';
import type { Picture } from '../../kit/picture';
import type { Look } from '../kit/experiment';
import { afterwards, kindOf, type PARAMS, type Row } from './model';

/** sheet units per metre */
const PER_METRE = 150;
const TRACK = { x: 10, end: 470, y: 150 };
const SLIDER = { length: 54, height: 20 };
const START = 16;
/** where slider 2 waits, and slider 1 touches it */
const WAITING = 262;
/**
 * Slider positions are left edges, so contact comes one slider length before WAITING: 262 − 54 =
 * 208.
 */
const TOUCH = WAITING - SLIDER.length;
const GATES = [134, 338];
/** shown after the collision, s */
const AFTER = 1.8;

const KIND = {
  elastic: { caption: '（弹性碰撞：弹簧圈）', end: '碰后分离，动能几乎不变（弹性）' },
  together: { caption: '（完全非弹性：尼龙搭扣）', end: '碰后两滑块粘在一起（完全非弹性）' },
  general: { caption: '（一般碰撞）', end: '碰后分离，有动能损失' },
};

interface Moment {
  collided: boolean;
  left1: number;
  left2: number;
}

/** Until one slider reaches an end of the track; then both rest for the remaining time. */
function momentAt(v1: number, v1a: number, v2a: number, t: number): Moment {
  // Slider 1 covers (208 − 16) / 150 = 1.28 m before contact. At 0.5 m/s the collision comes after
  // 2.56 s and the loop repeats every 4.36 s. A v1 of 0 gives Infinity here, and slider 1 then
  // stays at START.
  const collision = (TOUCH - START) / (PER_METRE * v1);
  const now = t % (collision + AFTER);
  if (now < collision) return { collided: false, left1: START + PER_METRE * v1 * now, left2: WAITING };
  // Slider 2 has 154 units, about 1.03 m, left to the right end. A v2a of 0 divides to Infinity,
  // which the minimum below passes over.
  const toEnd = (TRACK.end - SLIDER.length - WAITING) / (PER_METRE * v2a);
  // Only a rebound takes slider 1 to the left end, 198 units back from TOUCH. Moving right it
  // needs no limit of its own, provided it is not faster than slider 2.
  const back = v1a < 0 ? (TOUCH - TRACK.x) / (PER_METRE * -v1a) : Infinity;
  const since = Math.min(now - collision, toEnd, back);
  return { collided: true, left1: TOUCH + PER_METRE * v1a * since, left2: WAITING + PER_METRE * v2a * since };
}

function paintTrack(pen: Pen): void {
  const { x, end, y } = TRACK;
  pen.box(x, y, end - x, 13, { fill: METAL });
  for (let hole = x + 8; hole < end; hole += 12.4) pen.circle(hole, y + 4, 1, { fill: DARK, stroke: null });
  for (const leg of [70, 400]) pen.box(leg, y + 13, 9, 26, { fill: DARK });
  pen.box(x + 30, y + 39, end - x - 60, 5, { fill: DARK });
  pen.path(
    [
      [34, y + 62],
      [20, y + 50],
      [16, y + 30],
      [20, y + 13],
    ],
    { width: 4, stroke: DARK },
  );
  pen.box(22, y + 52, 46, 24, { fill: WOOD });
  pen.text('气泵', 45, y + 64, { align: 'center', ground: WOOD, aside: true });
}

function paintGate(pen: Pen, x: number, name: string): void {
  const top = TRACK.y - 62;
  for (const post of [-9, 9])
    pen.line(x + post, top + 8, x + post, TRACK.y + 13, { width: 2.2, stroke: DARK });
  pen.box(x - 13, top, 26, 10, { fill: DARK });
  pen.text(name, x, TRACK.y + 25, { align: 'center' });
}

function paintSlider(pen: Pen, left: number, name: string, color: string): void {
  const top = TRACK.y - 2 - SLIDER.height;
  pen.box(left, top, SLIDER.length, SLIDER.height, { fill: color });
  pen.box(left + SLIDER.length / 2 - 3, top - 14, 6, 14, { fill: INK });
  pen.text(name, left + 13, top + SLIDER.height / 2, { align: 'center', size: 12, ground: color });
}

function paint(pen: Pen, now: Row, t: number): void {
  // These velocities drive the motion and the arrows, while the text lines print v1a and v2a from
  // the row itself.
  const { v1a, v2a } = afterwards(now, now.v1);
  const { collided, left1, left2 } = momentAt(now.v1, v1a, v2a, t);
  const kind = kindOf(now.e);
  const top = TRACK.y - 2 - SLIDER.height;
  paintTrack(pen);
  GATES.forEach((x, i) => {
    pen.path(
      [
        [x, TRACK.y - 62],
        [x, 40],
        [236, 40],
      ],
      { width: 1, stroke: FAINT },
    );
    paintGate(pen, x, `光电门${i + 1}`);
  });
  paintSlider(pen, left1, 'm₁', '#E3B9A8');
  paintSlider(pen, left2, 'm₂', '#B5CBD8');
  const front = left1 + SLIDER.length;
  if (kind === 'elastic')
    for (let i = 0; i < 3; i++) pen.circle(front - 3.5, top + 4 + 6 * i, 2.6, { stroke: INK, width: 1 });
  // At contact front equals left2, so the two strips, each 2 units inside its slider, end up 4
  // units apart.
  if (kind === 'together')
    for (const edge of [front - 2, left2 + 2])
      pen.line(edge, top + 3, edge, top + 17, { width: 3, stroke: DARK });

  const speeds = collided
    ? [
        { left: left1, v: v1a, name: 'v₁′' },
        { left: left2, v: v2a, name: 'v₂′' },
      ]
    : [{ left: left1, v: now.v1, name: 'v₁' }];
  for (const { left, v, name } of speeds) {
    // A speed just off 0 would still get an arrow of 8 units, the fixed part of the length. At 0.5
    // m/s the arrow is 8 + 20 = 28 units long.
    if (Math.abs(v) < 0.005) continue;
    const from = left + SLIDER.length / 2;
    const y = top - 22;
    pen.arrow(from, y, from + Math.sign(v) * (8 + 40 * Math.abs(v)), y, SPEED, 2.2);
    // The name goes 5 units behind the tail and is aligned to run away from the arrow, whichever
    // way it points.
    pen.text(name, from - Math.sign(v) * 5, y, { align: v > 0 ? 'right' : 'left', size: 12, color: SPEED });
  }

  // Painted after the gate wires, so that its white face covers their ends, which run in to x =
  // 236 at y = 40.
  pen.box(166, 2, 140, 48, { fill: WHITE });
  pen.text('数字计时器', 236, 14, { align: 'center', color: FAINT, ground: WHITE, aside: true });
  pen.text(`Δt₁ = ${fmt(now.dt1, 2)} ms`, 236, 35, { align: 'center', size: 13, ground: WHITE });
  pen.text(KIND[kind].end, 270, TRACK.y + 64, { align: 'center' });
}

export function picture({ now, t }: Look<typeof PARAMS, Row>): Picture {
  return {
    title: '验证动量守恒定律（气垫导轨 + 光电门）',
    lines: [
      `m₁ = ${fmt(now.m1, 3)} kg    m₂ = ${fmt(now.m2, 3)} kg    遮光片 d = 1.000 cm    e = ${fmt(now.e, 2)}${KIND[kindOf(now.e)].caption}`,
      `光电门测速 v = d/Δt：v₁ = ${fmt(now.v1, 3)} m/s    v₁′ = ${fmt(now.v1a, 3)} m/s    v₂′ = ${fmt(now.v2a, 3)} m/s`,
      `p = m₁v₁ = ${fmt(now.p1, 4)} kg·m/s    p′ = m₁v₁′ + m₂v₂′ = ${fmt(now.p2, 4)} kg·m/s    偏差 ${fmt(now.dev, 2)}%`,
    ],
    width: 480,
    height: 232,
    paint: pen => paint(pen, now, t),
  };
}
