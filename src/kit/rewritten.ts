type Rule = readonly [found: RegExp, replacement: string | ((...found: string[]) => string)];

/** A table of these reads better than a chain of `replace`. Their order counts. */
export type Rules = readonly Rule[];

export const rewritten = (text: string, rules: Rules): string =>
  rules.reduce((sofar, [found, replacement]) => sofar.replace(found, replacement as string), text);
