/** Vectors from the origin. */
import type { Look } from '../scene';
import { CYAN, faint, GOLD, GRAY, RED, WHITE } from './colours';
import { arrow, at, dot, fixedPoint, lit, look, polyline, segment, text } from './entries';
import { fixed, fmt } from './numerals';
import type { Point } from './parameters';
import { template } from './template';

const origin = () => fixedPoint('O', 0, 0);
/** So small that the arrow's head is seen. */
const tips = (...ids: string[]) => ids.map(id => look(id, { r: 2.5 }));
const cross = (a: Point, b: Point): number => a.x * b.y - a.y * b.x;

/** a + b by the parallelogram, a − b from the origin. */
export const vecAdd = template({
  id: 'vec-add',
  name: '向量加减(平行四边形/三角形法则)',
  desc: '向量 a、b 及其和 a+b(平行四边形法则)与差 a−b;各向量完全由参数 a、b 决定(端点不可交互移动)。',
  params: [
    { k: 'a', label: '向量 a 坐标 x,y', def: '-3,2' },
    { k: 'b', label: '向量 b 坐标 x,y', def: '3,1' },
  ],
  build(p) {
    const [a, b] = [p.point('a'), p.point('b')];
    const values = `a = (${fmt(a.x)}, ${fmt(a.y)}),b = (${fmt(b.x)}, ${fmt(b.y)})`;
    const helper = { dash: true };
    return {
      anim: { mode: 'once', dur: 4 },
      looks: [
        ...tips('va-dotA', 'va-dotB', 'va-dotS', 'va-dotD'),
        // by the triangle from the tip of b to the tip of a
        arrow('va-triangle', 'PB', 'PA', faint('red', '0.6'), helper),
      ],
      defs: [
        origin(),
        at('PA', a),
        at('PB', b),
        fixedPoint('PS', a.x + b.x, a.y + b.y),
        fixedPoint('PD', a.x - b.x, a.y - b.y),
      ],
      objects: [
        arrow('va-a', 'O', 'PA', CYAN, { width: 2.2 }),
        arrow('va-b', 'O', 'PB', GRAY, { width: 2.2 }),
        arrow('va-sum', 'O', 'PS', GOLD, { width: 2.4 }),
        segment('va-h1', 'PA', 'PS', faint('gray', '0.5'), helper),
        segment('va-h2', 'PB', 'PS', faint('gray', '0.5'), helper),
        arrow('va-diff', 'O', 'PD', RED, { width: 2 }),
        dot('va-dotA', 'PA', RED, 'A'),
        dot('va-dotB', 'PB', RED, 'B'),
        dot('va-dotS', 'PS', GOLD, 'A+B'),
        dot('va-dotD', 'PD', RED, 'A−B'),
        text('va-legend', 'PD', `${values}:a + b 用平行四边形法则,a − b 由三角形法则`, { x: 0, y: 30 }),
      ],
    };
  },
});

/** The angle between two vectors, as an arc and its name: one points in a direction, one is turned from it, degrees. */
function theta(direction: number, turned: string, size: number): Look[] {
  // the smaller of both angles
  const angle = `sign(sin(${turned}*PI/180))*acos(cos(${turned}*PI/180))`;
  const onArc = (share: number, distance: number) => {
    const place = `(${fmt((direction * Math.PI) / 180)}+${fmt(share)}*${angle})`;
    return { x: `${fmt(distance)}*cos(${place})`, y: `${fmt(distance)}*sin(${place})` };
  };
  const arc = Array.from({ length: 17 }, (_, i) => onArc(i / 16, size));
  return [polyline('vp-angle', arc, WHITE), text('vp-theta', onArc(0.5, 1.6 * size), 'θ', { x: 0, y: 0 })];
}

/** b turns about the origin; H is its projection on the line of a. */
export const vecDotProjection = template({
  id: 'vec-dot-projection',
  name: '数量积与投影',
  desc: '向量 b 绕原点转动,显示 a·b = |a||b|cosθ、b 在 a 方向上的投影点 H,以及投影长度随夹角的变化。',
  params: [
    { k: 'a', label: '向量 a 坐标 x,y', def: '4,0' },
    { k: 'r', label: '向量 b 的长度', def: '3' },
    { k: 'from', label: '起始夹角(度)', def: '30' },
    { k: 'to', label: '终止夹角(度)', def: '150' },
  ],
  build(p) {
    const given = p.point('a');
    const a = given.x ** 2 + given.y ** 2 > 1e-12 ? given : lit(4, 0);
    const [r, from, to] = [p.number('r'), p.number('from'), p.number('to')];
    const turningFrom = (start: number) => {
      const angle = `((${fmt(start)}+${fmt(to - from)}*u)*PI/180)`;
      const b = { x: `(${fmt(r)}*cos(${angle}))`, y: `(${fmt(r)}*sin(${angle}))` };
      const scale = `((${fmt(a.x)}*${b.x}+${fmt(a.y)}*${b.y})/${fmt(a.x ** 2 + a.y ** 2)})`;
      return [fixedPoint('PB', b.x, b.y), fixedPoint('PH', `${scale}*${fmt(a.x)}`, `${scale}*${fmt(a.y)}`)];
    };
    // the angle lies between the vectors, wherever a points
    const direction = (Math.atan2(a.y, a.x) * 180) / Math.PI;
    const turned = `(${fmt(from + (r < 0 ? 180 : 0))}+${fmt(to - from)}*u)`;
    const size = 0.25 * Math.min(Math.hypot(a.x, a.y), Math.abs(r));
    const caption = 'a·b = |a||b|cosθ;b 在 a 方向上的投影 = |b|cosθ(动画中 b 绕 O 转动,投影点 H 随之移动)';
    return {
      anim: { mode: 'pingpong', dur: 7 },
      looks: [
        ...turningFrom(direction + from),
        ...tips('vp-dotB'),
        look('vp-a', { label: 'a' }),
        ...(r ? theta(direction, turned, size) : []),
      ],
      defs: [origin(), at('PA', a), ...turningFrom(from)],
      objects: [
        arrow('vp-a', 'O', 'PA', CYAN, { width: 2.2 }),
        arrow('vp-b', 'O', 'PB', GOLD, { width: 2.2 }),
        segment('vp-proj', 'O', 'PH', GRAY, { width: 4 }),
        segment('vp-drop', 'PB', 'PH', faint('red', '0.7'), { dash: true }),
        dot('vp-dotB', 'PB', RED, 'B'),
        dot('vp-dotH', 'PH', RED, 'H(投影)'),
        text('vp-legend', 'PB', caption, { x: 0, y: -28 }),
      ],
    };
  },
});

/** Two vectors whose cross product is below this point the same way. */
const PARALLEL = 1e-9;

/** A second basis vector that isn't parallel to the first: the given one, else the usual one, else e₁ turned. */
function secondBasis(e1: Point, given: Point): Point {
  const candidates = [given, lit(-1, 2), lit(-e1.y, e1.x)];
  return candidates.find(e2 => Math.abs(cross(e1, e2)) >= PARALLEL) ?? given;
}

/** v = λe₁ + μe₂, walked along e₁ first and then along e₂. */
export const vecBasis = template({
  id: 'vec-basis',
  name: '向量的基底分解',
  desc: '把向量 v 分解到基底 e₁、e₂:v = λe₁ + μe₂,画出平行四边形分解过程并给出 λ、μ 的坐标解。',
  params: [
    { k: 'e1', label: '基底 e₁ 坐标 x,y', def: '2,1' },
    { k: 'e2', label: '基底 e₂ 坐标 x,y', def: '-1,2' },
    { k: 'v', label: '向量 v 坐标 x,y', def: '3,3' },
  ],
  build(p) {
    const given = p.point('e1');
    const e1 = Math.hypot(given.x, given.y) > PARALLEL ? given : lit(2, 1);
    const e2 = secondBasis(e1, p.point('e2'));
    const v = p.point('v');
    const lambda = cross(v, e2) / cross(e1, e2);
    const mu = cross(e1, v) / cross(e1, e2);
    const caption = `v = λe₁ + μe₂(λ = ${fixed(lambda, 3)}, μ = ${fixed(mu, 3)}):先沿 e₁ 走 λ 倍,再沿 e₂ 走 μ 倍`;
    const along2 = lit(mu * e2.x, mu * e2.y);
    return {
      anim: { mode: 'once', dur: 4 },
      // the parallelogram's other sides
      looks: [
        ...tips('vb-dotE1', 'vb-dotE2', 'vb-dotV'),
        look('vb-h1', { a: 'O', b: along2, color: faint('gray', '0.6') }),
        look('vb-h2', { a: along2, color: faint('cyan', '0.6') }),
        dot('vb-dotQ2', along2, GRAY, 'μe₂'),
      ],
      defs: [
        origin(),
        at('E1', e1),
        at('E2', e2),
        at('V', v),
        fixedPoint('Q1', lambda * e1.x, lambda * e1.y),
      ],
      objects: [
        arrow('vb-e1', 'O', 'E1', CYAN, { width: 2 }),
        arrow('vb-e2', 'O', 'E2', GRAY, { width: 2 }),
        arrow('vb-v', 'O', 'V', GOLD, { width: 2.4 }),
        segment('vb-q1', 'O', 'Q1', CYAN, { width: 3 }),
        segment('vb-q2', 'Q1', 'V', GRAY, { width: 3 }),
        segment('vb-h1', 'E1', 'Q1', faint('gray', '0.35'), { dash: true }),
        segment('vb-h2', 'E2', 'V', faint('gray', '0.35'), { dash: true }),
        dot('vb-dotE1', 'E1', CYAN, 'e₁'),
        dot('vb-dotE2', 'E2', GRAY, 'e₂'),
        dot('vb-dotV', 'V', GOLD, 'v'),
        dot('vb-dotQ1', 'Q1', CYAN, 'λe₁'),
        text('vb-legend', 'V', caption, { x: 0, y: -28 }),
      ],
    };
  },
});
