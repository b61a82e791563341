/**
 * The language of formulas in scenes and of those that a student types. Text is never run as code: it is read
 * into operations of a fixed list, and a name that means nothing has no value.
 */
import { type Bindings, type Evaluator, evaluateOne } from './evaluator';
import { parseTokens } from './parser';
import { normExpr, tokenize } from './tokens';

/** By their exact text; `undefined` for one that can't be read. One cache serves all canvases of the page. */
const compiled = new Map<string, Evaluator | undefined>();
const MOST_COMPILED = 400;

export function compileExpr(source: string): Evaluator | undefined {
  if (compiled.has(source)) return compiled.get(source);
  let evaluator: Evaluator | undefined;
  try {
    evaluator = parseTokens(tokenize(normExpr(source)));
  } catch {
    // it has no value, which is all that a scene needs to know
  }
  // an AI brings new texts all the time
  if (compiled.size >= MOST_COMPILED) compiled.clear();
  compiled.set(source, evaluator);
  return evaluator;
}

/** The value of a number or an expression text; NaN for anything else and for what can't be computed. */
export function calcVal(value: unknown, bindings: Bindings): number {
  if (typeof value === 'number') return Number.isFinite(value) ? value : Number.NaN;
  const evaluator = typeof value === 'string' ? compileExpr(value) : undefined;
  if (!evaluator) return Number.NaN;
  try {
    const result = evaluateOne(evaluator, bindings);
    return Number.isFinite(result) ? result : Number.NaN;
  } catch {
    // a formula nested so deeply that the computer can't follow it
    return Number.NaN;
  }
}
