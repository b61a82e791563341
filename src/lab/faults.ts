/** Counts what plug-ins throw, and warns once of each distinct fault: a drawing may fail on every frame. */
import { messageOf } from '../kit/message-of';

export type FaultKind = 'draw' | 'react' | 'step' | 'pointer' | 'conclude';

export interface FaultCounts {
  /** since the latest mount */
  since: number;
  /** since the page was loaded */
  total: number;
}

export function createFaults(warn: (id: string, kind: FaultKind, message: string) => void) {
  const counts = new Map<string, FaultCounts>();
  const warned = new Set<string>();
  const keyOf = (id: string, kind: FaultKind) => `${kind}:${id}`;
  return {
    /** returns the fault's message */
    note(id: string, kind: FaultKind, fault: unknown): string {
      const message = messageOf(fault);
      const { since, total } = counts.get(keyOf(id, kind)) ?? { since: 0, total: 0 };
      counts.set(keyOf(id, kind), { since: since + 1, total: total + 1 });
      const warning = `${keyOf(id, kind)}:${message}`;
      if (!warned.has(warning)) {
        warned.add(warning);
        warn(id, kind, message);
      }
      return message;
    },
    /** of one experiment, or of all */
    count(kind: FaultKind, id?: string | null): FaultCounts {
      const chosen = [...counts].filter(([key]) =>
        id ? key === keyOf(id, kind) : key.startsWith(`${kind}:`),
      );
      return {
        since: chosen.reduce((sum, [, count]) => sum + count.since, 0),
        total: chosen.reduce((sum, [, count]) => sum + count.total, 0),
      };
    },
    /** starts the counts of a new mount; `warnAgain` also forgets what has been warned of */
    restart(warnAgain: boolean): void {
      for (const count of counts.values()) count.since = 0;
      if (warnAgain) warned.clear();
    },
  };
}
