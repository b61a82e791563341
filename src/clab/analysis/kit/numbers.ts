const HIGH = '⁰¹²³⁴⁵⁶⁷⁸⁹';

/** A column's value: rounded, halves up. */
export const rounded = (x: number, decimals: number): number =>
  Number((Math.round(x * 10 ** decimals) / 10 ** decimals).toFixed(decimals));

/** 1.2×10⁻⁴, with so many significant figures. */
export function scientific(x: number, figures = 2): string {
  if (x === 0) return '0';
  const [mantissa, power] = x.toExponential(figures - 1).split('e') as [string, string];
  const high = [...power.replace('+', '')].map(sign => (sign === '-' ? '⁻' : HIGH[Number(sign)])).join('');
  return `${mantissa}×10${high}`;
}
