/** Reads the JSON that an AI was asked for, whatever stands around it. */
import { type Reading, readLooseJson } from './loose-json';

const DAMAGED = 'AI 的回答不完整或格式有误';

const FORMULA_OR_BREAK = /\$\$[^$]+\$\$|\$[^$]+\$|\\\([^$]+?\\\)|\\\[[^$]+?\\\]|\\\\n(?![a-z])/g;

/** In a formula these begin a TeX command (`\frac`, `\neq`), though JSON would read a form feed or a line break. */
const COMMAND =
  /(\\\\)|\\(?=[bf][a-z]|(?:n(?:abla|e|eq|eg|mid|ot|otin|u)|r(?:angle|ceil|floor|ho|ight\w*|m)|t(?:an|au|ext\w*|frac|heta|herefore|ilde|imes|o|riangle\w*))(?![a-z]))/gi;

const ESCAPE = /(\\["'\\/bfnrt]|\\u[\da-f]{4})|\\/gi;

/** `\\` before what can't be a command */
const ROW_END = /\\\\(?![a-z]{2}|[{}|,;:!>%&#_])/gi;

/** Between the rows of a `\begin{cases}` stand two backslashes, for which JSON wants four: AIs often write two. */
function withRowEnds(formula: string): string {
  if (!formula.includes('begin{') || formula.includes('\\\\\\\\')) return formula;
  const isPlainTex = /(^|[^\\])\\begin/.test(formula);
  return formula.replace(isPlainTex ? /\\\\/g : ROW_END, '\\\\\\\\');
}

/** AIs often write TeX with one backslash, where JSON wants two; and a line break with two, where it wants one. */
const withRightBackslashes = (json: string): string =>
  json
    .replace(FORMULA_OR_BREAK, piece =>
      piece === '\\\\n' ? '\\n' : withRowEnds(piece).replace(COMMAND, (_, right) => right ?? '\\\\'),
    )
    .replace(ESCAPE, (_, right) => right ?? '\\\\');

/** What can follow the quotation mark that ends a text. */
const AFTER_TEXT = /^\s*(?:[\]}:]|,\s*(?:["{[\d-]|true|false|null)|$)/;

/** AIs also forget the backslash before a quotation mark or a line break within a text. */
function withQuotedTexts(json: string): string {
  let isInText = false;
  return json.replace(/\\.|["\n\r\t]/g, (sign, offset: number) => {
    if (sign === '"') {
      if (isInText && !AFTER_TEXT.test(json.slice(offset + 1))) return '\\"';
      isInText = !isInText;
    } else if (isInText && sign.length === 1) {
      return JSON.stringify(sign).slice(1, -1);
    }
    return sign;
  });
}

const readStrictly = (json: string): Reading => ({ value: JSON.parse(json), isWhole: true });

/** The first reading that is whole, else the first at all. */
function read(json: string): Reading {
  const spelt = [json, withQuotedTexts(json)];
  let partial: Reading | undefined;
  for (const reader of [readStrictly, readLooseJson]) {
    for (const text of spelt) {
      try {
        const reading = reader(text);
        if (reading.isWhole) return reading;
        partial ??= reading;
      } catch {
        // perhaps in another way
      }
    }
  }
  if (!partial) throw new Error(DAMAGED);
  return partial;
}

/** The first object or list of objects in the reply, which may have been cut off: then it holds what came. */
export function readAiJsonSoFar(reply: string): Reading {
  const start = reply.search(/\{|\[\s*\{/);
  const end = reply.lastIndexOf(reply[start] === '[' ? ']' : '}');
  if (start < 0 || end < start) throw new Error('AI 未返回 JSON');
  return read(withRightBackslashes(reply.slice(start, end + 1)));
}

/** The same for who needs it whole. An error says in the user's words what is wrong. */
export function readAiJson(reply: string): unknown {
  const { value, isWhole } = readAiJsonSoFar(reply);
  if (!isWhole) throw new Error(DAMAGED);
  return value;
}
