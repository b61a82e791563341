/** What authors of reactions ask the chemistry bench when a picture stays unfinished. */
import type { Bench } from '../bench';
import { reportOf, stateOf } from '../diagnostics';
import { hasGraph } from '../graph';
import type { Mounting } from '../mounting';
import { type Entry, groupOf, nameOf } from '../registry';
import type { ObservationRow, ReactionSpec } from './contract';
import { type ChemistryDiagnostics, FAULT_KINDS, type ReactionAudit } from './service';

type FaultKind = (typeof FAULT_KINDS)[number];

const byKind = <T>(read: (kind: FaultKind) => T) =>
  Object.fromEntries(FAULT_KINDS.map(kind => [kind, read(kind)])) as Record<FaultKind, T>;

function auditOf({ id, spec, audit: { warnings, steps }, findings }: Entry<ReactionSpec>): ReactionAudit {
  const { params, columns, graph } = spec;
  return {
    id,
    name: nameOf(spec, id),
    group: groupOf(spec),
    warnings: [...warnings],
    steps: { ...steps },
    params: params?.length ?? 0,
    columns: columns.length,
    qualitative: !hasGraph(graph),
    graph: hasGraph(graph) ? { x: graph.x, y: graph.y, fit: graph.fit ?? 'linear' } : null,
    suspects: findings.flatMap(one =>
      one.kind === 'var-called' ? { cb: one.fn, name: one.name, line: one.line } : [],
    ),
    emptyCatch: findings.flatMap(one => (one.kind === 'empty-catch' ? { cb: one.fn, line: one.line } : [])),
    has: {
      react: true,
      conclude: Boolean(spec.conclude),
      draw: Boolean(spec.draw),
      step: Boolean(spec.step),
      onPointer: Boolean(spec.onPointer),
    },
  };
}

export function diagnosticsOf(
  bench: Bench<ReactionSpec, ObservationRow>,
  shown: Mounting,
): ChemistryDiagnostics {
  const { registry, session, faults } = bench;
  const audit = () => registry.inOrder().map(auditOf);
  return {
    state() {
      const open = session();
      const { open: isOpen, id, warnings, canvas, ...clock } = stateOf(bench, shown);
      return {
        open: isOpen,
        id,
        name: open ? nameOf(open.spec, open.id) : '',
        group: open ? groupOf(open.spec) : '',
        ...clock,
        canvas,
        columns: open?.spec.columns.length ?? 0,
        qualitative: !hasGraph(open?.spec.graph),
        params: open && { ...open.params },
        warnings,
        lastError: open?.lastError ?? '',
        drawErrors: faults.count('draw', open?.id).since,
        drawErrorsTotal: faults.count('draw').total,
        reactErrors: faults.count('react', open?.id).since,
        reactErrorsTotal: faults.count('react').total,
        errorCounts: byKind(kind => faults.count(kind, open?.id).since),
      };
    },
    drawErrorCount: id => faults.count('draw', id).since,
    reactErrorCount: id => faults.count('react', id).since,
    errorCounts: id => byKind(kind => faults.count(kind, id)),
    shadowAudit: mode =>
      audit().flatMap(({ id, suspects, emptyCatch }) => {
        if (mode === 'var-called') return suspects.length ? { id, suspects } : [];
        if (mode === 'empty-catch') return emptyCatch.length ? { id, emptyCatch } : [];
        return { id, suspects, emptyCatch };
      }),
    audit,
    debug: () => reportOf(bench, shown),
  };
}
