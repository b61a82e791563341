import type { HostChannelApi } from './page';

/** The desktop host's channel, when the page runs in the desktop host. */
export function hostChannel(): HostChannelApi | undefined {
  try {
    return typeof window.HostChannel?.postMessage === 'function' ? window.HostChannel : undefined;
  } catch {
    return undefined; // a channel that can't even be asked is no channel
  }
}
