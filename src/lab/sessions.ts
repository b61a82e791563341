/** The experiments that were opened: the list leads back to each as it was left. */
import type { Registry } from './registry';
import { type AnyPlugIn, newSession, type Session } from './session';

export function createSessions<Spec extends AnyPlugIn<Row>, Row>(registry: Registry<Spec>) {
  const opened = new Map<string, Session<Spec, Row>>();
  let current: Session<Spec, Row> | null = null;

  function show(next: Session<Spec, Row> | null): void {
    if (current) current.st.running = false;
    current = next;
  }

  /** with its default parameters and no rows */
  function open(id: string): boolean {
    const entry = registry.get(id);
    if (!entry) return false;
    show(newSession<Spec, Row>(entry));
    opened.set(id, current!);
    return true;
  }

  return {
    current: () => current,
    open,
    lookAt(id: string): void {
      if (opened.has(id)) show(opened.get(id)!);
      else open(id);
    },
    /** none is open then; the list still leads back to what was measured */
    close: (): void => show(null),
  };
}
