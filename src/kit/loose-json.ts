/**
 * Reads JSON as it is written by hand: with comments, single quotation marks, names and formulas without any, and
 * commas too many. It may end in the middle; the item of a list that was being written is left out then.
 */

const GAP = /(?:\s|\/\/[^\n]*|\/\*.*?\*\/)*/sy;
const TEXT = /"((?:\\.|[^"\\])*)("|$)|'((?:\\.|[^'\\])*)('|$)/sy;
const NAME = /[\w$]+/y;
/** a number, or a formula such as `atan2(1, 2)/PI` */
const BARE = /(?:\((?:[^()]|\([^()]*\))*\)|(?!\/[/*])[^,:[\]{}()"'])+/y;

const WORDS: ReadonlyMap<string, unknown> = new Map([
  ['true', true],
  ['True', true],
  ['false', false],
  ['False', false],
  ['null', null],
  ['None', null],
]);

export interface Reading {
  value: unknown;
  /** false: the text ended before the value did */
  isWhole: boolean;
}

export function readLooseJson(json: string): Reading {
  let next = 0;
  let isWhole = true;

  function take(pattern: RegExp): RegExpExecArray | null {
    pattern.lastIndex = next;
    const found = pattern.exec(json);
    if (found) next = pattern.lastIndex;
    return found;
  }

  function takeSign(sign: string): boolean {
    take(GAP);
    if (next >= json.length) isWhole = false;
    const comes = json[next] === sign;
    if (comes) next++;
    return comes;
  }

  function expect(isThere: boolean): void {
    if (!isThere && isWhole) throw new SyntaxError(`unexpected ${json[next]}`);
  }

  /** Reads what stands between brackets, one piece after the other. */
  function pieces(end: string, read: () => void): void {
    while (!takeSign(end) && isWhole) {
      read();
      if (!takeSign(',') && json[next] !== end) expect(false);
    }
  }

  function text(): string | undefined {
    const [, double, doubleEnd, single, singleEnd] = take(TEXT) ?? [];
    if (double === undefined && single === undefined) return undefined;
    if (!doubleEnd && !singleEnd) isWhole = false;
    const inner = (double ?? single).replace(/\\(.)|["\n\r\t]/gs, (sign, escaped) => {
      if (escaped) return escaped === "'" ? escaped : sign;
      return JSON.stringify(sign).slice(1, -1);
    });
    return JSON.parse(`"${inner}"`);
  }

  function bare(): unknown {
    const word = take(BARE)?.[0].trim() ?? '';
    expect(word !== '');
    if (WORDS.has(word)) return WORDS.get(word);
    return Number.isNaN(Number(word)) ? word : Number(word);
  }

  function value(): unknown {
    if (takeSign('{')) {
      const fields: [string, unknown][] = [];
      pieces('}', () => {
        const name = text() ?? take(NAME)?.[0];
        expect(name !== undefined && takeSign(':'));
        fields.push([name!, value()]);
      });
      return Object.fromEntries(fields);
    }
    if (takeSign('[')) {
      const items: unknown[] = [];
      pieces(']', () => {
        const item = value();
        if (isWhole) items.push(item);
      });
      return items;
    }
    return isWhole ? (text() ?? bare()) : undefined;
  }

  return { value: value(), isWhole };
}
