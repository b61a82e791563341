/** Probability and statistics. */
import { clamp } from '../../kit/numbers';
import { CYAN, faint, GOLD, RED } from './colours';
import { curve, dot, line, lit, look, polygon, polyline, segment, still, text } from './entries';
import { barPts, comb, graphPts, integrate } from './figures';
import { fixed, fmt } from './numerals';
import type { Given, Point } from './parameters';
import { template } from './template';

const BAR = 0.34;

/** X ~ B(n, p) as bars. */
export const probBinomial = template({
  id: 'prob-binomial',
  name: '二项分布(分布列条形图)',
  desc: 'X ~ B(n, p) 的分布列:P(X=k) = C(n,k)pᵏ(1−p)ⁿ⁻ᵏ 画成条形图与折线,并给出 E(X)、D(X)。',
  params: [
    { k: 'n', label: '试验次数 n', def: '6' },
    { k: 'p', label: '单次成功概率 p', def: '0.5' },
  ],
  build(params) {
    const n = params.whole('n', 1, 20);
    const p = params.within('p', 0.001, 0.999);
    const heights = Array.from({ length: n + 1 }, (_, k) => comb(n, k) * p ** k * (1 - p) ** (n - k));
    const moments = `E(X) = np = ${fixed(n * p, 3)},D(X) = np(1−p) = ${fixed(n * p * (1 - p), 3)}`;
    const caption = `X ~ B(${n}, ${fmt(p)}):P(X = k) = C(n,k)pᵏ(1−p)ⁿ⁻ᵏ;${moments}`;
    const tops = heights.map((height, k) => lit(k, height));
    // more of them would stand in each other's way
    const looks = n > 8 ? [] : heights.map((height, k) => look(`pb-dot${k}`, { value: fixed(height, 3) }));
    const objects = [
      line('pb-base', lit(-0.6, 0), lit(n + 0.6, 0), faint('gray', '0.5')),
      ...tops.map(({ x, y }) =>
        polygon(`pb-bar${x}`, barPts(lit(x - BAR, 0), lit(x + BAR, y)), CYAN, {
          fill: faint('cyan', '0.22'),
          width: 1.2,
        }),
      ),
      polyline('pb-poly', tops, GOLD, { width: 2 }),
      ...tops.map(top => dot(`pb-dot${top.x}`, top, GOLD, String(top.x), { r: 3.2 })),
      text('pb-legend', lit(0.55 * n, 0.05), caption, { x: 0, y: -26 }),
    ];
    return still('counted', objects, looks);
  },
});

/** The bell curve is drawn four standard deviations to each side. */
const WINDOW = 4;

/** N(μ, σ²) and the area over an interval. */
export const probNormal = template({
  id: 'prob-normal',
  name: '正态分布曲线与区间面积',
  desc: '正态分布 N(μ, σ²) 的密度曲线,阴影标出 P(a < X < b) 对应的面积并给出数值积分结果;区间端点超过 μ±4σ 时阴影按该窗口截取(窗口外概率 ≈ 0/1,数值等价)。',
  params: [
    { k: 'mu', label: '均值 μ', def: '0' },
    { k: 'sigma', label: '标准差 σ', def: '1' },
    { k: 'a', label: '区间左端 a', def: '-1' },
    { k: 'b', label: '区间右端 b', def: '1' },
  ],
  build(p) {
    const [mu, sigma] = [p.number('mu'), p.positive('sigma')];
    const [a, b] = [p.number('a'), p.number('b')].sort((first, second) => first - second);
    const scale = sigma * Math.sqrt(2 * Math.PI);
    const density = (x: number) => Math.exp(-((x - mu) ** 2) / (2 * sigma * sigma)) / scale;
    const [left, right] = [mu - WINDOW * sigma, mu + WINDOW * sigma];
    const [from, to] = [clamp(a, left, right), clamp(b, left, right)];
    const cut = from !== a || to !== b ? '(端点超出 μ±4σ,阴影按该窗口截取)' : '';
    const area = fixed(integrate(density, from, to), 4);
    const caption =
      `N(μ, σ²),μ = ${fmt(mu)},σ = ${fmt(sigma)}:` +
      `阴影面积 = P(${fmt(a)} < X < ${fmt(b)}) ≈ ${area}${cut}`;
    const upright = (id: string, x: number, color: string) =>
      line(id, lit(x, 0), lit(x, density(x)), color, { dash: true });
    const peak = lit(mu, density(mu));
    const bell = `exp(-pow(x-${fmt(mu)},2)/${fmt(2 * sigma * sigma)})/${fmt(scale)}`;
    return still('free', [
      curve('pn-curve', bell, [left, right], CYAN, { width: 2 }),
      polygon('pn-area', [lit(from, 0), ...graphPts(density, from, to, 60), lit(to, 0)], GOLD, {
        fill: faint('gold', '0.22'),
        width: 1.6,
      }),
      upright('pn-a', from, faint('red', '0.8')),
      upright('pn-b', to, faint('red', '0.8')),
      upright('pn-mu', mu, faint('gray', '0.6')),
      dot('pn-dotMu', peak, GOLD, 'μ'),
      text('pn-legend', peak, caption, { x: 0, y: -30 }),
    ]);
  },
});

const squareOf = (s: number): Point[] => [lit(0, 0), lit(s, 0), lit(s, s), lit(0, s)];

/** Where x + y < t inside a square of side s: outline, area and the boundary inside the square. */
function belowDiagonal(s: number, t: number) {
  if (t <= s) {
    const boundary = [lit(t, 0), lit(0, t)] as const;
    return { outline: [lit(0, 0), ...boundary], area: (t * t) / 2, boundary };
  }
  if (t < 2 * s) {
    const boundary = [lit(s, t - s), lit(t - s, s)] as const;
    const outline = [lit(0, 0), lit(s, 0), ...boundary, lit(0, s)];
    return { outline, area: s * s - (2 * s - t) ** 2 / 2, boundary };
  }
  return { outline: squareOf(s), area: s * s, boundary: undefined };
}

/** A probability as a ratio of areas. */
export const probGeometricArea = template({
  id: 'prob-geometric-area',
  name: '几何概型(面积比)',
  desc: '在正方形区域内等可能取点,用面积比求 P(x + y < t):阴影区域与总面积之比。',
  params: [
    { k: 's', label: '正方形边长', def: '2' },
    { k: 't', label: '阈值 t(事件 x+y<t)', def: '1' },
  ],
  build(p) {
    const s = p.positive('s');
    const given = p.number('t');
    const t = given > 0 ? given : s / 2;
    const { outline, area, boundary } = belowDiagonal(s, t);
    const caption =
      `几何概型:正方形面积 ${fmt(s * s)},事件区域面积 ${fixed(area, 3)}` +
      ` → P(x + y < ${fmt(t)}) = ${fixed(area / (s * s), 4)}`;
    return still('equal', [
      polygon('ga-square', squareOf(s), CYAN, {
        fill: faint('cyan', '0.06'),
        width: 2,
      }),
      polygon('ga-event', outline, GOLD, { fill: faint('gold', '0.25'), width: 2 }),
      ...(boundary ? [segment('ga-line', ...boundary, faint('red', '0.9'), { dash: true, width: 2 })] : []),
      text('ga-legend', lit(s / 2, s / 2), caption, { x: 0, y: -30 }),
    ]);
  },
});

/** Pairs of readings; a single bad one brings the whole sample back, so that no pair is made up. */
function readPairs(given: Given<'xs' | 'ys'>): Point[] {
  const ys = given.numbers('ys');
  const pairs = given
    .numbers('xs')
    .slice(0, ys.length)
    .map((x, i) => lit(x, ys[i]));
  const usable = pairs.length >= 2 && pairs.every(({ x, y }) => Number.isFinite(x) && Number.isFinite(y));
  return usable ? pairs : readPairs(given.defaults());
}

/** Scatter plot with its least-squares line. */
export const statRegressionLine = template({
  id: 'stat-regression-line',
  name: '散点图与回归直线',
  desc: '根据成对数据求最小二乘回归方程 ŷ = b̂x + â 与样本相关系数 r,并画出回归直线。',
  params: [
    { k: 'xs', label: 'x 数据(逗号分隔)', def: '1,2,3,4,5' },
    { k: 'ys', label: 'y 数据(逗号分隔)', def: '2.1,3.9,6.2,7.8,10.1' },
  ],
  build(p) {
    const pairs = readPairs(p);
    const mean = (values: number[]) => values.reduce((sum, v) => sum + v, 0) / values.length;
    const centre = lit(mean(pairs.map(pair => pair.x)), mean(pairs.map(pair => pair.y)));
    const sum = (product: (dx: number, dy: number) => number) =>
      pairs.reduce((total, { x, y }) => total + product(x - centre.x, y - centre.y), 0);
    const [sxy, sxx, syy] = [sum((dx, dy) => dx * dy), sum(dx => dx * dx), sum((_, dy) => dy * dy)];
    const slope = sxx ? sxy / sxx : 0;
    const intercept = centre.y - slope * centre.x;
    const r = sxx > 0 && syy > 0 ? sxy / Math.sqrt(sxx * syy) : 0;

    const xs = pairs.map(pair => pair.x);
    const narrow = Math.max(...xs) - Math.min(...xs) < 0.5 ? 0.5 : 0;
    const [least, greatest] = [Math.min(...xs) - narrow, Math.max(...xs) + narrow];
    const pad = 0.15 * (greatest - least);
    const [from, to] = [least - pad, greatest + pad];
    const onLine = (x: number) => lit(x, intercept + slope * x);
    const caption =
      `回归方程 ŷ = ${fixed(slope, 3)}x + ${fixed(intercept, 3)}` +
      `(必过样本中心(${fixed(centre.x, 2)}, ${fixed(centre.y, 2)}));相关系数 r ≈ ${fixed(r, 4)}`;
    return still(xs.every(Number.isInteger) ? 'counted' : 'free', [
      line('sr-xaxis', lit(from, 0), lit(to, 0), faint('gray', '0.4')),
      ...pairs.map((pair, i) => dot(`sr-p${i}`, pair, CYAN, '', { r: 4.5 })),
      segment('sr-line', onLine(from), onLine(to), GOLD, { width: 2.4 }),
      dot('sr-mean', centre, RED, '样本中心'),
      text('sr-legend', centre, caption, { x: 0, y: -30 }),
    ]);
  },
});
