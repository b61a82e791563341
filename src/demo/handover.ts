/** Another window may hand its conversation over when it opens this one. The record never stays. */
import { addressPairs } from '../kit/address';
import { localStore } from '../kit/storage';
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

/** Restores what was handed over, and returns the context that came with it. */
export function takeOver(conversation: Conversation, bubbles: Bubbles): string {
  const record = parsed(() => localStore.read(KEY)) ?? parsed(() => addressPairs().get('conv'));
  localStore.remove(KEY);
  const entries = Array.isArray(record?.conv) ? record.conv : [];
  for (const entry of entries) {
    if (!entry?.role || !entry.content) continue;
    const role = entry.role === 'assistant' ? 'assistant' : 'user';
    const content = String(entry.content);
    conversation.entries.push({ role, content });
    bubbles.add(role === 'assistant' ? 'ai' : 'user', content);
  }
  return String(record?.ctx ?? '');
}

export const forgetHandover = (): void => void localStore.remove(KEY);
