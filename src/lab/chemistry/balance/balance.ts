/** Whether a chemical equation conserves every element and the charge. It reads and counts; it never solves. */
import type { BalanceResult, BalanceStatus } from './result';
import { readSide, type Side } from './side';
import { normalised, segmentsOf, sidesOf } from './text';

/** counts closer than this are equal */
const TOL = 1e-9;

const ELEMENTS = new Set(
  `H He Li Be B C N O F Ne Na Mg Al Si P S Cl Ar K Ca Sc Ti V Cr Mn Fe Co Ni Cu Zn Ga Ge As Se Br Kr
  Rb Sr Y Zr Nb Mo Tc Ru Rh Pd Ag Cd In Sn Sb Te I Xe Cs Ba La Ce Pr Nd Pm Sm Eu Gd Tb Dy Ho Er Tm Yb Lu
  Hf Ta W Re Os Ir Pt Au Hg Tl Pb Bi Po At Rn Fr Ra Ac Th Pa U Np Pu Am Cm Bk Cf Es Fm Md No Lr`.split(/\s+/),
);

const SEVERITY: readonly BalanceStatus[] = ['ok', 'no-equation', 'unparsed', 'unbalanced'];

const isWhole = (n: number) => Math.abs(n - Math.round(n)) < TOL;
const gcd = (a: number, b: number): number => (b ? gcd(b, a % b) : a);
const shown = (n: number) => String(isWhole(n) ? Math.round(n) : Math.round(n * 1000) / 1000);
const signed = (n: number) => (n > TOL ? `+${shown(n)}` : shown(n));
const unique = (texts: readonly string[]) => [...new Set(texts)];

const blank = (equation: string): BalanceResult => ({
  ok: false,
  status: 'unparsed',
  parsed: false,
  input: equation,
  equation,
  left: '',
  right: '',
  sep: '',
  error: '',
  reason: '',
  bad: [],
  elements: [],
  unknown: [],
  minimal: true,
  gcd: 0,
  note: '',
  charge: { left: 0, right: 0, ok: true },
  terms: { left: [], right: [] },
});

function coefficients(sides: readonly Side[]): Pick<BalanceResult, 'gcd' | 'minimal' | 'note'> {
  const all = sides.flatMap(side => side.terms.map(term => Math.abs(term.coef)));
  if (!all.every(isWhole))
    return { gcd: 0, minimal: false, note: '系数里出现了分数，规范写法应化为最简整数比' };
  const divisor = all.map(Math.round).reduce(gcd, 0);
  return divisor > 1
    ? { gcd: divisor, minimal: false, note: `系数有公约数 ${divisor}，应约简为最简整数比` }
    : { gcd: divisor, minimal: true, note: '' };
}

function balanceOne(equation: string): BalanceResult {
  const result = blank(equation);
  const failed = (status: BalanceStatus, error: string) => ({ ...result, status, error, reason: error });
  if (!equation) return failed('no-equation', '空方程式');
  const sides = sidesOf(equation);
  if (!sides) return failed('no-equation', '没有找到反应号（= / ⇌ / →）');
  Object.assign(result, sides);
  if (!sides.left || !sides.right) return failed('unparsed', '反应号两边都必须有物质');

  const [left, right] = [readSide(sides.left), readSide(sides.right)];
  result.terms = { left: left.terms, right: right.terms };
  if (left.error) return failed('unparsed', `左边解析失败：${left.error}`);
  if (right.error) return failed('unparsed', `右边解析失败：${right.error}`);

  result.parsed = true;
  const symbols = unique([...Object.keys(left.atoms), ...Object.keys(right.atoms)]);
  if (!symbols.length) return failed('unparsed', '两边都没有解析出元素');
  const same = (a: number, b: number) => Math.abs(a - b) < TOL;
  const elements = symbols.map(el => {
    const counts = { left: left.atoms[el] ?? 0, right: right.atoms[el] ?? 0 };
    return { el, ...counts, ok: same(counts.left, counts.right) };
  });
  const charge = { left: left.charge, right: right.charge, ok: same(left.charge, right.charge) };
  const lost = elements.filter(element => !element.ok);
  const ok = !lost.length && charge.ok;
  const unknown = symbols.filter(symbol => !ELEMENTS.has(symbol));
  const unread = unknown.length ? `（未识别的符号：${unknown.join('、')}）` : '';
  const faults = [
    ...lost.map(({ el, left: l, right: r }) => `元素 ${el} 不守恒（左 ${shown(l)}，右 ${shown(r)}）`),
    ...(charge.ok ? [] : [`电荷不守恒（左 ${signed(charge.left)}，右 ${signed(charge.right)}）`]),
  ];
  return {
    ...result,
    ok,
    status: ok ? 'ok' : 'unbalanced',
    elements,
    charge,
    unknown,
    bad: [...lost.map(({ el }) => el), ...(charge.ok ? [] : ['电荷'])],
    reason: ok ? `已配平：${elements.length} 种元素与电荷均守恒${unread}` : `未配平：${faults.join('；')}`,
    ...coefficients([left, right]),
  };
}

/** The worst of several equations decides; its own fields stand for the whole. */
function balanceAll(equations: readonly string[]): BalanceResult {
  const results = equations.map(balanceOne);
  const ok = results.every(result => result.ok);
  const first = results.find(result => !result.ok) ?? results[0];
  const numbered = (read: (result: BalanceResult) => string) =>
    results
      .map((result, i) => read(result) && `第 ${i + 1} 段：${read(result)}`)
      .filter(Boolean)
      .join('；');
  const worst = Math.max(...results.map(result => SEVERITY.indexOf(result.status)));
  return {
    ...first,
    ok,
    status: SEVERITY[worst],
    input: equations.join('；'),
    equation: equations.join('；'),
    parsed: results.every(result => result.parsed),
    minimal: results.every(result => result.minimal),
    bad: unique(results.flatMap(result => result.bad)),
    unknown: unique(results.flatMap(result => result.unknown)),
    reason: ok
      ? `已配平：${results.length} 段全部守恒`
      : numbered(result => (result.ok ? '' : result.reason || result.error || '未配平')),
    error: numbered(result => result.error),
    note: numbered(result => result.note),
    multi: true,
    segments: results.map(({ sep: _sep, input: _input, gcd: _gcd, ...result }, i) => ({
      index: i + 1,
      ...result,
    })),
  };
}

/** Never throws: every problem is a status with a reason. */
export function balance(equation: unknown): BalanceResult {
  const text = normalised(equation == null ? '' : String(equation));
  const equations = segmentsOf(text);
  return equations.length > 1 ? balanceAll(equations) : balanceOne(equations[0] ?? text);
}
