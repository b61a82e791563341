import { expect, test } from '@playwright/test';
import { fmtNum } from './bench/numbers';
import { acceptedValue } from './bench/params';
import { tutoringMessages } from './demo/chat/messages';
import { calcVal } from './democanvas/language/expression';
import type { Engine } from './democanvas/state';
import { BUILDERS } from './democanvas/templates/builders';
import { zoomAt } from './democanvas/view';
import { subjFilterOf } from './train/generation/search-query';

test('table cells keep four decimals', () => {
  expect([5.43214, 0.05, 1200, 123456].map(fmtNum)).toEqual(['5.4321', '0.05', '1200', '1.235×10⁵']);
});

test('a value outside its range is brought back into it', () => {
  const param = { key: 'L', label: '', type: 'range', min: 0.2, max: 1.2, default: 1 } as never;
  expect([-3, 0.5, 7].map(value => acceptedValue(param, value, undefined, {} as never))).toEqual([
    0.2, 0.5, 1.2,
  ]);
});

test('the tutor hears what was said before; only the newest picture travels again', () => {
  const said = [
    { role: 'user', content: '一', img: 'data:1' },
    { role: 'user', content: '二', img: 'data:2' },
    { role: 'assistant', content: '答' },
  ] as const;
  const sent = tutoringMessages(said as never, '', { role: 'user', content: '三' } as never).slice(2, -1);
  expect(sent.map(({ content }) => (typeof content === 'string' ? content : 'picture'))).toEqual([
    '一\n[附图已省略]',
    'picture',
    '答',
  ]);
});

test('the point under the pointer stays there, on stretched axes too', () => {
  const cam = { scale: 40, stretch: 3, ox: 300, oy: 200 };
  zoomAt({ cam, playing: true, frameRequested: true } as Engine, 2, 100, 80);
  expect(cam).toMatchObject({ scale: 80, ox: 500, oy: 320 });
});

test('the archive is searched in the subject’s own part', () => {
  expect(['高中物理', '高中数学'].map(subjFilterOf)).toEqual(['物理', '']);
});

test('the heights of a triangle meet in its orthocentre', () => {
  const { defs } = BUILDERS['geo-tri-centers']({ A: '0,4', B: '-4,-2', C: '5,-2' });
  const at = (id: string) => defs!.find(def => def.id === id) as unknown as { x: number; y: number };
  const [A, B, C, H] = ['tc-A', 'tc-B', 'tc-C', 'tc-H'].map(at);
  expect((H.x - C.x) * (B.x - A.x) + (H.y - C.y) * (B.y - A.y)).toBeCloseTo(0, 9);
  expect((H.x - A.x) * (C.x - B.x) + (H.y - A.y) * (C.y - B.y)).toBeCloseTo(0, 9);
});

test('the moving points lie on the curves of y = aˣ and y = logₐx', () => {
  const { defs, objects } = BUILDERS['func-exp-log']({ base: '3' });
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
