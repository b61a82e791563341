/** Reads the JSON that an AI was asked for, whatever stands around it. */

const FORMULA = /\$\$[^$]+\$\$|\$[^$]+\$|\\\([^$]+?\\\)|\\\[[^$]+?\\\]/g;

/** In a formula these begin a TeX command (`\frac`, `\neq`), though JSON would read a form feed or a line break. */
const COMMAND =
  /(\\\\)|\\(?=[bf][a-z]|(?:n(?:abla|e|eq|eg|mid|ot|otin|u)|r(?:angle|ceil|floor|ho|ight\w*|m)|t(?:an|au|ext\w*|frac|heta|herefore|ilde|imes|o|riangle\w*))(?![a-z]))/gi;

const ESCAPE = /(\\["\\/bfnrt]|\\u[\da-f]{4})|\\/gi;

/** AIs often write TeX with one backslash, where JSON wants two. */
const withDoubledBackslashes = (json: string): string =>
  json
    .replace(FORMULA, formula => formula.replace(COMMAND, (_, right) => right ?? '\\\\'))
    .replace(ESCAPE, (_, right) => right ?? '\\\\');

/** The first object or list of objects in the reply; an error says in the user's words what is wrong. */
export function readAiJson(reply: string): unknown {
  const start = reply.search(/\{|\[\s*\{/);
  const end = reply.lastIndexOf(reply[start] === '[' ? ']' : '}');
  if (start < 0 || end < start) throw new Error('AI 未返回 JSON');
  try {
    return JSON.parse(withDoubledBackslashes(reply.slice(start, end + 1)));
  } catch {
    throw new Error('AI 返回的 JSON 不完整或格式有误');
  }
}
