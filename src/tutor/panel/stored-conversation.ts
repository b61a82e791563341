/** The conversation as one page writes it for another, or for itself after a reload. */
import type { ConversationEntry } from '../conversation';

interface StoredConversation {
  conv?: unknown;
  /** the subject and the knowledge point, as the panel's head shows them */
  ctx?: unknown;
  /** what stood in the question field */
  typed?: unknown;
}

/** Pictures stay behind: they would fill the storage. */
export const written = (
  entries: readonly ConversationEntry[],
  more: Omit<StoredConversation, 'conv'>,
): string => JSON.stringify({ conv: entries.map(({ role, content }) => ({ role, content })), ...more });

export function parsed(text: string | null | undefined): StoredConversation | undefined {
  try {
    const record = JSON.parse(text || 'null');
    return typeof record === 'object' && record ? record : undefined;
  } catch {
    return undefined; // damaged: the window starts empty
  }
}

export const entriesOf = (record: StoredConversation | undefined): ConversationEntry[] =>
  (Array.isArray(record?.conv) ? record.conv : [])
    .filter(entry => entry?.role && entry.content && typeof entry.content === 'string')
    .map(({ role, content }) => ({ role: role === 'assistant' ? 'assistant' : 'user', content }));
