import { expect, test } from '@playwright/test';
import { evaluateOne } from '../language/evaluator';
import { newEngine } from '../state';
import { ueNextColor } from './colors';
import { ueParse } from './parse';
import { calcConst, ueParams, ueSet, ueSetParam, ueSetParamRange, ueSetTheta } from './rows';

/** An engine whose canvas isn't shown. */
const hidden = () => newEngine({} as HTMLCanvasElement, {} as CanvasRenderingContext2D);

test('a line is understood as a student means it', () => {
  const rows: [string, string, string?, string?][] = [
    ['y = x^2 - 2x + 1', 'y', 'x^2 - 2x + 1'],
    ['x^2', 'y', 'x^2'],
    ['Y = a x^2 + b', 'y', 'a x^2 + b', 'a b'],
    ['X = 2', 'x', '2'],
    ['f(x)=x^2', 'y', 'x^2'],
    ['g (x) = x', 'y', 'x'],
    ['y=ax²+bx+c', 'y', 'a x^2+b x+c', 'a b c'],
    ['y = xy + 1', 'implicit', 'x y + 1'],
    ['y = sin(2pi x)/pi', 'y', 'sin(2PI x)/PI'],
    ['y = e^x', 'y', 'e^x', 'e'],
    ['y = 2x^(-2/3)', 'y', '2(cbrt(x)^-2)'],
    ['r = 2cos(3θ)', 'r', '2cos(3theta)'],
    ['r = aθ', 'r', 'a theta', 'a'],
    ['x²＋y²＝4', 'implicit', '4'],
    ['x^2 + y^2 = 4', 'implicit', '4'],
    ['a x^2 + y^2 = k e', 'implicit', 'k e', 'k e a'],
    ['e = 2', 'param', '2'],
    ['a = b + 1', 'param', 'b + 1', 'b'],
    ['  ', 'empty', ''],
  ];
  for (const [text, kind, rhs, params = ''] of rows) {
    const row = ueParse(text);
    expect([row.kind, row.rhs, row.params.join(' '), row.err], text).toEqual([kind, rhs, params, '']);
    expect(row.ok).toBe(kind !== 'empty');
  }
});

test('a textbook’s way of writing is read', () => {
  const vars = new Map(Object.entries({ A: 3, a: 3, b: 5, k: 0.5, e: Math.E, ω: 2, φ: 0.3 }));
  const { sin, cos, tan, log, log10, log2, abs, sqrt, asin, PI, E } = Math;
  const lines: Record<string, (x: number) => number> = {
    'y=2sinx': x => 2 * sin(x),
    'y=Asin(ωx+φ)': x => 3 * sin(2 * x + 0.3),
    'y=acosx+bsinx': x => 3 * cos(x) + 5 * sin(x),
    'y=asin(x)+bcos(x)': x => 3 * sin(x) + 5 * cos(x),
    'y=asin(kx)': x => asin(x / 2),
    'y=arcsinx': x => asin(x),
    'y=sin2xcosx': x => sin(2 * x) * cos(x),
    'y=cos²2x-sin^2(x+1)': x => cos(2 * x) ** 2 - sin(x + 1) ** 2,
    'y=sinπx': x => sin(PI * x),
    'y=sin(x+kπ)+π√x': x => sin(x + PI / 2) + PI * sqrt(x),
    'r=aθsinθcosθ': x => 3 * x * sin(x) * cos(x),
    'y=tan x^2': x => tan(x * x),
    'y=xlnx+lnx/x': x => x * log(x) + log(x) / x,
    'y=ln x^(1/3)': x => log(x) / 3,
    'y=lgx+log2x': x => log10(x) + log2(x),
    'y=xe^x-e^xsinx': x => x * E ** x - E ** x * sin(x),
    'y=ln|x-3|+|x-|2x||': x => log(abs(x - 3)) + abs(x - abs(2 * x)),
    'y=√3x+√x-√(x+1)': x => sqrt(3) * x + sqrt(x) - sqrt(x + 1),
    'y=2·x': x => 2 * x,
  };
  for (const [line, meant] of Object.entries(lines)) {
    const row = ueParse(line);
    expect(row.err, line).toBe('');
    for (const x of [0.4, 0.9]) expect(evaluateOne(row.fn!, { x, vars }), line).toBeCloseTo(meant(x), 10);
  }
});

test('a line that could mean two things says how it was read', () => {
  for (const line of ['y = asin(bx)', 'y=2asin(x)'])
    expect(ueParse(line).note, line).toContain('请写成 a*sin(x)');
  for (const line of ['y = e^2x', 'y=3e^2x', 'y=xe^2x', 'y=(x+1)e^2x'])
    expect(ueParse(line).note, line).toContain('请写成 e^(2x)');
  expect(ueParse('x²+y²=r²').note).toContain('如 R');
  expect(ueParse('y=x²-2tx').note).toContain('t 在这里就是 x');
  expect(ueParse('Y=X²').note).toContain('请写小写的 x');
  for (const line of ['r=2', 'y=arcsin(x)', 'y=asinx', 'y=x^2x', 'y=2^x', 'y=e^(2x)', 'y=atan2(1,x)'])
    expect(ueParse(line).note, line).toBe('');
});

test('a mistake is explained', () => {
  const mistakes: Record<string, string> = {
    't = 1': '“t”是保留变量,不能当参数名',
    'E = 2': '“E”是保留变量,不能当参数名',
    'θ = 1': '“θ”是数学常量/保留变量,不能这样赋值(极角请写进 r=f(θ) 的表达式里)',
    'π = 3': '“π”是数学常量/保留变量,不能这样赋值',
    'y = foo(x)': '不支持的函数:foo',
    'y = constructor(x)': '不支持的函数:constructor',
    'y = ab x': '未知变量或函数:ab(参数只能用单个字母)',
    'y = sinx/2': '函数 sin 后面要加括号,例如 sin(x)',
    'y = sin2(x+1)': '函数 sin 后面要加括号,例如 sin(x)',
    'y = sinh(x)': '不支持的函数:sinh',
    'y = cot2x': 'cot(x) 在这里请写成 1/tan(x)',
    'y = logₐx': 'logₐx 在这里请写成 ln(x)/ln(a)',
    'y = loga(x)': 'logₐx 在这里请写成 ln(x)/ln(a)',
    'y = √ax': '√x 在这里请写成 sqrt(x)',
    'y = 2^ax': 'ax 在这里请写成 (ax)',
    'r = e^aθ': 'aθ 在这里请写成 (aθ)',
    'y = 1/xlnx': 'xlnx 在这里请写成 (xlnx)',
    'y = 3x2': 'x2 在这里请写成 x^2',
    'y > x': '不等式画不出来:请换成等式画它的边界,例如 y=x+1;x>0 这样的条件请去掉',
    'y = sinx,x∈[0,2π]': '不等式画不出来:请换成等式画它的边界,例如 y=x+1;x>0 这样的条件请去掉',
    'A(1,-2)': '点不能直接画,可以画成小圆:(x-1)^2+(y+2)^2=0.04',
    'y = x = 1': '一条里只能有一个等号',
    'g(x) = f(x) + 1': '右边的 f(x) 请直接写出式子,例如 x^2(f 是参数时写 f*(x))',
    'y = max(x)': 'max 需要 2 个参数,收到 1 个',
    'y = 1.2.3': '数字写法有误(例如 1.2.3)',
    'y = (x': '括号不匹配(缺少右括号)',
    'y = x)': '表达式结尾有多余内容(检查是否漏写运算符)',
    'y = x +': '表达式不完整(括号里缺少内容,或结尾少了操作数)',
    'y = * x': '表达式语法有误(检查 ^ 与括号的写法)',
    'y = x_1': '含有无法识别的字符(支持 + - * / ^ ( ) , 、数字、字母、θ、π)',
    '= x': '等号左边是空的',
    'y =': '等号右边是空的',
    ['x'.repeat(401)]: '表达式过长(最多 400 字符,当前 401 字符),请化简或拆成多条',
  };
  for (const [text, err] of Object.entries(mistakes))
    expect(ueParse(text), text).toMatchObject({ ok: false, kind: 'error', err });
});

test('a parameter lives while a row uses it, and keeps its range', () => {
  const engine = hidden();
  const value = (name: string) => ueParams(engine).find(parameter => parameter.name === name)?.value;
  ueSet(engine, ['a = 2']);
  expect(ueParams(engine)).toEqual([]);
  ueSet(engine, ['a = 2', 'y = a x + B']);
  expect(ueParams(engine)).toEqual([
    { name: 'B', value: 1, min: -5, max: 5, step: 0.1, touched: false },
    { name: 'a', value: 2, min: -5, max: 5, step: 0.1, touched: false },
  ]);
  ueSet(engine, ['y = e^x']);
  expect(ueParams(engine)).toMatchObject([{ name: 'e', step: 0.001 }]);
  expect(value('e')).toBeCloseTo(Math.E, 3);
  ueSet(engine, ['a = 2', 'y = a x']);
  expect(ueSetParam(engine, 'a', 9)).toBe(true);
  ueSet(engine, ['a = 2', 'y = a x']);
  expect(value('a')).toBe(5);

  expect(ueSetParamRange(engine, 'a', 3, 1, undefined)).toBe(true);
  expect(ueParams(engine)).toEqual([{ name: 'a', value: 3.1, min: 3, max: 3.1, step: 0.1, touched: true }]);
  ueSet(engine, ['y = x']);
  ueSet(engine, ['y = a x']);
  expect(ueParams(engine)).toEqual([{ name: 'a', value: 3, min: 3, max: 3.1, step: 0.1, touched: false }]);
  for (const [name, wrong] of [
    ['b', 1],
    ['a', 'x'],
    ['a', Number.NaN],
    ['__proto__', 1],
  ] as const)
    expect(ueSetParam(engine, name, wrong)).toBe(false);
});

test('a definition beyond a slider’s ends counts, and leaves them where they are', () => {
  const engine = hidden();
  for (const rows of [['a = 10'], ['a = 10', 'y = ax'], ['a = 10', 'y = ax']]) ueSet(engine, rows);
  expect(ueParams(engine)).toMatchObject([{ value: 10, min: -5, max: 5 }]);
  ueSetParam(engine, 'a', 9);
  expect(ueParams(engine)).toMatchObject([{ value: 5 }]);
});

test('definitions use what stands above them, and never themselves', () => {
  const engine = hidden();
  const define = (...rows: string[]) => ueSet(engine, rows).map(({ constVal, err }) => constVal ?? err);
  expect(define('b = 3', 'a = 2b', 'y = a x')).toEqual([3, 6, '']);
  expect(ueParams(engine).map(({ name, value }) => name + value)).toEqual(['a6', 'b3']);
  expect(define('a = x/0', 'y = a x')[0]).toBe('参数 a 需要赋一个数值(例如 a = 2)');
  for (let i = 0; i < 3; i++) expect(define('a = a + 1', 'y = a x')[0]).toContain('需要赋一个数值');
  expect(calcConst(engine, '2π')).toBeCloseTo(2 * Math.PI, 12);
  expect(calcConst(engine, 'a')).toBeNaN();
  expect(ueSetTheta(engine, 'x', 7)).toEqual({ a: 0, b: 7 });
});

test('colours are given out in turn', () => {
  const engine = hidden();
  expect(ueNextColor(engine, ['#4fc3f7', '#ffd54f'])).toBe('#ff8a80');
  const [first, own, blank] = ueSet(engine, ['y=x', { id: 'mine', src: 'y=1', color: 'red' }, 5]);
  expect([first.id, first.color, own.id, own.color, blank.kind]).toEqual([
    'ue1',
    '#7ee787',
    'mine',
    'red',
    'empty',
  ]);
});
