/** The main page may hand its conversation over to the tutor's own window. The record never stays. */
import { addressPairs } from '../../kit/address';
import { localStore } from '../../kit/storage';
import type { Bubbles } from '../bubbles';
import { type Conversation, type ConversationEntry, showEntry } from '../conversation';
import { entriesOf, parsed, written } from './stored-conversation';

const KEY = 'yc_xiwang_conv';
const FROM_LINK = '以下对话来自链接,不是 AI 在本机的回答';

/** Restores what was handed over, and returns the context that came with it. */
export function takeOver(conversation: Conversation, bubbles: Bubbles): string {
  const stored = parsed(localStore.read(KEY));
  localStore.remove(KEY);
  conversation.add(...withoutOverlap(conversation.entries, entriesOf(stored)));

  const linked = stored ? undefined : parsed(addressPairs()?.get('conv'));
  const foreign = entriesOf(linked);
  // anybody can write a link: what it says is shown, but never sent to the AI as its own words
  if (foreign.length) bubbles.add('note', FROM_LINK);
  for (const entry of foreign) showEntry(bubbles, entry);

  const context = (stored ?? linked)?.ctx;
  return typeof context === 'string' ? context : '';
}

/** A window that was open already may end with what the added entries begin with. */
function withoutOverlap(
  present: readonly ConversationEntry[],
  added: readonly ConversationEntry[],
): readonly ConversationEntry[] {
  let shared = added.length;
  while (shared && JSON.stringify(present.slice(-shared)) !== JSON.stringify(added.slice(0, shared)))
    shared--;
  return added.slice(shared);
}

const MOST_ENTRIES = 30;
let handedOver: string | undefined;

export function handOver({ entries }: Conversation, context: string) {
  const latest = entries.slice(-MOST_ENTRIES);
  handedOver = written(latest, { ctx: context });
  return {
    count: latest.length,
    withPicture: latest.filter(({ picture }) => picture).length,
    isStored: localStore.write(KEY, handedOver),
  };
}

/** Removes what this page has handed over and nobody has read; another page's record isn't its own to remove. */
export function forgetHandover(): void {
  if (handedOver !== undefined && localStore.read(KEY) === handedOver) localStore.remove(KEY);
}
