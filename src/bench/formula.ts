const LOW = '₀₁₂₃₄₅₆₇₈₉';
const HIGH: Readonly<Record<string, string>> = {
  ...Object.fromEntries([...'⁰¹²³⁴⁵⁶⁷⁸⁹'].map((digit, i) => [String(i), digit])),
  '+': '⁺',
  '-': '⁻',
};

const low = (digits: string): string => [...digits].map(digit => LOW[Number(digit)]).join('');
const high = (charge: string): string => [...charge].map(sign => HIGH[sign]).join('');

/** Digits before a charge's sign: all are charge after one atom or a bracket, else only a second one. */
function ion(body: string, digits: string, sign: string): string {
  const isSimple = /^[A-Z][a-z]?$/.test(body) || body.endsWith(']');
  const atoms = isSimple ? '' : digits.slice(0, Math.max(1, digits.length - 1));
  return body + low(atoms) + high(digits.slice(atoms.length) + sign);
}

/** An equation as it is printed: `Fe + Cu2+` becomes `Fe + Cu²⁺`, `SO42-` becomes `SO₄²⁻`, `2H2O` becomes `2H₂O`. */
export const printed = (equation: string): string =>
  equation
    .replace(/([A-Z][\w()[\]]*?)(\d*)([+-])(?=[\s)）；，、：]|$)/g, (_, body, digits, sign) =>
      ion(body, digits, sign),
    )
    .replace(/(?<=[A-Za-z)\]])\d+/g, low)
    .replace(/\be-(?=\s|$)/g, 'e⁻');
