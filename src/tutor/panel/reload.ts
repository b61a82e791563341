/**
 * The conversation and the half-typed question outlive a reload, and a phone that drops the page in the
 * background. They end with the tab.
 */
import { sessionStore } from '../../kit/storage';
import type { Conversation } from '../conversation';
import { isOwnWindow } from './own-window';
import { entriesOf, parsed, written } from './stored-conversation';

export function keepOverReloads(conversation: Conversation, askField: HTMLInputElement): void {
  // a new window begins with a copy of its opener's session storage, so each kind of page has its own record
  const key = isOwnWindow() ? 'yc_xiwang_conv_own' : 'yc_xiwang_conv';

  const record = parsed(sessionStore.read(key));
  conversation.add(...entriesOf(record));
  askField.value = String(record?.typed ?? '');

  const keep = () => sessionStore.write(key, written(conversation.entries, { typed: askField.value }));
  window.addEventListener('pagehide', keep);
  document.addEventListener('visibilitychange', keep);
}
