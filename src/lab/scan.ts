/**
 * Finds in the source text of a plug-in's functions what can leave a picture unfinished without any error: a local
 * variable that is called, perhaps because it hides a function of that name, and a catch that drops its fault. Whether
 * a finding is a mistake, a person decides.
 */

export type Finding = { fn: string; line: number } & (
  | { kind: 'var-called'; name: string; decl: string; declLine: number }
  | { kind: 'empty-catch' }
);

export interface ScanRules {
  /** whose source is read */
  functions: readonly string[];
  /** also a name's later calls, and those of functions declared inside; else each variable's first call alone */
  everyCall: boolean;
}

/** a function, unless every call is listed */
const MOST_FINDINGS = 20;

const HIDDEN = /'(?:\\.|[^'\\\n])*'|"(?:\\.|[^"\\\n])*"|`(?:\\.|[^`\\])*`|\/\*[\s\S]*?\*\/|\/\/.*/g;
/** a function, or what another function has made */
const MAY_BE_CALLED = /=>|\bfunction\b|^(?:await |new )?[\w$.]+\s*\(/;

function sourceOf(value: unknown): string {
  if (typeof value !== 'function') return '';
  const source = Function.prototype.toString.call(value);
  return source.includes('[native code]') ? '' : source.replace(HIDDEN, text => text.replace(/[^\n]/g, ' '));
}

const countOf = (text: string, signs: RegExp) => text.match(signs)?.length ?? 0;
const isOpen = (text = '') => countOf(text, /[([{]/g) > countOf(text, /[)\]}]/g);

/** `a = f(1, 2), b` holds two: a comma between brackets parts nothing. */
function declarationsIn(text: string): string[] {
  const found: string[] = [];
  for (const piece of text.split(',')) {
    if (isOpen(found.at(-1))) found.push(`${found.pop()},${piece}`);
    else found.push(piece);
  }
  return found;
}

function scanned(fn: string, source: string, everyCall: boolean): Finding[] {
  const lineAt = (index = 0) => source.slice(0, index).split('\n').length;
  const variables = new Map<string, { decl: string; declLine: number }>();
  for (const { index, 1: declared } of source.matchAll(/\b(?:var|let|const)\s+(?=([^;]*))/g)) {
    for (const one of declarationsIn(declared)) {
      const [, name, value = ''] = /^\s*([\w$]+)\s*(?:=\s*([\s\S]*))?$/.exec(one) ?? [];
      if (!name || MAY_BE_CALLED.test(value)) continue;
      const decl = `var ${name}${value && ` = ${value}`}`.replace(/\s+/g, ' ').trim().slice(0, 90);
      variables.set(name, { decl, declLine: lineAt(index) });
    }
  }
  for (const { index, 1: name } of source.matchAll(/\bfunction\s+([\w$]+)/g)) {
    if (everyCall) variables.set(name, { decl: `function ${name}`, declLine: lineAt(index) });
    else variables.delete(name);
  }

  const told = new Set<string>();
  const calls = [...source.matchAll(/(^|[^\w$.])(function\s+)?([A-Za-z_$][\w$]*)(?=\s*\()/g)].flatMap(
    ({ index, 1: before, 2: declares, 3: name }): Finding[] => {
      const variable = variables.get(name);
      const line = lineAt(index + before.length);
      const call = everyCall ? `${name} ${line}` : name;
      if (!variable || declares || told.has(call)) return [];
      told.add(call);
      return [{ fn, kind: 'var-called', name, line, ...variable }];
    },
  );
  const catches = [...source.matchAll(/\bcatch\s*(?:\([^)]*\)\s*)?\{\s*\}/g)].map(
    ({ index }): Finding => ({ fn, kind: 'empty-catch', line: lineAt(index) }),
  );
  return [...calls, ...catches].slice(0, everyCall ? undefined : MOST_FINDINGS);
}

export const scan = (plugIn: object, { functions, everyCall }: ScanRules): Finding[] =>
  functions.flatMap(fn => scanned(fn, sourceOf((plugIn as Record<string, unknown>)[fn]), everyCall));
