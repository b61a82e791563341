/** Elementary functions: quadratic, exponential and logarithm, sine. */
import type { SceneObject } from '../scene';
import { CYAN, faint, GOLD, RED } from './colours';
import {
  curve,
  dot,
  EVERYWHERE,
  fixedPoint,
  legend,
  line,
  lineAlong,
  lineDef,
  lit,
  segment,
} from './entries';
import { fmt } from './numerals';
import { template } from './template';
import { shown, shownPoint, sumOf, sumText, worth } from './wording';

const NEARLY_ZERO = 1e-6;

/** P doesn't rise farther above the vertex. */
const HIGHEST_RISE = 12;

/** y = a(x − h)² + k, its axis, and a point P with its mirror image. */
export const funcQuadratic = template({
  id: 'func-quadratic',
  name: '二次函数(顶点式与对称性)',
  desc: '画 y = a(x−h)² + k,标出顶点、对称轴、与 x 轴交点(存在时才画);动点 P 沿抛物线滑动,并显示 P 关于对称轴的对称点 P′。',
  params: [
    { k: 'a', label: '二次项系数 a', def: '1' },
    { k: 'h', label: '顶点横坐标 h', def: '0' },
    { k: 'k', label: '顶点纵坐标 k', def: '-2' },
  ],
  build(p) {
    const [a, h, k] = [p.number('a') || 1, p.number('h'), p.number('k')];
    const reach = -k / a >= 0 ? Math.sqrt(-k / a) : undefined;
    // past the roots; a steep parabola would else reach so far up that nothing of it could be read
    const travel = Math.max(1.2 * (reach ?? 0), Math.min(3, Math.sqrt(HIGHEST_RISE / Math.abs(a))));
    const x = `(${fmt(h - travel)}+${fmt(2 * travel)}*u)`;
    const y = `(${fmt(k)}+${fmt(a)}*pow(${x}-${fmt(h)},2))`;
    const roots = reach === undefined ? [] : [h - reach, h + reach];
    const axis = [lit(h, -8), lit(h, 9)] as const;
    const vertex = `顶点 ${shownPoint(lit(h, k))},对称轴 x = ${shown(h)}`;
    const square =
      h === 0
        ? 'x²'
        : `(${sumText([
            [1, 'x'],
            [-h, ''],
          ])})²`;
    const caption = `y = ${sumText([
      [a, square],
      [k, ''],
    ])}(${vertex})`;
    return {
      anim: { mode: 'pingpong', dur: 6 },
      axes: 'similar',
      focus: ['V', 'P', 'Pr', 'R1', 'R2'],
      defs: [
        fixedPoint('V', h, k),
        fixedPoint('P', x, y),
        fixedPoint('q-footDef', h, y),
        lineDef('q-axisDef', ...axis),
        { id: 'Pr', op: 'reflect', pt: 'P', line: 'q-axisDef' },
        ...roots.map((root, i) => fixedPoint(`R${i + 1}`, root, 0)),
      ],
      objects: [
        curve('q-curve', `${fmt(a)}*pow(x-${fmt(h)},2)+${fmt(k)}`, [h - 1000, h + 1000], CYAN, { width: 2 }),
        line('q-axis', ...axis, faint('gray', '0.5'), { dash: true, label: '对称轴' }),
        segment('q-foot', 'P', 'q-footDef', faint('gray', '0.7'), { dash: true }),
        segment('q-pp', 'P', 'Pr', faint('red', '0.5'), { dash: true }),
        dot('q-dotV', 'V', GOLD, '顶点'),
        dot('q-dotP', 'P', RED, 'P'),
        dot('q-dotPr', 'Pr', faint('red', '0.75'), 'P′'),
        legend('q-legend', 'V', caption, { x: 0, y: -26 }),
        ...roots.map((_, i) => dot(`q-dotR${i + 1}`, `R${i + 1}`, CYAN, ['x₁', 'x₂'][i])),
      ],
    };
  },
});

/** Logarithm of the greatest value that P reaches. */
const HIGHEST_POWER = Math.log(5);

/** y = bˣ and its inverse function, mirrored in y = x. */
export const funcExpLog = template({
  id: 'func-exp-log',
  name: '指数函数与对数函数(互为反函数)',
  desc: 'y = aˣ 与 y = logₐx 两条曲线关于直线 y = x 对称;动点 P 在指数曲线上,对称点 Q 落在对数曲线上,连线 PQ 的中点在 y = x 上。',
  params: [{ k: 'base', label: '底数 a(>0 且 ≠1)', def: '2' }],
  build(p) {
    const given = p.number('base');
    const value = given <= 0 || Math.abs(given - 1) < NEARLY_ZERO ? 2 : given;
    const base = fmt(value);
    // 10ˣ rises out of every readable picture before 2ˣ has gone far
    const travel = Math.min(1.6, HIGHEST_POWER / Math.abs(Math.log(value)));
    const x = `(${fmt(-travel)}+${fmt(2 * travel)}*u)`;
    const y = `(pow(${base},${x}))`;
    const caption = `y = aˣ 与 y = logₐx 互为反函数(此处 a = ${shown(value)}):图象关于 y = x 对称,P 与 Q 关于 y = x 对称`;
    return {
      anim: { mode: 'pingpong', dur: 6 },
      focus: ['P', 'Q'],
      defs: [fixedPoint('P', x, y), fixedPoint('Q', y, x), { id: 'M', op: 'mid', a: 'P', b: 'Q' }],
      objects: [
        curve('el-exp', `pow(${base},x)`, EVERYWHERE, CYAN, { width: 2 }),
        curve('el-log', `ln(x)/ln(${base})`, [0, 1000], GOLD, { width: 2 }),
        line('el-yx', lit(-3, -3), lit(9, 9), faint('gray', '0.55'), { dash: true, label: 'y = x' }),
        segment('el-pq', 'P', 'Q', faint('gold', '0.6'), { dash: true }),
        dot('el-dotP', 'P', RED, 'P'),
        dot('el-dotQ', 'Q', RED, 'Q'),
        dot('el-dotM', 'M', CYAN, 'M'),
        legend('el-legend', 'M', caption, { x: 0, y: -30 }),
      ],
    };
  },
});

/** How far a sine is followed to each side: at least one period, and at most four. */
function sineRun(w: number): number {
  const period = (2 * Math.PI) / Math.max(Math.abs(w), 1 / 8);
  return Math.min(Math.max(2 * Math.PI, period), 4 * period);
}
const running = (run: number): string => `(${fmt(-run)}+${fmt(2 * run)}*u)`;

/** y = A sin(ωx + φ) + k between its midline and its extremes. */
export const funcTrig = template({
  id: 'func-trig',
  name: '三角函数图象(振幅/周期/相位)',
  desc: 'y = A sin(ωx + φ) + k 的图象,标出振幅 A、周期 T = 2π/ω 与中线;动点 P 沿曲线滑动。',
  params: [
    { k: 'A', label: '振幅 A', def: '1' },
    { k: 'w', label: '角频率 ω', def: '1' },
    { k: 'phi', label: '初相 φ', def: '0' },
    { k: 'k', label: '中线 k', def: '0' },
  ],
  build(p) {
    const [A, w, phi, k] = [p.number('A'), p.number('w'), p.number('phi'), p.number('k')];
    const run = sineRun(w);
    const x = running(run);
    const y = `(${fmt(A)}*sin(${fmt(w)}*${x}+${fmt(phi)})+${fmt(k)})`;
    const period = Math.abs(w) > 1e-9 ? `,周期 T = 2π/|ω| ${worth((2 * Math.PI) / Math.abs(w))}` : '';
    const values = `A = ${shown(A)},ω = ${shown(w)},φ = ${shown(phi)},k = ${shown(k)}`;
    // of a negative A the sum is the least value
    const [sum, difference] = A < 0 ? ['最小值', '最大值'] : ['最大值', '最小值'];
    const level = (id: string, height: number) => lineDef(id, lit(-7, height), lit(7, height));
    return {
      anim: { mode: 'pingpong', dur: 8 },
      axes: 'similar',
      focus: [lit(-run, k - Math.abs(A)), lit(run, k + Math.abs(A))],
      defs: [
        fixedPoint('P', x, y),
        fixedPoint('Fx', x, 0),
        level('tri-mid', k),
        level('tri-top', k + A),
        level('tri-bot', k - A),
      ],
      objects: [
        curve('tri-curve', `${fmt(A)}*sin(${fmt(w)}*x+${fmt(phi)})+${fmt(k)}`, EVERYWHERE, CYAN, {
          width: 2,
        }),
        lineAlong('tri-lineMid', 'tri-mid', faint('gray', '0.75'), {
          dash: true,
          label: `中线 y = ${shown(k)}`,
        }),
        lineAlong('tri-lineTop', 'tri-top', faint('gold', '0.5'), {
          dash: true,
          label: `${sum} k + A = ${shown(k + A)}`,
        }),
        lineAlong('tri-lineBot', 'tri-bot', faint('gold', '0.5'), {
          dash: true,
          label: `${difference} k − A = ${shown(k - A)}`,
        }),
        segment('tri-amp', 'P', 'Fx', faint('gray', '0.6'), { dash: true }),
        dot('tri-dotP', 'P', RED, 'P'),
        legend('tri-legend', 'Fx', `y = A sin(ωx + φ) + k:${values}${period}`, { x: -60, y: 40 }),
      ],
    };
  },
});

/** From y = sin x to y = A sin(ωx + φ): stretched first, then shifted by φ/ω. */
export const funcSinTransform = template({
  id: 'func-sin-transform',
  name: '三角函数的图象变换',
  desc: '由 y = sin x 到 y = A sin(ωx + φ) 的平移与伸缩:标出平移量 |φ/ω|、横向伸缩 1/ω、纵向伸缩 A 与周期 T。',
  params: [
    { k: 'A', label: '振幅 A', def: '1' },
    { k: 'w', label: '角频率 ω', def: '2' },
    { k: 'phi', label: '初相 φ', def: '1' },
  ],
  build(p) {
    const [A, phi, givenW] = [p.number('A'), p.number('phi'), p.number('w')];
    const w = Math.abs(givenW) < NEARLY_ZERO ? 1 : givenW;
    const shift = -phi / w;
    const run = sineRun(w);
    const x = running(run);
    const y = `(${fmt(A)}*sin(${fmt(w)}*${x}+${fmt(phi)}))`;
    const move = shift ? `,再向${shift < 0 ? '左' : '右'}平移 |φ/ω| = ${shown(Math.abs(shift))}` : '';
    const caption =
      `把 y = sin x 的横坐标变为 1/ω = ${shown(1 / w)} 倍、纵坐标变为 A = ${shown(A)} 倍${move}` +
      ` → y = A sin(ωx + φ);周期 T = 2π/|ω| ${worth((2 * Math.PI) / Math.abs(w))}`;
    const highest = Math.max(1, Math.abs(A));
    const upright = (id: string, x: number) => lineDef(id, lit(x, -3), lit(x, 3));
    return {
      anim: { mode: 'pingpong', dur: 8 },
      axes: 'similar',
      focus: [lit(-run, -highest), lit(run, highest + 0.6)],
      defs: [fixedPoint('st-P', x, y), upright('st-v1', 0), upright('st-v2', shift)],
      objects: [
        curve('st-sin', 'sin(x)', EVERYWHERE, faint('gray', '0.8'), { width: 1.8, dash: true }),
        curve('st-curve', `${fmt(A)}*sin(${fmt(w)}*x+${fmt(phi)})`, EVERYWHERE, CYAN, { width: 2.2 }),
        lineAlong('st-line1', 'st-v1', faint('gray', '0.5'), { dash: true }),
        ...(shift
          ? [lineAlong('st-line2', 'st-v2', faint('gold', '0.7'), { dash: true, label: 'x = −φ/ω' })]
          : []),
        segment('st-shift', lit(0, highest + 0.3), lit(shift, highest + 0.3), GOLD, { width: 3 }),
        dot('st-dotP', 'st-P', RED, 'P'),
        legend('st-legend', 'st-P', caption, { x: 0, y: -30 }),
      ],
    };
  },
});

/** Where ax² + bx + c is above zero. */
export const funcQuadraticInequality = template({
  id: 'func-quadratic-inequality',
  name: '一元二次不等式与解集',
  desc: '抛物线 y = ax² + bx + c 与 x 轴的位置关系,在数轴上用金色粗线段标出 ax² + bx + c > 0 的解集。',
  params: [
    { k: 'a', label: '二次项系数 a', def: '1' },
    { k: 'b', label: '一次项系数 b', def: '-2' },
    { k: 'c', label: '常数项 c', def: '-3' },
  ],
  build(p) {
    const [givenA, b, c] = [p.number('a'), p.number('b'), p.number('c')];
    const a = Math.abs(givenA) < NEARLY_ZERO ? 1 : givenA;
    const h = -b / (2 * a);
    const vertex = lit(h, a * h * h + b * h + c);
    // of fractions it may miss zero by a rounding error
    const discriminant = Math.abs(b * b - 4 * a * c) < 1e-12 * b * b ? 0 : b * b - 4 * a * c;
    const half = discriminant >= 0 ? Math.sqrt(discriminant) / (2 * Math.abs(a)) : undefined;
    // as wide as the roots ask for
    const arm = half ? 2.25 * half : 4.5;
    const [left, right] = [h - 1000, h + 1000];
    const roots = half === undefined ? undefined : ([h - half, h + half] as const);

    const solution = (id: string, from: number, to: number) =>
      segment(id, lit(from, 0), lit(to, 0), GOLD, { width: 5 });
    // so much of the arms that one sees where they lead
    const rise = half ? 0.75 * Math.abs(vertex.y) : Math.max(3, 0.3 * Math.abs(vertex.y));
    const arms = lit(h, a > 0 ? Math.max(0, vertex.y) + rise : Math.min(0, vertex.y) - rise);
    const solutions: SceneObject[] = [];
    if (roots && a > 0) solutions.push(solution('qi-s1', left, roots[0]), solution('qi-s2', roots[1], right));
    if (roots && a < 0) solutions.push(solution('qi-s1', ...roots));
    if (!roots && a > 0) solutions.push(solution('qi-s1', left, right));

    const statement = `解 ${sumText([
      [a, 'x²'],
      [b, 'x'],
      [c, ''],
    ])} > 0:${solutionSet(a, h, half)}`;
    return {
      anim: { mode: 'once', dur: 4 },
      axes: 'free',
      focus: [vertex, arms, lit(h - arm, 0), lit(h + arm, 0)],
      defs: [],
      objects: [
        line('qi-xaxis', lit(left, 0), lit(right, 0), faint('gray', '0.45')),
        curve('qi-curve', `${fmt(a)}*pow(x,2)+${fmt(b)}*x+${fmt(c)}`, [left, right], CYAN, { width: 2.2 }),
        ...(half === 0 ? [] : [dot('qi-dotV', vertex, GOLD, '顶点')]),
        ...solutions,
        ...(half ? roots! : []).map((x, i) =>
          dot(`qi-dotR${i + 1}`, lit(x, 0), RED, ['x₁', 'x₂'][i], { hollow: true }),
        ),
        ...(half === 0 ? [dot('qi-dotR1', vertex, RED, 'x₁ = x₂', { hollow: true })] : []),
        legend('qi-legend', vertex, `${statement}(金色粗线段 = 解集)`, { x: 0, y: -30 }),
      ],
    };
  },
});

function solutionSet(a: number, h: number, half?: number): string {
  if (half === undefined) {
    return a > 0 ? '由于 Δ < 0 且开口向上,不等式恒成立,解集为全体实数' : '由于 Δ < 0 且开口向下,不等式无解';
  }
  if (half === 0) return a > 0 ? `解集 {x | x ≠ ${shown(h)}}` : '由于 Δ = 0 且开口向下,不等式无解';
  const [lo, hi] = [sumOf(h, -half), sumOf(h, half)];
  return a > 0 ? `解集 {x | x < ${lo} 或 x > ${hi}}` : `解集 {x | ${lo} < x < ${hi}}`;
}
