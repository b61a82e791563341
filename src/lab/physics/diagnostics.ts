/** What authors of experiments ask the physics bench when a picture stays unfinished. */
import type { Bench } from '../bench';
import type { DataRow, ExperimentSpec } from '../contract';
import { reportOf, stateOf } from '../diagnostics';
import type { Mounting } from '../mounting';
import type { PhysicsDiagnostics } from './service';

const KINDS = ['draw', 'step', 'pointer'] as const;

export function diagnosticsOf(bench: Bench<ExperimentSpec, DataRow>, shown: Mounting): PhysicsDiagnostics {
  const { registry, session, faults } = bench;
  const since = (kind: (typeof KINDS)[number], id?: string) => faults.count(kind, id).since;

  const errorCount: PhysicsDiagnostics['errorCount'] = () =>
    Object.fromEntries(
      registry
        .inOrder()
        .filter(({ id }) => KINDS.some(kind => since(kind, id)))
        .map(({ id }) => [
          id,
          { draw: since('draw', id), step: since('step', id), pointer: since('pointer', id) },
        ]),
    );

  const audit: PhysicsDiagnostics['audit'] = () =>
    registry.inOrder().map(({ id, audit: { warnings, steps }, findings }) => ({
      id,
      warnings: [...warnings],
      steps: { ...steps },
      suspects: findings.map(finding => ({ ...finding })),
      drawErrors: since('draw', id),
    }));

  return {
    state() {
      const open = session();
      return {
        ...stateOf(bench, shown),
        drawErrors: open ? since('draw', open.id) : 0,
        drawErrorsTotal: since('draw'),
      };
    },
    drawErrorCount(id) {
      if (id) return since('draw', id);
      const byId = Object.fromEntries(Object.entries(errorCount()).map(([one, { draw }]) => [one, draw]));
      return { total: since('draw'), byId, allZero: !since('draw') };
    },
    errorCount,
    debug() {
      const open = audit().find(({ id }) => id === session()?.id);
      return {
        ...reportOf(bench, shown),
        audit: open ? { warnings: open.warnings, suspects: open.suspects } : null,
        errors: errorCount(),
      };
    },
    audit,
    shadowAudit: kind =>
      audit()
        .map(({ id, suspects }) => ({ id, suspects: suspects.filter(one => !kind || one.kind === kind) }))
        .filter(({ suspects }) => suspects.length),
  };
}
