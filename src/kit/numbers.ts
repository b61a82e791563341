export const clamp = (value: number, least: number, most: number): number =>
  Math.min(most, Math.max(least, value));

const raised = (digits: string): string =>
  digits.replace(/\d/g, digit => '⁰¹²³⁴⁵⁶⁷⁸⁹'[Number(digit)]).replace('-', '⁻');

/** 1.09×10⁻⁶ */
export function powerText(value: number, decimals: number): string {
  const [mantissa, exponent] = value.toExponential(decimals).split('e');
  return `${mantissa.replace('-', '−')}×10${raised(exponent.replace('+', ''))}`;
}
