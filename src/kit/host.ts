/** The desktop host's channel, when the page runs in the desktop host. */
export function hostChannel(): Window['HostChannel'] {
  try {
    return typeof window.HostChannel?.postMessage === 'function' ? window.HostChannel : undefined;
  } catch {
    return undefined; // a channel that can't even be asked is no channel
  }
}
