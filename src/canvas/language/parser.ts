import { arithmetic, called, type Evaluator, literal, named, negated } from './evaluator';
import { MATH_FUNCTIONS } from './functions';
import type { Token } from './tokens';

/**
 * Reads the tokens of one expression, from the weakest to the strongest binding:
 *
 *     sum      a + b − c
 *     product  a * b / c, and a b without a sign: 1/2x is (1/2)·x
 *     signed   −a
 *     power    a ^ b, where b may be signed: −x^2 is −(x²), 2^3^2 is 2^(3²)
 *     primary  a number, a name, a function's call, ( sum )
 *
 * A student's line may call functions without brackets too: sin 2x, sin^2 x, ln x/x.
 */
export function parseTokens(tokens: readonly Token[], maySkipBrackets = false): Evaluator {
  let next = 0;
  const isOperator = (...operators: string[]): boolean => {
    const token = tokens[next];
    return token?.k === 'op' && operators.includes(token.s);
  };
  const skip = (operator: string): boolean => {
    const found = isOperator(operator);
    if (found) next++;
    return found;
  };
  const takeOperator = (): string => (tokens[next++] as { s: string }).s;

  function sum(): Evaluator {
    let value = product();
    while (isOperator('+', '-')) value = arithmetic(takeOperator(), value, product());
    return value;
  }

  function product(): Evaluator {
    let value = signed();
    for (;;) {
      if (isOperator('*', '/')) value = arithmetic(takeOperator(), value, signed());
      else if (next < tokens.length && (tokens[next].k !== 'op' || isOperator('(')))
        value = arithmetic('*', value, signed());
      else return value;
    }
  }

  const signed = (): Evaluator => (skip('-') ? negated(signed()) : power());

  function power(): Evaluator {
    const base = primary();
    return skip('^') ? arithmetic('^', base, signed()) : base;
  }

  function primary(): Evaluator {
    const token = tokens[next++];
    if (!token) throw new Error('empty expr');
    if (token.k === 'num') return literal(token.v);
    if (token.k === 'id') {
      if (!MATH_FUNCTIONS.has(token.s)) return named(token.s);
      if (skip('(')) return call(token.s);
      return maySkipBrackets ? bareCall(token.s) : named(token.s);
    }
    if (token.s !== '(') throw new Error('bad token');
    const value = sum();
    if (!skip(')')) throw new Error('expect )');
    return value;
  }

  function call(name: string): Evaluator {
    const callee = MATH_FUNCTIONS.get(name)!;
    const operands: Evaluator[] = [];
    if (!skip(')')) {
      do operands.push(sum());
      while (skip(','));
      if (!skip(')')) throw new Error('expect )');
    }
    const tooMany = operands.length > callee.arity && !(callee.arity === 2 && callee.more);
    if (operands.length < callee.arity || tooMany)
      throw new Error(`argc ${name} ${operands.length} ${callee.arity}`);
    return called(callee, operands);
  }

  const isFactor = (): boolean => {
    const token = tokens[next];
    return token?.k === 'num' || (token?.k === 'id' && !MATH_FUNCTIONS.has(token.s));
  };

  /** What belongs to the function ends at the next sign or function. */
  function bareCall(name: string): Evaluator {
    const callee = MATH_FUNCTIONS.get(name)!;
    const exponent = skip('^') ? primary() : undefined;
    let operand: Evaluator | undefined;
    if (exponent && isOperator('(')) operand = primary();
    else {
      while (isFactor()) operand = operand ? arithmetic('*', operand, power()) : power();
      // sin x(x+1) and sin x/2 may be meant to hold the rest
      if (isOperator('(') || (isOperator('/') && tokens[next + 1]?.k === 'num')) operand = undefined;
    }
    if (!operand || callee.arity !== 1) throw new Error(`bare ${name}`);
    const value = called(callee, [operand]);
    return exponent ? arithmetic('^', value, exponent) : value;
  }

  const value = sum();
  if (next < tokens.length) throw new Error('trailing');
  return value;
}
