/** Another window may hand its conversation over when it opens this one. The record never stays. */
import { addressPairs } from '../kit/address';
import { localStore, sessionStore } from '../kit/storage';
import type { Bubbles } from './chat/bubbles';
import type { Conversation } from './conversation';

const KEY = 'yc_xiwang_conv';

interface Handover {
  conv?: unknown;
  ctx?: unknown;
}

function parsed(read: () => string | null | undefined): Handover | undefined {
  try {
    const record = JSON.parse(read() || 'null');
    return typeof record === 'object' && record ? record : undefined;
  } catch {
    return undefined; // damaged: the window starts empty
  }
}

/** Outlives a reload and a phone that drops the page in the background, and ends with the tab. */
export function keepForReload({ entries }: Conversation): void {
  const conv = entries.map(({ role, content }) => ({ role, content }));
  sessionStore.write(KEY, JSON.stringify({ conv }));
}

export function restoreAfterReload(conversation: Conversation, bubbles: Bubbles): void {
  show(
    parsed(() => sessionStore.read(KEY)),
    conversation,
    bubbles,
  );
}

/** Restores what was handed over, and returns the context that came with it. */
export function takeOver(conversation: Conversation, bubbles: Bubbles): string {
  const record = parsed(() => localStore.read(KEY)) ?? parsed(() => addressPairs().get('conv'));
  localStore.remove(KEY);
  show(record, conversation, bubbles);
  return String(record?.ctx ?? '');
}

function show(record: Handover | undefined, conversation: Conversation, bubbles: Bubbles): void {
  const entries = Array.isArray(record?.conv) ? record.conv : [];
  for (const entry of entries) {
    if (!entry?.role || !entry.content) continue;
    const role = entry.role === 'assistant' ? 'assistant' : 'user';
    const content = String(entry.content);
    conversation.entries.push({ role, content });
    bubbles.add(role === 'assistant' ? 'ai' : 'user', content);
  }
}

export const forgetHandover = (): void => void localStore.remove(KEY);
