/** Brings the many ways of writing an equation into one, and cuts it into equations and sides. */

const CJK = /[\u3400-\u9fff]/;

/** Takes away notes in Chinese; brackets of a formula stay. */
function withoutNotes(text: string): string {
  let rest = text;
  for (let pass = 0; pass < 6; pass++) {
    const less = rest.replace(/\([^()]*\)/g, group => (CJK.test(group) ? '' : group));
    if (less === rest) break;
    rest = less;
  }
  return rest;
}

const SUPERSCRIPTS = '⁰¹²³⁴⁵⁶⁷⁸⁹';

export function normalised(text: string): string {
  const ascii = text
    .replace(/[₀-₉]/g, digit => String(digit.charCodeAt(0) - 0x2080))
    .replace(/[⁰¹²³⁴⁵⁶⁷⁸⁹]/g, digit => String(SUPERSCRIPTS.indexOf(digit)))
    .replace(/⁺/g, '+')
    .replace(/[⁻−–—―]/g, '-')
    .replace(/[•∙⋅·＊*]/g, '·')
    .replace(/[！-～]/g, wide => String.fromCharCode(wide.charCodeAt(0) - 0xfee0))
    .replace(/\u3000/g, ' ')
    .replace(/[↑↓^]/g, '')
    .replace(/[ \t\u00a0]+/g, ' ');
  return withoutNotes(ascii)
    .replace(/^\s*([①-⑩]|\(\d{1,2}\)|\d{1,2}(\.(?!\d)|、))\s*/, '') // "1." is an ordinal, "0.5" a coefficient
    .replace(/[\s。;,]+$/, '');
}

/** Several equations in one text, each perhaps with a label such as "阳极:". */
export const segmentsOf = (text: string): string[] =>
  text
    .split(/[;|]/)
    .map(piece =>
      piece
        .trim()
        .replace(/^[^=⇌→⟶]{1,16}?[:：]\s*/, '')
        .trim(),
    )
    .filter(Boolean);

/** Reaction signs; the first pattern that occurs wins, so that a double bond isn't taken for one. */
const SIGNS: readonly RegExp[] = [
  /⇌|⇋|⇔|<=>|<==>|↔/,
  /=[^=+\s]([^=+]{0,37}[^=+\s])?=(?=\s)|= [^=+]{1,37} =/, // a condition between two equals signs
  / = /,
  /-{1,3}[^->=\s]{0,40}-{0,3}>/,
  /[→⟶⟹⇀➔]/,
  /=[^=+\s][^=+]{0,38}=/, // without a blank it may as well be a diene, =CH-CH=
  /=/,
];

interface Sides {
  left: string;
  right: string;
  sep: string;
}

export function sidesOf(equation: string): Sides | null {
  for (const sign of SIGNS) {
    const match = sign.exec(equation);
    if (!match) continue;
    return {
      left: equation.slice(0, match.index).trim(),
      right: equation.slice(match.index + match[0].length).trim(),
      sep: match[0],
    };
  }
  return null;
}
