/** Derivative and integral. */
import type { Look } from '../scene';
import { CYAN, faint, GOLD, RED, TEAL, TRANSPARENT } from './colours';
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
  polygon,
  segment,
  text,
} from './entries';
import { barPts, graphPts } from './figures';
import { fixed, fmt } from './numerals';
import { template } from './template';

/** x from one value to another with the phase. */
const between = (from: number, to: number): string => `(${fmt(from)}+${fmt(to - from)}*u)`;
/** f(x) = x³ − 3x and its derivative. */
const cubic = (x: string): string => `(pow(${x},3)-3*(${x}))`;
const cubicSlope = (x: string): string => `(3*pow(${x},2)-3)`;
const MAXIMUM = lit(-1, 2);
const MINIMUM = lit(1, -2);

/** A tangent that turns as its point runs along y = x³ − 3x. */
export const funcDerivativeTangent = template({
  id: 'func-derivative-tangent',
  name: '导数与切线(动点切线)',
  desc: '曲线 y = x³ − 3x 上动点 P 滑动,切线随之转动,显示切线斜率 k = f′(x₀) = 3x₀² − 3 随 x₀ 的变化,并标出极大值点与极小值点。',
  params: [
    { k: 'xs', label: '动点起点 x', def: '-1.6' },
    { k: 'xe', label: '动点终点 x', def: '1.6' },
  ],
  build(p) {
    const x = between(p.number('xs'), p.number('xe'));
    const [y, slope] = [cubic(x), cubicSlope(x)];
    const caption = 'y = x³ − 3x:切线斜率 k = f′(x₀) = 3x₀² − 3,随动点 P 滑动而变化';
    return {
      anim: { mode: 'pingpong', dur: 6 },
      axes: 'similar',
      focus: ['P', 'd-Max', 'd-Min'],
      looks: [endless('d-curve')],
      defs: [
        fixedPoint('P', x, y),
        fixedPoint('Fx', x, 0),
        fixedPoint('T1', `(${x}-2)`, `(${y})+(${slope})*(-2)`),
        fixedPoint('T2', `(${x}+2)`, `(${y})+(${slope})*(2)`),
        fixedPoint('d-Max', MAXIMUM.x, MAXIMUM.y),
        fixedPoint('d-Min', MINIMUM.x, MINIMUM.y),
      ],
      objects: [
        curve('d-curve', 'pow(x,3)-3*x', [-2.6, 2.6], CYAN, { width: 2 }),
        segment('d-tangent', 'T1', 'T2', GOLD, { width: 2 }),
        segment('d-foot', 'P', 'Fx', faint('gray', '0.7'), { dash: true }),
        dot('d-dotP', 'P', RED, 'P'),
        dot('d-dotMax', 'd-Max', GOLD, '极大值点', { r: 4 }),
        dot('d-dotMin', 'd-Min', GOLD, '极小值点', { r: 4 }),
        text('d-legend', 'd-Min', caption, { x: -40, y: 34 }),
      ],
    };
  },
});

/** f rises where f′ is positive: both graphs over coloured bands. */
export const funcMonotonicExtrema = template({
  id: 'func-monotonic-extrema',
  name: '导数与单调性(增减区间与极值)',
  desc: '同时画 f(x) = x³ − 3x 与 f′(x) = 3x² − 3:绿色带 f′>0 为递增区间、红色带 f′<0 为递减区间,极值点在 x = ±1。',
  params: [
    { k: 'xs', label: '动点起点 x', def: '-2.2' },
    { k: 'xe', label: '动点终点 x', def: '2.2' },
  ],
  build(p) {
    const x = between(p.number('xs'), p.number('xe'));
    const bands = (outermost: number, bottom: number, top: number) => {
      const band = (id: string, from: number, to: number, fill: string) =>
        polygon(id, barPts(lit(from, bottom), lit(to, top)), TRANSPARENT, { fill, width: 1 });
      return [
        band('me-inc1', -outermost, -1, faint('teal', '0.12')),
        band('me-dec', -1, 1, faint('red', '0.10')),
        band('me-inc2', 1, outermost, faint('teal', '0.12')),
      ];
    };
    const caption =
      'f(x) = x³ − 3x,f′(x) = 3x² − 3(虚线):绿色带 f′ > 0 递增,红色带 f′ < 0 递减,极值点在 x = ±1';
    return {
      anim: { mode: 'pingpong', dur: 7 },
      axes: 'free',
      focus: [lit(-3.2, 0), lit(3.2, 6.2), 'me-P', 'me-P2', 'me-A', 'me-B'],
      looks: [...bands(FAR, -FAR, FAR), endless('me-f'), endless('me-fp')],
      defs: [
        fixedPoint('me-P', x, cubic(x)),
        fixedPoint('me-P2', x, cubicSlope(x)),
        lineDef('me-vline', { x, y: -5 }, { x, y: 7 }),
        fixedPoint('me-A', MAXIMUM.x, MAXIMUM.y),
        fixedPoint('me-B', MINIMUM.x, MINIMUM.y),
      ],
      objects: [
        ...bands(3.2, 0, 6.2),
        curve('me-f', 'pow(x,3)-3*x', [-3, 3], CYAN, { width: 2.2 }),
        curve('me-fp', '3*pow(x,2)-3', [-3, 3], GOLD, { width: 2, dash: true }),
        lineAlong('me-line', 'me-vline', faint('gray', '0.6'), { dash: true }),
        dot('me-dotP', 'me-P', RED, 'P(f)'),
        dot('me-dotP2', 'me-P2', GOLD, 'P′(f′)'),
        dot('me-dotA', 'me-A', TEAL, '极大值点'),
        dot('me-dotB', 'me-B', RED, '极小值点'),
        text('me-legend', 'me-A', caption, { x: 0, y: -30 }),
      ],
    };
  },
});

interface Integrand {
  expression: string;
  /** no number where the function has no value */
  value: (x: number) => number;
}

const INTEGRANDS = new Map<string, Integrand>([
  ['x2', { expression: 'pow(x,2)', value: x => x ** 2 }],
  ['x3', { expression: 'pow(x,3)', value: x => x ** 3 }],
  ['sqrt', { expression: 'sqrt(x)', value: x => Math.sqrt(Math.max(x, 0)) }],
  ['sin', { expression: 'sin(x)', value: Math.sin }],
  ['inv', { expression: '1/x', value: x => (x === 0 ? Number.NaN : 1 / x) }],
]);

const RECTANGLES = 8;

/** The area under a graph, and eight rectangles that come near it. */
export const funcIntegralArea = template({
  id: 'func-integral-area',
  name: '定积分的几何意义(曲边梯形)',
  desc: '把曲边梯形用 n 个小矩形近似,再取极限得到 ∫ₐᵇ f(x)dx;可选几种常见被积函数。',
  params: [
    { k: 'kind', label: '被积函数(x2/x3/sqrt/sin/inv)', def: 'x2' },
    { k: 'a', label: '积分下限 a', def: '0' },
    { k: 'b', label: '积分上限 b', def: '2' },
  ],
  build(p) {
    const kind = INTEGRANDS.has(p.text('kind')) ? p.text('kind') : 'x2';
    const { expression, value } = INTEGRANDS.get(kind)!;
    const givenA = p.number('a');
    const a = kind === 'sqrt' ? Math.max(givenA, 0) : givenA;
    const givenB = p.number('b');
    const b = givenB > a ? givenB : a + 2;
    // 1/x grows without bound at 0: no area, and no sum that would come near it
    const unbounded = kind === 'inv' && a <= 0 && b >= 0;

    const width = (b - a) / RECTANGLES;
    const bars = Array.from({ length: RECTANGLES }, (_, i) => {
      const [from, to] = [a + i * width, a + (i + 1) * width];
      return { from, to, height: value((from + to) / 2) };
    });
    const sum = bars.reduce((total, bar) => total + bar.height * width, 0);
    const heading = '定积分的几何意义:';
    const limits = `[${fmt(a)}, ${fmt(b)}]`;
    const result = `把 ${limits} 分成 ${RECTANGLES} 个矩形(中点法)≈ ${fixed(sum, 4)}`;
    const seen: Look[] = [endless('ia-curve')];
    if (unbounded) {
      const text = `${heading}1/x 在 x = 0 处无界,${limits} 上的定积分不存在`;
      seen.push(look('ia-area', { pts: [] }), look('ia-legend', { text }));
    } else if (bars.some(({ height }) => height < 0)) {
      const text = `${heading}∫ₐᵇ f(x)dx = x 轴上方的面积 − 下方的面积;${result}`;
      seen.push(look('ia-legend', { text }));
    }

    const edge = (id: string, x: number) =>
      Math.abs(value(x)) > 0.02
        ? [line(id, lit(x, 0), lit(x, value(x)), faint('red', '0.8'), { dash: true })]
        : [];
    const outline = [lit(a, 0), ...graphPts(value, a, b, 60), lit(b, 0)];
    const middle = (a + b) / 2;
    return {
      anim: { mode: 'once', dur: 4 },
      axes: 'free',
      focus: ['ia-area', ...bars.map((_, i) => `ia-r${i}`)],
      looks: seen,
      defs: [],
      objects: [
        curve('ia-curve', expression, [a - 0.2, b + 0.2], CYAN, { width: 2.2 }),
        polygon('ia-area', outline, CYAN, { fill: faint('cyan', '0.12'), width: 1.6 }),
        ...bars.map(({ from, to, height }, i) =>
          polygon(`ia-r${i}`, barPts(lit(from, 0), lit(to, height)), GOLD, {
            fill: faint('gold', '0.14'),
            width: 1,
          }),
        ),
        ...edge('ia-va', a),
        ...edge('ia-vb', b),
        line('ia-axis', lit(a - 1, 0), lit(b + 1, 0), faint('gray', '0.45')),
        text('ia-legend', lit(middle, value(middle)), `${heading}曲边梯形面积 = ∫ₐᵇ f(x)dx;${result}`, {
          x: 0,
          y: -30,
        }),
      ],
    };
  },
});
