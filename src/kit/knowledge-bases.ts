import type { KnowledgeBase } from './knowledge';

const isKnowledgeBase = (value: unknown): value is KnowledgeBase => {
  const base = value as Partial<KnowledgeBase> | null | undefined;
  return Boolean(
    base?.subject && base.subjectName && Array.isArray(base.boards) && Array.isArray(base.points),
  );
};

/** Every knowledge base of the page, known by its shape, in the order of their loading. */
export function findKnowledgeBases(): KnowledgeBase[] {
  const page = window as unknown as Record<string, unknown>;
  return Object.keys(page).flatMap(name => {
    try {
      const value = page[name];
      return isKnowledgeBase(value) ? [value] : [];
    } catch {
      return []; // some of the browser's own properties can't be read
    }
  });
}
