const circled = (number: number): string => String.fromCharCode(0x245f + number);

/** AIs and hands write a percent sign as such, where TeX begins a comment, and use commands for circled numbers. */
export const respelt = (formula: string): string =>
  formula
    .replace(/(\\.)|%/gs, (_, command) => command ?? '\\%')
    .replace(/\\textcircled\s*\{?(\d)\}?/g, (_, digit) => circled(Number(digit)))
    .replace(/\\ding\{(17[2-9]|18[01])\}/g, (_, sign) => circled(Number(sign) - 171));
