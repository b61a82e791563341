/** What a reaction hands to the chemistry bench, and what one observation of it is. */
import type { BenchContext, Cell, DrawContext, ParamValue, PlugIn } from '../contract';
import type { SETTINGS } from '../hidden';
import type { Params } from '../params';
import type { BalanceSummary } from './balance/result';
import type { BEFORE, NEEDED, OVER, SHOWN } from './hidden';

/** What an observation says of the reaction. */
interface Told {
  /** of what happened; for a physical change a text without a reaction sign */
  equation: string;
  [OVER]?: string;
  [SHOWN]?: string;
  /** net ionic equation, or empty */
  ionic: string;
  type: string;
  conditions: string;
  [NEEDED]?: boolean;
}

export interface ReactResult extends Told {
  /** what is seen, one statement each; two or more */
  phenomena: readonly string[] | string;
  /** a value for every column; null where this observation has none */
  measures?: Record<string, Cell>;
}

export interface ObservationRow extends Told {
  /** 1 for the first of the session */
  n: number;
  phenomena: string[];
  measures: Record<string, Cell>;
  balanced: BalanceSummary;
  [SETTINGS]?: Params;
}

export interface ReactionConclusion {
  text?: string;
  equation?: string;
  [OVER]?: string;
  [SHOWN]?: string;
  ionic?: string;
  /** sources of error, two or more */
  errors?: readonly string[] | string;
  errorSources?: readonly string[] | string;
  value?: Cell;
  unit?: string;
  note?: string | null;
}

/** The inside of a vessel: round at the bottom when it has an `r`, else a trough. */
export type Cavity =
  | { cx: number; y: number; r: number; h: number }
  | { x: number; y: number; w: number; h: number; r?: undefined };

/** Draws vessels' contents beside what every bench draws with. */
export interface ChemistryPen extends DrawContext {
  rect(x: number, y: number, w: number, h: number, color?: string, fill?: boolean): void;
  circle(x: number, y: number, r: number, color?: string, fill?: boolean, width?: number): void;
  cavityPath(cavity: Cavity | null | undefined): boolean;
  /** holds until the state saved before it is restored */
  clipCavity(cavity: Cavity | null | undefined): boolean;
  save(): void;
  restore(): void;
  /** with its surface line */
  liquid(x: number, y: number, w: number, h: number, color?: string): void;
  bubble(x: number, y: number, r: number, color?: string, width?: number): void;
  /** precipitate; stays inside the cavity when one is given */
  cloud(x: number, y: number, r: number, color?: string, count?: number, cavity?: Cavity): void;
}

export interface ReactContext extends BenchContext {
  [BEFORE]?: Readonly<Record<string, Cell>>;
}

/** `P` lists the conditions by key. Every observation is an experiment of its own, except that a titration goes on. */
export interface ReactionSpec<P = Record<string, ParamValue>>
  extends PlugIn<P, ObservationRow, ChemistryPen> {
  react(p: P, ctx: ReactContext): ReactResult;
  conclude?(rows: readonly ObservationRow[], p: P, ctx: BenchContext): ReactionConclusion | null;
}
