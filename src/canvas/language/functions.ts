/** The functions that an expression may call, and nothing else. Angles are radians. */
const OF_ONE: Record<string, (a: number) => number> = {
  sin: Math.sin,
  cos: Math.cos,
  tan: Math.tan,
  asin: Math.asin,
  acos: Math.acos,
  atan: Math.atan,
  sqrt: Math.sqrt,
  cbrt: Math.cbrt,
  abs: Math.abs,
  exp: Math.exp,
  ln: Math.log,
  log: Math.log10,
  log2: Math.log2,
  floor: Math.floor,
  ceil: Math.ceil,
  round: Math.round,
  sign: Math.sign,
};
const OF_TWO: Record<string, (a: number, b: number) => number> = {
  atan2: Math.atan2,
  pow: Math.pow,
  hypot: Math.hypot,
};
/** Of two or more arguments: applied to the result so far and the next one. */
const OF_MANY: Record<string, (a: number, b: number) => number> = {
  min: Math.min,
  max: Math.max,
};

export type MathFunction =
  | { arity: 1; apply: (a: number) => number }
  | { arity: 2; more: boolean; apply: (a: number, b: number) => number };

export const MATH_FUNCTIONS: ReadonlyMap<string, MathFunction> = new Map<string, MathFunction>([
  ...Object.entries(OF_ONE).map(([name, apply]) => [name, { arity: 1, apply }] as const),
  ...Object.entries(OF_TWO).map(([name, apply]) => [name, { arity: 2, more: false, apply }] as const),
  ...Object.entries(OF_MANY).map(([name, apply]) => [name, { arity: 2, more: true, apply }] as const),
]);
