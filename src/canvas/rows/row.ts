import type { Evaluator } from '../language/evaluator';

export type RowKind = 'empty' | 'error' | 'y' | 'x' | 'r' | 'param' | 'implicit';

/** Names with a meaning of their own; they are never parameters. */
export const UE_RESERVED: readonly string[] = ['x', 'y', 'r', 't', 'theta', 'u', 'PI', 'E'];

/** What one typed line means. */
export interface ParsedRow {
  ok: boolean;
  kind: RowKind;
  src: string;
  lhs: string;
  rhs: string;
  /** in Chinese, for the student */
  err: string;
  /** of a line that could have been meant in another way too: how it was read */
  note: string;
  /** one-letter names that get a slider */
  params: string[];
  /** right side */
  fn?: Evaluator;
  /** left side, of implicit curves only */
  fL?: Evaluator;
  /** value of a definition such as a = 2, else NaN */
  constVal: number;
}

/** A function of one variable, and how it is drawn. */
export interface Graph {
  kind: 'y' | 'x' | 'r';
  fn: Evaluator;
}

export interface Row extends ParsedRow {
  id: string;
  color: string;
  /** missing for definitions, and for curves that only an equation gives */
  graph?: Graph;
  /** the latest drawing of an implicit curve, and all that it depends on */
  trace?: { key: string; path: Path2D };
}

export interface Parameter {
  v: number;
  /** the student has moved its slider, which now counts more than the definition */
  touched: boolean;
}

export interface ParameterRange {
  min: number;
  max: number;
  step: number;
}

/** The student's own lines; no scene touches them. */
export interface UserRows {
  rows: Row[];
  params: Map<string, Parameter>;
  /** outlive their parameters, so that one that comes back finds its old range */
  ranges: Map<string, ParameterRange>;
  /** rows that have been named so far */
  counter: number;
  thetaA: number;
  thetaB: number;
  colorIndex: number;
}

export const noRows = (): UserRows => ({
  rows: [],
  params: new Map(),
  ranges: new Map(),
  counter: 0,
  thetaA: 0,
  thetaB: 2 * Math.PI,
  colorIndex: 0,
});

/** The parameters' values by name, as expressions see them. */
export const ueVars = ({ params }: UserRows): Map<string, number> =>
  new Map([...params].map(([name, { v }]) => [name, v]));
