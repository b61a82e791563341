export const clamp = (value: number, least: number, most: number): number =>
  Math.min(most, Math.max(least, value));

/** Halves go up, also those that a computation left a hair below; a rounded zero has no sign. */
export const rounded = (value: number, decimals: number): number =>
  Math.round(Number((value * 10 ** decimals).toPrecision(14))) / 10 ** decimals || 0;

/** For the numbers on an axis: the smallest of 1, 2 or 5 times a power of ten that isn't below `least`, else 1. */
export function niceStep(least: number): number {
  const power = 10 ** Math.floor(Math.log10(least));
  const digit = [1, 2, 5].find(one => least / power <= one + 1e-6) ?? 10;
  const step = digit * power;
  return step > 0 && Number.isFinite(step) ? step : 1;
}

const HIGH = '⁰¹²³⁴⁵⁶⁷⁸⁹';

const raised = (digits: string): string =>
  digits.replace(/\d/g, digit => HIGH[Number(digit)]).replace('-', '⁻');

/** The number that stands as an exponent: −3 for ⁻³ */
export const lowered = (exponent: string): number =>
  Number(exponent.replace('⁻', '-').replace(/[^-]/g, digit => String(HIGH.indexOf(digit))));

/** 1.09×10⁻⁶ */
export function powerText(value: number, decimals: number): string {
  if (!value) return '0';
  const [mantissa, exponent] = value.toExponential(decimals).split('e');
  return `${mantissa}×10${raised(exponent.replace('+', ''))}`;
}
