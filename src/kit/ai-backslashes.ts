/** In JSON, AIs often write TeX with one backslash where two are due, and a line break with two instead of one. */

/** A formula, or a line break with two backslashes. */
const FORMULA_OR_BREAK = /\$\$[^$]+\$\$|\$[^$]+\$|\\\([^$]+?\\\)|\\\[[^$]+?\\\]|\\\\n(?![a-z])/g;

/** In a formula these begin a TeX command (`\frac`, `\neq`), though JSON would read a form feed or a line break. */
const COMMAND =
  /(\\\\)|\\(?=[bf][a-z]|(?:n(?:abla|e|eq|eg|mid|ot|otin|u)|r(?:angle|ceil|floor|ho|ight\w*|m)|t(?:an|au|ext\w*|frac|heta|herefore|ilde|imes|o|riangle\w*))(?![a-z]))/gi;

/** What JSON knows, or a backslash that stands for itself. */
const ESCAPE = /(\\["'\\/bfnrt]|\\u[\da-f]{4})|\\/gi;

/** `\\` before what can't be a command */
const ROW_END = /\\\\(?![a-z]{2}|[{}|,;:!>%&#_])/gi;

/** Between the rows of a `\begin{cases}` stand two backslashes, for which JSON wants four: AIs often write two. */
function withRowEnds(formula: string): string {
  if (!formula.includes('begin{') || formula.includes('\\\\\\\\')) return formula;
  const isPlainTex = /(^|[^\\])\\begin/.test(formula);
  return formula.replace(isPlainTex ? /\\\\/g : ROW_END, '\\\\\\\\');
}

export const withRightBackslashes = (json: string): string =>
  json
    .replace(FORMULA_OR_BREAK, piece =>
      piece === '\\\\n' ? '\\n' : withRowEnds(piece).replace(COMMAND, (_, right) => right ?? '\\\\'),
    )
    .replace(ESCAPE, (_, right) => right ?? '\\\\');
