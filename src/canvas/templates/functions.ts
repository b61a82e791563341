/** Elementary functions: quadratic, exponential and logarithm, sine. */
import { clamp } from '../../kit/numbers';
import type { Look, SceneObject } from '../scene';
import { CYAN, faint, GOLD, RED } from './colours';
import {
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
  segment,
  text,
} from './entries';
import { fixed, fmt } from './numerals';
import { template } from './template';

const NEARLY_ZERO = 1e-6;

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
    const [a, h, k] = [p.number('a'), p.number('h'), p.number('k')];
    const x = `(${fmt(h - 3)}+6*u)`;
    const y = `(${fmt(k)}+${fmt(a)}*pow(${x}-${fmt(h)},2))`;
    const reach = a !== 0 && -k / a >= 0 ? Math.sqrt(-k / a) : undefined;
    const roots = reach === undefined ? [] : [h - reach, h + reach];
    const axis = [lit(h, -8), lit(h, 9)] as const;
    const vertex = `顶点 (${fmt(h)}, ${fmt(k)}),对称轴 x = ${fmt(h)}`;
    const caption = `y = ${fmt(a)}(x − ${fmt(h)})² + ${fmt(k)}(${vertex})`;
    return {
      anim: { mode: 'pingpong', dur: 6 },
      axes: 'similar',
      focus: ['V', 'P', 'Pr', 'R1', 'R2'],
      looks: [endless('q-curve')],
      defs: [
        fixedPoint('V', h, k),
        fixedPoint('P', x, y),
        fixedPoint('q-footDef', h, y),
        lineDef('q-axisDef', ...axis),
        { id: 'Pr', op: 'reflect', pt: 'P', line: 'q-axisDef' },
        ...roots.map((root, i) => fixedPoint(`R${i + 1}`, root, 0)),
      ],
      objects: [
        curve('q-curve', `${fmt(a)}*pow(x-${fmt(h)},2)+${fmt(k)}`, [h - 4.6, h + 4.6], CYAN, { width: 2 }),
        line('q-axis', ...axis, faint('gray', '0.5'), { dash: true, label: '对称轴' }),
        segment('q-foot', 'P', 'q-footDef', faint('gray', '0.7'), { dash: true }),
        segment('q-pp', 'P', 'Pr', faint('red', '0.5'), { dash: true }),
        dot('q-dotV', 'V', GOLD, '顶点'),
        dot('q-dotP', 'P', RED, 'P'),
        dot('q-dotPr', 'Pr', faint('red', '0.75'), 'P′'),
        text('q-legend', 'V', caption, { x: 0, y: -26 }),
        ...roots.map((_, i) => dot(`q-dotR${i + 1}`, `R${i + 1}`, CYAN, ['x₁', 'x₂'][i])),
      ],
    };
  },
});

/** How far P runs to each side; in the picture no farther than to this power, since 10ˣ soon rises out of it. */
const FARTHEST = 1.6;
const HIGHEST_POWER = 5;

/** y = bˣ and its inverse function, mirrored in y = x. */
export const funcExpLog = template({
  id: 'func-exp-log',
  name: '指数函数与对数函数(互为反函数)',
  desc: 'y = aˣ 与 y = log_a x 两条曲线关于直线 y = x 对称;动点 P 在指数曲线上,对称点 Q 落在对数曲线上,连线 PQ 的中点在 y = x 上。',
  params: [{ k: 'base', label: '底数 a(>0 且 ≠1)', def: '2' }],
  build(p) {
    const given = p.number('base');
    const base = fmt(given <= 0 || Math.abs(given - 1) < NEARLY_ZERO ? 2 : given);
    const caption = `y = aˣ 与 y = log_a x 互为反函数(此处 a = ${base}):图象关于 y = x 对称,P 与 Q 关于 y = x 对称`;
    const steepness = Math.abs(Math.log(Number(base)));
    const reach = Math.min(FARTHEST, Math.log(HIGHEST_POWER) / steepness);
    const top = Math.exp(reach * steepness);
    const run = (x: string) => {
      const y = `(pow(${base},${x}))`;
      return [fixedPoint('P', x, y), fixedPoint('Q', y, x)];
    };
    return {
      anim: { mode: 'pingpong', dur: 6 },
      focus: [lit(-FARTHEST, -FARTHEST), lit(top, top)],
      looks: [endless('el-exp'), endless('el-log', 0), ...run(`(${fmt(-reach)}+${fmt(2 * reach)}*u)`)],
      defs: [...run('(-1.6+3.2*u)'), { id: 'M', op: 'mid', a: 'P', b: 'Q' }],
      objects: [
        curve('el-exp', `pow(${base},x)`, [-3, 3], CYAN, { width: 2 }),
        curve('el-log', `ln(x)/ln(${base})`, [0.06, 9], GOLD, { width: 2 }),
        line('el-yx', lit(-3, -3), lit(9, 9), faint('gray', '0.55'), { dash: true, label: 'y = x' }),
        segment('el-pq', 'P', 'Q', faint('gold', '0.6'), { dash: true }),
        dot('el-dotP', 'P', RED, 'P'),
        dot('el-dotQ', 'Q', RED, 'Q'),
        dot('el-dotM', 'M', CYAN, 'M'),
        text('el-legend', 'M', caption, { x: 0, y: -30 }),
      ],
    };
  },
});

/** One period of sin x to each side of the origin. */
const SINE_X = '(-6.283+12.566*u)';

/** So much of a sine is shown to each side: at least one period, and at most eight. */
function sineReach(w: number): number {
  const period = (2 * Math.PI) / Math.max(Math.abs(w), 1 / 8);
  return clamp(2 * Math.PI, period, 8 * period);
}

/** The period between the crests on both sides of the y-axis, and the amplitude below one of them. */
function measures(A: number, w: number, phi: number, k: number, period: number): Look[] {
  const crest = ((Math.sign(A) * Math.PI) / 2 - phi) / w;
  const right = crest - Math.floor(crest / period) * period;
  const top = k + Math.abs(A);
  return [
    segment('tri-period', lit(right - period, top), lit(right, top), GOLD, { width: 2.5, label: '周期 T' }),
    segment('tri-amplitude', lit(right, k), lit(right, top), GOLD, {
      width: 2.5,
      label: `振幅 ${A < 0 ? '|A|' : 'A'}`,
    }),
  ];
}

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
    const y = `(${fmt(A)}*sin(${fmt(w)}*(${SINE_X})+${fmt(phi)})+${fmt(k)})`;
    const period = Math.abs(w) > 1e-9 ? (2 * Math.PI) / Math.abs(w) : undefined;
    const ending = period ? `,周期 T = 2π/ω ≈ ${fixed(period, 3)}` : '';
    const values = `A = ${fmt(A)},ω = ${fmt(w)},φ = ${fmt(phi)},k = ${fmt(k)}`;
    const level = (id: string, height: number) => lineDef(id, lit(-7, height), lit(7, height));
    const reach = sineReach(w);
    return {
      anim: { mode: 'pingpong', dur: 8 },
      axes: 'similar',
      focus: [lit(-reach, k - A), lit(reach, k + A)],
      looks: [
        endless('tri-curve'),
        ...(period && A ? measures(A, w, phi, k, period) : []),
        // of a negative A the sum is the least value
        ...(A < 0
          ? [
              look('tri-lineTop', { label: '最低点 y = k+A' }),
              look('tri-lineBot', { label: '最高点 y = k−A' }),
            ]
          : []),
      ],
      defs: [
        fixedPoint('P', SINE_X, y),
        fixedPoint('Fx', SINE_X, 0),
        level('tri-mid', k),
        level('tri-top', k + A),
        level('tri-bot', k - A),
      ],
      objects: [
        curve('tri-curve', `${fmt(A)}*sin(${fmt(w)}*x+${fmt(phi)})+${fmt(k)}`, [-7, 7], CYAN, { width: 2 }),
        lineAlong('tri-lineMid', 'tri-mid', faint('gray', '0.75'), { dash: true, label: '中线 y = k' }),
        lineAlong('tri-lineTop', 'tri-top', faint('gold', '0.5'), { dash: true, label: '最高点 y = k+A' }),
        lineAlong('tri-lineBot', 'tri-bot', faint('gold', '0.5'), { dash: true, label: '最低点 y = k−A' }),
        segment('tri-amp', 'P', 'Fx', faint('gray', '0.6'), { dash: true }),
        dot('tri-dotP', 'P', RED, 'P'),
        text('tri-legend', 'Fx', `y = A sin(ωx + φ) + k:${values}${ending}`, { x: -60, y: 40 }),
      ],
    };
  },
});

/** From y = sin x to y = A sin(ωx + φ). */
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
    const y = `(${fmt(A)}*sin(${fmt(w)}*(${SINE_X})+${fmt(phi)}))`;
    const move = `平移 |φ/ω| = ${fixed(Math.abs(shift), 3)}`;
    const stretch = `横坐标伸缩到 1/ω、纵坐标伸缩到 A = ${fmt(A)} 倍`;
    const result = `y = A sin(ωx + φ);周期 T = 2π/ω ≈ ${fixed((2 * Math.PI) / Math.abs(w), 3)}`;
    // shifted by φ/ω before it is stretched, the sine would become another one
    const inOrder = `把 y = sin x ${stretch},再向${shift < 0 ? '左' : '右'}${move} → ${result}`;
    const upright = (id: string, x: number) => lineDef(id, lit(x, -3), lit(x, 3));
    const reach = sineReach(w);
    const highest = Math.max(1, Math.abs(A));
    return {
      anim: { mode: 'pingpong', dur: 8 },
      axes: 'similar',
      focus: [lit(-reach, -highest), lit(reach, highest + 0.6)],
      looks: [
        endless('st-sin'),
        endless('st-curve'),
        ...(shift ? [look('st-legend', { text: inOrder })] : []),
      ],
      defs: [fixedPoint('st-P', SINE_X, y), upright('st-v1', 0), upright('st-v2', shift)],
      objects: [
        curve('st-sin', 'sin(x)', [-7, 7], faint('gray', '0.8'), { width: 1.8, dash: true }),
        curve('st-curve', `${fmt(A)}*sin(${fmt(w)}*x+${fmt(phi)})`, [-7, 7], CYAN, { width: 2.2 }),
        lineAlong('st-line1', 'st-v1', faint('gray', '0.5'), { dash: true, label: 'x = 0' }),
        lineAlong('st-line2', 'st-v2', faint('gold', '0.7'), { dash: true, label: 'x = −φ/ω' }),
        segment('st-shift', lit(0, A + 0.6), lit(shift, A + 0.6), GOLD, { width: 3 }),
        dot('st-dotP', 'st-P', RED, 'P'),
        text('st-legend', 'st-P', `把 y = sin x ${move},${stretch} → ${result}`, { x: 0, y: -30 }),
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
    const roots = half === undefined ? undefined : ([h - half, h + half] as const);

    const solution = (id: string, from: number, to: number) =>
      segment(id, lit(from, 0), lit(to, 0), GOLD, { width: 5 });
    const solutionsWithin = (left: number, right: number): SceneObject[] => {
      if (!roots) return [];
      const [lo, hi] = roots.map(root => clamp(root, left, right));
      return a < 0
        ? [solution('qi-s1', lo, hi)]
        : [solution('qi-s1', left, lo), solution('qi-s2', hi, right)];
    };

    const [left, right] = [h - 4.5, h + 4.5];
    // as wide as the roots ask for, and so much of the arms that one sees where they lead
    const arm = half ? 2.25 * half : 4.5;
    const rise = half ? 0.75 * Math.abs(vertex.y) : Math.max(3, 0.3 * Math.abs(vertex.y));
    const arms = a > 0 ? Math.max(0, vertex.y) + rise : Math.min(0, vertex.y) - rise;
    const caption = (finding: string) =>
      `解 ${fmt(a)}x² + ${fmt(b)}x + ${fmt(c)} > 0:${finding}(金色粗线段 = 解集)`;
    return {
      anim: { mode: 'once', dur: 4 },
      axes: 'free',
      focus: [vertex, lit(h - arm, 0), lit(h + arm, arms)],
      looks: [
        endless('qi-curve'),
        ...(roots || a < 0 ? solutionsWithin(h - FAR, h + FAR) : [solution('qi-s1', h - FAR, h + FAR)]),
        ...(roots ?? []).map((_, i) => look(`qi-dotR${i + 1}`, { hollow: true })),
        // not "1 < x < 1"
        ...(a < 0 && half === 0
          ? [look('qi-legend', { text: caption('由于 Δ = 0 且开口向下,不等式无解') })]
          : []),
      ],
      defs: [],
      objects: [
        line('qi-xaxis', lit(left, 0), lit(right, 0), faint('gray', '0.45')),
        curve('qi-curve', `${fmt(a)}*pow(x,2)+${fmt(b)}*x+${fmt(c)}`, [left, right], CYAN, { width: 2.2 }),
        dot('qi-dotV', vertex, GOLD, '顶点'),
        ...(roots ?? []).map((x, i) => dot(`qi-dotR${i + 1}`, lit(x, 0), RED, ['x₁', 'x₂'][i])),
        ...solutionsWithin(left, right),
        text('qi-legend', vertex, caption(solutionSet(a, roots)), { x: 0, y: -30 }),
      ],
    };
  },
});

function solutionSet(a: number, roots?: readonly [number, number]): string {
  if (!roots) {
    return a > 0 ? '由于 Δ < 0 且开口向上,不等式恒成立,解集为全体实数' : '由于 Δ < 0 且开口向下,不等式无解';
  }
  const [lo, hi] = roots.map(root => fixed(root, 3));
  return a > 0 ? `解集 x < ${lo} 或 x > ${hi}` : `解集 ${lo} < x < ${hi}`;
}
