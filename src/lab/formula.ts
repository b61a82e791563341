/**
 * Formulas as they stand on a blackboard. Texts are typed plainly and printed here, for the stage and for the page:
 * `SO42-` SO₄²⁻, `Cu2+` Cu²⁺, `2e-` 2e⁻, `SO4^2-` SO₄²⁻, `H218O` H₂¹⁸O, `U_c` and `θ1` with a lowered index,
 * `6.5e-7` 6.5×10⁻⁷, `-0.5` −0.5,
 * and a reaction sign with its conditions: `==MnO2,△==` or just `=△=` an equals sign, `--浓硫酸,170℃-->` an arrow,
 * `<=催化剂=>` the sign of an equilibrium. What follows the first comma or slash stands below the sign.
 */

const LOW = '₀₁₂₃₄₅₆₇₈₉';
const HIGH = '⁰¹²³⁴⁵⁶⁷⁸⁹';

const low = (digits: string): string => [...digits].map(digit => LOW[Number(digit)]).join('');
const high = (charge: string): string =>
  [...charge].map(sign => ({ '+': '⁺', '-': '⁻' })[sign] ?? HIGH[Number(sign)]).join('');

/** Digits before a charge's sign: all are charge after one atom or a bracket, else only a second one. */
function ion(body: string, digits: string, sign: string): string {
  const isSimple = /^[A-Z][a-z]?$/.test(body) || body.endsWith(']');
  const atoms = isSimple ? '' : digits.slice(0, Math.max(1, digits.length - 1));
  return body + low(atoms) + high(digits.slice(atoms.length) + sign);
}

const CHARGE = /([A-Z][\w()[\]]*?)(\d*)([+-])(?![\w([\]>-])/g;

const digitsSet = (text: string): string =>
  text
    .replace(
      /(\d)e([+-]?)(\d+)(?!\w)/g,
      (_, digit, sign, power) => `${digit}×10${high(sign.replace('+', '') + power)}`,
    )
    .replace(/18O(?!\d)/g, '¹⁸O')
    .replace(/\^([+-]?\d+[+-]?|[+-])/g, (_, raised) => high(raised))
    .replace(CHARGE, (_, body, digits, sign) => ion(body, digits, sign))
    .replace(/(^|[^A-Za-z])e-(?![\w([-])/g, '$1e⁻')
    .replace(/([A-Za-zα-ωΑ-Ω)\]])(\d+)(?!\d|\.\d)/g, (_, before, digits) => before + low(digits))
    .replace(/(^|[^\p{L}\p{N}\])-])-(?=\d)/gu, '$1−');

export interface Sign {
  kind: '=' | '→' | '⇌';
  over: string;
  under: string;
}

/** A lowered index, or a raised exponent. */
interface Index {
  index: string;
  isRaised: boolean;
}

/** Text in line, something small beside it, or a reaction sign with its conditions. */
export type Run = string | Index | Sign;

const SIGN = '--[^>]+?--+>|==[^=]+==|=[△Δ]=|<=[^=]+=>';
const RUNS = new RegExp(`(\\s*(?:${SIGN})\\s*|_[A-Za-z\\d]+|\\^\\d+\\.\\d+)`);
const KINDS = { '-': '→', '=': '=', '<': '⇌' } as const;

function signOf(typed: string): Sign {
  const conditions = typed
    .replace(/^[<=-]+|[=>-]+$/g, '')
    .replaceAll('Δ', '△')
    .replace(/(\d)℃/g, '$1 ℃');
  const [, over, under = ''] = /^([^,，/]+)(?:[,，/]\s*(.+))?$/.exec(conditions) ?? ['', conditions];
  return { kind: KINDS[typed[0] as '-'], over: digitsSet(over.trim()), under: digitsSet(under) };
}

/** The n behind the bracket of a polymer is lowered too. */
const polymerRuns = (text: string): Run[] =>
  text
    .split(/([)\]])n(?![A-Za-z])/)
    .flatMap((piece, i) => (i % 2 ? [piece, { index: 'n', isRaised: false }] : piece));

function runOf(piece: string): Run {
  if (piece.startsWith('_') || piece.startsWith('^'))
    return { index: piece.slice(1), isRaised: piece[0] === '^' };
  return signOf(piece.trim());
}

export const runsOf = (text: string): Run[] =>
  text
    .split(RUNS)
    .flatMap((piece, i) => (i % 2 ? runOf(piece) : polymerRuns(digitsSet(piece))))
    .filter(run => run !== '');

const LOWERED: Readonly<Record<string, string>> = { k: 'ₖ', m: 'ₘ', n: 'ₙ', s: 'ₛ', t: 'ₜ', x: 'ₓ' };

/** In one line of plain text, for places that hold nothing else, such as the choices of a menu. */
export const printed = (text: string): string =>
  runsOf(text)
    .map(run => {
      if (typeof run === 'string') return run;
      if ('index' in run) return run.isRaised ? `^${run.index}` : (LOWERED[run.index] ?? run.index);
      return ` ${run.kind}（${[run.over, run.under].filter(Boolean).join('，')}） `;
    })
    .join('');

/** The equation with these conditions at its sign. */
export function withConditions(equation: string, conditions: string | undefined): string {
  if (!conditions) return equation;
  return equation.replace(/ (=|→|⇌) /, (_, kind) => {
    const [start, end] = { '=': ['==', '=='], '→': ['--', '-->'], '⇌': ['<=', '=>'] }[kind as '='];
    return ` ${start}${conditions}${end} `;
  });
}
