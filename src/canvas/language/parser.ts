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
 */
export function parseTokens(tokens: readonly Token[]): Evaluator {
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
      return MATH_FUNCTIONS.has(token.s) && skip('(') ? call(token.s) : named(token.s);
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

  const value = sum();
  if (next < tokens.length) throw new Error('trailing');
  return value;
}
