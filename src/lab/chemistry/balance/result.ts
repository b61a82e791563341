/** What the balance checker finds. */
export type BalanceStatus = 'ok' | 'unbalanced' | 'unparsed' | 'no-equation';

interface ElementCount {
  el: string;
  left: number;
  right: number;
  ok: boolean;
}

export interface Term {
  text: string;
  /** negative for electrons that are subtracted */
  coef: number;
  formula: string;
  charge: number;
  els: Record<string, number>;
  electron: boolean;
}

export interface BalanceSummary {
  ok: boolean;
  status: BalanceStatus;
  /** symbols that are not conserved, then "电荷" */
  bad: string[];
  /** the verdict in words */
  reason: string;
  parsed: boolean;
  /** smallest whole coefficients */
  minimal: boolean;
  /** remark on the coefficients */
  note: string;
  error: string;
}

export interface BalanceResult extends BalanceSummary {
  input: string;
  equation: string;
  left: string;
  right: string;
  /** the reaction sign as written, with its condition */
  sep: string;
  elements: ElementCount[];
  unknown: string[];
  gcd: number;
  charge: { left: number; right: number; ok: boolean };
  terms: { left: Term[]; right: Term[] };
  multi?: true;
  segments?: (Omit<BalanceResult, 'sep' | 'input' | 'gcd' | 'multi' | 'segments'> & { index: number })[];
}
