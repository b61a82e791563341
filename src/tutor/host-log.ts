import { hostChannel } from '../kit/host';

/** A line for the desktop host's log. */
export function note(text: string): void {
  try {
    hostChannel()?.postMessage({ kind: 'note', text: text.slice(0, 240) });
  } catch {
    // the log is for checks only
  }
}
