/** What the user and the tutor have said to each other in this window. */
import type { Bubbles } from './bubbles';
import type { Picture } from './picture/shrink';

export interface ConversationEntry {
  role: 'user' | 'assistant';
  content: string;
  /** went with a question */
  picture?: Picture;
}

export interface Conversation {
  readonly entries: readonly ConversationEntry[];
  /** keeps the entries and shows them */
  add(...entries: ConversationEntry[]): void;
  clear(): void;
}

const shownText = ({ content, picture }: ConversationEntry): string =>
  picture ? `${content}\n[已附图 ${picture.width}×${picture.height}]` : content;

export function showEntry(bubbles: Bubbles, entry: ConversationEntry): void {
  bubbles.add(entry.role === 'assistant' ? 'ai' : 'user', shownText(entry));
}

export function createConversation(bubbles: Bubbles): Conversation {
  const entries: ConversationEntry[] = [];
  return {
    entries,
    add(...added) {
      entries.push(...added);
      for (const entry of added) showEntry(bubbles, entry);
    },
    clear() {
      entries.length = 0;
      bubbles.clear();
    },
  };
}
