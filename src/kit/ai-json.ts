/** Reads the JSON that an AI was asked for, whatever stands around it. */
import { withRightBackslashes } from './ai-backslashes';
import { type Reading, readLooseJson } from './loose-json';

const DAMAGED = 'AI 的回答不完整或格式有误';

/** What can follow the quotation mark that ends a text. */
const AFTER_TEXT = /^\s*(?:[\]}:]|,\s*(?:["{[\d-]|true|false|null)|$)/;

/** AIs often forget the backslash before a quotation mark or a line break within a text. */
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
