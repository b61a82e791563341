import { expect, test } from '@playwright/test';
import { calcVal } from '../language/expression';
import type { CircleObject, DotObject, Quantity, SceneDescriptor, TextObject } from '../scene';
import { circumcenter, comb, integrate } from './figures';
import { fmt } from './numerals';
import { Given, type Point } from './parameters';
import { TEMPLATES } from './templates';

const build = (id: string, parameters: Record<string, unknown> = {}) =>
  TEMPLATES.find(template => template.id === id)!.build(parameters);

/** As the picture has it. */
const captionOf = ({ objects, looks }: SceneDescriptor): string => {
  const caption = objects!.find(({ id }) => id.endsWith('legend'))!;
  return (Object.assign({}, caption, ...looks!.filter(({ id }) => id === caption.id)) as TextObject).text!;
};

const objectOf = (scene: SceneDescriptor, id: string) => scene.objects!.find(o => o.id === id);

/** A fixed point's place at phase u. */
function pointAt(scene: SceneDescriptor, id: string, u: number) {
  const def = scene.defs!.find(d => d.id === id)!;
  if (def.op !== 'fixed') throw new Error(`${id} is no fixed point`);
  const read = (value: Quantity) => calcVal(value, { u, x: 0 });
  return { x: read(def.x), y: read(def.y) };
}

const distance = (scene: SceneDescriptor, a: string, b: string, u: number) => {
  const [p, q] = [pointAt(scene, a, u), pointAt(scene, b, u)];
  return Math.hypot(p.x - q.x, p.y - q.y);
};

const PHASES = [0, 0.17, 0.5, 0.83, 1];

test('writes numbers as the canvas reads them', () => {
  const cases: [number, string][] = [
    [1e21, `1${'0'.repeat(21)}`],
    [1.5e21, `15${'0'.repeat(20)}`],
    [2e-8, '0.00000002'],
    [2.5e-7, '0.00000025'],
    [5e-7, '0.000001'],
    [-5e-7, '-0.0000005'],
    [0.1 + 0.2, '0.3'],
    [-1 / 3, '-0.333333'],
    [-0, '0'],
    [Number.NaN, '0'],
    [Number.NEGATIVE_INFINITY, '0'],
  ];
  for (const [value, text] of cases) expect(fmt(value)).toBe(text);
});

test('reads what an AI may give for a parameter', () => {
  const numbers: [unknown, number][] = [
    [' 3.5kg', 3.5],
    ['.5', 0.5],
    ['1/4', 0.25],
    ['π/2', Math.PI / 2],
    ['√2/2', Math.SQRT1_2],
    ['2x', 2],
    ['2e3', 2000],
    ['abc', 9],
    [true, 9],
    ['1e400', 9],
    [[4], 4],
    [undefined, 9],
  ];
  const given = (value: unknown, def: string) => new Given([{ k: 'v', label: '', def }], { v: value });
  for (const [value, read] of numbers) expect(given(value, '9').number('v'), String(value)).toBe(read);
  const points: [unknown, number[]][] = [
    ['3, 4', [3, 4]],
    ['3', [3, 8]],
    ['(3,4)', [7, 4]],
    [
      [5, '6'],
      [5, 6],
    ],
    [{ x: 1, y: 2 }, [7, 8]],
    [null, [7, 8]],
  ];
  for (const [value, [x, y]] of points) expect(given(value, '7,8').point('v')).toEqual({ x, y });
  expect(['25', 'abc', '7.6'].map(value => given(value, '6').whole('v', 7, 20))).toEqual([20, 7, 8]);
  expect(['0', '-2', '0.001'].map(value => given(value, '3').positive('v'))).toEqual([3, 3, 0.001]);
  expect(given('1, 2kg,1/2,x', '').numbers('v')).toEqual([1, 2, 0.5, Number.NaN]);
});

test('sums and centres', () => {
  expect([comb(6, 2), comb(5, 7), comb(5, -1), comb(4, 0)]).toEqual([15, 0, 0, 1]);
  expect(integrate(x => x * x, 0, 2)).toBeCloseTo(8 / 3, 12);
  expect(circumcenter({ x: 0, y: 0 }, { x: 2, y: 0 }, { x: 0, y: 2 })).toEqual({ x: 1, y: 1 });
  expect(circumcenter({ x: 0, y: 0 }, { x: 1, y: 1 }, { x: 2, y: 2 })).toBeUndefined();
});

test('what a scene says stays true while it moves', () => {
  for (const u of PHASES) {
    const ellipse = build('conic-ellipse', { a: '6', b: '2' });
    expect(distance(ellipse, 'P', 'F1', u) + distance(ellipse, 'P', 'F2', u)).toBeCloseTo(12, 4);

    const parabola = build('conic-parabola', { p: 3 });
    expect(distance(parabola, 'P', 'F', u)).toBeCloseTo(distance(parabola, 'P', 'H', u), 4);

    const hyperbola = build('conic-hyperbola');
    expect(distance(hyperbola, 'hy-P', 'hy-F1', u) - distance(hyperbola, 'hy-P', 'hy-F2', u)).toBeCloseTo(
      6,
      4,
    );

    const tangents = build('geo-circle-tangent');
    const length = distance(tangents, 'ct-P', 'ct-T1', u);
    expect(length).toBeCloseTo(Math.sqrt(distance(tangents, 'ct-P', 'ct-O', u) ** 2 - 9), 3);
    expect(distance(tangents, 'ct-P', 'ct-T2', u)).toBeCloseTo(length, 4);

    const chord = build('conic-circle-chord');
    expect(distance(chord, 'cc-A', 'cc-C', u)).toBeCloseTo(3, 4);

    const triangle = build('geo-sine-law');
    expect(distance(triangle, 'sl-A', 'sl-O', u)).toBeCloseTo(distance(triangle, 'sl-B', 'sl-O', u), 4);

    const projection = build('vec-dot-projection', { a: '3,2' });
    const [b, h] = [pointAt(projection, 'PB', u), pointAt(projection, 'PH', u)];
    expect((b.x - h.x) * 3 + (b.y - h.y) * 2).toBeCloseTo(0, 3);
  }
});

test('captions give the right results', () => {
  const cases: [id: string, parameters: Record<string, unknown>, part: string][] = [
    ['func-quadratic', {}, 'y = 1(x − 0)² + -2(顶点 (0, -2),对称轴 x = 0)'],
    ['func-trig', {}, ',周期 T = 2π/ω ≈ 6.283'],
    ['func-sin-transform', {}, '伸缩到 A = 1 倍,再向左平移 |φ/ω| = 0.5 →'],
    ['func-sin-transform', { phi: -1 }, '再向右平移 |φ/ω| = 0.5'],
    ['func-integral-area', {}, '≈ 2.6563'],
    ['func-integral-area', { kind: 'x3', a: -1, b: 1 }, '上方的面积 − 下方的面积'],
    ['func-integral-area', { kind: 'inv', a: 1, b: 3 }, '≈ 1.0963'],
    ['func-integral-area', { kind: 'inv', a: -1, b: 2 }, '[-1, 2] 上的定积分不存在'],
    ['func-quadratic-inequality', {}, '解 1x² + -2x + -3 > 0:解集 x < -1 或 x > 3(金色粗线段 = 解集)'],
    ['func-quadratic-inequality', { a: 1, b: 0, c: 1 }, '恒成立'],
    ['func-quadratic-inequality', { a: -1, b: 2, c: -1 }, '不等式无解'],
    ['func-quadratic-inequality', { b: '-2/3', c: '1/9' }, '解集 x < 0.333 或 x > 0.333'],
    ['conic-ellipse', { b: 7 }, 'a = 5, b = 3, c = √(a²−b²) ≈ 4'],
    ['conic-ellipse', { a: 0.5 }, 'a = 0.5, b = 0.3, c = √(a²−b²) ≈ 0.4'],
    ['conic-ellipse-eccentricity', { c: -3 }, 'e = c/a = 0.6'],
    ['vec-basis', {}, 'λ = 1.8, μ = 0.6'],
    ['vec-basis', { e1: '-1,2', e2: '2,-4', v: '0,5' }, 'λ = 2, μ = -1'],
    ['geo-sine-law', {}, '2R = 9.387'],
    ['solid-cuboid-sphere', {}, '2R = 5.59,R ≈ 2.795'],
    ['solid-tetrahedron-sphere', {}, 'R = √6a/4 ≈ 1.837,内切球 r = √6a/12 ≈ 0.612'],
    ['prob-binomial', {}, 'E(X) = np = 3,D(X) = np(1−p) = 1.5'],
    ['prob-normal', {}, 'P(-1 < X < 1) ≈ 0.6827'],
    ['prob-normal', { a: 3, b: '-1e7' }, 'P(-10000000 < X < 3) ≈ 0.9986(端点超出'],
    ['prob-geometric-area', { t: 3 }, '= 0.875'],
    ['stat-regression-line', {}, 'ŷ = 1.99x + 0.05(必过样本中心(3, 6.02));相关系数 r ≈ 0.9987'],
    ['stat-regression-line', { xs: '1,2', ys: '1,x' }, 'ŷ = 1.99x'],
    ['seq-recursion-fib', { n: 8 }, '1, 1, 2, 3, 5, 8, 13, 21;'],
    ['seq-arith-geo', {}, '第 8 项 12.5;等比(金)aₙ = a₁qⁿ⁻¹,第 8 项 21.083'],
  ];
  for (const [id, parameters, part] of cases) expect(captionOf(build(id, parameters)), id).toContain(part);
});

test('no parameter makes a builder throw or write a number that the canvas cannot read', () => {
  const values = [0, -1, 1e-9, 1e300, '', 'x', null, [], {}, '3,', '-7,-7', 'Infinity', 12.5, true];
  const unreadable = /NaN|Infinity|\de[+-]/;
  const faults: string[] = [];
  for (const { id, params } of TEMPLATES) {
    for (const value of values) {
      const objects = build(id, Object.fromEntries(params.map(({ k }) => [k, value]))).objects!;
      const texts = objects
        .flatMap(object => Object.values(object))
        .filter(field => typeof field === 'string');
      if (texts.some(text => unreadable.test(text)))
        faults.push(`${id} with ${value}: a number without digits`);
    }
  }
  expect(faults).toEqual([]);
});

test('the solution set of a quadratic inequality is drawn where the parabola is above the axis', () => {
  const scene = build('func-quadratic-inequality');
  expect(objectOf(scene, 'qi-s1')).toMatchObject({ a: { x: -3.5 }, b: { x: -1 } });
  expect(objectOf(scene, 'qi-s2')).toMatchObject({ a: { x: 3 }, b: { x: 5.5 } });
});

test('what lies on a sphere is drawn within its outline, and its diameter as long as it is', () => {
  const at = (scene: SceneDescriptor, id: string) => {
    const look = scene.looks!.find(one => one.id === id) as DotObject | CircleObject;
    return (look.type === 'dot' ? look.pt : look.c) as Point;
  };
  const apart = (a: Point, b: Point) => Math.hypot(a.x - b.x, a.y - b.y);
  for (const [a, b, c] of [
    [4, 3, 2.5],
    [1, 9, 2],
    [1, 1, 12],
  ]) {
    const cuboid = build('solid-cuboid-sphere', { a, b, c });
    const radius = Math.hypot(a, b, c) / 2;
    expect(apart(at(cuboid, 'cs-dotA'), at(cuboid, 'cs-sphere'))).toBeCloseTo(radius, 9);
    expect(apart(at(cuboid, 'cs-dotC'), at(cuboid, 'cs-sphere'))).toBeCloseTo(radius, 9);
  }
  const tetrahedron = build('solid-tetrahedron-sphere', { L: 4 });
  for (const vertex of 'ABCD')
    expect(apart(at(tetrahedron, `ts-dot${vertex}`), at(tetrahedron, 'ts-out'))).toBeLessThan(Math.sqrt(6));
});

test('the heights of a triangle meet in its orthocentre', () => {
  const { defs } = build('geo-tri-centers', { A: '0,4', B: '-4,-2', C: '5,-2' });
  const at = (id: string) => defs!.find(def => def.id === id) as unknown as { x: number; y: number };
  const [A, B, C, H] = ['tc-A', 'tc-B', 'tc-C', 'tc-H'].map(at);
  expect((H.x - C.x) * (B.x - A.x) + (H.y - C.y) * (B.y - A.y)).toBeCloseTo(0, 9);
  expect((H.x - A.x) * (C.x - B.x) + (H.y - A.y) * (C.y - B.y)).toBeCloseTo(0, 9);
});

test('the moving points lie on the curves of y = aˣ and y = logₐx', () => {
  const { defs, objects } = build('func-exp-log', { base: '3' });
  for (const [point, curve] of [
    ['P', 'el-exp'],
    ['Q', 'el-log'],
  ]) {
    const { x, y } = defs!.find(def => def.id === point) as unknown as Record<'x' | 'y', string>;
    const { fn } = objects!.find(object => object.id === curve) as unknown as { fn: string };
    const place = calcVal(x, { u: 0.7, x: 0 });
    expect(calcVal(fn, { u: 0, x: place }), curve).toBeCloseTo(calcVal(y, { u: 0.7, x: 0 }), 4);
  }
});
