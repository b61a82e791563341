/** The experiments of a bench, listed by group. */
import type { ParamAudit } from './params';
import type { Finding } from './scan';

export interface Entry<Spec> {
  id: string;
  spec: Spec;
  audit: ParamAudit;
  /** of the scan of its functions */
  findings: Finding[];
}

export interface ListedExperiment {
  id: string;
  name: string;
  group: string;
}

export const groupOf = (spec: { group?: string }): string => spec.group || '其他';
export const nameOf = (spec: { name?: string }, id: string): string => spec.name || id;

export function createRegistry<Spec extends { name?: string; group?: string }>(
  groupOrder: readonly string[],
) {
  const entries = new Map<string, Entry<Spec>>();
  const inOrder = () => [...entries.values()];
  const groups = (): string[] => {
    const used = new Set(inOrder().map(({ spec }) => groupOf(spec)));
    return [
      ...groupOrder.filter(group => used.has(group)),
      ...[...used].filter(g => !groupOrder.includes(g)),
    ];
  };
  return {
    /** an id keeps its first place when it is added again */
    add(entry: Entry<Spec>): void {
      entries.set(entry.id, entry);
    },
    get: (id: unknown) => (typeof id === 'string' ? entries.get(id) : undefined),
    inOrder,
    groups,
    list: (): ListedExperiment[] =>
      groups().flatMap(group =>
        inOrder()
          .filter(({ spec }) => groupOf(spec) === group)
          .map(({ id, spec }) => ({ id, name: nameOf(spec, id), group })),
      ),
  };
}

export type Registry<Spec extends { name?: string; group?: string }> = ReturnType<
  typeof createRegistry<Spec>
>;
