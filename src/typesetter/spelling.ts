const circled = (number: number): string => String.fromCharCode(0x245f + number);

/** x^10 and 10^-3 without braces. In \sin^22x, \int_0^12x and 1s^22s^2 the power has one digit. */
const BARE_POWER =
  /(\\text\{[^}]*|(?:\\[a-z]+|\\int_\{[^}]*\}|sin|cos|tan|l[ng]|_\w) *\^\d)|\^(-\d+|\d{2,}(?![spdf]?\^))/g;

/** AIs and hands write a percent sign as such, where TeX begins a comment, and use commands for circled numbers. */
export const respelt = (formula: string): string =>
  formula
    .replace(/(\\.)|%/gs, (_, command) => command ?? '\\%')
    .replace(BARE_POWER, (_, kept, power) => kept ?? `^{${power}}`)
    .replace(/\\textcircled\s*\{?(\d)\}?/g, (_, digit) => circled(Number(digit)))
    .replace(/\\ding\{(17[2-9]|18[01])\}/g, (_, sign) => circled(Number(sign) - 171));
