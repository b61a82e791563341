/** Observes the open reaction, and asks it what the observations show. No fault of a reaction reaches the caller. */
import type { Bench } from '../bench';
import type { GraphData } from '../graph';
import type { ObservationRow, ReactContext, ReactionSpec } from './contract';
import { reactionGraph } from './graph';
import { BEFORE } from './hidden';
import { conclusion, copyOf, observation } from './observation';
import type { ChemistryConclusion } from './service';

export function createObserving(bench: Bench<ReactionSpec, ObservationRow>) {
  const { session, noteFault } = bench;
  const context: ReactContext = bench.context;

  function note(key: string, text: string): void {
    const { warnings } = session()!;
    if (!warnings.has(key)) warnings.set(key, text);
  }

  return {
    /** null when the reaction failed; that observation takes no number */
    once(): ObservationRow | null {
      const open = session()!;
      const { spec, params } = open;
      context.t = open.st.t;
      context.index = open.seq;
      context[BEFORE] = open.rows.at(-1)?.measures;
      try {
        const result = spec.react({ ...params }, context);
        if (typeof result !== 'object' || !result) throw new Error('react() 未返回对象');
        const row = observation(result, open, note);
        open.rows.push(row);
        open.seq++;
        return copyOf(row);
      } catch (fault) {
        noteFault('react', fault);
        return null;
      }
    },
    graph(): GraphData {
      const open = session();
      return reactionGraph(open?.spec, open?.rows.map(row => row.measures) ?? []);
    },
    /** also before the first observation */
    conclude(): ChemistryConclusion | null {
      const open = session();
      if (!open?.spec.conclude) return null;
      try {
        const given = open.spec.conclude(open.rows.map(copyOf), { ...open.params }, context);
        return typeof given === 'object' && given ? conclusion(given, note) : null;
      } catch (fault) {
        noteFault('conclude', fault);
        return null;
      }
    },
  };
}
