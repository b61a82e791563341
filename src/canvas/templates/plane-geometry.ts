/** Triangles, circles and a shortest path. */
import { rounded } from '../../kit/numbers';
import { CYAN, faint, GOLD, GRAY, RED, WHITE } from './colours';
import {
  at,
  circle,
  dot,
  fixedPoint,
  lineAlong,
  lineDef,
  lit,
  look,
  polygon,
  segment,
  text,
} from './entries';
import { circumcenter, len, mid2 } from './figures';
import { fixed, fmt } from './numerals';
import type { Given, Point } from './parameters';
import { template } from './template';

const dashed = { dash: true };

/** From A to the river and on to B: shortest through the point Q that the mirror image A′ shows. */
export const generalPostman = template({
  id: 'general-postman',
  name: '将军饮马(河岸最短路径)',
  desc: '两点 A、B 在河岸(水平直线 y=k)同侧,动点 P 在河岸上移动,演示 PA+PB 的折线变化,并显示反射点与最优点 Q(PA+PB 最小处)。',
  params: [
    { k: 'A', label: '点 A 坐标 x,y', def: '-4,2' },
    { k: 'B', label: '点 B 坐标 x,y', def: '4,3' },
    { k: 'k', label: '河岸直线 y = k', def: '0' },
  ],
  build(p) {
    const [k, A, B] = [p.number('k'), p.point('A'), p.point('B')];
    return {
      anim: { mode: 'pingpong', dur: 5 },
      looks: [
        // P runs where the others are
        look('river', { a: lit(Math.min(A.x, B.x) - 3, k), b: lit(Math.max(A.x, B.x) + 3, k) }),
        // from bank to bank the straight way is the shortest
        ...((A.y - k) * (B.y - k) < 0 ? [look('A1B', { a: 'A' }), look('a1b', { a: 'A' })] : []),
        look('A', { border: 'river' }),
        look('B', { border: 'river' }),
      ],
      defs: [
        lineDef('river', lit(-12, k), lit(12, k)),
        at('A', A),
        at('B', B),
        { id: 'A1', op: 'reflect', pt: 'A', line: 'river' },
        lineDef('A1B', 'A1', 'B'),
        { id: 'P', op: 'onLine', line: 'river', t: '0.08+0.84*u' },
        { id: 'Q', op: 'lineIntersect', l1: 'A1B', l2: 'river' },
      ],
      objects: [
        lineAlong('riverObj', 'river', faint('cyan', '0.65'), { width: 1.6, label: '河岸' }),
        segment('ap', 'A', 'P', GRAY, dashed),
        segment('pb', 'P', 'B', GRAY, dashed),
        segment('aa1', 'A', 'A1', faint('red', '0.55'), dashed),
        segment('a1b', 'A1', 'B', faint('gold', '0.5')),
        segment('aq', 'A', 'Q', GOLD, { width: 2 }),
        segment('qb', 'Q', 'B', GOLD, { width: 2 }),
        dot('dotA', 'A', RED, 'A', { r: 5, drag: 'free' }),
        dot('dotB', 'B', RED, 'B', { r: 5, drag: 'free' }),
        dot('dotA1', 'A1', faint('red', '0.7'), 'A′', { r: 4 }),
        dot('dotQ', 'Q', GOLD, 'Q', { r: 5.5 }),
        dot('dotP', 'P', CYAN, 'P', { r: 6, drag: 'free' }),
        text('legend', 'B', '将军饮马:可拖动 A / B 微调,点播放看 P 沿河岸滑动', { x: -20, y: -30 }),
      ],
    };
  },
});

const corners = (p: Pick<Given<'A' | 'B' | 'C'>, 'point'>): [Point, Point, Point] => [
  p.point('A'),
  p.point('B'),
  p.point('C'),
];

/** Centroid, circumcentre, orthocentre and incentre. */
export const geoTriCenters = template({
  id: 'geo-tri-centers',
  name: '三角形的四心(重心/外心/垂心/内心)',
  desc: '给定三角形,画三条中线(分别连到三边中点)与重心 G、外接圆与圆心 O、垂心 H、内切圆与内心 I。',
  params: [
    { k: 'A', label: '顶点 A 坐标 x,y', def: '0,4' },
    { k: 'B', label: '顶点 B 坐标 x,y', def: '-4,-2' },
    { k: 'C', label: '顶点 C 坐标 x,y', def: '5,-2' },
  ],
  build(p) {
    const [A, B, C] = corners(p);
    const centroid = lit((A.x + B.x + C.x) / 3, (A.y + B.y + C.y) / 3);
    const around = circumcenter(A, B, C) ?? centroid;
    const orthocentre = lit(A.x + B.x + C.x - 2 * around.x, A.y + B.y + C.y - 2 * around.y);
    const [a, b, c] = [len(B, C), len(C, A), len(A, B)];
    const perimeter = a + b + c;
    // three corners in one point have their incentre there too
    const incentre = perimeter
      ? lit((a * A.x + b * B.x + c * C.x) / perimeter, (a * A.y + b * B.y + c * C.y) / perimeter)
      : A;
    const doubleArea = Math.abs((B.x - A.x) * (C.y - A.y) - (B.y - A.y) * (C.x - A.x));
    const inradius = doubleArea / (perimeter || 1);
    const caption = '三条中线交于重心 G;外接圆圆心 O 到三顶点等距;三条高交于垂心 H;内切圆圆心 I 到三边等距';
    return {
      anim: { mode: 'once', dur: 4 },
      // on a phone they lie so close that only the colour tells whose name it is
      looks: [
        look('tc-dotG', { labelColor: GOLD }),
        look('tc-dotO', { labelColor: CYAN }),
        look('tc-dotI', { labelColor: RED }),
      ],
      defs: [
        at('tc-A', A),
        at('tc-B', B),
        at('tc-C', C),
        at('tc-G', centroid),
        at('tc-O', around),
        at('tc-H', orthocentre),
        at('tc-I', incentre),
        at('tc-MAB', mid2(A, B)),
        at('tc-MBC', mid2(B, C)),
        at('tc-MCA', mid2(C, A)),
      ],
      objects: [
        polygon('tc-tri', [A, B, C], CYAN, { fill: faint('cyan', '0.06'), width: 2 }),
        circle('tc-circum', 'tc-O', rounded(len(around, A), 6), faint('cyan', '0.55'), dashed),
        circle('tc-in', 'tc-I', rounded(inradius, 6), faint('red', '0.5'), dashed),
        segment('tc-m1', 'tc-A', 'tc-MBC', faint('gray', '0.5'), dashed),
        segment('tc-m2', 'tc-B', 'tc-MCA', faint('gray', '0.5'), dashed),
        segment('tc-m3', 'tc-C', 'tc-MAB', faint('gray', '0.5'), dashed),
        dot('tc-dotA', 'tc-A', RED, 'A'),
        dot('tc-dotB', 'tc-B', RED, 'B'),
        dot('tc-dotC', 'tc-C', RED, 'C'),
        dot('tc-dotG', 'tc-G', GOLD, 'G(重心)'),
        dot('tc-dotO', 'tc-O', CYAN, 'O(外心)'),
        dot('tc-dotH', 'tc-H', WHITE, 'H(垂心)'),
        dot('tc-dotI', 'tc-I', RED, 'I(内心)'),
        dot('tc-dotM', 'tc-MBC', GRAY),
        text('tc-legend', 'tc-H', caption, { x: 0, y: -30 }),
      ],
    };
  },
});

/** A slides along the circumcircle, and a / sin A stays 2R. */
export const geoSineLaw = template({
  id: 'geo-sine-law',
  name: '正弦定理与外接圆',
  desc: '三角形顶点 A 沿外接圆滑动,三边与三角随之变化,但 a/sinA = b/sinB = c/sinC = 2R 保持不变。',
  params: [
    { k: 'A', label: '顶点 A 坐标 x,y', def: '0,4' },
    { k: 'B', label: '顶点 B 坐标 x,y', def: '-4,-2' },
    { k: 'C', label: '顶点 C 坐标 x,y', def: '5,-2' },
    { k: 'sweep', label: 'A 滑动角度(度)', def: '30' },
  ],
  build(p) {
    const [A, B, C] = corners(p);
    const O = circumcenter(A, B, C) ?? lit(0, 0);
    const R = len(O, A);
    const start = Math.atan2(A.y - O.y, A.x - O.x);
    const angle = `(${fmt(start)}+${fmt((p.number('sweep') * Math.PI) / 180)}*u)`;
    const caption = `a/sinA = b/sinB = c/sinC = 2R = ${fixed(2 * R, 3)}(顶点 A 沿外接圆滑动,比值保持不变)`;
    return {
      anim: { mode: 'pingpong', dur: 8 },
      looks: [
        ...['aBC', 'bCA', 'cAB'].map(([side, from, to]) =>
          segment(`sl-${side}`, `sl-${from}`, `sl-${to}`, CYAN, { width: 2, label: side }),
        ),
        look('sl-r1', { label: 'R' }),
      ],
      defs: [
        fixedPoint('sl-A', `(${fmt(O.x)}+${fmt(R)}*cos(${angle}))`, `(${fmt(O.y)}+${fmt(R)}*sin(${angle}))`),
        at('sl-B', B),
        at('sl-C', C),
        at('sl-O', O),
      ],
      objects: [
        circle('sl-circum', 'sl-O', rounded(R, 6), faint('gray', '0.65'), dashed),
        polygon('sl-tri', ['sl-A', 'sl-B', 'sl-C'], CYAN, { fill: faint('cyan', '0.06'), width: 2 }),
        segment('sl-r1', 'sl-O', 'sl-A', faint('gold', '0.75'), dashed),
        segment('sl-r2', 'sl-O', 'sl-B', faint('gold', '0.45'), dashed),
        segment('sl-r3', 'sl-O', 'sl-C', faint('gold', '0.45'), dashed),
        dot('sl-dotA', 'sl-A', RED, 'A'),
        dot('sl-dotB', 'sl-B', RED, 'B'),
        dot('sl-dotC', 'sl-C', RED, 'C'),
        dot('sl-dotO', 'sl-O', GOLD, 'O'),
        text('sl-legend', 'sl-O', caption, { x: 0, y: -30 }),
      ],
    };
  },
});

/** Nearer than this many radii, the tangents can't be told from the circle. */
const CLOSEST = 1.08;

/** P moves away from the circle, and its two tangents stay equally long. */
export const geoCircleTangent = template({
  id: 'geo-circle-tangent',
  name: '圆外一点的切线(切线长相等)',
  desc: '圆外一点 P 沿射线移动,两条切线的切点 T₁、T₂ 随之移动,切线长PT₁ = PT₂ = √(d²−r²) 始终相等。',
  params: [
    { k: 'r', label: '圆半径 r', def: '3' },
    { k: 'P', label: '圆外一点 P 坐标 x,y', def: '7,1' },
  ],
  build(p) {
    const r = p.positive('r');
    const given = p.point('P');
    const P = Math.hypot(given.x, given.y) > CLOSEST * r ? given : lit(2.2 * r, 0.4 * r);
    const distance = Math.hypot(P.x, P.y);
    const [cosA, sinA] = [fmt(P.x / distance), fmt(P.y / distance)];
    const scale = '(1+0.22*u)';
    // β: at the centre, between OP and the radius to a point of tangency
    const cosB = `(${fmt(r)}/(${fmt(distance)}*${scale}))`;
    const sinB = `sqrt(1-pow(${cosB},2))`;
    const tangency = (id: string, sign: '+' | '-') => {
      const opposite = sign === '+' ? '-' : '+';
      return fixedPoint(
        id,
        `${fmt(r)}*(${cosA}*${cosB}${opposite}${sinA}*${sinB})`,
        `${fmt(r)}*(${sinA}*${cosB}${sign}${cosA}*${sinB})`,
      );
    };
    const caption = `过圆外一点作圆的两条切线:PT₁ = PT₂ = √(d² − r²)(r = ${fmt(r)};P 沿射线移动时切线随之变化)`;
    return {
      anim: { mode: 'pingpong', dur: 7 },
      looks: [look('ct-op', { label: 'd' }), look('ct-ot1', { label: 'r' })],
      defs: [
        fixedPoint('ct-O', 0, 0),
        fixedPoint('ct-P', `${fmt(P.x)}*${scale}`, `${fmt(P.y)}*${scale}`),
        tangency('ct-T1', '+'),
        tangency('ct-T2', '-'),
      ],
      objects: [
        circle('ct-circle', 'ct-O', r, CYAN, { width: 2 }),
        segment('ct-tan1', 'ct-P', 'ct-T1', GOLD, { width: 2 }),
        segment('ct-tan2', 'ct-P', 'ct-T2', GOLD, { width: 2 }),
        segment('ct-op', 'ct-O', 'ct-P', faint('gray', '0.6'), dashed),
        segment('ct-ot1', 'ct-O', 'ct-T1', faint('gray', '0.45'), dashed),
        segment('ct-ot2', 'ct-O', 'ct-T2', faint('gray', '0.45'), dashed),
        dot('ct-dotO', 'ct-O', CYAN, 'O'),
        dot('ct-dotP', 'ct-P', RED, 'P'),
        dot('ct-dotT1', 'ct-T1', GOLD, 'T₁'),
        dot('ct-dotT2', 'ct-T2', GOLD, 'T₂'),
        text('ct-legend', 'ct-P', caption, { x: -20, y: -30 }),
      ],
    };
  },
});
