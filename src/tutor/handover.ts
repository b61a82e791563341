/** The main page may hand its conversation over to the tutor's own window. The record never stays. */
import { addressPairs } from '../kit/address';
import { localStore, sessionStore } from '../kit/storage';
import type { Bubbles } from './chat/bubbles';
import type { Conversation, ConversationEntry } from './conversation';

const KEY = 'yc_xiwang_conv';

interface Handover {
  conv?: unknown;
  ctx?: unknown;
  /** what stood in the question field */
  typed?: unknown;
}

function parsed(read: () => string | null | undefined): Handover | undefined {
  try {
    const record = JSON.parse(read() || 'null');
    return typeof record === 'object' && record ? record : undefined;
  } catch {
    return undefined; // damaged: the window starts empty
  }
}

/** Each page keeps its own: a new window begins with a copy of its opener's session storage. */
const RELOAD_KEY = window.__xiwangStandalone ? `${KEY}_own` : KEY;

const textOnly = (entries: ConversationEntry[]) => entries.map(({ role, content }) => ({ role, content }));

/** Outlives a reload and a phone that drops the page in the background, and ends with the tab. */
export function keepForReload({ entries }: Conversation, { value }: HTMLInputElement): void {
  sessionStore.write(RELOAD_KEY, JSON.stringify({ conv: textOnly(entries), typed: value }));
}

export function restoreAfterReload(
  conversation: Conversation,
  bubbles: Bubbles,
  ask: HTMLInputElement,
): void {
  const record = parsed(() => sessionStore.read(RELOAD_KEY));
  const entries = entriesOf(record);
  conversation.entries.push(...entries);
  show(entries, bubbles);
  ask.value = String(record?.typed ?? '');
}

const FROM_LINK = '以下对话来自链接,不是 AI 在本机的回答';

/** Restores what was handed over, and returns the context that came with it. */
export function takeOver(conversation: Conversation, bubbles: Bubbles): string {
  const stored = parsed(() => localStore.read(KEY));
  localStore.remove(KEY);
  const added = withoutOverlap(conversation.entries, entriesOf(stored));
  conversation.entries.push(...added);
  show(added, bubbles);

  const linked = stored ? undefined : parsed(() => addressPairs().get('conv'));
  const foreign = entriesOf(linked);
  // anybody can write a link: what it says is shown, but never sent to the AI as its own words
  if (foreign.length) bubbles.add('note', FROM_LINK);
  show(foreign, bubbles);

  const context = (stored ?? linked)?.ctx;
  return typeof context === 'string' ? context : '';
}

const entriesOf = (record: Handover | undefined): ConversationEntry[] =>
  (Array.isArray(record?.conv) ? record.conv : [])
    .filter(entry => entry?.role && entry.content && typeof entry.content === 'string')
    .map(({ role, content }) => ({ role: role === 'assistant' ? 'assistant' : 'user', content }));

/** A window that was open already may end with what the added entries begin with. */
function withoutOverlap(present: ConversationEntry[], added: ConversationEntry[]): ConversationEntry[] {
  let shared = added.length;
  while (shared && JSON.stringify(present.slice(-shared)) !== JSON.stringify(added.slice(0, shared)))
    shared--;
  return added.slice(shared);
}

function show(entries: ConversationEntry[], bubbles: Bubbles): void {
  for (const { role, content } of entries) bubbles.add(role === 'assistant' ? 'ai' : 'user', content);
}

const MOST_ENTRIES = 30;
let handedOver: string | undefined;

/** Pictures stay behind: they would fill the storage. */
export function handOver({ entries }: Conversation, ctx: string) {
  const latest = entries.slice(-MOST_ENTRIES);
  handedOver = JSON.stringify({ conv: textOnly(latest), ctx });
  return {
    count: latest.length,
    withPicture: latest.filter(({ img }) => img).length,
    isStored: localStore.write(KEY, handedOver),
  };
}

/** Removes what this page has handed over and nobody has read; another page's record isn't its own to remove. */
export function forgetHandover(): void {
  if (handedOver !== undefined && localStore.read(KEY) === handedOver) localStore.remove(KEY);
}
