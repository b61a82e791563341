/** The canvas can't set formulas in its labels: what an AI writes there as TeX is spelt in plain letters. */
import { CHARGE } from '../../../kit/charge';

const pairs = (list: string): ReadonlyMap<string, string> =>
  new Map(list.split(/\s{2,}/).map(pair => pair.split(' ') as [string, string]));

const SIGNS = pairs(
  'alpha α  beta β  gamma γ  delta δ  Delta Δ  epsilon ε  varepsilon ε  eta η  theta θ  lambda λ  mu μ  ' +
    'nu ν  xi ξ  pi π  rho ρ  sigma σ  tau τ  phi φ  varphi φ  Phi Φ  psi ψ  omega ω  Omega Ω  angle ∠  ' +
    'triangle △  odot ⊙  perp ⊥  parallel ∥  circ °  degree °  prime ′  cdot ·  times ×  div ÷  pm ±  lt <  ' +
    'le ≤  leq ≤  leqslant ≤  gt >  ge ≥  geq ≥  geqslant ≥  ne ≠  neq ≠  approx ≈  sim ∽  cong ≌  infty ∞  ' +
    'cdots ⋯  ldots …  dots …  because ∵  therefore ∴  in ∈  notin ∉  subseteq ⊆  cap ∩  cup ∪  emptyset ∅  ' +
    'varnothing ∅  to →  rightarrow →  Rightarrow ⇒  rightleftharpoons ⇌  sin sin  cos cos  tan tan  ln ln  ' +
    'lg lg  log log  max max  min min',
);
/** These change only the look of what follows. */
const LOOKS = /^(?:left|right|vec|overrightarrow|mathrm|mathbf|mathbb|text|boldsymbol|displaystyle)$/;

const LETTERS = '0123456789+-=()aehijklmnoprstuvx';
const LOW = '₀₁₂₃₄₅₆₇₈₉₊₋₌₍₎ₐₑₕᵢⱼₖₗₘₙₒₚᵣₛₜᵤᵥₓ';
const HIGH = '⁰¹²³⁴⁵⁶⁷⁸⁹⁺⁻⁼⁽⁾ᵃᵉʰⁱʲᵏˡᵐⁿᵒᵖʳˢᵗᵘᵛˣ';

const FRACTION = /^\\[dt]?frac/;
/** Beside these a fraction is a factor, and stands in brackets. */
const FACTOR_BEFORE = /[A-Za-zΑ-ω\p{N}\p{Lm})]$/u;
const FACTOR_AFTER = /^(?:[A-Za-zΑ-ω\d(]|\\(?!right|[)\]]))/;
const SUM = /[-+± ]/;
const FACTOR = /^(?:[\d.]+|√?Δ?[A-Za-zα-ωΩ\d][₀-ₜ⁰-⁹¹²³ⁿ′]*|√?\([^()]*\))$/;
const withoutBrackets = (text: string): string => text.replace(/\((?:[^()]|\([^()]*\))*\)/g, '');
const term = (text: string): string => (SUM.test(withoutBrackets(text)) ? `(${text})` : text);
const factor = (text: string): string => (FACTOR.test(text) ? text : `(${text})`);

/** Not every letter has a small form: F_N becomes FN. */
function shifted(mark: string, text: string): string {
  if (/^[°′]$/.test(text)) return text;
  const forms = mark === '_' ? LOW : HIGH;
  if ([...text].every(letter => LETTERS.includes(letter)))
    return text.replace(/./g, letter => forms[LETTERS.indexOf(letter)]);
  return mark === '_' && /^[\p{L}\p{N}△⊥∥]+$/u.test(text) ? text : mark + factor(text);
}

/** What stands above or below the line without braces; a longer word or a bracket isn't read. */
const SHORT: Readonly<Record<string, RegExp>> = {
  '^': new RegExp(`-?\\d+(?:\\.\\d+)?(?:${CHARGE.source})?|-?[A-Za-z](?![A-Za-z])|[-+°′](?![\\w(])`, 'y'),
  _: /\d+(?:\.\d+)?|max|min|[\u3400-\u9fff]+|[A-Za-z](?![\w^])/y,
};

/** marks that stand above a letter */
const ABOVE = new Map([
  ['bar', '\u0305'],
  ['overline', '\u0305'],
  ['hat', '\u0302'],
]);

const LONGEST = 300;
/** 1s^22s^2: where does the power end? */
const SHELLS = /[spdf]\^\d+[spdf]/;
/** $20 is money */
const hasLooseDollar = (text: string): boolean => text.split('$').length % 2 === 0;

/** A label that holds anything else stays as it was written. */
export function inLetters(tex: string): string {
  if (tex.length > LONGEST || SHELLS.test(tex) || hasLooseDollar(tex)) return tex;
  let next = 0;
  let isKnown = true;

  function take(pattern: RegExp): string | undefined {
    pattern.lastIndex = next;
    const found = pattern.exec(tex)?.[0];
    next += found?.length ?? 0;
    return found;
  }

  /** What a command or a shift applies to: one sign, or all between braces. */
  function operand(): string {
    take(/ +/y);
    const text = take(/\{/y) ? until('}') : piece();
    isKnown &&= text !== '';
    return text;
  }

  function piece(): string {
    const sign = take(/\\[A-Za-z]+ ?|\\?[\s\S]/y) ?? '';
    if (sign === '^' || sign === '_') {
      const text = take(SHORT[sign]) ?? (/[{\\]/.test(tex.charAt(next)) ? operand() : '');
      isKnown &&= text !== '';
      return shifted(sign, text);
    }
    if (sign === '$') return '';
    if (!sign.startsWith('\\')) return sign;
    const name = sign.slice(1).trim();
    if (FRACTION.test(sign)) return `${term(operand())}/${factor(operand())}`;
    if (name === 'sqrt') {
      const degree = take(/\[\d\]/y)?.[1] ?? '';
      isKnown &&= tex[next] !== '[';
      return `${shifted('^', degree)}√${factor(operand())}`;
    }
    if (LOOKS.test(name)) return operand();
    if (ABOVE.has(name)) return operand().replace(/[\p{L}\d]/gu, `$&${ABOVE.get(name)}`);
    if (/^[()!]$/.test(name)) return '';
    if (/^(?:[,:;]?|q?quad)$/.test(name)) return ' ';
    if (/^[{}%]$/.test(name)) return name;
    isKnown &&= SIGNS.has(name);
    return SIGNS.get(name) ?? '';
  }

  function until(end: string): string {
    let text = '';
    while (next < tex.length && tex[next] !== end) {
      const isFraction = FRACTION.test(tex.slice(next));
      const part = piece();
      const isFactor = isFraction && (FACTOR_BEFORE.test(text) || FACTOR_AFTER.test(tex.slice(next)));
      text += isFactor ? `(${part})` : part;
    }
    isKnown &&= next < tex.length || end === '';
    next++;
    return text;
  }

  const letters = until('');
  return isKnown ? letters : tex;
}
