const LOW = '₀₁₂₃₄₅₆₇₈₉';
const HIGH: Readonly<Record<string, string>> = {
  ...Object.fromEntries([...'⁰¹²³⁴⁵⁶⁷⁸⁹'].map((digit, i) => [String(i), digit])),
  '+': '⁺',
  '-': '⁻',
};

/** An equation as it is printed: `Fe + Cu2+` becomes `Fe + Cu²⁺`, `2H2O` becomes `2H₂O`. */
export const printed = (equation: string): string =>
  equation
    .replace(/(?<=[A-Za-z)\]])\d*[+-](?=[\s）]|$)/g, charge => [...charge].map(sign => HIGH[sign]).join(''))
    .replace(/(?<=[A-Za-z)\]])\d+/g, count => [...count].map(digit => LOW[Number(digit)]).join(''));
