import { expect, test } from '@playwright/test';
import { reset, step } from './clock';
import { defCompute, objCompute } from './evaluation';
import type { SceneDef, SceneDescriptor, SceneObject } from './scene';
import { type Engine, newEngine } from './state';
import { clear, update } from './update';

/** An engine whose canvas isn't shown: it evaluates, and draws nothing. */
const hidden = (): Engine => newEngine({} as HTMLCanvasElement, {} as CanvasRenderingContext2D);

const loaded = (scene: unknown): Engine => {
  const engine = hidden();
  update(engine, scene);
  return engine;
};

const DEFS: SceneDef[] = [
  // listed before the points that they are made of
  { id: 'M', op: 'mid', a: 'A', b: 'B' },
  { id: 'AB', op: 'line', a: 'A', b: 'B' },
  { id: 'A', op: 'fixed', x: 0, y: 0 },
  { id: 'B', op: 'fixed', x: 4, y: '2*1' },
  { id: 'x', op: 'line', a: [0, 0], b: [1, 0] },
  { id: 'x2', op: 'line', a: [0, 3], b: [1, 3] },
];

/** The shape of one more def or object in a scene with the defs above. */
function shapeOf(entry: SceneDef | SceneObject): unknown {
  const isDef = 'op' in entry;
  const engine = loaded({ defs: isDef ? [...DEFS, entry] : DEFS, objects: isDef ? [] : [entry] });
  const found = (isDef ? engine.defMap : engine.objMap).get(entry.id)!;
  const isOk = isDef ? defCompute(engine, found) : objCompute(engine, found);
  expect(found._ok).toBe(isOk);
  return isOk ? found._shape : 'not ok';
}

test('points and lines follow from others', () => {
  const points: [Record<string, unknown>, unknown][] = [
    [
      { op: 'mid', a: 'A', b: 'B' },
      { x: 2, y: 1 },
    ],
    [
      { op: 'between', a: 'A', b: 'B', t: 0.5 },
      { x: 2, y: 1 },
    ],
    [
      { op: 'onLine', line: 'AB', t: 1 },
      { x: 4, y: 2 },
    ],
    [
      { op: 'onLine', line: { a: 'A', b: [1, 1] }, t: '3' },
      { x: 3, y: 3 },
    ],
    [
      { op: 'reflect', pt: [1, 2], line: 'x' },
      { x: 1, y: -2 },
    ],
    [
      { op: 'reflect', pt: [5, 0], line: 'x' },
      { x: 5, y: 0 },
    ],
    [
      { op: 'lineIntersect', l1: 'AB', l2: 'x2' },
      { x: 6, y: 3 },
    ],
    [{ op: 'lineIntersect', l1: 'x', l2: 'x2' }, 'not ok'],
    [
      { op: 'fixed', x: 'x+1', y: 'theta' },
      { x: 1, y: 0 },
    ],
    [{ op: 'fixed', x: 'a', y: 0 }, 'not ok'],
    [{ op: 'line', a: 'A', b: [1e-10, 0] }, 'not ok'],
    [{ op: 'mid', a: 'AB', b: 'A' }, 'not ok'],
    [{ op: 'mid', a: 'nowhere', b: 'A' }, 'not ok'],
    [{ op: 'constructor' }, 'not ok'],
  ];
  for (const [def, shape] of points)
    expect(shapeOf({ id: 'new', ...def } as SceneDef), JSON.stringify(def)).toEqual(shape);
});

test('an object is drawable when there is something to draw', () => {
  const drawable: [Record<string, unknown>, boolean][] = [
    [{ type: 'segment', a: [0, 0], b: [1e-8, 0] }, true],
    [{ type: 'segment', a: [0, 0], b: [1e-10, 0] }, false],
    [{ type: 'line', a: 'AB' }, true],
    [{ type: 'line', a: 'A' }, false],
    [{ type: 'ray', a: 'A', b: null }, false],
    [{ type: 'dot', pt: 'AB' }, false],
    [{ type: 'circle', c: 'A', r: 0 }, false],
    [{ type: 'circle', c: 'A', r: '-1' }, false],
    [{ type: 'circle', c: 'A', r: 'abc', rPt: 'B' }, false],
    [{ type: 'circle', c: 'A', rPt: 'B' }, true],
    [{ type: 'polygon', pts: ['A'] }, false],
    [{ type: 'polygon', pts: ['A', 'A'] }, false],
    [{ type: 'polygon', pts: ['A', 'B', 'nowhere'] }, false],
    [{ type: 'polyline', pts: ['A', 'B'] }, true],
    [{ type: 'curve', fn: 'sqrt(x)', x0: -5, x1: -1 }, false],
    [{ type: 'curve', fn: 'sqrt(x)' }, true],
    [{ type: 'curve', fn: 'u*x', x0: 3, x1: -3 }, true],
    [{ type: 'curve', fn: 'pow(10,9)' }, false],
    [{ type: 'curve', fn: 'pow(10,8)' }, true],
    [{ type: 'curve', fn: 3 }, false],
    [{ type: 'polar', r: '2' }, true],
    [{ type: 'polar', r: 2 }, false],
    [{ type: 'polar', r: '1', thetaMin: 1, thetaMax: 1 }, false],
    [{ type: 'text', at: 'M' }, true],
    [{ type: 'toString' }, false],
  ];
  for (const [object, isDrawable] of drawable)
    expect(shapeOf({ id: 'new', ...object } as SceneObject) !== 'not ok', JSON.stringify(object)).toBe(
      isDrawable,
    );
});

test('checks read the geometry field by field', () => {
  const engine = loaded({
    objects: [
      { id: 'c', type: 'circle', c: [1, 2], r: 3 },
      { id: 's', type: 'segment', a: 'c', b: [3, 3] },
      { id: 'p', type: 'polyline', pts: [[0, 1], 'c'] },
      { id: 'f', type: 'curve', fn: 'x', x0: 3, x1: -3 },
    ],
  });
  for (const entry of engine.objList) objCompute(engine, entry);
  expect(engine.objList).toMatchObject([
    { _x: 1, _y: 2, _r: 3 },
    { _ax: 1, _ay: 2, _bx: 3, _by: 3, _dx: 2, _dy: 1 },
    { _px: [0, 1], _py: [1, 2], _n: 2 },
    { _xa: -3, _xb: 3 },
  ]);
});

test('a scene that refers to itself in a circle loses only what depends on it', () => {
  const engine = loaded({
    defs: [
      { id: 'A', op: 'mid', a: 'B', b: [0, 0] },
      { id: 'B', op: 'mid', a: 'A', b: [0, 0] },
    ],
    objects: [
      { id: 'a', type: 'dot', pt: 'A' },
      { id: 'self', type: 'dot', pt: 'self' },
      { id: 'free', type: 'dot', pt: [1, 1] },
    ],
  });
  expect(engine.objList.filter(entry => objCompute(engine, entry)).map(entry => entry.id)).toEqual(['free']);
});

test('a new scene keeps the drawing order of what it names again', () => {
  const engine = hidden();
  const load = (...ids: string[]) => {
    const objects = ids.map((id, i) => ({ id, type: 'dot', pt: [i, 0] }));
    expect(update(engine, { objects })).toEqual({ ok: true, n: new Set(ids).size });
    return engine.objList.map(entry => `${entry.id}${(entry.pt as number[])[0]}`).join(' ');
  };
  expect(load('A', 'B')).toBe('A0 B1');
  expect(load('B', 'C', 'A')).toBe('A2 B0 C1');
  expect(load('D', 'B', 'D')).toBe('B1 D2');
  expect(update(engine, null)).toEqual({ ok: false, n: 0 });
  expect(engine.objList.length).toBe(2);
  clear(engine);
  expect(engine.objList.length + engine.objMap.size).toBe(0);
});

test('looks go on top of what a scene says, and further things behind it', () => {
  const { defList, objList } = loaded({
    defs: [{ id: 'a', op: 'fixed', x: 1, y: 1 }],
    objects: [{ id: 'A', type: 'dot', pt: 'a', r: 4 }],
    looks: [
      { id: 'A', hollow: true },
      { id: 'a', x: 2 },
      { id: 'B', type: 'dot', pt: [0, 0] },
    ],
  });
  expect(objList).toMatchObject([{ id: 'B' }, { id: 'A', pt: 'a', r: 4, hollow: true }]);
  expect(defList).toMatchObject([{ x: 2, y: 1 }]);
});

test('a polar curve among the defs is drawn all the same', () => {
  const rose = { id: 'rose', op: 'polar', r: 'cos(3*theta)' };
  const engine = loaded({ defs: [rose], objects: [{ id: 'O', type: 'dot', pt: [0, 0] }] });
  expect(engine.objList.map(entry => [entry.id, entry.type])).toEqual([
    ['O', 'dot'],
    ['rose', 'polar'],
  ]);
});

test('the phase runs by the scene’s own rule', () => {
  const phases = (anim: unknown, ...steps: unknown[]) => {
    const engine = loaded({ anim } as SceneDescriptor);
    return steps.map(count => {
      step(engine, count);
      return Number(engine.u.toFixed(9));
    });
  };
  expect(phases({ mode: 'pingpong' }, 24, 24, 12, 36, -12)).toEqual([0.5, 1, 0.75, 0, 0.25]);
  expect(phases({ mode: 'loop' }, 48, 12, 0, 'x')).toEqual([1, 0.25, 0.25, 0.270833333]);
  expect(phases({ mode: 'once' }, ...Array(50).fill(1)).slice(46)).toEqual([0.979166667, 1, 1, 1]);
  expect(loaded({ anim: { mode: 'bounce', dur: 0.05 } }).anim).toEqual({ mode: 'pingpong', dur: 4 });
  expect(loaded({ anim: { mode: 'once', dur: 0.06 } }).anim).toEqual({ mode: 'once', dur: 0.06 });
  const engine = loaded({});
  step(engine, 5);
  reset(engine);
  expect([engine.u, engine.uPhase]).toEqual([0, 0]);
});
