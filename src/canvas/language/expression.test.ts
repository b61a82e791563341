import { expect, test } from '@playwright/test';
import { evaluate } from './evaluator';
import { calcVal, compileExpr } from './expression';
import { parseTokens } from './parser';
import { normExpr, tokenize } from './tokens';

const faultOf = (text: string): string => {
  try {
    parseTokens(tokenize(normExpr(text)));
    return '';
  } catch (fault) {
    return (fault as Error).message;
  }
};

test('a formula is read as a student writes it', () => {
  const values: [string, number, number?][] = [
    ['2x^2', 18, 3],
    ['1/2x', 2, 4],
    ['2 3', 6],
    ['x(x+1)', 6, 2],
    ['(x-1)(x+1)', 8, 3],
    ['sin(x)cos(x)', 0.5, Math.PI / 4],
    ['-x^2', -9, 3],
    ['2^-1', 0.5],
    ['2^3^2', 512],
    ['x^2^3', 256, 2],
    ['--3', 3],
    ['8/4/2', 1],
    ['.5', 0.5],
    ['max(1,5,3)', 5],
    ['atan2(1,0)', Math.PI / 2],
    ['round(-2.5)', -2],
    ['round(2.5)', 3],
    ['sign(-3)', -1],
    ['log(100)', 2],
    ['ln(E)', 1],
    ['cbrt(-8)', -2],
    ['theta', 7, 7],
    ['2π', 2 * Math.PI],
    ['πθ', Math.PI * 2, 2],
    ['cos(3θ)', -1, Math.PI],
    ['x²−1', 8, 3],
    ['x²3', 12, 2],
    ['（1＋2）×3÷2', 4.5],
    ['2*pi+θ', 2 * Math.PI],
  ];
  for (const [text, value, x = 0] of values) expect(calcVal(text, { x }), text).toBeCloseTo(value, 12);
});

test('what can’t be computed has no value', () => {
  const texts = [
    'sqrt(-1)',
    '1/0',
    '(1/0)+1',
    '1/(1/0)',
    'exp(-1/0)',
    '(1/0)^0',
    'atan(1/0)',
    '1e5',
    'sin x',
  ];
  const names = [
    'foo(2)',
    'Sin(0)',
    '2*pi',
    'constructor',
    'toString(1)',
    '__proto__',
    'hasOwnProperty',
    'window',
  ];
  const values = [Number.NaN, Number.POSITIVE_INFINITY, null, undefined, true, {}, [1], '9'.repeat(400)];
  for (const value of [...texts, ...names, ...values]) expect(calcVal(value, {}), String(value)).toBeNaN();
});

test('each mistake is named', () => {
  const faults: Record<string, string[]> = {
    'unexpected char': ['x = 1', 'x＝1', 'a_b', '2 < 3', 'x;y', '`x`', '１'],
    'bad number': ['1.2.3', '5.', '.'],
    'empty expr': ['', '2^', '1+', 'sin('],
    'expect )': ['(1+2', 'sin(1'],
    'bad token': ['+3', '()', '*2', 'max(1,)'],
    trailing: ['1+2)', '1,2'],
    'argc max 1 2': ['max(1)'],
    'argc pow 3 2': ['pow(2,3,4)'],
    'argc sin 0 1': ['sin()'],
  };
  for (const [fault, texts] of Object.entries(faults)) {
    for (const text of texts) {
      expect(faultOf(text), text).toBe(fault);
      expect(compileExpr(text)).toBeUndefined();
    }
  }
});

test('parameters have their values, and never hide a fixed name', () => {
  const vars = new Map([
    ['a', 3],
    ['x', 99],
    ['PI', 99],
    ['b', Number.NaN],
  ]);
  expect(calcVal('a*x + PI', { x: 2, vars })).toBe(6 + Math.PI);
  expect(calcVal('b', { vars })).toBeNaN();
});

test('many samples at once have the values that each has alone', () => {
  const x = Float64Array.from({ length: 600 }, (_, i) => (i - 300) / 37);
  const texts = [
    'x^3-2x/(x-1)',
    'max(x,u,2)-sqrt(x)',
    'atan2(theta,x^2)^x',
    '-hypot(x,3)',
    'abs(sin(x))^0.5',
  ];
  for (const text of texts) {
    const out = new Float64Array(x.length);
    evaluate(compileExpr(text)!, { x, u: 0.5 }, out);
    const together = Array.from(out, value => (Number.isFinite(value) ? value : Number.NaN));
    const alone = Array.from(x, place => calcVal(text, { x: place, u: 0.5 }));
    expect(together, text).toEqual(alone);
  }
});

test('no text makes it throw or wait', () => {
  const started = process.cpuUsage(); // a busy machine takes longer
  const long = [
    '('.repeat(1e5),
    '-'.repeat(1e5),
    `${'sin('.repeat(1e5)}x`,
    'x+'.repeat(1e5),
    ' '.repeat(1e5),
  ];
  const nested = [`${'('.repeat(190)}x${')'.repeat(190)}`, `${'-'.repeat(399)}x`, `x${'^x'.repeat(199)}`];
  for (const text of [...long, ...long.map(t => `${t}1`), ...nested]) calcVal(text, { x: 1 });
  expect(calcVal(nested[0], { x: 5 })).toBe(5);
  expect(calcVal(nested[1], { x: 5 })).toBe(-5);
  expect(calcVal(nested[2], { x: 1 })).toBe(1);
  expect(process.cpuUsage(started).user / 1e6).toBeLessThan(10);
});

test('a text that the cache has dropped keeps its value', () => {
  expect(calcVal('x+0.125', { x: 1 })).toBe(1.125);
  for (let i = 0; i < 900; i++) calcVal(`x+${i}`, { x: 1 });
  expect(calcVal('x+0.125', { x: 1 })).toBe(1.125);
});
