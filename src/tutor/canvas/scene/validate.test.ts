import { expect, test } from '@playwright/test';
import { polarMismatch, validateScene } from './validate';

const dot = { id: 'd', type: 'dot', pt: [0, 0] };
const scene = (objects: unknown[], defs: unknown[] = [], more = {}) => ({ objects, defs, ...more });
const passed = (raw: unknown) => {
  const result = validateScene(raw);
  if (!result.ok) throw new Error(result.err);
  return result;
};

const REFUSED: readonly [raw: unknown, reason: string][] = [
  [null, 'AI 未给出 scene 对象'],
  [scene([]), '场景里没有任何图元'],
  [scene([dot], Array(61).fill({})), '几何定义过多(61 > 60)'],
  [scene(Array(91).fill(dot)), '图元过多(91 > 90)'],
  [scene([7]), 'objects[0] 不是对象(收到 number)'],
  [scene([{ id: 'a', type: 'script' }]), 'objects[0] type 非法:script'],
  [scene([{ id: 'a', type: 'constructor' }]), 'objects[0] type 非法:constructor'],
  [scene([dot], [{ id: 'p', op: 'mid', a: 'A' }]), 'defs[0] mid 需要 a,b'],
  [scene([dot, { id: 'k', type: 'curve', fn: 'x' }]), 'objects[1] curve 需要 x0,x1'],
  [scene([{ id: 'r', type: 'polar', r: 3 }]), 'objects[0] polar 需要 r(含 θ 的表达式)'],
];

for (const [raw, reason] of REFUSED) {
  test(`refuses: ${reason}`, () => expect(validateScene(raw)).toEqual({ ok: false, err: reason }));
}

test('bad ids are mended together with their references', () => {
  const { scene: made, idFixed } = passed(
    scene(
      [
        { id: 'A', type: 'dot', pt: '点A' },
        { type: 'segment', a: '点A', b: 'A' },
        { id: 'B', type: 'polygon', pts: ['点A', [0, 1], 'A'] },
      ],
      [{ id: '点A', op: 'fixed', x: 1, y: 'u' }],
    ),
  );
  expect(made.defs).toEqual([{ id: 'A', op: 'fixed', x: 1, y: 'u' }]);
  expect(made.objects).toEqual([
    { id: 'A_2', type: 'dot', pt: 'A' },
    { id: 'x1', type: 'segment', a: 'A', b: 'A_2' },
    { id: 'B', type: 'polygon', pts: ['A', [0, 1], 'A_2'] },
  ]);
  expect(idFixed).toBe(3);
});

test('only known fields of the right size pass, and polar definitions become curves', () => {
  const { scene: made } = passed(
    scene(
      [{ ...dot, r: 31, color: 'red', dash: [1, 2, 3, 4, 5, 6, 7], label: 'x'.repeat(21), onclick: 'x' }],
      [{ id: 'rose', op: 'polar', r: 'cos(3*theta)', thetaMin: '0', thetaMax: 1e9 }],
      { anim: { mode: 'bounce', dur: 0.1 }, camera: { scale: 1 } },
    ),
  );
  expect(made).toEqual({
    defs: [],
    objects: [
      { id: 'rose', type: 'polar', r: 'cos(3*theta)', thetaMin: 0, thetaMax: 200 * Math.PI },
      { id: 'd', type: 'dot', pt: [0, 0], color: 'red' },
    ],
    anim: { mode: 'pingpong', dur: 6 },
  });
});

test('formulas are set without their dollar signs too, and small letters in plain texts', () => {
  const { scene: made } = passed(
    scene([
      { id: 't', type: 'text', at: [0, 0], text: 'r=mv/qB', tex: '\\frac{mv}{qB}' },
      { id: 'v', type: 'text', at: [0, 0], text: 'v_0', tex: '' },
    ]),
  );
  expect(made.objects).toEqual([
    { id: 't', type: 'text', at: [0, 0], tex: '$\\frac{mv}{qB}$' },
    { id: 'v', type: 'text', at: [0, 0], text: 'v₀' },
  ]);
});

test('words about a polar curve need a polar curve', () => {
  const wave = passed(scene([{ id: 'c', type: 'curve', fn: 'sin(x)', x0: 0, x1: 6 }])).scene;
  const rose = passed(scene([{ id: 'c', type: 'polar', r: 'cos(3*theta)' }])).scene;
  expect(polarMismatch(wave, '三瓣玫瑰线 r = cos(3θ)')).toBe(true);
  expect(polarMismatch(rose, '三瓣玫瑰线 r = cos(3θ)')).toBe(false);
  expect(polarMismatch(wave, '正弦曲线')).toBe(false);
});
