/**
 * Finds in the source text of a plug-in's functions what can leave a picture unfinished without any error: a local
 * variable that is called, perhaps because it hides a function of that name, and a catch that drops its fault. Whether
 * a finding is a mistake, a person decides.
 */

export type Finding = { fn: string; line: number } & (
  | { kind: 'var-called'; name: string; decl: string; declLine: number }
  | { kind: 'empty-catch' }
);

/** a function */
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

function scanned(fn: string, source: string): Finding[] {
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
  for (const [, name] of source.matchAll(/\bfunction\s+([\w$]+)/g)) variables.delete(name);

  const calls = [...source.matchAll(/(^|[^\w$.])([A-Za-z_$][\w$]*)(?=\s*\()/g)].flatMap(
    ({ index, 1: before, 2: name }): Finding[] => {
      const variable = variables.get(name);
      variables.delete(name); // its first call tells enough
      const line = lineAt(index + before.length);
      return variable ? [{ fn, kind: 'var-called', name: name, line, ...variable }] : [];
    },
  );
  const catches = [...source.matchAll(/\bcatch\s*(?:\([^)]*\)\s*)?\{\s*\}/g)].map(
    ({ index }): Finding => ({ fn, kind: 'empty-catch', line: lineAt(index) }),
  );
  return [...calls, ...catches].slice(0, MOST_FINDINGS);
}

/** Of the functions with these names. */
export const scan = (plugIn: object, functions: readonly string[]): Finding[] =>
  functions.flatMap(fn => scanned(fn, sourceOf((plugIn as Record<string, unknown>)[fn])));
