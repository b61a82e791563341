/** Vectors from the origin. */
import type { SceneDescriptor } from '../scene';
import { CYAN, faint, GOLD, GRAY, RED } from './colours';
import { arrow, at, dot, fixedPoint, legend, lit, segment } from './entries';
import { fixed, fmt } from './numerals';
import { num, type Parameters, type Point, pt2 } from './parameters';

const origin = () => fixedPoint('O', 0, 0);
/** So small that the arrow's head is seen. */
const TIP = { r: 2.5 };
const cross = (a: Point, b: Point): number => a.x * b.y - a.y * b.x;

/** a + b by the parallelogram, a − b from the origin. */
export function vecAdd(p: Parameters): SceneDescriptor {
  const [a, b] = [pt2(p.a, -3, 2), pt2(p.b, 3, 1)];
  const values = `a = (${fmt(a.x)}, ${fmt(a.y)}),b = (${fmt(b.x)}, ${fmt(b.y)})`;
  const helper = { dash: true };
  return {
    anim: { mode: 'once', dur: 4 },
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
      dot('va-dotA', 'PA', RED, 'a', TIP),
      dot('va-dotB', 'PB', RED, 'b', TIP),
      dot('va-dotS', 'PS', GOLD, 'a+b', TIP),
      dot('va-dotD', 'PD', RED, 'a−b', TIP),
      legend('va-legend', 'PD', `${values}:a + b 用平行四边形法则,a − b 由三角形法则`, { x: 0, y: 30 }),
    ],
  };
}

/** b turns about the origin; H is its projection on the line of a. */
export function vecDotProjection(p: Parameters): SceneDescriptor {
  const given = pt2(p.a, 4, 0);
  const a = given.x ** 2 + given.y ** 2 > 1e-12 ? given : lit(4, 0);
  const [r, from, to] = [num(p.r, 3), num(p.from, 30), num(p.to, 150)];
  const angle = `((${fmt(from)}+${fmt(to - from)}*u)*PI/180)`;
  const b = { x: `(${fmt(r)}*cos(${angle}))`, y: `(${fmt(r)}*sin(${angle}))` };
  const scale = `((${fmt(a.x)}*${b.x}+${fmt(a.y)}*${b.y})/${fmt(a.x ** 2 + a.y ** 2)})`;
  const caption = 'a·b = |a||b|cosθ;b 在 a 方向上的投影 = |b|cosθ(动画中 b 绕 O 转动,投影点 H 随之移动)';
  return {
    anim: { mode: 'pingpong', dur: 7 },
    defs: [
      origin(),
      at('PA', a),
      fixedPoint('PB', b.x, b.y),
      fixedPoint('PH', `${scale}*${fmt(a.x)}`, `${scale}*${fmt(a.y)}`),
    ],
    objects: [
      arrow('vp-a', 'O', 'PA', CYAN, { width: 2.2 }),
      arrow('vp-b', 'O', 'PB', GOLD, { width: 2.2 }),
      segment('vp-proj', 'O', 'PH', GRAY, { width: 4 }),
      segment('vp-drop', 'PB', 'PH', faint('red', '0.7'), { dash: true }),
      dot('vp-dotA', 'PA', CYAN, 'A', TIP),
      dot('vp-dotB', 'PB', RED, 'B', TIP),
      dot('vp-dotH', 'PH', RED, 'H(投影)'),
      legend('vp-legend', 'PB', caption, { x: 0, y: -28 }),
    ],
  };
}

/** Two vectors whose cross product is below this point the same way. */
const PARALLEL = 1e-9;

/** A second basis vector that isn't parallel to the first: the given one, else the usual one, else e₁ turned. */
function secondBasis(e1: Point, given: Point): Point {
  const candidates = [given, lit(-1, 2), lit(-e1.y, e1.x)];
  return candidates.find(e2 => Math.abs(cross(e1, e2)) >= PARALLEL) ?? given;
}

/** v = λe₁ + μe₂, walked along e₁ first and then along e₂. */
export function vecBasis(p: Parameters): SceneDescriptor {
  const given = pt2(p.e1, 2, 1);
  const e1 = Math.hypot(given.x, given.y) > PARALLEL ? given : lit(2, 1);
  const e2 = secondBasis(e1, pt2(p.e2, -1, 2));
  const v = pt2(p.v, 3, 3);
  const lambda = cross(v, e2) / cross(e1, e2);
  const mu = cross(e1, v) / cross(e1, e2);
  const caption = `v = λe₁ + μe₂(λ = ${fixed(lambda, 3)}, μ = ${fixed(mu, 3)}):先沿 e₁ 走 λ 倍,再沿 e₂ 走 μ 倍`;
  return {
    anim: { mode: 'once', dur: 4 },
    defs: [origin(), at('E1', e1), at('E2', e2), at('V', v), fixedPoint('Q1', lambda * e1.x, lambda * e1.y)],
    objects: [
      arrow('vb-e1', 'O', 'E1', CYAN, { width: 2 }),
      arrow('vb-e2', 'O', 'E2', GRAY, { width: 2 }),
      arrow('vb-v', 'O', 'V', GOLD, { width: 2.4 }),
      segment('vb-q1', 'O', 'Q1', CYAN, { width: 3 }),
      segment('vb-q2', 'Q1', 'V', GRAY, { width: 3 }),
      segment('vb-h1', 'E1', 'Q1', faint('gray', '0.35'), { dash: true }),
      segment('vb-h2', 'E2', 'V', faint('gray', '0.35'), { dash: true }),
      dot('vb-dotE1', 'E1', CYAN, 'e₁', TIP),
      dot('vb-dotE2', 'E2', GRAY, 'e₂', TIP),
      dot('vb-dotV', 'V', GOLD, 'v', TIP),
      dot('vb-dotQ1', 'Q1', CYAN, 'λe₁'),
      legend('vb-legend', 'V', caption, { x: 0, y: -28 }),
    ],
  };
}
