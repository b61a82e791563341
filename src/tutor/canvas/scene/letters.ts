/** The canvas can't set formulas in its labels: what an AI writes there as TeX is spelt in plain letters. */
import { type Rules, rewritten } from '../../../kit/rewritten';

const pairs = (list: string): ReadonlyMap<string, string> =>
  new Map(list.split(/\s{2,}/).map(pair => pair.split(' ') as [string, string]));

const SIGNS = pairs(
  'alpha α  beta β  gamma γ  delta δ  Delta Δ  epsilon ε  varepsilon ε  eta η  theta θ  lambda λ  mu μ  pi π  ' +
    'rho ρ  sigma σ  tau τ  phi φ  varphi φ  omega ω  Omega Ω  angle ∠  triangle △  odot ⊙  perp ⊥  parallel ∥  ' +
    'circ °  prime ′  cdot ·  times ×  div ÷  pm ±  le ≤  leq ≤  leqslant ≤  ge ≥  geq ≥  geqslant ≥  ne ≠  neq ≠  ' +
    'approx ≈  infty ∞  in ∈  to →  rightarrow →  Rightarrow ⇒  ' +
    'sin sin  cos cos  tan tan  ln ln  lg lg  log log  max max  min min',
);

const LETTERS = '0123456789+-=()aehijklmnoprstuvx';
const LOW = '₀₁₂₃₄₅₆₇₈₉₊₋₌₍₎ₐₑₕᵢⱼₖₗₘₙₒₚᵣₛₜᵤᵥₓ';
const HIGH = '⁰¹²³⁴⁵⁶⁷⁸⁹⁺⁻⁼⁽⁾ᵃᵉʰⁱʲᵏˡᵐⁿᵒᵖʳˢᵗᵘᵛˣ';

const isSum = (text: string): boolean => /[-+ ]/.test(text.replace(/\([^()]*\)/g, ''));
const bracketed = (text: string): string => (isSum(text) ? `(${text})` : text);

/** Not every letter has a small form: F_N becomes FN. */
function shifted(_: string, mark: string, grouped = '', single = ''): string {
  const text = grouped || single;
  const forms = mark === '_' ? LOW : HIGH;
  const isKnown = [...text].every(letter => LETTERS.includes(letter));
  if (isKnown) return text.replace(/./g, letter => forms[LETTERS.indexOf(letter)]);
  return mark === '_' ? text : `^${bracketed(text)}`;
}

/** From the innermost braces outwards. */
const RULES: Rules = [
  [/\^\{?\\circ\}?/g, '°'],
  [/([_^])(?:\{([^{}\\]*)\}|(\d[+-](?!\w)|[A-Za-z\d+-]|[\u4e00-\u9fff]+))/g, shifted],
  [/\\[dt]?frac\{([^{}]*)\}\{([^{}]*)\}/g, (_, over, under) => `${bracketed(over)}/${bracketed(under)}`],
  [/\\sqrt\{([^{}]*)\}/g, (_, root) => `√${bracketed(root)}`],
  [/\\([A-Za-z]+)(?![A-Za-z{]) ?/g, (_, name) => SIGNS.get(name) ?? ''],
  [/\\(?!.?frac|sqrt)[A-Za-z]+\{([^{}]*)\}/g, (_, inner) => inner], // \vec{a}, \mathrm{m}
];

function spelt(tex: string): string {
  const less = rewritten(tex, RULES);
  return less === tex ? tex : spelt(less);
}

export const inLetters = (tex: string): string =>
  spelt(tex.replace(/\$|\\[()]/g, '').replace(/\\[,:;! ]/g, ' '));
