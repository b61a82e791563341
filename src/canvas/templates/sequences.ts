/** Sequences as points over their index. */
import { CYAN, faint, GOLD, RED } from './colours';
import { curve, dot, fixedPoint, line, lit, polyline, text } from './entries';
import { fixed, fmt } from './numerals';
import { template } from './template';

/** aₙ = a₁ + (n − 1)d beside aₙ = a₁qⁿ⁻¹. */
export const seqArithGeo = template({
  id: 'seq-arith-geo',
  name: '等差数列与等比数列',
  desc: '同一坐标系里画出等差数列(线性增长)与等比数列(指数增长)的点列与通项,对比两种增长方式。',
  params: [
    { k: 'a1', label: '首项 a₁', def: '2' },
    { k: 'd', label: '公差 d', def: '1.5' },
    { k: 'q', label: '公比 q', def: '1.4' },
    { k: 'n', label: '项数 n', def: '8' },
  ],
  build(p) {
    const [a1, d] = [p.number('a1'), p.number('d')];
    const q = p.number('q') || 1.4; // a ratio of 0 makes no geometric sequence
    const n = p.whole('n', 2, 12);
    const terms = Array.from({ length: n }, (_, i) => i);
    const arithmetic = terms.map(i => lit(i + 1, a1 + i * d));
    const geometric = terms.map(i => lit(i + 1, a1 * q ** i));
    const last = (sequence: { y: number }[]) => fixed(sequence[n - 1].y, 3);
    const caption =
      `等差(蓝)aₙ = a₁ + (n−1)d,第 ${n} 项 ${last(arithmetic)};` +
      `等比(金)aₙ = a₁qⁿ⁻¹,第 ${n} 项 ${last(geometric)}(a₁ = ${fmt(a1)}, d = ${fmt(d)}, q = ${fmt(q)})`;
    return {
      anim: { mode: 'once', dur: 4 },
      axes: 'counted',
      defs: [],
      objects: [
        line('ag-axis', lit(0, 0), lit(n + 1, 0), faint('gray', '0.4')),
        polyline('ag-arith', arithmetic, faint('cyan', '0.6'), { width: 1.6, dash: true }),
        polyline('ag-geo', geometric, faint('gold', '0.6'), { width: 1.6, dash: true }),
        ...arithmetic.map((term, i) => dot(`ag-a${i + 1}`, term, CYAN, i === n - 1 ? '等差' : '', { r: 4 })),
        ...geometric.map((term, i) => dot(`ag-g${i + 1}`, term, GOLD, i === n - 1 ? '等比' : '', { r: 4 })),
        text('ag-legend', lit((n + 1) / 2, 0), caption, { x: 0, y: 34 }),
      ],
    };
  },
});

const SHOWN_TERMS = 8;

/** aₙ = aₙ₋₁ + aₙ₋₂ from 1 and 1. */
export const seqRecursionFib = template({
  id: 'seq-recursion-fib',
  name: '递推数列(斐波那契与黄金比)',
  desc: '由 a₁ = a₂ = 1、aₙ = aₙ₋₁ + aₙ₋₂ 递推得到的点列,相邻项之比趋近黄金比 φ ≈ 1.618。',
  params: [{ k: 'n', label: '项数 n(4~16)', def: '10' }],
  build(p) {
    const n = p.whole('n', 4, 16);
    const values = [1, 1];
    while (values.length < n) values.push(values[values.length - 1] + values[values.length - 2]);
    const ids = values.map((_, i) => `fb-${i + 1}`);
    const shown = values.slice(0, SHOWN_TERMS).join(', ') + (n > SHOWN_TERMS ? ', …' : '');
    const caption =
      `递推 aₙ = aₙ₋₁ + aₙ₋₂(斐波那契):项为 ${shown};` +
      '相邻项之比趋近黄金比 φ = (1+√5)/2 ≈ 1.618(蓝色虚线为通项渐近式 φⁿ/√5 的参照曲线)';
    return {
      anim: { mode: 'once', dur: 4 },
      axes: 'counted',
      defs: values.map((value, i) => fixedPoint(ids[i], i + 1, value)),
      objects: [
        ...ids.map((id, i) => dot(`fb-d${i + 1}`, id, GOLD, '', { r: 3.6 })),
        polyline('fb-line', ids, GOLD, { width: 2 }),
        curve('fb-curve', 'pow(1.618,x)/sqrt(5)', [1, n], faint('cyan', '0.75'), { width: 1.6, dash: true }),
        line('fb-axis', lit(0, 0), lit(n + 1, 0), faint('gray', '0.4')),
        // they take the places of the first two above
        dot('fb-d1', 'fb-1', RED, 'a₁=1'),
        dot('fb-d2', 'fb-2', RED, 'a₂=1'),
        text('fb-legend', ids[n - 1], caption, { x: -30, y: -32 }),
      ],
    };
  },
});
