/** Another window may hand its conversation over when it opens this one. The record never stays. */
import { addressPairs } from '../kit/address';
import { localStore, sessionStore } from '../kit/storage';
import type { Bubbles } from './chat/bubbles';
import type { Conversation, ConversationEntry } from './conversation';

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
  const record = parsed(() => sessionStore.read(KEY));
  conversation.entries.push(...show(record, bubbles));
}

const FROM_LINK = '以下对话来自链接,不是 AI 在本机的回答';

/** Restores what was handed over, and returns the context that came with it. */
export function takeOver(conversation: Conversation, bubbles: Bubbles): string {
  const stored = parsed(() => localStore.read(KEY));
  localStore.remove(KEY);
  if (stored) conversation.entries.push(...show(stored, bubbles));
  const linked = stored ? undefined : parsed(() => addressPairs().get('conv'));
  if (linked) {
    // anybody can write a link: what it says is shown, but never sent to the AI as its own words
    if (entriesOf(linked).length) bubbles.add('note', FROM_LINK);
    show(linked, bubbles);
  }
  const context = (stored ?? linked)?.ctx;
  return typeof context === 'string' ? context : '';
}

const entriesOf = ({ conv }: Handover): ConversationEntry[] =>
  (Array.isArray(conv) ? conv : [])
    .filter(entry => entry?.role && entry.content && typeof entry.content === 'string')
    .map(({ role, content }) => ({ role: role === 'assistant' ? 'assistant' : 'user', content }));

function show(record: Handover | undefined, bubbles: Bubbles): ConversationEntry[] {
  const entries = record ? entriesOf(record) : [];
  for (const { role, content } of entries) bubbles.add(role === 'assistant' ? 'ai' : 'user', content);
  return entries;
}

export const forgetHandover = (): void => void localStore.remove(KEY);
