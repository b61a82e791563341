/** Ellipse, parabola, hyperbola and circle in the coordinate plane. */
import { CYAN, faint, GOLD, GRAY, RED } from './colours';
import {
  circle,
  curve,
  dot,
  endless,
  FAR,
  fixedPoint,
  line,
  lineAlong,
  lineDef,
  lit,
  look,
  polygon,
  segment,
  text,
} from './entries';
import { ellipsePts } from './figures';
import { fixed, fmt } from './numerals';
import { template } from './template';

const dashed = { dash: true };
const thick = { width: 2 };

const onEllipse = (id: string, a: number, b: number) =>
  fixedPoint(id, `(${fmt(a)}*cos(2*PI*u))`, `(${fmt(b)}*sin(2*PI*u))`);

const ellipse = (id: string, a: number, b: number) =>
  polygon(id, ellipsePts(a, b), CYAN, { fill: faint('cyan', '0.07'), width: 2 });

const majorAxis = (id: string, a: number) =>
  line(id, lit(-a - 1, 0), lit(a + 1, 0), faint('gray', '0.35'), dashed);

/** |PF₁| + |PF₂| = 2a. */
export const conicEllipse = template({
  id: 'conic-ellipse',
  name: '椭圆的定义(距离之和恒定)',
  desc: '椭圆上动点 P 到两焦点 F₁、F₂ 的距离之和恒为 2a;显示 PF₁、PF₂ 两段与 c = √(a²−b²)。',
  params: [
    { k: 'a', label: '长半轴 a', def: '5' },
    { k: 'b', label: '短半轴 b', def: '3' },
  ],
  build(p) {
    const a = p.positive('a');
    const given = p.number('b');
    const b = given > 0 && given <= a ? given : Math.max(1, 0.6 * a);
    const draw = (b: number) => {
      const c = Math.sqrt(Math.max(a * a - b * b, 0));
      const values = `a = ${fmt(a)}, b = ${fmt(b)}, c = √(a²−b²) ≈ ${fixed(c, 3)}`;
      return {
        defs: [fixedPoint('F1', -c, 0), fixedPoint('F2', c, 0), onEllipse('P', a, b)],
        objects: [
          ellipse('ell-shape', a, b),
          segment('ell-pf1', 'P', 'F1', GOLD, thick),
          segment('ell-pf2', 'P', 'F2', GOLD, thick),
          majorAxis('ell-axis', a),
          dot('ell-dotF1', 'F1', CYAN, 'F₁'),
          dot('ell-dotF2', 'F2', CYAN, 'F₂'),
          dot('ell-dotP', 'P', RED, 'P'),
          text('ell-legend', 'F2', `椭圆定义:|PF₁| + |PF₂| = 2a = ${fmt(2 * a)}(${values})`, {
            x: 0,
            y: -30,
          }),
        ],
      };
    };
    // with b above a, the distances to these foci wouldn't make 2a
    const looks = b > a ? Object.values(draw(0.6 * a)).flat() : [];
    return { anim: { mode: 'pingpong', dur: 9 }, looks, ...draw(b) };
  },
});

/** Directrices, and the focal radius a − e·x. */
export const conicEllipseEccentricity = template({
  id: 'conic-ellipse-eccentricity',
  name: '椭圆的离心率与准线',
  desc: '椭圆的两条准线 x = ±a²/c、离心率 e = c/a,以及右焦半径公式 |PF₂| = a − e·x_P。',
  params: [
    { k: 'a', label: '长半轴 a', def: '5' },
    { k: 'c', label: '半焦距 c', def: '3' },
  ],
  build(p) {
    const a = p.positive('a');
    const given = Math.abs(p.number('c'));
    const c = given > 0 && given < a ? given : 0.6 * a;
    const b = Math.sqrt(Math.max(a * a - c * c, 1e-6));
    const directrix = (a * a) / c;
    const upright = (id: string, x: number, opacity: string, label?: string) =>
      line(id, lit(x, -b - 1.6), lit(x, b + 1.6), faint('gold', opacity), {
        dash: true,
        ...(label && { label }),
      });
    const values = `a = ${fmt(a)}, c = ${fmt(c)}, b ≈ ${fixed(b, 3)}`;
    const caption =
      `离心率 e = c/a = ${fixed(c / a, 3)}(${values});` +
      `准线 x = ±a²/c = ±${fixed(directrix, 3)};右焦半径 |PF₂| = a − e·x_P`;
    return {
      anim: { mode: 'pingpong', dur: 9 },
      // directrices too far away would make the ellipse tiny
      focus: ['ee-shape', ...(directrix < 2.5 * a ? [lit(-directrix, 0), lit(directrix, 0)] : [])],
      defs: [fixedPoint('ee-F1', -c, 0), fixedPoint('ee-F2', c, 0), onEllipse('ee-P', a, b)],
      objects: [
        ellipse('ee-shape', a, b),
        upright('ee-dirR', directrix, '0.75', '右准线'),
        upright('ee-dirL', -directrix, '0.45'),
        majorAxis('ee-axis', a),
        segment('ee-r2', 'ee-P', 'ee-F2', GOLD, thick),
        segment('ee-r1', 'ee-P', 'ee-F1', faint('red', '0.6'), dashed),
        dot('ee-dotF1', 'ee-F1', CYAN, 'F₁'),
        dot('ee-dotF2', 'ee-F2', CYAN, 'F₂'),
        dot('ee-dotP', 'ee-P', RED, 'P'),
        text('ee-legend', 'ee-F2', caption, { x: -50, y: -30 }),
      ],
    };
  },
});

/** The moving point's y runs from −4 to 4. */
const RISING = '(-4+8*u)';
const REACH = 4;

/** |PF| equals the distance to the directrix. */
export const conicParabola = template({
  id: 'conic-parabola',
  name: '抛物线的定义(焦点与准线)',
  desc: '抛物线 y² = 2px 上动点 P 到焦点 F 的距离等于它到准线的距离(PH);显示两条相等的距离线段。',
  params: [{ k: 'p', label: '焦准距参数 p(须 > 0)', def: '2' }],
  build(params) {
    const p = params.positive('p');
    const end = REACH ** 2 / (2 * p);
    const branch = `sqrt(${fmt(2 * p)}*x)`;
    const caption = `抛物线定义:|PF| = |PH|:动点到焦点的距离恒等于它到准线的距离(p = ${fmt(p)})`;
    return {
      anim: { mode: 'pingpong', dur: 7 },
      focus: ['F', 'P', 'H'],
      looks: [endless('par-up', 0), endless('par-dn', 0)],
      defs: [
        fixedPoint('F', p / 2, 0),
        fixedPoint('P', `(pow(${RISING},2)/${fmt(2 * p)})`, RISING),
        fixedPoint('H', -p / 2, RISING),
      ],
      objects: [
        curve('par-up', branch, [0, end], CYAN, thick),
        curve('par-dn', `-${branch}`, [0, end], CYAN, thick),
        line('par-dir', lit(-p / 2, -5.5), lit(-p / 2, 5.5), faint('gray', '0.7'), {
          dash: true,
          label: '准线',
        }),
        segment('par-pf', 'P', 'F', GOLD, thick),
        segment('par-ph', 'P', 'H', RED, thick),
        dot('par-dotF', 'F', CYAN, 'F(焦点)'),
        dot('par-dotP', 'P', RED, 'P'),
        dot('par-dotH', 'H', GOLD, 'H'),
        text('par-legend', 'H', caption, { x: -30, y: 34 }),
      ],
    };
  },
});

/** ||PF₁| − |PF₂|| = 2a, with both asymptotes. */
export const conicHyperbola = template({
  id: 'conic-hyperbola',
  name: '双曲线的定义(差为定值)',
  desc: '双曲线 x²/a² − y²/b² = 1 上动点 P:||PF₁| − |PF₂|| = 2a 恒定;同时画出两条渐近线。',
  params: [
    { k: 'a', label: '实半轴 a', def: '3' },
    { k: 'b', label: '虚半轴 b', def: '2' },
  ],
  build(p) {
    const [a, b] = [p.positive('a'), p.positive('b')];
    const c = Math.hypot(a, b);
    const end = a * Math.sqrt(1 + 4.5 ** 2 / b ** 2);
    const branch = `${fmt(b)}*sqrt(pow(x,2)/${fmt(a * a)}-1)`;
    const slope = (b / a) * end;
    const values = `a = ${fmt(a)}, b = ${fmt(b)}, c = √(a²+b²) ≈ ${fixed(c, 3)}`;
    const caption = `双曲线定义:||PF₁| − |PF₂|| = 2a = ${fmt(2 * a)}(${values})`;
    const asymptote = faint('gray', '0.5');
    return {
      anim: { mode: 'pingpong', dur: 8 },
      focus: ['hy-P', 'hy-F1', 'hy-F2', lit(-a * Math.sqrt(1 + REACH ** 2 / b ** 2), 0)],
      looks: ['u', 'd'].flatMap(arm => [endless(`hy-${arm}1`, a), endless(`hy-${arm}2`, -FAR, -a)]),
      defs: [
        fixedPoint('hy-F1', -c, 0),
        fixedPoint('hy-F2', c, 0),
        fixedPoint('hy-P', `(${fmt(a)}*sqrt(1+pow(${RISING},2)/${fmt(b * b)}))`, RISING),
      ],
      objects: [
        curve('hy-u1', branch, [a, end], CYAN, thick),
        curve('hy-d1', `-${branch}`, [a, end], CYAN, thick),
        curve('hy-u2', branch, [-end, -a], CYAN, thick),
        curve('hy-d2', `-${branch}`, [-end, -a], CYAN, thick),
        line('hy-as1', lit(-end, -slope), lit(end, slope), asymptote, { dash: true, label: '渐近线' }),
        line('hy-as2', lit(-end, slope), lit(end, -slope), asymptote, dashed),
        segment('hy-pf1', 'hy-P', 'hy-F1', GOLD, thick),
        segment('hy-pf2', 'hy-P', 'hy-F2', RED, thick),
        dot('hy-dotF1', 'hy-F1', CYAN, 'F₁'),
        dot('hy-dotF2', 'hy-F2', CYAN, 'F₂'),
        dot('hy-dotP', 'hy-P', RED, 'P'),
        text('hy-legend', 'hy-F1', caption, { x: 0, y: -30 }),
      ],
    };
  },
});

/** A horizontal line that moves across a circle about the origin. */
function movingLine(k: number, travel: number, r: number) {
  const height = `(${fmt(k)}+${fmt(travel)}*u)`;
  return { height, halfChord: `sqrt(${fmt(r * r)}-pow(${height},2))` };
}

/** The line cuts the circle, touches it, misses it. */
export const conicLineCircle = template({
  id: 'conic-line-circle',
  name: '直线与圆的位置关系',
  desc: '直线 l:y = k 上下平移,比较圆心到直线的距离 d 与半径 r:相交(两交点)、相切、相离三种情形随动画切换。',
  params: [
    { k: 'r', label: '圆半径 r', def: '3' },
    { k: 'k', label: '直线起点纵坐标', def: '-2' },
    { k: 'dk', label: '平移范围(终点−起点)', def: '6' },
  ],
  build(p) {
    const r = p.positive('r');
    const { height, halfChord } = movingLine(p.number('k'), p.number('dk'), r);
    const caption = `比较 d = |k| 与 r = ${fmt(r)}:d < r 相交(两点)、d = r 相切、d > r 相离;动画中直线上下平移`;
    return {
      anim: { mode: 'pingpong', dur: 8 },
      looks: [segment('cl-r', 'cl-C', lit(0.8 * r, -0.6 * r), CYAN, { dash: true, label: 'r' })],
      defs: [
        fixedPoint('cl-C', 0, 0),
        lineDef('cl-lineDef', { x: -9, y: height }, { x: 9, y: height }),
        fixedPoint('cl-H', 0, height),
        fixedPoint('cl-I1', halfChord, height),
        fixedPoint('cl-I2', `-${halfChord}`, height),
      ],
      objects: [
        circle('cl-circle', 'cl-C', r, CYAN, thick),
        lineAlong('cl-line', 'cl-lineDef', GOLD, { width: 2, label: 'l: y = k' }),
        segment('cl-dist', 'cl-C', 'cl-H', GRAY, { width: 3 }),
        dot('cl-dotH', 'cl-H', GRAY, 'H(d)'),
        dot('cl-dotI1', 'cl-I1', RED, 'A'),
        dot('cl-dotI2', 'cl-I2', RED, 'B'),
        text('cl-legend', 'cl-C', caption, { x: 0, y: 34 }),
      ],
    };
  },
});

/** Half a chord, its distance from the centre and the radius make a right triangle. */
export const conicCircleChord = template({
  id: 'conic-circle-chord',
  name: '圆的弦与垂径定理',
  desc: '直线平移时圆心到直线的距离 d 变化,弦长 |AB| = 2√(r² − d²) 随之变化,半径、弦心距构成直角三角形。',
  params: [
    { k: 'r', label: '圆半径 r', def: '3' },
    { k: 'k', label: '直线起点纵坐标', def: '-2' },
    { k: 'dk', label: '平移范围(终点−起点)', def: '3.6' },
  ],
  build(p) {
    const r = p.positive('r');
    const [k, travel] = [p.number('k'), p.number('dk')];
    const { height, halfChord } = movingLine(k, travel, r);
    const above = `(${fmt(k + 0.5)}+${fmt(travel)}*u)`;
    // the right angle at H, on the centre's side of the line
    const size = 0.1 * r;
    const mark = `(${height}*(1-${fmt(size)}/abs(${height})))`;
    const range = `动画中直线平移:d 由 ${fmt(Math.abs(k))} 变到 ${fmt(Math.abs(k + travel))}`;
    const caption = `垂径定理:弦长 |AB| = 2√(r² − d²) = 2√(${fmt(r * r)} − d²),d = |k|(${range})`;
    return {
      anim: { mode: 'pingpong', dur: 8 },
      looks: [
        look('cc-line', { label: '直线 l' }),
        // closes the right triangle
        segment('cc-r', 'cc-C', 'cc-A', CYAN, { dash: true, label: 'r' }),
        look('cc-right', { a: { x: -size, y: height }, b: { x: -size, y: mark } }),
        look('cc-right2', { a: { x: -size, y: mark }, b: { x: 0, y: mark } }),
      ],
      defs: [
        fixedPoint('cc-C', 0, 0),
        lineDef('cc-lineDef', { x: -6, y: height }, { x: 6, y: height }),
        fixedPoint('cc-H', 0, height),
        fixedPoint('cc-A', halfChord, height),
        fixedPoint('cc-B', `-${halfChord}`, height),
      ],
      objects: [
        circle('cc-circle', 'cc-C', r, CYAN, thick),
        lineAlong('cc-line', 'cc-lineDef', GOLD, { width: 1.8, label: 'l' }),
        segment('cc-chord', 'cc-A', 'cc-B', RED, { width: 2.6 }),
        segment('cc-dist', 'cc-C', 'cc-H', GRAY, { width: 2.6 }),
        segment('cc-right', { x: -0.4, y: height }, { x: -0.4, y: above }, faint('gray', '0.6')),
        segment('cc-right2', { x: -0.4, y: above }, { x: 0.1, y: above }, faint('gray', '0.6')),
        dot('cc-dotH', 'cc-H', GRAY, 'H(d)'),
        dot('cc-dotA', 'cc-A', RED, 'A'),
        dot('cc-dotB', 'cc-B', RED, 'B'),
        text('cc-legend', 'cc-C', caption, { x: 0, y: 34 }),
      ],
    };
  },
});
